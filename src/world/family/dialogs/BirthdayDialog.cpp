/*
 * Builds the greeting for somebody's birthday and a START button that opens the party menu with
 * that person in it. The button keeps only a weak reference, so the person may be gone by the time
 * it is clicked; StartBirthdayParty then does nothing.
 */
#include "world/family/dialogs/BirthdayDialog.h"

#include "data/player/PlayerStats.h"
#include "game/play/InPlay.h"
#include "platform/base/Date.h"
#include "world/birthday/BirthdayParty.h"
#include "world/family/Person.h"

static std::string BirthdayGreeting(const Person& person)
{
	const Date today(PlayerStats::Instance()->GetTimeStampAsSeconds() * Date::kfSecond);
	// Only date() is compared, without the year. Somebody with no date of birth gets the "this
	// week" wording.
	const bool bToday = person.GetDateOfBirth() && person.GetDateOfBirth()->date() == today.date();
	return person.GetFullName() + (bToday ? " was born today " : " was born this week ") +
		   std::to_string(person.GetAge()) + " years ago!\n\nHappy Birthday " + person.GetForename() + "!";
}

static void StartBirthdayParty(Person* pPerson)
{
	auto* pMenu = dynamic_cast<BirthdayParty*>(GetMenu(BirthdayParty::ksName));
	if (!pMenu || !pPerson)
		return;
	pMenu->SetBirthdayCharacter(pPerson);
	RunMenu(BirthdayParty::ksName);
}

BirthdayDialog::BirthdayDialog(Person& person)
{
	using namespace dialog;
	Describe({
		.width = 463,
		.rows = {Text(BirthdayGreeting(person))},
		.wayOut = {Button{"START", [who = Weak<Person>(&person)] { StartBirthdayParty(who); },
						  UITextButton::kiButtonColourGreen}},
	});
}
