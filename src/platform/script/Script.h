#pragma once

#include <functional>
#include <map>
#include <string>
#include <vector>

#include "platform/display/Geometry.h"

struct ScriptError
{
	std::string sReason;
};

// Plays the game as a player would, from a text: touches what the screen shows, types, lets time pass and
// looks at what comes of it. docs/plays.md lists the verbs. The game may add verbs and values of its own.
class Script
{
public:
	using Words = std::vector<std::string>;

	// What the script needs of the program around it.
	struct Host
	{
		std::function<void()> Start; // begins the game, on an empty stage
		std::string sPictures{};	 // the folder for pictures; without one none is taken
		bool bOnlyFailure = false;	 // `picture` takes none, a failure does
	};
	// `run` looks for its plays in the folder, then in those above it.
	explicit Script(Host host, std::string sFolder = ".")
		: m_Host(std::move(host)), m_sFolder(std::move(sFolder))
	{}
	// Where the calendar stands when a play begins: 1 March 2026, 08:00.
	static constexpr double kfFirstDay = 1772352000000.0;

	// Runs every line; at the first that fails it says which and why, and answers false. A line also fails
	// when the game has asked for a picture that it doesn't have.
	bool RunFile(const std::string& sPath);
	bool RunText(const std::string& sText, const std::string& sName);
	// One line. Throws ScriptError when it cannot be done or an expectation does not hold.
	void RunLine(const std::string& sLine);

	// `expect NAME …` compares what the value reads.
	static void AddValue(const std::string& sName, std::function<std::string()> read);
	// The same for a value of which there are many: `expect NAME WHICH …`.
	static void AddValues(const std::string& sName,
						  std::function<std::string(const std::string& sWhich)> read);
	// A verb of the game's own; answers false when it cannot be done.
	static void AddVerb(const std::string& sName, std::function<bool(const Words&)> verb);

private:
	void RunLines(const std::string& sText, const std::string& sName);
	void RunPart(const std::string& sName);
	void ReportFailure(const ScriptError& error);
	void Wait(double fSeconds);
	void WaitFor(const Words& words);
	void WaitUntil(Words words);
	void Touch(const Words& words);
	void Drag(const Words& words);
	void Expect(const Words& words);
	void ExpectValue(const Words& words);
	// NAME [HOW] WANTED, from the second word on.
	static bool Holds(const Words& words, std::string& sIs);
	bool WritePicture(const std::string& sName);
	bool WriteSound(const std::string& sName);
	void SetDate(const Words& words);
	void Restart();
	display::Point PointOf(const Words& words, size_t& iAt);

	Host m_Host;
	std::string m_sFolder;
	display::Point m_Finger;
	static inline std::map<std::string, std::function<std::string()>> s_aValues;
	static inline std::map<std::string, std::function<std::string(const std::string&)>> s_aManyValues;
	static inline std::map<std::string, std::function<bool(const Words&)>> s_aVerbs;
};
