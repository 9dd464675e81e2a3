#pragma once

#include "engine/sprite/Sprite.h"

class Character;
class ParticleEmitter;
class SoundChannel;
struct CarModel;

// What is seen and heard of a car: body, glass and wheels, the driver behind them, the engine and its smoke.
// It looks to the left.
class CarFigure : public Sprite
{
public:
	static constexpr const char* ksSheet = "garage";
	explicit CarFigure(const CarModel& model);

	// Of the body.
	Vec2F GetSize() const { return m_vSize; }
	// From the top of the body to the floor.
	double GetHeightAboveFloor() const;
	void Seat(Character& driver);
	// To the right; the wheels turn with it.
	void Roll(double fDistance);

	void StartEngine();
	void StopEngine();
	void StartSmoke();
	// What is in the air drifts away.
	void StopSmoke();
	void Update(double fSeconds);

protected:
	~CarFigure() override;

private:
	void AddWheels(const Vec2F& vOffset);
	void RemoveSmoke();

	const CarModel& m_Model;
	Vec2F m_vSize;
	Ref<Sprite> m_pSeat = New<Sprite>(), m_pBody;
	std::vector<Ref<Sprite>> m_aWheels;
	Ref<SoundChannel> m_EngineSound;
	Ref<ParticleEmitter> m_Smoke;
	bool m_bEngineRunning = false;
	double m_fShakeTimer = 0;
};
