/*
 * Draws a room's picture and covers what the screen shows beyond its two ends. Show starts afresh
 * each time and is done when the picture is at least as wide as the screen. Otherwise ShowBeside
 * puts a second picture at both ends, or two End objects continue the picture itself by mirroring
 * and stretching.
 */
#include "world/house/room/look/RoomBackground.h"

#include "game/QMR.h"

// One end of the picture, with the margin beyond it. Lengths count from its edge: into the picture for what
// is taken, away from it for what is filled.
class RoomBackground::End
{
public:
	End(Sprite& background, const display::Texture& picture, double fEdge, double fMargin)
		: m_Background(background), m_Picture(picture), m_fEdge(fEdge), m_fMargin(fMargin)
	{}

	void Continue(const Margin& margin) const
	{
		// At most one less than the picture's width, so that the column at fMirrored, which is
		// drawn out below, still lies inside it.
		const double fHeight = m_Picture.height(),
					 fMirrored = std::min({margin.fMirrored, m_fMargin, m_Picture.width() - 1});
		if (fMirrored > 0)
			Fill({0, 0, fMirrored, fHeight}, {0, 0, fMirrored, fHeight});
		if (fMirrored < m_fMargin)
			Fill({fMirrored, 0, m_fMargin - fMirrored, fHeight}, {fMirrored, 0, 1, fHeight});
		// With 40 mirrored pixels and a margin of 100, copies start at 40 and 80, the last running
		// past the margin. With none mirrored the step would be zero and the loop endless.
		if (const double fTop = margin.fHedgeTop; fTop > 0 && fMirrored > 0)
			for (double x = fMirrored; x < m_fMargin; x += fMirrored)
				Fill({x, fTop, fMirrored, fHeight - fTop}, {0, fTop, fMirrored, fHeight - fTop});
	}

private:
	double Outwards() const { return m_fEdge > 0 ? 1 : -1; }

	void Fill(const display::Rectangle& place, display::Rectangle taken) const
	{
		const bool bRight = Outwards() > 0;
		if (bRight)
			taken.x = m_fEdge - taken.right();
		Ref<display::Image> image = New<display::Image>(New<display::Texture>(m_Picture, taken));
		// The negative scale flips the strip about its outer side, so that the picture's last
		// column meets itself at the edge.
		image->setPivotX(bRight ? taken.width : 0);
		image->setScaleX(-place.width / taken.width);
		image->setScaleY(place.height / taken.height);
		image->setPosition(m_fEdge + Outwards() * place.x, place.y);
		m_Background.addChild(image);
	}

	Sprite& m_Background;
	const display::Texture& m_Picture;
	double m_fEdge, m_fMargin;
};

// An opaque one is written without blending: nothing else in a frame covers as many pixels.
static display::Image* Fill(Graphics& graphics, const Ref<Pixels>& picture)
{
	return graphics.FillFromBitmapData(picture, {.bAtBack = false, .bOpaque = !picture->transparent()});
}

void RoomBackground::Show(const Ref<Pixels>& picture, const Margins& margins)
{
	graphics.clear();
	removeChildren();
	const display::Texture& shown = *Fill(graphics, picture)->texture();
	const double fWidth = shown.width(), fMargin = std::ceil((QMR::kiScreenWidth - fWidth) / 2);
	if (fMargin <= 0)
		return;
	if (margins.beside)
		return ShowBeside(margins.beside, fWidth, fMargin);
	End(*this, shown, 0, fMargin).Continue(margins.left);
	End(*this, shown, fWidth, fMargin).Continue(margins.right);
}

void RoomBackground::ShowBeside(const Ref<Pixels>& picture, double fRoomWidth, double fMargin)
{
	display::Image* pLeft = Fill(graphics, picture);
	// A picture 200 wide is stretched by 1.5 for a margin of 300; one wider than the margin keeps
	// its size and runs off the screen.
	const double fWidth = std::max(pLeft->texture()->width(), fMargin),
				 fStretch = fWidth / pLeft->texture()->width();
	pLeft->setX(-fWidth);
	pLeft->setScaleX(fStretch);
	Ref<display::Image> right = New<display::Image>(Ref<display::Texture>(pLeft->texture()));
	right->setBlendMode(display::Blend::None);
	right->setX(fRoomWidth + fWidth);
	right->setScaleX(-fStretch);
	addChild(right);
}
