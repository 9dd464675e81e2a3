/*
 * Opens the avatar editor for a newcomer or a resident, with the HUD's buttons hidden and play
 * held. A newcomer's callbacks go straight to the caller, who has to carry on from there. A
 * resident is taken out of the room first, and ResidentDressed saves them, puts them back and
 * returns to play.
 */
#include "world/family/flows/Dressing.h"

#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/base/Value.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/family/avatar/ShopAvatarEditor.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/Residents.h"
#include "world/house/House.h"

Dressing::Dressing() = default;
Dressing::~Dressing() = default;

ShopAvatarEditor* Dressing::PrepareEditor()
{
	HudManager::Instance()->HideButtons();
	FamilyDialogs::HoldPlay(GameMain::kiDialogAvatarEditor);
	// One editor is made at first use and kept; Init prepares it anew for each person.
	if (!m_pEditor)
		m_pEditor = New<ShopAvatarEditor>();
	m_pEditor->Init();
	HudManager::Instance()->addChild(m_pEditor);
	return m_pEditor;
}

void Dressing::DressNewcomer(Person* pPerson, Callback onDone, Callback onCancel)
{
	// Clothes cost nothing during the tutorial. A friend's price is charged only on arrival, so
	// until then it is passed on as reserved.
	PrepareEditor()->SetPerson(pPerson, {.bNewPerson = true,
										 .bChargeForItems = !Tutorial::Instance()->Running(),
										 .iJewelsReserved = GameMain::Instance()->m_iAddFriendJewelCost});
	m_pEditor->Show(std::move(onDone), std::move(onCancel));
}

void Dressing::DressResident(Person* pPerson, const DressingOptions& options)
{
	if (!FamilyDialogs::MayBegin("BeginAvatarEditorExistingPerson"))
		return;
	// Has to be read before TakeOut, since this is where ResidentDressed puts them back.
	const Vec2F vPosition = pPerson->GetCharacter()->GetPosition();
	Residents::TakeOut(*pPerson);
	PrepareEditor()->SetPerson(pPerson, {.bChargeForItems = options.bCharge});
	m_pEditor->Show(Bind(this, &Dressing::ResidentDressed, vPosition), {});
}

void Dressing::ResidentDressed(Vec2F vPosition, Person* pPerson)
{
	GameDataManager::Instance()->EditPerson(pPerson->GetAsServerDataObject());
	Residents::PutBack(*pPerson, pPerson->GetLocation(), vPosition);
	ReturnToPlay();
	// The buttons stay hidden only when the tutorial is running and the player is outside the
	// house.
	if (!Tutorial::Instance()->Running() ||
		HudManager::CurrentRoom()->GetRoomID() != House::m_iExteriorRoomID)
		HudManager::Instance()->ShowButtons();
}
