/*
 * Holds the words of the guided steps and turns a step's number into finished pages. ScriptOf
 * picks the list of literals for the state, joining passages that several steps share;
 * PagesOfState copies that list into strings and fills in the names in braces. GhostStates.cpp
 * counts pages from 0 to choose the buttons and the house name input, so the order of the pages
 * matters as much as their words.
 */
#include "screens/ghost/GhostStates.h"

// What the ghost says in each of his guided steps. A name in braces is filled in from the step's data.
namespace {
using StatePages = std::vector<const char*>;

// The first list comes by value: a named constant is copied and stays whole, while the result of
// an earlier + is moved in and grown. Only pointers to literals are joined, and those last as long
// as the program.
StatePages operator+(StatePages aFirst, const StatePages& aThen)
{
	aFirst.insert(aFirst.end(), aThen.begin(), aThen.end());
	return aFirst;
}

// Gives at least one page for whatever number, which PagesOfState relies on when it takes the
// first.
StatePages ScriptOf(int iState)
{
	// Shared by the two larger imports, which OnEnterFamilyRoom chooses from five people upwards.
	const StatePages aInstantFamily = {
		"Goodness, a whole family at a stroke! I have not counted so many heads since the old Duke's "
		"wedding.",
		"Should anybody be missing, there will be rooms for more relatives as your experience grows.",
	};
	// Shared by those imports and kiStateAdd5People, so the mice are introduced whether the family
	// came by import or one by one.
	const StatePages aMice = {
		"Now, a delicate matter. A full house means crumbs, and crumbs, I regret to say, mean mice.",
		"They run about at three in the morning, bold as bishops. In my day not one would have dared.",
		"I would catch them myself, but they go straight through me. Do tap any that you see.",
	};

	using enum GhostStates::State;
	switch (iState) {
	// The question about the family tree must stay at index 3, where ApplyPageRule puts YES and
	// NO. The page after it is read only on NO, since YES closes the text.
	case kiStateWelcome:
		return {
			"Welcome, welcome! Do forgive the cobwebs; I was not expecting company this century.",
			"My name is Dizuza. I was butler here, and the finest in the county, though I say it myself.",
			"How glad I am that a family will live in the dear old house again!",
			"Before I find out about you, do you have any family tree data you want to bring into the house?",
			"OK – so it’s just you at the moment. Who are you?"};
	// The page at index 1 is the one that gets the input for the house's name; a page put before
	// it would need kiNamingPage moved too.
	case kiStateGoInside:
		return {"Pleased to meet you {personName}.",
				"A house as fine as this deserves a name. I have taken the liberty of proposing one; do "
				"change it as you please.",
				"Splendid! Now do come inside, and make yourself at home."};
	case kiStateWelcomeInside:
		return {
			"This is the entrance hall. I used to polish that floor until I could admire myself in it.",
			"It is the very place for the family to gather when there is something to celebrate.",
			"Your own room is upstairs, by way of the living room. Do go up and have a look.",
			"Tap the floor to walk, and a door to go through it. Doors are such a comfort to the living."};
	case kiStateAddRelation1:
		return {"Here is your room. I trust it will suit; I chose the best in the house.",
				"It is rather quiet, though, is it not? Let us send for your nearest and dearest.",
				"Tap yourself and choose Add Relation. Everybody gets a room, with a door to yours."};
	// The name arrives with its ending from RemarkOnPopulation: "Ann's" gives "So this is Ann's
	// room", and the gender is filled with "him" or "her".
	case kiStateAddRelation2:
		return {"So this is {personName} room. Why not add a close relative for {gender}, or another of your "
				"own?",
				"When there are ten of you, I shall have something rather special to show you."};
	case kiStateComplete:
		return {"You have the knack of it already. Do see whether you can bring the family up to five."};
	case kiStateNewRelation:
		return {"Welcome, {personName}, to {houseName}! You will find the service here second to none."};
	case kiStateNewFoundedDate:
		return {"Why, that makes the house older than I thought: founded in {newFoundedYear}! We both wear "
				"it well."};
	case kiStateWelcomeBack:
		return {"Welcome back to {houseName}, founded in {foundedYear}. I have kept everything just so."};
	case kiStateGedcomLoad:
		return {"Please select a GEDCOM file to import."};
	// The first page tells the reason and has just OK; the second repeats the request of
	// kiStateGedcomLoad and offers CANCEL as well.
	case kiStateGedcomFailed:
		return {"I’m sorry, that doesn’t seem to work, {message}.", "Please select a GEDCOM file to import."};
	case kiStateGedcomComplete1:
		return {"This room is your own. Its doors lead to your relatives, and theirs to all the rest.",
				"Should anybody be missing, there will be rooms for more relatives as your experience grows.",
				"My congratulations! It is a small family, but I can tell that it is a distinguished one."};
	case kiStateGedcomComplete2:
		return aInstantFamily + aMice;
	// The closing invitation has its counterpart in CompleteState, which arms the entrance hall
	// after this step and after kiStateAdd10People.
	case kiStateGedcomComplete3:
		return aInstantFamily + aMice +
			   StatePages{"When you have a moment, do join me in the entrance hall."};
	case kiStateAdd4People:
		return {
			"Four of you under one roof! That is a table for cards, and I am an excellent judge of play."};
	case kiStateAdd5People:
		return aMice;
	case kiStateAdd6People:
		return {"Six already! Bring it to ten and there will be a little something for your trouble."};
	case kiStateAdd7People:
		return {"Seven! And still I am hardly stretched. Are there no more aunts or cousins to be had?"};
	case kiStateAdd8People:
		return {"Eight! Only two more, and you shall have your reward. A butler never forgets a promise."};
	case kiStateAdd9People:
		return {"Nine! Somebody is missing, I feel it in the bones that I used to have. Just one more?"};
	case kiStateAdd10People:
		return {"Ten! Now that is what I call a household, and worthy of a butler of my standing.",
				"I promised you something special. Do come down to the entrance hall."};
	case kiStateAdd11People:
		return {"Eleven, and room for plenty more. Do not stop on my account; I never tire."};
	case kiStateLineup:
		return {"What a family! In my day we lined up here to be compared, and I always stood at the front."};
	case kiStateComeToRoom:
		return {"People will wander off, but that button calls them back to their rooms. Do give it a try."};
	case kiStateHelp1:
		return {"Think of the house as a family tree that one can live in. The idea was largely mine.",
				"Everybody has a room of their own, so the more people you add, the more rooms there are.",
				"Each floor is a generation, with the parents above their children, as is only proper."};
	case kiStateHelp2:
		return {"Brothers, sisters and partners live on the same floor. Parents are upstairs, and children "
				"down."};
	case kiStateHelp3:
		return {"Bring your family together here, watch them go about their day, and get to know them all.",
				"Note down their dates and stories as you go. One never knows what may come of a history."};
	case kiStateHelp4:
		return {"To change somebody's name, dates or clothes, tap them and choose Edit.",
				"Do take care with Delete: all whose rooms lie beyond theirs must leave as well."};
	case kiStateHelp5:
		return {"There is no map; I never needed one. If you are lost, tap yourself and choose Go To Room."};
	case kiStateMooseStart:
		return {
			"The mice come out at three in the morning, remember. There are {miceRemaining} still to catch."};
	case kiStateMooseCaught:
		return {"Got one! I could scarcely have done it better myself. That leaves {miceRemaining}."};
	case kiStateMooseCaughtAll:
		return {"That was the last of them! Thank you; I can hold my head up in this house again."};
	case kiStateMooseEndSome:
		return {
			"The rest have fled, but you made a fine dent in them. {miceRemaining} are left for next time."};
	case kiStateMooseEndNone:
		return {"They have fled, every one. Never mind; even I have missed a mouse. Once."};
	// Any state without a case of its own ends here, so a new state that is given no words would
	// speak of the experience level.
	default:
		return {"I am afraid we cannot take in another relative until your experience level has risen."};
	}
}
} // namespace

// Only the first page is searched for braces, so a name has to stand there; on a later page the
// braces would be shown as they are.
std::vector<std::string> GhostStates::PagesOfState(int iState, const StateData& data)
{
	const StatePages aScript = ScriptOf(iState);
	std::vector<std::string> aPages(aScript.begin(), aScript.end());
	std::string& sFirst = aPages[0];
	// With "Ann" for the name, "Pleased to meet you {personName}." has its brace at 20 and the
	// closing one at 31: 12 characters go, 3 come, and the search resumes at 23. Every opening
	// brace in a script needs its closing one for this reckoning.
	for (size_t iOpen = 0; (iOpen = sFirst.find('{', iOpen)) != std::string::npos;) {
		const size_t iLength = sFirst.find('}', iOpen) - iOpen + 1;
		const auto filling = data.find(sFirst.substr(iOpen + 1, iLength - 2));
		// A name that the data lacks is filled with nothing, so the sentence closes up around it.
		const std::string sFilling = filling != data.end() ? filling->second : "";
		sFirst.replace(iOpen, iLength, sFilling);
		// The search goes on behind the filling, so a brace within a person's or house's name is
		// left as text and cannot be filled in turn.
		iOpen += sFilling.size();
	}
	return aPages;
}
