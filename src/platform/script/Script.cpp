/*
 * Plays a text line by line against the running game. A line is split into words and the first
 * picks the verb; verbs such as touch, drag and wait send their input and advance the loop in
 * steps of a sixtieth of a second. A line that cannot be done throws a ScriptError, to which
 * RunLines adds the play's name and the line's number, and RunText reports it at the outermost
 * level. Values and verbs added by the game are static, so plays started with `run` know them too.
 */
#include "platform/script/Script.h"

#include <SDL.h>

#include <cstdio>
#include <ctime>
#include <filesystem>
#include <fstream>
#include <sstream>

#include "platform/Loop.h"
#include "platform/base/Clock.h"
#include "platform/base/MissingAssets.h"
#include "platform/base/Random.h"
#include "platform/base/Trace.h"
#include "platform/classic/Root.h"
#include "platform/device/Mixer.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "platform/script/ShownTexts.h"

using display::Phase;

static constexpr double kfFrame = 1.0 / 60, kfPatience = 30;
// Of the stage that plays are written for.
static constexpr double kfUsualWidth = 1136;

[[noreturn]] static void Fail(const std::string& sReason) { throw ScriptError{sReason}; }

// Words are parted by spaces; quotation marks keep them together, and tell a text from a name.
static Script::Words Split(const std::string& sLine)
{
	// An opening mark stays as the word's first character and the closing one is dropped: `touch
	// "Play now" 0.5` gives touch, "Play now and 0.5. A # starts a comment only where a word would
	// begin, and a text without a closing mark runs to the end of the line.
	Script::Words words;
	std::istringstream in(sLine);
	char c;
	while (in >> std::ws && in.get(c) && c != '#') {
		std::string sWord(1, c);
		if (c == '"')
			while (in.get(c) && c != '"')
				sWord += c;
		else
			while (in.get(c) && !isspace(static_cast<unsigned char>(c)))
				sWord += c;
		words.push_back(sWord);
	}
	return words;
}

static bool IsText(const std::string& sWord) { return sWord[0] == '"'; }

static double Number(const std::string& sWord)
{
	char* pEnd = nullptr;
	double f = std::strtod(sWord.c_str(), &pEnd);
	if (pEnd == sWord.c_str() || *pEnd)
		Fail("'" + sWord + "' is no number");
	return f;
}

static const std::string& At(const Script::Words& words, size_t i)
{
	if (i >= words.size())
		Fail("the line is too short");
	return words[i];
}

static std::string AllTexts()
{
	std::string sAll;
	for (const ShownText& text : ShownTexts())
		sAll += "\n      " + text.sText;
	return sAll.empty() ? " no text at all" : sAll;
}

static void Type(const std::string& sWord)
{
	if (!classic::Root::Instance()->focus())
		Fail("no input has the focus");
	classic::Root::Type(sWord.substr(IsText(sWord)));
	Loop::Advance(kfFrame);
}

static void PressKey(const std::string& sName)
{
	using classic::Keys;
	static const std::map<std::string, Keys> kaKeys = {
		{"enter", Keys::Enter},	  {"escape", Keys::Escape}, {"backspace", Keys::Backspace},
		{"delete", Keys::Delete}, {"left", Keys::Left},		{"right", Keys::Right},
		{"all", Keys::SelectAll}};
	if (auto key = kaKeys.find(sName); key != kaKeys.end())
		classic::Root::Key(key->second);
	else if (sName == "tab")
		classic::Root::FocusNext();
	else
		Fail("no such key");
	Loop::Advance(kfFrame);
}

void Script::AddValue(const std::string& sName, std::function<std::string()> read)
{
	s_aValues[sName] = std::move(read);
}

void Script::AddValues(const std::string& sName, std::function<std::string(const std::string&)> read)
{
	s_aManyValues[sName] = std::move(read);
}

// RunLine looks here before its own verbs, so a name such as `wait` would take the built-in one's
// place; adding a name twice keeps the later verb.
void Script::AddVerb(const std::string& sName, std::function<bool(const Words&)> verb)
{
	s_aVerbs[sName] = std::move(verb);
}

static std::optional<std::string> ReadPlay(const std::filesystem::path& path)
{
	std::ifstream file(path);
	std::stringstream text;
	// For an empty file only the string stream is marked as failed, not the file, so an empty play
	// counts as read and runs no lines.
	text << file.rdbuf();
	return file ? std::optional(text.str()) : std::nullopt;
}

bool Script::RunFile(const std::string& sPath)
{
	std::optional<std::string> sText = ReadPlay(sPath);
	if (!sText) {
		std::fprintf(stderr, "%s: cannot be read\n", sPath.c_str());
		return false;
	}
	m_sFolder = std::filesystem::absolute(sPath).parent_path();
	return RunText(*sText, sPath);
}

bool Script::RunText(const std::string& sText, const std::string& sName)
{
	try {
		RunLines(sText, sName);
		return true;
	} catch (const ScriptError& error) {
		ReportFailure(error);
		return false;
	}
}

void Script::RunLines(const std::string& sText, const std::string& sName)
{
	std::istringstream text(sText);
	std::string sLine;
	for (int i = 1; std::getline(text, sLine); ++i) {
		std::string sFaults;
		try {
			RunLine(sLine);
		} catch (const ScriptError& error) {
			sFaults = "\n    " + error.sReason;
		}
		if (std::string sMissing = MissingAssets::Take(); !sMissing.empty())
			sFaults += "\n    the game asked in vain for:" + sMissing;
		if (!sFaults.empty())
			Fail(sName + ":" + std::to_string(i) + ": " + sLine + sFaults);
	}
}

void Script::RunPart(const std::string& sName)
{
	// Climbs to the root and takes the nearest match: from /a/b it tries /a/b, then /a, then /.
	for (auto folder = std::filesystem::absolute(m_sFolder);; folder = folder.parent_path()) {
		std::filesystem::path path = folder / sName;
		// The part gets a Script of its own, so a `run` inside it searches from the folder where
		// the part was found. RunLines lets a failure travel up: each `run` line on the way adds
		// its place, and it is printed once.
		if (std::optional<std::string> sText = ReadPlay(path))
			return Script(m_Host, path.parent_path()).RunLines(*sText, path);
		if (!folder.has_relative_path())
			Fail("there is no such play");
	}
}

void Script::ReportFailure(const ScriptError& error)
{
	TraceLog::PrintLast();
	std::fprintf(stderr, "%s\n", error.sReason.c_str());
	if (display::Screen::IsOpen() && !m_Host.sPictures.empty() && WritePicture("failed"))
		std::fprintf(stderr, "The screen: %s/failed.png\n", m_Host.sPictures.c_str());
}

void Script::RunLine(const std::string& sLine)
{
	Words words = Split(sLine);
	if (words.empty())
		return;
	const std::string& sVerb = words[0];
	if (auto own = s_aVerbs.find(sVerb); own != s_aVerbs.end()) {
		if (!own->second(words))
			Fail("it could not be done");
	} else if (sVerb == "wait" && At(words, 1) == "until")
		WaitUntil(words);
	else if (sVerb == "wait")
		words[1] == "for" ? WaitFor(words) : Wait(Number(words[1]));
	else if (sVerb == "touch" || sVerb == "double_tap")
		Touch(words);
	else if (sVerb == "drag")
		Drag(words);
	else if (sVerb == "type")
		Type(At(words, 1));
	else if (sVerb == "key")
		PressKey(At(words, 1));
	else if (sVerb == "expect")
		Expect(words);
	else if (sVerb == "picture") {
		const std::string& sName = At(words, 1);
		if (!m_Host.sPictures.empty() && !m_Host.bOnlyFailure && !WritePicture(sName))
			Fail("the picture could not be written");
	} else if (sVerb == "listen")
		Mixer::Instance()->Record();
	else if (sVerb == "heard") {
		const std::string& sName = At(words, 1);
		if (!m_Host.sPictures.empty() && !m_Host.bOnlyFailure && !WriteSound(sName))
			Fail("the sound could not be written");
	} else if (sVerb == "date")
		SetDate(words);
	else if (sVerb == "seed")
		Random::Seed(static_cast<uint64_t>(Number(At(words, 1))));
	else if (sVerb == "start" || sVerb == "restart")
		Restart();
	else if (sVerb == "background") {
		// No frame runs while the game is away: the clock jumps in one go, 60 seconds as 60000
		// milliseconds, and a single frame follows the return.
		Loop::SetActive(false);
		Clock::Step(Number(At(words, 1)) * 1000);
		Loop::SetActive(true);
		Wait(kfFrame);
	} else if (sVerb == "run")
		RunPart(At(words, 1));
	else
		Fail("no such verb");
	// Nobody watches, so no pixel is painted; but what the game does in order to draw is done once a line.
	display::Screen::Rehearse();
}

void Script::Wait(double fSeconds)
{
	// The last step is the shorter rest: 0.02 seconds make one full frame and one of about 0.0033.
	// The tiny bound keeps a rounding remainder from running as a frame of its own, and a wait of
	// 0 runs none.
	for (double fLeft = fSeconds; fLeft > 1e-9; fLeft -= kfFrame)
		Loop::Advance(std::min(fLeft, kfFrame));
}

void Script::WaitFor(const Words& words)
{
	double fLimit = words.size() > 3 ? Number(words[3]) : kfPatience;
	const std::string sText = At(words, 2).substr(1);
	for (double t = 0; !FindText(ShownTexts(), sText); t += kfFrame) {
		if (t > fLimit)
			Fail("it did not come. On the screen:" + AllTexts());
		Loop::Advance(kfFrame);
	}
}

void Script::WaitUntil(Words words)
{
	// Holds counts from the second word, so `wait until score > 5` loses its first word to look
	// like an `expect` line. The list comes by value for this.
	words.erase(words.begin());
	std::string sIs;
	for (double t = 0; !Holds(words, sIs); t += kfFrame) {
		if (t > kfPatience)
			Fail("it stays " + sIs + ". On the screen:" + AllTexts());
		Loop::Advance(kfFrame);
	}
}

// A text that is on the screen or the name of a thing there (its middle), or two numbers. Those are a place
// of the usual stage; on another it keeps its distance from the middle, as menus do.
display::Point Script::PointOf(const Words& words, size_t& iAt)
{
	// iAt moves past what was read, one word for a name or a text and two for numbers, so the
	// caller finds its next word there.
	const std::string& sWord = At(words, iAt++);
	if (isalpha(static_cast<unsigned char>(sWord[0]))) {
		std::optional<display::Rectangle> where = FindThing(sWord);
		if (!where)
			Fail("nothing of that name is on the screen");
		return {where->x + where->width / 2, where->y + where->height / 2};
	}
	if (!IsText(sWord)) {
		// On a stage 1336 wide fLonger is 200, so 568, the middle of the usual stage, becomes 668,
		// the middle of this one. The height is taken as it is.
		const double fLonger = display::Stage::Instance()->stageWidth() - kfUsualWidth;
		return {Number(sWord) + fLonger / 2, Number(At(words, iAt++))};
	}
	std::vector<ShownText> aTexts = ShownTexts();
	const ShownText* pText = FindText(aTexts, sWord.substr(1));
	if (!pText)
		Fail("it is not on the screen:" + AllTexts());
	return {pText->Where.x + pText->Where.width / 2, pText->Where.y + pText->Where.height / 2};
}

void Script::Touch(const Words& words)
{
	size_t iAt = 1;
	m_Finger = PointOf(words, iAt);
	auto tap = [&] {
		display::Stage::Instance()->touch(0, Phase::Began, m_Finger.x, m_Finger.y);
		Wait(iAt < words.size() ? Number(words[iAt]) : 0.1);
		display::Stage::Instance()->touch(0, Phase::Ended, m_Finger.x, m_Finger.y);
	};
	display::Stage::Instance()->forgetLastTap();
	tap();
	if (words[0] == "double_tap") {
		Wait(0.1);
		tap();
	}
	Wait(kfFrame);
}

void Script::Drag(const Words& words)
{
	size_t iAt = 1;
	display::Point from = PointOf(words, iAt);
	if (At(words, iAt++) != "to")
		Fail("drag FROM to WHERE");
	display::Point to = PointOf(words, iAt);
	double fSeconds = iAt < words.size() ? Number(words[iAt]) : 0.5;
	display::Stage* pStage = display::Stage::Instance();
	pStage->forgetLastTap();
	pStage->touch(0, Phase::Began, from.x, from.y);
	// Each move comes after its frame, with the share of the way at that frame's end: 0.04 seconds
	// give 0.42, 0.83 and, capped from 1.25, 1. A time of 0 skips the loop, and with it the
	// division.
	for (double t = 0; t < fSeconds; t += kfFrame) {
		double k = std::min(1.0, (t + kfFrame) / fSeconds);
		Loop::Advance(kfFrame);
		pStage->touch(0, Phase::Moved, from.x + (to.x - from.x) * k, from.y + (to.y - from.y) * k);
	}
	pStage->touch(0, Phase::Ended, to.x, to.y);
	Wait(kfFrame);
}

void Script::Expect(const Words& words)
{
	// bNot also serves as an offset of 0 or 1: in `expect no thing door` the name is word 3,
	// without `no` it is word 2. Traces, things and texts fail when being found equals bNot.
	bool bNot = At(words, 1) == "no";
	const std::string& sWhat = At(words, 1 + bNot);
	if (sWhat == "trace") {
		if (TraceLog::Contains(At(words, 2 + bNot).substr(1)) == bNot)
			Fail(bNot ? "it was traced" : "it was not traced");
	} else if (sWhat == "thing") {
		if (FindThing(At(words, 2 + bNot)).has_value() == bNot)
			Fail(bNot ? "it is on the screen" : "it is not on the screen");
	} else if (!IsText(sWhat))
		ExpectValue(words);
	else if ((FindText(ShownTexts(), sWhat.substr(1)) != nullptr) == bNot)
		Fail(bNot ? "it is on the screen" : "On the screen:" + AllTexts());
}

void Script::ExpectValue(const Words& words)
{
	if (std::string sIs; !Holds(words, sIs))
		Fail("it is " + sIs);
}

bool Script::Holds(const Words& words, std::string& sIs)
{
	size_t iAt = 2;
	if (auto value = s_aValues.find(At(words, 1)); value != s_aValues.end())
		sIs = value->second();
	else if (auto values = s_aManyValues.find(words[1]); values != s_aManyValues.end())
		sIs = values->second(At(words, iAt++));
	else
		Fail("no value of that name");
	// `expect score 5` has nothing after word 2, so the comparison is = and word 2 is wanted.
	// `expect score >= 5` has more, so word 2 is the comparison and word 3 is wanted.
	const bool bSaysHow = words.size() > iAt + 1;
	std::string sHow = bSaysHow ? words[iAt] : "=", sWanted = At(words, iAt + bSaysHow);
	if (IsText(sWanted))
		sWanted.erase(0, 1);
	// = and != compare letters, so 5 and 5.0 differ; the others need numbers on both sides and
	// fail the line otherwise.
	return sHow == "="	  ? sIs == sWanted
		   : sHow == "!=" ? sIs != sWanted
		   : sHow == "<"  ? Number(sIs) < Number(sWanted)
		   : sHow == ">"  ? Number(sIs) > Number(sWanted)
		   : sHow == "<=" ? Number(sIs) <= Number(sWanted)
		   : sHow == ">=" ? Number(sIs) >= Number(sWanted)
						  : (Fail("compare with = != < > <= >="), false);
}

bool Script::WritePicture(const std::string& sName)
{
	std::error_code error;
	std::filesystem::create_directories(m_Host.sPictures, error);
	std::ofstream file(m_Host.sPictures + "/" + sName + ".png", std::ios::binary);
	file << EncodePNG(*display::Screen::Picture());
	// Flushed here so that a write error shows in the answer; left to the destructor it would be
	// lost.
	return file.flush().good();
}

// As uncompressed samples, which every player knows.
bool Script::WriteSound(const std::string& sName)
{
	const std::vector<float> aSamples = Mixer::Instance()->TakeRecording();
	std::error_code error;
	std::filesystem::create_directories(m_Host.sPictures, error);
	std::ofstream file(m_Host.sPictures + "/" + sName + ".wav", std::ios::binary);
	// The value's type decides how many bytes go out, so the casts below give each header field
	// its width. Bytes go out as they lie in memory, while WAV wants the low one first.
	const auto write = [&](auto value) { file.write(reinterpret_cast<const char*>(&value), sizeof(value)); };
	const uint32_t uiBytes = uint32_t(aSamples.size() * sizeof(float));
	constexpr uint16_t kuiFloats = 3, kuiChannels = 1;
	file << "RIFF", write(uiBytes + 36), file << "WAVEfmt ", write(uint32_t(16));
	write(kuiFloats), write(kuiChannels), write(uint32_t(Mixdown::kiRate));
	write(uint32_t(Mixdown::kiRate * sizeof(float))), write(uint16_t(sizeof(float))), write(uint16_t(32));
	file << "data", write(uiBytes);
	file.write(reinterpret_cast<const char*>(aSamples.data()), uiBytes);
	return file.flush().good();
}

void Script::SetDate(const Words& words)
{
	std::tm date{};
	std::istringstream in(At(words, 1) + " " + (words.size() > 2 ? words[2] : "12:00"));
	char c;
	in >> date.tm_year >> c >> date.tm_mon >> c >> date.tm_mday >> date.tm_hour >> c >> date.tm_min;
	if (!in)
		Fail("date YEAR-MONTH-DAY HOUR:MINUTE");
	// For 2026-03-01 the fields become 126 and 2, as tm counts years from 1900 and months from 0.
	// The -1 leaves it to mktime to find out about summer time in the local zone.
	date.tm_year -= 1900, date.tm_mon -= 1, date.tm_isdst = -1;
	Clock::SetNow(static_cast<double>(std::mktime(&date)) * 1000);
}

void Script::Restart()
{
	// The old game has to go first, since Start expects an empty stage.
	Loop::EndGame();
	m_Host.Start();
	Wait(kfFrame);
}
