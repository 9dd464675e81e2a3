/*
 * Lists the entries of the shared inbox as rows, and tells the service what the player did with
 * them. Create shows what the inbox already holds and asks for a refresh; Update then picks up
 * whatever has arrived since. Accepting or deleting goes to the inbox first, then the row is
 * removed and the service told. A player message instead closes the menu and opens in the message
 * menu.
 */
#include "screens/menu/social/FacebookNotificationsMenu.h"

#include "data/config/GameConfig.h"
#include "data/player/inventory/InventoryItem.h"
#include "data/tables/GameStats.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/play/InPlay.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "online/facebookUtil/FacebookFriends.h"
#include "online/facebookUtil/GiftHandler.h"
#include "online/facebookUtil/network/SocialNetwork.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/menu/kit/ScrollList.h"
#include "screens/menu/social/FriendsGridMenu.h"
#include "screens/menu/social/MessageMenu.h"
#include "screens/menu/social/SocialPicture.h"
#include "world/clothing/ClothingManager.h"

namespace {
using InboxMenu = FacebookNotificationsMenu;
// With rows of 76 in a height of 410, five fit whole and a part of the sixth shows, as 5 x 76 is
// 380.
constexpr ScrollListLayout kInboxList{.fWidth = 680, .fHeight = 410, .fRowHeight = 76};

FacebookAppRequests& TheInbox() { return *FacebookAppRequests::Instance(); }

void TellTheService()
{
	TheInbox().DeleteRequestsFromServer();
	TheInbox().SendNotificationList();
}

// One number covers two kinds of gift. From kiGiftClothingOffset upwards it is clothing, so offset
// + 3 asks for clothing 3; below that it is used directly as an index into the "Crafting"
// category.
std::string CraftedGiftPicture(int32_t iGift)
{
	if (iGift >= InventoryItem::kiGiftClothingOffset)
		return ClothingManager::Instance()->GetCraftClothingIconThumbName(
			iGift - InventoryItem::kiGiftClothingOffset);
	const ConsumableSettings& craft = GameStats::Instance()->GetConsumableCategory("Crafting")->at(iGift);
	return craft.m_ImagePath + craft.m_ImageString;
}

// Two kinds get an empty sprite, so that MakeRow always has something to place. A crafted gift
// without a picture falls through to the sender's portrait.
Ref<Sprite> InboxIcon(const InboxEntry& entry)
{
	constexpr double kfSize = 58;
	if (entry.type == InboxKinds::kiNotificationSocialLeaderboard ||
		entry.type == InboxKinds::kiNotificationMessage)
		return New<Sprite>();
	if (entry.type == InboxKinds::kiNotificationCraftGift)
		if (const std::string sPicture = CraftedGiftPicture(entry.flags); !sPicture.empty())
			return New<SocialPicture>("", sPicture, kfSize);
	return New<SocialPicture>("hud", FacebookFriends::GetProfilePicture(entry.from, entry.gender), kfSize);
}
} // namespace

void InboxMenu::Create()
{
	AddFrame({.sTitle = "NOTIFICATIONS", .fWidth = 742, .fHeight = 560});
	// Both are cleared together: were m_Listed kept, entries still in the inbox would get no row
	// when the menu is opened again.
	m_aRows.clear();
	m_Listed.clear();
	m_pCount = AddText("", 22, {40, 52, 400, 34}, "left");
	m_pList = Put(New<ScrollList>(kInboxList, 0, Bind(this, &InboxMenu::MakeRow)), 34, 92);
	m_pNothing =
		AddText("Nothing in the post.\nWhat your neighbours send will arrive here.", 24, {40, 230, 662, 90});
	std::vector<MenuButton> aButtons = {
		{"ACCEPT\nALL", Bind(this, &InboxMenu::clearCallback), UITextButton::kiButtonColourYellow},
		{"NEW\nMESSAGE", Bind(this, &InboxMenu::messageCallback)}};
	if (GameConfig::USE_FACEBOOK)
		aButtons.push_back({"WALL", Bind(this, &InboxMenu::WallTouched), UITextButton::kiButtonColourBlue});
	AddButtons(aButtons);
	// Comes after the texts and the list are made, since ShowRows writes to them.
	ListNewEntries();
	TheInbox().Refresh();
}

void InboxMenu::Update(double) { ListNewEntries(); }

// However it is closed.
void InboxMenu::Destroy()
{
	// Clearing m_pList afterwards makes a second Destroy send nothing, as does one without a
	// Create before it.
	if (m_pList)
		TellTheService();
	m_pList = nullptr;
	BaseMenu::Destroy();
}

void InboxMenu::ListNewEntries()
{
	const size_t iBefore = m_aRows.size();
	// The insert succeeds only for a pair of kind and id not seen since Create. A row the player
	// has removed therefore stays away, even while the inbox still returns its entry on later
	// updates.
	for (const InboxEntry& entry : TheInbox().GetAllRequests())
		if (m_Listed.insert({entry.type, entry.id}).second)
			m_aRows.push_back(entry);
	if (m_aRows.size() != iBefore)
		ShowRows();
}

Ref<Sprite> InboxMenu::MakeRow(int iRow)
{
	const InboxEntry& entry = m_aRows[iRow];
	Ref<Sprite> row = New<Sprite>();
	auto put = [&](Ref<Sprite> part, double x, double y, double fScale = 1) {
		part->setScale(fScale);
		part->setPosition(x, y);
		row->addChild(part);
	};
	// The card is 70 high in a row of 76, which leaves a gap of 6 between rows.
	put(New<ColouredPoly>(0, 0, 664, 70, 0xFFFFFF, 0.55,
						  ColouredPolyOptions{.bRounded = true, .fCornerRadius = 14}),
		0, 0);
	put(InboxIcon(entry), 6, 6);
	Ref<TextObject> text = DialogBase::CreateCardText(entry.message, 20, {0, 0, 414, 60}, "left", 12);
	TextLook::CutToFit(text->GetTextField(), 414, 60);
	// Centres the text about y 33: a height of 24 puts it at 21, the full 60 at 3.
	put(text, 72, std::round(33 - text->GetTextField()->textHeight() / 2));
	put(New<UITextButton>(Bind(this, &InboxMenu::AcceptTouched, entry), UITextButton::kiButtonColourGreen,
						  entry.type == InboxKinds::kiNotificationPlayerMessage ? "OPEN" : "ACCEPT"),
		492, 5, 0.75);
	Ref<Sprite> cross = New<UISpriteButton>(Bind(this, &InboxMenu::DeleteTouched, entry), "hud",
											"CloseButton", UISpriteButtonOptions{.bShadow = false});
	put(cross, 614, 13, 44 / cross->width());
	return row;
}

// The entry is taken by value, so RemoveRow can still compare with it while the rows in m_aRows
// are being erased and moved.
void InboxMenu::AcceptTouched(InboxEntry entry)
{
	TheInbox().AcceptRequest(entry.id, entry.type);
	if (entry.type != InboxKinds::kiNotificationPlayerMessage)
		return RemoveRow(entry);
	Close();
	if (auto* pMessage = RunMenu<MessageMenu>())
		pMessage->SetupMessage(entry.flags, entry.from_name, entry.from);
}

void InboxMenu::DeleteTouched(InboxEntry entry)
{
	TheInbox().DeleteRequest(entry.id, entry.type);
	RemoveRow(entry);
}

void InboxMenu::RemoveRow(const InboxEntry& entry)
{
	std::erase_if(m_aRows,
				  [&](const InboxEntry& row) { return row.id == entry.id && row.type == entry.type; });
	ShowRows();
	// Not only when the menu closes: the next save has the gift, and the app may end before then.
	TellTheService();
}

void InboxMenu::ShowRows()
{
	const size_t iRows = m_aRows.size();
	m_pList->SetCount(int(iRows));
	m_pNothing->setVisible(iRows == 0);
	m_pCount->SetText(iRows == 0   ? ""
					  : iRows == 1 ? "1 Notification"
								   : std::to_string(iRows) + " Notifications");
}

// Accepts the rows still listed, then goes on as NEW MESSAGE does, closing the inbox and offering
// the neighbours to write to.
void InboxMenu::clearCallback()
{
	for (const InboxEntry& row : m_aRows)
		TheInbox().AcceptRequest(row.id, row.type);
	messageCallback();
}

void InboxMenu::messageCallback()
{
	Close();
	// Gives null when there is no connection or no neighbour; the ghost has then spoken, and there
	// is no grid to set up.
	if (auto* pGrid = FriendsGridMenu::OpenForNeighbours())
		pGrid->SetupForMessage();
}

// The local neighbourhood has no app of its own in which to read what friends have posted.
void InboxMenu::WallTouched()
{
	Close();
	SocialNetwork::Instance()->ShowWall(Bind(GiftHandler::Instance(), &GiftHandler::FollowLink));
}
