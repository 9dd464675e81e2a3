/*
 * Moves a strip of rows behind a clipped window. Drags and gliding both end in ScrollTo(), which
 * limits the offset, places strip and thumb, and has ShowRowsInView() make the rows that are
 * missing and dispose of those out of view. Glide() measures the speed during a drag and lets it
 * run down afterwards.
 */
#include "screens/menu/kit/ScrollList.h"

#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/RoundedBox.h"
#include "engine/widgets/TextLook.h"

static constexpr double kfScrollThumbWidth = 8, kfScrollThumbHeight = 48;

ScrollList::ScrollList(const ScrollListLayout& layout, int iCount, RowMaker makeRow)
	: m_Layout(layout),
	  m_MakeRow(std::move(makeRow)),
	  m_Strip(New<Sprite>()),
	  m_Thumb(New<RoundedBox>(kfScrollThumbWidth, kfScrollThumbHeight, 4, TextLook::kuiOutline, 1,
							  TextLook::kuiColour))
{
	setClipRect(display::Rectangle{0, 0, layout.fWidth, layout.fHeight});
	addChild(New<ColouredPoly>(0, 0, layout.fWidth, layout.fHeight, 0, 0)); // the gaps can be grabbed too
	addChild(m_Strip);
	addChild(m_Thumb);
	addTouchListener(Bind(this, &ScrollList::onTouch));
	addFrameListener(Bind(this, &ScrollList::Glide));
	SetCount(iCount);
}

void ScrollList::SetCount(int iCount)
{
	m_iCount = iCount;
	for (auto& [iIndex, row] : std::exchange(m_Rows, {}))
		row->dispose();
	ScrollTo(m_fOffset);
}

void ScrollList::ScrollTo(double fOffset)
{
	// A list shorter than the window gives 0: it can't scroll, and the thumb is hidden, which also
	// avoids dividing by 0 below.
	double fMax = std::max(Length() - m_Layout.fHeight, 0.0);
	m_fOffset = std::clamp(fOffset, 0.0, fMax);
	m_Strip->setY(-std::round(m_fOffset));
	m_Thumb->setVisible(fMax > 0);
	if (fMax > 0)
		m_Thumb->setPosition(m_Layout.fWidth - kfScrollThumbWidth,
							 m_fOffset / fMax * (m_Layout.fHeight - kfScrollThumbHeight));
	ShowRowsInView();
}

void ScrollList::ShowRowsInView()
{
	int iFirst = int(m_fOffset / m_Layout.fRowHeight);
	// One past the last row in view. At offset 100, with a window of 360 and rows of 90, rows 1 to
	// 5 are made.
	int iEnd = std::min(int(std::ceil((m_fOffset + m_Layout.fHeight) / m_Layout.fRowHeight)), m_iCount);
	// The row under the finger carries its touch, so none goes during a drag.
	std::erase_if(m_Rows, [&](auto& entry) {
		bool bGone = !m_fGrabbedAt && (entry.first < iFirst || entry.first >= iEnd);
		if (bGone)
			entry.second->dispose();
		return bGone;
	});
	for (int i = iFirst; i < iEnd; ++i)
		if (Ref<Sprite>& row = m_Rows[i]; !row) {
			row = m_MakeRow(i);
			row->setY(i * m_Layout.fRowHeight);
			m_Strip->addChild(row);
		}
}

void ScrollList::onTouch(display::TouchEvent& event)
{
	if (const display::Touch* pTouch = event.getTouch(this, display::Phase::Moved)) {
		// Counted from where the touch began. At offset 100 a touch at y 200 holds the list at
		// 300; moved up to 150, it scrolls to 150.
		if (!m_fGrabbedAt)
			m_fGrabbedAt = m_fOffset + globalToLocal(pTouch->fBeganX, pTouch->fBeganY).y;
		ScrollTo(*m_fGrabbedAt - pTouch->location(this).y);
	} else if (event.getTouch(this, display::Phase::Began)) {
		m_fGrabbedAt.reset();
		m_fSpeed = 0;
	} else if (event.getTouch(this, display::Phase::Ended)) {
		m_fGrabbedAt.reset();
		// Clears away the rows that were kept during the drag.
		ShowRowsInView();
	}
}

// While held, the speed is averaged with the one before, which smooths out jerks. After that it
// shrinks by a factor that depends on the time passed and not on the frame rate, to about 37% in
// 0.2 seconds.
void ScrollList::Glide(double fSeconds)
{
	constexpr double kfBrake = 5, kfAtRest = 10;
	if (m_fGrabbedAt && fSeconds > 0)
		m_fSpeed = (m_fSpeed + (m_fOffset - m_fLastOffset) / fSeconds) / 2;
	else if (std::abs(m_fSpeed *= std::exp(-kfBrake * fSeconds)) > kfAtRest)
		ScrollTo(m_fOffset + m_fSpeed * fSeconds);
	m_fLastOffset = m_fOffset;
}
