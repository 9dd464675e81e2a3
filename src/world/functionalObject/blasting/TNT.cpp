/*
 * Asks whether to blast a cave door and plays the dynamite that does it. Interact keeps the
 * callback, the spot and the door, since the answer comes later; a yes runs the callback and
 * lights the fuse, whose end calls Explode.
 */
#include "world/functionalObject/blasting/TNT.h"

#include "data/player/inventory/Inventory.h"
#include "engine/audio/SoundManager.h"
#include "screens/ghost/Ghost.h"
#include "screens/shop/CaveRoomShop.h"
#include "world/functionalObject/blasting/TNTAnimation.h"
#include "world/house/door/Door.h"
#include "world/house/room/Room.h"

TNT::TNT(int x, int y, int iType) : FunctionalObject(x, y, "TNT", iType) {}

TNT::~TNT() = default;

void TNT::Interact(std::function<bool()> onAgreed, double x, double y, Door* pDoor)
{
	Ghost* pGhost = Ghost::Instance();
	// While a fuse burns, a new request must not replace the door it is meant for.
	if (m_TNTAnimation)
		return;
	// The first tap just explains TNT; the player has to tap again to get the question.
	if (!pGhost->MessageShown(Ghost::kiMessageGhostTNT)) {
		pGhost->ShowMessage(Ghost::kiMessageGhostTNT, {.bRememberNow = true});
		return;
	}
	m_useTNTCallback = std::move(onAgreed);
	m_vSpot = Vec2F(x, y);
	m_Door = pDoor;
	m_Room->ChangeFunctionalObjectLayer(
		this, pDoor->GetDoorWall() == Room::kiWallRear ? Room::kiRoomLayerRear : Room::kiRoomLayerMid);

	const int iSticks = Inventory::Instance()->GetNumItem(InventoryItem::kiItemTNT);
	if (iSticks <= 0)
		return pGhost->ShowText("You’re out of TNT! You can buy more in the store",
								{.onDismissed = [] { CaveRoomShop::Instance()->Show("TNT"); }});
	pGhost->ShowQuestion("Do you want to blow up a new cave by using 1 stick of TNT? You have " +
							 std::to_string(iSticks) + (iSticks == 1 ? " stick left." : " sticks left."),
						 Bind(this, &TNT::OnGhostAnswerTNT));
}

void TNT::OnGhostAnswerTNT(int iAnswer)
{
	Ghost::Instance()->Dismiss();
	// The callback runs only after a yes, and if it returns false no dynamite appears.
	if (iAnswer != Ghost::kiArg_Yes || !m_useTNTCallback())
		return;
	Ref<TNTAnimation> dynamite = New<TNTAnimation>(Bind(this, &TNT::Explode), m_vSpot);
	addChild(dynamite);
	m_TNTAnimation = dynamite.get();
}

void TNT::Update(double fSeconds)
{
	if (m_TNTAnimation)
		m_TNTAnimation->Update(fSeconds);
}

void TNT::Explode()
{
	SoundManager::PlaySound("tnt_explosion.mp3");
	// The door is held weakly and may be gone when the fuse ends.
	if (m_Door)
		m_Door->BlowCaveDoor();
}
