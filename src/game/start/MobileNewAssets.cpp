/*
 * Downloads and unpacks the outstanding asset packs one after another, with changing texts, a
 * progress bar and a slide show of previews. Enter builds the picture and takes the list of packs;
 * LoadNextZip, ZipAssetsLoaded and zipUncompressComplete then call each other in a circle until
 * the list is empty and m_OnDone is called. m_eState tells Tick which progress to show. The
 * previews run beside this on their own timer.
 */
#include "game/start/MobileNewAssets.h"

#include "data/config/GameConfig.h"
#include "engine/asset/ZipManager.h"
#include "engine/widgets/TextObject.h"
#include "game/start/AssetPacks.h"
#include "game/start/LoadingProgressBar.h"
#include "platform/display/Image.h"

// Two for each pack. The last stays to the end.
static constexpr std::array kaTexts = {
	"Please wait.",
	"We need to set up your house before you move in.",
	"Fetching all the things you'll need...",
	"Opening your front gate - it's very rusty and stiff! Your house has been empty for a long time...",
	"Please be patient.",
	"We're now moving in all your furniture (it's super heavy!)",
	"Please wait.",
	"You'll be able to visit very quickly after this, we promise! What a lot of furniture!",
	"Getting your clothing now...",
	"We're now unpacking a lot of clothes. Wow! There's fashion going back 200 years here!    ",
	"Fetching all the wallpaper and flooring...",
	"Carefully unpacking a box full of fluffy pets. Awww",
	"Nearly there! ",
	"Thanks for waiting. We really hope you enjoy your house.",
	"Please wait.",
	"Get ready to play!",
};
static constexpr int kiPackBytes = 10000000, kiPreviews = 5;
static constexpr double kfPreviewSeconds = 20;
// The previews hang in a frame below the game's name, which grows with the backdrop on a long screen.
static constexpr int kiPreviewWidth = 1024, kiPreviewHeight = 640, kiMount = 20;
static constexpr double kfPreviewTop = 196, kfPreviewBottom = 516, kfSmallestPreview = 0.25;

MobileNewAssets::MobileNewAssets(std::function<void()> onDone) : m_OnDone(std::move(onDone)) {}

void MobileNewAssets::Enter()
{
	m_pFrame = New<Sprite>();
	m_pFrame->setVisible(false);
	m_pFrame
		->addChild(New<display::RoundedQuad>(kiPreviewWidth + 2 * kiMount, kiPreviewHeight + 2 * kiMount,
											 kiMount, TextLook::kuiColour))
		->setPosition(-kiMount, -kiMount);
	// The first preview is requested only when the backdrop has loaded, so the backdrop does not
	// have to compete with it.
	Sprite* pBackdrop = AddBackdrop("loading/LOADING_WAIT.jpg", Bind(this, &MobileNewAssets::LoadPreview));
	// With an unscaled backdrop this is (516 - 196) / 640 = 0.5, a preview of 512 by 320. At a
	// vertical scale of 1.2 the top moves down to 235.2 and the result is about 0.44. The lower
	// limit keeps a preview at least 160 high.
	double fScale =
		std::max((kfPreviewBottom - kfPreviewTop * pBackdrop->scaleY()) / kiPreviewHeight, kfSmallestPreview);
	m_pFrame->setScale(fScale);
	// The bottom edge stays at 516 whatever the scale, so a smaller preview gives way at the top.
	// The mount reaches beyond this on every side.
	addChild(m_pFrame)->setPosition((GameConfig::SCREEN_W - kiPreviewWidth * fScale) / 2,
									kfPreviewBottom - kiPreviewHeight * fScale);
	m_pText = AddStatusText("", 18);
	m_pBar = AddProgressBar();
	m_aPending = AssetPacks::Outstanding();
	LoadNextZip();
}

void MobileNewAssets::Destroy()
{
	ZipManager::Instance()->DestroyZips();
	StartScreen::Destroy();
}

void MobileNewAssets::LoadNextZip()
{
	// Also covers a start with nothing outstanding: the callback is then called from within Enter.
	if (m_aPending.empty()) {
		m_eState = kiLoadingStateDone;
		return m_OnDone();
	}
	m_eState = kiLoadingStateDownloadZip;
	SetDownloadText();
	ZipManager* pZips = ZipManager::Instance();
	// Clears the pack before, so that the manager holds a single zip when it starts.
	pZips->DestroyZips();
	pZips->SetCompleteCallback(Bind(this, &MobileNewAssets::ZipAssetsLoaded));
	pZips->SetFailCallback(Bind(this, &MobileNewAssets::ZipFailed));
	pZips->AddZip("Data/ZipData/", AssetPacks::Name(m_aPending.front()), kiPackBytes);
	pZips->Start();
}

void MobileNewAssets::ZipAssetsLoaded()
{
	m_eState = kiLoadingStateUncompressZip;
	SetDownloadText();
	ZipManager::Instance()->UncompressZipToDataDirectory(Bind(this, &MobileNewAssets::zipUncompressComplete));
}

void MobileNewAssets::zipUncompressComplete()
{
	Trace("MobileNewAssets.zipUncompressComplete() : unpacked " + AssetPacks::Name(m_aPending.front()) +
		  ".zip");
	// Written after the unpacking, so a pack that was cut short is not counted as there. Pack 0
	// writes 1. The erase must come later, since this and the trace still need the front entry.
	AssetPacks::WriteVersion(m_aPending.front() + 1);
	m_aPending.erase(m_aPending.begin());
	m_iRetries = 0;
	LoadNextZip();
}

void MobileNewAssets::ZipFailed()
{
	// Stops Tick from moving the bar while the offer stands. The failed pack is still at the front
	// of the list, so LoadNextZip takes it again. The count passed on is 0 for the first failure
	// and starts afresh with each pack.
	m_eState = kiLoadingStateDone;
	OfferRetry("We could not unpack everything for your house (" + AssetPacks::Name(m_aPending.front()) +
				   ").",
			   m_iRetries++, Bind(this, &MobileNewAssets::LoadNextZip));
}

void MobileNewAssets::SetDownloadText()
{
	// Each download and each unpacking uses up one text, a repeated one too. After the sixteenth
	// the index stays at 15.
	m_pText->SetText(kaTexts[std::min(m_iNextText++, kaTexts.size() - 1)]);
}

// The one before stays until this one is there.
void MobileNewAssets::LoadPreview()
{
	m_pNextPreview = New<Sprite>();
	m_pFrame->addChild(m_pNextPreview);
	// The files count from 1: m_iPreview runs from 0 to 4 and gives 01 to 05.
	m_pNextPreview->LoadATFBackground("loading/LOADING_WAIT_0" + std::to_string(m_iPreview + 1) + ".jpg",
									  Bind(this, &MobileNewAssets::PreviewLoaded));
}

void MobileNewAssets::PreviewLoaded()
{
	// On the first preview there is none before it, and nothing is disposed of.
	if (Ref<Sprite> before = std::exchange(m_pPreview, m_pNextPreview))
		before->dispose();
	m_pFrame->setVisible(true);
	// The 20 seconds begin when the picture is there, so a slow load does not shorten its time on
	// screen.
	m_fPreviewLeft = kfPreviewSeconds;
}

void MobileNewAssets::Tick(double fSeconds)
{
	// The time left stays at or below 0 while the next preview loads, which keeps a second load
	// from starting meanwhile.
	if (m_fPreviewLeft > 0 && (m_fPreviewLeft -= fSeconds) <= 0) {
		m_iPreview = (m_iPreview + 1) % kiPreviews;
		LoadPreview();
	}
	if (m_eState == kiLoadingStateDownloadZip)
		m_pBar->SetProgress(ZipManager::Instance()->GetDownloadProgress());
	else if (m_eState == kiLoadingStateUncompressZip)
		m_pBar->SetProgress(ZipManager::Instance()->GetCurrentZipProgress());
}
