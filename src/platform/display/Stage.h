#pragma once

#include "platform/base/Single.h"
#include "platform/display/Container.h"
#include "platform/display/Touch.h"

namespace display {
// What lies above the game's tree: it is drawn last and hears of touches first.
class Overlay
{
public:
	virtual ~Overlay() = default;
	// True when the touch was meant for it.
	virtual bool TakeTouch(const Touch& touch) = 0;
	virtual void DrawOver(Painter& painter, const Matrix& place) = 0;
	// What a player can read on it, from the back to the front, and where that stands on the stage.
	virtual void ForEachText(const std::function<void(const std::string&, const Rectangle&)>& text) const = 0;
};

// The top of the display tree: everything inside shows on the screen and takes touches.
class Stage : public Single<Stage, Container>
{
public:
	// The size in points; the screen fits it to its pixels.
	void setSize(double fWidth, double fHeight) { m_fWidth = fWidth, m_fHeight = fHeight, Changed(); }
	double stageWidth() const { return m_fWidth; }
	double stageHeight() const { return m_fHeight; }

	// A finger or the mouse, in the stage's points.
	void touch(int iId, Phase ePhase, double x, double y);
	// Hands an event to its target and what lies above it.
	static void dispatch(TouchEvent& event, Node* pTarget);
	// Called once when a finger is lifted anywhere, after the touched node has heard of it.
	void onNextRelease(std::function<void()> callback) { m_aOnRelease.push_back(std::move(callback)); }
	// The press whose touch is being answered right now, by its number; 0 at any other time.
	int pressInHand() const { return m_iPressInHand; }
	// For what goes or changes with the tap that is being answered, such as a dialog: should that be the
	// first half of a double tap, the second reaches nobody.
	void dropSecondTap();
	// Nobody has read a question after half a second, nor what they consent to after one and a half.
	static constexpr double kfReadingMilliseconds = 500, kfConsentMilliseconds = 1500;
	// For a question or a window that comes up with it: nobody answers that by tapping on. No tap in the same
	// place reaches anybody until the finger has rested for so long.
	void dropTapsUntilRest(double fMilliseconds = kfReadingMilliseconds);
	// The next tap is meant, however soon it comes.
	void forgetLastTap() { m_fSecondTapUntil = 0; }
	void setOverlay(Overlay* pOverlay) { m_pOverlay = pOverlay; }
	Overlay* overlay() const { return m_pOverlay; }
	// Forgets the fingers that are down, as when the app goes to the background.
	void cancelTouches() { m_aPresses.clear(); }

private:
	struct Press
	{
		Touch touch;
		std::vector<Weak<Node>> aWayUp; // what held its target when it began, the nearest first
	};
	static void deliver(Press press);

	std::vector<Press> m_aPresses;
	std::vector<std::function<void()>> m_aOnRelease;
	int m_iPresses = 0, m_iPressInHand = 0;
	Point m_InHand, m_FirstTap;
	double m_fSecondTapUntil = 0;
	double m_fRest = 0; // with which each further tap puts that off
	Overlay* m_pOverlay = nullptr;
	double m_fWidth = 1024, m_fHeight = 640;
};

// Who wants to hear of every displayed frame. Only nodes on the stage do.
class FrameListeners : public Single<FrameListeners>
{
public:
	void Add(int iListener, Node* pNode, FrameListener listener);
	void Remove(int iListener);
	void RemoveAllOf(const Node* pNode);
	void Frame(double fSeconds);
	int Count() const { return static_cast<int>(m_aEntries.size()); }

private:
	struct Entry
	{
		int iListener;
		Weak<Node> pNode;
		std::shared_ptr<FrameListener> pListener;
	};
	std::vector<Entry> m_aEntries;
};
} // namespace display
