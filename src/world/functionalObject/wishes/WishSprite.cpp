/*
 * Draws one wish as a card and keeps it up to date by reading the wish again on every frame. The
 * constructor lays out empty lines and fills them through the same refresh that later runs as the
 * frame listener. Text is set only where it differs, and a new title also starts loading the sheet
 * for the icon, which appears once the sheet is there.
 */
#include "world/functionalObject/wishes/WishSprite.h"

#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/widgets/TextObject.h"
#include "world/functionalObject/wishes/Wish.h"

WishSprite::WishSprite(int x, int y, Wish* pWish) : m_pWish(pWish), m_pIcon(New<Sprite>())
{
	auto Line = [this](const std::string& sText, int iTop, int iHeight = 36) {
		auto text = New<TextObject>(
			sText, 10, iTop,
			TextOptions{.iSize = 24, .iWidth = int(kfWidth) - 20, .iHeight = iHeight, .bShrinkToFit = true});
		addChild(text);
		return text;
	};
	setPosition(x, y);
	addChild(New<Grid9Sprite>("shop_menu", "BLUE_BOX", kfWidth, kfHeight, 20, 20));
	Line(pWish->GetTypeText(), 12);
	Line("\"I wish that I could have...\"", 46);
	addChild(m_pIcon);
	m_pTitle = Line("", 196);
	m_pGoal = Line("", 234, 70);
	m_pProgress = Line("", 304);
	m_pTime = Line("", 338);
	Refresh();
	addFrameListener(Bind(this, &WishSprite::Refresh));
}

WishSprite::~WishSprite() = default;

void WishSprite::Refresh()
{
	auto Write = [](TextObject* pText, const std::string& sText) {
		const bool bNew = pText->text() != sText;
		if (bNew)
			pText->SetText(sText);
		return bNew;
	};
	// The title line starts empty, so the first title that isn't empty counts as a change and
	// brings the first icon.
	if (Write(m_pTitle, m_pWish->GetTitleText()))
		SpriteSheetManager::Instance()->UploadSpriteSheet(m_pWish->GetSpriteSheetName(),
														  Bind(this, &WishSprite::ShowIcon));
	const bool bTrue = m_pWish->IsComplete();
	Write(m_pGoal, bTrue ? "You have made this wish come true.\nTime to collect your reward"
						 : m_pWish->GetDetailText());
	Write(m_pProgress, bTrue ? "" : m_pWish->GetProgressText());
	Write(m_pTime, bTrue ? "" : m_pWish->GetTimeRemainingText());
}

void WishSprite::ShowIcon()
{
	// The icon is centred on y 140 whatever its size: one 100 high starts at 90.
	m_pIcon->SetBitmapFromSpriteSheet(m_pWish->GetSpriteSheetName(), m_pWish->GetSpriteName());
	m_pIcon->setPosition((kfWidth - m_pIcon->width()) / 2, 140 - m_pIcon->height() / 2);
}
