/*
 * Frames a HudAssetBrowserContent with a title, a close button, page buttons and dots, and passes
 * most work on tabs and tiles down to it. Page buttons and dots are not tracked one by one:
 * SetPagingButtons works them out afresh, so code that changes the pages or the active tab has to
 * call it afterwards, as the page turns and fills here do. Owners join in through callbacks or by
 * overriding the protected handlers. Closing just tells the owner, who must take the window down
 * and call Destroy.
 */
#include "screens/shop/browser/HudAssetBrowser.h"
#include "engine/sprite/Grid9Sprite.h"
#include "game/QMR.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/SpeechBubble.h"
#include "engine/widgets/UIButton.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/dialogs/Medallion.h"
#include "screens/menu/kit/PageDots.h"

// A given border wins. Otherwise named tabs without icons get 70 + 40 = 110, icons get 120 and a
// lone unlabelled tab 70.
static double TopBorderOf(const BrowserOptions& options)
{
	if (options.fTopBorder > 0)
		return options.fTopBorder;
	if (!options.aTabNames.empty() && options.aTabIcons.empty())
		return HudAssetBrowser::TOP_BORDER_NO_FILTERS_SIZE + 40; // or the labels would cover the title
	return options.aTabIcons.empty() ? HudAssetBrowser::TOP_BORDER_NO_FILTERS_SIZE
									 : HudAssetBrowser::TOP_BORDER_WITH_ICONS_SIZE;
}

// With the default content size and icons the frame is 703 + 2 * 25 = 753 wide and 120 + 384 + 31
// = 535 high.
HudAssetBrowser::HudAssetBrowser(const BrowserOptions& options)
	: contentView(options.content),
	  browserWidth(options.fContentWidth + 2 * SIDE_BORDER_SIZE),
	  browserHeight(TopBorderOf(options) + options.fContentHeight + BOTTOM_BORDER_SIZE),
	  m_OnClose(options.onClose),
	  tabSelectCallback(options.onTabSelect),
	  nextPageCallback(options.onNextPage),
	  prevPageCallback(options.onPrevPage)
{
	Sprite* pWindow = getSprite();
	pWindow->AddTouchEvent(); // no touch on it reaches the room
	pWindow->addChild(DialogBase::CreateCard(browserWidth, browserHeight));

	constexpr int kiTitleMargin = 70; // clear of the close button
	pWindow->addChild(titleText = New<TextObject>(options.sTitle, kiTitleMargin, 16,
												  TextOptions{.iSize = 36,
															  .iWidth = int(browserWidth) - 2 * kiTitleMargin,
															  .iHeight = 54,
															  .uiColour = TextLook::kuiOutline,
															  .bOutline = false,
															  .bShrinkToFit = true}));

	// A ready content keeps its own tab callback, so taps on its tabs don't reach HandleTabSelect
	// through this binding.
	if (!contentView)
		contentView = New<HudAssetBrowserContent>(
			options.fContentWidth, options.fContentHeight,
			BrowserContentOptions{.aTabNames = options.aTabNames,
								  .aTabIcons = options.aTabIcons,
								  .onTabSelect = Bind(this, &HudAssetBrowser::HandleTabSelect)});
	contentView->SetXY(19, TopBorderOf(options));
	pWindow->addChild(contentView->getSprite());

	pWindow->addChild(pageIndicator = New<PageDots>(std::max(browserWidth - 450, 90.0)));
	pageIndicator->setPosition(browserWidth / 2, browserHeight - 20);
	closeButton = AddButton("hud/CloseButton.png", browserWidth - 70, 6, &HudAssetBrowser::Close);
	// Keeps the page buttons apart in narrow windows: at 753 wide the inset is 130 and they stand
	// at 130 and 559; at 500 it is 500 / 2 - 140 = 110, and they stand at 110 and 326.
	double fInset = std::min(130.0, browserWidth / 2 - 140);
	prevButton = AddButton("hud/prev_1.png", fInset, browserHeight - 35, &HudAssetBrowser::PrevPage);
	nextButton = AddButton("hud/next_1.png", browserWidth - fInset - 64, browserHeight - 35,
						   &HudAssetBrowser::NextPage);
	HudAssetBrowser::SetPagingButtons();
}

HudAssetBrowser::~HudAssetBrowser() = default;

Ref<UIButton> HudAssetBrowser::AddButton(const std::string& sPicture, double x, double y,
										 void (HudAssetBrowser::*pAction)())
{
	Ref<UIButton> button = New<UIButton>(Bind(this, pAction), sPicture, sPicture, sPicture);
	button->setPosition(x, y);
	getSprite()->addChild(button);
	return button;
}

void HudAssetBrowser::Destroy()
{
	contentView->Destroy();
	dispose();
}

void HudAssetBrowser::Close()
{
	// Nothing is removed here; a browser without onClose or an override stays where it is.
	if (m_OnClose)
		m_OnClose();
}

void HudAssetBrowser::SetCloseButtonEnabled(bool bEnabled) { closeButton->SetIsGreyed(!bEnabled); }

// ---- Tabs

void HudAssetBrowser::SetTabProperties(const std::string& sTab, int iColumns, int iRows, double fTileWidth,
									   double fTileHeight)
{
	// Place reads these numbers while tiles are being added, so they must be set first; tiles
	// already placed don't move.
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->SetTabProperties(iColumns, iRows, fTileWidth, fTileHeight);
}

void HudAssetBrowser::SetAllTabProperties(int iColumns, int iRows, double fTileWidth, double fTileHeight)
{
	for (int i = 0; i < GetTabCount(); ++i)
		contentView->GetTabByIndex(i)->SetTabProperties(iColumns, iRows, fTileWidth, fTileHeight);
}

void HudAssetBrowser::SetActiveTabByName(const std::string& sTab)
{
	// An unknown name leaves the front tab as it is, but that tab still goes back to page 0.
	contentView->SetActiveTabByName(sTab);
	SetActiveTabPage(0);
}

void HudAssetBrowser::SetTabEnabled(const std::string& sTab, bool bEnabled)
{
	if (HudAssetBrowserTab* pTab = GetTab(sTab))
		pTab->SetEnabled(bEnabled);
}

void HudAssetBrowser::SetEmptyTabSprite(const std::string& sTab, display::Node* pPicture)
{
	contentView->SetEmptyTabSprite(sTab, pPicture);
}

void HudAssetBrowser::SetEmptyTabText(const std::string& sTab, const std::string& sText)
{
	// Made at 0, 0 because the tab centres the picture when it takes it.
	SetEmptyTabSprite(sTab, New<TextObject>(sText, 0, 0,
											TextOptions{.iSize = 24,
														.iWidth = int(browserWidth) - 100,
														.iHeight = 40,
														.uiColour = TextLook::kuiOutline,
														.bOutline = false}));
}

void HudAssetBrowser::HandleTabSelect()
{
	// The callback comes first because it may fill the new tab, and the page count has to be taken
	// after that.
	if (tabSelectCallback)
		tabSelectCallback();
	SetPagingButtons();
}

// ---- Tiles

void HudAssetBrowser::AddAssets(const BrowserTiles& aTiles, const std::string& sTab, int iPageCount)
{
	contentView->AddAssets(aTiles, sTab);
	SetPagingButtons(iPageCount);
}

void HudAssetBrowser::AddAssetsByPage(int iCount, TileMaker makeTile, const std::string& sTab)
{
	contentView->AddAssetsByPage(iCount, std::move(makeTile), sTab);
	SetPagingButtons();
}

BrowserTiles HudAssetBrowser::GetAssets(const std::string& sTab) const
{
	return GetTab(sTab) ? GetTab(sTab)->GetAssets() : BrowserTiles();
}

HudAssetBrowserTile* HudAssetBrowser::FindAssetWithTabNameAndID(const std::string& sTab, int iID) const
{
	return GetTab(sTab) ? GetTab(sTab)->FindAssetByID(iID) : nullptr;
}

void HudAssetBrowser::LoadTiles(const std::string& sTab)
{
	for (HudAssetBrowserTile* pTile : GetAssets(sTab))
		pTile->LoadTile();
}

// ---- Pages

void HudAssetBrowser::NextPage()
{
	if (nextPageCallback)
		nextPageCallback();
	contentView->NextPage();
	SetPagingButtons();
}

void HudAssetBrowser::PrevPage()
{
	if (prevPageCallback)
		prevPageCallback();
	contentView->PreviousPage();
	SetPagingButtons();
}

void HudAssetBrowser::SetActiveTabPage(int iPage, int iPageCount)
{
	contentView->GetActiveTab()->SetPage(iPage);
	SetPagingButtons(iPageCount, iPage);
}

void HudAssetBrowser::SetPagingEnabled(bool bEnabled)
{
	pagingEnabled = bEnabled;
	SetPagingButtons();
}

void HudAssetBrowser::SetPagingButtons(int iPageCount, int iCurrentPage)
{
	// -1 asks the active tab; given numbers can announce pages that aren't built yet. With three
	// pages, page 0 shows just the next button and page 2 just the previous one, as 2 + 1 < 3
	// fails.
	int iCount = iPageCount != -1 ? iPageCount : contentView->GetActiveTab()->GetPageCount();
	int iPage = iCurrentPage != -1 ? iCurrentPage : GetCurrentPage();
	prevButton->setVisible(pagingEnabled && iCount > 0 && iPage > 0);
	nextButton->setVisible(pagingEnabled && iPage + 1 < iCount);
	pageIndicator->Show(pagingEnabled ? iCount : 0, iPage);
}

void HudAssetBrowser::StartNextButtonPulsing()
{
	nextButton->StartPulsing(1);
	prevButton->StartPulsing(-1);
}

void HudAssetBrowser::StopNextButtonPulsing()
{
	nextButton->StopPulsing();
	prevButton->StopPulsing();
}

// ---- The craftsman

void HudAssetBrowser::addCraftMan()
{
	// dialogTopText doubles as the sign that the craftsman is already there.
	if (dialogTopText)
		return;
	auto man = New<Medallion>(New<SSSprite>("pressroom", "CRAFTY_OLDMAN"), Medallion::Of::Bust);
	man->setPosition(-25 - man->width() / 2, 50 - man->height() / 2);
	// Where the window fills the screen he looks over its corner instead, down to the tabs.
	if ((QMR::kiScreenWidth - GetSize().x) / 2 < -man->x()) {
		// At full size he is centred on x = -25, so -man->x() is how far he sticks out on the
		// left; this branch is for a margin narrower than that.
		man->setScale(0.7);
		man->setPosition(8, -34);
	}
	Ref<SpeechBubble> bubble = New<SpeechBubble>(SPEECH_BUBBLE_TYPE_POPUP);
	// Below the counters, and as far as the window's title.
	constexpr double kfTitle = 345;
	bubble->setPosition(man->x() + man->width(), -5);
	bubble->Lower(0.5, kfTitle - bubble->x());
	dialogTopText = New<TextObject>("What can I make for you today?", 8, 4,
									TextOptions{.iWidth = int(bubble->width()) - 16,
												.iHeight = int(bubble->height()) - 12,
												.uiColour = TextLook::kuiOutline,
												.bOutline = false,
												.bShrinkToFit = true});
	dialogTopText->GetTextField()->setVAlign(display::VAlign::Centre);
	bubble->addChild(dialogTopText);
	getSprite()->addChild(man);
	getSprite()->addChild(bubble);
}

void HudAssetBrowser::setCraftManText(const std::string& sText)
{
	// Without addCraftMan there is no bubble to write in, and the call does nothing.
	if (!dialogTopText)
		return;
	dialogTopText->SetText(sText);
	dialogTopText->SetTextSize(18);
}

void HudAssetBrowser::CentreIn(Sprite& menu)
{
	// Rounded so that the frame sits on whole units: a spare width of 271 gives 136, not 135.5.
	SetPosition(Vec2F(std::round((QMR::kiScreenWidth - GetSize().x) / 2),
					  std::round((QMR::kiScreenHeight - GetSize().y) / 2)));
	menu.addChild(getSprite());
}
