#pragma once

#include <cstdint>

// Which of its animations a body shows. Wishes come in during a frame; once a frame the table picks one of
// them and forgets the others.
class AnimFsm
{
public:
	enum State : int
	{
		kiAnimStand,
		kiAnimWave,
		kiAnimWalkLeft,
		kiAnimWalkRight,
		kiAnimStandFaceLeft,
		kiAnimStandFaceRight,
		kiAnimWaveLeft,
		kiAnimWaveRight,
		kiAnimSitLeft,
		kiAnimSitRight,
		kiAnimHugLeft,
		kiAnimHugRight,
		kiAnimYawn,
		kiAnimDance,
		kiAnimRunRight,
		kiAnimBends,
		kiAnimKneeBends,
		kiAnimStarJumps,
		kiNumStates,
	};
	enum Input : int
	{
		kiAnimInputEndAnim,
		kiAnimInputWalkLeft,
		kiAnimInputWalkRight,
		kiAnimInputStopWalk,
		kiAnimInputWave,
		kiAnimInputFaceLeft,
		kiAnimInputFaceRight,
		kiAnimInputWaveLeft,
		kiAnimInputWaveRight,
		kiAnimInputSitLeft,
		kiAnimInputSitRight,
		kiAnimInputStand,
		kiAnimInputHugLeft,
		kiAnimInputHugRight,
		kiAnimInputYawn,
		kiAnimInputDance,
		kiAnimInputRunRight,
		kiAnimInputBends,
		kiAnimInputKneeBends,
		kiAnimInputStarJumps,
		kiNumInputs,
	};

	// What is pending stays.
	void Initialise(int iState) { m_iState = iState; }
	void AddInput(int iInput);
	void Clear() { m_uiPending = 0; }
	// True when a state was entered, be it the same again.
	bool Tick();
	int GetCurrentAnimState() const { return m_iState; }

private:
	int m_iState = kiAnimStand;
	uint32_t m_uiPending = 0; // a bit for each input: the order of their coming decides nothing
};

struct AnimFsmEntry
{
	int m_iInput, m_iNewState;
};
