/*
 * Builds a notice card round the text set beforehand; OK is its way out and runs the optional exit
 * callback.
 */
#include "screens/menu/social/FacebookError.h"

#include "screens/dialogs/DialogCard.h"

void FacebookError::Create()
{
	using namespace dialog;
	addChild(New<DialogCard>(Description{
		.look = Look::Notice,
		.title = "Facebook Error",
		.rows = {Text(m_sError)},
		.wayOut = {Button{"OK", Bind(this, &FacebookError::OKClicked)}},
	}));
}

void FacebookError::OKClicked()
{
	Destroy();
	if (m_pExitClickCallback)
		m_pExitClickCallback();
}
