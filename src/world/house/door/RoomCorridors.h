#pragma once

class Room;

// The corridors through which a family room's doors lead to the relatives, in a house that is laid out with
// corridors.
class RoomCorridors
{
public:
	Room* GetChildCorridor() const { return m_ChildCorridor; }
	Room* GetSiblingCorridor() const { return m_SiblingCorridor; }
	Room* GetFatherCorridor() const { return m_FatherCorridor; }
	Room* GetMotherCorridor() const { return m_MotherCorridor; }
	Room* GetPartnerCorridor() const { return m_PartnerCorridor; }
	void SetChildCorridor(Weak<Room> room) { m_ChildCorridor = std::move(room); }
	void SetSiblingCorridor(Weak<Room> room) { m_SiblingCorridor = std::move(room); }
	void SetFatherCorridor(Weak<Room> room) { m_FatherCorridor = std::move(room); }
	void SetMotherCorridor(Weak<Room> room) { m_MotherCorridor = std::move(room); }
	void SetPartnerCorridor(Weak<Room> room) { m_PartnerCorridor = std::move(room); }

private:
	Weak<Room> m_ChildCorridor, m_SiblingCorridor, m_FatherCorridor, m_MotherCorridor, m_PartnerCorridor;
};
