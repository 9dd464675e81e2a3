#pragma once

// A thing that a quest needs and only a neighbour can send: a plug head, a tent.
class SharedQuestItem
{
public:
	SharedQuestItem(int32_t iEditorIndex, std::string sName, std::string sPlural, std::string sImage)
		: editorIndex(iEditorIndex),
		  itemName(std::move(sName)),
		  itemNamePlural(std::move(sPlural)),
		  imageString(std::move(sImage))
	{}

	const int32_t editorIndex;
	const std::string itemName, itemNamePlural, imageString;
};
