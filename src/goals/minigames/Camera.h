#pragma once

namespace display {
class Texture;
}
class PhotoReview;
class Pixels;
class Room;
class Sprite;
class Viewfinder;
enum class PhotoFilter;

// Takes photos of the room on the screen, and prints those of the studio. While it is out the rooms take no
// touches.
class Camera : public Single<Camera>
{
public:
	Camera();
	~Camera() override;

	void Show();
	// No viewfinder: the flash goes off at once, and the camera closes when the print is done with.
	void TakePhotoRoomPicture(Ref<Pixels> picture);
	void Hide(bool bRestoreButtons = true);
	bool IsActive() const;
	bool Showing() const { return IsActive(); }

	// A print was made in the opening that has just ended.
	bool bPictureTakenThisSession = false;

private:
	enum class State
	{
		Focusing,
		Ready,
		// The flash rises through these, a frame for each: together they are too much for one.
		Exposing,
		ReadingBack,
		Developing,
		FlashUp,
		FlashDown,
		PhotoPause,
		PhotoScaleDown,
		KeepOrDiscard,
	};

	void Init();
	void ClearTheView(bool bClear);
	void Enter(State eState) { m_eState = eState, m_fStateTime = 0; }
	void Update(double fSeconds);
	bool RampFlash(double fStep);
	void ChooseFilter(PhotoFilter eFilter);
	void PressShutter();
	void Expose();
	void ShowPrint();
	void EndReview();

	// All of these belong to one opening.
	Ref<Sprite> m_pLayer, m_pFlash;
	Ref<Viewfinder> m_pViewfinder; // none in the studio
	Ref<PhotoReview> m_pReview;
	Ref<display::Texture> m_pExposure;
	Ref<Pixels> m_pPicture; // the view or the studio's picture, and once it is developed the print
	Weak<Room> m_Room;
	State m_eState = State::Ready;
	double m_fStateTime = 0;
	PhotoFilter m_eFilter{};
	bool m_bTookPicture = false, m_bFriendsBarWasVisible = false;
};
