#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

// The one loop that everything runs in: answers of workers, timers, tweens, frame listeners, then the
// drawing.
class Loop
{
public:
	// One frame of the given length. When the clock is frozen it moves by as much, and work under way ends
	// first, so that a test sees the same frames every time.
	static void Frame(double fSeconds);
	// The same without the drawing, for time that nobody watches.
	static void Advance(double fSeconds);
	// Runs in real time until Quit.
	static void Run();
	// For so many seconds frames follow each other as fast as they can, and only some are drawn: for work
	// that goes a step a frame while the player waits.
	static void Hurry(double fSeconds);
	static void Quit() { s_bQuit = true; }

	// Called at the start of every frame, on the stage or not: what polls something (a connection, say).
	static void AddPoll(std::function<void()> poll)
	{
		s_aPolls.push_back(std::make_shared<std::function<void()>>(std::move(poll)));
	}
	// The app goes to the background and comes back. Nothing runs in between.
	static void SetActive(bool bActive);
	static void OnActive(std::function<void(bool)> callback) { s_aOnActive.push_back(std::move(callback)); }
	// The app is opened by a link.
	static void OpenByURL(const std::string& sAddress);
	static void OnOpenByURL(std::function<void(const std::string&)> callback)
	{
		s_OnURL = std::move(callback);
	}
	// Ends the game that runs in this process; another may begin.
	static void EndGame();

private:
	static void TakeEvents();
	static inline double s_fHurryUntil = 0;
	static inline bool s_bQuit = false, s_bActive = true;
	static inline std::vector<std::shared_ptr<std::function<void()>>> s_aPolls;
	static inline std::vector<std::function<void(bool)>> s_aOnActive;
	static inline std::function<void(const std::string&)> s_OnURL;
};
