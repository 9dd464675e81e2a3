#pragma once

#include <vector>

#include "pack/Folder.h"
#include "pack/Source.h"

// How a voice sounds: what it swings in, how a note swells and fades, and what colours it.
struct Instrument
{
	enum class Wave
	{
		Sine,
		Saw,
		Noise
	};
	struct Tone
	{
		double fTimes, fStrength; // times the note's pitch
	};

	Wave eWave = Wave::Sine;
	std::vector<Tone> aTones{{1, 1}};
	double fAttack = 0.005, fFade = 0.5, fHold = 0, fRelease = 0.08;
	double fShakeRate = 0, fShake = 0;	   // the pitch, in semitones
	double fFlutterRate = 0, fFlutter = 0; // the loudness
	std::vector<double> aMouth;			   // the pitches that a throat lets through
};

struct Note
{
	double fStart, fLength;	 // in beats
	double fPitch, fPitchTo; // in semitones, as keyboards count them: 60 is the middle C
	double fLoudness;
};

struct Voice
{
	Instrument instrument;
	std::vector<Note> aNotes;
	double fVolume = 1;
};

// One sound of the game as its notes.
struct Score
{
	std::string sName;
	double fTempo = 120, fVolume = 1, fRoom = 0;
	bool bLoop = false;
	std::vector<Voice> aVoices;
	Digest from;
};

// "C4 E4*2 - G4+B4 C4>C5 A4!": notes, lengths, pauses, chords, slides and accents. Throws a Fault without a
// place.
std::vector<Note> ReadNotes(const std::string& sText, double fBeat);

// All sounds of a folder. Its files may share their instruments and take over each other's voices.
std::vector<Score> ReadScores(const std::filesystem::path& folder);
