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

	void Continue(double fMirrored) const
	{
		const double fHeight = m_Picture.height();
		fMirrored = std::min({fMirrored, m_fMargin, m_Picture.width() - 1});
		if (fMirrored > 0)
			Fill({0, 0, fMirrored, fHeight}, {0, 0, fMirrored, fHeight});
		if (fMirrored < m_fMargin)
			Fill({fMirrored, 0, m_fMargin - fMirrored, fHeight}, {fMirrored, 0, 1, fHeight});
	}

	void ContinueSideWall() const
	{
		constexpr double kfCornice = 6, kfWallFoot = 572, kfSlope = 1.63;
		const double fSkirting = m_Picture.height() - kfWallFoot;
		Fill({0, 0, m_fMargin, kfCornice}, {0, kfCornice, 1, 1});
		Fill({0, kfCornice, m_fMargin, kfWallFoot - kfCornice}, {0, kfCornice, 1, kfWallFoot - kfCornice});
		Fill({0, kfWallFoot, m_fMargin, fSkirting}, {0, kfWallFoot - 1, 1, 1});
		const double fLength = std::hypot(fSkirting / kfSlope, fSkirting);
		Fill({0, kfWallFoot, fLength, fSkirting}, {0, kfWallFoot, 1, fSkirting})
			->setSkewY(Outwards() * std::atan(kfSlope));
	}

private:
	double Outwards() const { return m_fEdge > 0 ? 1 : -1; }

	display::Image* Fill(const display::Rectangle& place, display::Rectangle taken) const
	{
		const bool bRight = Outwards() > 0;
		if (bRight)
			taken.x = m_fEdge - taken.right();
		Ref<display::Image> image = New<display::Image>(New<display::Texture>(m_Picture, taken));
		image->setPivotX(bRight ? taken.width : 0);
		image->setScaleX(-place.width / taken.width);
		image->setScaleY(place.height / taken.height);
		image->setPosition(m_fEdge + Outwards() * place.x, place.y);
		m_Background.addChild(image);
		return image;
	}

	Sprite& m_Background;
	const display::Texture& m_Picture;
	double m_fEdge, m_fMargin;
};

// An opaque one is written without blending: nothing else in a frame covers as many pixels.
void RoomBackground::Show(const Ref<Pixels>& picture, const Margins& margins)
{
	graphics.clear();
	removeChildren();
	const display::Texture& shown =
		*graphics.FillFromBitmapData(picture, {.bOpaque = !picture->transparent()})->texture();
	const double fMargin = std::ceil((QMR::kiScreenWidth - shown.width()) / 2);
	if (fMargin <= 0)
		return;
	const End left(*this, shown, 0, fMargin), right(*this, shown, shown.width(), fMargin);
	if (margins.bIndoors) {
		left.ContinueSideWall();
		right.ContinueSideWall();
	} else {
		left.Continue(margins.fMirroredLeft);
		right.Continue(margins.fMirroredRight);
	}
}
