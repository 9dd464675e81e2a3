#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/Tree.h"
#include "platform/display/Painter.h"

namespace display {
class Container;
class Stage;
class TouchEvent;

using TouchListener = std::function<void(TouchEvent&)>;
using FrameListener = std::function<void(double fSeconds)>;

// Anything that can stand in the display tree. Positions are in the parent's points, rotations in radians.
class Node : public TreeNode<Node, Container>
{
public:
	double x() const { return m_fX; }
	double y() const { return m_fY; }
	double pivotX() const { return m_fPivotX; }
	double pivotY() const { return m_fPivotY; }
	double scaleX() const { return m_fScaleX; }
	double scaleY() const { return m_fScaleY; }
	double skewX() const { return m_fSkewX; }
	double rotation() const { return m_fRotation; }
	double alpha() const { return m_fAlpha; }
	bool visible() const { return m_bVisible; }
	bool touchable() const { return m_bTouchable; }
	const std::string& name() const { return m_sName; }

	void setX(double v) { set(m_fX, v); }
	void setY(double v) { set(m_fY, v); }
	void setPosition(double x, double y) { set(m_fX, x), set(m_fY, y); }
	void setPivotX(double v) { set(m_fPivotX, v); }
	void setPivotY(double v) { set(m_fPivotY, v); }
	// From now on it is placed by its middle, and turns and grows about it. For what is not yet scaled or
	// turned.
	void centrePivot() { setPivotX(width() / 2), setPivotY(height() / 2); }
	void setScaleX(double v) { set(m_fScaleX, v); }
	void setScaleY(double v) { set(m_fScaleY, v); }
	void setScale(double v) { set(m_fScaleX, v), set(m_fScaleY, v); }
	void setSkewX(double v) { set(m_fSkewX, v); }
	void setSkewY(double v) { set(m_fSkewY, v); }
	void setRotation(double v) { set(m_fRotation, v); }
	void setAlpha(double v)
	{
		if (v != m_fAlpha)
			m_fAlpha = v, Changed();
	}
	void setVisible(bool b)
	{
		if (b != m_bVisible)
			m_bVisible = b, Changed();
	}
	void setTouchable(bool b) { m_bTouchable = b; }
	void setBlendMode(Blend eBlend) { m_eBlend = eBlend, Changed(); }
	void setName(std::string sName) { m_sName = std::move(sName); }

	const Matrix& transformationMatrix() const;
	void setTransformationMatrix(const Matrix& matrix);
	Point localToGlobal(double x, double y) const;
	Point globalToLocal(double x, double y) const;

	Node* root();
	Stage* stage(); // null while off the stage

	// The topmost node at a point of this node's space. With bForTouch invisible and untouchable ones do not
	// count; transparent ones do.
	virtual Node* hitTest(double x, double y, bool bForTouch = false);

	// A touch event climbs from the touched node to the root. Adding gives a number to remove by.
	int addTouchListener(TouchListener listener);
	void removeTouchListener(int iListener);
	// Once a displayed frame while the node is on the stage.
	int addFrameListener(FrameListener listener);
	void removeFrameListener(int iListener);

	// Frees what belongs to it and leaves the tree; harmless the second time.
	virtual void dispose();

	// Draws the node and what is in it, as `parent` places it. `bMoved`: something above has moved.
	virtual void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) = 0;
	// The text that a player reads here, and where it lies in the node's own space. Only texts have one.
	virtual std::string shownText(Rectangle& where) const { return {}; }

	// True once anything that may show has changed since the last drawn frame.
	static inline bool s_bChanged = true;
	static void Changed() { s_bChanged = true; }

protected:
	~Node() override;

	// The transformation to the screen's points, worked out anew only where something has moved.
	const Matrix& place(const Matrix& parent, bool& bMoved)
	{
		bMoved |= m_bPlaceOld;
		if (bMoved) {
			m_Place = transformationMatrix().then(parent);
			m_bPlaceOld = false;
		}
		return m_Place;
	}

private:
	friend class Container;
	friend class Stage;

	void set(double& fField, double fValue)
	{
		if (fField == fValue)
			return;
		fField = fValue;
		m_bMatrixOld = m_bPlaceOld = true;
		Changed();
	}
	void dispatch(TouchEvent& event);

	double m_fX = 0, m_fY = 0, m_fPivotX = 0, m_fPivotY = 0, m_fScaleX = 1, m_fScaleY = 1;
	double m_fSkewX = 0, m_fSkewY = 0, m_fRotation = 0, m_fAlpha = 1;
	mutable Matrix m_Matrix;
	Matrix m_Place;
	std::unique_ptr<std::vector<std::pair<int, TouchListener>>> m_pTouchListeners;
	std::string m_sName;

protected:
	Blend m_eBlend = Blend::Inherit;

private:
	mutable bool m_bMatrixOld = false;
	bool m_bPlaceOld = true, m_bVisible = true, m_bTouchable = true;
};
} // namespace display
