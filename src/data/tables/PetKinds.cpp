/*
 * Loads the pets' table into a list in the order of its rows, so that a pet's type is simply its
 * row number, counted from 0.
 */
#include "data/tables/PetKinds.h"

#include "platform/files/Xml.h"

void PetKinds::Load(const Xml& table)
{
	for (const pugi::xml_node row : table.rows())
		m_aKinds.push_back({.sName = Xml::Text(row, "Name_String"),
							.sSpecies = Xml::Text(row, "Species"),
							.sFolder = "pet/" + Xml::Text(row, "Filename") + "/",
							.sFaceFolder = "pet/" + Xml::Text(row, "Faces") + "/FACE_ANIMS/"});
}

const PetKind* PetKinds::Find(int iType) const
{
	return iType >= 0 && iType < std::ssize(m_aKinds) ? &m_aKinds[iType] : nullptr;
}
