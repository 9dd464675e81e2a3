#include "world/functionalObject/producers/menus/CollectObjectMenu.h"

#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_Explosion.h"
#include "engine/particle/ParticleMan.h"
#include "engine/sprite/SSSprite.h"
#include "engine/widgets/SpeechBubble.h"
#include "game/play/InPlay.h"
#include "game/play/PlayerPrompts.h"
#include "platform/motion/Tween.h"
#include "screens/dialogs/Medallion.h"
#include "screens/ghost/Ghost.h"

static constexpr double kfProductX = 357, kfProductY = 220; // the middle of the card's glow

void CollectObjectMenu::Run(CollectOffer offer)
{
	GetMenu<CollectObjectMenu>()->m_Offer = std::move(offer);
	RunMenu<CollectObjectMenu>();
}

void CollectObjectMenu::Create()
{
	auto Choosing = [this](Action choice) -> Action {
		return Bind(this, &CollectObjectMenu::Choose, choice);
	};
	AddFrame({.fWidth = 714,
			  .fHeight = 482,
			  .onCross = Choosing(m_Offer.bClosingStores ? m_Offer.store : Action())});
	// The picture is a card of its own, in place of the usual one, which lies just over the darkness.
	getChildAt(1)->setVisible(false);
	Put(New<Sprite>(), 0, 0)->LoadSprite("hud/ITEM_COMPLETE_MENU.png");
	addChild(m_pExitButton);
	AddText("Well done!", 36, {0, 340, m_fFrameWidth, 50});
	AddText("Item complete", 24, {0, 388, m_fFrameWidth, 36});

	std::vector<MenuButton> aButtons;
	if (m_Offer.other.action)
		aButtons.push_back(
			{m_Offer.other.sLabel, Choosing(m_Offer.other.action), UITextButton::kiButtonColourOrange, 190});
	aButtons.push_back(
		{"MOVE TO\nINVENTORY", Choosing(m_Offer.store), UITextButton::kiButtonColourGreen, 190});
	AddButtons(aButtons);
	AddSpeaker();

	m_itemImage = Put(New<Sprite>(), kfProductX, kfProductY);
	m_itemImage->LoadSprite(m_Offer.sPicture, Bind(this, &CollectObjectMenu::ShowProduct));
}

// The ghost is the HUD's: he comes once the menu is on it, so as to be in front.
void CollectObjectMenu::Show()
{
	constexpr double kfGhostAtEdge = -65; // any further, and a narrow screen cuts him off
	BaseMenu::Show();
	if (!m_Offer.bCraftsman)
		Ghost::Instance()->ShowGhost(std::max(x() - 160, kfGhostAtEdge), y() - 50,
									 {.iEmotion = Ghost::kiEmotionSmile});
}

void CollectObjectMenu::AddSpeaker()
{
	if (m_Offer.bCraftsman)
		Put(New<Medallion>(New<SSSprite>("pressroom", "CRAFTY_OLDMAN"), Medallion::Of::Bust),
			std::max(-60.0, 8 - x()), -70);
	Put(New<SpeechBubble>(SPEECH_BUBBLE_TYPE_COLLECT_MENU), 90, -62);
	AddText(m_Offer.sText, 20, {125, -52, 335, 96})->GetTextField()->setVAlign(display::VAlign::Centre);
}

// Small things are shown larger, and the tallest pieces of furniture smaller.
void CollectObjectMenu::ShowProduct()
{
	constexpr double kfLeastWidth = 180, kfMostHeight = 250, kfStep = 0.25;
	Sprite* pProduct = m_itemImage;
	if (!pProduct || pProduct->width() <= 0)
		return;
	const double fWidth = pProduct->width(), fHeight = pProduct->height();
	const double fScale = std::min(std::max(1.0, kfLeastWidth / fWidth), kfMostHeight / fHeight);
	pProduct->setPivotX(fWidth / 2);
	pProduct->setPivotY(fHeight / 2);
	pProduct->setScale(0);
	Tween::To(pProduct, kfStep)->scale(1.3 * fScale);
	Tween::To(pProduct, kfStep)->scale(fScale)->delay(kfStep);
	SoundManager::PlaySound("QuestCompleteV02.mp3", 0.4);
	Particles()->addEmitter(
		New<ParticleEmitter_Explosion>("particles", "star", 10, this, Vec2I(kfProductX, kfProductY)));
}

void CollectObjectMenu::Choose(Action choice)
{
	if (!IsOpen())
		return;
	Ghost::Instance()->HideGhost();
	Close();
	if (choice)
		choice();
	PlayerPrompts::Instance()->ShowRateApp();
}
