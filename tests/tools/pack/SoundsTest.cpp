/*
 * Writes small scores as XML, reads them and checks three things: the samples that Play makes of
 * them, the length of the finished music file as SDL_mixer sees it, and the place named in the
 * error for a faulty score.
 */
#include <cmath>

#include <SDL_mixer.h>

#include "pack/Score.h"
#include "pack/Sounds.h"
#include "pack/Synth.h"
#include "tests/tools/pack/Content.h"

using testing::HasSubstr;

namespace {

// The samples that precede the first note, a fiftieth of a second.
constexpr size_t kiLead = kiSampleRate / 50;

class Sounds : public testing::Test
{
protected:
	std::vector<Score> Read(const std::string& sSounds)
	{
		content.Write("sounds/all.xml",
					  "<Sounds>\n<Instrument name=\"flute\" fade=\"9\" hold=\"1\" release=\"0\"/>\n" +
						  sSounds + "</Sounds>");
		return ReadScores(content / "sounds");
	}

	Content content;
};

// How often the sound swings upwards through zero, which for a pure tone is its pitch.
int Swings(const std::vector<float>& aSamples, size_t iFrom, size_t iCount)
{
	int iSwings = 0;
	// Silence counts as nothing, because a swing needs a sample below zero first.
	for (size_t i = iFrom + 1; i < iFrom + iCount; ++i)
		iSwings += aSamples[i - 1] < 0 && aSamples[i] >= 0;
	return iSwings;
}

} // namespace

TEST_F(Sounds, PlayTheirNotesInTime)
{
	// At tempo 60 a beat lasts a second: one for A4, one of rest and two for A5 make four. The
	// second sound is twice as fast and an octave higher, so its first note has 880 swings a
	// second, 440 in its half second.
	const auto aScores = Read(R"(<Sound name="a" tempo="60"><Voice on="flute" notes="A4 - | A5*2"/></Sound>
		<Sound name="b" like="a" up="12" tempo="120"/>)");
	const auto a = Play(aScores[0]), b = Play(aScores[1]);
	EXPECT_NEAR(a.size(), kiLead + 4 * kiSampleRate, 10);
	EXPECT_NEAR(Swings(a, kiLead, kiSampleRate), 440, 2);
	// Ten samples are left out at either end of the rest, where a note may still be stopping or
	// starting.
	EXPECT_EQ(Swings(a, kiLead + kiSampleRate + 10, kiSampleRate - 20), 0);
	EXPECT_NEAR(Swings(a, kiLead + 2 * kiSampleRate, kiSampleRate), 880, 2);
	EXPECT_NEAR(b.size(), kiLead + 2 * kiSampleRate, 10);
	EXPECT_NEAR(Swings(b, kiLead, kiSampleRate / 2), 440, 2);
}

TEST_F(Sounds, BecomeFilesOfTheirOwnLength)
{
	Read(R"(<Sound name="Loop" loop="yes" tempo="60"><Voice on="flute" notes="C4+E4 G4"/></Sound>)");
	Folder tree(content / "tree", content / "notes");
	MakeSounds(content / "sounds", tree);
	ASSERT_EQ(Mix_OpenAudio(kiSampleRate, AUDIO_S16SYS, 1, 4096), 0) << Mix_GetError();
	Mix_Music* pMusic = Mix_LoadMUS((content / "tree/sounds/Loop.mp3").c_str());
	ASSERT_TRUE(pMusic) << Mix_GetError();
	// Two beats of a second each and the lead of 0.02.
	EXPECT_NEAR(Mix_MusicDuration(pMusic), 2.02, 0.001);
	Mix_FreeMusic(pMusic);
	Mix_CloseAudio();
}

TEST_F(Sounds, SayWhereTheyAreWrong)
{
	const std::vector<std::string> aWrong{
		R"(<Voice on="flute" notes="C4 H4"/>)", R"(<Voice on="flute" notes="C4*x"/>)",
		R"(<Voice on="fluet" notes="C4"/>)", R"(<Voice on="flute" note="C4"/>)", ""};
	for (const auto& sVoice : aWrong)
		try {
			Read("<Sound name=\"a\">" + sVoice + "</Sound>");
			// Reached only if the faulty score was read without a Fault.
			ADD_FAILURE() << sVoice;
		} catch (const Fault& fault) {
			EXPECT_THAT(fault.what(), HasSubstr("all.xml:3: ")) << sVoice;
		}
}
