#include "goals/tutorial/TutorialGuide.h"

#include "engine/sprite/ColouredPoly.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/TutorialAims.h"
#include "goals/tutorial/TutorialPointer.h"
#include "platform/motion/Tween.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/HudFriendsBar.h"
#include "world/house/House.h"

TutorialGuide::TutorialGuide() : m_pPointer(New<TutorialPointer>()) {}

TutorialGuide::~TutorialGuide()
{
	m_pPointer->dispose();
	if (m_pPictures)
		m_pPictures->dispose();
}

void TutorialGuide::Play(tutorial::Beats aBeats)
{
	m_aBeats = std::move(aBeats);
	m_uNext = 0;
}

void TutorialGuide::Update(double fSeconds)
{
	while (m_uNext < m_aBeats.size() && m_aBeats[m_uNext].skipIf && m_aBeats[m_uNext].skipIf())
		++m_uNext;
	if (m_uNext < m_aBeats.size() && IsDue(m_aBeats[m_uNext], fSeconds))
		Begin(m_aBeats[m_uNext++]);
	Speak();
	Point(fSeconds);
	GreyButtons();
}

static bool IsOnTop(const char* pMenu) { return pMenu && GameMain::Instance()->MenuRunning(pMenu); }

bool TutorialGuide::IsDue(const tutorial::Beat& beat, double fSeconds)
{
	// Entering a room takes the buttons away, so nothing begins on the way there.
	if (WaitsForOK() || TheHouse().IsTransitioningRooms() || (beat.pMenu && !IsOnTop(beat.pMenu)) ||
		(beat.when && !beat.when()))
		return false;
	return (m_fPaused += fSeconds) >= beat.fPause;
}

void TutorialGuide::Begin(const tutorial::Beat& beat)
{
	m_fPaused = 0;
	if (!beat.bGhostStays) {
		Silence();
		m_Line = beat.say;
	}
	m_pPointer->SetActive(false);
	m_Aim = beat.point;
	if (beat.act)
		beat.act();
}

// ---- The ghost

// The room's name would look out from behind the highest of his bubbles.
static void ShowRoomName(bool bShow)
{
	const Room* pRoom = HudManager::CurrentRoom();
	HudManager::Instance()->SetRoomLabel(bShow && pRoom ? pRoom->GetRoomLabels()
														: std::vector<std::string>());
	HudManager::Instance()->ScrollOn();
}

// He drops what he is given while he says something else, so a line waits for him.
void TutorialGuide::Speak()
{
	const bool bStrayed = HasStrayed();
	if (bStrayed)
		Hush();
	if (!m_Line.pText || bStrayed || Ghost::Instance()->Active())
		return;
	m_bSpeaking = true;
	if (m_Line.iBubbleY < GhostConstants::kiBubbleY)
		ShowRoomName(false);
	Ghost::Instance()->ShowText(m_Line.pText, {.bModal = m_Line.bModal,
											   .iBubbleX = m_Line.iBubbleX,
											   .iBubbleY = m_Line.iBubbleY,
											   .bMirrored = m_Line.bFlipped,
											   .onDismissed = Bind(this, &TutorialGuide::LineEnded),
											   .bEntrance = m_Line.bEntrance,
											   .bOutro = m_Line.bExit,
											   .iEmotion = m_Line.iEmotion,
											   .bKeepGameState = !m_Line.bModal,
											   .bStandsClear = true,
											   .bLetsTouchesThrough = !m_Line.bModal});
}

void TutorialGuide::Silence()
{
	if (m_bSpeaking)
		Ghost::Instance()->Dismiss();
}

// Until the player is back from where the line would only lie in the way.
void TutorialGuide::Hush()
{
	if (!m_bSpeaking || m_Line.bModal)
		return;
	const tutorial::Line line = m_Line;
	Silence();
	m_Line = line;
}

void TutorialGuide::LineEnded()
{
	m_bSpeaking = false;
	if (std::exchange(m_Line, {}).iBubbleY < GhostConstants::kiBubbleY)
		ShowRoomName(true);
}

// ---- The arrow and the buttons

// Into a menu that the script doesn't lead through.
bool TutorialGuide::HasStrayed() const
{
	return GameMain::Instance()->MenuShowing() &&
		   std::ranges::none_of(m_aBeats, [](const tutorial::Beat& beat) { return IsOnTop(beat.pMenu); });
}

void TutorialGuide::Point(double fSeconds)
{
	std::optional<tutorial::Mark> mark = m_Aim ? m_Aim() : std::nullopt;
	// The player may look at the options meanwhile, and is then shown the way back.
	if (HasStrayed())
		mark = tutorial::AtThing("CloseButton", TutorialPointer::kfRight)();
	else if (mark && !GameMain::Instance()->MenuShowing() &&
			 HudManager::Instance()->GetFriendsBar()->Covers(mark->place))
		mark = tutorial::AtThing("control_arrow_up")();
	if (!mark)
		return m_pPointer->SetActive(false);
	const display::Point place = PlayScreen().globalToLocal(mark->place.x, mark->place.y);
	if (m_pPointer->Active())
		m_pPointer->Follow(int(place.x), int(place.y), mark->fRotation);
	else
		m_pPointer->SetTarget(int(place.x), int(place.y), mark->fRotation);
	m_pPointer->Update(fSeconds);
	PlayScreen().addChild(m_pPointer); // above the ghost too
}

void TutorialGuide::Offer(ControlButton* pButton)
{
	m_pOffered = pButton;
	HudManager* pHud = HudManager::Instance();
	pButton ? pHud->ShowButtons() : pHud->HideButtons();
}

// Every frame, for whatever closes brings the row back as it sees fit.
void TutorialGuide::GreyButtons() const
{
	const HudManager& hud = *HudManager::Instance();
	for (ControlButton* pButton :
		 {hud.m_HouseButton, hud.m_BuildButton, hud.m_CharacterButton, hud.m_ShopButton, hud.m_QuestButton,
		  hud.m_ScrapbookButton, hud.m_CameraButton})
		pButton->SetIsGreyed(!Offers(pButton));
}

// ---- The house's past

// Nothing waits for a picture: the caption of one that never comes is spoken all the same.
void TutorialGuide::ShowPicture(const std::string& sName)
{
	constexpr double kfFadeSeconds = 1;
	if (sName.empty()) {
		if (Sprite* pPictures = m_pPictures)
			Tween::To(pPictures, kfFadeSeconds)->alpha(0)->onComplete(Bind(pPictures, &Sprite::dispose));
		return;
	}
	if (!m_pPictures) {
		Ref<Sprite> pictures = New<Sprite>();
		HudManager::Instance()->addChild(pictures);
		m_pPictures = pictures.get();
	}
	// The one that has been covered meanwhile.
	if (m_pPictures->numChildren() > 1)
		m_pPictures->getChildAt(0)->dispose();

	Ref<Sprite> slide = New<Sprite>(), picture = New<Sprite>();
	slide->addChild(New<ColouredPoly>(0, 0, QMR::kiScreenWidth, QMR::kiStageHeight, 0x574039, 1));
	picture->setX((QMR::kiScreenWidth - GameMain::kiHouseViewWidth) / 2);
	picture->LoadSprite("tutorial/" + sName + ".jpg");
	slide->addChild(picture);
	slide->setAlpha(0);
	m_pPictures->addChild(slide);
	Tween::To(slide, kfFadeSeconds)->alpha(1);
}
