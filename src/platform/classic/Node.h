#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "platform/classic/Event.h"
#include "platform/display/Drawing.h"
#include "platform/picture/Filter.h"

typedef struct _cairo cairo_t;

namespace classic {
using display::Matrix;
using display::Point;
using display::Rectangle;

class Sprite;

// Anything in the classic display tree. That tree lives above the game's picture, where the player types, and
// off the screen, where portraits and walls are drawn into pixels. Rotations are in degrees.
class Node : public TreeNode<Node, Sprite>
{
public:
	double x() const { return m_Matrix.tx; }
	double y() const { return m_Matrix.ty; }
	double scaleX() const { return m_fScaleX; }
	double scaleY() const { return m_fScaleY; }
	double rotation() const { return m_fRotation; }
	double alpha() const { return m_fAlpha; }
	bool visible() const { return m_bVisible; }

	void setX(double v) { m_Matrix.tx = v, Changed(); }
	void setY(double v) { m_Matrix.ty = v, Changed(); }
	void setPosition(double x, double y) { m_Matrix.tx = x, m_Matrix.ty = y, Changed(); }
	void setScaleX(double v) { m_fScaleX = v, turn(); }
	void setScaleY(double v) { m_fScaleY = v, turn(); }
	void setScale(double v) { m_fScaleX = m_fScaleY = v, turn(); }
	void setRotation(double v) { m_fRotation = v, turn(); }
	void setAlpha(double v) { m_fAlpha = v, Changed(); }
	void setVisible(bool b);
	const Matrix& transformationMatrix() const { return m_Matrix; }
	void setMatrix(const Matrix& matrix);

	// Shows only where the mask is drawn; the mask itself no longer shows. Null takes it off.
	void setMask(Node* pMask);
	Node* mask() const { return m_pMask; }
	virtual void setFilters(Filters filters) { m_aFilters = std::move(filters), Changed(); }
	const Filters& filters() const { return m_aFilters; }

	// Without it the mouse goes through to what lies below; children still take it.
	void setMouseEnabled(bool b) { m_bMouseEnabled = b; }
	bool mouseEnabled() const { return m_bMouseEnabled; }
	// Adding gives a number to remove by.
	int addEventListener(EventType eType, Listener listener);
	void removeEventListener(int iListener);
	// Sends the event to this node and what lies above it.
	void dispatchEvent(Event& event);
	// True when somebody from here up wants to hear of the mouse.
	virtual bool wantsMouse() const;

	// Whether the point, in the root's space, lies inside its bounds.
	bool hitTestPoint(double x, double y) const;

	// Draws what it shows into the pixels, in its own coordinates through the matrix: its own place, alpha
	// and visibility don't count.
	void drawInto(Pixels& pixels, const Matrix& matrix = {}) const;
	void draw(cairo_t* pCairo, double fAlpha) const;
	// Shows it on the screen.
	void render(display::Painter& painter, const Matrix& parent, float fAlpha);

	// The node under a point of this one's space that the mouse goes to; null when nothing is drawn there.
	virtual Node* mouseTarget(double x, double y) = 0;

protected:
	~Node() override;

	void Changed();
	virtual void drawContent(cairo_t* pCairo, double fAlpha) const = 0;
	virtual void renderContent(display::Painter& painter, const Matrix& here, float fAlpha) = 0;
	// When it is one upright rectangle, which makes the cheapest of masks.
	virtual std::optional<Rectangle> asRectangle() const { return {}; }
	// Draws in pixels of their own, so that the filters can be applied.
	static void drawFiltered(cairo_t* pCairo, const Filters& filters,
							 const std::function<void(cairo_t*)>& draw);

	Filters m_aFilters;

private:
	friend class Sprite;

	void turn();
	void drawMasked(cairo_t* pCairo, double fAlpha) const;
	void drawWhole(cairo_t* pCairo, double fAlpha) const;

	struct Entry
	{
		int iListener;
		EventType eType;
		Listener listener;
	};

	Matrix m_Matrix;
	double m_fScaleX = 1, m_fScaleY = 1, m_fRotation = 0, m_fAlpha = 1;
	Ref<Node> m_pMask;
	Weak<Node> m_pMasked; // what this one is the mask of
	std::unique_ptr<std::vector<Entry>> m_pListeners;
	std::unique_ptr<display::Drawing>
		m_pWhole; // everything inside as one picture, where a mask or filter asks for it
	bool m_bVisible = true, m_bMouseEnabled = true;
};
} // namespace classic
