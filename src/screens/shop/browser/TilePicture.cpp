/*
 * Shows a named picture, taken from a file or out of a sprite sheet. Both ways end in Arrived,
 * which fits it to its box before telling the owner.
 */
#include "screens/shop/browser/TilePicture.h"

#include "engine/sprite/SSSprite.h"

TilePicture::TilePicture(std::string sName, TilePictureOptions options)
	: m_sName(std::move(sName)), m_Options(std::move(options))
{
	setName(m_sName);
}

void TilePicture::Load()
{
	if (m_pPicture || m_sName.empty())
		return;
	addChild(m_pPicture = New<Sprite>());
	m_pPicture->LoadSprite(m_sName, Bind(this, &TilePicture::Arrived),
						   {.bServerImage = m_Options.bServerImage});
}

void TilePicture::TakeFromSheet(const std::string& sSheet)
{
	addChild(m_pPicture = New<SSSprite>(sSheet, m_sName));
	Arrived();
}

void TilePicture::Arrived()
{
	double w = m_pPicture->width(), h = m_pPicture->height();
	if (m_Options.fWidth > 0 && m_Options.fHeight > 0 && w > 0 && h > 0) {
		// In a 100 by 100 box, a 200 by 100 picture is halved and put at y 25. One of 50 by 50
		// keeps its size unless bFillBox doubles it.
		double fFits = std::min(m_Options.fWidth / w, m_Options.fHeight / h);
		double fScale = m_Options.bFillBox ? fFits : std::min(fFits, 1.0);
		m_pPicture->setScale(fScale);
		m_pPicture->setPosition(std::round((m_Options.fWidth - w * fScale) / 2),
								std::round((m_Options.fHeight - h * fScale) / 2));
	}
	if (auto onLoaded = std::exchange(m_Options.onLoaded, nullptr))
		onLoaded();
}
