#pragma once

// The side of the working objects' manager that brings in the staff: those who come with a supply for ever,
// with a garden service, and the house sitter. They are never saved, but come anew whenever play begins.
class ServiceStaff
{
public:
	// Their ids as persons.
	static constexpr int NPC_ID_OFFSET = 20000, NPC_MAID = 20000, NPC_BATHING_ASST = 20001,
						 NPC_PERM_CHEF = 20002, NPC_FRUIT_GROWER = 20003, NPC_VEG_GROWER = 20004,
						 NPC_BELLBOY = 20005, NPC_HOUSEKEEPER = 20006, NPC_BUTLER = 20007;

	static void CreateNPCs();
	// Whoever serves that kind of working object, if anybody does.
	static void CreateNPC(int iType);
	// For the inventory's entry of a garden service.
	static void CreateGardenNPC(int iItem);
	// From 1 to 3.
	static void CreateSitterNPC(int iLevel);
	// The hall's robot and its collectors are out of sight while a house sitter does their work.
	static void PlaceSittersHelpers();
	static void DestroyNPCClothes();

	// The shop has sold that row of the garden's services, or of the house sitters.
	static void AddGardenService(int iRow);
	static void AddSitterService(int iRow);

	// In seconds. A service that ends and has no start yet begins now.
	static int32_t GetSitterStart();

private:
	static void Hire(int iPersonID);
	static void BringAnimals(int iKind, int iRoomID);
};
