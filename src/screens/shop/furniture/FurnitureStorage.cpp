/*
 * Lists the stored furniture of the whole house in a window and brings a chosen piece back into
 * the current room. Open gathers weak references to the pieces, and MakeTile turns each place in
 * that list into a tile. RestoreFurniture checks the room, closes the window and gives the piece
 * to the room editor; a cancelled placing stores it again. The buttons and the character's lock
 * are handled around Remove by its callers.
 */
#include "screens/shop/furniture/FurnitureStorage.h"

#include "engine/widgets/UITextButton.h"
#include "game/play/InPlay.h"
#include "screens/WhatIsOpen.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/shop/browser/HudAssetBrowser.h"
#include "screens/shop/browser/HudAssetBrowserTile.h"
#include "world/furniture/FurnitureManager.h"
#include "world/furniture/FurnitureObject.h"
#include "world/furniture/RoomEditor.h"
#include "world/house/House.h"

FurnitureStorage::FurnitureStorage() = default;
FurnitureStorage::~FurnitureStorage() = default;

void FurnitureStorage::Open()
{
	// Closes an earlier window and empties the list, which would otherwise hold each piece twice.
	Remove();
	HudManager* pHud = HudManager::Instance();
	if (!MayNow(Want::Browser))
		return pHud->ShowButtons();
	// A piece of a collection stays with its room.
	for (Room* pRoom : TheHouse().GetRooms())
		for (FurnitureObject* pPiece : pRoom->GetFurniture())
			if (pPiece->m_bStored && pPiece->GetCategory() != "Buggies" &&
				(pPiece->m_Settings.m_CollectionName.empty() || pRoom == HudManager::CurrentRoom()))
				m_aPieces.push_back(pPiece);

	m_Inventory = New<HudAssetBrowser>(BrowserOptions{.sTitle = "Furniture Inventory",
													  .fContentHeight = 389,
													  .onClose = Bind(this, &FurnitureStorage::Close)});
	// MakeTile gets a place in m_aPieces, so the list must keep its order and length while the
	// window is up.
	m_Inventory->AddAssetsByPage(int(m_aPieces.size()), Bind(this, &FurnitureStorage::MakeTile));
	m_Inventory->SetEmptyTabText("", "Nothing is in storage.");
	pHud->ShowBrowser(m_Inventory, {.fWidth = m_Inventory->GetSize().x, .fHeight = m_Inventory->GetSize().y});
	LockCharacter(true);
}

Ref<HudAssetBrowserTile> FurnitureStorage::MakeTile(int i)
{
	constexpr int kiWidth = 130, kiHeight = 180;
	auto tile = New<HudAssetBrowserTile>(kiWidth, kiHeight, i);
	tile->Init();
	// A piece that is gone leaves a blank tile, so the places of the others still match the list.
	if (!m_aPieces[i])
		return tile;
	const FurnitureSettings& row = m_aPieces[i]->m_Settings;
	tile->AddText(row.m_name, 18, 3, 5, {.iWidth = kiWidth - 6});
	tile->AddImageSpriteSheet("hud", "PiggyBank_2_Small", 30, 34, {.fWidth = 24, .fHeight = 20});
	tile->AddText(" +" + std::to_string(row.m_rentalValue), 14, 50, 32, {.sAlign = "left", .iWidth = 70});
	tile->SetImage(row.m_thumbName, 7.5, 54, {.fWidth = 115, .fHeight = 76, .bServerImage = true});
	// The second value runs from 0 to 0.45 and starts again after ten tiles: tile 13 gets 0.15, as
	// tile 3 does.
	tile->fadeIn(0.5, 0.05 * (i % 10));

	auto restore = New<UITextButton>(Bind(this, &FurnitureStorage::RestoreFurniture, m_aPieces[i]),
									 UITextButton::kiButtonColourBlue, "RESTORE");
	restore->setScale(0.6);
	tile->AddTextButton(restore, (kiWidth - restore->width()) / 2, kiHeight - restore->height() - 9);
	return tile;
}

bool FurnitureStorage::IsOpen() const
{
	return m_Inventory && HudManager::Instance()->ContainsBrowser(m_Inventory);
}

void FurnitureStorage::Remove()
{
	if (Ref<HudAssetBrowser> window = std::exchange(m_Inventory, nullptr)) {
		HudManager::Instance()->RemoveBrowser(window);
		window->Destroy();
	}
	m_aPieces.clear();
}

void FurnitureStorage::Close()
{
	Remove();
	HudManager::Instance()->ShowButtons();
	LockCharacter(false);
}

void FurnitureStorage::RestoreFurniture(const Weak<FurnitureObject>& chosen)
{
	// The piece may have gone since its tile was made, and then the tap does nothing. The strong
	// reference holds it past the removal of the window.
	Ref<FurnitureObject> piece = chosen.Lock();
	if (!piece || !MayNow(Want::TouchWindow))
		return;
	// Outside family rooms only things that stand on the floor are let in.
	if (!HudManager::CurrentRoom()->IsFamilyRoom() &&
		piece->GetObjectType() != FurnitureObject::kiObjectFloor)
		return Ghost::Instance()->ShowText("You cannot place things on the wall in this room.");
	if (piece->GetCategory() == "Fireplaces" && !FurnitureManager::Instance()->CanPlaceFireplace())
		return;
	// Only after all the refusals, so that the player can choose something else from the open
	// window.
	Remove();
	LockCharacter(false);
	// The piece must be out of storage before the editor gets it; CancelPlacing reverses this.
	piece->UnStore();
	RoomEditor::Instance()->BringIn(
		piece, {.onCancelled = Bind(this, &FurnitureStorage::CancelPlacing, Weak(piece.get()))});
}

void FurnitureStorage::CancelPlacing(const Weak<FurnitureObject>& piece)
{
	if (piece)
		piece->Store();
	// The storage window is not opened again; the player is back among the build buttons.
	HudManager::Instance()->ShowButtons();
	HudManager::Instance()->ShowBuildButtons();
}
