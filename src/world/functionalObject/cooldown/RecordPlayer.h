#pragma once

#include "world/functionalObject/cooldown/CooldownObject.h"

class BallRoom;
class ParticleEmitter;

// The ballroom's gramophone, which starts a dance and sways to its own music.
class RecordPlayer : public CooldownObject
{
public:
	RecordPlayer(int x, int y, int iType);

	void SetupAnimation() override;
	void Update(double fSeconds) override;
	// The music has ended.
	void Stop();

protected:
	~RecordPlayer() override;

private:
	BallRoom& TheBallRoom() const;
	bool Admits() override;
	bool CanStir() const override { return IsFixed(); }
	void Use() override;

	std::vector<Ref<ParticleEmitter>> m_aNotes; // while it plays
	double m_fPlayed = 0;
};
