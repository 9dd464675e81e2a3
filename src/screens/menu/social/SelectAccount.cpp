/*
 * Makes the player choose between the device's game and the Facebook game when both exist.
 * SetAccounts supplies the levels, and Create turns them into two cards with the more advanced
 * game on top and recommended. A tap on that card keeps its game at once, while the other card
 * asks for confirmation first. One flag, m_bShowingWarning, holds back further taps and the cross
 * while a choice is being dealt with.
 */
#include "screens/menu/social/SelectAccount.h"

#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/TextLook.h"
#include "screens/menu/social/AccountSwitch.h"
#include "screens/menu/social/SocialPicture.h"

// What one card shows and does. The callbacks take it by value because the two made in Create end
// with that call, and its texts are literals that outlive them.
struct SelectAccount::Account
{
	const char *sCaption, *sLogo, *sWarning;
	AccountSwitch::Road eRoad;
	// Wider than the stored level, so that adding 1 cannot overflow.
	int64_t iShownLevel;
	bool bRecommended;
};

void SelectAccount::SetAccounts(int iDeviceLevel, int iSocialLevel, std::string sDeviceUserID)
{
	m_iMobileLevel = iDeviceLevel;
	m_iFacebookLevel = iSocialLevel;
	m_MobileUserID = std::move(sDeviceUserID);
}

void SelectAccount::Create()
{
	m_bShowingWarning = false;
	AddFrame({.sTitle = "SELECT ACCOUNT", .fHeight = 540, .onCross = Bind(this, &SelectAccount::exitMenu)});
	AddText(
		"You have an existing Quillmere account.\nWarning! You'll lose all progress on the account\nyou do "
		"not choose!",
		24, {40, 62, 616, 110});
	// A tie favours Facebook. With device level 7 and social level 4, the device card comes first
	// as LEVEL 8 and the other, LEVEL 5, is marked as not recommended.
	const bool bSocialAhead = m_iFacebookLevel >= m_iMobileLevel;
	const Account social{
		"FACEBOOK",
		"shareLarge",
		"Do you want to continue with your Facebook game?\nYour Mobile game will be deleted!",
		AccountSwitch::Road::KeepSocialGame,
		m_iFacebookLevel + int64_t{1},
		bSocialAhead};
	const Account device{
		"MOBILE DEVICE",
		"houseIcon",
		"Do you want to continue with your Mobile game?\nYour Facebook game will be deleted!",
		AccountSwitch::Road::KeepDeviceGame,
		m_iMobileLevel + int64_t{1},
		!bSocialAhead};
	AddCard(bSocialAhead ? social : device, 185);
	AddCard(bSocialAhead ? device : social, 350);
}

// Only the card itself takes touches.
void SelectAccount::AddCard(const Account& account, double y)
{
	constexpr double x = 68;
	Put(New<RoundedBox>(560, 145, 22, 0xFFFFFF, 4, TextLook::kuiFrameLine), x, y)
		->AddTouchEvent(Bind(this, &SelectAccount::CardClicked, account));
	// Taken after the card is added, so the loop below turns off touches for what lies on the card
	// but not for the card.
	const int iFirstOrnament = numChildren();
	const std::string sLevel = std::to_string(account.iShownLevel);
	Put(New<SocialPicture>("hud", account.sLogo, 80), x + 65, y + 15);
	AddText(account.sCaption, 20, {x + 10, y + 102, 190, 32});
	Put(New<SocialPicture>("hud", "LEVEL_BIG", 84), x + 220, y + 12);
	AddText(sLevel, 24, {x + 232, y + 40, 60, 36});
	AddText("LEVEL " + sLevel, 34, {x + 320, y + 32, 225, 50}, "left");
	if (!account.bRecommended)
		addChild(New<TextObject>(
			"NOT RECOMMENDED!!!", x + 215, y + 100,
			TextOptions{.iSize = 24, .iWidth = 330, .iHeight = 36, .uiColour = 0xE0483A, .bOutline = false}));
	for (int i = iFirstOrnament; i < numChildren(); ++i)
		getChildAt(i)->setTouchable(false);
}

void SelectAccount::CardClicked(Account account)
{
	// Sets the flag and tests its old value in one step, so a second tap does nothing. Only
	// declining the warning, or a new Create, lifts it.
	if (std::exchange(m_bShowingWarning, true))
		return;
	if (account.bRecommended)
		Keep(account);
	else
		Ask(account.sWarning, Bind(this, &SelectAccount::Keep, account),
			Bind(this, &SelectAccount::WarningDeclined));
}

void SelectAccount::Keep(Account account)
{
	Close();
	AccountSwitch::Instance()->Take(account.eRoad);
}

void SelectAccount::exitMenu()
{
	if (m_bShowingWarning)
		return;
	AccountSwitch::Abandon(m_MobileUserID);
	Close();
}
