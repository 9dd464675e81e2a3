/*
 * Takes the action of the current goal through its stages: waiting, running, left. A table gives
 * an action its start and leave steps, many of them calls into the behaviours of the Mind.
 * Mind::Tick comes here only while the person is where the goal wants them. A start step or a
 * callback may set another goal in the middle of this, so the stage is looked at again after the
 * one and the run number after the other.
 */
#include "world/character/ai/GoalActions.h"

#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/ai/Mind.h"
#include "world/family/Person.h"

namespace {
using ActionStep = void (*)(Mind&);

// A step that one of the behaviours takes.
template <auto pBehaviour, auto pOperation, auto... args> void By(Mind& mind)
{
	((mind.*pBehaviour).*pOperation)(args...);
}
template <int iInput> void Plays(Mind& mind) { mind.m_AnimFSM.AddInput(iInput); }
// Only the action's number changes. The goal stays running on the same timer, and the start step
// of the new action is not called.
template <int iAction> void Becomes(Mind& mind) { mind.m_Goal.m_iAction = iAction; }

struct ActionRule
{
	int iAction = Mind::kiActionNone;
	bool bBusy = false; // others leave the person alone
	ActionStep start = nullptr, leave = nullptr;
};

constexpr bool kbBusy = true, kbFree = false;
// Sleep and illness share the first two. kiActionEndSleep has only the second, so that the person
// gets up when it is left.
constexpr ActionStep kLieDown = By<&Mind::m_Sleeping, &Sleeping::LieDown>,
					 kGetUp = By<&Mind::m_Sleeping, &Sleeping::EndSleep, true>,
					 kGiveUpRoom = By<&Mind::m_Needs, &TendingNeeds::GiveUpRoom>;

// In the order of the actions' numbers.
constexpr ActionRule kaActionRules[] = {
	{Mind::kiActionNone, kbFree},
	{Mind::kiActionIdle, kbFree},
	{Mind::kiActionIdleWithWave, kbFree, Plays<AnimFsm::kiAnimInputWave>},
	{Mind::kiActionTalk, kbBusy, By<&Mind::m_Socialising, &Socialising::StartTalk>,
	 By<&Mind::m_Socialising, &Socialising::EndTalk>},
	{Mind::kiActionHug, kbBusy, By<&Mind::m_Socialising, &Socialising::StartHug>,
	 By<&Mind::m_Socialising, &Socialising::EndHug>},
	{Mind::kiActionGreet, kbBusy, By<&Mind::m_Socialising, &Socialising::StartGreet>},
	{Mind::kiActionSleep, kbBusy, kLieDown, kGetUp},
	{Mind::kiActionSit, kbBusy, By<&Mind::m_Sitting, &Sitting::SitDown>,
	 By<&Mind::m_Sitting, &Sitting::EndSit, true>},
	{Mind::kiWaveToPlayer, kbBusy, By<&Mind::m_Idling, &Idling::WaveAtPlayer>},
	{Mind::kiActionGenericWalk, kbFree},
	{Mind::kiActionWelcomeWave, kbBusy, Plays<AnimFsm::kiAnimInputWave>,
	 By<&Mind::m_Idling, &Idling::EndWelcomeWave>},
	{Mind::kiActionRunCallback, kbFree, By<&Mind::m_Needs, &TendingNeeds::Pause>, kGiveUpRoom},
	{Mind::kiActionDealingWithNeed, kbBusy, By<&Mind::m_Needs, &TendingNeeds::Tended>, kGiveUpRoom},
	{Mind::kiActionJustWave, kbFree, Plays<AnimFsm::kiAnimInputWaveRight>},
	{Mind::kiActionGotoRoom, kbFree, By<&Mind::m_Commands, &Commands::ReachedRoom>},
	{Mind::kiActionDance, kbFree, By<&Mind::m_Commands, &Commands::StartDancing>},
	{Mind::kiActionGoingToHide, kbFree, Becomes<Mind::kiActionHiding>},
	{Mind::kiActionHiding, kbFree},
	{Mind::kiActionEnterPool, kbFree, By<&Mind::m_Swimming, &Swimming::ReachedPool>},
	{Mind::kiActionBath, kbBusy, By<&Mind::m_Bathroom, &Bathroom::GetIntoBath>,
	 By<&Mind::m_Bathroom, &Bathroom::EndBath>},
	{Mind::kiActionUseToilet, kbBusy, By<&Mind::m_Bathroom, &Bathroom::EnterCubicle>,
	 By<&Mind::m_Bathroom, &Bathroom::LeaveCubicle>},
	{Mind::kiActionCarryBaby, kbBusy, By<&Mind::m_Babies, &FetchingBabies::ReachedCot>},
	{Mind::kiActionIll, kbBusy, kLieDown, kGetUp},
	{Mind::kiActionEndSleep, kbBusy, nullptr, kGetUp},
	{Mind::kiActionEnterCar, kbFree, By<&Mind::m_Commands, &Commands::ReachedCar>},
};
// The rules are looked up with the action's number as index, so a row out of place would give an
// action the steps of another. Here that stops the build: row 3 must be the one whose iAction is
// 3. A new last action needs its row added by hand, as this looks only at the rows there are.
static_assert(std::ranges::all_of(kaActionRules, [](const ActionRule& rule) {
	return &rule == kaActionRules + rule.iAction;
}));
} // namespace

// Goes by the goal's action alone, so somebody still on the way to a talk counts as busy already.
bool GoalActions::IsBusy() const { return kaActionRules[Goal().m_iAction].bBusy; }

void GoalActions::TickGoalAction(double fSeconds)
{
	if (!HasStarted()) {
		if (!WaitIsOver(fSeconds))
			return;
		// The stage and the timer are set before the start step, so that the step can overrule
		// them with another time or another goal.
		RunFor(Goal().m_fActionTime);
		if (ActionStep start = kaActionRules[Goal().m_iAction].start)
			start(m_Mind);
		if (!HasStarted()) // it has given way to another
			return;
	}
	// Only the side that leads does this, or both would move the same talk along.
	if (m_Mind.Does(kiActionTalk) && Goal().m_bInControl)
		m_Mind.m_Socialising.TakeTurns(fSeconds);
	// For an open-ended action the timer stands still. An action time of 0 is over in the frame in
	// which it starts: after 0.016 seconds the timer is at -0.016.
	if (!IsOpenEnded() && (m_fGoalTimer -= fSeconds) < 0)
		Complete();
}

bool GoalActions::WaitIsOver(double fSeconds)
{
	// The wait begins to count only when the partner has arrived too. A partner without a body
	// holds nobody up.
	if (Mind* pPartner = Mind::Of(Goal().m_Partner); pPartner && !pPartner->m_Walking.HasArrived())
		return false;
	if (Goal().m_fWaitTime <= 0)
		return true;
	// A wait that runs out here lets the action start in the next frame, not in this one.
	Goal().m_fWaitTime -= fSeconds;
	return false;
}

// The ill stay in bed until they are cured, and the house owner rests until the player has had enough.
bool GoalActions::IsOpenEnded() const
{
	return m_Mind.Does(kiActionIll) ||
		   (Self().GetIsHouseOwner() && (m_Mind.Does(kiActionSleep) || m_Mind.Does(kiActionSit)));
}

// Somebody who then chooses nothing comes here again every frame.
void GoalActions::Complete()
{
	// The action is left before the callback runs, so what it held is given up by the time the
	// callback asks for something new.
	Leave();
	// Reset counts the run up for a new goal, say from 7 to 8. The choice below is then skipped,
	// since it would replace what the callback has just set.
	const uint32_t uiRun = m_uiRun;
	// The goal has been completed, and the next ForceGoal would otherwise report it as cancelled
	// too.
	Goal().m_OnCancelled = nullptr;
	// The function is moved out first: a goal set from inside it overwrites this one and would
	// destroy it while it runs. It also can't be called a second time.
	if (auto onComplete = std::exchange(Goal().m_OnComplete, nullptr))
		onComplete();
	if (m_uiRun == uiRun)
		m_Mind.m_Choosing.PickAIBehaviour();
}

void GoalActions::Leave()
{
	// The stage changes before the step runs, so a second call does nothing, even one from inside
	// the step. Complete leaves the action, for instance, and the ForceGoal of the next goal calls
	// this again.
	if (std::exchange(m_iStage, Left) == Left)
		return;
	m_fGoalTimer = 0;
	if (ActionStep leave = kaActionRules[Goal().m_iAction].leave)
		leave(m_Mind);
}

void GoalActions::ContinueWith(int iAction, double fWaitTime)
{
	// Room, position, partner, callbacks and action time stay as they are, and the leave step of
	// the old action is not called.
	Goal().m_iAction = iAction;
	Goal().m_fWaitTime = fWaitTime;
	Reset();
}
