/*
 * Keeps pictures as SDL textures and makes them again after a lost context. A TextureBase owns the
 * SDL texture, and a Texture shows all or a region of one base. Pixels are uploaded at once or
 * wait in m_pWaiting until native() is asked for the texture, while a base made from a size alone
 * is a target to draw into.
 */
#include "platform/display/Texture.h"

#include <SDL.h>

#include "platform/base/Trace.h"
#include "platform/base/Unwatched.h"
#include "platform/display/Node.h"
#include "platform/display/Screen.h"
#include "platform/display/SpareTextures.h"

using namespace display;

TextureBase::TextureBase(Ref<Pixels> pixels)
	: m_iWidth(pixels->width()), m_iHeight(pixels->height()), m_pPixels(std::move(pixels))
{
	Screen::s_aTextures.push_back(this);
	if (Unwatched::s_bUploadsLate && m_iWidth > 0 && m_iHeight > 0)
		m_pWaiting = m_pPixels;
	else
		create(SDL_TEXTUREACCESS_STATIC);
	// With a late upload this only leaves the pixels waiting. If create() has made nothing, it
	// returns at once.
	upload(m_pPixels);
}

TextureBase::TextureBase(int iWidth, int iHeight) : m_iWidth(iWidth), m_iHeight(iHeight)
{
	Screen::s_aTextures.push_back(this);
	create(SDL_TEXTUREACCESS_TARGET);
}

TextureBase::~TextureBase()
{
	free();
	std::erase(Screen::s_aTextures, this);
}

void TextureBase::create(int iAccess) const
{
	if (m_iWidth <= 0 || m_iHeight <= 0 || !Screen::IsOpen())
		return;
	// A spare keeps its scale mode. Setting it again would bind it behind the renderer's back, which would
	// then draw it in place of the last picture.
	if ((m_pNative = SpareTextures::Take(iAccess, m_iWidth, m_iHeight)))
		return;
	m_pNative = SDL_CreateTexture(Screen::Renderer(), SDL_PIXELFORMAT_ARGB8888, iAccess, m_iWidth, m_iHeight);
	if (m_pNative)
		SDL_SetTextureScaleMode(m_pNative, SDL_ScaleModeLinear);
	else
		Trace(std::string("TextureBase.create() : ") + SDL_GetError());
}

SDL_Texture* TextureBase::native() const
{
	// Emptied as it is read, so the waiting pixels go up once, for the first caller.
	if (Ref<Pixels> pixels = std::exchange(m_pWaiting, nullptr)) {
		create(SDL_TEXTUREACCESS_STATIC);
		SDL_UpdateTexture(m_pNative, nullptr, pixels->data(), m_iWidth * 4);
	}
	return m_pNative;
}

void TextureBase::upload(const Ref<Pixels>& pixels)
{
	// The texture's size is fixed, so pixels of another size are ignored.
	if (isFreed() || pixels->width() != m_iWidth || pixels->height() != m_iHeight)
		return;
	if (m_pNative)
		SDL_UpdateTexture(m_pNative, nullptr, pixels->data(), m_iWidth * 4);
	else
		m_pWaiting = pixels;
	Node::Changed();
}

void TextureBase::free()
{
	// Once the renderer is gone its textures are too, so the pointer is merely dropped.
	if (m_pNative && Screen::IsOpen())
		SpareTextures::Give(m_pNative);
	m_pNative = nullptr;
	m_pWaiting = nullptr;
	Node::Changed();
}

void TextureBase::restore()
{
	if (isFreed())
		return;
	free();
	// A target is needed only where the owner's operation is the sole source. With kept pixels, or
	// with neither, it is a static texture.
	create(m_pPixels || !m_Restore ? SDL_TEXTUREACCESS_STATIC : SDL_TEXTUREACCESS_TARGET);
	if (auto restore = m_Restore) // a copy: the owner may dispose of this texture in it
		restore();
	else if (m_pPixels)
		upload(m_pPixels);
}

Texture::Texture(const Ref<Pixels>& pixels) : Texture(New<TextureBase>(pixels)) {}

Texture::Texture(const Ref<TextureBase>& base)
	: u0(0),
	  v0(0),
	  u1(1),
	  v1(1),
	  m_Drawn{0, 0, double(base->m_iWidth), double(base->m_iHeight)},
	  m_pBase(base),
	  m_fWidth(base->m_iWidth),
	  m_fHeight(base->m_iHeight)
{}

Texture::Texture(const Texture& whole, const Rectangle& region, const Rectangle* pFrame)
	: m_Drawn{0, 0, region.width, region.height},
	  m_pBase(whole.m_pBase),
	  m_fWidth(region.width),
	  m_fHeight(region.height)
{
	// At least 1, against a division by zero. In a picture 256 wide, a region at x = 64 with width
	// 32 gets u0 = 0.25 and u1 = 0.375.
	double w = std::max(1, m_pBase->m_iWidth), h = std::max(1, m_pBase->m_iHeight);
	auto part = [](double f) { return static_cast<float>(std::clamp(f, 0.0, 1.0)); };
	u0 = part(region.x / w), v0 = part(region.y / h), u1 = part(region.right() / w),
	v1 = part(region.bottom() / h);
	if (pFrame) {
		m_Drawn.x = -pFrame->x, m_Drawn.y = -pFrame->y;
		m_fWidth = pFrame->width, m_fHeight = pFrame->height;
	}
}

void Texture::upload(const Ref<Pixels>& pixels)
{
	m_pBase->m_pPixels = pixels;
	m_pBase->upload(pixels);
}

void Texture::dispose()
{
	m_pBase->free();
	// Without these the memory would stay in use; being freed already keeps restore() from
	// reviving it.
	m_pBase->m_pPixels = nullptr;
	m_pBase->m_Restore = nullptr;
}
