#pragma once

struct PopupOptions
{
	std::function<void()> onEnd = {};
	bool bPriority = false; // it goes first, unless a popup is showing
	double fDelay = 1;
	bool bIgnoreMenus = false;
};

// What the game wants to show at a moment that the player did not choose waits here, one of each kind,
// until nothing else is in the way.
class PopupManager : public Single<PopupManager>
{
public:
	enum Type
	{
		POPUP_TYPE_QUEST_COMPLETE,
		POPUP_TYPE_ACHIEVEMENT,
		POPUP_TYPE_LEVEL_UP,
		POPUP_TYPE_HOUSE_LEVEL_UP,
		POPUP_TYPE_NEWCOMER,
		POPUP_TYPE_SHARE_POPUP,
		POPUP_TYPE_GHOST_MESSAGE,
		POPUP_TYPE_GHOST_POPUP,
		POPUP_TYPE_CONNECTION_LOST,
	};
	using Callback = std::function<void()>;
	// Gets what ends the popup and then runs its end callback; an operation given with Bind need not take it.
	using StartCallback = std::function<void(Callback dismiss)>;

	// False when one of its kind is waiting or showing, and on a visit for most. A popup that shows holds up
	// all others until it is dismissed.
	bool RequestPopup(Type eType, StartCallback onStart, PopupOptions options = {});
	// Ends the showing popup of that kind without its end callback.
	void DismissPopup(Type eType);
	// One of that kind is waiting or showing.
	bool IsRequested(Type eType) const;
	// One is about to come up, and dialogs should let it go first.
	bool HasPopup() const;
	void Update(double fSeconds);
	// For as long as a party lasts.
	void Pause(bool bPaused) { m_bPaused = bPaused; }
	bool IsPaused() const { return m_bPaused; }
	void Clear() { m_aRequests.clear(), m_bPaused = false; }

private:
	struct Request
	{
		Type eType;
		StartCallback onStart;
		Callback onEnd;
		double fDelay, fLeft;
		bool bIgnoreMenus, bShowing = false;
	};
	static bool MayStart(const Request& request);
	bool IsShowing(Type eType) const;
	void Dismiss(Type eType);

	std::vector<Request> m_aRequests;
	bool m_bPaused = false;
};
