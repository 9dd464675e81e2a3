/*
 * Holds what display nodes share: place, mask, filters, listeners and two ways of being drawn.
 * draw() goes through cairo and nests, with the filters around the mask and the mask around
 * drawContent(). render() goes to the screen and takes that path only when a filter, or a mask
 * that is no upright rectangle, asks for it; the result is then held in m_pWhole. Setters that
 * alter the look call Changed(), which renews such pictures on the way up to the root.
 */
#include "platform/classic/Node.h"

#include <cairo.h>

#include <numbers>

#include "platform/classic/Root.h"
#include "platform/classic/Sprite.h"

using namespace classic;

Node::~Node()
{
	if (m_pMask)
		m_pMask->m_pMasked = nullptr;
}

void Node::Changed()
{
	display::Node::Changed();
	for (Node* p = this; p; p = p->parent()) {
		if (p->m_pWhole)
			p->m_pWhole->Renew();
		// A mask shows through the node it masks, which may sit elsewhere in the tree, so that
		// node's picture is renewed too.
		if (p->m_pMasked && p->m_pMasked->m_pWhole)
			p->m_pMasked->m_pWhole->Renew();
	}
}

// Builds the matrix anew from scale, then rotation, and keeps only the offset of the old one; a
// slant given by setMatrix() is lost here.
void Node::turn()
{
	Matrix m = Matrix::scaling(m_fScaleX, m_fScaleY);
	if (m_fRotation != 0)
		m = m.then(Matrix::rotation(m_fRotation * std::numbers::pi / 180));
	m.tx = m_Matrix.tx, m.ty = m_Matrix.ty;
	m_Matrix = m;
	Changed();
}

void Node::setMatrix(const Matrix& m)
{
	m_Matrix = m;
	m_fScaleX = std::hypot(m.a, m.b);
	// The determinant's sign goes into scaleY: a = -1, d = 1 reads as scale 1, -1 turned by 180
	// degrees, which is the same mirroring. The division needs a scaleX other than 0.
	m_fScaleY = m_fScaleX != 0 ? (m.a * m.d - m.b * m.c) / m_fScaleX : std::hypot(m.c, m.d);
	m_fRotation = std::atan2(m.b, m.a) * 180 / std::numbers::pi;
	Changed();
}

void Node::setVisible(bool b)
{
	m_bVisible = b;
	Changed();
	if (!b)
		Root::Hidden(this);
}

void Node::setMask(Node* pMask)
{
	if (m_pMask)
		m_pMask->m_pMasked = nullptr;
	m_pMask = pMask;
	if (m_pMask)
		m_pMask->m_pMasked = this;
	Changed();
}

int Node::addEventListener(EventType eType, Listener listener)
{
	static int s_iListener = 0;
	if (!m_pListeners)
		m_pListeners = std::make_unique<std::vector<Entry>>();
	m_pListeners->push_back({++s_iListener, eType, std::move(listener)});
	return s_iListener;
}

void Node::removeEventListener(int iListener)
{
	if (m_pListeners)
		std::erase_if(*m_pListeners, [&](const Entry& entry) { return entry.iListener == iListener; });
}

void Node::dispatchEvent(Event& event)
{
	// The way up is settled first: a listener may take the tree apart.
	std::vector<Ref<Node>> aWay;
	for (Node* p = this; p; p = p->parent())
		aWay.push_back(p);
	for (Node* p : aWay) {
		if (!p->m_pListeners)
			continue;
		// A copy is walked because a listener may add or remove others; one added during the event
		// is not called for it at this node.
		for (Entry& entry : std::vector(*p->m_pListeners)) {
			// One that was removed meanwhile is no longer called.
			auto& aNow = *p->m_pListeners;
			bool bStill = std::any_of(aNow.begin(), aNow.end(),
									  [&](auto& e) { return e.iListener == entry.iListener; });
			if (entry.eType == event.type() && bStill && !event.stoppedAtOnce())
				entry.listener(event);
		}
		if (event.stopped())
			return;
	}
}

bool Node::wantsMouse() const
{
	if (m_pListeners)
		for (const Entry& entry : *m_pListeners)
			if (entry.eType <= EventType::Click)
				return true;
	return parent() && parent()->wantsMouse();
}

bool Node::hitTestPoint(double x, double y) const
{
	return matrixTo(nullptr).bounds(localBounds()).contains(x, y);
}

void Node::drawInto(Pixels& pixels, const Matrix& m) const
{
	cairo_surface_t* pSurface = pixels.CreateSurface();
	cairo_t* pCairo = cairo_create(pSurface);
	cairo_matrix_t matrix{m.a, m.b, m.c, m.d, m.tx, m.ty};
	if (m.a * m.d != m.b * m.c) {
		cairo_set_matrix(pCairo, &matrix);
		drawWhole(pCairo, 1);
	}
	cairo_destroy(pCairo);
	cairo_surface_destroy(pSurface);
}

void Node::draw(cairo_t* pCairo, double fAlpha) const
{
	if (!m_bVisible || m_pMasked || m_fAlpha <= 0 || m_Matrix.a * m_Matrix.d == m_Matrix.b * m_Matrix.c)
		return;
	cairo_save(pCairo);
	cairo_matrix_t matrix{m_Matrix.a, m_Matrix.b, m_Matrix.c, m_Matrix.d, m_Matrix.tx, m_Matrix.ty};
	cairo_transform(pCairo, &matrix);
	drawWhole(pCairo, fAlpha * m_fAlpha);
	cairo_restore(pCairo);
}

void Node::drawWhole(cairo_t* pCairo, double fAlpha) const
{
	// Filters come after the mask and so work on the shape already cut out.
	if (m_aFilters.empty())
		drawMasked(pCairo, fAlpha);
	else
		drawFiltered(pCairo, m_aFilters, [&](cairo_t* p) { drawMasked(p, fAlpha); });
}

void Node::drawMasked(cairo_t* pCairo, double fAlpha) const
{
	if (!m_pMask)
		return drawContent(pCairo, fAlpha);
	cairo_push_group(pCairo);
	drawContent(pCairo, fAlpha);
	cairo_pattern_t* pContent = cairo_pop_group(pCairo);
	// Only the mask's coverage matters, so its group holds alpha alone. It is drawn by
	// drawContent() at full strength: its own alpha, filters and visibility don't count. A mask
	// squashed flat leaves the group empty, and nothing shows.
	cairo_push_group_with_content(pCairo, CAIRO_CONTENT_ALPHA);
	Matrix m = m_pMask->matrixTo(this);
	cairo_matrix_t matrix{m.a, m.b, m.c, m.d, m.tx, m.ty};
	if (m.a * m.d != m.b * m.c) {
		cairo_transform(pCairo, &matrix);
		m_pMask->drawContent(pCairo, 1);
	}
	cairo_pattern_t* pMask = cairo_pop_group(pCairo);
	cairo_set_source(pCairo, pContent);
	cairo_mask(pCairo, pMask);
	cairo_pattern_destroy(pContent);
	cairo_pattern_destroy(pMask);
}

void Node::drawFiltered(cairo_t* pCairo, const Filters& filters, const std::function<void(cairo_t*)>& draw)
{
	cairo_matrix_t place;
	cairo_get_matrix(pCairo, &place);
	cairo_save(pCairo);
	cairo_identity_matrix(pCairo);
	double l, t, r, b;
	cairo_clip_extents(pCairo, &l, &t, &r, &b);
	// Starting on a whole pixel keeps the picture from being resampled when it is painted back. A
	// clip from 10.5 to 20.2 gives l = 10 and a width of 11.
	l = std::floor(l), t = std::floor(t);
	Pixels pixels(static_cast<int>(std::ceil(r - l)), static_cast<int>(std::ceil(b - t)));
	if (pixels.width() > 0 && pixels.height() > 0) {
		cairo_surface_t* pSurface = pixels.CreateSurface();
		cairo_t* pOwn = cairo_create(pSurface);
		cairo_translate(pOwn, -l, -t);
		cairo_transform(pOwn, &place);
		draw(pOwn);
		cairo_destroy(pOwn);
		ApplyFilters(pixels, filters, std::hypot(place.xx, place.yx), std::hypot(place.xy, place.yy));
		cairo_surface_mark_dirty(pSurface);
		cairo_set_source_surface(pCairo, pSurface, l, t);
		cairo_paint(pCairo);
		cairo_surface_destroy(pSurface);
	}
	cairo_restore(pCairo);
}

void Node::render(display::Painter& painter, const Matrix& parent, float fAlpha)
{
	if (!m_bVisible || m_pMasked || m_fAlpha <= 0)
		return;
	Matrix here = m_Matrix.then(parent);
	fAlpha *= std::min(1.f, static_cast<float>(m_fAlpha));
	if (!m_pMask && m_aFilters.empty())
		return renderContent(painter, here, fAlpha);

	std::optional<Rectangle> mask = m_pMask && m_aFilters.empty() ? m_pMask->asRectangle() : std::nullopt;
	// Takes the mask's space to the painter's. Without b and c its rectangle stays upright, and a
	// clip does the masking with no picture in between.
	Matrix m = mask ? m_pMask->matrixTo(this).then(here) : here;
	if (mask && m.b == 0 && m.c == 0) {
		std::optional<Rectangle> outer;
		if (painter.clip())
			outer = *painter.clip();
		Rectangle clip = outer ? m.bounds(*mask).intersection(*outer) : m.bounds(*mask);
		painter.setClip(&clip);
		if (!clip.isEmpty())
			renderContent(painter, here, fAlpha);
		painter.setClip(outer ? &*outer : nullptr);
		return;
	}
	if (!m_pWhole)
		m_pWhole = std::make_unique<display::Drawing>();
	Rectangle area = localBounds();
	double fReach = Reach(m_aFilters);
	// Filters draw past the bounds: with a reach of 5, bounds of 100 by 40 at 0, 0 become 110 by
	// 50 at -5, -5.
	area = {area.x - fReach, area.y - fReach, area.width + 2 * fReach, area.height + 2 * fReach};
	m_pWhole->render(painter, here, fAlpha, area,
					 [this](Pixels& pixels, const Matrix& m) { drawInto(pixels, m); });
}
