#pragma once

// What most files of the engine and the game see, compiled once for all of them.

#include <deque>
#include <ranges>
#include <set>
#include <span>
#include <variant>

#include "platform/Common.h"

#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "engine/audio/SoundManager.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/TextField.h"
#include "engine/sprite/Grid9Sprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/Sprite.h"
#include "engine/sprite/SpriteContainer.h"
#include "engine/sprite/SpriteSheetManager.h"
#include "engine/widgets/TextObject.h"
#include "engine/widgets/UIButton.h"
#include "engine/widgets/UITextButton.h"
#include "platform/base/Members.h"
#include "platform/base/Value.h"
#include "platform/files/Xml.h"
#include "platform/motion/Timer.h"
#include "platform/motion/Tween.h"

// Never called. The templates that it uses are worked out here, and not again in every folder.
inline Value InstantiateCommonTemplates(const Value& in, std::string s, const std::string& sConst,
										const char* sText, int i, const int iConst, int64_t iLong,
										uint32_t ui, double f, bool b)
{
	Value value = {{"s", s},	 {"c", sConst}, {"t", sText}, {"i", i},	   {"k", iConst},
				   {"l", iLong}, {"u", ui},		{"f", f},	  {"b", b},	   {"v", in},
				   {"n", 1},	 {"m", s + s},	{"d", 1.0},	  {"y", true}, {"e", ""}};
	value[s] = i, value[sText] = sConst, value["f"] = f, value[0] = Value::array({in, value});
	value.push_back(Value::object()), value.erase(s), value.update(in);
	for (const auto& [sKey, member] : in.items())
		s = member.get<std::string>() + member.dump();
	for (const Value& member : in)
		b = member == in || member.contains(s) || member.find(s) == member.end() || member.get<bool>();
	f = in.get<int>() + in.get<double>() + in.get<int64_t>() + in.value(s, 0);

	std::vector<std::string> aTexts = {s}, aMoreTexts = aTexts;
	std::vector<int> aNumbers = {i}, aMoreNumbers = aNumbers;
	std::vector<Ref<Sprite>> aSprites = {New<Sprite>()};
	aTexts.push_back(s), aTexts.push_back(s + s), aTexts = aMoreTexts, aSprites.push_back(nullptr),
												  aSprites.clear();
	aNumbers.push_back(i), aNumbers.push_back(1), aNumbers = aMoreNumbers, std::erase(aNumbers, i);
	std::map<std::string, int> aByName = {{s, i}};
	std::map<std::string, std::string> aTextsByName = {{s, s}};
	std::map<int, int> aByNumber = {{i, i}};
	aByName[s] = aByNumber[i], aTextsByName[s] = s;
	std::function<void()> call, otherCall = call;
	std::function<void(bool)> answer, otherAnswer = answer;
	std::function<void(int)> choose, otherChoose = choose;
	std::function<void(const std::any&)> click, otherClick = click;
	call = otherCall, call = nullptr, call(), answer(b), choose(i), click(i), click(s);
	std::optional<int> iMaybe = i;
	std::optional<double> fMaybe = f;
	std::optional<std::string> sMaybe = s;
	return std::ranges::find(aNumbers, iMaybe.value_or(0)) == aNumbers.end() && fMaybe && sMaybe ? value : in;
}
