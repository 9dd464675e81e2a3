#pragma once

#include "engine/widgets/BasicButton.h"
#include "engine/widgets/UITextButton.h"
#include "platform/classic/Event.h"
#include "screens/dialogs/HasOverlay.h"
#include "screens/dialogs/ItemAnimator.h"

class CheckBox;
class Date;
class DateEntry;
class Grid9Sprite;
class TextBox;

// How an element of a dialog comes in, when it shall not simply be there: one of ItemAnimator's kinds.
struct Entrance
{
	int iAnimType = ItemAnimator::kiAnimTypeSwitchOn;
	double fDelay = 0;
};

struct TextInputOptions
{
	int iHeight = 34;
	bool bClearOnFocus = true;
	bool bMultiline = false;
	int iMaxChars = 0; // 0: any number
	int iOffsetX = 0, iOffsetY = 0;
};

// The builder under nearly every dialog, for those that place their elements by hand; a dialog that is only a
// list of things is described to a DialogCard instead. A descendant calls Create once, then adds what it
// holds. Each kind of element is numbered from 0 in the order added, and read and changed by that number.
class DialogBase : public Sprite, public HasOverlay
{
public:
	static constexpr uint32_t kuiTextColour = 0x8A464C;
	using Animated = std::optional<Entrance>;

	DialogBase();

	// Places the dialog and gives it its frame: the picture, whose size it takes, or else a drawn box, or
	// none.
	void Create(const std::string& sTitle, int x, int y, int iWidth, int iHeight,
				Grid9Sprite* pBackground = nullptr, bool bDrawBox = true);
	// The cream card that most dialogs stand on.
	static Ref<Grid9Sprite> CreateCard(double fWidth, double fHeight);
	// A text in the card's ink. With a smallest size it shrinks until it fits its box.
	static Ref<TextObject> CreateCardText(const std::string& sText, int iSize, const display::Rectangle& box,
										  const std::string& sAlign = "center", int iMinSize = 0);

	int AddText(const std::string& sText, int x, int y, int iWidth, int iHeight,
				const TextFormat* pFormat = nullptr, const Filters& filters = {}, Animated animated = {});
	void SetText(int iIndex, const std::string& sText) { m_aTexts[iIndex]->setText(sText); }
	TextField* GetTextField(int iIndex) const { return m_aTexts[iIndex]; }

	// The input lies above the picture and does not move with the dialog: the offset is the dialog's own
	// place.
	int AddTextInput(const std::string& sText, int x, int y, int iWidth,
					 const TextInputOptions& options = {});
	std::string GetTextInput(int iIndex) const;
	void SetTextInput(int iIndex, const std::string& sText);
	TextBox* GetTextInputField(int iIndex) const { return m_aTextInputs[iIndex]; }
	Sprite* GetTextInputFrame(int iIndex) const { return m_aTextInputFrames[iIndex]; }
	void SetTextInputDisabled(int iIndex, bool bDisabled);

	int AddDateEntry(const std::string& sLabel, int x, int y, int iOffsetX, int iOffsetY);
	DateEntry* GetDateEntry(int iIndex) const { return m_aDateEntries[iIndex]; }
	bool IsDateBlank(int iIndex) const;
	std::optional<Date> GetDate(int iIndex) const;
	void SetDate(int iIndex, const std::optional<Date>& date);
	void InvalidateDate(int iIndex);

	int AddCheckbox(const std::string& sLabel, int x, int y, bool bCanUncheck = true,
					const TextFormat* pFormat = nullptr);
	bool GetCheckBoxState(int iIndex) const;
	void SetCheckBoxState(int iIndex, bool bChecked);

	// A plain text that can be tapped.
	int AddButton(const std::string& sLabel, int x, int y, ClickCallback onClick, int iWidth = 150,
				  int iHeight = 40, std::any userData = {});
	void SetButtonGreyed(int iIndex, bool bGreyed) { m_aButtons[iIndex]->SetIsGreyed(bGreyed); }
	// A coloured plate with a label.
	int AddCustomButton(const std::string& sLabel, const std::string& sColour, int x, int y,
						ClickCallback onClick, double fScale = 1, std::any userData = {},
						Animated animated = {}, int iFontSize = 26);
	void SetCustomButtonGreyed(int iIndex, bool bGreyed) { m_aCustomButtons[iIndex]->SetIsGreyed(bGreyed); }
	// Buttons that are only a picture; they have no number.
	TouchButton* AddCustomButtonGrid9(const std::string& sSheet, const std::string& sImage, int iSliceX,
									  int iSliceY, int iWidth, int iHeight, int x, int y,
									  ClickCallback onClick, std::any userData = {}, Animated animated = {});
	TouchButton* AddCustomButtonSprite(const std::string& sPath, int x, int y, ClickCallback onClick,
									   std::any userData = {}, Animated animated = {});

	void AddCustomSprite(display::Node* pSprite, Animated animated = {});
	void RemoveCustomSprite(display::Node* pSprite) { removeChild(pSprite); }
	void AddBitmap(Sprite* pPicture, Animated animated = {}) { AddCustomSprite(pPicture, animated); }
	void RemoveBitmap(Sprite* pPicture) { removeChild(pPicture); }

	// Moves on the elements that are coming in.
	virtual void Tick(double fSeconds);
	// Takes everything off, and the dialog off the screen. Harmless the second time.
	virtual void Destroy() { dispose(); }
	void dispose() override;

	// The inputs hide while the dialog waits its turn.
	void AddLayer() override { ShowInputs(true); }
	void RemoveLayer() override { ShowInputs(false); }

protected:
	~DialogBase() override;

	// Empties an input that was made to be cleared, the first time only.
	virtual void TextInputGainsFocus(classic::Event& event);
	virtual void TextInputLoseFocus(classic::Event& event) {}
	// Only plain letters, digits, spaces, hyphens and apostrophes pass; any other name turns red.
	bool CheckName(TextBox* pInput);
	void RemoveLastTextInput();
	void RemoveElements();

	static constexpr int kiInputBorder = 3;
	TextFormat m_TextFormat, m_InputFormat, m_InvalidFormat;
	Ref<TextField> m_Title;
	std::vector<Ref<BasicButton>> m_aButtons;
	std::vector<Ref<UITextButton>> m_aCustomButtons;
	std::vector<Ref<TextBox>> m_aTextInputs;
	std::vector<Ref<Sprite>> m_aTextInputFrames;
	std::vector<Ref<TextField>> m_aTexts;
	std::vector<Ref<DateEntry>> m_aDateEntries;

private:
	template <class T>
	int Add(std::vector<Ref<T>>& aList, Ref<T> element, int x, int y, Animated animated = {});
	void ShowInputs(bool bVisible);
	void RemoveInputs();

	std::vector<Ref<CheckBox>> m_aCheckBoxes;
	std::vector<ItemAnimator> m_Animators;
	std::vector<Weak<TextBox>> m_aInputsToClear;
};
