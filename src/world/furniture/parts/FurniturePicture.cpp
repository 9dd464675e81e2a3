/*
 * Shows one bitmap at a time and keeps the one on view apart from the one on its way. Load
 * requests a file, Arrived swaps it in and destroys the old one, and Free drops both along with
 * the waiting callback.
 */
#include "world/furniture/parts/FurniturePicture.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"

FurniturePicture::FurniturePicture() = default;
FurniturePicture::~FurniturePicture() = default;

void FurniturePicture::Load(const std::string& sFile, std::function<void()> onShown)
{
	if (sFile == m_sFile && IsShown() && !m_pComing) {
		if (onShown)
			onShown();
		return;
	}
	if (onShown) // else whoever waits for the file before hears of this one
		m_OnShown = std::move(onShown);
	// The same file is already coming, so its request goes on and at most the callback has
	// changed.
	if (std::exchange(m_sFile, sFile) == sFile && m_pComing)
		return;
	if (m_pComing)
		m_pComing->Cancel();
	m_pComing = AssetManager::Instance()->RequestBitmapContainer(sFile, {}, {.bServerImage = true});
	// The local reference holds the container during the call, as Arrived empties m_pComing.
	if (Ref<BitmapContainer> coming = m_pComing)
		coming->LoadWithCallback(Bind(this, &FurniturePicture::Arrived));
}

void FurniturePicture::Arrived()
{
	removeChildren();
	if (Ref<BitmapContainer> before = std::exchange(m_pShown, std::exchange(m_pComing, nullptr)))
		before->Destroy();
	addChild(m_pShown->GetBitmap());
	// The sign of the scale is the only record of mirroring. It is applied again because the new
	// bitmap may have another width.
	SetMirrored(scaleX() < 0);
	if (auto onShown = std::exchange(m_OnShown, nullptr))
		onShown();
}

void FurniturePicture::Free()
{
	removeChildren();
	for (Ref<BitmapContainer> picture : {std::exchange(m_pShown, nullptr), std::exchange(m_pComing, nullptr)})
		if (picture)
			picture->Destroy();
	m_OnShown = nullptr;
}

void FurniturePicture::SetMirrored(bool bMirrored)
{
	setScaleX(bMirrored ? -1 : 1);
	// Mirroring turns the picture about x = 0, so one 300 wide is moved to 300 and covers 0 to 300
	// again.
	setX(bMirrored ? GetSize().x : 0);
}

Vec2F FurniturePicture::GetSize() const
{
	return m_pShown ? Vec2F(m_pShown->width, m_pShown->height) : Vec2F();
}
