/*
 * Covers the stage with a titled grid of captioned cells and keeps the figures shown there moving.
 * Open has to come first, since it sets the columns and the cell size by which Cell divides the
 * page. Cell then hands out places from left to right and top to bottom. Centre and Play both get
 * their place from Cell, and Play also records its figure, so that Frame can loop it and Pose can
 * hold it.
 */
#include "debug/gallery/Gallery.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/widgets/TextObject.h"
#include "platform/base/Jobs.h"
#include "platform/display/Stage.h"

static constexpr int kiTitleHeight = 36, kiCaptionHeight = 20, kiGap = 4;
static constexpr uint32_t kuiPage = 0x6B4A5A, kuiCell = 0xBFD9D2, kuiInk = 0x3B2A33;
static constexpr double kfLargest = 1.5;

Gallery& Gallery::Open(const std::string& sTitle, int iColumns, int iRows)
{
	if (Exists())
		Instance()->dispose();
	FlashOverlay::Instance()->Clear();
	display::Stage* pStage = display::Stage::Instance();
	// These are only hidden, not removed, and the page is added after the loop, so it stays
	// visible.
	for (int i = 0; i < pStage->numChildren(); ++i)
		pStage->getChildAt(i)->setVisible(false);

	Gallery& page = *Reload();
	double w = pStage->stageWidth(), h = pStage->stageHeight();
	page.m_iColumns = iColumns;
	page.m_vCell.Set(std::floor(w / iColumns), std::floor((h - kiTitleHeight) / iRows));
	page.addChild(New<ColouredPoly>(0, 0, w, h, kuiPage, 1));
	page.addChild(
		New<TextObject>(sTitle, 0, 2, TextOptions{.iSize = 24, .iWidth = int(w), .iHeight = kiTitleHeight}));
	page.addFrameListener(Bind(&page, &Gallery::Frame));
	pStage->addChild(&page);
	return page;
}

void Gallery::AwaitPictures()
{
	// Blocks until no job is pending, which includes jobs that are started while it pumps.
	while (Jobs::Pending())
		Jobs::Pump(true);
}

Sprite* Gallery::Cell(const std::string& sCaption, int iSpan)
{
	// The remainder gives the column and the quotient the row: with 8 columns, cell 9 stands in
	// column 1 of row 1, both counted from 0. A span isn't wrapped, so a wide cell has to begin
	// where enough columns are left.
	double x = m_iNextCell % m_iColumns * m_vCell.x + kiGap / 2.0;
	double y = m_iNextCell / m_iColumns * m_vCell.y + kiTitleHeight;
	double w = m_vCell.x * iSpan - kiGap, h = m_vCell.y - kiGap;
	m_iNextCell += iSpan;
	// Index 1 is just above the page's background, which keeps the plate beneath the title, the
	// captions and the contents.
	addChildAt(
		New<ColouredPoly>(x, y, w, h, kuiCell, 1, ColouredPolyOptions{.bRounded = true, .fCornerRadius = 10}),
		1);
	addChild(New<TextObject>(sCaption, x, y + h - kiCaptionHeight,
							 TextOptions{.iSize = 12,
										 .iWidth = int(w),
										 .iHeight = kiCaptionHeight + 6,
										 .uiColour = kuiInk,
										 .bOutline = false,
										 .uiOutlineColour = 0,
										 .bShrinkToFit = true,
										 .iMinFontSize = 8}));
	Ref<Sprite> cell = New<Sprite>();
	cell->setPosition(std::round(x + w / 2), std::round(y + (h - kiCaptionHeight) / 2));
	addChild(cell);
	return cell;
}

void Gallery::Centre(display::Node* pThing, const std::string& sCaption, int iSpan)
{
	// The cell's origin is its middle, so a thing 120 wide is moved to x = -60.
	pThing->setPosition(std::round(-pThing->width() / 2), std::round(-pThing->height() / 2));
	Cell(sCaption, iSpan)->addChild(pThing);
}

// What the bones that show cover in any part of the animation.
static display::Rectangle Reach(SkeletalSprite& figure, int iFrames)
{
	constexpr int kiSamples = 8;
	display::Rectangle reach;
	Sprite* pRoot = figure.GetRootSprite();
	for (int iSample = 0; iSample <= kiSamples; ++iSample) {
		// Multiplied before it is divided, so 40 frames are sampled at 0, 5, 10 and so on up to
		// 40, both ends included.
		figure.SetFrame(iFrames * iSample / kiSamples);
		for (int i = 0; i < pRoot->numChildren(); ++i)
			if (auto* pBone = static_cast<BoneSprite*>(pRoot->getChildAt(i)); pBone->alpha() > 0)
				reach.include(pBone->bounds(&figure));
	}
	figure.SetFrame(0);
	return reach;
}

void Gallery::Play(SkeletalSprite* pFigure, const std::string& sSkeleton, const std::string& sAnimation,
				   const std::string& sCaption)
{
	SkeletalAnimationContainer* pSkeleton =
		SkeletalAnimationManager::Instance()->GetAnimationContainer(sSkeleton);
	int iFrames = pSkeleton->GetAnimation(sAnimation)->m_iFrames;
	pFigure->SetAnimation(sAnimation);
	display::Rectangle reach = Reach(*pFigure, iFrames);
	// Brings the middle of the reach to the cell's origin: from x = -30 with a width of 100 the
	// middle is 20, so the figure moves to -20. The scale is set on the cell instead of the
	// figure, which keeps this offset in the figure's own units.
	pFigure->setPosition(-reach.x - reach.width / 2, -reach.y - reach.height / 2);
	Sprite* pCell = Cell(sCaption);
	pCell->setScale(std::min({kfLargest, (m_vCell.x - 3 * kiGap) / reach.width,
							  (m_vCell.y - 3 * kiGap - kiCaptionHeight) / reach.height}));
	pCell->addChild(pFigure);
	m_aFigures.push_back({pFigure, iFrames});
}

void Gallery::Pose(double fShare)
{
	for (const Figure& figure : m_aFigures) {
		figure.pSprite->SetFrame(static_cast<int>(figure.iFrames * fShare));
		figure.pSprite->PauseAnim(true);
	}
}

void Gallery::Frame(double fSeconds)
{
	for (const Figure& figure : m_aFigures) {
		figure.pSprite->Update(fSeconds);
		// Starts a finished animation again, so that one that ends by itself is repeated too.
		if (figure.pSprite->AnimationFinished())
			figure.pSprite->SetFrame(0);
	}
}
