/*
 * Draws a tool on the HUD in one of two forms. With a supply it shows that supply's picture and a
 * count that Update keeps current; without one it shows a coin and the seeds and price that
 * SetCrop looks up. Taps go to the callback, and the highlight changes only when SetSelected is
 * called from outside.
 */
#include "world/garden/CropToolButton.h"

#include "data/tables/GameStats.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/shop/browser/TilePicture.h"
#include "world/garden/CropSupply.h"

static constexpr double kfToolWidth = 116, kfToolHeight = 110;

CropToolButton::CropToolButton(const CropSupply* pSupply, std::function<void(CropToolButton*)> onTap)
	: m_pSupply(pSupply),
	  m_pHighlight(
		  New<Grid9Sprite>("hud", "Controls/control_background_highlight", kfToolWidth, kfToolHeight)),
	  m_amountText(DialogBase::CreateCardText("", 20, {pSupply ? 8.0 : 24.0, 74, pSupply ? 100.0 : 84.0, 32}))
{
	setName(pSupply ? pSupply->pImage : "SEED_TOOL");
	addChild(New<Grid9Sprite>("hud", "Controls/control_background", kfToolWidth, kfToolHeight));
	addChild(m_pHighlight);
	addChild(m_pPicture);
	addChild(m_amountText);
	if (pSupply) {
		m_pPicture->SetBitmapFromSpriteSheet("hud", pSupply->pImage);
		m_pPicture->setScale(0.75);
		m_pPicture->setPosition(22, 7);
	} else {
		// The label is a price here, so it starts at 24 instead of 8 to make room for the coin.
		// Both forms end at 108 (24 + 84 and 8 + 100).
		Ref<Sprite> coin = New<SSSprite>("hud", "Coin40Percent");
		coin->setPosition(22, 77);
		addChild(coin);
		SetCrop(0);
	}
	SetSelected(false);
	Update();
	AddTouchEvent([onTap = std::move(onTap)](display::TouchEvent& event, Sprite* pTool) {
		// Keeps the tap from also reaching what handles touches further up.
		event.stopPropagation();
		onTap(static_cast<CropToolButton*>(pTool));
	});
}

CropToolButton::~CropToolButton() = default;

void CropToolButton::SetCrop(int iCrop)
{
	// A menu closed without a choice gives -1, which becomes the first crop.
	m_iCropIndex = std::max(iCrop, 0);
	const std::vector<ConsumableSettings>* pCrops = GameStats::Instance()->GetConsumableCategory("Garden");
	if (!pCrops || m_iCropIndex >= std::ssize(*pCrops))
		return;
	const ConsumableSettings& crop = (*pCrops)[m_iCropIndex];
	m_iSeedCost = int(crop.GetCost(false));
	m_amountText->SetText(std::to_string(m_iSeedCost));

	// The old seeds go first, or the new ones would lie over them. The loop ends only because
	// dispose takes the child off its parent.
	while (m_pPicture->numChildren() > 0)
		m_pPicture->getChildAt(0)->dispose();
	auto seeds = New<TilePicture>(crop.m_ImagePath + crop.m_ImageString,
								  TilePictureOptions{.fWidth = kfToolWidth, .fHeight = 68});
	m_pPicture->setY(8);
	m_pPicture->addChild(seeds);
	seeds->Load();
}

void CropToolButton::SetSelected(bool bSelected) { m_pHighlight->setVisible(bSelected); }

void CropToolButton::Update()
{
	// The seed tool's label is its price, which SetCrop sets.
	if (!m_pSupply)
		return;
	// The text is set only when the count has changed, as this is called again and again.
	if (const std::string sCount = m_pSupply->CountText(); sCount != m_amountText->text())
		m_amountText->SetText(sCount);
}
