#pragma once

#include "platform/picture/Pixels.h"

// One picture turned in equal steps around the whole circle, for particles that turn without being drawn
// anew.
class PreRotImagesFlash : public Object
{
public:
	PreRotImagesFlash(const Ref<Pixels>& source, int iFrames);
	const Ref<Pixels>& getImage(double fDegrees) const;

private:
	std::vector<Ref<Pixels>> images;
};
