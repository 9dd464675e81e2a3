/*
 * Brings two people in one room together for a hug, a talk or a wave. TryToStartInteraction draws
 * lots, FindPartner looks for somebody free, Meet picks a spot, and Pair gives both a goal that
 * names the other; ForceHug skips the search and goes to Pair itself. The one on the left has
 * m_bInControl set, and the Start methods read it from the goal to choose a side, so the goal has
 * to be in place before they run. A talk then lives on TakeTurns until EndTalk.
 */
#include "world/character/ai/behaviours/Socialising.h"

#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/FacialAnimator.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"

static bool AreInLove(const Person& self, const Person& other) { return other.IsPartner(&self); }
static bool MayHug(const Person& self, const Person& other)
{
	return other.GetGender() != self.GetGender() && other.GetIsChild() == self.GetIsChild();
}
static bool MayChat(const Person&, const Person&) { return true; }

bool Socialising::TryToStartInteraction()
{
	// Each holds the action, the gap between the two, and the shortest and longest time it may
	// last.
	constexpr Meeting kRomanticHug{kiActionHug, 60, 3, 4}, kHug{kiActionHug, 75, 3, 4},
		kTalk{kiActionTalk, 200, 8, 16}, kGreeting{kiActionGreet, 100, 3, 4};
	if (!RoamsFreely() || !Here() || m_Mind.Does(kiActionDance) || m_Mind.Does(kiActionIll))
		return false;

	// One draw serves both choices below. With 300 a hug is tried, and if nobody fits it becomes a
	// talk, as 300 is under 500 too; 450 goes straight to a talk, 700 to a wave.
	const int iDraw = MathsHelper::RandomInt(0, 1000);
	Person* pOther = FindPartner(AreInLove);
	// Written on every try, so that a plain hug isn't taken for a romantic one after an earlier
	// meeting.
	m_bHugIsRomantic = pOther != nullptr;
	if (pOther)
		return Meet(*pOther, kRomanticHug);
	if (iDraw < 400 && (pOther = FindPartner(MayHug)))
		return Meet(*pOther, kHug);
	pOther = FindPartner(MayChat);
	return pOther && Meet(*pOther, iDraw < 500 ? kTalk : kGreeting);
}

Person* Socialising::FindPartner(bool (*fits)(const Person&, const Person&)) const
{
	// The other must be under the AI's control, wandering and not busy, or the new goal would tear
	// them away from something.
	for (Person* pOther : Here()->GetPeoplePresent())
		if (const Mind* pMind = Mind::Of(pOther);
			pMind && pMind != &m_Mind && pMind->m_iAIControl == kiAIControlAIControl &&
			pMind->m_iAIMode == kiAIModeWandering && !pMind->IsBusy() && fits(Self(), *pOther))
			return pOther;
	return nullptr;
}

bool Socialising::Meet(Person& other, const Meeting& meeting)
{
	constexpr int kiFromEdge = 20, kiFromWall = 240;
	// These are turned down only after the search, and no second candidate is looked for.
	if (Self().GetIsBaby() || other.GetIsBaby() || other.GetIsNPC() || other.GetIsHouseOwner())
		return false;
	Vec2F vSpot;
	// Near the back or the front edge of the floor: 20 inside it, give or take 10.
	vSpot.y = Chance(400) ? Room::kiRoomCharacterMinY + kiFromEdge : Room::kiRoomCharacterMaxY - kiFromEdge;
	vSpot.y += MathsHelper::RandomInt(-10, 10);
	// The draw is for the middle of the pair. With 240 drawn and a gap of 60 the left one stands
	// at 210 and the right one at 270.
	vSpot.x = MathsHelper::RandomInt(kiFromWall, Here()->GetRoomWidth() - kiFromWall) - meeting.fSpacing / 2;
	Pair(Self(), vSpot, other, vSpot.Add({meeting.fSpacing, -1}), meeting.iAction,
		 MathsHelper::RandomFloat(meeting.fShortest, meeting.fLongest));
	return true;
}

void Socialising::Pair(Person& left, const Vec2F& vLeft, Person& right, const Vec2F& vRight, int iAction,
					   double fSeconds)
{
	// One goal is filled in twice. The right one gets it first, while m_bInControl still has its
	// default; then place and partner are swapped and the flag is set for the left one. Both must
	// have a mind, as neither is checked.
	AIGoal goal{.m_Room = left.GetLocation(), .m_iAction = iAction, .m_fActionTime = fSeconds};
	goal.m_vRoomPos = vRight, goal.m_Partner = &left;
	Mind::Of(&right)->SetGoal(goal);
	goal.m_vRoomPos = vLeft, goal.m_Partner = &right, goal.m_bInControl = true;
	Mind::Of(&left)->SetGoal(goal);
}

void Socialising::ForceHug()
{
	constexpr double kfApart = 70;
	if (!IsHouseOwnerIn(Here()) || HouseOwner() == &Self())
		return;
	Person& owner = *HouseOwner();
	const Character& ownersBody = *owner.GetCharacter();
	// Whoever swims, sits, sleeps or is ill can't be pulled into a hug.
	if (m_Mind.m_iAIMode == kiAIModeSwimming || m_Mind.Does(kiActionIll) || Body().GetIsSleeping() ||
		Body().GetIsSitting() || ownersBody.GetIsSitting() || ownersBody.GetIsSwimming() ||
		ownersBody.GetIsSleeping())
		return;

	const Vec2F vSpot = Body().GetPosition();
	const double fSeconds = MathsHelper::RandomFloat(1, 2);
	m_bHugIsRomantic = owner.IsPartner(&Self());
	// This person stays put and the owner comes to them, from the side they are on already. With
	// this person at 500, an owner at 800 goes to 570 and follows; an owner at 300 goes to 430 and
	// leads.
	if (vSpot.x < ownersBody.GetPosition().x)
		Pair(Self(), vSpot, owner, vSpot.Add({kfApart, 0}), kiActionHug, fSeconds);
	else
		Pair(owner, vSpot.Add({-kfApart, 0}), Self(), vSpot, kiActionHug, fSeconds);
}

void Socialising::StartHug()
{
	m_bHugging = true;
	AnimateAtOnce(Goal().m_bInControl ? AnimFsm::kiAnimInputHugRight : AnimFsm::kiAnimInputHugLeft);
	// Both run StartHug, but only the leader starts the romantic part, so a couple gets it once.
	if (Goal().m_bInControl && m_bHugIsRomantic)
		Body().StartRomanticHug();
	Face().SetTemporaryEmotion(FacialAnimator::kiEmotionVeryHappy);
}

void Socialising::EndHug()
{
	// Without a hug under way nothing may be touched, or the stand animation would cut into
	// whatever else the person is doing.
	if (!std::exchange(m_bHugging, false))
		return;
	Animate(AnimFsm::kiAnimInputStand);
	Face().SetTemporaryEmotion(FacialAnimator::kiTempEmotionNone);
	Body().EndRomanticHug();
}

void Socialising::StartGreet()
{
	Animate(Goal().m_bInControl ? AnimFsm::kiAnimInputWaveRight : AnimFsm::kiAnimInputWaveLeft);
}

void Socialising::StartTalk()
{
	Animate(Goal().m_bInControl ? AnimFsm::kiAnimInputFaceLeft : AnimFsm::kiAnimInputFaceRight);
	// The leader has the first word; SetTalking sets the listener's face as well.
	if (Goal().m_bInControl)
		SetTalking(true);
}

void Socialising::TakeTurns(double fSeconds)
{
	// When the time is up the roles swap, and SetTalking draws a new turn of one to three seconds.
	if ((m_fTalkTimeSegment -= fSeconds) <= 0)
		SetTalking(!m_bTalkIsTalking);
}

void Socialising::SetTalking(bool bTalking)
{
	auto stateOf = [](bool bTalks) {
		return bTalks ? FacialAnimator::kiTalkStateTalking : FacialAnimator::kiTalkStateListening;
	};
	m_bTalkIsTalking = bTalking;
	m_fTalkTimeSegment = MathsHelper::RandomFloat(1, 3);
	Face().SetTalkState(stateOf(bTalking));
	// Somebody who has been called away doesn't go on talking.
	if (Mind* pOther = Mind::Of(Goal().m_Partner); pOther && pOther->m_Goal.m_Partner == &Self())
		pOther->m_Character.GetFacialAnimator()->SetTalkState(stateOf(!bTalking));
}

void Socialising::EndTalk()
{
	// Clears this person's face alone; the partner's is left to their own EndTalk.
	Face().SetTalkState(FacialAnimator::kiTalkStateNone);
	AnimateAtOnce(AnimFsm::kiAnimInputEndAnim); // or the hands would talk on until the next walk
}
