/*
 * Lays out pictures with names in a grid on a card over a darkened screen, and can bring one of
 * them from grey into colour. The constructor sizes the card and builds the tiles; Show queues it
 * with the HUD and closes the quest windows; UnlockItem merely picks a tile and restarts a clock.
 * Frame does the rest: while the card has a parent it keeps the ghost's message up and draws the
 * chosen tile from m_fShownFor. OkClicked closes the card once, and may start the party.
 */
#include "screens/hud/HudTiledItemChecklist.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UITextButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/quest/QuestManager.h"
#include "goals/quest/screens/QuestMenu.h"
#include "screens/dialogs/Darkness.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"

#include <cmath>
#include <numbers>

HudTiledItemChecklist::HudTiledItemChecklist(std::string sGhostMessage,
											 const std::vector<std::string>& aIconPaths,
											 const std::vector<std::string>& aNames,
											 const std::vector<bool>& aCollected, double fIconSize,
											 int iColumns)
	: m_sGhostMessage(std::move(sGhostMessage))
{
	constexpr double ITEM_X_SPACING = 30, ITEM_Y_SPACING = 50, kfSide = 60, kfTop = 37, kfBottom = 100;
	// Rounds up, so 7 items in 3 columns take (7 + 2) / 3 = 3 rows; iColumns must be at least 1.
	const int iItems = int(aIconPaths.size()), iRows = (iItems + iColumns - 1) / iColumns;
	const Vec2F vStep(fIconSize + ITEM_X_SPACING, fIconSize + ITEM_Y_SPACING);
	// The last column has no gap after it: 4 columns of icons 70 wide give 120 + 4 * 100 - 30 =
	// 490.
	const double fWidth = 2 * kfSide + iColumns * vStep.x - ITEM_X_SPACING;
	const double fHeight = kfTop + iRows * vStep.y - ITEM_Y_SPACING + kfBottom;
	setPosition(std::round((QMR::kiScreenWidth - fWidth) / 2),
				std::round((QMR::kiScreenHeight - fHeight) / 2 + 43));
	addChild(New<Darkness>(this));
	addChild(DialogBase::CreateCard(fWidth, fHeight));

	// aNames and aCollected are read by the same index, so they must be no shorter than
	// aIconPaths.
	for (int i = 0; i < iItems; ++i) {
		AddTile(aIconPaths[i], aNames[i], {kfSide + i % iColumns * vStep.x, kfTop + i / iColumns * vStep.y},
				fIconSize);
		SetStrength(m_aTiles.back(), aCollected[i] ? 1 : 0);
	}

	auto button = New<UITextButton>(Bind(this, &HudTiledItemChecklist::OkClicked),
									UITextButton::kiButtonColourYellow, "OK");
	button->setScale(0.7);
	button->setPosition((fWidth - button->width()) / 2, fHeight - 20 - button->height());
	addChild(button);
	addFrameListener(Bind(this, &HudTiledItemChecklist::Frame));
}

void HudTiledItemChecklist::AddTile(const std::string& sIconPath, const std::string& sName,
									const Vec2F& vCorner, double fSize)
{
	constexpr double kfNameWidth = 130;
	Ref<Sprite> box = New<RoundedBox>(fSize, fSize, fSize / 5, 0xFEF2D1, 3, 0xF0D9A8);
	box->SetPos(vCorner);
	addChild(box);

	// It pops and rocks about its middle.
	Ref<Sprite> picture = New<Sprite>();
	picture->SetPos(vCorner.Add({fSize / 2, fSize / 2}));
	// The size is known once the picture has loaded, by which time the sprite may be gone, hence
	// the weak holder.
	picture->LoadSprite(sIconPath, [holder = Weak<Sprite>(picture.get())] {
		if (holder) {
			const display::Rectangle size = holder->bounds(holder);
			holder->setPivotX(size.width / 2);
			holder->setPivotY(size.height / 2);
		}
	});
	addChild(picture);

	Ref<Sprite> name = DialogBase::CreateCardText(
		sName, 17, {vCorner.x + (fSize - kfNameWidth) / 2, vCorner.y + fSize + 2, kfNameWidth, 30}, "center",
		12);
	addChild(name);
	m_aTiles.push_back({picture, name});
}

void HudTiledItemChecklist::SetStrength(const Tile& tile, double fShare)
{
	constexpr double GREYED_OUT_ALPHA = 0.3;
	tile.picture->setAlpha(std::lerp(GREYED_OUT_ALPHA, 1.0, fShare));
	tile.name->setAlpha(std::lerp(0.75, 1.0, fShare)); // what is missing must be legible
}

void HudTiledItemChecklist::Show()
{
	HudManager::Instance()->QueueDialog(this);
	if (GameMain::Instance()->QuestMenuShowing())
		GetMenu<QuestMenu>()->Close();
	Quests().closeQuestBox();
	Quests().closeQuestCompleteBox();
}

void HudTiledItemChecklist::UnlockItem(int iIndex)
{
	if (iIndex < 0 || iIndex >= std::ssize(m_aTiles))
		return;
	m_iUnlockItemIndex = iIndex;
	m_fShownFor = 0;
	// Greyed even if it was built as collected, so that the pop has something to start from.
	SetStrength(m_aTiles[iIndex], 0);
}

void HudTiledItemChecklist::Frame(double fSeconds)
{
	using std::numbers::pi;
	// The pop runs from 1 to 1.15 seconds and the rocking from there to 2.35.
	constexpr double kfWait = 1, kfPop = 0.15, kfRock = 1.2, POP_SCALE = 0.4;
	if (m_bClosed || !parent())
		return;
	if (!Ghost::Instance()->Active())
		Ghost::Instance()->ShowText(m_sGhostMessage, {.bModal = false,
													  .iBubbleX = 0,
													  .iBubbleY = -88,
													  .bEntrance = true,
													  .bOutro = true,
													  .bKeepGameState = true});
	if (m_iUnlockItemIndex < 0)
		return;

	m_fShownFor += fSeconds;
	const double fPopped = std::clamp((m_fShownFor - kfWait) / kfPop, 0.0, 1.0);
	const double fRocked = std::clamp((m_fShownFor - kfWait - kfPop) / kfRock, 0.0, 1.0);
	const Tile& tile = m_aTiles[m_iUnlockItemIndex];
	SetStrength(tile, fPopped);
	// The sine goes from 0 to 1 and back, so the scale peaks at 1.4 halfway and ends at 1.
	tile.picture->setScale(1 + POP_SCALE * std::sin(fPopped * pi));
	tile.picture->setRotation(7 * pi / 180 * std::sin(8 * pi * fRocked));
}

void HudTiledItemChecklist::OkClicked()
{
	constexpr int kiLastPartyItem = 8;
	// Set before the ghost is dismissed, or Frame would call it back; a second tap does nothing.
	if (std::exchange(m_bClosed, true))
		return;
	Ghost::Instance()->Dismiss();
	HudManager::Instance()->RemoveDialog();
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_QUEST_COMPLETE);
	// With nothing unlocked the index is -1 and no party starts; the ninth tile, index 8, is the
	// first that starts it.
	if (m_iUnlockItemIndex >= kiLastPartyItem)
		GameMain::Instance()->StartParty();
}
