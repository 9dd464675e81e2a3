#pragma once

#include "platform/display/Node.h"

namespace display {
// Shows a texture at its size.
class Image : public Node
{
public:
	explicit Image(Ref<Texture> texture) : m_pTexture(std::move(texture)) { readjustSize(); }

	Texture* texture() const { return m_pTexture; }
	// Keeps the size shown until readjustSize.
	void setTexture(Ref<Texture> texture) { m_pTexture = std::move(texture), Changed(); }
	void readjustSize();

	void dispose() override;
	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;
	Rectangle localBounds() const override { return {0, 0, m_fWidth, m_fHeight}; }

private:
	Ref<Texture> m_pTexture;
	double m_fWidth = 0, m_fHeight = 0;
};

// A rectangle of one colour.
class Quad : public Node
{
public:
	Quad(double fWidth, double fHeight, uint32_t uiRGB)
		: m_fWidth(fWidth), m_fHeight(fHeight), m_uiColour(uiRGB)
	{}

	void setColour(uint32_t uiRGB) { m_uiColour = uiRGB, Changed(); }

	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;
	Rectangle localBounds() const override { return {0, 0, m_fWidth, m_fHeight}; }

protected:
	double m_fWidth, m_fHeight;
	uint32_t m_uiColour;
};

// A filled rectangle with round corners. It takes touches over its whole rectangle.
class RoundedQuad : public Quad
{
public:
	RoundedQuad(double fWidth, double fHeight, double fRadius, uint32_t uiRGB);
	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;

private:
	double m_fRadius;
};

// A picture whose corners keep their size while its edges and centre stretch: the stretch region cuts it into
// nine.
class NineSlice : public Node
{
public:
	NineSlice(Ref<Texture> texture, const Rectangle& centre);

	// The size of the drawn frame itself, not a scale.
	void setWidth(double v) override { m_fWidth = v, Changed(); }
	void setHeight(double v) override { m_fHeight = v, Changed(); }

	void dispose() override;
	void render(Painter& painter, const Matrix& parent, float fAlpha, bool bMoved) override;
	Rectangle localBounds() const override { return {0, 0, m_fWidth, m_fHeight}; }

private:
	Ref<Texture> m_pTexture;
	Rectangle m_Centre;
	double m_fWidth, m_fHeight;
};
} // namespace display
