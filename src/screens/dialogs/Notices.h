#pragma once

#include "screens/dialogs/DialogCard.h"
#include "service/StoreFault.h"

// What the game tells the player when something beyond its own rules goes wrong. Each is only its words and
// its way out; GameNotices shows them, and knows what follows.

struct NetworkFailureDialog : DialogCard
{
	explicit NetworkFailureDialog(dialog::Action onRetry);
};

struct VisitFailureDialog : DialogCard
{
	VisitFailureDialog(dialog::Action onRetry, dialog::Action onGoHome);
};

struct SaveRefusedDialog : DialogCard
{
	SaveRefusedDialog(dialog::Action onRetry, dialog::Action onSkip);
};

struct NoConnectionDialog : DialogCard
{
	NoConnectionDialog();
};

struct OfflineDialog : DialogCard
{
	explicit OfflineDialog(dialog::Action onContinue);
};

struct ConnectionLostDialog : DialogCard
{
	ConnectionLostDialog(bool bLost, dialog::Action onOK);
};

struct SessionFailureDialog : DialogCard
{
	explicit SessionFailureDialog(dialog::Action onRestart);
};

struct SaveFailureDialog : DialogCard
{
	explicit SaveFailureDialog(dialog::Action onRestart);
};

// A new house is offered only for one that is damaged or missing.
struct StorageFailureDialog : DialogCard
{
	StorageFailureDialog(StoreFault eFault, dialog::Action onRetry, dialog::Action onNewHouse);
};

struct SaveInvalidDialog : DialogCard
{
	explicit SaveInvalidDialog(dialog::Action onContinue);
};

struct OrphanDataDialog : DialogCard
{
	explicit OrphanDataDialog(dialog::Action onContinue);
};

struct OldVersionDialog : DialogCard
{
	OldVersionDialog(bool bForced, dialog::Action onContinue);
};

struct OldFBVersionDialog : DialogCard
{
	OldFBVersionDialog();
};

struct LoginDeniedDialog : DialogCard
{
	LoginDeniedDialog();
};

// A picture over the whole screen.
struct MaintenanceDialog : DialogBase
{
	MaintenanceDialog();
};

// No failure, and so for the HUD's queue: where to find the login to the social network.
struct HowToLoginDialog : DialogCard
{
	HowToLoginDialog();
};
