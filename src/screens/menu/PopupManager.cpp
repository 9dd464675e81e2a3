/*
 * Holds popup requests in a queue and starts the front one once nothing has been in its way for
 * its whole delay. RequestPopup adds to the queue, Update counts down and starts, and Dismiss
 * removes the request and runs its end callback. The front request stays in the queue while it
 * shows, which blocks the rest and any second one of its kind.
 */
#include "screens/menu/PopupManager.h"

#include "data/config/GameConfig.h"
#include "game/QMR.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/ConnectionManager.h"
#include "screens/WhatIsOpen.h"

static bool CanShare()
{
	return GameConfig::USE_FACEBOOK && !Tutorial::Instance()->Running() &&
		   !ConnectionManager::Instance()->FacebookInteraction(false);
}

bool PopupManager::RequestPopup(Type eType, StartCallback onStart, PopupOptions options)
{
	// The news of the player's own house waits until they are back there.
	const bool bAnywhere = eType == POPUP_TYPE_GHOST_POPUP || options.bIgnoreMenus;
	if ((QMR::m_bVisitingMode && !bAnywhere) || (eType == POPUP_TYPE_SHARE_POPUP && !CanShare()) ||
		IsRequested(eType))
		return false;
	// With A waiting and 0.3 of its 1 second left, a priority request B makes the queue B, A, and
	// A gets its full second back. If A is showing, B goes to the end.
	bool bFirst = options.bPriority && !m_aRequests.empty() && !m_aRequests.front().bShowing;
	if (bFirst)
		m_aRequests.front().fLeft = m_aRequests.front().fDelay;
	m_aRequests.insert(bFirst ? m_aRequests.begin() : m_aRequests.end(),
					   {eType, std::move(onStart), std::move(options.onEnd), options.fDelay, options.fDelay,
						options.bIgnoreMenus});
	return true;
}

bool PopupManager::IsRequested(Type eType) const
{
	return std::ranges::count(m_aRequests, eType, &Request::eType) > 0;
}

bool PopupManager::IsShowing(Type eType) const
{
	return !m_aRequests.empty() && m_aRequests.front().bShowing && m_aRequests.front().eType == eType;
}

void PopupManager::DismissPopup(Type eType)
{
	if (IsShowing(eType))
		m_aRequests.erase(m_aRequests.begin());
}

void PopupManager::Dismiss(Type eType)
{
	if (!IsShowing(eType))
		return;
	// Moved out before the erase destroys the request. By the time it runs, the kind is free to be
	// requested again.
	Callback onEnd = std::move(m_aRequests.front().onEnd);
	DismissPopup(eType);
	if (onEnd)
		onEnd();
}

bool PopupManager::HasPopup() const
{
	return !m_aRequests.empty() && m_aRequests.front().eType != POPUP_TYPE_SHARE_POPUP &&
		   MayStart(m_aRequests.front());
}

bool PopupManager::MayStart(const Request& request)
{
	if (request.bIgnoreMenus)
		return MayNow(Want::TipInMenu);
	return MayNow(request.eType == POPUP_TYPE_GHOST_POPUP ? Want::GhostsNews : Want::News);
}

void PopupManager::Update(double fSeconds)
{
	if (m_aRequests.empty() || m_aRequests.front().bShowing)
		return;
	Request& first = m_aRequests.front();
	if (!MayStart(first)) {
		// The delay has to pass in one piece, so an interruption starts it over.
		first.fLeft = first.fDelay;
		return;
	}
	// Zero still waits: a delay of 1 with steps of 0.25 starts on the fifth update.
	if ((first.fLeft -= fSeconds) >= 0)
		return;
	// Set before the start callback, since Dismiss ignores a popup that is not marked as showing.
	first.bShowing = true;
	// Taken out first: it may dismiss its own popup.
	if (StartCallback onStart = std::move(first.onStart))
		onStart(Bind(this, &PopupManager::Dismiss, first.eType));
}
