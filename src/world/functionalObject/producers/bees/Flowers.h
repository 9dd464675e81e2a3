#pragma once

// The flowers of the bee garden's meadow. Each pair of them makes a honey or a wax of its own.
namespace Flowers {
enum Type
{
	FLOWER_TYPE_THISTLE,
	FLOWER_TYPE_DAISY,
	FLOWER_TYPE_POPPY,
	FLOWER_TYPE_BLUEBELL,
};

// As their pictures begin.
constexpr std::array kaNames = {"THISTLE", "DAISY", "POPPY", "BLUEBELL"};

// By the rows of the hive's table.
constexpr std::array<std::array<Type, 2>, 10> kaPairs = {{
	{FLOWER_TYPE_THISTLE, FLOWER_TYPE_THISTLE},
	{FLOWER_TYPE_THISTLE, FLOWER_TYPE_DAISY},
	{FLOWER_TYPE_THISTLE, FLOWER_TYPE_POPPY},
	{FLOWER_TYPE_DAISY, FLOWER_TYPE_DAISY},
	{FLOWER_TYPE_DAISY, FLOWER_TYPE_POPPY},
	{FLOWER_TYPE_POPPY, FLOWER_TYPE_POPPY},
	{FLOWER_TYPE_BLUEBELL, FLOWER_TYPE_THISTLE},
	{FLOWER_TYPE_BLUEBELL, FLOWER_TYPE_DAISY},
	{FLOWER_TYPE_BLUEBELL, FLOWER_TYPE_POPPY},
	{FLOWER_TYPE_BLUEBELL, FLOWER_TYPE_BLUEBELL},
}};

// The hive's row, whichever comes first.
inline int ProductOf(Type eFirst, Type eSecond)
{
	auto IsPair = [&](const auto& pair) {
		return std::ranges::is_permutation(pair, std::array{eFirst, eSecond});
	};
	return int(std::ranges::find_if(kaPairs, IsPair) - kaPairs.begin());
}
} // namespace Flowers
