#include "goals/minigames/caves/TreasureRewardPopup.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/HeaderBar.h"
#include "goals/minigames/caves/CrystalCaves.h"
#include "goals/minigames/caves/Treasure.h"
#include "platform/motion/Tween.h"

void TreasureRewardPopup::Create()
{
	AddFrame({.sTitle = "Treasure Found!", .fWidth = 700, .fHeight = 358, .bCross = false});
	AddButtons({{"OK", Bind(this, &TreasureRewardPopup::Collect), UITextButton::kiButtonColourYellow}});
}

void TreasureRewardPopup::SetupForRoom(int iChamber, Action onCollected)
{
	m_roomID = iChamber;
	m_collectCallback = std::move(onCollected);
	const Treasure* pTreasure = CrystalCaves::Instance()->GetTreasure(iChamber);
	if (!pTreasure)
		return;
	m_pHeader->SetText(pTreasure->GetHeader());
	AddText(pTreasure->pText, 28, {50, 56, 600, 90});

	constexpr double kfPictureHeight = 160;
	SSSprite* pPicture = Put(New<SSSprite>("caves", pTreasure->pImage), m_fFrameWidth / 2, 226);
	const double fFitting = std::min(1.0, kfPictureHeight / pPicture->height());
	pPicture->centrePivot();
	pPicture->setScale(0.2);
	Tween::To(pPicture, 0.5)->scale(fFitting)->ease(Ease::BackOut);
}

void TreasureRewardPopup::Collect()
{
	const Action onCollected = std::exchange(m_collectCallback, nullptr);
	CrystalCaves::Instance()->AwardGift(m_roomID);
	Close();
	if (onCollected)
		onCollected();
}
