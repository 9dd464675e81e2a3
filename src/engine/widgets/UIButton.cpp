/*
 * Stacks up to four pictures on one button and shows one at a time through ShowOnly, which the
 * press and greyed hooks both go through. The pictures come from a sheet or from files of their
 * own. With a sheet the constructor makes the button answer touches at once; with files the
 * loading of the up picture does so.
 */
#include "engine/widgets/UIButton.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"

UIButton::UIButton(ClickCallback callback, const std::string& sUp, const std::string& sDown,
				   const std::string& sOver, const UIButtonOptions& options)
	: TouchButton(std::move(callback), options.userData, options.bNativeRelease)
{
	// The onLoaded function matters just for picture files; the sheet branch ignores it.
	auto gfx = [&](const std::string& sName, std::function<void()> onLoaded = {}) {
		Ref<SpriteContainer> holder = New<SpriteContainer>();
		if (!options.sSheet.empty())
			holder->SetSprite(options.sSheet, options.bStrip ? StripPathAndExtension(sName) : sName);
		else
			holder->addChild(AssetManager::Instance()->RequestBitmapContainer(sName), std::move(onLoaded));
		holder->getSprite()->setVisible(false);
		// Index 0 puts each new picture beneath those added before it.
		m_SuperSprite->addChildAt(holder->getSprite(), 0);
		return holder;
	};
	setName(StripPathAndExtension(sUp));
	// Without somebody to tell, touches go past it.
	bool bAnswers = m_ClickedCallback != nullptr;
	if (!options.sGreyed.empty())
		m_GreyedGfx = gfx(options.sGreyed);
	m_UpGfx = gfx(sUp, bAnswers ? Bind(this, &UIButton::AnswerTouches) : std::function<void()>());
	m_DownGfx = gfx(sDown);
	// Without an over picture the up picture is loaded a second time, so m_OverGfx is never null.
	m_OverGfx = gfx(sOver.empty() ? sUp : sOver);
	m_pFace = m_UpGfx->getSprite();
	ShowOnly(m_UpGfx);
	if (bAnswers && !options.sSheet.empty())
		AnswerTouches();
}

std::string UIButton::StripPathAndExtension(const std::string& sName)
{
	// Cuts from the first slash to the last point: "hud/CloseButton.png" gives start 4 and end 15,
	// hence "CloseButton". With two folders the second stays: "a/b/c.png" becomes "b/c".
	size_t iSlash = sName.find('/'), iPoint = sName.rfind('.');
	size_t iStart = iSlash == std::string::npos ? 0 : iSlash + 1;
	size_t iEnd = iPoint == std::string::npos ? sName.size() : iPoint;
	return sName.substr(std::min(iStart, iEnd), std::max(iStart, iEnd) - std::min(iStart, iEnd));
}

void UIButton::ShowOnly(SpriteContainer* pGfx)
{
	for (SpriteContainer* p : {m_UpGfx.get(), m_DownGfx.get(), m_OverGfx.get(), m_GreyedGfx.get()})
		if (p)
			p->getSprite()->setVisible(p == pGfx);
}

void UIButton::ShowDown(bool bDown) { ShowOnly(bDown ? m_DownGfx : m_UpGfx); }

void UIButton::ShowGreyed(bool bGreyed)
{
	// A greyed picture replaces the base class's own greying; without one the up picture stays and
	// the base class does the work.
	ShowOnly(bGreyed && m_GreyedGfx ? m_GreyedGfx : m_UpGfx);
	if (!m_GreyedGfx)
		TouchButton::ShowGreyed(bGreyed);
}
