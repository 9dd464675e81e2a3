/*
 * Shows the title picture with a notice card over it, whose one button asks QMR for the sign-in
 * state.
 */
#include "game/start/SignedOut.h"

#include "game/QMR.h"
#include "screens/dialogs/DialogCard.h"

static void ContinueClicked() { QMR::RequestNewGameState(QMR::kiGameStateSignIn); }

SignedOut::SignedOut()
{
	using namespace dialog;
	AddTitlePicture();
	addChild(New<DialogCard>(Description{
		.look = Look::Notice,
		.rows = {Text("Signed out of My Quillmere."), Text("Please come back again soon!")},
		.wayOut = Button{"Continue", ContinueClicked},
	}));
}
