/*
 * Leads the player from picking a file to a populated house, one step at a time. A step that has
 * to wait is left in m_NextStep, and Update runs it when MayNow allows. The tree is kept from the
 * reading of the file until the owner is chosen, because the dialog's entries point into it.
 */
#include "world/gedcom/GedcomImport.h"

#include "data/player/PlayerStats.h"
#include "game/play/GameMain.h"
#include "game/play/InPlay.h"
#include "goals/tutorial/Tutorial.h"
#include "online/server/gamedata/GameDataManager.h"
#include "screens/WhatIsOpen.h"
#include "screens/dialogs/SelectionListDialog.h"
#include "screens/ghost/Ghost.h"
#include "world/family/Person.h"
#include "world/family/flows/FamilyDialogs.h"
#include "world/gedcom/GedcomHousehold.h"

GedcomImport::GedcomImport(FamilyDialogs* pDialogs) : m_pDialogs(pDialogs) {}
GedcomImport::~GedcomImport() = default;

void GedcomImport::Update()
{
	// The step is taken out before it runs, so one that sets the next step doesn't have it wiped
	// afterwards.
	if (m_NextStep && MayNow(Want::NextStep))
		std::exchange(m_NextStep, nullptr)();
}

void GedcomImport::ChooseFile()
{
	// 32 << 20 is 33,554,432, or 32 MiB.
	FileChooser::Open({.sDescription = "Gedcom Files (*.ged)", .sPattern = "*.ged", .iLargest = 32 << 20},
					  Bind(this, &GedcomImport::FileChosen));
}

void GedcomImport::FileChosen(FileChooser::Outcome eOutcome, const std::string& sBytes)
{
	// Load must come before the candidates are asked for, and || keeps that order. A tree without
	// candidates fails like an unreadable one.
	if (eOutcome == FileChooser::Outcome::Cancelled)
		Fail("you selected cancel");
	else if (eOutcome == FileChooser::Outcome::Forbidden)
		Fail("there was a security error");
	else if (eOutcome == FileChooser::Outcome::Unreadable)
		Fail("there was an error getting the file");
	else if (!m_Tree.Load(sBytes) || m_Tree.GetOwnerCandidates().empty())
		Fail("there was a problem understanding the file");
	else
		m_NextStep = Bind(this, &GedcomImport::AskForOwner);
}

void GedcomImport::Fail(const std::string& sReason)
{
	// The reason is copied, as the step runs after this call has returned.
	m_NextStep = [sReason] { Ghost::Instance()->Init(Ghost::kiStateGedcomFailed, {{"message", sReason}}); };
}

void GedcomImport::AskForOwner()
{
	m_pDialogs->Show(GameMain::kiDialogStartGame,
					 New<SelectionListDialog>(
						 "Which one are you?", m_Tree.GetOwnerCandidates(),
						 [](const Individual* p) { return Gedcom::IndividualToSelectionString(*p); },
						 Bind(this, &GedcomImport::OnSelectHouseOwner)));
}

void GedcomImport::OnSelectHouseOwner(const Individual* pOwner)
{
	m_pDialogs->Finish();
	GedcomHousehold(m_Tree).CreateHouseFromGEDCOM(*pOwner);
	// Emptied only now, since pOwner points into the tree.
	m_Tree = {};
	GameDataManager::Instance()->ImportFamily();

	// The tutorial leads to a first relative, and has nothing to show in a house that is full of them. The
	// ghost's own steps take its place.
	PlayerStats::Instance()->m_iTutorialState = Tutorial::kiTutorialStateFinished;
	Tutorial::Instance()->Init();
	SaveGame();
	m_NextStep = Bind(this, &GedcomImport::Welcome);
}

void GedcomImport::Welcome()
{
	Ghost::Instance()->m_bLoadedFromGedcom = true;
	Ghost::Instance()->Init(Ghost::kiStateGoInside, {{"personName", HouseOwner()->GetForename()}});
}
