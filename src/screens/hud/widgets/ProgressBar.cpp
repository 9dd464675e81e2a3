/*
 * Counts a time down and shows it as a bar, a text and a skip button. SetLength or RestoreTimer
 * sets the time, and the owner's calls to Update take it down until Finished turns true.
 * RefreshTimerText carries the time over to the bar, the text and the fee, and touches them no
 * more often than needed. Skipping just sets the time to 0, so that the end comes through Update
 * as usual. m_bVisible follows SetVisible, not the sprite's own setVisible, and decides whether
 * the skip button is a child.
 */
#include "screens/hud/widgets/ProgressBar.h"

#include "data/config/GameConfig.h"
#include "data/player/PlayerStats.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/utility/TimeFormatter.h"
#include "engine/widgets/BasicButton.h"
#include "engine/widgets/TextLook.h"
#include "game/start/LoadingProgressBar.h"
#include "screens/hud/HudManager.h"

static constexpr uint32_t kuiFrame = 0x3A4F86, kuiRed = 0xD8434E, kuiGreen = 0x7CD14F;

static Ref<TextField> NewText(const std::string& sText, double y)
{
	Ref<TextField> text = HudManager::CreateTextField(sText, 300, 120, HudManager::Format(18, 0x000000));
	TextLook::PutOnPlate(text);
	text->setY(y);
	return text;
}

ProgressBar::ProgressBar() : m_textContainer(New<Sprite>())
{
	CreateBar(kuiRed, kuiGreen);
	addChild(m_textContainer);
	setVisible(false);
}

ProgressBar::~ProgressBar() = default;

// ---- The countdown

void ProgressBar::SetLength(double fSeconds, double fSkippable)
{
	m_fTimerLengthSeconds = m_fTimer = fSeconds;
	m_bFinished = false;
	m_iSecondsShown = -1;
	if (fSkippable != -1)
		CreateSkipButton();
	// This comes after CreateSkipButton, since without m_bCanSkip no fee is worked out.
	CalcSkipFee();
}

void ProgressBar::Update(double fSeconds, bool bRefreshText)
{
	if (m_bFinished)
		return;
	if (m_fFadeTime > 0 && (m_fFadeTime -= fSeconds) <= 0) {
		m_fFadeTime = 0;
		setVisible(false);
	}
	// The end happens once: from then on Update returns at its top, until SetLength or
	// RestoreTimer starts the bar again.
	if ((m_fTimer -= fSeconds) <= 0) {
		m_fTimer = 0;
		SetVisible(false);
		m_bFinished = true;
	} else if (fSeconds >= 0 && bRefreshText)
		RefreshTimerText();
}

void ProgressBar::RestoreTimer(double fRemaining, double fLength, bool bInvert)
{
	// Less than a whole second counts as 0 and leaves the bar as it was.
	fRemaining = std::trunc(fRemaining);
	if (fRemaining == 0)
		return;
	if (fLength >= 1)
		m_fTimerLengthSeconds = std::trunc(fLength);
	// Inverted, 150 of 600 seconds leaves 450. More time passed than the length gives 0, and the
	// next update ends it. Without a length of its own the call relies on the one from SetLength.
	m_fTimer = std::max(0.0, bInvert ? m_fTimerLengthSeconds - std::max(0.0, fRemaining) : fRemaining);
	m_bFinished = false;
}

double ProgressBar::GetProgress() const
{
	return m_fTimerLengthSeconds > 0 ? m_fTimer / m_fTimerLengthSeconds * 100 : 0;
}

// ---- Skipping

void ProgressBar::CreateSkipButton()
{
	RemoveSkipButton();
	m_bCanSkip = true;
	m_pSkipButton = New<BasicButton>("", Bind(this, &ProgressBar::Skip));
	m_pSkipButton->m_text->setDefaultTextFormat(HudManager::Format(17, TextLook::kuiColour));
	m_pSkipButton->m_text->setFilters(TextLook::Outline(TextLook::kuiOutline));
	Ref<Sprite> plate = New<RoundedBox>(150, 32, 16, 0xF58A2A, 3, 0x9A4A12);
	plate->setY(5);
	m_pSkipButton->addChildAt(plate, 0);
	// The place is taken from m_vPosition once, here; SetPosition does not move the button along.
	m_pSkipButton->setPosition(m_vPosition.x - 30, m_vPosition.y + 30);
	// For a hidden bar SetVisible adds the button later.
	if (m_bVisible)
		addChild(m_pSkipButton);
}

void ProgressBar::RemoveSkipButton() { removeChild(std::exchange(m_pSkipButton, nullptr)); }

// Two, and one more for every whole half hour.
void ProgressBar::CalcSkipFee()
{
	if (!m_bCanSkip)
		return;
	// The cast drops the fraction: 5399 seconds give 4 and 5400 give 5, before the multiplier.
	m_iSkipCost = int(2 + m_fTimer / 1800) * GameConfig::JEWEL_MULTIPLIER;
	if (m_pSkipButton)
		m_pSkipButton->m_text->setText("Skip (" + std::to_string(m_iSkipCost) + "Jewel)");
}

void ProgressBar::Skip()
{
	// The price is the one last worked out, which is also what the button shows.
	int iFee = m_fTimer > 0 ? m_iSkipCost : 0; // what is over costs nothing
	PlayerStats* pPlayer = PlayerStats::Instance();
	// A player who cannot pay keeps both the button and the countdown.
	if (iFee > 0 && !pPlayer->EnoughPremiumCurrency(iFee))
		return;
	RemoveSkipButton();
	m_fTimer = 0;
	if (iFee > 0)
		pPlayer->UsePremiumCurrency(iFee, "Skip Fee", {.bSaveNow = false});
}

bool ProgressBar::ClickedSkip(int x, int y)
{
	if (!m_bVisible || m_bFinished || !m_pSkipButton || !m_pSkipButton->hitTestPoint(x, y))
		return false;
	// The answer is true for any hit on the button, even when the player could not pay.
	Skip();
	return true;
}

// ---- The bar

void ProgressBar::CreateBar(uint32_t uiTrack, uint32_t uiFill)
{
	removeChild(m_pProgressBar);
	m_pProgressBar = New<LoadingProgressBar>(kuiFrame, uiTrack, uiFill, 60, 8, true);
	m_pProgressBar->setPosition(m_vPosition.x, m_vPosition.y);
	// At the bottom, so that a bar made anew by ReverseAnimation does not cover the texts or the
	// button.
	addChildAt(m_pProgressBar, 0);
}

void ProgressBar::ReverseAnimation() { CreateBar(kuiGreen, kuiRed); }
void ProgressBar::DisableBar() { m_pProgressBar->setVisible(false); }

void ProgressBar::SetPosition(int x, int y)
{
	m_vPosition = Vec2F(x, y);
	m_pProgressBar->setPosition(x, y);
	m_textContainer->setPosition(x - 120, y - 30);
}

void ProgressBar::SetVisible(bool bVisible)
{
	if (std::exchange(m_bVisible, bVisible) == bVisible)
		return;
	setVisible(bVisible);
	if (bVisible)
		addChild(m_pSkipButton);
	else
		removeChild(m_pSkipButton);
}

// ---- The texts

void ProgressBar::InitText()
{
	if (m_TimeText)
		return;
	m_textContainer->addChild(m_TimeText = NewText("1:00", 0));
	m_textContainer->addChild(m_Label = NewText("", 20));
	m_iSecondsShown = -1;
	// No time passes, but the new texts are filled at once. With nothing left on the timer this
	// ends the countdown.
	Update(0);
}

void ProgressBar::DestroyText()
{
	m_textContainer->removeChildren();
	m_TimeText = m_Label = nullptr;
}

void ProgressBar::RefreshTimerText()
{
	// In steps of a quarter of a point: a bar that takes hours leaves the screen at rest.
	constexpr double kfSteps = 60 * 4;
	// The bar shows what has passed, where GetProgress gives what is left: 75 percent left is step
	// 60 of 240. For ten hours a step lasts 150 seconds.
	m_pProgressBar->SetProgress(std::floor((1 - GetProgress() / 100) * kfSteps) / kfSteps);
	if (!m_TimeText || std::exchange(m_iSecondsShown, int64_t(m_fTimer)) == int64_t(m_fTimer))
		return;
	m_TimeText->setText(ConvertTimeToText(m_fTimer));
	CalcSkipFee();
}

std::string ProgressBar::GetTimeText(bool bRefresh)
{
	if (!m_TimeText)
		return ConvertTimeToText(m_fTimer);
	// Without a refresh the answer is the text as last written, which may lag behind the timer.
	if (bRefresh)
		RefreshTimerText();
	return m_TimeText->text();
}

std::string ProgressBar::ConvertTimeToText(double fSeconds)
{
	// The clamp keeps negative times at 0 and very long ones within an int.
	int iSeconds = int(std::clamp(fSeconds, 0.0, double(INT32_MAX))), iHours = iSeconds / 3600;
	// Adding 12 before dividing by 24 rounds to the nearest tenth: 60 hours give 612 / 24 = 25, so
	// "2.5 Days".
	if (int iTenthsOfDays = (iHours * 10 + 12) / 24; iHours >= 48)
		return std::to_string(iTenthsOfDays / 10) + "." + std::to_string(iTenthsOfDays % 10) + " Days";
	return TimeFormatter::ClockText(iSeconds, 1);
}

void ProgressBar::SetLabelText(const std::string& sText)
{
	if (m_Label)
		m_Label->setText(sText);
}

void ProgressBar::SetTimeTextOffset(double dx)
{
	if (m_TimeText)
		m_TimeText->setX(m_TimeText->x() + dx);
}

void ProgressBar::SetLabelOffset(double x, double y)
{
	if (m_Label)
		m_Label->setPosition(x, y);
}

void ProgressBar::SetReadyPosition(const Vec2F& vPosition)
{
	if (m_TimeText)
		m_TimeText->setPosition(vPosition.x, vPosition.y);
	SetLabelOffset(vPosition.x - 25, vPosition.y - 20);
}

void ProgressBar::ShowTime(const std::string& sLabel, double fDisplaySeconds, double, double fTextX,
						   double fTextY, double fLabelWidth)
{
	// The sprite's own setVisible leaves m_bVisible alone, so the skip button is not brought in.
	// Update counts the fade time down and hides everything; without InitText before it there is
	// nothing to show and no fade starts.
	setVisible(true);
	DisableBar();
	if (!m_TimeText)
		return;
	m_Label->setText(sLabel);
	m_Label->setWidth(fLabelWidth);
	m_TimeText->setWidth(150);
	m_TimeText->setPosition(fTextX == -1 ? m_TimeText->x() : fTextX, fTextY == -1 ? m_TimeText->y() : fTextY);
	m_fFadeTime = fDisplaySeconds;
}
