/*
 * Finds what a player could see by walking the stage's tree of nodes, where a hidden or fully
 * clear node ends the walk for its whole branch. Collect lists texts from back to front and the
 * overlay's are added after them; FindText reads that list from its end.
 */
#include "platform/script/ShownTexts.h"

#include "platform/display/Stage.h"

using namespace display;

static void Collect(const Node& node, const Matrix& parent, std::vector<ShownText>& aTexts)
{
	if (!node.visible() || node.alpha() <= 0)
		return;
	// The node's own transformation comes first and its parents' after, so this leads from the
	// node's coordinates to the stage's.
	Matrix here = node.transformationMatrix().then(parent);
	Rectangle where;
	if (std::string sText = node.shownText(where); !sText.empty())
		aTexts.push_back({sText, here.bounds(where)});
	if (auto pContainer = dynamic_cast<const Container*>(&node))
		for (int i = 0; i < pContainer->numChildren(); ++i)
			Collect(*pContainer->getChildAt(i), here, aTexts);
}

std::vector<ShownText> ShownTexts()
{
	std::vector<ShownText> aTexts;
	Stage* pStage = Stage::Instance();
	Collect(*pStage, {}, aTexts);
	if (pStage->overlay())
		pStage->overlay()->ForEachText([&](const std::string& sText, const Rectangle& where) {
			aTexts.push_back({sText, where});
		});
	Rectangle screen{0, 0, pStage->stageWidth(), pStage->stageHeight()};
	std::erase_if(aTexts, [&](const ShownText& text) { return text.Where.intersection(screen).isEmpty(); });
	return aTexts;
}

static const Node* FindNamed(const Node& node, const std::string& sName)
{
	if (!node.visible() || node.alpha() <= 0)
		return nullptr;
	// A node is tried before its children, so a container wins over a child of the same name.
	if (node.name() == sName)
		return &node;
	auto pContainer = dynamic_cast<const Container*>(&node);
	for (int i = pContainer ? pContainer->numChildren() : 0; i-- > 0;)
		if (const Node* pFound = FindNamed(*pContainer->getChildAt(i), sName))
			return pFound;
	return nullptr;
}

std::optional<Rectangle> FindThing(const std::string& sName)
{
	Stage* pStage = Stage::Instance();
	const Node* pNode = FindNamed(*pStage, sName);
	if (!pNode)
		return {};
	Rectangle where = pNode->bounds(pStage).intersection({0, 0, pStage->stageWidth(), pStage->stageHeight()});
	return where.isEmpty() ? std::nullopt : std::optional(where);
}

static std::string Folded(const std::string& sText)
{
	std::string sFolded;
	// Runs of blanks shrink to one space and those at the ends go: New, a line break, two spaces
	// and GAME give new game.
	for (char c : sText)
		if (!isspace(static_cast<unsigned char>(c)))
			sFolded += static_cast<char>(tolower(static_cast<unsigned char>(c)));
		else if (!sFolded.empty() && sFolded.back() != ' ')
			sFolded += ' ';
	while (!sFolded.empty() && sFolded.back() == ' ')
		sFolded.pop_back();
	return sFolded;
}

const ShownText* FindText(const std::vector<ShownText>& aTexts, const std::string& sText)
{
	std::string sWanted = Folded(sText);
	const ShownText* pHolds = nullptr;
	for (auto p = aTexts.rbegin(); p != aTexts.rend(); ++p) {
		std::string sShown = Folded(p->sText);
		if (sShown == sWanted)
			return &*p;
		// Kept only in case no exact match follows: for play, a Play again in front gives way to a
		// plain Play behind it.
		if (!pHolds && sShown.find(sWanted) != std::string::npos)
			pHolds = &*p;
	}
	return pHolds;
}
