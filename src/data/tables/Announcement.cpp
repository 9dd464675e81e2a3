/*
 * Fills an announcement from its row, skipping empty Arg elements so that args holds only real
 * text.
 */
#include "data/tables/Announcement.h"

#include "platform/files/Xml.h"

void Announcement::InitWithXML(const pugi::xml_node& row)
{
	type = row.child_value("Type");
	level = Xml::Int(row, "Level");
	for (const pugi::xml_node arg : row.children("Arg"))
		if (*arg.text().get())
			args.emplace_back(arg.text().get());
}
