/*
 * Turns a motion document into a list of absolute poses and sets a display object to the pose of a
 * given frame. The constructor resolves the keyframes against the drawn pose in slot 0, so At just
 * picks a pose or blends two neighbours, and ApplyAnimation makes one matrix of the result.
 */
#include "engine/anim/Animation.h"

#include <cstring>
#include <numbers>

#include "engine/utility/MathsHelper.h"

// The documents use prefixes of their own choice for their namespaces.
static bool IsNamed(const pugi::xml_node& node, const char* pName)
{
	const char* pColon = std::strchr(node.name(), ':');
	return std::strcmp(pColon ? pColon + 1 : node.name(), pName) == 0;
}

static pugi::xml_node Child(const pugi::xml_node& node, const char* pName)
{
	return node.find_child([&](const pugi::xml_node& child) { return IsNamed(child, pName); });
}

static Vec2F Pair(const pugi::xml_node& node, const char* pX, const char* pY)
{
	return {node.attribute(pX).as_double(), node.attribute(pY).as_double()};
}

Animation::Animation(const pugi::xml_node& document) : m_iDuration(document.attribute("duration").as_int())
{
	pugi::xml_node source = Child(Child(document, "source"), "Source");
	m_vGeomSize = Pair(Child(Child(source, "dimensions"), "Rectangle"), "width", "height");
	m_vAnchorPoint =
		m_vGeomSize.Multiply(Pair(Child(Child(source, "transformationPoint"), "Point"), "x", "y"));

	const Keyframe drawn{-1, Pair(source, "x", "y"), Pair(source, "scaleX", "scaleY"),
						 source.attribute("rotation").as_double()};
	m_aKeyFrames.push_back(drawn);
	for (const pugi::xml_node& node : document.children()) {
		if (!IsNamed(node, "Keyframe"))
			continue;
		// What a keyframe doesn't say stays as it was; what it says counts from the object as it was drawn.
		Keyframe key = m_aKeyFrames.back();
		key.m_iFrameIndex = node.attribute("index").as_int();
		// Unlike the rest of the pose this isn't carried over: a keyframe without the attribute is
		// shown again.
		key.m_bBlank = std::strcmp(node.attribute("blank").value(), "true") == 0;
		// With the object drawn at x 100, keyframes saying 20 and then 30 stand at 120 and 130,
		// not 150.
		if (auto a = node.attribute("x"))
			key.m_vTrans.x = drawn.m_vTrans.x + a.as_double();
		if (auto a = node.attribute("y"))
			key.m_vTrans.y = drawn.m_vTrans.y + a.as_double();
		if (auto a = node.attribute("scaleX"))
			key.m_vScale.x = drawn.m_vScale.x * a.as_double();
		if (auto a = node.attribute("scaleY"))
			key.m_vScale.y = drawn.m_vScale.y * a.as_double();
		if (auto a = node.attribute("rotation"))
			key.m_fRot = drawn.m_fRot + a.as_double();
		m_aKeyFrames.push_back(key);
	}
}

Keyframe Animation::At(double fFrame) const
{
	if (fFrame == -1)
		return m_aKeyFrames[0];
	// An interval takes in its start but not its end, so two keyframes of one index match nothing
	// and the division never meets zero. Between keyframes 10 and 20, frame 15 gives t = 0.5.
	for (size_t i = 1; i + 1 < m_aKeyFrames.size(); ++i) {
		const Keyframe &from = m_aKeyFrames[i], &to = m_aKeyFrames[i + 1];
		if (fFrame < from.m_iFrameIndex || fFrame >= to.m_iFrameIndex)
			continue;
		double t = (fFrame - from.m_iFrameIndex) / (to.m_iFrameIndex - from.m_iFrameIndex);
		Keyframe key = from;
		MathsHelper::LerpVec2F(from.m_vTrans, to.m_vTrans, key.m_vTrans, t);
		MathsHelper::LerpVec2F(from.m_vScale, to.m_vScale, key.m_vScale, t);
		key.m_fRot = MathsHelper::Lerp(from.m_fRot, to.m_fRot, t);
		return key;
	}
	return m_aKeyFrames.back();
}

bool Animation::ApplyAnimation(display::Node* pObject, double fFrame, const Vec2F& vOffset) const
{
	using display::Matrix;
	Keyframe key = At(fFrame);
	Vec2F vAnchor = m_vAnchorPoint.Add(vOffset);
	// The anchor goes to the origin first, so that scaling and rotation work around it; the last
	// step carries it to the keyframe's position.
	pObject->setTransformationMatrix(Matrix::translation(-vAnchor.x, -vAnchor.y)
										 .then(Matrix::scaling(key.m_vScale.x, key.m_vScale.y))
										 .then(Matrix::rotation(key.m_fRot * std::numbers::pi / 180))
										 .then(Matrix::translation(key.m_vTrans.x, key.m_vTrans.y)));
	return key.m_bBlank;
}

Vec2F Animation::DetermineAnchorOffset_CentreXUpFromBottom(const Vec2F& vSize) const
{
	double fAboveBottom = m_vGeomSize.y - m_vAnchorPoint.y;
	// With a height of 100 and the anchor at 80, it stays 20 above the bottom: an object of 50 x
	// 60 gets its anchor at (25, 40). The own anchor is taken off because ApplyAnimation adds it
	// again.
	return Vec2F(vSize.x / 2, vSize.y - fAboveBottom).Subtract(m_vAnchorPoint);
}
