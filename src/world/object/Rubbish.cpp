/*
 * A tap and its payment are two steps. Touched tests the point and Collect marks the piece as in
 * progress; the next Update turns that mark into destruction, pays, takes the piece out of its
 * room and has the manager drop it. The picture and its animator exist only between Enter and
 * Exit, so the other methods check for them or call Enter first.
 */
#include "world/object/Rubbish.h"

#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/utility/MathsHelper.h"
#include "game/QMR.h"
#include "goals/achievements/AchievementManager.h"
#include "platform/base/Value.h"
#include "platform/display/Stage.h"
#include "world/collectable/CollectableManager.h"
#include "world/object/RubbishManager.h"

static constexpr const char* kaFloorPictures[Rubbish::kiNumTypes] = {"apple_1", "ban_skin_1", "paper_1",
																	 "paper_2"};
static constexpr const char* kaWallPictures[Rubbish::kiNumTypes] = {"dirt_1", "dirt_2", "dirt_3", "web_1"};
static constexpr int kiExperience = 10, kiCoins = 5;

Rubbish::Rubbish(int iType, bool bOnFloor)
	: m_bGroundRubbish(bOnFloor),
	  m_RubbishType(iType >= 0 && iType < kiNumTypes ? iType : MathsHelper::RandomInt(0, kiNumTypes - 1))
{
	setAlpha(bOnFloor ? 1 : 0.9);
}

Rubbish::~Rubbish() = default;

void Rubbish::Enter()
{
	if (m_pSprite)
		return;
	m_pSprite =
		New<SSSprite>("hud", std::string("rubbish/") +
								 (m_bGroundRubbish ? kaFloorPictures : kaWallPictures)[m_RubbishType]);
	// It wobbles about its middle.
	Vec2F vMiddle(m_pSprite->width() / 2, m_pSprite->height() / 2);
	// Pivot and position are both the middle, so the picture's upper left corner stays at the
	// piece's own origin. Touched relies on this and reads the size back as twice the pivot.
	m_pSprite->setPivotX(vMiddle.x);
	m_pSprite->setPivotY(vMiddle.y);
	m_pSprite->SetPos(vMiddle);
	addChild(m_pSprite);
	m_Animator = New<SpriteAnimator>(SpriteAnimator::kiWobble, m_pSprite, false, 6);
	m_Animator->SetSpeed(2);
}

void Rubbish::Exit()
{
	m_Animator = nullptr;
	if (m_pSprite)
		std::exchange(m_pSprite, nullptr)->dispose();
}

bool Rubbish::Touched(const Vec2F& vPoint)
{
	if (m_bDisabled || m_bInProgress || m_bDestroy)
		return false;
	Enter();
	if (!display::Rectangle{x(), y(), 2 * m_pSprite->pivotX(), 2 * m_pSprite->pivotY()}.contains(vPoint.x,
																								 vPoint.y))
		return false;
	Collect();
	// The tap is used up even if Collect refused for lack of energy.
	return true;
}

void Rubbish::Collect()
{
	PlayerStats* pPlayer = PlayerStats::Instance();
	if (QMR::AwayFromHome() ? !pPlayer->CanUseInteraction() : !pPlayer->EnoughEnergy(1))
		return;
	m_bInProgress = true;
	display::Stage::Instance()->dropSecondTap(); // it isn't for the door that this piece hid
	SoundManager::PlayOneOfThree("Cleaning");
}

void Rubbish::Update(double fSeconds)
{
	if (m_Animator)
		m_Animator->Update(fSeconds);
	// Clearing the mark as it is read makes the payment happen once; m_bDestroy keeps
	// IsBeingCleaned true from here on.
	if (!std::exchange(m_bInProgress, false))
		return;
	m_bDestroy = true;
	// Pay reads the parents to find the place on screen, so it comes before the removal. The
	// manager may let go of the last reference, so its call comes last.
	Pay();
	RemoveFromRoom();
	RubbishManager::Instance()->NotifyRubbishDestroyed();
}

void Rubbish::Pay() const
{
	if (QMR::AwayFromHome())
		PlayerStats::Instance()->UseNeighbourInteraction();
	else
		PlayerStats::Instance()->UseEnergy(1);
	const display::Node* pRoom = parent() ? parent()->parent() : nullptr;
	double fScreenX = x() + (pRoom ? pRoom->x() : 0);
	AchievementManager::Instance()->ReportAction(AchievementManager::ACTION_CLEANED_DIRT,
												 {{"cleanedRubbish", true}});
	CollectableManager::Instance()->SpawnXP(fScreenX, y(), kiExperience);
	CollectableManager::Instance()->SpawnCoins(fScreenX, y(), kiCoins);
}

void Rubbish::Wobble()
{
	if (m_Animator)
		m_Animator->Start();
}
