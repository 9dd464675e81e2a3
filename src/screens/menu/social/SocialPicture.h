#pragma once

#include "engine/sprite/Sprite.h"

// A picture of any size that fills a square as far as its shape allows. Without a sheet it is a file.
class SocialPicture : public Sprite
{
public:
	SocialPicture(const std::string& sSheet, const std::string& sImage, double fSize)
		: m_Picture(New<Sprite>()), m_fSize(fSize)
	{
		addChild(m_Picture);
		if (sSheet.empty())
			m_Picture->LoadSprite(sImage, Bind(this, &SocialPicture::Fit));
		else
			m_Picture->SetBitmapFromSpriteSheet(sSheet, sImage);
		Fit();
	}

private:
	void Fit()
	{
		m_Picture->setScale(1);
		m_Picture->setScale(m_fSize / std::max({1.0, m_Picture->width(), m_Picture->height()}));
		m_Picture->setPosition(std::round((m_fSize - m_Picture->width()) / 2),
							   std::round((m_fSize - m_Picture->height()) / 2));
	}

	Ref<Sprite> m_Picture;
	double m_fSize;
};
