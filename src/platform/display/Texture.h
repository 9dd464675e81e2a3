#pragma once

#include <functional>

#include "platform/display/Geometry.h"
#include "platform/picture/Pixels.h"

struct SDL_Texture;

namespace display {
// One picture on the graphics chip. Textures of a sheet's regions share it.
class TextureBase : public Object
{
public:
	explicit TextureBase(Ref<Pixels> pixels);
	TextureBase(int iWidth, int iHeight); // to draw into
	~TextureBase() override;

	SDL_Texture* native() const;
	bool isFreed() const { return !m_pNative && !m_pWaiting; }
	void upload(const Ref<Pixels>& pixels);
	// After the graphics context was lost: from the kept pixels, or by the owner's own operation.
	void restore();
	void free();

	int m_iWidth, m_iHeight;
	Ref<Pixels> m_pPixels;
	std::function<void()> m_Restore;

private:
	void create(int iAccess) const;
	mutable SDL_Texture* m_pNative = nullptr;
	mutable Ref<Pixels> m_pWaiting;
};

// What images show: a picture, or one region of it.
class Texture : public Object
{
public:
	// Keeps the pixels (not a copy) to come back after a lost graphics context, until releasePixels.
	explicit Texture(const Ref<Pixels>& pixels);
	explicit Texture(const Ref<TextureBase>& base);
	// A region of another texture. With a frame the picture shows at the frame's size, the region lying at
	// (-frame.x, -frame.y) inside it.
	Texture(const Texture& whole, const Rectangle& region, const Rectangle* pFrame = nullptr);

	double width() const { return m_fWidth; }
	double height() const { return m_fHeight; }
	void upload(const Ref<Pixels>& pixels);
	// A whole picture that has more pixels than points, to be sharp on a fine screen.
	void setSize(double fWidth, double fHeight)
	{
		m_fWidth = fWidth, m_fHeight = fHeight;
		m_Drawn = {0, 0, fWidth, fHeight};
	}
	void releasePixels() { m_pBase->m_pPixels = nullptr; }
	void setRestore(std::function<void()> restore) { m_pBase->m_Restore = std::move(restore); }
	// Frees the picture on the chip for all its regions; harmless the second time. Images of it then show
	// nothing.
	void dispose();
	bool isDisposed() const { return m_pBase->isFreed(); }

	// Where the region lies: on the picture (0 to 1) and, trimmed borders left out, inside the shown frame.
	float u0, v0, u1, v1;
	Rectangle m_Drawn;
	const Ref<TextureBase>& base() const { return m_pBase; }

private:
	Ref<TextureBase> m_pBase;
	double m_fWidth, m_fHeight;
};
} // namespace display
