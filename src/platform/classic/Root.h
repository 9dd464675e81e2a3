#pragma once

#include "platform/classic/Sprite.h"
#include "platform/classic/TextField.h"
#include "platform/display/Stage.h"

namespace classic {
// The top of the classic tree that lies above the game's picture, scaled with the stage. It hears of touches
// first and keeps those that are meant for one of its buttons or inputs; what the player types goes to the
// input in focus.
class Root : public Single<Root, Sprite>, public display::Overlay
{
public:
	Root();

	TextField* focus() const { return m_pFocus; }
	void setFocus(TextField* pField);
	// Without an event.
	void dropFocus();

	// As if the player typed; nothing happens without an input in focus.
	static void Type(const std::string& sText);
	static void Key(Keys eKey, bool bShift = false);
	// The tab key: on to the next input on the screen, or to the first.
	static void FocusNext();
	// What has left the screen keeps no focus.
	static void Hidden(const Node* pNode);

	bool TakeTouch(const display::Touch& touch) override;
	void DrawOver(display::Painter& painter, const Matrix& place) override { render(painter, place, 1); }
	void ForEachText(const std::function<void(const std::string&, const Rectangle&)>& text) const override;

private:
	~Root() override;
	void Send(EventType eType, Node* pTarget, const display::Touch& touch);

	// A finger that is down here, or the mouse above.
	struct Pointer
	{
		int iId;
		Weak<Node> pDown, pOver;
	};
	std::vector<Pointer> m_aPointers;
	Weak<TextField> m_pFocus;
};
} // namespace classic
