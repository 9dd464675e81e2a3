#pragma once

#include "engine/sprite/Sprite.h"

class SpriteAnimator;

// One piece of dirt on a floor or a wall. A tap cleans it away, for one energy, and pays coins and
// experience.
class Rubbish : public display::Container
{
public:
	static constexpr int kiNumTypes = 4;

	// Type -1: any.
	explicit Rubbish(int iType = -1, bool bOnFloor = false);

	// It has its picture only while its room is shown.
	void Enter();
	void Exit();
	// Finishes a cleaning that was begun.
	void Update(double fSeconds);

	// Of its upper left corner, in the room.
	void SetPosition(int x, int y) { setPosition(x, y); }
	void RemoveFromRoom() { removeFromParent(); }
	// The room that it needs, whatever its picture.
	static constexpr int getWidth() { return 122; }
	static constexpr int getHeight() { return 103; }
	bool IsOnFloor() const { return m_bGroundRubbish; }

	// True when the point is on it, even if the player is too tired to clean.
	bool Touched(const Vec2F& vPoint);
	void Collect();
	// The tutorial hands the pieces out one by one.
	void SetDisabled(bool bDisabled) { m_bDisabled = bDisabled; }
	bool IsBeingCleaned() const { return m_bInProgress || m_bDestroy; }
	void Wobble();

	bool m_bDestroy = false; // cleaned: its room and the manager drop it

protected:
	~Rubbish() override;

private:
	void Pay() const;

	bool m_bGroundRubbish;
	int m_RubbishType;
	Ref<Sprite> m_pSprite;
	Ref<SpriteAnimator> m_Animator;
	bool m_bInProgress = false, m_bDisabled = false;
};
