/*
 * Reads the sounds and instruments of a folder of XML files into scores. ScoreReader first notes
 * where each one stands in all files, and only then does All put the sounds together, so a sound
 * may use what a later file holds. On the way each score's digest takes in the XML it is made
 * from: the sound, the one it is like and its instruments. ReadNotes turns the text of a voice
 * into notes whose times count in beats.
 */
#include "pack/Score.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <sstream>

namespace fs = std::filesystem;

namespace {

double ToNumber(const std::string& sText)
{
	char* pEnd = nullptr;
	const double fValue = std::strtod(sText.c_str(), &pEnd);
	// strtod takes an empty text for 0 without complaint, hence the extra test. Anything left
	// behind the number is refused, as are infinity and NaN.
	if (sText.empty() || *pEnd || !std::isfinite(fValue))
		throw Fault("\"" + sText + "\" is no number");
	return fValue;
}

std::vector<std::string> Split(const std::string& sText, char cBetween)
{
	std::vector<std::string> aWords;
	std::istringstream text(sText);
	// Empty pieces are dropped, so several separators in a row count as one.
	for (std::string sWord; std::getline(text, sWord, cBetween);)
		if (!sWord.empty())
			aWords.push_back(sWord);
	return aWords;
}

// "C4", "F#3", "Bb5".
double ToPitch(const std::string& sText)
{
	// The place of a letter is its distance from C in semitones, with blanks for the black keys: E
	// is 4, F is 5. A blank as a note would be found as well and is refused below.
	constexpr std::string_view ksKeys = "C D EF G A B";
	const size_t iKey = sText.empty() ? std::string::npos : ksKeys.find(sText[0]);
	const bool bSharp = sText.size() > 1 && sText[1] == '#', bFlat = sText.size() > 1 && sText[1] == 'b';
	const std::string sOctave = sText.size() > 1 ? sText.substr(bSharp || bFlat ? 2 : 1) : "";
	if (iKey == std::string::npos || sText[0] == ' ' || sOctave.size() != 1 || !std::isdigit(sOctave[0]))
		throw Fault("\"" + sText + "\" is no note");
	// C4 is 60, F#3 is 12 * 4 + 5 + 1 = 54 and Bb5 is 12 * 6 + 11 - 1 = 82.
	return 12 * (sOctave[0] - '0' + 1) + double(iKey) + bSharp - bFlat;
}

// All that a sound is made from goes into its digest, as it stands in the files.
void AddAll(Digest& digest, pugi::xml_node node)
{
	for (const auto attribute : node.attributes())
		digest.Add(attribute.name()).Add(attribute.value());
	for (const auto child : node.children())
		AddAll(digest.Add(child.name()), child);
}

class ScoreReader
{
public:
	explicit ScoreReader(const fs::path& folder)
	{
		std::vector<fs::path> aFiles;
		for (const auto& entry : fs::recursive_directory_iterator(folder))
			if (entry.path().extension() == ".xml")
				aFiles.push_back(entry.path());
		// A directory is listed in no particular order; sorting keeps the order of the scores the
		// same everywhere.
		std::ranges::sort(aFiles);
		for (const auto& file : aFiles) {
			// Each source has its own allocation, because the places keep pointers to it while the
			// vector grows.
			const Source& source = *m_aSources.emplace_back(std::make_unique<Source>(file));
			for (const auto node : source.Root().children())
				if (node.type() == pugi::node_element)
					Note(source, node);
		}
	}

	std::vector<Score> All()
	{
		std::vector<Score> aScores;
		for (const Place& sound : m_aSounds)
			try {
				aScores.push_back(ReadSound(sound));
			} catch (const Fault& fault) {
				throw sound.pSource->At(sound.node, fault.what());
			}
		return aScores;
	}

private:
	struct Place
	{
		const Source* pSource;
		pugi::xml_node node;
	};

	void Note(const Source& source, pugi::xml_node node)
	{
		const std::string sKind = node.name(), sName = node.attribute("name").value();
		if ((sKind != "Sound" && sKind != "Instrument") || sName.empty())
			throw source.At(node, "neither a <Sound> nor an <Instrument> with a name");
		// Sounds and instruments are kept apart, so one of each may share a name.
		if (!Find(sKind == "Sound" ? m_aSounds : m_aInstruments, sName).node.empty())
			throw source.At(node, "\"" + sName + "\" is there twice");
		(sKind == "Sound" ? m_aSounds : m_aInstruments).push_back({&source, node});
	}

	static Place Find(const std::vector<Place>& aPlaces, const std::string& sName)
	{
		const auto found = std::ranges::find_if(
			aPlaces, [&](const Place& place) { return place.node.attribute("name").value() == sName; });
		return found == aPlaces.end() ? Place{} : *found;
	}

	Score ReadSound(const Place& sound) const
	{
		Score score;
		score.sName = sound.node.attribute("name").value();
		AddAll(score.from, sound.node);
		pugi::xml_node voices = sound.node;
		if (const auto like = sound.node.attribute("like")) {
			// All voices then come from the other sound, which must have its own: a chain of
			// likenesses is refused, as is an unknown name.
			voices = Find(m_aSounds, like.value()).node;
			if (!voices || voices.attribute("like"))
				throw Fault(std::string("there are no voices in \"") + like.value() + "\"");
			AddAll(score.from, voices);
			// The other sound's settings go first, so that those of this one replace them.
			TakeSettings(score, voices);
		}
		TakeSettings(score, sound.node);
		// Semitones added to all notes. Only this sound's own value counts; TakeSettings passes
		// over "up" in the other.
		const double fUp = sound.node.attribute("up").as_double();
		for (const auto node : voices.children("Voice"))
			score.aVoices.push_back(ReadVoice(score, node, fUp));
		if (score.aVoices.empty())
			throw Fault("a sound without voices");
		return score;
	}

	static void TakeSettings(Score& score, pugi::xml_node node)
	{
		for (const auto attribute : node.attributes()) {
			const std::string sName = attribute.name();
			if (sName == "tempo")
				score.fTempo = std::max(1.0, ToNumber(attribute.value()));
			else if (sName == "volume")
				score.fVolume = ToNumber(attribute.value());
			else if (sName == "room")
				score.fRoom = ToNumber(attribute.value());
			else if (sName == "loop")
				score.bLoop = attribute.value() == std::string("yes");
			else if (sName != "name" && sName != "like" && sName != "up")
				throw Fault("a sound has no \"" + sName + "\"");
		}
	}

	Voice ReadVoice(Score& score, pugi::xml_node node, double fUp) const
	{
		Voice voice;
		// Kept until all attributes are read, so their order in the file doesn't matter: the notes
		// need the beat first.
		double fBeat = 1, fAfter = 0;
		int iTimes = 1;
		for (const auto attribute : node.attributes()) {
			const std::string sName = attribute.name(), sValue = attribute.value();
			if (sName == "on") {
				const auto instrument = Find(m_aInstruments, sValue);
				if (!instrument.node)
					throw Fault("there is no instrument \"" + sValue + "\"");
				// Changing an instrument thereby changes the digest of each sound that uses it.
				AddAll(score.from, instrument.node);
				voice.instrument = ReadInstrument(instrument);
			} else if (sName == "volume")
				voice.fVolume = ToNumber(sValue);
			else if (sName == "beat")
				fBeat = ToNumber(sValue);
			else if (sName == "after")
				fAfter = ToNumber(sValue);
			else if (sName == "times")
				iTimes = static_cast<int>(ToNumber(sValue));
			else if (sName != "notes")
				throw Fault("a voice has no \"" + sName + "\"");
		}
		const auto aNotes = ReadNotes(node.attribute("notes").value(), fBeat);
		// The notes of a chord end together, so the last one gives the end. A rest is a note as
		// well, which keeps a pause at the end within the round.
		const double fLength = aNotes.empty() ? 0 : aNotes.back().fStart + aNotes.back().fLength;
		// Three beats of notes with after="4" and times="2" start at 4 and at 7. The loop says
		// "struct Note" because plain Note is a method in this class.
		for (int i = 0; i < iTimes; ++i)
			for (struct Note note : aNotes) {
				note.fStart += fAfter + i * fLength;
				note.fPitch += fUp;
				note.fPitchTo += fUp;
				voice.aNotes.push_back(note);
			}
		return voice;
	}

	static Instrument ReadInstrument(const Place& place)
	{
		try {
			return InstrumentOf(place.node);
		} catch (const Fault& fault) {
			// Names the instrument's place in its file, since All would only name the sound that
			// uses it.
			throw place.pSource->At(place.node, fault.what());
		}
	}

	static Instrument InstrumentOf(pugi::xml_node node)
	{
		Instrument instrument;
		// Leads from the attribute straight to the field it sets.
		const std::map<std::string, double*> aTimes{{"attack", &instrument.fAttack},
													{"fade", &instrument.fFade},
													{"hold", &instrument.fHold},
													{"release", &instrument.fRelease}};
		const auto pair = [](const std::string& sText, double& fFirst, double& fSecond) {
			const auto aWords = Split(sText, ' ');
			if (aWords.size() != 2)
				throw Fault("\"" + sText + "\" are not two numbers");
			fFirst = ToNumber(aWords[0]);
			fSecond = ToNumber(aWords[1]);
		};
		for (const auto attribute : node.attributes()) {
			const std::string sName = attribute.name(), sValue = attribute.value();
			if (const auto time = aTimes.find(sName); time != aTimes.end())
				*time->second = ToNumber(sValue);
			else if (sName == "wave" && sValue == "saw")
				instrument.eWave = Instrument::Wave::Saw;
			else if (sName == "wave" && sValue == "noise")
				instrument.eWave = Instrument::Wave::Noise;
			else if (sName == "tones") {
				// The tones listed replace those the instrument starts with.
				instrument.aTones.clear();
				for (const auto& sTone : Split(sValue, ' ')) {
					auto& tone = instrument.aTones.emplace_back();
					// Without a colon this is the last character, so nothing is left behind it and
					// ToNumber refuses the tone. "2:0.5" gives 2 and 0.5.
					const size_t iColon = std::min(sTone.find(':'), sTone.size() - 1);
					tone = {ToNumber(sTone.substr(0, iColon)), ToNumber(sTone.substr(iColon + 1))};
				}
			} else if (sName == "shake")
				pair(sValue, instrument.fShakeRate, instrument.fShake);
			else if (sName == "flutter")
				pair(sValue, instrument.fFlutterRate, instrument.fFlutter);
			else if (sName == "mouth")
				for (const auto& sPitch : Split(sValue, ' '))
					instrument.aMouth.push_back(ToNumber(sPitch));
			else if (sName != "name")
				throw Fault("an instrument has no " + sName + "=\"" + sValue + "\"");
		}
		return instrument;
	}

	std::vector<std::unique_ptr<Source>> m_aSources;
	std::vector<Place> m_aInstruments, m_aSounds;
};

} // namespace

// With a beat of 0.5, "C4+E4*2! G4" gives C4 and E4 together at 0, 1 long and 1.5 loud, then G4 at
// 1, 0.5 long.
std::vector<Note> ReadNotes(const std::string& sText, double fBeat)
{
	std::vector<Note> aNotes;
	double fAt = 0;
	std::istringstream words(sText);
	for (std::string sWord; words >> sWord;) {
		// Bar lines are only for the reader and take no time.
		if (sWord == "|")
			continue;
		double fLength = fBeat, fLoudness = 1;
		// The marks come off from the back: loudness first, then the length, so that only notes
		// are left to split.
		if (sWord.ends_with('!') || sWord.ends_with('?')) {
			fLoudness = sWord.back() == '!' ? 1.5 : 0.5;
			sWord.pop_back();
		}
		if (const size_t iTimes = sWord.find('*'); iTimes != std::string::npos) {
			fLength *= ToNumber(sWord.substr(iTimes + 1));
			sWord.resize(iTimes);
		}
		// A rest is kept as a silent note, so that the time it takes isn't lost.
		if (sWord == "-")
			aNotes.push_back({fAt, fLength, 0, 0, 0});
		else
			for (const auto& sNote : Split(sWord, '+')) {
				const size_t iSlide = sNote.find('>');
				// "C4>E4" slides from the one to the other; without a ">" the whole text is the
				// pitch and the note stays on it.
				const double fPitch = ToPitch(sNote.substr(0, iSlide));
				const double fTo = iSlide == std::string::npos ? fPitch : ToPitch(sNote.substr(iSlide + 1));
				aNotes.push_back({fAt, fLength, fPitch, fTo, fLoudness});
			}
		fAt += fLength;
	}
	return aNotes;
}

std::vector<Score> ReadScores(const fs::path& folder)
{
	// A folder that isn't there means no sounds, not an error.
	return fs::is_directory(folder) ? ScoreReader(folder).All() : std::vector<Score>();
}
