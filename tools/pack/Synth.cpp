#include "pack/Synth.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "pack/Score.h"

namespace {

constexpr double kfTurn = 2 * std::numbers::pi;

// The game starts every sound this far in, so this much comes before the first note.
constexpr double kfLead = 0.02;
constexpr double kfPeak = 0.9;
// In LUFS, of the loudest moment, when both loudspeakers of a device play.
constexpr double kfLoudest = -14;

double Frequency(double fPitch) { return 440 * std::exp2((fPitch - 69) / 12); }

// Lets through what lies around one pitch.
class Resonance
{
public:
	double Pass(double fIn, double fFrequency, double fSharpness)
	{
		const double f =
			2 * std::sin(std::numbers::pi * std::min(fFrequency, kiSampleRate / 6.0) / kiSampleRate);
		m_fLow += f * m_fBand;
		m_fBand += f * (fIn - m_fLow - m_fBand / fSharpness);
		return m_fBand / fSharpness;
	}

private:
	double m_fLow = 0, m_fBand = 0;
};

// The same noise in every run.
class Hiss
{
public:
	explicit Hiss(uint32_t iSeed) : m_iState(iSeed) {}
	double Next()
	{
		m_iState = m_iState * 1664525 + 1013904223;
		return m_iState / 2147483648.0 - 1;
	}

private:
	uint32_t m_iState;
};

// Hears as an ear does: little of the deepest, and more of what is high, as loudness is measured everywhere.
class Ear
{
public:
	double Hear(double f) { return m_Body.Pass(m_Head.Pass(f)); }

private:
	struct Filter
	{
		double b0, b1, b2, a1, a2, fOne = 0, fTwo = 0;
		double Pass(double f)
		{
			const double fOut = b0 * f + fOne;
			fOne = b1 * f - a1 * fOut + fTwo;
			fTwo = b2 * f - a2 * fOut;
			return fOut;
		}
	};
	// For 44100 samples a second.
	Filter m_Head{1.5308412300, -2.6509799952, 1.1690790799, -1.6636551133, 0.7125954280};
	Filter m_Body{1, -2, 1, -1.9891696736, 0.9891990357};
};

// How loud a note is, so many seconds after it began: it swells, fades to what it holds, and ends.
double Loudness(const Instrument& instrument, double fTime, double fLength)
{
	double f =
		instrument.fHold + (1 - instrument.fHold) * std::exp(-4 * fTime / std::max(0.001, instrument.fFade));
	f *= std::min(1.0, fTime / std::max(0.0005, instrument.fAttack));
	if (fTime > fLength)
		f *= std::max(0.0, 1 - (fTime - fLength) / std::max(0.001, instrument.fRelease));
	if (instrument.fFlutter > 0)
		f *= 1 - instrument.fFlutter * (0.5 - 0.5 * std::cos(kfTurn * instrument.fFlutterRate * fTime));
	return f;
}

class Player
{
public:
	explicit Player(const Score& score) : m_Score(score), m_fBeat(60 / score.fTempo)
	{
		double fEnd = 0, fRelease = 0;
		for (const Voice& voice : score.aVoices)
			for (const Note& note : voice.aNotes) {
				fEnd = std::max(fEnd, (note.fStart + note.fLength) * m_fBeat);
				fRelease = std::max(fRelease, voice.instrument.fRelease);
			}
		m_aSamples.resize(size_t((fEnd + (score.bLoop ? 0 : fRelease + score.fRoom)) * kiSampleRate) + 1);
	}

	std::vector<float> Play()
	{
		for (const Voice& voice : m_Score.aVoices)
			for (const Note& note : voice.aNotes)
				if (note.fLoudness > 0)
					Add(voice, note);
		if (m_Score.fRoom > 0)
			Echo();
		return Finished();
	}

private:
	void Add(const Voice& voice, const Note& note)
	{
		const Instrument& instrument = voice.instrument;
		const double fLength = note.fLength * m_fBeat;
		const size_t iFrom = size_t(note.fStart * m_fBeat * kiSampleRate);
		const size_t iCount = size_t((fLength + instrument.fRelease) * kiSampleRate);
		std::vector<double> aPhases(instrument.aTones.size());
		std::vector<Resonance> aMouth(instrument.aMouth.size());
		Resonance around;
		Hiss hiss(uint32_t(iFrom) + 1);
		for (size_t i = 0; i < iCount; ++i) {
			const double fTime = double(i) / kiSampleRate;
			double fPitch = std::lerp(note.fPitch, note.fPitchTo, std::min(1.0, fTime / fLength));
			fPitch += instrument.fShake * std::sin(kfTurn * instrument.fShakeRate * fTime);
			const double fFrequency = Frequency(fPitch);
			double f = 0;
			if (instrument.eWave == Instrument::Wave::Noise)
				f = 3 * around.Pass(hiss.Next(), fFrequency, 2);
			else
				for (size_t iTone = 0; iTone < aPhases.size(); ++iTone) {
					double& fPhase = aPhases[iTone];
					fPhase += fFrequency * instrument.aTones[iTone].fTimes / kiSampleRate;
					fPhase -= std::floor(fPhase);
					f += instrument.aTones[iTone].fStrength * (instrument.eWave == Instrument::Wave::Saw
																   ? 2 * fPhase - 1
																   : std::sin(kfTurn * fPhase));
				}
			if (!aMouth.empty()) {
				const double fThroat = f;
				f = 0;
				for (size_t iMouth = 0; iMouth < aMouth.size(); ++iMouth)
					f += aMouth[iMouth].Pass(fThroat, instrument.aMouth[iMouth], 6);
			}
			At(iFrom + i) +=
				static_cast<float>(f * Loudness(instrument, fTime, fLength) * note.fLoudness * voice.fVolume);
		}
	}

	float& At(size_t i)
	{
		return m_aSamples[m_Score.bLoop ? i % m_aSamples.size() : std::min(i, m_aSamples.size() - 1)];
	}

	// A small room with soft walls. A loop is heard twice, so that its end still rings at its beginning.
	void Echo()
	{
		const std::vector<float> aDry = m_aSamples;
		const size_t iRounds = m_Score.bLoop ? 2 : 1;
		std::vector<float> aWet(aDry.size());
		for (const double fDelay : {0.0297, 0.0371, 0.0411, 0.0437}) {
			std::vector<double> aWall(size_t(fDelay * kiSampleRate));
			double fSoft = 0;
			for (size_t i = 0; i < aDry.size() * iRounds; ++i) {
				double& fBack = aWall[i % aWall.size()];
				if (i >= aDry.size() * (iRounds - 1))
					aWet[i % aDry.size()] += static_cast<float>(fBack * 0.25);
				fSoft += 0.4 * (fBack - fSoft);
				fBack = aDry[i % aDry.size()] + 0.75 * fSoft;
			}
		}
		for (size_t i = 0; i < aDry.size(); ++i)
			m_aSamples[i] += static_cast<float>(m_Score.fRoom) * aWet[i];
	}

	// Of the same volume all sounds are equally loud to the ear, which hears .4 seconds at a time.
	float Scale() const
	{
		constexpr size_t kiMoment = kiSampleRate * 2 / 5;
		std::vector<double> aHeard(m_aSamples.size());
		double fPeak = 1e-6, fLoudest = 1e-12, fMoment = 0;
		Ear ear;
		for (size_t i = 0; i < m_aSamples.size(); ++i) {
			const double f = ear.Hear(m_aSamples[i]);
			aHeard[i] = f * f;
			fPeak = std::max<double>(fPeak, std::abs(m_aSamples[i]));
			fMoment += aHeard[i] - (i < kiMoment ? 0 : aHeard[i - kiMoment]);
			fLoudest = std::max(fLoudest, fMoment / kiMoment);
		}
		constexpr double kfFullScale = -0.691; // of the measure
		const double fWanted = std::pow(10, (kfLoudest - kfFullScale) / 10) / 2;
		return static_cast<float>(std::min(kfPeak / fPeak, m_Score.fVolume * std::sqrt(fWanted / fLoudest)));
	}

	std::vector<float> Finished() const
	{
		const float fScale = Scale();
		std::vector<float> aFinished(size_t(kfLead * kiSampleRate));
		if (m_Score.bLoop && aFinished.size() < m_aSamples.size())
			std::copy(m_aSamples.end() - aFinished.size(), m_aSamples.end(), aFinished.begin());
		aFinished.insert(aFinished.end(), m_aSamples.begin(), m_aSamples.end());
		for (float& f : aFinished)
			f *= fScale;
		return aFinished;
	}

	const Score& m_Score;
	double m_fBeat;
	std::vector<float> m_aSamples;
};

} // namespace

std::vector<float> Play(const Score& score) { return Player(score).Play(); }
