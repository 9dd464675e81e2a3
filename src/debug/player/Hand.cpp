/*
 * Acts as the finger and eyes of the automatic player: it turns a label into a place or a button
 * on the stage, touches it there, and lets game time run by advancing the loop. Lookups read the
 * display tree as it stands at that moment, so a place or button found before a wait may be out of
 * date after it. What can't be done now is thrown as a Hindrance, while GiveUp throws a
 * ScriptError that lists the texts on the screen.
 */
#include "debug/player/Hand.h"

#include "debug/player/Attention.h"
#include "engine/widgets/TouchButton.h"
#include "platform/Loop.h"
#include "platform/classic/Event.h"
#include "platform/classic/Root.h"
#include "platform/display/Container.h"
#include "platform/display/Stage.h"
#include "platform/script/Script.h"
#include "platform/script/ShownTexts.h"
#include "world/functionalObject/producers/Press.h"
#include "world/house/room/Room.h"

#include <algorithm>
#include <optional>

namespace honest {

std::string InOneLine(std::string sText)
{
	std::ranges::replace(sText, '\n', ' ');
	return sText;
}

// A thing of that name goes before a text. Among several equal texts the last one listed wins,
// since the loop goes on after a match. A rectangle at x 100 that is 40 wide gives x 120.
std::optional<display::Point> PlaceOf(const std::string& sLabel)
{
	std::optional<display::Rectangle> where = FindThing(sLabel);
	if (!where) {
		const std::vector<ShownText> aTexts = ShownTexts();
		for (const ShownText& text : aTexts)
			if (InOneLine(text.sText) == sLabel)
				where = text.Where;
	}
	if (!where)
		return {};
	return display::Point{where->x + where->width / 2, where->y + where->height / 2};
}

// Tests the button's middle alone. If another node lies over that point, the hit test returns that
// node, which isn't inside the button, and the button counts as covered.
bool IsWithinReach(const TouchButton& button)
{
	const display::Point middle = Hand::MiddleOf(button);
	const display::Node* pTouched = display::Stage::Instance()->hitTest(middle.x, middle.y, true);
	return !button.isGreyed() && pTouched && pTouched->isInside(&button);
}

} // namespace honest

void Hand::Wait(double fSeconds) { Loop::Advance(fSeconds); }

void Hand::WaitUntil(const std::function<bool()>& holds, const std::string& sWhat)
{
	constexpr double kfFrame = 0.25, kfPatience = 60;
	// The condition is tested before the first wait, so one that holds already costs no time. It
	// is tested again after each quarter of a second.
	for (double fWaited = 0; !holds(); fWaited += kfFrame) {
		if (fWaited > kfPatience)
			GiveUp("waited in vain for " + sWhat);
		Wait(kfFrame);
	}
}

void Hand::GiveUp(const std::string& sWhy)
{
	std::string sScreen;
	for (const ShownText& text : ShownTexts())
		sScreen += "\n      " + honest::InOneLine(text.sText);
	throw ScriptError{sWhy + ". On the screen:" + sScreen};
}

// ---- Looking

void Hand::ForEachShown(display::Node& within, const std::function<void(display::Node&)>& visit)
{
	// A hidden node hides its whole subtree, so nothing below it is visited. A parent is visited
	// before its children, which gives FindAll its order from back to front.
	if (!within.visible() || within.alpha() <= 0)
		return;
	visit(within);
	if (auto* pContainer = dynamic_cast<display::Container*>(&within))
		for (int i = 0; i < pContainer->numChildren(); ++i)
			ForEachShown(*pContainer->getChildAt(i), visit);
}

bool Hand::Sees(const std::string& sLabel) { return honest::PlaceOf(sLabel).has_value(); }

// The node's own text comes first, then that of its visible children in their order, joined
// without spaces between them. Line breaks become spaces, so labels can be compared with wrapped
// texts.
std::string Hand::TextOf(const display::Node& thing)
{
	display::Rectangle where;
	std::string sText = thing.shownText(where);
	if (auto* pContainer = dynamic_cast<const display::Container*>(&thing))
		for (int i = 0; i < pContainer->numChildren(); ++i)
			if (pContainer->getChildAt(i)->visible())
				sText += TextOf(*pContainer->getChildAt(i));
	return honest::InOneLine(sText);
}

display::Point Hand::MiddleOf(const display::Node& thing)
{
	const display::Rectangle where = thing.bounds(display::Stage::Instance());
	return {where.x + where.width / 2, where.y + where.height / 2};
}

TouchButton* Hand::FindFirstButton(const std::vector<std::string>& aLabels)
{
	std::vector<TouchButton*> aButtons = FindAll<TouchButton>(*display::Stage::Instance());
	// FindAll goes from back to front, so turning the list round makes the foremost button win.
	// The order of the labels counts for more: a button further back with the first label beats a
	// front one with the second.
	std::ranges::reverse(aButtons);
	for (const std::string& sLabel : aLabels)
		for (TouchButton* pButton : aButtons)
			if ((pButton->name() == sLabel || TextOf(*pButton) == sLabel) && honest::IsWithinReach(*pButton))
				return pButton;
	return nullptr;
}

// ---- Touching

void Hand::Touch(const display::Point& point)
{
	display::Stage* pStage = display::Stage::Instance();
	// Both phases happen at the same point with no frame between them. Callers that need the game
	// to react must wait afterwards, as TapAt does.
	pStage->forgetLastTap();
	pStage->touch(0, display::Phase::Began, point.x, point.y);
	pStage->touch(0, display::Phase::Ended, point.x, point.y);
}

void Hand::TapInRoom(Room& room, double x, double y)
{
	// The handlers are called directly, past the stage's hit test, so neither scrolling nor a
	// covering window matters. The room's own x is added because the handlers get x in the
	// coordinates of the house.
	room.MouseDownHandler(classic::Event(classic::EventType::MouseDown, nullptr, room.x() + x, y));
	room.MouseUpHandler(classic::Event(classic::EventType::MouseUp, nullptr, room.x() + x, y));
}

void Hand::TapAt(const display::Point& point)
{
	Touch(point);
	Wait();
}

void Hand::Tap(const display::Node& thing) { TapAt(MiddleOf(thing)); }

void Hand::Tap(const std::string& sLabel)
{
	const std::optional<display::Point> place = honest::PlaceOf(sLabel);
	if (!place)
		throw Hindrance{"the screen shows no \"" + sLabel + "\""};
	TapAt(*place);
}

void Hand::Press(const std::string& sLabel)
{
	constexpr int kiPatience = 5;
	// Looks up to five times, a second apart, and taps as soon as the button is within reach.
	for (int iWaited = 0; iWaited < kiPatience; ++iWaited, Wait())
		if (const TouchButton* pButton = FindButton(sLabel))
			return Tap(*pButton);
	throw Hindrance{"no button \"" + sLabel + "\" can be pressed"};
}

display::Point Hand::LeafTo(const std::string& sLabel)
{
	// Leafs forward to the last page, then back to the first, so pages before the one that was
	// open are seen too. A direction ends when its button is missing, greyed or covered. The place
	// is returned untapped.
	for (const char* sTurn : {"next_1", "prev_1"})
		for (;;) {
			if (const std::optional<display::Point> place = honest::PlaceOf(sLabel))
				return *place;
			const TouchButton* pTurn = FindButton(sTurn);
			if (!pTurn)
				break;
			Tap(*pTurn);
		}
	throw Hindrance{"no page shows \"" + sLabel + "\""};
}

void Hand::Type(const std::string& sInput, const std::string& sText)
{
	Tap(sInput);
	// Selecting the old content first makes the typed text replace it instead of being added to
	// it.
	classic::Root::Key(classic::Keys::SelectAll);
	classic::Root::Type(sText);
	Wait();
}
