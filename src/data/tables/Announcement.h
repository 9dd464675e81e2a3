#pragma once

namespace pugi {
class xml_node;
}

// News for the player, and the place in the game that tells it.
struct Announcement
{
	static constexpr const char *TYPE_SPLASH = "splash", *TYPE_HUD = "hud",
								*TYPE_FURNITURE_SHOP = "furniture shop",
								*TYPE_FUUNCTIONAL_SHOP = "functional shop",
								*TYPE_AVATAR_EDITOR = "avatar editor";

	void InitWithXML(const pugi::xml_node& row);

	std::string type;
	int32_t level = -1;
	std::vector<std::string> args;
};
