/*
 * Turns reports and scans into progress for one achievement, and says when its record is worth
 * saving. Both ways lead through Measure, which applies the rule's kind, and mostly on to
 * SetProgress, which readies a locked achievement once the target is met. The last step, to
 * unlocked, is made from outside through SetState. After loading, the record has to be read in
 * before PostLoadInit, since that acts on the state and progress it finds.
 */
#include "goals/achievements/AchievementDefBase.h"

#include <bit>

#include "data/tables/GameStats.h"
#include "game/play/InPlay.h"
#include "platform/base/Clock.h"
#include "platform/base/Members.h"
#include "world/family/Person.h"

static constexpr uint32_t kuiChecklistBits = 32;

// Each has its own among the six pictures, and keeps it.
static int IconNumberOf(const AchievementRule& rule)
{
	// The position comes from the address, so the rule must be an element of All() and not a copy.
	// Each further six start two pictures on: positions 0 to 5 get 1 to 6, position 6 gets 3 and
	// position 12 gets 5.
	const int iPosition = int(&rule - AchievementRule::All().data());
	return (iPosition + iPosition / 6 * 2) % 6 + 1;
}

AchievementDefBase::AchievementDefBase(const AchievementRule& rule)
	: m_Rule(rule),
	  m_iIconNumber(IconNumberOf(rule)),
	  m_fSavedAt(Clock::Running()),
	  m_fCountedTo(Clock::Running())
{}

std::string AchievementDefBase::GetTitle() const
{
	if (!m_Rule.pAfterMr)
		return m_Rule.pTitle;
	const Person* pOwner = HouseOwner();
	return std::string(!pOwner										 ? "Mr/Ms "
					   : pOwner->GetGender() == Person::kiGenderMale ? "Mr "
																	 : "Ms ") +
		   m_Rule.pAfterMr;
}

uint32_t AchievementDefBase::GetTarget() const
{
	if (m_Rule.uiTarget != 0)
		return m_Rule.uiTarget;
	// At least 1, since the target is a divisor and sets a shift, and at most the 32 bits that
	// progress has.
	const auto* pCrops = GameStats::Instance()->GetConsumableCategory("Garden");
	return std::clamp<uint32_t>(pCrops ? pCrops->size() : 0, 1, kuiChecklistBits);
}

uint32_t AchievementDefBase::Achieved() const
{
	// The shift drops bits beyond the target: with a target of 5 it is 27, and only bits 0 to 4
	// are counted.
	return m_Rule.eKind == AchievementRule::Checklist
			   ? std::popcount(progress << (kuiChecklistBits - GetTarget()))
			   : progress;
}

double AchievementDefBase::progressPercentage() const
{
	return IsUnlocked() ? 1 : std::min(1.0, double(Achieved()) / GetTarget());
}

// ---- Progress

void AchievementDefBase::SetProgress(uint32_t uiProgress)
{
	// Setting the same value again is no change to save.
	m_iUnsavedChanges += std::exchange(progress, uiProgress) != uiProgress;
	// A reading that falls later doesn't lock it again.
	if (state == STATE_LOCKED && Achieved() >= GetTarget())
		state = STATE_READY_TO_UNLOCK;
}

void AchievementDefBase::Measure(const Value& details)
{
	const int iMeasured = m_Rule.measure ? m_Rule.measure(details) : 1;
	switch (m_Rule.eKind) {
	case AchievementRule::Sum:
		if (iMeasured > 0)
			SetProgress(progress + iMeasured);
		break;
	case AchievementRule::Reading:
		SetProgress(std::max(iMeasured, 0));
		break;
	case AchievementRule::Condition:
		if (iMeasured && state == STATE_LOCKED)
			state = STATE_READY_TO_UNLOCK;
		break;
	case AchievementRule::Checklist:
		// As an unsigned number -1 is huge and fails this test, so it sets no bit; the test also
		// keeps the shift below 32.
		if (uint32_t(iMeasured) < GetTarget())
			SetProgress(progress | 1u << iMeasured);
		break;
	case AchievementRule::PlayTime:
		const double fFrom = std::exchange(m_fCountedTo, Clock::Running());
		// Added up as a double and capped, so that a long total can't wrap round to a small one.
		SetProgress(uint32_t(std::min<double>(progress + std::round(m_fCountedTo - fFrom), UINT32_MAX)));
		break;
	}
}

// What can be read anew needs no record, and one that is ready gets its record with its popup.
bool AchievementDefBase::IsSaveDue() const
{
	constexpr double kfPlayTimeEvery = 60000, kfLongestUnsaved = 30000;
	const double fUnsaved = Clock::Running() - m_fSavedAt;
	if (state != STATE_LOCKED || m_iUnsavedChanges == 0 || m_Rule.eKind == AchievementRule::Reading)
		return false;
	if (m_Rule.eKind == AchievementRule::PlayTime)
		return fUnsaved >= kfPlayTimeEvery;
	return m_iUnsavedChanges >= m_Rule.iReportsPerSave || fUnsaved > kfLongestUnsaved;
}

bool AchievementDefBase::ReportAction(uint32_t uiAction, const Value& details)
{
	if (state != STATE_LOCKED || !(uiAction & m_Rule.uiActions))
		return false;
	const uint32_t uiBefore = progress;
	Measure(details);
	// A condition leaves progress alone, so it never asks for a save here.
	return progress != uiBefore && IsSaveDue();
}

void AchievementDefBase::Refresh()
{
	if (IsUnlocked() || !m_Rule.bScanned)
		return;
	// With no details a measure must read the house or find nothing to add. For a scanned sum the
	// call still matters, since the save check below then catches reports that have waited over 30
	// seconds.
	Measure(Value());
	dirty |= IsSaveDue();
}

// ---- The record

void AchievementDefBase::PostLoadInit()
{
	// Both clocks start anew, or the time spent loading would count as play.
	m_fSavedAt = m_fCountedTo = Clock::Running();
	if (state == STATE_LOCKED && m_Rule.atLoad)
		m_Rule.atLoad(*this);
}

Value AchievementDefBase::GetAsServerDataObject()
{
	m_fSavedAt = Clock::Running();
	m_iUnsavedChanges = 0;
	return {{"type", GetType()}, {"state", state}, {"progress", progress}};
}

void AchievementDefBase::InitFromServerDataObject(const Value& record)
{
	state = IntOf(record, "state");
	if (state > STATE_UNLOCKED) // it could neither be earned nor shown
		state = STATE_LOCKED;
	// Clamped before the cast, which is undefined for a real number outside the range.
	progress = uint32_t(std::clamp<double>(RealOf(record, "progress"), 0, UINT32_MAX));
}
