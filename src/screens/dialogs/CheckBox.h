#pragma once

#include "engine/graphics/TextField.h"
#include "engine/sprite/Sprite.h"

struct CheckBoxOptions
{
	bool bClickCanUncheck = true;
	const TextFormat* pFormat = nullptr;
	int iStyle = 0; // CheckBox::STYLE_BLACK
};

// A box that shows an "X" when it is checked, with its label to the left.
class CheckBox : public Sprite
{
public:
	static constexpr int STYLE_BLACK = 0, STYLE_BROWN = 1;

	explicit CheckBox(const std::string& sLabel, const CheckBoxOptions& options = {});

	// Called with the new state, also when code has changed it.
	void SetCheckChangedCallback(std::function<void(bool)> callback)
	{
		m_pCheckChangedCallback = std::move(callback);
	}
	bool IsChecked() const { return m_bChecked; }
	void SetChecked(bool bChecked);
	void Destroy() { dispose(); }

private:
	void Touched();

	Ref<TextField> m_Label, m_Check;
	bool m_bChecked = false, m_bClickCanUncheck;
	std::function<void(bool)> m_pCheckChangedCallback;
};
