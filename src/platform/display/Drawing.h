#pragma once

#include <functional>

#include "platform/display/Image.h"

namespace display {
// What is drawn with cairo shows as a texture. It is made when it is first seen, as fine as the screen shows
// it, and made anew once it has changed, or has come to rest at another size, or the graphics context was
// lost.
class Drawing
{
public:
	// Draws into the pixels through the matrix.
	using Draw = std::function<void(Pixels&, const Matrix&)>;

	void Renew() { m_bOld = true; }
	void free() { m_pImage = nullptr; }
	// `area` is what the drawing covers in its own space, which `here` places on the screen.
	void render(Painter& painter, const Matrix& here, float fAlpha, const Rectangle& area, const Draw& draw);

private:
	void make(const Rectangle& area, const Draw& draw);

	Ref<Image> m_pImage;
	Matrix m_Seen;
	double m_fScaleX = 0, m_fScaleY = 0;
	int m_iContext = 0;
	bool m_bOld = true;
};
} // namespace display
