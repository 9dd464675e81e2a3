#pragma once

#include <deque>

#include "engine/sprite/Sprite.h"
#include "engine/widgets/UITextButton.h"

class HeaderBar;

struct MenuFrame
{
	std::string sTitle = {}; // on a ribbon across the top
	double fWidth = 696, fHeight = 500;
	bool bCross = true;					// without it the menu's own buttons must be the way out
	std::function<void()> onCross = {}; // Close, if not said
};

struct MenuButton
{
	std::string sLabel;
	std::function<void()> action = {};
	const char* pColour = UITextButton::kiButtonColourGreen;
	double fWidth = 151;
};

// A full-screen menu. It is built anew each time it opens and torn down when it closes, while the object and
// its members last until the next house is loaded. docs/menus.md shows one at work.
class BaseMenu : public Sprite
{
public:
	using Action = std::function<void()>;

	explicit BaseMenu(std::string sName);

	const std::string& GetMenuName() const { return m_sMenuName; }
	void SetExitClickCallback(Action callback) { m_pExitClickCallback = std::move(callback); }

	// ---- What the stack calls, in this order

	// A menu that has nothing to show says so here, and is not opened.
	virtual bool CanOpen() const { return true; }
	virtual void Create() {}
	virtual void Show();
	// Only while it is on top.
	virtual void Update(double fSeconds) {}
	// Another menu covers it, or has gone again.
	virtual void setVisible(bool bVisible) { Sprite::setVisible(bVisible); }
	void ShowDarkness(bool bShow);
	// Disposes of everything in the menu. Harmless the second time.
	virtual void Destroy();

	// ---- Closing

	// The usual way out: the owner may walk again, the HUD's buttons come back, the menu leaves the stack.
	void Close();
	// The last step of it, for a menu that closes in a way of its own.
	virtual void Exit();
	// From Show until Exit or Destroy: an answer that comes late asks this first.
	bool IsOpen() const { return m_bShowing && parent(); }

	// Springs up, as the HUD's own windows do.
	void Animate();
	// Lets the ghost say what waited for him.
	void SpeakWhenFree();

protected:
	~BaseMenu() override;

	// ---- The kit

	// The card in the middle of a darkened screen, with its title and its cross. The menu's own (0, 0) is the
	// card's upper left corner from here on.
	void AddFrame(const MenuFrame& frame);
	// Darkens the whole screen behind everything else, wherever the menu stands by now.
	void AddBlackBackground();
	// Side by side, with their middles on the card's bottom edge.
	std::vector<UITextButton*> AddButtons(const std::vector<MenuButton>& aButtons);
	UITextButton* AddButton(const MenuButton& button, double x, double y);
	// In the card's ink, and smaller where it would not fit its box.
	TextObject* AddText(const std::string& sText, int iSize, const display::Rectangle& box,
						const std::string& sAlign = "center");
	// Anything else, at its place.
	template <class T> T* Put(const Ref<T>& thing, double x, double y)
	{
		thing->setPosition(x, y);
		addChild(thing);
		return thing;
	}

	// The ghost drops what he is given while he speaks. These wait for him, as long as the menu is open.
	void Say(std::string sText, Action onDismissed = {});
	void Ask(std::string sQuestion, Action onYes, Action onNo = {});

	std::string m_sMenuName;
	bool m_bShowing = false;
	Action m_pExitClickCallback; // takes the menu off the stack
	double m_fFrameWidth = 0, m_fFrameHeight = 0;
	Weak<HeaderBar> m_pHeader;
	Weak<TouchButton> m_pExitButton;

private:
	void Answered(Action onYes, Action onNo, int iAnswer);

	Weak<Sprite> m_blackRectangle;
	std::deque<Action> m_aUnspoken;
};
