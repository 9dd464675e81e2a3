/*
 * Moves the volume of the held piece towards a target, by at most one step a poll, and calls back
 * on arrival. The fade belongs to the channel, so a new piece carries on with one still under way.
 */
#include "engine/audio/MusicChannel.h"

#include <algorithm>

#include "platform/Loop.h"

MusicChannel::MusicChannel() { Loop::AddPoll(Bind(this, &MusicChannel::StepFade)); }

void MusicChannel::Hold(Ref<SoundChannel> piece)
{
	if (m_pPiece)
		m_pPiece->stop();
	m_pPiece = std::move(piece);
}

void MusicChannel::Fade(double fTarget, double fStep, std::function<void()> onFaded)
{
	m_Fading = Fading{fTarget, std::abs(fStep), std::move(onFaded)};
}

void MusicChannel::StepFade()
{
	if (!m_Fading || !m_pPiece)
		return;
	const double fNow = m_pPiece->volume();
	// From 0.95 with a step of 0.1, a target of 1 lies within 0.85 to 1.05 and is hit exactly,
	// without overshooting.
	m_pPiece->setVolume(std::clamp(m_Fading->fTarget, fNow - m_Fading->fStep, fNow + m_Fading->fStep));
	if (m_pPiece->volume() != m_Fading->fTarget)
		return;
	// Taken out and cleared before the call, so that a fade started by the callback is not wiped.
	const std::function<void()> onFaded = std::move(m_Fading->onFaded);
	m_Fading.reset();
	if (onFaded)
		onFaded();
}
