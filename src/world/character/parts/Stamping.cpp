/*
 * Draws pictures straight into a pixel canvas, without anything being on the screen. A picture is
 * found by its path, put into a sprite that lives only for the call, and drawn through a matrix,
 * which can come from the first frame of a bone's animation.
 */
#include "world/character/parts/Stamping.h"

#include <numbers>

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapManager.h"
#include "engine/skeletal/BoneNode.h"
#include "platform/classic/Bitmap.h"
#include "platform/classic/Sprite.h"
#include "platform/files/Files.h"

namespace stamping {
using display::Matrix;

Ref<Pixels> PictureNow(const std::string& sPath)
{
	// The cached copy is taken first. Otherwise the file is read and decoded during the call and
	// not put into the cache; an unreadable file gives null, which Stamp skips.
	if (Ref<BitmapData> cached = BitmapManager::Instance()->RequestBitmap(sPath))
		return cached->m_BitmapData;
	const AssetManager& assets = *AssetManager::Instance();
	const std::optional<std::string> sBytes =
		Files::Read(assets.GetFileLocation(assets.GetBitmapDirectory() + sPath));
	return sBytes ? DecodePicture(sBytes->data(), sBytes->size()) : nullptr;
}

void Stamp(Pixels& canvas, const Ref<Pixels>& picture, const Matrix& matrix, double fAlpha)
{
	if (!picture)
		return;
	auto holder = New<classic::Sprite>();
	holder->addChild(New<classic::Bitmap>(picture))->setAlpha(fAlpha);
	holder->drawInto(canvas, matrix);
}

Matrix FirstPose(const BoneNode* pBone, const std::string& sAnimation)
{
	const BoneAnimationData* pTrack = pBone ? pBone->GetAnimation(sAnimation) : nullptr;
	if (!pTrack || !pTrack->HasFrame(0))
		return {};
	const int iKey = pTrack->ConvFrame(0);
	// The anchor goes to the origin first, so that scaling and turning leave it in place: with an
	// anchor of (10, 20), that point of the picture lands exactly on the frame's position.
	return Matrix::translation(-pBone->m_vAnchorPoint.x, -pBone->m_vAnchorPoint.y)
		.then(Matrix::scaling(pTrack->GetFrameScale(iKey).x, pTrack->GetFrameScale(iKey).y))
		.then(Matrix::rotation(pTrack->GetFrameRotation(iKey) * std::numbers::pi / 180))
		.then(Matrix::translation(pTrack->GetFramePositionX(iKey), pTrack->GetFramePositionY(iKey)));
}
} // namespace stamping
