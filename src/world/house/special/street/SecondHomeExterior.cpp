/*
 * Names the front and picks its exterior picture by the table row; without a row, HouseFront's
 * background stands in.
 */
#include "world/house/special/street/SecondHomeExterior.h"

void SecondHomeExterior::SetType(int iHome)
{
	if ((m_Home = SecondHomeRow::Find(iHome)))
		m_RoomName = m_roomNameStore = m_Home->sName;
}

std::string SecondHomeExterior::GetFunctionalRoomBGName()
{
	return m_Home ? Background(m_Home->sImageName + "_EXTERIOR") : HouseFront::GetFunctionalRoomBGName();
}
