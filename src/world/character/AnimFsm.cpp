/*
 * Turns the inputs gathered during a frame into at most one change of animation state. AddInput
 * collects them as bits; Tick walks the current state's row from left to right, takes the first
 * entry whose bit is set and drops the rest. Character::Animate calls Tick and plays the state's
 * animation when it returns true, unless the body is swimming.
 */
#include "world/character/AnimFsm.h"

#include <array>
#include <utility>
#include <vector>

namespace fsm {
using A = AnimFsm;

// Each of these inputs leads to the same state from wherever it is heard.
constexpr AnimFsmEntry Stand{A::kiAnimInputStand, A::kiAnimStand},
	Stop{A::kiAnimInputStopWalk, A::kiAnimStand}, WalkL{A::kiAnimInputWalkLeft, A::kiAnimWalkLeft},
	WalkR{A::kiAnimInputWalkRight, A::kiAnimWalkRight}, FaceL{A::kiAnimInputFaceLeft, A::kiAnimStandFaceLeft},
	FaceR{A::kiAnimInputFaceRight, A::kiAnimStandFaceRight}, Wave{A::kiAnimInputWave, A::kiAnimWave},
	WaveL{A::kiAnimInputWaveLeft, A::kiAnimWaveLeft}, WaveR{A::kiAnimInputWaveRight, A::kiAnimWaveRight},
	SitL{A::kiAnimInputSitLeft, A::kiAnimSitLeft}, SitR{A::kiAnimInputSitRight, A::kiAnimSitRight},
	HugL{A::kiAnimInputHugLeft, A::kiAnimHugLeft}, HugR{A::kiAnimInputHugRight, A::kiAnimHugRight},
	Yawn{A::kiAnimInputYawn, A::kiAnimYawn}, Dance{A::kiAnimInputDance, A::kiAnimDance},
	Run{A::kiAnimInputRunRight, A::kiAnimRunRight}, Bends{A::kiAnimInputBends, A::kiAnimBends},
	Knees{A::kiAnimInputKneeBends, A::kiAnimKneeBends}, Jumps{A::kiAnimInputStarJumps, A::kiAnimStarJumps};

// Gives the end of an animation the same target as another input. EndsIn(Stand) in the Wave row
// goes back to standing, while EndsIn(WalkL) in the WalkLeft row enters the same state again; Tick
// returns true for that too, so the walk is started anew.
constexpr AnimFsmEntry EndsIn(const AnimFsmEntry& as) { return {A::kiAnimInputEndAnim, as.m_iNewState}; }

// For each state what it listens to. Of several pending inputs the one further left wins.
// clang-format off
const std::vector<AnimFsmEntry> kaExercising =
	                  {Stand, Stop, WalkR, WalkL, Wave, FaceL, FaceR, EndsIn(SitL), Run, Bends, Knees, Jumps};
// Rows are found by number, so they have to follow the order of the State enum; the names in front
// are only comments. With WalkLeft and Wave both pending, Stand takes WalkL and the wave is lost.
// The Hug rows have no EndsIn, so a hug lasts until another input is heard. kaExercising has to be
// defined above, since its contents are copied in at start-up.
const std::array<std::vector<AnimFsmEntry>, A::kiNumStates> kFSM = {{
	/* Stand */       {WalkR, WalkL, Wave, FaceL, FaceR, WaveL, WaveR, SitL, SitR, Yawn, EndsIn(Stand), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* Wave */        {WalkR, WalkL, FaceL, FaceR, WaveL, WaveR, SitL, SitR, EndsIn(Stand), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* WalkLeft */    {Stop, WalkR, FaceL, FaceR, WaveL, WaveR, SitL, SitR, EndsIn(WalkL), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* WalkRight */   {Stop, WalkL, FaceL, FaceR, WaveL, WaveR, SitL, SitR, EndsIn(WalkR), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* FaceLeft */    {WalkR, WalkL, Wave, FaceR, WaveL, WaveR, SitL, SitR, EndsIn(FaceL), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* FaceRight */   {WalkR, WalkL, Wave, FaceL, WaveL, WaveR, SitL, SitR, EndsIn(FaceR), HugL, HugR, Run, Bends, Knees, Jumps},
	/* WaveLeft */    {Stop, WalkR, WalkL, FaceL, FaceR, EndsIn(Stand), Dance, SitR, Bends, Knees, Jumps},
	/* WaveRight */   {Stop, WalkR, WalkL, FaceL, FaceR, EndsIn(Stand), Dance, Run, Bends, Knees, Jumps},
	/* SitLeft */     {Stand, WalkR, WalkL, Wave, FaceL, FaceR, EndsIn(SitL), Run, Bends, Knees, Jumps},
	/* SitRight */    {Stand, WalkR, WalkL, Wave, FaceL, FaceR, EndsIn(SitR), Run, Bends, Knees, Jumps},
	/* HugLeft */     {Stand, WalkR, WalkL, Wave, FaceR, WaveL, WaveR, SitL, SitR, Run, Bends, Knees, Jumps},
	/* HugRight */    {Stand, WalkR, WalkL, Wave, FaceL, WaveL, WaveR, SitL, SitR, Run, Bends, Knees, Jumps},
	/* Yawn */        {WalkR, WalkL, Wave, FaceL, FaceR, WaveL, WaveR, SitL, SitR, EndsIn(Stand), HugL, HugR, Dance, Run, Bends, Knees, Jumps},
	/* Dance */       kaExercising,
	/* RunRight */    kaExercising,
	/* Bends */       kaExercising,
	/* KneeBends */   kaExercising,
	/* StarJumps */   kaExercising,
}};
// clang-format on
} // namespace fsm

void AnimFsm::AddInput(int iInput)
{
	// One bit for each input limits the enum to 32 of them. Numbers outside it are dropped, as
	// they have no bit to set.
	if (iInput >= 0 && iInput < kiNumInputs)
		m_uiPending |= 1u << iInput;
}

bool AnimFsm::Tick()
{
	// Everything pending is cleared, even what the row has no entry for: a Stop heard while
	// standing does not wait for a later walk.
	const uint32_t uiPending = std::exchange(m_uiPending, 0);
	if (uiPending)
		for (const AnimFsmEntry& entry : fsm::kFSM[m_iState])
			if (uiPending & 1u << entry.m_iInput) {
				m_iState = entry.m_iNewState;
				return true;
			}
	return false;
}
