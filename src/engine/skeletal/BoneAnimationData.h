#pragma once

#include <string>
#include <vector>

#include "engine/utility/Vec2F.h"
#include "platform/base/Object.h"

// How one bone moves in one animation: its keys, stored one after the other, and a map from frame to key. A
// frame without a key hides the bone.
class BoneAnimationData : public Object
{
public:
	std::string m_sName;
	std::vector<Vec2F> m_aPosition, m_aScale;
	std::vector<double> m_aRotation, m_aAlpha; // degrees; 0 to 1
	Vec2F m_vOffset;						   // added to every position
	int m_iFrameStartIndex = -1;
	int m_iLastFrameIndex = -1;
	std::vector<int> m_aFrameIndex; // for each frame its key, or -1
	int m_iFrameIdxCount = 0;

	// Keys come in the order of their frames. One that does not lands right behind the last.
	void AddFrame(const Vec2F& vPosition, const Vec2F& vScale, double fRotation, double fAlpha,
				  uint32_t uiFrame);
	int GetNumFrames() const { return static_cast<int>(m_aPosition.size()); }

	bool HasFrame(int iFrame) const
	{
		return iFrame >= 0 && iFrame < static_cast<int>(m_aFrameIndex.size()) && m_aFrameIndex[iFrame] != -1;
	}
	int ConvFrame(int iFrame) const { return m_aFrameIndex[iFrame]; }
	double GetFramePositionX(int iKey) const { return m_aPosition[iKey].x + m_vOffset.x; }
	double GetFramePositionY(int iKey) const { return m_aPosition[iKey].y + m_vOffset.y; }
	const Vec2F& GetFrameScale(int iKey) const { return m_aScale[iKey]; }
	double GetFrameRotation(int iKey) const { return m_aRotation[iKey]; }
	double GetFrameAlpha(int iKey) const { return m_aAlpha[iKey]; }

	const Vec2F& GetFrameOffset() const { return m_vOffset; }
	void SetAnimationOffset(double x, double y) { m_vOffset.Set(x, y); }

	// False when the lists do not fit together, as in a broken file.
	bool IsSound() const;

	template <class V> void Fields(V& v)
	{
		v("m_sName", m_sName);
		v("m_aPosition", m_aPosition);
		v("m_aScale", m_aScale);
		v("m_aRotation", m_aRotation);
		v("m_aAlpha", m_aAlpha);
		v("m_vOffset", m_vOffset);
		v("m_iFrameStartIndex", m_iFrameStartIndex);
		v("m_iLastFrameIndex", m_iLastFrameIndex);
		v("m_aFrameIndex", m_aFrameIndex);
		v("m_iFrameIdxCount", m_iFrameIdxCount);
	}
};
