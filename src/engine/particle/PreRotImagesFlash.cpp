/*
 * Draws all turned copies of a picture once, so that later an angle only has to be mapped to an
 * index.
 */
#include "engine/particle/PreRotImagesFlash.h"

#include <numbers>

#include "platform/classic/Bitmap.h"

using display::Matrix;

PreRotImagesFlash::PreRotImagesFlash(const Ref<Pixels>& source, int iFrames)
{
	Ref<classic::Bitmap> picture = New<classic::Bitmap>(source);
	double x = source->width() / 2, y = source->height() / 2; // the middle pixel, whole
	for (int i = 0; i < std::max(1, iFrames); ++i) {
		images.push_back(New<Pixels>(source->width(), source->height()));
		// Of 8 frames, number 2 is turned by 90 degrees.
		Matrix turn = Matrix::rotation(2 * std::numbers::pi * i / iFrames);
		picture->drawInto(*images.back(),
						  Matrix::translation(-x, -y).then(turn).then(Matrix::translation(x, y)));
	}
}

const Ref<Pixels>& PreRotImagesFlash::getImage(double fDegrees) const
{
	int iFrames = static_cast<int>(images.size());
	int iFrame = static_cast<int>(fDegrees * iFrames / 360) % iFrames;
	// The remainder keeps its sign: with 8 frames, -90 degrees gives -2, which becomes 6, the
	// image for 270.
	return images[iFrame < 0 ? iFrame + iFrames : iFrame];
}
