#include "goals/minigames/critters/GroundCritter.h"

#include "engine/audio/SoundManager.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/utility/MathsHelper.h"
#include "world/character/ai/PathFinding.h"
#include "world/house/room/Room.h"

// All of it faces left.
struct GroundCritter::Art
{
	const char *pFolder, *pFront, *pSide, *pCage;
	double fScale;
	std::array<const char*, 3> aIdle, aCaught;
	const char *pSettingOff, *pStartled, *pRunning;
};

static constexpr double kfCritterWalkSpeed = 250, kfCritterRunSpeed = 350, kfCritterCagedTime = 2;

const GroundCritter::Art& GroundCritter::ArtOf(int iType)
{
	// clang-format off
	static constexpr Art kaArt[] = {
		{"minigames/Mouse/", "MouseFront", "Mouse", "MouseCage", 1,
		 {"TWITCH", "SCRATCH", "HEAD SHAKE"}, {"HAND_MOVES", "SHAKE", "JUMP SHAKE"}, "ANTICIPATE", "JUMP_RUN", "RUN"},
		{"minigames/Rat/", "MouseFront", "Mouse", "MouseCage", 1,
		 {"TWITCH", "SCRATCH", "HEAD SHAKE"}, {"HAND_MOVES", "SHAKE", "JUMP SHAKE"}, "ANTICIPATE", "JUMP_RUN", "RUN"},
		{"minigames/cockroach/", "roach", "roach", "roach_splat", 0.2,
		 {"ANTENNA", "scratch", "BLINK"}, {"ANIMATION", "ANIMATION", "ANIMATION"}, "scratch", "EEK", "WALK"},
	};
	// clang-format on
	return kaArt[iType];
}

GroundCritter::GroundCritter(int iType) : Critter(iType), m_Art(ArtOf(iType))
{
	auto view = [this](const char* pSkeleton) {
		auto figure = New<SkeletalSprite>(pSkeleton, SkeletalSpriteOptions{.sFolder = m_Art.pFolder});
		figure->setScale(m_Art.fScale);
		return figure;
	};
	m_pFront = view(m_Art.pFront), m_pSide = view(m_Art.pSide), m_pCage = view(m_Art.pCage);
	setName("Critter");
	SetState(kiState_Idle);
}

GroundCritter::~GroundCritter()
{
	for (SkeletalSprite* pView : {m_pFront.get(), m_pSide.get(), m_pCage.get()})
		pView->Destroy();
}

void GroundCritter::Enter(Room& room)
{
	Vec2F vSpot = room.AnywhereOnFloor();
	PathFinding::MakePositionValidDestForCharacter(vSpot, &room);
	SetPos(vSpot);
	room.AddCritter(this);
	if (GetType() != kiType_Roach)
		room.redraw(); // with the mouse hole
}

void GroundCritter::Remove()
{
	if (m_Room)
		m_Room->RemoveCritter(this);
}

void GroundCritter::MouseClick()
{
	if (m_iState == kiState_Caged)
		return;
	SetState(kiState_Caged);
	SoundManager::PlaySound("CatchMouse.mp3");
}

void GroundCritter::Show(SkeletalSprite* pView, const char* pAnimation)
{
	removeChildren();
	addChild(m_pShown = pView);
	pView->SetAnimation(pAnimation, {.bRestart = true});
}

void GroundCritter::Fidget() { Show(m_pFront, MathsHelper::AnyOf(m_Art.aIdle)); }

void GroundCritter::SetState(State eState)
{
	switch (m_iState = eState) {
	case kiState_Idle:
		m_fStateTimer = MathsHelper::RandomFloat(3, 6);
		return Fidget();
	case kiState_SettingOff:
		HeadFor(m_Room->AnywhereOnFloor());
		return Show(m_pSide, m_Art.pSettingOff);
	case kiState_Walking:
		return Show(m_pSide, "WALK");
	case kiState_Startled:
		HeadFor(Vec2F(Room::kiRoomWallInnerStepX, Room::kiRoomHeight - Room::kiRoomInnerStepBottomY + 20));
		return Show(m_pSide, m_Art.pStartled);
	case kiState_Running:
		return Show(m_pSide, m_Art.pRunning);
	case kiState_Caged:
		m_fStateTimer = kfCritterCagedTime;
		return Show(m_pCage, MathsHelper::AnyOf(m_Art.aCaught));
	}
}

void GroundCritter::Update(double fSeconds)
{
	if (!m_Room)
		return;
	m_fStateTimer -= fSeconds;
	m_pShown->Update(fSeconds);
	switch (m_iState) {
	case kiState_Idle:
		if (m_fStateTimer < 0 && m_pShown->AnimationFinished())
			SetState(MathsHelper::RandomInt(1, 3) == 1 ? kiState_Startled : kiState_SettingOff);
		else if (MathsHelper::RandomInt(1, 100) == 1)
			Fidget();
		break;
	case kiState_SettingOff:
	case kiState_Startled:
		if (m_pShown->AnimationFinished())
			SetState(m_iState == kiState_Startled ? kiState_Running : kiState_Walking);
		break;
	case kiState_Walking:
		if (Move(kfCritterWalkSpeed * fSeconds))
			SetState(kiState_Idle);
		break;
	case kiState_Running:
		if (Move(kfCritterRunSpeed * fSeconds))
			Remove();
		break;
	case kiState_Caged:
		UpdateCaged();
	}
}

// A cage fades; a roach is gone with its splat.
void GroundCritter::UpdateCaged()
{
	const bool bRoach = GetType() == kiType_Roach;
	m_Dead = bRoach ? m_pShown->AnimationFinished() : m_fStateTimer < 0;
	setAlpha(m_Dead ? 0 : bRoach ? 1 : m_fStateTimer / kfCritterCagedTime);
}

void GroundCritter::HeadFor(Vec2F vGoal)
{
	const std::vector<Vec2F> aRoute = PathFinding::GetRouteToRoomPosition(m_Room, Vec2F(x(), y()), vGoal);
	m_Path.assign(aRoute.begin(), aRoute.end());
	Move(0); // it turns that way
}

bool GroundCritter::Move(double fDistance)
{
	Vec2F vAt(x(), y());
	for (; !m_Path.empty(); m_Path.pop_front()) {
		const Vec2F vLeg = m_Path.front().Subtract(vAt);
		if (vLeg.Magnitude() > fDistance) {
			setScaleX(vLeg.x > 0 ? -1 : 1);
			vAt.AddEquals(vLeg.Scale(fDistance / vLeg.Magnitude()));
			break;
		}
		fDistance -= vLeg.Magnitude();
		vAt = m_Path.front();
	}
	Place(vAt);
	return m_Path.empty();
}

void GroundCritter::Place(const Vec2F& vPosition)
{
	SetPos(vPosition);
	if (Room::GetPersonRoomLayer(vPosition) != m_iRoomRenderLayer)
		m_Room->AddCritter(this); // which puts it on its layer
}
