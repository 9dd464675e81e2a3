/*
 * Runs the game in real time on SDL: each round takes the waiting events, measures the time since
 * the round before, advances everything by it and usually draws. Events become touches on the
 * stage, keys and text for the classic tree, or calls to registered callbacks. In the background
 * the loop takes events but advances nothing, and in a hurry it can advance many times for one
 * drawing. EndGame puts the shared static state back so that another game can start in the same
 * process.
 */
#include "platform/Loop.h"

#include <SDL.h>

#include <algorithm>
#include <thread>

#include "platform/base/Clock.h"
#include "platform/base/Heap.h"
#include "platform/base/Jobs.h"
#include "platform/classic/Root.h"
#include "platform/display/Screen.h"
#include "platform/display/SpareTextures.h"
#include "platform/display/Stage.h"
#include "platform/motion/Timer.h"
#include "platform/motion/Tween.h"

// In a hurry the screen is drawn after so many milliseconds, and the workers get a moment between frames.
static constexpr double kfHurriedDrawing = 50;
static constexpr std::chrono::microseconds kHurriedPause{200};
// In seconds. What moves on the screen doesn't catch up on the hours in which the device slept.
static constexpr double kfLongestFrame = 5;

void Loop::Frame(double fSeconds)
{
	Advance(fSeconds);
	display::Screen::Draw();
}

void Loop::Advance(double fSeconds)
{
	// A frozen clock moves first, so that whatever runs in this frame reads the new time.
	if (Clock::IsFrozen())
		Clock::Step(fSeconds * 1000);
	Jobs::Pump(Clock::IsFrozen());
	// Goes by index and holds the function itself, because a poll may add another, which can move
	// the vector's contents while it runs.
	for (size_t i = 0; i < s_aPolls.size(); ++i) {
		std::shared_ptr<std::function<void()>> poll = s_aPolls[i];
		(*poll)();
	}
	Timers::Instance()->Frame(fSeconds);
	Tweens::Instance()->Frame(fSeconds);
	display::FrameListeners::Instance()->Frame(fSeconds);
}

static void PressKey(const SDL_Keysym& key)
{
	using classic::Keys;
	bool bShift = key.mod & KMOD_SHIFT, bCommand = key.mod & (KMOD_CTRL | KMOD_GUI);
	auto press = [&](Keys eKey) { classic::Root::Key(eKey, bShift); };
	switch (key.sym) {
	case SDLK_BACKSPACE:
		press(Keys::Backspace);
		break;
	case SDLK_DELETE:
		press(Keys::Delete);
		break;
	case SDLK_LEFT:
		press(Keys::Left);
		break;
	case SDLK_RIGHT:
		press(Keys::Right);
		break;
	case SDLK_UP:
		press(Keys::Up);
		break;
	case SDLK_DOWN:
		press(Keys::Down);
		break;
	case SDLK_HOME:
		press(Keys::Home);
		break;
	case SDLK_END:
		press(Keys::End);
		break;
	case SDLK_RETURN:
	case SDLK_KP_ENTER:
		press(Keys::Enter);
		break;
	case SDLK_TAB:
		classic::Root::FocusNext();
		break;
	case SDLK_ESCAPE:
		press(Keys::Escape);
		break;
	// Without Ctrl or the GUI key these letters do nothing here; typed text comes through
	// SDL_TEXTINPUT.
	case SDLK_a:
		bCommand ? press(Keys::SelectAll) : void();
		break;
	case SDLK_c:
		bCommand ? press(Keys::Copy) : void();
		break;
	case SDLK_x:
		bCommand ? press(Keys::Cut) : void();
		break;
	case SDLK_v:
		bCommand ? press(Keys::Paste) : void();
		break;
	}
}

void Loop::TakeEvents()
{
	using display::Phase;
	display::Stage* pStage = display::Stage::Instance();
	SDL_Event event;
	auto touch = [&](int iId, Phase ePhase, double x, double y) {
		display::Point p = display::Screen::ToStage(x, y);
		display::Rectangle stage{0, 0, pStage->stageWidth(), pStage->stageHeight()};
		// A touch must begin on the stage, but its moves and its end pass from outside too, or one
		// lifted beyond the edge would never end.
		if (ePhase != Phase::Began || stage.contains(p.x, p.y))
			pStage->touch(iId, ePhase, p.x, p.y);
	};
	while (SDL_PollEvent(&event))
		switch (event.type) {
		case SDL_QUIT:
			Quit();
			break;
		case SDL_MOUSEBUTTONDOWN:
		case SDL_MOUSEBUTTONUP:
			// SDL also makes mouse events out of touches. They are left out, since the finger
			// events bring the same touch.
			if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID)
				touch(0, event.type == SDL_MOUSEBUTTONDOWN ? Phase::Began : Phase::Ended, event.button.x,
					  event.button.y);
			break;
		case SDL_MOUSEMOTION:
			if (event.motion.which != SDL_TOUCH_MOUSEID)
				touch(0, event.motion.state & SDL_BUTTON_LMASK ? Phase::Moved : Phase::Hover, event.motion.x,
					  event.motion.y);
			break;
		case SDL_FINGERDOWN:
		case SDL_FINGERMOTION:
		case SDL_FINGERUP: {
			int w = 0, h = 0;
			SDL_GetWindowSize(SDL_GetWindowFromID(event.tfinger.windowID), &w, &h);
			Phase ePhase = event.type == SDL_FINGERDOWN ? Phase::Began
						   : event.type == SDL_FINGERUP ? Phase::Ended
														: Phase::Moved;
			// SDL gives finger positions as fractions of the window: 0.5 in a width of 800 is 400.
			// Ids start at 1 because the mouse is 0.
			touch(1 + static_cast<int>(event.tfinger.fingerId & 0xFFFF), ePhase, event.tfinger.x * w,
				  event.tfinger.y * h);
			break;
		}
		case SDL_TEXTINPUT:
			classic::Root::Type(event.text.text);
			break;
		case SDL_KEYDOWN:
			PressKey(event.key.keysym);
			break;
		case SDL_WINDOWEVENT:
			display::Node::Changed();
			break;
		case SDL_DROPFILE:
			OpenByURL(event.drop.file);
			// SDL leaves the dropped name to the receiver, so it is freed after the callback has
			// had it.
			SDL_free(event.drop.file);
			break;
		case SDL_APP_WILLENTERBACKGROUND:
			SetActive(false);
			break;
		case SDL_APP_DIDENTERFOREGROUND:
			SetActive(true);
			break;
		case SDL_APP_LOWMEMORY:
			display::SpareTextures::Clear();
			Heap::GiveBackHoles();
			break;
		case SDL_RENDER_TARGETS_RESET:
		case SDL_RENDER_DEVICE_RESET:
			display::Screen::Restore();
			break;
		}
}

void Loop::Run()
{
	// Starting one interval below zero lets an early hurried round draw: at 10 ms, 10 + 50 is not
	// below 50.
	double fBefore = Clock::Running(), fDrawn = -kfHurriedDrawing;
	while (!s_bQuit) {
		TakeEvents();
		double fNow = Clock::Running(), fSeconds = std::min((fNow - fBefore) / 1000, kfLongestFrame);
		// Takes the true time, so what the limit cut off is dropped and not caught up later.
		fBefore = fNow;
		if (!s_bActive) {
			// With null the event stays in the queue for TakeEvents, and the wait keeps an idle
			// loop from spinning.
			SDL_WaitEventTimeout(nullptr, 200);
			continue;
		}
		bool bHurried = fNow < s_fHurryUntil;
		if (bHurried && fNow - fDrawn < kfHurriedDrawing) {
			Advance(fSeconds);
			std::this_thread::sleep_for(kHurriedPause);
			continue;
		}
		Frame(fSeconds);
		fDrawn = Clock::Running();
		// A frame that showed nothing new did not wait for the screen.
		double fLeft = 1000.0 / 60 - (Clock::Running() - fNow);
		// A round has about 16.7 ms: one that took 6 waits 10, the fraction cut off. The hurry is
		// read afresh, since the frame itself may have asked for one.
		if (fLeft > 1 && Clock::Running() >= s_fHurryUntil)
			SDL_Delay(static_cast<uint32_t>(fLeft));
	}
}

void Loop::Hurry(double fSeconds) { s_fHurryUntil = Clock::Running() + fSeconds * 1000; }

void Loop::SetActive(bool bActive)
{
	if (std::exchange(s_bActive, bActive) == bActive)
		return;
	display::Stage::Instance()->cancelTouches();
	// Goes through a copy, since a callback may register another.
	for (auto& callback : std::vector(s_aOnActive))
		callback(bActive);
}

void Loop::OpenByURL(const std::string& sAddress)
{
	if (s_OnURL)
		s_OnURL(sAddress);
}

void Loop::EndGame()
{
	// Work under way ends while the callbacks and single objects that it may need still exist.
	Jobs::Pump(true);
	s_aPolls.clear();
	s_aOnActive.clear();
	s_OnURL = nullptr;
	s_fHurryUntil = 0;
	s_bQuit = false;
	s_bActive = true;
	Singles::DestroyAll();
}
