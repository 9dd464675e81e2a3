/*
 * Gives scripts the words to open a page of the gallery, to pose it and to ask what it heard.
 * ShowPage opens pages while a game is in play; Pose and "heard" go through OpenPage, which throws
 * when there is no gallery, so a page has to be opened first.
 */
#include "debug/PlayVerbs.h"
#include "debug/gallery/Gallery.h"
#include "game/QMR.h"
#include "platform/base/Number.h"
#include "platform/script/Script.h"
#include "world/family/Person.h"

namespace {
using Words = Script::Words;

Gallery& OpenPage()
{
	if (!Gallery::Exists())
		throw ScriptError{"the gallery is not open"};
	return *Gallery::Instance();
}

bool ShowPage(const Words& words)
{
	// Built once, on the first call. The lambdas capture nothing, which is what lets them stand as
	// plain function pointers.
	static const std::map<std::string, void (*)()> kaPages = {
		{"buttons", Gallery::ShowButtons},
		{"panels", Gallery::ShowPanels},
		{"people", Gallery::ShowPeople},
		{"men", [] { Gallery::ShowWardrobe(Person::kiGenderMale); }},
		{"women", [] { Gallery::ShowWardrobe(Person::kiGenderFemale); }},
		{"movements", Gallery::ShowMovements},
		{"particles", Gallery::ShowParticles},
		{"effects", Gallery::ShowEffects},
	};
	if (QMR::GetGameState() != QMR::kiGameStatePlaying)
		throw ScriptError{"the gallery needs a game in play"};
	// Handled before the table because it alone takes a third word, the number.
	if (words.size() == 3 && words[1] == "figures")
		return Gallery::ShowSkeletons(ToInt32(ToNumber(words[2])));
	if (words.size() != 2 || !kaPages.contains(words[1]))
		return false;
	kaPages.at(words[1])();
	return true;
}

bool Pose(const Words& words)
{
	if (words.size() != 2)
		return false;
	// Out of range is pulled in and not refused: 1.5 poses at 1, and -2 at 0.
	OpenPage().Pose(std::clamp(ToNumber(words[1]), 0.0, 1.0));
	return true;
}
} // namespace

void AddGalleryVerbs()
{
	Script::AddVerb("gallery", ShowPage);
	Script::AddVerb("pose", Pose);
	Script::AddValue("heard", [] { return OpenPage().m_sHeard; });
}
