#pragma once

#include "screens/dialogs/DialogBase.h"

// A message with OK. Its owner removes it through the HUD; without a callback OK does.
class AlertDialog : public DialogBase
{
public:
	AlertDialog(const std::string& sText, std::function<void()> onOK, int iWidth = 440, int iHeight = 220);

	void SetToDefaultPosition();

private:
	void Answer() { m_OnOK ? m_OnOK() : Destroy(); }

	const std::function<void()> m_OnOK;
};
