#pragma once

#include "world/functionalObject/FunctionalObject.h"

class SpriteAnimator;

// A working object that starts something when it is tapped, and then rests for hours, or until the player
// pays a few jewels. All that is saved of it is when its rest began.
class CooldownObject : public FunctionalObject
{
public:
	bool CanUse() const { return !m_bTimerEnabled; }
	void SetFixed() override;
	bool IsFixed() const { return m_bFixed; }
	// Its stirring stops until it is ready again.
	void StopAnimating();

	void MouseClick(const Vec2F& vTap) override;
	void Update(double fSeconds) override;
	// The whole rest begins. It is saved only once SetDirty says so, when what it is for is over: whatever
	// the game's end cuts short costs no waiting.
	void BeginRest();
	// Stamped with when the rest began, so that it lasts no longer after a restart.
	void SetDirty() override;
	void StartTimer() override { BeginRest(), SetDirty(); }
	void SkipCallback(int iAnswer) override { SkipWait(iAnswer, SkipPrice()); }
	// The rest runs by the clock, so it follows from the stamp and has nothing to catch up with.
	void SetTimeStamp(double fSeconds) override;
	void SetState(int) override {}
	void ProgressTime(int) override {}
	// Older saves know nothing of it: it is ready.
	void AdoptLegacyState() override { m_bDirty = true; }

protected:
	struct Rest
	{
		int iSeconds = 6 * 3600;
		const char* pSkipReason = "";
		const char *pBeforeTime = "", *pAfterTime = ""; // the ghost's offer to skip it
	};

	CooldownObject(int x, int y, std::string sID, int iType, const Rest& rest);
	~CooldownObject() override;

	// A tap gets past this, or is over; where there is something to say, this says it.
	virtual bool Admits() { return CanOpen(); }
	// A tap while it is ready.
	virtual void Use() = 0;
	virtual int SkipPrice() const { return 5; }
	virtual std::string SkipOfferAfterTime() const { return m_Rest.pAfterTime; }

	// While it is ready and CanStir, it moves about that point of the room, to draw the eye.
	void StirWhenReady(int iAnimatorType, const Vec2F& vAbout);
	virtual bool CanStir() const { return true; }
	// For the kinds that show it: a rest has ended, and none has begun since.
	bool Glows() const { return m_bGlows; }
	// SetupAnimation is called again whenever the object is repaired, and whenever this changes.
	bool m_bCanGlow = false;

private:
	void SetGlows(bool bGlows);

	Rest m_Rest;
	Ref<SpriteAnimator> m_pStir;
	bool m_bFixed = false, m_bGlows = false;
};
