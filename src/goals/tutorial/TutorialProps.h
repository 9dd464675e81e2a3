#pragma once

class CardboardBox;
class FurnitureObject;
class House;
class Room;

// The tutorial's stagehand: the rooms in which it plays, and what it puts there, locks and takes away.
namespace tutorial {

Room* EntranceHall();
Room* LivingRoom();
Room* Kitchen();

// What a game that goes on from that checkpoint must find, and no save holds.
void RestoreProps(int iState);

// All doors of the house are locked, but those that lead there.
void LeaveOpen(const Room* pRoom);
// The living room's right end, with the television and the kitchen's door.
void LookAtTelevision();

// The mess for which the ghost apologises; nobody may clean it yet.
void LitterHall();
void DropRubbish();
// The oldest piece may be cleaned; true when none is left.
bool HandOutRubbish();

void SendOwnersBoxes();
void SendLivingRoomBoxes();
void SendKitchenBoxes();
// Of the room in view: the one that was sent last comes first.
CardboardBox* NextBox();
// It may be opened; true when none is left.
bool HandOutBoxes();

// A pale twin of the piece in the player's hand shows the one cell on which that can be put down.
void ShowGuidePiece(int iColumn, int iRow);
FurnitureObject* GuidePiece();
void RemoveGuidePiece();

void EnableBuildTools(bool bEnabled);
void DisableApplianceMenus(bool bDisabled);
void GiveWater();
// Into the room in view, beside the player, who has come in by the same door.
void FetchBoredRelative();
// The relative goes to what has just been stocked.
void SendRelative(int iNeed);
bool RelativeIsServed(int iNeed);

} // namespace tutorial
