/*
 * Keeps a drawn picture and shows it as an image where the given matrix puts it. Each render
 * compares the matrix with the last one seen, lets make draw the picture again if it no longer
 * serves, and passes it to the painter. make draws at the stored scale, and the image is scaled
 * back by the same amount.
 */
#include "platform/display/Drawing.h"

#include "platform/display/Screen.h"

using namespace display;

static bool IsAbout(double a, double b) { return std::abs(a - b) <= 0.002 * std::abs(b); }

void Drawing::render(Painter& painter, const Matrix& here, float fAlpha, const Rectangle& area,
					 const Draw& draw)
{
	double fScaleX = std::hypot(here.a, here.b), fScaleY = std::hypot(here.c, here.d);
	if (area.isEmpty() || fScaleX <= 0 || fScaleY <= 0)
		return;
	bool bMoved = here.a != m_Seen.a || here.b != m_Seen.b || here.c != m_Seen.c || here.d != m_Seen.d ||
				  here.tx != m_Seen.tx || here.ty != m_Seen.ty;
	bool bRests = !m_pImage || !bMoved;
	m_Seen = here;
	bool bFits = IsAbout(m_fScaleX, fScaleX) && IsAbout(m_fScaleY, fScaleY);
	// Even in motion a picture is not magnified by more than half: made at scale 2, it is drawn
	// again beyond 3.
	bool bTooCoarse = fScaleX > m_fScaleX * 1.5 || fScaleY > m_fScaleY * 1.5;
	if (!m_pImage || m_bOld || m_iContext != Screen::Context() || bTooCoarse || (bRests && !bFits)) {
		m_fScaleX = fScaleX, m_fScaleY = fScaleY;
		make(area, draw);
		bFits = true;
	}
	// At rest its pixels lie on those of the screen. In motion it glides, and a further frame sees it come to
	// rest.
	Matrix place = here;
	if (!bRests)
		Node::Changed();
	else if (bFits && here.b == 0 && here.c == 0)
		place.tx = std::round(here.tx), place.ty = std::round(here.ty);
	// The image stores its own place and cannot see that the matrix handed to it differs, so it is
	// told that something moved.
	m_pImage->render(painter, place, fAlpha, true);
}

void Drawing::make(const Rectangle& area, const Draw& draw)
{
	// Starting on a whole pixel keeps the grid aligned: a left edge at -0.6 pixels starts at -1.
	double fLeft = std::floor(area.x * m_fScaleX), fTop = std::floor(area.y * m_fScaleY);
	auto size = [](double f) { return static_cast<int>(std::clamp(std::ceil(f), 1.0, 4096.0)); };
	int w = size(area.right() * m_fScaleX - fLeft), h = size(area.bottom() * m_fScaleY - fTop);
	Ref<Pixels> pixels = New<Pixels>(w, h);
	draw(*pixels, {m_fScaleX, 0, 0, m_fScaleY, -fLeft, -fTop});

	Texture* pTexture = m_pImage ? m_pImage->texture() : nullptr;
	if (m_iContext == Screen::Context() && pTexture && pTexture->width() == w && pTexture->height() == h)
		pTexture->upload(pixels);
	else {
		m_pImage = New<Image>(New<Texture>(pixels));
		pTexture = m_pImage->texture();
	}
	pTexture->releasePixels(); // drawn again when they are lost
	m_pImage->setPosition(fLeft / m_fScaleX, fTop / m_fScaleY);
	m_pImage->setScaleX(1 / m_fScaleX);
	m_pImage->setScaleY(1 / m_fScaleY);
	m_iContext = Screen::Context();
	m_bOld = false;
}
