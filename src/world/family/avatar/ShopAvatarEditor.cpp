#include "world/family/avatar/ShopAvatarEditor.h"

#include "data/config/DebugSettings.h"
#include "data/player/PlayerStats.h"
#include "engine/asset/BitmapManager.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/UISpriteButton.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/analytics/AnalyticsManager.h"
#include "platform/display/Stage.h"
#include "platform/motion/Timer.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/PurchaseConfirmationDialog.h"
#include "screens/hud/HudManager.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/AIController.h"
#include "world/family/Person.h"
#include "world/family/avatar/BillBox.h"
#include "world/family/avatar/ClothesBrowser.h"
#include "world/family/avatar/OutfitSlot.h"
#include "world/family/avatar/SelectionSlider.h"
#include "world/furniture/FurnitureObject.h"
#include "world/house/House.h"
#include "world/house/room/Room.h"

namespace {
constexpr double kfEditorTop = 55, kfEditorHeight = 570, kfEditorColumnWidth = 230;
constexpr int kiEditorFadeFrames = 5;
constexpr const char* ksEditorSession = "Avatar Editor Session";
// From light to dark.
constexpr std::array kaEditorSkins = {Appearance::kiSkinColourWhite, Appearance::kiSkinColourLatin,
									  Appearance::kiSkinColourAsian, Appearance::kiSkinColourAfrican};

// On a narrower screen the whole frame is drawn smaller, and on a long phone it stands in the middle.
double EditorWidth() { return std::clamp<double>(QMR::kiScreenWidth, 1024, 1136); }
double EditorTilesX() { return EditorWidth() - ClothesBrowser::kfWidth - 32; }
} // namespace

ShopAvatarEditor::ShopAvatarEditor() = default;

ShopAvatarEditor::~ShopAvatarEditor() = default;

// ---- Building

template <class T> T* ShopAvatarEditor::Put(const Ref<T>& thing, double x, double y)
{
	thing->setPosition(x, y);
	m_pFrame->addChild(thing);
	return thing;
}

void ShopAvatarEditor::Init()
{
	dispose();
	state = STATE_HIDDEN;
	m_iFadeStep = 0;
	display::Stage::Instance()->dropTapsUntilRest(); // a double tap buys no shirt
	setAlpha(0);
	addChild(New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiStageHeight, 0x000000, 0.5));
	Ref<Sprite> frame = New<Sprite>();
	frame->setScale(std::min(1.0, QMR::kiScreenWidth / EditorWidth()));
	frame->setX(std::round((QMR::kiScreenWidth - EditorWidth() * frame->scaleX()) / 2));
	frame->setY(kfEditorTop + std::round(kfEditorHeight * (1 - frame->scaleY()) / 2));
	addChild(frame);
	m_pFrame = frame.get();
	m_fColumnX = std::round((EditorTilesX() - kfEditorColumnWidth) / 2) + 8;

	Put(DialogBase::CreateCard(EditorWidth(), kfEditorHeight), 0, 0);
	Put(New<RoundedBox>(kfEditorColumnWidth, 280, 18, 0xD6ECF7, 3, DialogBase::kuiTextColour), m_fColumnX,
		22);
	m_pStand = Put(New<Sprite>(), m_fColumnX + kfEditorColumnWidth / 2, 288);
	m_pStand->setTouchable(false);
	m_pBill = Put(New<BillBox>(kfEditorColumnWidth), m_fColumnX, 404);
	m_pCloseButton = Put(New<UISpriteButton>(Bind(this, &ShopAvatarEditor::ExitClick), "hud", "CloseButton",
											 UISpriteButtonOptions{.bShadow = false}),
						 EditorWidth() - 72, -14);
	addFrameListener(Bind(this, &ShopAvatarEditor::Update));
}

void ShopAvatarEditor::SetPerson(Person* pPerson, const AvatarEditorOptions& options)
{
	person = pPerson;
	avatar = pPerson->GetCharacter();
	m_Options = options;
	m_Opening = avatar->GetAppearance();
	m_eYoungest = pPerson->GetIsHouseOwner() || Tutorial::Instance()->Running() ? kiToddler : kiBaby;

	avatar->GetAIController()->SetAIControl(AIController::kiAIControlAvatarEditor);
	avatar->ShowIllPersonEditor(true);
	avatar->SetTryingClothesOn(true);
	avatar->GetFacialAnimator()->SetAvatarMode(true);
	m_pStand->addChild(avatar);
	avatar->SetIsActive(true);
	avatar->HideLabel();

	m_pFrame->addChild(DialogBase::CreateCardText(pPerson->GetFullName(), 40,
												  {EditorTilesX() + 40, 10, ClothesBrowser::kfWidth - 80, 58},
												  "center", 16));
	AddSliders();
	AddButtons();
	m_pBill->setVisible(options.bChargeForItems);
	m_pClothes = AddBrowser(OutfitSlot::Tabs(pPerson->GetGender()));
	ShowStage();
}

void ShopAvatarEditor::AddSliders()
{
	auto Add = [this](const char* pLeft, const char* pRight, void (ShopAvatarEditor::*pMoved)(int),
					  int iOptions, int iOption, double y) {
		SelectionSlider* pSlider = Put(
			New<SelectionSlider>(pLeft, pRight, "shop_menu", Bind(this, pMoved), iOptions), m_fColumnX, y);
		pSlider->setScale(kfEditorColumnWidth / pSlider->width());
		pSlider->SetOption(iOption);
	};
	int iSkin = int(std::ranges::find(kaEditorSkins, m_Opening.iSkinColour) - kaEditorSkins.begin());
	Add("SKIN_LIGHT", "SKIN_DARK", &ShopAvatarEditor::skinSliderMove, kaEditorSkins.size(),
		iSkin % kaEditorSkins.size(), 306);
	Add("BABY_ICON", "OLD_ICON", &ShopAvatarEditor::ageSliderMove, kiOld + 1 - m_eYoungest,
		std::max(GetStage() - m_eYoungest, 0), 354);
}

void ShopAvatarEditor::AddButtons()
{
	constexpr double kfY = 483;
	UITextButtonOptions plate{.fWidth = m_Options.bNewPerson ? 128.0 : 151.0};
	double fMiddle = m_fColumnX + kfEditorColumnWidth / 2;
	Put(New<UITextButton>(Bind(this, &ShopAvatarEditor::DoneClick), UITextButton::kiButtonColourYellow,
						  "DONE", plate),
		std::round(fMiddle - (m_Options.bNewPerson ? plate.fWidth + 3 : plate.fWidth / 2)), kfY);
	if (m_Options.bNewPerson)
		Put(New<UITextButton>(Bind(this, &ShopAvatarEditor::ExitClick), UITextButton::kiButtonColourRed,
							  "CANCEL", plate),
			fMiddle + 3, kfY);
}

ClothesBrowser* ShopAvatarEditor::AddBrowser(std::vector<const OutfitSlot*> aTabs)
{
	return Put(New<ClothesBrowser>(
				   ClothesBrowserOptions{.aTabs = std::move(aTabs),
										 .iGender = person->GetGender(),
										 .worn = m_Opening,
										 .bShowPrices = m_Options.bChargeForItems,
										 .onChosen = Bind(this, &ShopAvatarEditor::ItemSelected),
										 .onPageLeft = Bind(this, &ShopAvatarEditor::DestroyUnusedClothes)}),
			   EditorTilesX(), 122);
}

void ShopAvatarEditor::Show(Callback onDone, Callback onCancel)
{
	bool bTutorial = Tutorial::Instance()->Running();
	m_pCloseButton->setVisible(!bTutorial);
	m_pClothes->SetCostumesEnabled(!bTutorial);
	AnalyticsManager::Instance()->BeginTrackingTime(ksEditorSession);
	AnalyticsManager::Instance()->TrackScreen("Avatar Editor");
	doneCallback = std::move(onDone);
	cancelCallback = std::move(onCancel);
	state = STATE_FADING_IN;
	s_pShown = this;
}

// ---- Choosing

bool ShopAvatarEditor::TakesInput() const
{
	return (state == STATE_VISIBLE || state == STATE_FADING_IN) && MayNow(Want::AvatarEditor);
}

void ShopAvatarEditor::ItemSelected(const OutfitSlot* pSlot, int iRow)
{
	if (!TakesInput() || (pSlot->eKind == OutfitSlot::Whiskers && GetStage() < kiAdult))
		return;
	pSlot->PutOn(*avatar, iRow);
	m_bHasChangedClothes = true;
	m_pBill->Show(GetBill());
}

void ShopAvatarEditor::skinSliderMove(int iSlot)
{
	if (state != STATE_FADING_OUT)
		avatar->ChangeSkinColour(kaEditorSkins[iSlot]);
}

void ShopAvatarEditor::ageSliderMove(int iSlot)
{
	static constexpr std::pair<Stage, void (Person::*)(bool)> kaFlags[] = {{kiBaby, &Person::SetIsBaby},
																		   {kiToddler, &Person::SetIsToddler},
																		   {kiChild, &Person::SetIsChild},
																		   {kiOld, &Person::SetIsOld}};
	if (state == STATE_FADING_OUT)
		return;
	// The others are cleared before the new one is set.
	for (bool bSet : {false, true})
		for (auto [eStage, pSet] : kaFlags)
			if ((eStage == iSlot + m_eYoungest) == bSet)
				(person.get()->*pSet)(bSet);
	ShowStage();
}

ShopAvatarEditor::Stage ShopAvatarEditor::GetStage() const
{
	const Appearance& looks = avatar->GetAppearance();
	return looks.bBaby		? kiBaby
		   : looks.bToddler ? kiToddler
		   : looks.bChild	? kiChild
		   : looks.bOld		? kiOld
							: kiAdult;
}

// A baby chooses a buggy and nothing else. The bill can change too: a boy has no beard.
void ShopAvatarEditor::ShowStage()
{
	bool bBaby = GetStage() == kiBaby;
	if (bBaby && !m_pBuggies)
		m_pBuggies = AddBrowser({&OutfitSlot::OfBuggy()});
	if (m_pBuggies)
		m_pBuggies->setVisible(bBaby);
	m_pClothes->setVisible(!bBaby);
	if (bBaby)
		avatar->ShowBabyForEditor(true, 40, 0);
	m_pStand->setScale(bBaby ? 1 : 1.2);
	avatar->SetPosition(bBaby ? Vec2F(-38, 25) : Vec2F(), {.bUpdateLayer = false, .bAllowBaby = true});
	m_pBill->Show(GetBill());
}

OutfitChange ShopAvatarEditor::GetChange() const
{
	return {person->GetGender(), m_Opening, avatar->GetAppearance()};
}

OutfitBill ShopAvatarEditor::GetBill() const
{
	return m_Options.bChargeForItems ? GetChange().DetermineOutfitCost() : OutfitBill{};
}

// ---- The ways out

void ShopAvatarEditor::DoneClick()
{
	OutfitBill bill = GetBill();
	if (!TakesInput() || !CanPay(bill))
		return;
	if (bill.iJewels <= 0)
		return ConfirmPurchase();
	Ref<Sprite> question = New<PurchaseConfirmationDialog>(
		"Are you sure you wish to purchase this outfit?", true, bill.iJewels,
		Bind(this, &ShopAvatarEditor::ConfirmPurchase), Bind(this, &ShopAvatarEditor::DeclinePurchase));
	ConfirmationDialog::PlaceAsUsual(question);
	HudManager::Instance()->QueueDialog(question, {.bShowNow = true});
}

// When the purse falls short, the ghost says so.
bool ShopAvatarEditor::CanPay(const OutfitBill& bill) const
{
	PlayerStats* pPurse = PlayerStats::Instance();
	// Also when the clothes cost no jewels: coins that were missing may have been bought with some.
	const int32_t iJewels = bill.iJewels + m_Options.iJewelsReserved;
	return (bill.iCoins <= 0 || pPurse->EnoughCoins(bill.iCoins)) &&
		   (iJewels <= 0 || pPurse->EnoughPremiumCurrency(iJewels));
}

void ShopAvatarEditor::DeclinePurchase()
{
	HudManager::Instance()->RemoveDialog();
	HoldThePlayer();
}

void ShopAvatarEditor::ConfirmPurchase()
{
	DeclinePurchase(); // the question goes either way
	OutfitBill bill = GetBill();
	if (state == STATE_FADING_OUT || !IsActive() || !CanPay(bill))
		return;
	PlayerStats::Instance()->UseCoins(bill.iCoins);
	GetChange().AddNewClothesToInventory();
	m_pBill->ShowPaid(bill);
	Leave(doneCallback);
	// Last, since it saves.
	if (bill.iJewels > 0)
		PlayerStats::Instance()->UsePremiumCurrency(bill.iJewels,
													"Purchase Premium Clothes: " + bill.sJewelItems);
}

void ShopAvatarEditor::ExitClick()
{
	if (!TakesInput())
		return;
	RestorePreviousState();
	Leave(m_Options.bNewPerson ? cancelCallback : doneCallback);
}

// Whatever has a price goes back, the costume after what lies under it. Age and skin are free, and stay; who
// has become a child has the beard again when grown up.
void ShopAvatarEditor::RestorePreviousState()
{
	for (const OutfitSlot& slot : OutfitSlot::All())
		if (slot.RowIn(avatar->GetAppearance()) != slot.RowIn(m_Opening))
			slot.PutOn(*avatar, slot.RowIn(m_Opening));
}

// A new person has no room yet, and gets a pram on arrival.
void ShopAvatarEditor::SetUpBabyFurniture()
{
	bool bBaby = GetStage() == kiBaby;
	Room* pRoom = person->GetRoom();
	if (!pRoom || (!bBaby && !m_Opening.bBaby))
		return;
	if (!bBaby) {
		if (FurnitureObject* pPram = pRoom->GetPram())
			pPram->Store(false);
		if (FurnitureObject* pBed = avatar->GetBabyFurniture())
			pBed->SetBaby(nullptr);
		return;
	}
	if (!m_Opening.bBaby)
		avatar->CreatePramIfNonExistant();
	if (FurnitureObject* pPram = pRoom->GetPram())
		pPram->ChangeFurnitureType(avatar->GetPram() - 1);
	avatar->ShowBabyForEditor(false);
}

// ---- Coming and going

void ShopAvatarEditor::Leave(Callback exitCallback)
{
	chosenExitCallback = std::move(exitCallback);
	state = STATE_FADING_OUT;
	AnalyticsManager::Instance()->EndTrackingTime(ksEditorSession);
	AnalyticsManager::Instance()->TrackScreen("Game Screen");
	SetUpBabyFurniture();
	avatar->ShowIllPersonEditor(false);
}

// A dialog or the ghost that ends gives the game back to the player, not knowing that the editor is open.
void ShopAvatarEditor::HoldThePlayer()
{
	GameMain* pGame = GameMain::Instance();
	if (!IsActive() || pGame->GetCurrentGameState() != GameMain::kiGameStateRunning)
		return;
	pGame->HoldPlay(GameMain::kiDialogAvatarEditor);
	TheHouse().SetCurrentRoomIsActive(false);
}

void ShopAvatarEditor::Update()
{
	HoldThePlayer();
	// Whatever was open before it goes first: lying underneath, it could never be closed, and would keep the
	// editor from taking input.
	const bool bWaits = state == STATE_FADING_IN && m_iFadeStep == 0 && !TakesInput();
	setVisible(!bWaits);
	if (bWaits)
		return;
	if (state == STATE_FADING_IN && ++m_iFadeStep >= kiEditorFadeFrames) {
		state = STATE_VISIBLE;
		if (DebugSettings::TEST_LOOP_AVATAR_MENU)
			m_pPagingLoop = Timer::Every(0.5, Bind(m_pClothes.get(), &ClothesBrowser::StepPagingLoop));
	}
	bool bGone = state == STATE_FADING_OUT && --m_iFadeStep <= 0;
	setAlpha(std::max(m_iFadeStep, 0) / double(kiEditorFadeFrames));
	if (bGone)
		Close();
}

void ShopAvatarEditor::Close()
{
	state = STATE_HIDDEN;
	Ref<Person> edited = std::exchange(person, nullptr);
	Ref<Character> body = std::exchange(avatar, nullptr);
	body->GetFacialAnimator()->SetAvatarMode(false);
	body->SetTryingClothesOn(false);
	if (edited->GetIsHouseOwner())
		body->GetAIController()->SetAIControl(AIController::kiAIControlPlayerControl);
	else
		body->RestoreAIControl();
	if (contains(body))
		body->removeFromParent();
	dispose();
	DestroyUnusedClothes();

	doneCallback = cancelCallback = nullptr;
	if (Callback exitCallback = std::exchange(chosenExitCallback, nullptr))
		exitCallback(edited);
	// The callback may have put the person into a room, or done away with them.
	if (edited->GetCharacter() && edited->GetLocation() != HudManager::CurrentRoom())
		body->SetIsActive(false);
	if (Ref<Timer> loop = std::exchange(m_pPagingLoop, nullptr)) {
		loop->stop();
		GameMain::Instance()->HUDFamilyButtonClicked();
	}
}

void ShopAvatarEditor::DestroyUnusedClothes()
{
	if (std::exchange(m_bHasChangedClothes, false))
		BitmapManager::Instance()->DestroyClothesBitmaps(false);
}
