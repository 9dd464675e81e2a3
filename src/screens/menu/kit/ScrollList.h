#pragma once

#include "engine/sprite/Sprite.h"

struct ScrollListLayout
{
	double fWidth = 600, fHeight = 360;
	double fRowHeight = 90; // with the gap below it
};

// Rows of one height behind a window, which follow the finger and glide on a little. Only the rows in view
// exist. A thumb at the right edge tells where in the list they are.
class ScrollList : public Sprite
{
public:
	// Makes the row of that index, from its own (0, 0).
	using RowMaker = std::function<Ref<Sprite>(int iIndex)>;

	ScrollList(const ScrollListLayout& layout, int iCount, RowMaker makeRow);

	// Makes the rows anew, for a list that has changed; it stays where it is as far as it can.
	void SetCount(int iCount);
	// How much of the list lies above the window.
	double GetOffset() const { return m_fOffset; }
	void ScrollTo(double fOffset);

private:
	void onTouch(display::TouchEvent& event);
	void Glide(double fSeconds);
	void ShowRowsInView();
	double Length() const { return m_iCount * m_Layout.fRowHeight; }

	ScrollListLayout m_Layout;
	int m_iCount = 0;
	RowMaker m_MakeRow;
	Ref<Sprite> m_Strip, m_Thumb;
	std::map<int, Ref<Sprite>> m_Rows;

	double m_fOffset = 0, m_fLastOffset = 0;
	double m_fSpeed = 0;				// points a second
	std::optional<double> m_fGrabbedAt; // where in the list the finger holds it
};
