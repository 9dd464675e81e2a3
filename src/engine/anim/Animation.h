#pragma once

#include <vector>

#include <pugixml.hpp>

#include "engine/anim/Keyframe.h"
#include "platform/display/Node.h"

// The motion of one object, from a document of the authoring tool.
class Animation : public Object
{
public:
	explicit Animation(const pugi::xml_node& document);

	int GetDuration() const { return m_iDuration; }
	// Puts the object where it stands at a frame, -1 being the object as it was drawn. True when it isn't
	// shown there.
	bool ApplyAnimation(display::Node* pObject, double fFrame, const Vec2F& vOffset = {}) const;
	Vec2F GetRootPos() const { return m_aKeyFrames[0].m_vTrans; }
	// For an object of another size: its anchor in the middle, as high above the bottom as in the document.
	Vec2F DetermineAnchorOffset_CentreXUpFromBottom(const Vec2F& vSize) const;

private:
	Keyframe At(double fFrame) const;

	std::vector<Keyframe> m_aKeyFrames; // the first is the object as it was drawn
	int m_iDuration;
	Vec2F m_vGeomSize, m_vAnchorPoint;
};
