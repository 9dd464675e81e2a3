/*
 * Sits on the stage as its overlay, decides which touches belong to the classic tree, and keeps
 * track of the text field in focus. TakeTouch() finds the node under a touch, remembers per
 * pointer where it went down and what it is over, and turns changes into mouse events. A press
 * also moves the focus, and typed text and keys go to the field that has it. Listeners run in the
 * middle of this and may alter tree or focus, so nodes are held by Ref while they are told.
 */
#include "platform/classic/Root.h"

#include <SDL.h>

#include <algorithm>

#include "platform/display/Screen.h"

using namespace classic;

Root::Root() { display::Stage::Instance()->setOverlay(this); }

Root::~Root()
{
	if (m_pFocus)
		SDL_StopTextInput();
	if (display::Stage::Exists())
		display::Stage::Instance()->setOverlay(nullptr);
}

void Root::setFocus(TextField* pField)
{
	Ref<TextField> before = m_pFocus.Lock(), now = pField;
	if (before == now)
		return;
	// Set before anyone is told, so a listener that asks for the focus gets the new field.
	m_pFocus = now;
	auto tell = [](const Ref<TextField>& field, EventType eType) {
		if (!field)
			return;
		field->SetFocused(eType == EventType::FocusIn);
		Event event(eType, field);
		field->dispatchEvent(event);
	};
	tell(before, EventType::FocusOut);
	if (m_pFocus != now.get()) // somebody has moved it on
		return;
	tell(now, EventType::FocusIn);
	if (m_pFocus != now.get())
		return;
	if (!now || !now->isInput())
		return SDL_StopTextInput();
	// The soft keyboard leaves the input in view.
	Rectangle r = display::Screen::ToWindow(now->bounds(this));
	SDL_Rect area{int(r.x), int(r.y), int(r.width), int(r.height)};
	SDL_SetTextInputRect(&area);
	SDL_StartTextInput();
}

void Root::dropFocus()
{
	if (Ref<TextField> field = std::exchange(m_pFocus, nullptr).Lock()) {
		field->SetFocused(false);
		SDL_StopTextInput();
	}
}

void Root::Type(const std::string& sText)
{
	if (Ref<TextField> field = Exists() ? Instance()->m_pFocus.Lock() : nullptr)
		field->Type(sText);
}

void Root::Key(Keys eKey, bool bShift)
{
	if (Ref<TextField> field = Exists() ? Instance()->m_pFocus.Lock() : nullptr)
		field->Press(eKey, bShift);
}

// Goes depth first in child order, which becomes the tab order, and skips all below a hidden or
// fully transparent node.
static void GatherInputs(Node* pNode, std::vector<TextField*>& aInputs)
{
	if (!pNode->visible() || pNode->alpha() <= 0)
		return;
	if (auto pField = dynamic_cast<TextField*>(pNode); pField && pField->isInput())
		aInputs.push_back(pField);
	if (auto pSprite = dynamic_cast<Sprite*>(pNode))
		for (int i = 0; i < pSprite->numChildren(); ++i)
			GatherInputs(pSprite->getChildAt(i), aInputs);
}

void Root::FocusNext()
{
	std::vector<TextField*> aInputs;
	if (Exists())
		GatherInputs(Instance(), aInputs);
	if (aInputs.empty())
		return;
	// A field not found counts as past the end. With three inputs the last gives 3 and none in
	// focus gives 4; both go round to 0.
	const size_t iNext = std::ranges::find(aInputs, Instance()->focus()) - aInputs.begin() + 1;
	Ref<TextField> next = aInputs[iNext < aInputs.size() ? iNext : 0];
	Instance()->setFocus(next);
	next->Press(Keys::SelectAll);
}

void Root::Hidden(const Node* pNode)
{
	if (Exists() && Instance()->m_pFocus && Instance()->m_pFocus->isInside(pNode))
		Instance()->setFocus(nullptr);
}

static void Walk(const Node* pNode, const std::function<void(const std::string&, const Rectangle&)>& text)
{
	if (!pNode->visible() || pNode->alpha() <= 0)
		return;
	if (auto pField = dynamic_cast<const TextField*>(pNode); pField && !pField->text().empty())
		text(pField->text(), pField->matrixTo(nullptr).bounds(pField->localBounds()));
	if (auto pSprite = dynamic_cast<const Sprite*>(pNode))
		for (int i = 0; i < pSprite->numChildren(); ++i)
			Walk(pSprite->getChildAt(i), text);
}

void Root::ForEachText(const std::function<void(const std::string&, const Rectangle&)>& text) const
{
	Walk(this, text);
}

void Root::Send(EventType eType, Node* pTarget, const display::Touch& touch)
{
	if (Ref<Node> held = pTarget) {
		Event event(eType, held, touch.fX, touch.fY);
		held->dispatchEvent(event);
	}
}

bool Root::TakeTouch(const display::Touch& touch)
{
	using display::Phase;
	Ref<Node> under = visible() ? mouseTarget(touch.fX, touch.fY) : nullptr;
	if (under && !under->wantsMouse())
		under = nullptr;
	// The entry is taken out and worked on as a copy, then put back at the end if it still has a
	// node, so no iterator has to outlast the listeners.
	auto entry = std::find_if(m_aPointers.begin(), m_aPointers.end(),
							  [&](const Pointer& p) { return p.iId == touch.iId; });
	Pointer pointer{touch.iId, {}, {}};
	if (entry != m_aPointers.end()) {
		pointer = *entry;
		m_aPointers.erase(entry);
	}
	if (touch.ePhase == Phase::Began) {
		auto pField = dynamic_cast<TextField*>(under.get());
		bool bInput = pField && pField->isInput();
		// A press anywhere but on an input takes the focus away, even one that goes on to the
		// game.
		setFocus(bInput ? pField : nullptr);
		pointer.pDown = under;
	} else if (touch.ePhase != Phase::Hover && !pointer.pDown)
		return false; // it began on the game below

	if (pointer.pOver != under.get()) {
		Send(EventType::MouseOut, pointer.pOver, touch);
		Send(EventType::MouseOver, under, touch);
		pointer.pOver = under;
	}
	Ref<Node> down = pointer.pDown.Lock();
	// The field that was pressed gets the drag even when the pointer has left it; the last
	// argument tells a drag from the first press.
	if (auto pField = dynamic_cast<TextField*>(down.get());
		pField && pField->focused() && touch.ePhase != Phase::Ended)
	{
		Point p = pField->matrixTo(nullptr).inverted().apply(touch.fX, touch.fY);
		pField->Touch(p.x, p.y, touch.ePhase != Phase::Began);
	}
	// A press that began on a node here is kept from the game while that node lives, even with
	// nothing under the pointer.
	bool bTaken = under || down;
	switch (touch.ePhase) {
	case Phase::Began:
		Send(EventType::MouseDown, under, touch);
		break;
	case Phase::Ended:
		pointer.pDown = nullptr;
		Send(EventType::MouseUp, under, touch);
		// A click needs the release over the very node that was pressed, while MouseUp goes to
		// whatever is under the pointer.
		if (under && under == down)
			Send(EventType::Click, under, touch);
		// A lifted finger is nowhere; the mouse stays where it is.
		if (touch.iId != 0)
			Send(EventType::MouseOut, std::exchange(pointer.pOver, nullptr), touch);
		break;
	case Phase::Moved:
	case Phase::Hover:
		Send(EventType::MouseMove, under, touch);
		break;
	case Phase::Stationary:
		break;
	}
	if (pointer.pDown || pointer.pOver)
		m_aPointers.push_back(pointer);
	return bTaken;
}
