#pragma once

#include "platform/base/ValueFwd.h"
#include "screens/menu/BaseMenu.h"

class HouseMenuTile;
class NameField;
class Room;

// The house at a glance: its name, which is changed here, its status and value, and the six rooms that need
// looking after. When the status rises while it is open, it makes a little show of that.
class HouseMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "House Menu";

	HouseMenu();

	void EditHouseNameClick();

	// For the tutorial; both hold for the next opening, and the second also acts at once.
	void DisableExitButton(bool bDisable) { m_bExitButtonDisabled = bDisable; }
	void DisableLivingRoomButton(bool bDisable);

	void Create() override;
	void Update(double fSeconds) override;
	void Exit() override;
	void Destroy() override;

protected:
	~HouseMenu() override;

private:
	enum class LevelUp
	{
		None,
		Congratulations,
		Explanation,
		Pause,
		FadeOut,
	};

	void AddName();
	void AddHeader();
	void AddValue();
	void AddRooms();
	void SetHouseValueText();
	void UpdatePulse(double fSeconds);
	void ValueTouched();
	void RoomClickedCallback(Room* pRoom);

	void ShowEditing(bool bEditing);
	void EditHouseDoneClick();
	void HouseNameSavedCallback(const Value& answer);

	void UpdateLevelUp(double fSeconds);
	void ShowPreLevelUpDialog();
	void StartUpgradeCeremony();
	void GoOnWithCeremony();
	void HeaderFadeOutComplete();

	bool m_bExitButtonDisabled = false, m_bDisableLivingRoomTile = false;
	LevelUp m_eLevelUp = LevelUp::None;
	double m_fPause = 0, m_fPulseTime = 0;
	std::string m_sLevelName, m_sHouseName; // as they are shown

	Weak<NameField> m_pName;
	Weak<Sprite> m_pEditButton, m_pDoneButton, m_pHeaderGroup, m_pHousePicture, m_pCongratulations;
	Weak<TextObject> m_pLevelText, m_pGoalText, m_pValueText;
	std::vector<Weak<HouseMenuTile>> m_aTiles; // the living room's first
};
