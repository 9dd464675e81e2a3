#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/classic/Event.h"

class ParticleEmitter;
class SlidingMeter;
class SoundChannel;

// A thing that is set going by a game of timing: a tap brings up a sliding meter, and once that is won the
// thing plays for a while and then has to rest. Without a picture it is only the game, as for burping a baby.
class SliderMiniGame : public Sprite
{
public:
	enum State
	{
		STATE_DORMANT,
		STATE_TUNING,
		STATE_PLAYING,
		STATE_LOOPING, // until it is stopped
	};

	// Its place is the middle of the picture's bottom edge.
	SliderMiniGame(std::string sSheet, std::string sPicture, bool bBabyGame = false);

	// At once, whatever the wait.
	void StartGame(std::function<void(bool bSuccess)> onEnded);
	// Offered every press and release of its room; true when it used it.
	bool MouseClickHandler(const classic::Event& event, double fRoomX);
	// For a host that steps it, on the screen or not. Until then it steps itself.
	void Update(double fSeconds);

	void Loop() { SetState(STATE_LOOPING); }
	void Stop() { SetState(STATE_DORMANT); }
	// Of this tune and those to come: a share of how loud they are beside it.
	void SetVolume(double fVolume);
	void RefreshSprite();

	State GetState() const { return m_eState; }
	const SlidingMeter& GetMeter() const { return *m_pSlider; }

	// By the device's clock.
	void SetLastPlayTimeInMS(double fTime) { m_fLastUse = fTime; }
	double GetLastPlayTimeInMS() const { return m_fLastUse; }

	// "1 hour and 5 minutes."
	static std::string WaitText(double fMilliseconds);

protected:
	~SliderMiniGame() override;

	// With a name it has a tune; which one is chosen for each play.
	void SetSoundName(std::string sName) { m_sSoundName = std::move(sName); }
	void SetPlayTimeInterval(double fMilliseconds) { m_fPlayTime = fMilliseconds; }
	void SetRepeatMessageAndInterval(std::string sMessage, double fMilliseconds);
	void AddPArticleEmitter(ParticleEmitter* pEmitter);

	virtual void SetState(State eState);
	virtual void FinishPlaying();
	static std::string RandomTune();

private:
	void OnEnterFrame();
	void UpdateAnimation();
	void Tapped();
	void TuningEnded(bool bSuccess);
	void ShowMeter(bool bShow);
	void StartPlaying();
	void Silence();
	bool OnPicture(const Vec2F& vPoint) const;

	std::string m_sSheet, m_sPicture, m_sSoundName, m_sRepeatMessage = "\nYou can use this item again in ";
	Ref<Sprite> m_pImage;
	Ref<SlidingMeter> m_pSlider;
	std::vector<Ref<ParticleEmitter>> m_aEmitters;
	Ref<SoundChannel> m_pTune;
	std::function<void(bool)> m_completeCallback;
	State m_eState = STATE_DORMANT;
	double m_fLastUse = 0, m_fPlayStartTime = 0, m_fPlayTime = 10000, m_fRepeatInterval = 0, m_fVolume = 1;
	int m_iFrameListener = 0;
	bool m_babyGame;
	bool m_bTuningPress = false; // its release is still to come, and means nothing
};
