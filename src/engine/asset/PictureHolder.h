#pragma once

#include <functional>

#include "platform/base/Object.h"

class BitmapContainer;

// Takes a picture that may still be loading: the container hands itself over again, with the callback kept
// here, once the picture has arrived.
class PictureHolder : public Object
{
public:
	virtual void addChild(BitmapContainer* pContainer, std::function<void()> onAdded = {}) = 0;
	std::function<void()> m_pAddChildCallback;
};
