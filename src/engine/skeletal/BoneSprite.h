#pragma once

#include "engine/skeletal/BoneNode.h"
#include "engine/sprite/SpriteContainer.h"

// One bone of an animated figure on the screen: its picture, and the smaller ones that move with it, such as
// the eyes and the mouth on a head.
class BoneSprite : public display::Container
{
public:
	explicit BoneSprite(BoneNode* pBone);
	~BoneSprite() override;

	const std::string& GetName() const { return m_pBone->m_sName; }
	const std::string& GetBoneFilename() const { return m_pBone->m_sName; }
	const Vec2F& GetBoneSize() const { return m_pBone->m_vSize; }
	int m_iDrawOrder;
	// Set to false to keep the bone hidden, by its opacity, over the frames to come.
	bool m_bVisible = true;

	void SetAnimation(const std::string& sName) { m_pTrack = m_pBone->GetAnimation(sName); }
	void SetAnimationData(BoneAnimationData* pTrack) { m_pTrack = pTrack; }
	BoneAnimationData* GetAnimation() const { return m_pTrack; }
	// Shows the key of that frame; without one the bone is hidden.
	void SetFrame(int iFrame, bool bRedrawFlash = false);
	int GetFrame() const { return m_CurrentFrame; }
	double GetFrameRotation() const;
	// Turns the whole bone, whatever the animation does.
	void SetRotation(double fDegrees);

	void SetBitmap(BitmapContainer* pBitmap);
	void ClearBitmap() { m_pHolder->removeBitmap(); }
	void SetBitmapFromSpriteSheet(const std::string& sSheet, const std::string& sImage)
	{
		m_pHolder->SetBitmapFromSpriteSheet(sSheet, sImage);
	}
	void SetBitmapFromImage(display::Node* pImage) { m_pHolder->SetBitmapFromImage(pImage); }
	void refreshSprite() { m_pHolder->refreshSprite(); }
	void Translate(const Vec2F& vOffset) { m_pHolder->Translate(vOffset); }
	// The size that the bone's picture usually has: another one is centred on it.
	void SetDefaultSize(const Vec2F& vSize) { m_vDefaultSize = vSize; }

	SpriteContainer* GetSpriteContainer() const { return m_pHolder; }
	Sprite* GetSprite() const { return m_pHolder->getSprite(); }
	const Vec2F& GetPosition() const { return m_pHolder->GetPosition(); }
	// The copy from which portraits are drawn.
	classic::Sprite* GetFlashSprite();
	bool HasFlashSprite() const { return m_bitmapContainer != nullptr; }

	// The node follows the bone's keys from then on; none ends that.
	void AttachSprite(display::Node* pSprite) { m_pAttached = pSprite; }

	// A smaller picture that moves with the bone, below the bone's own or above everything.
	void AddSubPart(const std::string& sPart, bool bOnTop = false);
	void SetSubPartImage(const std::string& sPart, BitmapContainer* pBitmap);
	void SetSubPartImageFromSpriteSheet(const std::string& sPart, const std::string& sImage,
										const std::string& sSheet);
	void SetSubPartPosition(const std::string& sPart, const Vec2F& vPosition);
	void SetSubPartScale(const std::string& sPart, double fScale, double fPivotX, double fPivotY);
	void SetSubPartAlpha(const std::string& sPart, double fAlpha);
	void SetSubPartVisible(const std::string& sPart, bool bVisible);

	void Destroy();

private:
	void ImageLoaded();
	template <class Do> void ForSubParts(const std::string& sPart, Do what);

	struct SubPart
	{
		std::string sName;
		Ref<SpriteContainer> pHolder;
	};
	Ref<BoneNode> m_pBone;
	Ref<SpriteContainer> m_pHolder;
	std::vector<SubPart> m_aSubParts;
	Ref<BoneAnimationData> m_pTrack;
	Ref<BitmapContainer> m_bitmapContainer;
	Ref<classic::Sprite> m_pFlashSprite;
	Weak<display::Node> m_pAttached;
	std::optional<Vec2F> m_vDefaultSize;
	int m_CurrentFrame = 0;
};
