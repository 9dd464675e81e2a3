/*
 * Pays experience at most once a day for each holiday home. The time of the last gift is kept as
 * an inventory count, one item per home, and the constructor works out from it whether a gift is
 * due. A tap then either starts the payment, which Update streams out while the doors are locked,
 * or opens a dialog that counts down to the next gift.
 */
#include "world/object/SecondHomeXPObject.h"

#include "data/player/PlayerStats.h"
#include "data/player/inventory/Inventory.h"
#include "engine/graphics/TextField.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/utility/TimeFormatter.h"
#include "game/QMR.h"
#include "game/play/InPlay.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/hud/HudManager.h"
#include "world/house/room/Room.h"

namespace {
constexpr double kfHomeGiftPeriod = 86400;
constexpr int kiSmallestHomePickup = 50;

double SecondsToHomeGift(int32_t iLastGift)
{
	// Positive while the player must wait, negative once the gift is due. With the last gift at
	// 1000 and the time now 80000, 86400 - 79000 leaves 7400 seconds.
	return kfHomeGiftPeriod - (double(PlayerStats::Instance()->GetEstimatedServerTime()) - iLastGift);
}

// Counts down to the next gift.
class SecondHomeObjectDialog : public DialogCard
{
public:
	explicit SecondHomeObjectDialog(int32_t iLastGift) : m_iLastGift(iLastGift)
	{
		auto countdown = [this](DialogCard&, double fWidth) {
			Ref<Sprite> row = New<Sprite>();
			m_pText =
				HudManager::CreateTextField(Countdown(), fWidth, 80, HudManager::Format(26, kuiTextColour));
			row->addChild(m_pText);
			return row;
		};
		Describe({.title = "XP Generator",
				  .rows = {countdown},
				  .wayOut = {dialog::Button{.sLabel = "OK", .pColour = UITextButton::kiButtonColourGreen}}});
		addFrameListener(Bind(this, &SecondHomeObjectDialog::Refresh));
	}

private:
	std::string Countdown() const
	{
		// Held at zero, so a dialog left open past the end does not show a negative time.
		return "Please come back in " +
			   TimeFormatter::FormatTimeWithSeconds(std::max(0.0, SecondsToHomeGift(m_iLastGift))) +
			   " for more XP";
	}
	void Refresh() { m_pText->setText(Countdown()); }

	const int32_t m_iLastGift;
	Ref<TextField> m_pText;
};
} // namespace

SecondHomeXPObject::SecondHomeXPObject(const SecondHomeRow& home) : GameObject(0, 0), m_Home(home)
{
	// A count of 0 means that no gift was ever taken, so the first is due at once.
	m_bHasExpired = LastGiftTime() == 0 || SecondsToHomeGift(LastGiftTime()) < 0;
	m_pPicture->setName("XPGenerator");
	m_pPicture->setPosition(home.iGeneratorX, home.iGeneratorY);
	addChild(m_pPicture);
	// Made before the picture is requested, because PictureLoaded uses it.
	m_pBounce = New<SpriteAnimator>(SpriteAnimator::kiBounce, m_pPicture);
	m_pPicture->LoadSprite("furniture/secondhome/" + home.sImageName + "_XP.png",
						   Bind(this, &SecondHomeXPObject::PictureLoaded));
}

SecondHomeXPObject::~SecondHomeXPObject() = default;

int32_t SecondHomeXPObject::LastGiftTime() const
{
	return Inventory::Instance()->GetNumItem(InventoryItem::kiSecondHomeTS + m_Home.iIndex);
}

void SecondHomeXPObject::PictureLoaded()
{
	// The size is known only after loading. The pivot at the middle of the lower edge makes the
	// generator's point the foot of the picture.
	m_pPicture->setPivotX(m_pPicture->width() / 2);
	m_pPicture->setPivotY(m_pPicture->height());
	if (m_bHasExpired)
		m_pBounce->Start();
}

bool SecondHomeXPObject::IsInside(double x, double y)
{
	// The same foot point bounds the tap area: for a generator at (400, 500) and a picture of 100
	// by 120, x runs from 350 to 450 and y from 380 to 500.
	return std::abs(x - m_Home.iGeneratorX) <= m_pPicture->width() / 2 && y <= m_Home.iGeneratorY &&
		   y >= m_Home.iGeneratorY - m_pPicture->height();
}

void SecondHomeXPObject::MouseClick(const Vec2F&)
{
	if (!QMR::m_bVisitingOwnHome || m_Pay.IsRunning())
		return;
	if (m_bHasExpired)
		TriggerXPCeremony();
	else
		HudManager::Instance()->QueueDialog(New<SecondHomeObjectDialog>(LastGiftTime()));
}

void SecondHomeXPObject::TriggerXPCeremony()
{
	// The gift counts as taken when the stream starts, not when it ends: the new time is stored
	// and saved here, so the next day is measured from the tap.
	m_bHasExpired = false;
	Inventory::Instance()->SetItem(InventoryItem::kiSecondHomeTS + m_Home.iIndex,
								   PlayerStats::Instance()->GetEstimatedServerTime());
	const Reward gift{.iXP = m_Home.iXP};
	m_Pay.Start(gift, RewardStream::PortionsOf(gift, kiSmallestHomePickup));
	SaveGame();
	m_pBounce->SetSpeed(5);
	SetAwarding(true);
}

// Nobody leaves in the middle of it.
void SecondHomeXPObject::SetAwarding(bool bAwarding)
{
	HudManager::Instance()->EnableHomeButton(!bAwarding);
	GetRoom()->LockDoors(bAwarding);
}

void SecondHomeXPObject::Update(double fSeconds)
{
	m_pBounce->Update(fSeconds);
	// The end of the stream stops the bounce and unlocks the doors that TriggerXPCeremony locked.
	if (m_Pay.Update(fSeconds, Vec2F(GetRoom()->x() + m_Home.iGeneratorX - 30, m_Home.iGeneratorY - 100))) {
		m_pBounce->Stop();
		SetAwarding(false);
	}
}

// A player who was on the way out already gets the rest at once.
void SecondHomeXPObject::Exit()
{
	m_Pay.Flush();
	if (m_Pay.IsRunning())
		SetAwarding(false);
}
