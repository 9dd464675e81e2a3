/*
 * Describes the gym's equipment in one table and moves the trampolines and treadmills while a
 * guest is in place. A treadmill's belt runs on its own timer, whereas a trampoline's cloth
 * follows the frame of the guest's animation.
 */
#include "world/house/special/party/GymObject.h"

#include "world/character/AnimFsm.h"
#include "world/character/Character.h"
#include "world/character/ai/AIController.h"

const GymObject::Model& GymObject::ModelOf(Kind eKind)
{
	// Indexed by Kind, so the rows must keep the order of the enum. The two mats name no pictures,
	// only where the guest stands.
	static const Model kaModels[] = {
		{{"gymnroom", "TRAMPOLINE_BROKEN", "TRAMPOLINE_REST", {100, 70}}, AnimFsm::kiAnimInputStarJumps},
		{{"gymnroom", "TREADMILL_BROKEN", "TREADMILL_01", {100, 110}}, AnimFsm::kiAnimInputRunRight},
		{{.vGuestOffset = {100, 70}}, AnimFsm::kiAnimInputBends},
		{{.vGuestOffset = {100, 70}}, AnimFsm::kiAnimInputKneeBends},
	};
	return kaModels[eKind];
}

GymObject::GymObject(int x, int y, Kind eKind) : PartyPlace(x, y, ModelOf(eKind).look), m_Type(eKind) {}

void GymObject::PutInPlace(Character& guest)
{
	constexpr double kfTrampolineHeight = 40;
	guest.GetAIController()->SetGymAnim(ModelOf(m_Type).iExercise);
	if (m_Type == GYM_OBJECT_TRAMP)
		guest.SetBodyOffset({0, kfTrampolineHeight});
}

void GymObject::Update(double fSeconds)
{
	const Character* pGuest = GuestInPlace();
	if (pGuest && m_Type == GYM_OBJECT_TREAD)
		RunBelt(fSeconds);
	else if (pGuest && m_Type == GYM_OBJECT_TRAMP)
		FollowJump(pGuest->GetAnimFrame());
}

void GymObject::RunBelt(double fSeconds)
{
	// The timer starts at 0, so the first update with a guest already shows TREADMILL_02; after
	// that the two pictures alternate about every 0.1 seconds.
	if ((m_AnimTimer -= fSeconds) > 0)
		return;
	m_AnimTimer = 0.1;
	m_bSecondBelt = !m_bSecondBelt;
	ShowImage(m_bSecondBelt ? "TREADMILL_02" : "TREADMILL_01");
}

// The cloth gives under the feet, springs up after them and settles until they land again.
void GymObject::FollowJump(int iBodyFrame)
{
	constexpr int kiTakeOff = 14, kiSettled = 25, kiLanding = 39;
	// Frames 14 to 24 show the cloth up and 25 to 38 at rest. Frames before 14 and from 39 on show
	// it down, which joins the end of the cycle to its start.
	if (iBodyFrame < kiTakeOff || iBodyFrame >= kiLanding)
		ShowImage("TRAMPOLINE_DOWN");
	else
		ShowImage(iBodyFrame < kiSettled ? "TRAMPOLINE_UP" : "TRAMPOLINE_REST");
}
