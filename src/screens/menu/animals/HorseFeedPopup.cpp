/*
 * Asks for a yes or no before a horse is fed. Create builds the card, and Offer then adds the
 * picture, the ghost and the action that a yes will run.
 */
#include "screens/menu/animals/HorseFeedPopup.h"

#include "screens/ghost/Ghost.h"
#include "screens/shop/browser/TilePicture.h"

void HorseFeedPopup::Create()
{
	AddFrame({.fWidth = 480, .fHeight = 390});
	AddText("Feed this item to your horse? It’ll feed them for 4 hours", 26, {40, 34, 400, 84});
	AddButtons({{"YES", Bind(this, &HorseFeedPopup::Agree), UITextButton::kiButtonColourYellow},
				{"NO", Bind(this, &BaseMenu::Close)}});
}

void HorseFeedPopup::Offer(const std::string& sPicture, Action onYes)
{
	m_OnYes = std::move(onYes);
	Put(New<TilePicture>(sPicture, TilePictureOptions{.fWidth = 180, .fHeight = 180, .bFillBox = true}), 150,
		135)
		->Load();
	constexpr double kfBesideCard = 205;
	Ghost::Instance()->ShowGhost(x() - kfBesideCard, y(), {.iEmotion = Ghost::kiEmotionSmile});
}

void HorseFeedPopup::Agree()
{
	// Copied, because closing leads to Destroy, which empties the member.
	const Action onYes = m_OnYes;
	Close();
	if (onYes)
		onYes();
}

void HorseFeedPopup::Destroy()
{
	// A stored action also marks that Offer called the ghost. Without one, as on a second Destroy,
	// he is left alone.
	if (std::exchange(m_OnYes, nullptr))
		Ghost::Instance()->HideGhost();
	BaseMenu::Destroy();
}
