#pragma once

#include "engine/widgets/TextObject.h"

// Says what the game is waiting for. Up to three dots grow behind the words, to show that it is still awake.
class StatusLine
{
public:
	StatusLine(TextObject* pText, std::string sStatus);

	// Shows with the next dot.
	void Set(std::string sStatus) { m_sStatus = std::move(sStatus); }
	void SetAtOnce(std::string sStatus);
	void Tick();

private:
	void Show();

	Ref<TextObject> m_pText;
	std::string m_sStatus;
	size_t m_iDots = 0;
	double m_fLastDot;
};
