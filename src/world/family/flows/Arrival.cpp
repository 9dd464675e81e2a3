/*
 * Gives a dressed newcomer a room, saves them, asks the player about further relationships and
 * ends with the welcome ceremony. Begin leads through the fade to MoveIn, which fills
 * m_aQuestions; AskNextQuestion and Answered then take turns until the list is empty. The number
 * of open questions is also kept in the Inventory, from which Resume and AskAgain can enter the
 * same loop in a later game. Offering to share a picture is a separate path that starts at
 * OfferShare.
 */
#include "world/family/flows/Arrival.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/sprite/Sprite.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/quest/QuestIDs.h"
#include "goals/quest/QuestManager.h"
#include "online/analytics/AnalyticsManager.h"
#include "online/server/gamedata/AddPersonData.h"
#include "online/server/gamedata/GameDataManager.h"
#include "platform/motion/Tween.h"
#include "screens/dialogs/FacebookSharePhotoDialog.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/PopupManager.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyDoors.h"
#include "world/family/FamilyManager.h"
#include "world/family/Kinship.h"
#include "world/family/dialogs/CheckRelationshipsDialog.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/family/flows/Residents.h"
#include "world/family/flows/WelcomeCeremony.h"
#include "world/house/House.h"

Arrival::Arrival(FamilyDialogs* pDialogs) : m_pDialogs(pDialogs), m_pCeremony(New<WelcomeCeremony>()) {}
// The album is a child of the house and would stay on screen if it were not disposed of here.
Arrival::~Arrival() { CloseAlbum(); }

// m_Newcomer is emptied when the ceremony takes over, so it needs both tests to cover the whole
// arrival.
bool Arrival::IsUnderWay() const { return m_Newcomer || m_pCeremony->IsActive(); }

void Arrival::Begin(Person* pNewcomer, int iRelation, Person* pSponsor)
{
	m_Newcomer = pNewcomer;
	pNewcomer->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlAvatarEditor);
	TheHouse().FadeOutWithCallback(Bind(this, &Arrival::MoveIn, iRelation, Weak<Person>(pSponsor)));
}

// A partner's relationship is saved on its own, after the person; any other travels with them.
static void HouseAndSave(Person& person, int iRelation, Person* pSponsor)
{
	GameDataManager* pData = GameDataManager::Instance();
	// The room is given while the record is made, before any relationship or friend's door is
	// added.
	auto record = New<AddPersonData>(&person, Residents::GiveRoom(person));
	const bool bPartner = pSponsor && iRelation >= Relationship::kiExtendedRelationTypePartnerMale;
	if (!pSponsor)
		FamilyDoors::JoinFriend(person);
	else if (!bPartner)
		record->AddRelationship(Residents::Relate(person, iRelation, *pSponsor));
	pData->AddPerson(record);
	if (bPartner)
		pData->AddRelationship(Residents::Relate(person, iRelation, *pSponsor));
}

static void TriggerHouseholdQuest()
{
	QuestManager& quests = Quests();
	const int iPeople = FamilyManager::Instance()->GetTotalNumPeople();
	// This counts on consecutive quest IDs from 3 to 10: five people trigger kiQuestNewFamily3 +
	// 2. Eleven has an ID of its own, and other totals trigger nothing.
	if (iPeople >= 3 && iPeople <= 10)
		quests.TriggerQuest(QuestIDs::kiQuestNewFamily3 + iPeople - 3);
	else if (iPeople == 11)
		quests.TriggerQuest(QuestIDs::kiQuestNewFamily11);
}

void Arrival::MoveIn(int iRelation, Weak<Person> sponsor)
{
	GameMain* pGame = GameMain::Instance();
	HouseAndSave(*m_Newcomer, iRelation, sponsor);
	// The newcomer is housed now, so the slot counts as used and is no longer refunded.
	pGame->KeepRelativeSlot();
	// Has to follow HouseAndSave, because the new doors are what furniture can stand in the way
	// of.
	m_bHasFurnitureBeenStored = TheHouse().CheckForFurnitureOverDoors();
	AnalyticsManager::Instance()->TrackEvent("Add new house resident");
	// No Purchase, which could be refused: the friend has moved in.
	if (const int32_t iOwed = std::exchange(pGame->m_iAddFriendJewelCost, 0); iOwed > 0 && !sponsor)
		PlayerStats::Instance()->UsePremiumCurrency(iOwed, GameMain::ksSlotReason);
	if (sponsor) {
		m_aQuestions = Kinship::QuestionsAbout(*m_Newcomer, *sponsor, iRelation);
		NoteQuestions(*sponsor, iRelation);
	}
	// Comes after NoteQuestions, so that the newcomer and the open questions are saved together.
	PerformSave();

	// A friend brings no questions, so this goes straight on to the ceremony.
	AskNextQuestion();
	TriggerHouseholdQuest();
}

// They go into the newcomer's own save, and are asked at the next start if this game ends before the answers.
void Arrival::NoteQuestions(const Person& sponsor, int iRelation) const
{
	if (m_aQuestions.empty())
		return;
	Inventory* pNotes = Inventory::Instance();
	pNotes->SetItem(InventoryItem::kiNewcomerID, m_Newcomer->GetPersonID());
	pNotes->SetItem(InventoryItem::kiNewcomersSponsorID, sponsor.GetPersonID());
	pNotes->SetItem(InventoryItem::kiNewcomersRelation, iRelation);
	pNotes->SetItem(InventoryItem::kiNewcomersQuestions, int32_t(m_aQuestions.size()));
}

void Arrival::Resume()
{
	if (Inventory::Instance()->HasItem(InventoryItem::kiNewcomersQuestions))
		PopupManager::Instance()->RequestPopup(PopupManager::POPUP_TYPE_NEWCOMER,
											   Bind(this, &Arrival::AskAgain));
}

void Arrival::AskAgain()
{
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_NEWCOMER);
	Inventory* pNotes = Inventory::Instance();
	auto Find = [&](int32_t iItem) {
		return FamilyManager::Instance()->GetFamilyMember(pNotes->GetNumItem(iItem));
	};
	Person *pNewcomer = Find(InventoryItem::kiNewcomerID),
		   *pSponsor = Find(InventoryItem::kiNewcomersSponsorID);
	// Without both people the questions cannot be worked out again, so the count is cleared and
	// the arrival is dropped.
	if (!pNewcomer || !pSponsor) // sent away since
		return pNotes->SetItem(InventoryItem::kiNewcomersQuestions, 0);

	// The questions themselves are not stored, only how many are open, so the list is built again
	// and must come out in the same order.
	m_aQuestions = Kinship::QuestionsAbout(*pNewcomer, *pSponsor,
										   pNotes->GetNumItem(InventoryItem::kiNewcomersRelation));
	// With five questions built and two noted as open, the first three were answered and are
	// erased. If fewer are built than were noted, the difference is negative and max keeps the
	// whole list.
	const int iAnswered = int(m_aQuestions.size()) - pNotes->GetNumItem(InventoryItem::kiNewcomersQuestions);
	m_aQuestions.erase(m_aQuestions.begin(), m_aQuestions.begin() + std::max(iAnswered, 0));
	m_Newcomer = pNewcomer;
	// Unlike in Begin, the newcomer already lives in a room and has to be taken out of it first.
	Residents::TakeOut(*pNewcomer);
	pNewcomer->GetCharacter()->GetAIController()->SetAIControl(AIController::kiAIControlAvatarEditor);
	TheHouse().FadeOutWithCallback(Bind(this, &Arrival::AskNextQuestion));
}

void Arrival::AskNextQuestion()
{
	if (!m_aQuestions.empty()) {
		OpenAlbum();
		return m_pDialogs->Show(
			GameMain::kiDialogCheckRelationship,
			New<CheckRelationshipsDialog>(m_aQuestions.front(), Bind(this, &Arrival::Answered)));
	}
	// The album and the dialogs go before the ceremony starts. The exchange empties m_Newcomer, so
	// from here on only the ceremony keeps IsUnderWay true.
	CloseAlbum();
	m_pDialogs->Finish();
	m_pCeremony->Begin(std::exchange(m_Newcomer, nullptr), Bind(this, &Arrival::TellOfStoredFurniture));
}

// A question over nothing but black would look as if the game had stopped.
void Arrival::OpenAlbum()
{
	constexpr int kiAlbumWidth = 1494;
	// Called before every question, but the album is loaded and faded in only for the first.
	if (m_Album)
		return;
	m_Album = New<Sprite>();
	// Centres the picture; on a screen narrower than the album x is negative and both sides are
	// cut equally.
	m_Album->setX((QMR::kiScreenWidth - kiAlbumWidth) / 2);
	m_Album->LoadSprite("family/ALBUM.jpg");
	m_Album->setAlpha(0);
	TheHouse().addChild(m_Album);
	Tween::To(m_Album, 0.3)->alpha(1);
}

void Arrival::CloseAlbum()
{
	// Does nothing without an album, so it can be called on every way out.
	if (const Ref<Sprite> album = std::exchange(m_Album, nullptr))
		album->dispose();
}

void Arrival::Answered(const std::vector<bool>& aAnswers)
{
	// Moved out first, because erase destroys the front element while its candidates are still
	// needed below.
	const RelationshipCheckData question = std::move(m_aQuestions.front());
	m_aQuestions.erase(m_aQuestions.begin());
	// Answer i belongs to candidate i, so the answers must keep the order of the question's
	// candidates.
	for (size_t i = 0; i < aAnswers.size(); ++i)
		if (aAnswers[i])
			GameDataManager::Instance()->AddRelationship(Residents::Relate(
				*m_Newcomer, question.m_iRelationshipExtendedType, *question.m_aCandidates[i]));
	// Noted before the save, so that a game which ends now resumes with the next question and does
	// not repeat this one.
	Inventory::Instance()->SetItem(InventoryItem::kiNewcomersQuestions, int32_t(m_aQuestions.size()));
	SaveGame();
	// New relationships can bring new doors. The |= keeps a true from MoveIn or an earlier answer.
	m_bHasFurnitureBeenStored |= TheHouse().CheckForFurnitureOverDoors();
	AskNextQuestion();
}

void Arrival::TellOfStoredFurniture()
{
	// Resetting the flag keeps the message from coming again at the next arrival.
	if (std::exchange(m_bHasFurnitureBeenStored, false))
		ShowPopup("Some furniture was moved into your inventory to make room for a new door");
}

// ---- Telling friends

void Arrival::OfferShare(Person* pPerson)
{
	// The picture is taken in the callback, once the character is active.
	pPerson->GetCharacter()->SetActiveWithCallback(Bind(this, &Arrival::ShowShareOffer));
}

void Arrival::ShowShareOffer(Person* pPerson)
{
	const std::string sText = std::string("Why not share a picture of  your new ") +
							  (pPerson->GetIsFriend() ? "friend, " : "family member, ") +
							  pPerson->GetFullName() + ", on your Facebook timeline?";
	HudManager::Instance()->ShowButtons();
	HudManager::Instance()->QueueDialog(New<FacebookSharePhotoDialog>(
		Bind(this, &Arrival::Shared), Bind(this, &Arrival::ShareDeclined), sText,
		pPerson->GetCharacter()->GetFullBodyShot({.bWithBackground = true})));
}

void Arrival::Shared()
{
	AnalyticsManager::Instance()->TrackSocial("New Family Member");
	AchievementManager::Instance()->ReportShared("avatar");
	EndShareOffer();
}

void Arrival::ShareDeclined()
{
	HudManager::Instance()->RemoveDialog();
	EndShareOffer();
}

void Arrival::EndShareOffer()
{
	// Both answers have to end here, or the share popup would never be dismissed.
	PopupManager::Instance()->DismissPopup(PopupManager::POPUP_TYPE_SHARE_POPUP);
}
