/*
 * Opens only while a gift waits. TakeNextGift must come first, because the header and text are
 * read from the gift handler afterwards; the award itself follows once they are shown.
 */
#include "screens/menu/social/GiftPopup.h"

#include "online/facebookUtil/GiftHandler.h"

bool GiftPopup::CanOpen() const { return GiftHandler::Instance()->GiftAwarded(); }

void GiftPopup::Create()
{
	GiftHandler* pGifts = GiftHandler::Instance();
	pGifts->TakeNextGift();
	AddFrame({.sTitle = pGifts->GetGiftAwardHeaderText(), .fWidth = 600, .fHeight = 270, .bCross = false});
	AddText(pGifts->GetGiftAwardText(), 28, {50, 80, 500, 130})
		->GetTextField()
		->setVAlign(display::VAlign::Centre);
	AddButtons({{"OK", Bind(this, &GiftPopup::Close), UITextButton::kiButtonColourYellow}});
	pGifts->AwardGift();
}
