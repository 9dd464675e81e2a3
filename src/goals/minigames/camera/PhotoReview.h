#pragma once

#include "engine/sprite/Sprite.h"

class DialogCard;
class Pixels;
class Timer;
class UIButton;

// A fresh print on the screen, and what the player may do with it: save it, share it or throw it away.
class PhotoReview : public Sprite
{
public:
	// onDone: the print was thrown away, or its share dialog closed.
	PhotoReview(Ref<Pixels> print, std::function<void()> onDone);

	// From 0, covering the screen, to 1, small and tilted.
	void Shrink(double fShare);
	void ShowButtons();
	// Its dialog goes with it.
	void dispose() override;

protected:
	~PhotoReview() override;

private:
	Ref<Sprite> NewPicture() const;
	UIButton* AddButton(const std::string& sImage, double fCentreX, void (PhotoReview::*pAction)());
	void GreyOthers(bool bGreyed);
	void Queue(Ref<DialogCard> card);
	void Finish();

	void SavePhotoPressed();
	void PhotoSaved(bool bSaved);

	void SharePhotoPressedFB();
	void ConfirmFacebookShare();
	void ImagePostCallback(bool bPosted);

	Ref<Pixels> m_pPrint;
	std::function<void()> m_OnDone;
	Ref<Sprite> m_pPicture;
	Weak<UIButton> m_SaveButton, m_ShareButton, m_DiscardButton;
	Ref<DialogCard> m_pDialog;
	Ref<Timer> m_pPatience; // runs while the network's answer is awaited
};
