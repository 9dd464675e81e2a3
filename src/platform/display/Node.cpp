/*
 * Turns a node's position, pivot, scale, skew and rotation into one matrix, finds the node under a
 * point and delivers touches to listeners. The setters only mark the matrix as old, and it is
 * worked out when next asked for. Touch listeners are kept in the node, frame listeners in a
 * shared registry, and both draw their numbers from one counter.
 */
#include "platform/display/Node.h"

#include "platform/display/Container.h"
#include "platform/display/Stage.h"
#include "platform/display/Touch.h"

using namespace display;

Node::~Node() = default;

const Matrix& Node::transformationMatrix() const
{
	if (!m_bMatrixOld)
		return m_Matrix;
	m_bMatrixOld = false;
	double a = m_fScaleX, b = 0, c = 0, d = m_fScaleY;
	if (m_fSkewX != 0 || m_fSkewY != 0) {
		a = m_fScaleX * std::cos(m_fSkewY), b = m_fScaleX * std::sin(m_fSkewY);
		c = -m_fScaleY * std::sin(m_fSkewX), d = m_fScaleY * std::cos(m_fSkewX);
	}
	if (m_fRotation != 0) {
		double s = std::sin(m_fRotation), o = std::cos(m_fRotation);
		// The old a and c are still needed for b and d, so the new ones wait in a1 and c1.
		double a1 = a * o - b * s, c1 = c * o - d * s;
		b = a * s + b * o, d = c * s + d * o;
		a = a1, c = c1;
	}
	// The shift puts the pivot at the node's position: with x = 100, pivot 10 and scale 2 it is
	// 80, and 10 * 2 + 80 is 100 again.
	m_Matrix = {a, b, c, d, m_fX - m_fPivotX * a - m_fPivotY * c, m_fY - m_fPivotX * b - m_fPivotY * d};
	return m_Matrix;
}

void Node::setTransformationMatrix(const Matrix& m)
{
	// The matrix cannot tell a pivot from a shift, so the pivot is given up and the whole shift
	// becomes the position.
	m_fPivotX = m_fPivotY = 0;
	m_fX = m.tx, m_fY = m.ty;
	m_fRotation = 0;
	m_fSkewY = std::atan2(m.b, m.a);
	m_fSkewX = std::atan2(-m.c, m.d);
	// A right angle between the axes is a rotation, which callers then read back as one.
	if (std::abs(m_fSkewX - m_fSkewY) < 1e-9)
		m_fRotation = m_fSkewX, m_fSkewX = m_fSkewY = 0;
	m_fScaleX = std::hypot(m.a, m.b);
	m_fScaleY = std::hypot(m.c, m.d);
	// The given matrix is kept as it is, so no rounding from the angles gets in until a setter
	// changes something.
	m_Matrix = m;
	m_bMatrixOld = false;
	m_bPlaceOld = true;
	Changed();
}

Node* Node::root()
{
	Node* p = this;
	while (p->parent())
		p = p->parent();
	return p;
}

Stage* Node::stage() { return Stage::Exists() && root() == Stage::Instance() ? Stage::Instance() : nullptr; }

Point Node::localToGlobal(double x, double y) const { return matrixTo(nullptr).apply(x, y); }
Point Node::globalToLocal(double x, double y) const { return matrixTo(nullptr).inverted().apply(x, y); }

Node* Node::hitTest(double x, double y, bool bForTouch)
{
	if (bForTouch && (!m_bVisible || !m_bTouchable))
		return nullptr;
	return localBounds().contains(x, y) ? this : nullptr;
}

static int NextListener()
{
	static int s_iListener = 0;
	return ++s_iListener;
}

int Node::addTouchListener(TouchListener listener)
{
	if (!m_pTouchListeners)
		m_pTouchListeners = std::make_unique<std::vector<std::pair<int, TouchListener>>>();
	m_pTouchListeners->emplace_back(NextListener(), std::move(listener));
	return m_pTouchListeners->back().first;
}

void Node::removeTouchListener(int iListener)
{
	if (m_pTouchListeners)
		std::erase_if(*m_pTouchListeners, [&](const auto& entry) { return entry.first == iListener; });
}

int Node::addFrameListener(FrameListener listener)
{
	int iListener = NextListener();
	FrameListeners::Instance()->Add(iListener, this, std::move(listener));
	return iListener;
}

void Node::removeFrameListener(int iListener) { FrameListeners::Instance()->Remove(iListener); }

void Node::dispatch(TouchEvent& event)
{
	// The list is made with the first listener, and dispose drops it.
	if (!m_pTouchListeners)
		return;
	// A listener may remove itself and others; one that was removed meanwhile is no longer called.
	std::vector<std::pair<int, TouchListener>> aListeners = *m_pTouchListeners;
	// A listener added during the loop is not in the copy and waits for the next event.
	for (auto& [iListener, listener] : aListeners) {
		// The live list is looked up each time, and it may be gone altogether if a listener has
		// disposed of the node.
		bool bStill =
			m_pTouchListeners && std::any_of(m_pTouchListeners->begin(), m_pTouchListeners->end(),
											 [&, id = iListener](const auto& e) { return e.first == id; });
		if (bStill && !event.stoppedAtOnce())
			listener(event);
	}
}

void Node::dispose()
{
	m_pTouchListeners = nullptr;
	if (FrameListeners::Exists())
		FrameListeners::Instance()->RemoveAllOf(this);
	removeFromParent();
}
