#pragma once

#include "screens/menu/BaseMenu.h"

class NameField;

// What the cards of pets and horses share: a picture, a name that can be changed, and buttons below them.
class AnimalCard : public BaseMenu
{
public:
	void Create() override;
	void Update(double fSeconds) override;

protected:
	AnimalCard(std::string sName, int iRows) : BaseMenu(std::move(sName)), m_iRows(iRows) {}
	~AnimalCard() override;

	void ShowAnimal(const std::string& sName, const std::string& sPicture);
	void ShowAnimal(const std::string& sName, Sprite* pPortrait);
	// The rows are counted from 0; the icon is of the HUD's sheet.
	UITextButton* AddRow(int iRow, const std::string& sLabel, const std::string& sIcon, Action action);
	void AddNameButton(int iRow);
	// Keeps what was typed, if anything was.
	void FinishEditing();
	void Leave();

	virtual void Rename(const std::string& sName) = 0;
	virtual void NameLostFocus() { m_bFocusLost = true; }

private:
	void BeginEditing();
	void SetEditing(bool bEditing);

	const int m_iRows; // of buttons
	Weak<NameField> m_NameText;
	// Two buttons in one place: a press on the second also takes the focus off the name, and must not be
	// taken for a press on the first.
	Weak<UITextButton> m_pEditButton, m_pDoneButton;
	std::string m_sNameBefore;
	bool m_bFocusLost = false;
};
