/*
 * Runs the taking of a photo as a chain of states that Update advances frame by frame: focus, wait
 * for the shutter, expose, read back, develop, flash, then review. Show starts it with a
 * viewfinder over the room, while TakePhotoRoomPicture brings a finished picture and goes straight
 * to the shutter. A null m_pViewfinder marks the second way, and several steps branch on it. Both
 * ways begin with Init and end in Hide, which puts the HUD back.
 */
#include "goals/minigames/Camera.h"

#include "engine/audio/SoundManager.h"
#include "game/QMR.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/achievements/AchievementManager.h"
#include "goals/minigames/camera/PhotoReview.h"
#include "goals/minigames/camera/Viewfinder.h"
#include "goals/quest/QuestManager.h"
#include "platform/base/Value.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"
#include "platform/picture/Pixels.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"

// Seconds; the flash counts frames.
static constexpr double FOCUS_INTERVAL = 0.6, PHOTO_PAUSE_INTERVAL = 1.5, PHOTO_SCALE_INTERVAL = 1;
static constexpr double kfFlashStep = 0.25;

Camera::Camera() = default;
Camera::~Camera() = default;

// The layer counts only while it hangs in the HUD, so this is false before Init and after Hide.
bool Camera::IsActive() const { return m_pLayer && m_pLayer->parent(); }

// ---- Opening and closing

void Camera::Init()
{
	// Closes a session that is still open, without bringing the buttons back.
	Hide(false);
	bPictureTakenThisSession = m_bTookPicture = false;
	m_eFilter = PhotoFilter::Colour;
	m_pViewfinder = nullptr, m_pReview = nullptr;

	// Made here but not yet shown; PressShutter adds it to the layer.
	m_pFlash = New<Sprite>();
	m_pFlash->setName("Flash");
	m_pFlash->addChild(New<display::Quad>(QMR::kiScreenWidth, QMR::kiScreenHeight, 0xFFFFFF));
	m_pLayer = New<Sprite>();
	m_pLayer->addFrameListener(Bind(this, &Camera::Update));
	HudManager::Instance()->addChild(m_pLayer);
}

void Camera::Show()
{
	Init();
	m_pViewfinder = New<Viewfinder>(ViewfinderActions{.shutter = Bind(this, &Camera::PressShutter),
													  .exit = Bind(this, &Camera::Hide, true),
													  .chooseFilter = Bind(this, &Camera::ChooseFilter)});
	m_pLayer->addChild(m_pViewfinder);

	HudManager* pHud = HudManager::Instance();
	pHud->HideTopInfo();
	pHud->HideButtons();
	pHud->SetRoomLabel();
	// The menus beside somebody, or at a door, let the player go on to the camera.
	GameMain::Instance()->CancelPersonSelection();
	pHud->RemoveAllContextMenus();
	// Remembered before ClearTheView hides the bar, or closing could not tell whether to show it
	// again.
	m_bFriendsBarWasVisible = pHud->GetFriendsBar()->visible();
	m_Room = HudManager::CurrentRoom();
	ClearTheView(true);
	Enter(State::Focusing);
}

void Camera::TakePhotoRoomPicture(Ref<Pixels> picture)
{
	Init();
	m_pPicture = std::move(picture);
	// PressShutter refuses a state left over from an earlier photo, so Ready is set first. It is
	// left again before a frame passes, which matters because Update uses the viewfinder in that
	// state and there is none here.
	Enter(State::Ready);
	PressShutter();
}

void Camera::ClearTheView(bool bClear)
{
	// A bar that was hidden before the camera opened stays hidden afterwards.
	HudManager::Instance()->GetFriendsBar()->setVisible(!bClear && m_bFriendsBarWasVisible);
	Quests().SetQuestIconsVisible(!bClear);
	if (m_Room) {
		m_Room->SetRoomLabelsDisabled(bClear);
		m_Room->SetBankVisible(!bClear);
	}
}

void Camera::Hide(bool bRestoreButtons)
{
	if (!IsActive())
		return;
	// First of all, since the HUD closes an active camera when it shows its buttons.
	const Ref<Sprite> layer = std::exchange(m_pLayer, nullptr);
	// The local reference keeps the layer alive until it is both removed and disposed of.
	layer->removeFromParent();
	layer->dispose();
	// Only Show cleared the view, so only a session with a viewfinder restores it. This has to be
	// asked before the pointer is dropped below.
	if (m_pViewfinder)
		ClearTheView(false);
	m_pViewfinder = nullptr, m_pReview = nullptr, m_pFlash = nullptr;
	m_pExposure = nullptr, m_pPicture = nullptr;
	bPictureTakenThisSession = m_bTookPicture;

	HudManager::Instance()->ShowTopInfo();
	if (bRestoreButtons)
		HudManager::Instance()->ShowButtons();
}

// ---- Taking a photo

void Camera::Update(double fSeconds)
{
	if (!IsActive())
		return;
	m_fStateTime += fSeconds;
	switch (m_eState) {
	case State::Focusing:
		if (m_fStateTime >= FOCUS_INTERVAL)
			Enter(State::Ready);
		break;
	case State::Ready:
		m_pViewfinder->ShowFilter(m_eFilter);
		break;
	case State::Exposing:
		// Without a viewfinder the picture was handed in, so there is nothing to draw.
		if (m_pViewfinder)
			Expose();
		RampFlash(kfFlashStep);
		Enter(State::ReadingBack);
		break;
	case State::ReadingBack:
		// Empty for a picture that was handed in, which then passes through unchanged.
		if (m_pExposure)
			m_pPicture = display::Screen::ReadBack(*std::exchange(m_pExposure, nullptr));
		RampFlash(kfFlashStep);
		Enter(State::Developing);
		break;
	case State::Developing:
		// The filter is still Colour for a picture that was handed in: Init sets it and only the
		// viewfinder can choose another.
		m_pPicture = DevelopPrint(*m_pPicture, m_eFilter);
		RampFlash(kfFlashStep);
		Enter(State::FlashUp);
		break;
	case State::FlashUp:
		// The print is put in place only under a fully white screen, so the change from viewfinder
		// to print is not seen.
		if (RampFlash(kfFlashStep)) {
			ShowPrint();
			Enter(State::FlashDown);
		}
		break;
	case State::FlashDown:
		if (RampFlash(-kfFlashStep)) {
			m_pFlash->removeFromParent();
			Enter(State::PhotoPause);
		}
		break;
	case State::PhotoPause:
		if (m_fStateTime > PHOTO_PAUSE_INTERVAL)
			Enter(State::PhotoScaleDown);
		break;
	case State::PhotoScaleDown:
		// Capped because a frame can overshoot: 0.98 plus 0.05 seconds would give 1.03. The
		// buttons appear only once the full size change is done.
		m_pReview->Shrink(std::min(1.0, m_fStateTime / PHOTO_SCALE_INTERVAL));
		if (m_fStateTime >= PHOTO_SCALE_INTERVAL) {
			m_pReview->ShowButtons();
			Enter(State::KeepOrDiscard);
		}
		break;
	case State::KeepOrDiscard:
		break;
	}
	// Runs in every state, also while the viewfinder is hidden behind a print.
	if (m_pViewfinder)
		m_pViewfinder->Update(fSeconds);
}

// True when it is as bright, or as faint, as it gets.
bool Camera::RampFlash(double fStep)
{
	// The clamp ends exactly on 0 or 1, which makes the comparison below reliable.
	m_pFlash->setAlpha(std::clamp(m_pFlash->alpha() + fStep, 0.0, 1.0));
	return m_pFlash->alpha() == (fStep > 0 ? 1 : 0);
}

void Camera::ChooseFilter(PhotoFilter eFilter)
{
	// Ignored outside Ready, so a choice cannot change a photo that is already being taken.
	if (m_eState == State::Ready)
		m_eFilter = eFilter;
}

void Camera::PressShutter()
{
	// Relies on the order of the states: those after Ready refuse the shutter, so a second press
	// cannot restart a running photo.
	if (!IsActive() || m_eState > State::Ready)
		return;
	SoundManager::PlaySound("PhotoStudioTakePhoto.mp3");
	// Starts clear and is added last, over the viewfinder. It takes no touches of its own.
	m_pFlash->setAlpha(0);
	m_pFlash->setTouchable(false);
	m_pLayer->addChild(m_pFlash);
	Enter(State::Exposing);
}

void Camera::Expose()
{
	// Hides the camera's own layer while the stage is drawn, or the viewfinder would be in the
	// photo. It is shown again within the same call.
	m_pLayer->setVisible(false);
	m_pExposure = display::Screen::DrawToTexture(
		*display::Stage::Instance(), {0, 0, double(QMR::kiScreenWidth), double(QMR::kiScreenHeight)});
	m_pLayer->setVisible(true);
}

void Camera::ShowPrint()
{
	m_pReview = New<PhotoReview>(std::exchange(m_pPicture, nullptr), Bind(this, &Camera::EndReview));
	// At the bottom of the layer, beneath the flash, so the print emerges as the flash fades.
	m_pLayer->addChildAt(m_pReview, 0);
	if (m_pViewfinder) {
		m_pViewfinder->ClearCaption();
		m_pViewfinder->setVisible(false);
	}
	// Counts from the moment the print is shown, whatever is chosen in the review. Hide publishes
	// it as bPictureTakenThisSession.
	m_bTookPicture = true;
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_PHOTO_TAKEN, Value());
}

void Camera::EndReview()
{
	// With no viewfinder to return to, the whole camera closes. Otherwise only the review goes,
	// and Ready allows another photo with the same filter.
	if (!m_pViewfinder)
		return Hide();
	const Ref<PhotoReview> review = std::exchange(m_pReview, nullptr);
	review->removeFromParent();
	review->dispose();
	m_pViewfinder->setVisible(true);
	Enter(State::Ready);
}
