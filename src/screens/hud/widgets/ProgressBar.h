#pragma once

#include "engine/sprite/Sprite.h"

class BasicButton;
class LoadingProgressBar;
class TextField;

// The countdown that nearly every timed thing carries: a room being built, an oven, a crop. It draws a small
// bar that fills, can write the time that is left, and can offer to skip it for jewels. Its owner moves it
// on, saves it, and decides what happens at the end.
class ProgressBar : public Sprite
{
public:
	ProgressBar();

	// Starts it. Any second value but -1 adds the skip button; the fee is the bar's own to work out.
	void SetLength(double fSeconds, double fSkippable = -1);
	// Owners that are off the screen spare it the texts.
	void Update(double fSeconds, bool bRefreshText = true);
	// Goes on from a saved time, in whole seconds; inverted, that is the time which has passed. 0 does
	// nothing.
	void RestoreTimer(double fRemaining, double fLength = 0, bool bInvert = false);
	bool Finished() const { return m_bFinished; }
	double GetTimeLeft() const { return m_fTimer; }
	// What is left, in percent.
	double GetProgress() const;

	// Pays the fee, if there is one, and ends the countdown with the next update.
	void Skip();
	// Skips when the point hits the skip button.
	bool ClickedSkip(int x, int y);
	void CalcSkipFee();

	void SetPosition(int x, int y);
	void SetVisible(bool bVisible);
	// Hides the bar itself; the texts stay.
	void DisableBar();
	// Swaps the colours, for a supply that runs down.
	void ReverseAnimation();

	void InitText();
	void DestroyText();
	void RefreshTimerText();
	std::string GetTimeText(bool bRefresh = false);
	// "1:05:09", and from two days on "2.5 Days".
	static std::string ConvertTimeToText(double fSeconds);
	void SetLabelText(const std::string& sText);
	TextField* GetLabel() const { return m_Label; }
	void SetTimeTextOffset(double dx);
	void SetLabelOffset(double x, double y);
	void SetReadyPosition(const Vec2F& vPosition);
	// Shows the label and the time without the bar, for a while. A place of -1 stays as it is.
	void ShowTime(const std::string& sLabel, double fDisplaySeconds, double = -1, double fTextX = -1,
				  double fTextY = -1, double fLabelWidth = 200);

	double m_fTimerLengthSeconds = 0, m_fTimer = 0;
	double m_fFadeTime = 0; // until what ShowTime shows goes
	int m_iSkipCost = 0;
	bool m_bFinished = false, m_bCanSkip = false, m_bVisible = false;
	Ref<BasicButton> m_pSkipButton;

protected:
	~ProgressBar() override;

private:
	void CreateBar(uint32_t uiTrack, uint32_t uiFill);
	void CreateSkipButton();
	void RemoveSkipButton();

	Ref<LoadingProgressBar> m_pProgressBar;
	Ref<Sprite> m_textContainer;
	Ref<TextField> m_TimeText, m_Label;
	Vec2F m_vPosition;
	int64_t m_iSecondsShown = -1; // the texts are written once a second
};
