/*
 * Runs the bath: its foam while soap lasts, its shop, and the claim of one bather at a time.
 * Reserve records the bather and hands out the spot, and CancelReservation gives the claim up.
 * GetPerson judges whether a recorded claim still counts. A tap opens the shop when nothing is
 * stocked and otherwise sends the owner to bathe.
 */
#include "world/functionalObject/appliances/Toilet.h"

#include "engine/sprite/SpriteAnimator.h"
#include "game/play/InPlay.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"
#include "world/family/FamilyManager.h"
#include "world/functionalObject/stock/StockBrowser.h"

Toilet::Toilet(int x, int y, int iType)
	: Appliance(x, y, "Toilet", iType, "Bath"), m_Shadow(New<Sprite>()), m_Bubbles(New<Sprite>())
{
	m_bHasExclamationIcon = m_bPositionConsumablesFromBottom = true;
	AllocConsumables(1, m_vPosition.Add({-222, 272})); // at the wall between the doors, in nobody's way
	m_pExclamationIcon->SetPos(m_vPosition.Add({155, 110}));
	OfferUpgrades({.pStatName = "Toilet",
				   .aModels = {{{10, "HiGene 8"}, {14, "Clean EZ"}}},
				   .vButtons = m_vPosition.Add({155, 110}),
				   .vCrate = m_vPosition.Add({155, 330})});

	m_Shadow->SetPos(m_vPosition.Add({0, 290}));
	addChildAt(m_Shadow, 0);
	m_Bubbles->setPivotX(140), m_Bubbles->setPivotY(72);
	m_Bubbles->SetPos(m_vPosition.Add({155, 205}));
	m_Bubbles->setAlpha(0.9);
	m_Bubbles->setVisible(false);
	addChild(m_Bubbles);
	m_BubbleAnimator = New<SpriteAnimator>(SpriteAnimator::kiBounce, m_Bubbles);
	m_BubbleAnimator->SetSpeed(2);
	m_BubbleAnimator->Start();
}

Toilet::~Toilet() = default;

void Toilet::SetupAnimation()
{
	constexpr const char* kaBaths[] = {"BATH", "BATH_2", "BATH_3"};
	ShowPicture("bathroom", kaBaths[m_iUpgradeState]);
}

void Toilet::RefreshSprites()
{
	Appliance::RefreshSprites();
	m_Shadow->SetBitmapFromSpriteSheet("bathroom", "SHADOW");
	m_Bubbles->SetBitmapFromSpriteSheet("bathroom", "FOAM");
}

void Toilet::UpgradeObject(bool bPay)
{
	// The base class goes first, because only afterwards does IsUpgrading tell whether the work
	// has begun and the bather has to get out.
	Appliance::UpgradeObject(bPay);
	if (Person* pBather = GetPerson(); pBather && IsUpgrading())
		pBather->GetCharacter()->GetAIController()->BathReservationCancelled();
}

void Toilet::MouseClick(const Vec2F&)
{
	if (!AnswersTap())
		return;
	if (!Full())
		return OpenShop({.sTitle = "Bath"});
	if (HouseOwner() && !CarryBaby())
		OwnersBody()->GetAIController()->ForceBath();
}

void Toilet::Update(double fSeconds)
{
	Appliance::Update(fSeconds);
	if (!m_bVisible)
		return;
	m_Shadow->setVisible(!IsUpgrading());
	m_Bubbles->setVisible(Full() && !IsUpgrading());
	if (m_Bubbles->visible())
		m_BubbleAnimator->Update(fSeconds);
}

Person* Toilet::GetPerson() const
{
	// The claim of somebody who has left isn't erased, only ignored: the family is searched for
	// the ID each time.
	const bool bLivesHere = m_Person && FamilyManager::Instance()->GetFamilyMember(m_Person->GetPersonID());
	return bLivesHere ? m_Person.get() : nullptr;
}

bool Toilet::Reserve(Person* pPerson, Vec2F& vSpot)
{
	if (GetPerson() || IsUpgrading())
		return false;
	// The basic bath has a spot of its own and both upgrades share the other. vSpot is written
	// only on success.
	vSpot = m_iUpgradeState == 0 ? Vec2F(720, 390) : Vec2F(770, 395);
	m_Person = pPerson;
	return true;
}

bool Toilet::CanReserve(const Person* pPerson) const
{
	// Yes also for the person who already has the bath, although Reserve would refuse them.
	return !IsUpgrading() && (!GetPerson() || PersonInside(pPerson));
}

void Toilet::CancelReservation(const Person* pPerson)
{
	// Only the holder can give the claim up; a call for somebody else changes nothing.
	if (m_Person.get() == pPerson)
		m_Person = nullptr;
}
