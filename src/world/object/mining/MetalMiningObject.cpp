/*
 * Shows one seam as rock, drill or ingots and turns taps into the next step of its mining. The
 * truth lies in m_Seam, and m_iState only remembers what is drawn; Update compares the two and has
 * ShowState rebuild the look when they differ. A tap asks a question or collects, and Answered
 * takes the reply, charges for it and changes the seam. Both purchases leave the redrawing to
 * Update, whereas Collect does it at once.
 */
#include "world/object/mining/MetalMiningObject.h"

#include "data/player/PlayerStats.h"
#include "engine/audio/SoundManager.h"
#include "engine/particle/ParticleEmitter_SmokeCloud.h"
#include "engine/particle/ParticleMan.h"
#include "engine/skeletal/SkeletalSprite.h"
#include "engine/sprite/SSSprite.h"
#include "engine/utility/MathsHelper.h"
#include "game/play/InPlay.h"
#include "platform/device/Sound.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "screens/hud/widgets/ProgressBar.h"
#include "screens/shop/Purchase.h"
#include "world/house/room/Room.h"

namespace {
// The questions in MouseClick spell out the same 500 and 20, so change them together.
constexpr int kiMiningCoins = 500, kiSkipMiningJewels = 20;
// Both lists are indexed by MetalSeam::GetRow() and must keep the order of its rows.
constexpr const char* kaSeamImages[] = {"SEAM_IRON", "SEAM_COPPER", "SEAM_GOLD"};
constexpr const char* kaIngotImages[] = {"SILVER", "COPPER", "GOLD"};
} // namespace

MetalMiningObject::MetalMiningObject(int x, int y, int iChamber) : GameObject(x, y), m_Seam(iChamber)
{
	m_HitTestBox->SetPos(m_vPosition);
	m_HitTestBox->setName("Seam");
	ShowState();
}

MetalMiningObject::~MetalMiningObject() { RemoveLook(); }

void MetalMiningObject::dispose()
{
	RemoveLook();
	GameObject::dispose();
}

void MetalMiningObject::RemoveLook()
{
	// This can run twice, from dispose() and then from the destructor, so each pointer is tested
	// first.
	if (m_pMiningSound)
		m_pMiningSound->stop();
	if (m_pDrill)
		m_pDrill->Destroy();
	if (m_pProgressBar)
		m_pProgressBar->dispose();
	if (m_pLook)
		m_pLook->dispose();
	m_pLook = nullptr, m_pDrill = nullptr, m_pProgressBar = nullptr;
}

void MetalMiningObject::ShowState()
{
	RemoveLook();
	m_iState = m_Seam.GetState();
	// A collected seam has neither box nor look, so IsInside refuses taps on it.
	m_HitTestBox->setVisible(m_iState != MetalSeam::STATE_COLLECTED);
	if (m_iState == MetalSeam::STATE_COLLECTED)
		return;
	// Besides the drill only rock and ingots are left: row 1 shows SEAM_COPPER when unused and
	// COPPER when collectable.
	if (m_iState == MetalSeam::STATE_MINING)
		ShowDrill();
	else
		m_pLook =
			New<SSSprite>("caves", (m_iState == MetalSeam::STATE_UNUSED ? kaSeamImages
																		: kaIngotImages)[m_Seam.GetRow()])
				.get();
	m_HitTestBox->addChild(m_pLook);
}

void MetalMiningObject::ShowDrill()
{
	m_pDrill = New<SkeletalSprite>(
		"mining", SkeletalSpriteOptions{.sSheet = "caves", .sSheetSubPath = "MINING_MACHINE/"});
	m_pDrill->setY(-140);
	m_pDrill->SetAnimation("Start");
	// The drill doubles as the look, so ShowState attaches it and IsInside tests it like the still
	// pictures.
	m_pLook = m_pDrill.get();

	m_pProgressBar = New<ProgressBar>();
	// The bar is a child of this object and not of the hit box, so it needs the seam's position
	// itself.
	m_pProgressBar->SetPos(m_vPosition);
	m_pProgressBar->InitText();
	m_pProgressBar->SetPosition(45, -20);
	m_pProgressBar->SetLabelOffset(0, -24); // or it would hide the bar
	m_pProgressBar->SetLength(MetalSeam::TIME_TO_MINE);
	m_pProgressBar->SetVisible(true);
	m_pProgressBar->SetLabelText(m_Seam.GetName() + " Mining");
	addChild(m_pProgressBar);
	Rattle(2);
}

void MetalMiningObject::Rattle(int iTimes)
{
	// Each sound is given a call back to this method with one less: 2, then 1, then 0, which only
	// stops the last channel.
	if (m_pMiningSound)
		m_pMiningSound->stop();
	if (iTimes > 0)
		m_pMiningSound = SoundManager::PlaySound("MiningMachine.mp3", 0.4,
												 Bind(this, &MetalMiningObject::Rattle, iTimes - 1));
}

// It follows the inventory, which the clock and the mining machine change as well.
void MetalMiningObject::Update(double fSeconds)
{
	// A drill that ends by the clock stores nothing, so the reminder is set anew here as well as
	// in MetalSeam::Store.
	if (m_Seam.GetState() != m_iState) {
		ShowState();
		MetalSeam::ScheduleReminder();
	}
	if (!m_pDrill)
		return;
	m_pDrill->Update(fSeconds);
	// The time left is taken from the seam every frame, hence the zero passed to the bar's own
	// Update.
	m_pProgressBar->RestoreTimer(m_Seam.GetSecondsLeft());
	m_pProgressBar->Update(0);
}

bool MetalMiningObject::IsInside(double x, double y)
{
	return m_pLook && m_pLook->bounds(this).contains(x, y);
}

void MetalMiningObject::MouseClick(const Vec2F&)
{
	const MetalSeam::State eState = m_Seam.GetState();
	// The state in which the question is asked travels with the answer, so Answered can tell which
	// question it was and whether it still holds.
	const auto onAnswer = Bind(this, &MetalMiningObject::Answered, eState);
	if (eState == MetalSeam::STATE_UNUSED)
		Ghost::Instance()->ShowQuestion("You’ve found a seam of " + m_Seam.GetName() +
											"! Mine this now? It'll cost 500 coins.",
										onAnswer);
	else if (eState == MetalSeam::STATE_MINING) {
		Rattle(2);
		Ghost::Instance()->ShowQuestion("Do you want to skip mining for 20 Quill Jewels?", onAnswer);
	} else if (eState == MetalSeam::STATE_COLLECTABLE)
		Collect();
}

void MetalMiningObject::Answered(MetalSeam::State eAskedIn, int iAnswer)
{
	Ghost::Instance()->Dismiss();
	// The drill may have finished while the question was up.
	if (iAnswer != Ghost::kiArg_Yes || m_Seam.GetState() != eAskedIn)
		return;
	// StartMining and FinishMining return nothing; the comma lets deliver report true after them.
	// Smoke follows only a completed skip.
	if (eAskedIn == MetalSeam::STATE_UNUSED)
		Purchase{.price = ShopPrice::Coins(kiMiningCoins),
				 .deliver = [this] { return m_Seam.StartMining(), true; }}
			.Complete();
	else if (Purchase{.price = ShopPrice::Jewels(kiSkipMiningJewels),
					  .sReason = "Skip mining",
					  .deliver = [this] { return m_Seam.FinishMining(), true; }}
				 .Complete())
		SpawnParticleEffect();
}

void MetalMiningObject::SpawnParticleEffect()
{
	auto smoke = New<ParticleEmitter_SmokeCloud>(
		"particles", MathsHelper::RandomBool() ? "SMOKE_1" : "SMOKE_3", 20, 1, GetRoom());
	smoke->setPos(m_vPosition.x + 55, m_vPosition.y + 50);
	smoke->SetOffset(-30, 30);
	smoke->addParticle();
	smoke->stop();
	Particles()->addEmitter(smoke);
}

void MetalMiningObject::Collect()
{
	// The room's x is added because m_vPosition is relative to the room.
	HudManager::Instance()->PopText(m_Seam.DescribeYield(), GetRoom()->x() + m_vPosition.x + 50,
									m_vPosition.y - 20, 250, 30);
	m_Seam.CollectByHand();
	// Redrawing here also brings m_iState up to date, so the next Update sees no change.
	ShowState();
	Ghost::Instance()->ShowTextWithIntro(m_Seam.DescribeCollected());
}
