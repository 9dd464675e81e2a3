/*
 * Keeps a text object showing a status with a changing number of dots, driven by a regular Tick.
 */
#include "game/start/StatusLine.h"

#include "platform/base/Clock.h"

static constexpr double kfDotMilliseconds = 600;
static constexpr size_t kiDotsMax = 3;

StatusLine::StatusLine(TextObject* pText, std::string sStatus) : m_pText(pText), m_fLastDot(Clock::Running())
{
	SetAtOnce(std::move(sStatus));
}

void StatusLine::SetAtOnce(std::string sStatus)
{
	Set(std::move(sStatus));
	Show();
}

void StatusLine::Tick()
{
	if (Clock::Running() - m_fLastDot <= kfDotMilliseconds)
		return;
	m_fLastDot = Clock::Running();
	// Runs 0, 1, 2, 3 and back to 0.
	m_iDots = (m_iDots + 1) % (kiDotsMax + 1);
	Show();
}

// The words stay in the middle, however many dots follow them.
void StatusLine::Show()
{
	// The bare words are measured first; half the width of the dots then makes up for the
	// centring.
	m_pText->SetText(m_sStatus);
	int iWords = m_pText->GetTextField()->textWidth();
	m_pText->SetText(m_sStatus + std::string(m_iDots, '.'));
	m_pText->SetX((m_pText->GetTextField()->textWidth() - iWords) / 2);
}
