#pragma once

#include "engine/skeletal/BoneSprite.h"
#include "engine/skeletal/SkeletalAnimationContainer.h"
#include "engine/sprite/Sprite.h"
#include "engine/utility/Rect.h"

struct SkeletalSpriteOptions
{
	std::optional<std::string> sFolder{};
	std::string sSheet{};
	std::string sSheetSubPath{};
	bool bAlsoFiles = false;
};

struct PlaybackOptions
{
	bool bRestart = false;
	std::function<void()> finished{};
};

struct SkeletalFrameOptions
{
	bool bRedrawFlash = false;
	bool bResetTimer = true;
};

// An animated figure: a person, a pet, an oven, a door, the ghost. Its owner moves it on once a frame.
class SkeletalSprite : public Sprite
{
public:
	// With a sheet the bones take their images from it, named `sSheetSubPath` and the bone's name; with
	// bAlsoFiles the picture files of the folder are loaded as well, for portraits. Without a sheet the
	// folder's pictures show. With neither, the owner dresses the bones.
	explicit SkeletalSprite(const std::string& sContainer, const SkeletalSpriteOptions& options = {});
	~SkeletalSprite() override;

	// Starts an animation, unless it plays already and bRestart is not set. The callback comes at its end,
	// when it does not loop.
	void SetAnimation(const std::string& sName, const PlaybackOptions& options = {});
	// `bRedrawFlash` brings the copies for portraits up to date as well.
	void Update(double fSeconds, bool bRedrawFlash = false);
	void SetFrame(int iFrame, const SkeletalFrameOptions& options = {});
	void redrawFlash();
	void PauseAnim(bool bPaused) { m_bPaused = bPaused; }
	void SetReverse(bool bReverse) { m_bReverse = bReverse; }
	bool IsAnimation(const std::string& sName) const
	{
		return m_pAnimation && m_pAnimation->m_sName == sName;
	}
	bool AnimationFinished() const { return m_bFinished; }
	int GetAnimFrame() const { return m_iFrame; }
	void CalcBoundingBox();
	const Vec2F& GetSize() const { return m_vSize; }
	Rect m_rBoundingBox;

	BoneSprite* GetBone(const std::string& sBone) const;
	BoneSprite* GetBoneByIndex(int iDrawOrder) const;
	std::vector<BoneSprite*> GetBoneArrayByDrawOrder(int iDrawOrder) const;
	int GetNumBones() const { return static_cast<int>(m_aBones.size()); }
	Sprite* GetRootSprite() const { return m_pRoot; }
	classic::Sprite* GetRootSpriteFlash();

	// An operation on a bone that the figure does not have does nothing.
	void SetBoneBitmap(const std::string& sBone, BitmapContainer* pBitmap, bool = false);
	void ClearBitmap(const std::string& sBone);
	void SetBoneBitmapFromSpriteSheet(const std::string& sBone, const std::string& sImage,
									  const std::string& sSheet = "");
	void SetBoneBitmapFromImage(const std::string& sBone, display::Node* pImage);
	void SetDefaultPartSize(const std::string& sBone, const Vec2F& vSize);
	void ChangeBoneLayer(const std::string& sBone, int iDrawOrder);
	void SetBonesVisible(bool bVisible);
	void SetBoneVisible(const std::string& sBone, bool bVisible);
	void SetBoneScale(const std::string& sBone, double fScale, double fPivotX, double fPivotY);
	void SetFlashBoneScale(const std::string& sBone, double fScale, double x, double y);
	void AttachSpriteToAnim(display::Node* pSprite, const std::string& sBone);
	void DetachSprite(const std::string& sBone);
	void TranslateBone(const std::string& sBone, const Vec2F& vOffset);

	void AddSubPartToBone(const std::string& sBone, const std::string& sPart, bool bOnTop = false);
	void SetSubPartImage(const std::string& sBone, const std::string& sPart, BitmapContainer* pBitmap,
						 bool = false);
	void SetSubPartImageFromSpriteSheet(const std::string& sBone, const std::string& sPart,
										const std::string& sImage, const std::string& sSheet = "");
	void SetSubPartVisible(const std::string& sBone, const std::string& sPart, bool bVisible);
	void SetSubPartAlpha(const std::string& sBone, const std::string& sPart, double fAlpha);
	void SetSubPartScale(const std::string& sBone, const std::string& sPart, double fScale, double fPivotX,
						 double fPivotY);
	void SetSubPartPosition(const std::string& sBone, const std::string& sPart, const Vec2F& vPosition);

	// The bones take their sheet images again, after the sheet was uploaded.
	void refreshSprites();
	// Releases the pictures; the owner takes the figure off the display.
	void Destroy();

private:
	std::vector<BoneSprite*> BonesInDrawOrder() const;
	void AddSpritesToRoot();
	void RemoveSpritesFromRoot();
	void ShowFrame(bool bRedrawFlash);
	bool PassEnd();
	int LastFrame() const { return std::max(1, m_pAnimation->m_iFrames) - 1; }

	Ref<SkeletalAnimationContainer> m_pSkeleton;
	Ref<SkeletalAnimation> m_pAnimation;
	std::vector<Ref<BoneSprite>> m_aBones;
	Ref<Sprite> m_pRoot;
	Ref<classic::Sprite> m_pFlashRoot;
	std::function<void()> m_FinishedCallback;
	std::optional<std::string> m_sFolder;
	std::string m_sSheet, m_sSheetSubPath;
	Vec2F m_vSize;
	double m_fTimer = 0; // in frames
	int m_iFrame = 0;
	bool m_bFinished = false, m_bPaused = false, m_bReverse = false;
};
