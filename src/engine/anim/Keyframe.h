#pragma once

#include "engine/utility/Vec2F.h"

// How an object stands from one frame of a motion on.
struct Keyframe
{
	int m_iFrameIndex = -1; // -1 for the object as it was drawn
	Vec2F m_vTrans, m_vScale{1, 1};
	double m_fRot = 0;	   // degrees
	bool m_bBlank = false; // not shown
};
