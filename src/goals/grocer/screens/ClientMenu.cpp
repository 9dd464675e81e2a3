/*
 * Gives order menus their shared top: a speech bubble, the client's head and a line of speech.
 * AddClient builds these once the frame exists, and derived menus then change the words through
 * SetSpeech.
 */
#include "goals/grocer/screens/ClientMenu.h"

#include "engine/widgets/SpeechBubble.h"
#include "engine/widgets/TextObject.h"
#include "goals/grocer/OrderDescription.h"
#include "screens/shop/browser/TilePicture.h"

Ref<Sprite> ClientMenu::Fitted(const std::string& sSheet, const std::string& sImage,
							   const display::Rectangle& box)
{
	auto picture = New<TilePicture>(
		sImage, TilePictureOptions{.fWidth = box.width, .fHeight = box.height, .bFillBox = true});
	// The box gives the place as well as the size, in the parent's coordinates.
	picture->setPosition(box.x, box.y);
	picture->TakeFromSheet(sSheet);
	return picture;
}

void ClientMenu::AddClient(const OrderDescription& list)
{
	Put(New<SpeechBubble>(SPEECH_BUBBLE_TYPE_COLLECT_MENU), 146, 22);
	addChild(Fitted(list.pSheet, list.pHead, {24, 16, 124, 138}));
	m_pSpeech = AddText("", 22, {178, 36, 340, 90});
	m_pSpeech->GetTextField()->setVAlign(display::VAlign::Centre);
}

void ClientMenu::SetSpeech(const std::string& sText)
{
	// Does nothing before AddClient has made the text. The comparison lets a menu call this on
	// every update without setting the same words again.
	if (m_pSpeech && m_pSpeech->text() != sText)
		m_pSpeech->SetText(sText);
}
