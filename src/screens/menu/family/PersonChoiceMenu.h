#pragma once

#include "screens/menu/BaseMenu.h"

class HudAssetBrowser;
class HudAssetBrowserTile;
class Person;

// Lets the player pick somebody of the family, or nobody. It does not close on a choice: that is the
// opener's part.
class PersonChoiceMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Person Choice Menu";
	static constexpr int kiNobody = -1;
	PersonChoiceMenu();

	// ---- Before it opens. All but the callback hold for one opening.

	// It gets the person's index among all people, or kiNobody.
	void SetCallbackFunction(std::function<void(int iPerson)> callback)
	{
		m_pChosenPersonCallback = std::move(callback);
	}
	void setMenuTitle(std::string sTitle) { m_Opening.sTitle = std::move(sTitle); }
	void setEmptyTileText(std::string sText) { m_Opening.sEmptyTileText = std::move(sText); }
	void DisableHomeOwnerTile() { m_Opening.bHomeOwnerDisabled = true; }

	// ---- While it is open

	void SetExtraTextForPerson(const Person* pPerson, const std::string& sText);
	void DisableExitButton();

	void Create() override;
	void Destroy() override;

protected:
	~PersonChoiceMenu() override;

private:
	struct Choice
	{
		int iIndex;
		Weak<Person> pPerson = {};
		std::string sExtraText = {};
	};
	struct Opening
	{
		std::string sTitle = {}, sEmptyTileText = "None";
		bool bHomeOwnerDisabled = false;
		std::vector<Choice> aChoices = {};
	};

	void ListChoices();
	Ref<HudAssetBrowserTile> MakeTile(int iPlace);
	void Chosen(int iPerson);

	std::function<void(int)> m_pChosenPersonCallback;
	Opening m_Opening;
	Ref<HudAssetBrowser> m_CharacterBrowser;
};
