#pragma once

#include "engine/sprite/Sprite.h"

class BitmapContainer;

// The picture of a piece of furniture, plain or mirrored. The one before stays until the next has come.
class FurniturePicture : public Sprite
{
public:
	FurniturePicture();

	// Calls back once it shows: at once if it does already, never for a file that can't be had.
	void Load(const std::string& sFile, std::function<void()> onShown = {});
	void Free();
	void SetMirrored(bool bMirrored);

	bool IsShown() const { return m_pShown != nullptr; }
	Vec2F GetSize() const;

protected:
	~FurniturePicture() override;

private:
	void Arrived();

	Ref<BitmapContainer> m_pShown, m_pComing;
	std::string m_sFile; // the last that was asked for
	std::function<void()> m_OnShown;
};
