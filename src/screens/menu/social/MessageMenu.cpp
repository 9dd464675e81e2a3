/*
 * Lets the player pick a set message for a neighbour, confirm it and send it, and shows a received
 * message with the choice to reply. Create puts up the frame and the first page of the list.
 * SetupUser then names the addressee, or SetupMessage replaces the list with what has arrived.
 * From there ShowList and ShowMessage swap views inside the same frame, each clearing the last one
 * first. What passes between the views, and out to the neighbour, is the message's index in the
 * table and not its text.
 */
#include "screens/menu/social/MessageMenu.h"

#include "engine/widgets/HeaderBar.h"
#include "game/QMR.h"
#include "online/facebookUtil/FacebookAppRequests.h"
#include "screens/menu/social/SocialPicture.h"

namespace {
struct SetMessage
{
	const char* sText;
	// The end of a picture's name: "SMILE" loads emoticons/EMOTICON_SMILE.png. Null means text
	// alone.
	const char* sEmoticon = nullptr;
};

// A message travels as its place in this table, so new ones go at the end.
constexpr SetMessage kaMessageText[] = {
	{"You’re my favorite neighbor!"},
	{"I’m green with envy!"},
	{"I like your style!", "SMILE"},
	{"I love your house!", "HEART"},
	{"Your pet is so cute!", "HEART"},
	{"I'm very happy to see you!"},
	{"Welcome neighbour!", "SMILE"},
	{"Happy Birthday neighbor!"},
	{"Come and visit anytime!"},
	{"Happy Holidays neighbor!", "GRIN"},
	{"Thanks for being my neighbor!"},
	{"Thanks for visiting neighbor!", "SMILE"},
	{"Thank you SO much for the gift!", "GRIN"},
	{"ha ha ha!  Laughing out loud! "},
	{"ha ha ha! XD", "GRIN"},
	{"Check out my new house makeover!"},
	{"YES!  I just levelled up!", "SMILE"},
	{"Ah ha! I'm ahead of you now!", "GRIN"},
	{"Have you seen my AWESOME house recently?", "SMILE"},
	{"Argh! you've beaten me this time, but I'll win eventually!"},
	{"Woo hoo! I won! You lost!  Ha ha!"},
	{"Rats! I HATE losing!"},
	{"Wow! Your house is the ugliest I've seen in a while!", "GRIN"},
};
// Stands in for an index outside the table, such as one sent from a build with a longer table.
constexpr SetMessage kUnknownMessage{"This message cannot be read in your version of the game."};
constexpr const char* ksChoosing = "CHOOSE MESSAGE";
// 23 messages make four pages: indexes 0 to 5, 6 to 11, 12 to 17, and the last five.
constexpr int kiMessages = std::ssize(kaMessageText), kiMessagesPerPage = 6;
// Left edges. With plates 180 wide the pair covers -200 to -20 and 20 to 200, which leaves it
// centred with a gap of 40.
constexpr double kfLeftPlate = -200, kfRightPlate = 20; // from the middle
} // namespace

void MessageMenu::Create()
{
	AddFrame({.sTitle = ksChoosing, .fWidth = std::min(940.0, QMR::kiScreenWidth - 60.0), .fHeight = 560});
	// Counted between the frame and the first list. Any later, and the list would pass for part of
	// the frame and never be cleared.
	m_iFrameChildren = numChildren();
	ShowList(0);
}

void MessageMenu::SetupUser(std::string sUserID, std::string sName)
{
	m_friendUserID = std::move(sUserID);
	m_friendName = std::move(sName);
}

void MessageMenu::SetupMessage(int iMessage, std::string sName, std::string sSenderUserID)
{
	// The name must be in place before ShowMessage prints it. The sender becomes the addressee, so
	// REPLY needs only to open the list.
	SetupUser(std::move(sSenderUserID), std::move(sName));
	m_pHeader->SetText("MESSAGE");
	ShowMessage(iMessage, "FROM: ");
	AddBlueButton("OK", kfLeftPlate, Bind(this, &BaseMenu::Close));
	AddBlueButton("REPLY", kfRightPlate, Bind(this, &MessageMenu::ShowList, 0));
}

void MessageMenu::ClearView()
{
	// Goes from the last child down, so that removing one does not shift those still to come. With
	// 5 frame children out of 9, it disposes of 8, 7, 6 and 5.
	for (int i = numChildren(); i-- > m_iFrameChildren;)
		getChildAt(i)->dispose();
}

void MessageMenu::AddBlueButton(const char* sLabel, double x, Action action)
{
	AddButton({sLabel, std::move(action), UITextButton::kiButtonColourBlue, 180}, m_fFrameWidth / 2 + x,
			  m_fFrameHeight - 42);
}

void MessageMenu::ShowList(int iPage)
{
	ClearView();
	// On page 3 iFirst is 18 and iEnd is 23 rather than 24, so five rows appear and NEXT is left
	// out.
	const int iFirst = iPage * kiMessagesPerPage, iEnd = std::min(iFirst + kiMessagesPerPage, kiMessages);
	for (int i = iFirst; i < iEnd; ++i)
		AddButton({.sLabel = kaMessageText[i].sText,
				   .action = Bind(this, &MessageMenu::ClickedCallback, i),
				   .fWidth = m_fFrameWidth - 80},
				  40, 52 + 77 * (i - iFirst));
	if (iPage > 0)
		AddBlueButton("PREVIOUS", kfLeftPlate, Bind(this, &MessageMenu::ShowList, iPage - 1));
	if (iEnd < kiMessages)
		AddBlueButton("NEXT", kfRightPlate, Bind(this, &MessageMenu::ShowList, iPage + 1));
}

void MessageMenu::ClickedCallback(int iMessage)
{
	m_pHeader->SetText("SEND MESSAGE?");
	ShowMessage(iMessage, "TO: ");
	// Integer division finds the page the message was on: 13 / 6 goes back to page 2.
	AddBlueButton("BACK", kfLeftPlate, Bind(this, &MessageMenu::ShowList, iMessage / kiMessagesPerPage));
	AddBlueButton("SEND", kfRightPlate, Bind(this, &MessageMenu::sendTouched, iMessage));
}

void MessageMenu::ShowMessage(int iMessage, const char* sDirection)
{
	ClearView();
	// The index may have come from another player's game, so it is checked before it is used on
	// the table.
	const SetMessage& message =
		iMessage >= 0 && iMessage < kiMessages ? kaMessageText[iMessage] : kUnknownMessage;
	AddText(sDirection + m_friendName, 28, {70, 110, m_fFrameWidth - 140, 44}, "left");
	constexpr double kfTextTop = 250, kfEmoticon = 64;
	const TextField* pText =
		AddText(message.sText, 36, {110, kfTextTop, m_fFrameWidth - 220, 110})->GetTextField();
	// The text is laid out first because the picture is placed by its measured size. In a frame
	// 940 wide, a text 300 wide and 44 high puts the picture at x 470 + 150 + 14 = 634 and y 250 -
	// 10 = 240.
	if (message.sEmoticon)
		Put(New<SocialPicture>("", std::string("emoticons/EMOTICON_") + message.sEmoticon + ".png",
							   kfEmoticon),
			m_fFrameWidth / 2 + pText->textWidth() / 2 + 14,
			kfTextTop + (pText->textHeight() - kfEmoticon) / 2);
}

void MessageMenu::sendTouched(int iMessage)
{
	FacebookAppRequests* pInbox = FacebookAppRequests::Instance();
	pInbox->AddNotification(FacebookAppRequests::kiNotificationPlayerMessage, m_friendUserID, iMessage);
	pInbox->SendNotificationList();
	Close();
}
