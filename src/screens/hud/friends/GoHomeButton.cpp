/*
 * Draws the way back on a visit and, when tapped, queues a question whose YES runs trips::Home.
 */
#include "screens/hud/friends/GoHomeButton.h"

#include "engine/sprite/SSSprite.h"
#include "screens/dialogs/ConfirmationDialog.h"
#include "screens/dialogs/DialogCard.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/friends/Trips.h"

GoHomeButton::GoHomeButton()
{
	addChild(New<SSSprite>("hud", "BACKHOME_BUTTON"))->setName("BACKHOME_BUTTON");
	AddTouchEvent(Bind(this, &GoHomeButton::GoHomeClicked));
}

void GoHomeButton::GoHomeClicked()
{
	using namespace dialog;
	// While one question waits or shows, further taps are dropped, so two never queue up.
	if (m_GoHomeDialog)
		return;
	// Alpha doubles as the lock: HudFriends::EnableHomeButton sets 0.5 to bar the way home and 1
	// to open it.
	if (alpha() < 1) {
		Ghost::Instance()->ShowText("You cannot go home until you've recieved all of your XP rewards.");
		return;
	}
	Ref<DialogCard> question = New<DialogCard>(Description{
		.rows = {Text("Do you want to return home?")},
		.wayOut = {Button{"YES", trips::Home}, Button{"NO"}},
	});
	ConfirmationDialog::PlaceAsUsual(question);
	m_GoHomeDialog = question.get();
	HudManager::Instance()->QueueDialog(question, {.bAtFront = true});
}
