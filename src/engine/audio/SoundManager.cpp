#include "engine/audio/SoundManager.h"

#include "engine/asset/AssetManager.h"
#include "platform/device/Mixer.h"

// clang-format off
static constexpr const char* kaSounds[] = {
	"car_idle.mp3", "Cleaning01.mp3", "Cleaning02.mp3", "Cleaning03.mp3", "FrontDoorAmbienceLoop.mp3",
	"GardenAmbience.mp3", "InGameMusicLoop.mp3", "CharsEnterOrLeaveRoom01.mp3",
	"CharsEnterOrLeaveRoom02.mp3", "CharsEnterOrLeaveRoom03.mp3", "StockTV01.mp3", "StockTV02.mp3",
	"StockTV03.mp3", "WashingMachine.mp3", "FruitPress.mp3", "BathStock01.mp3", "BathStock02.mp3",
	"BathStock03.mp3", "GardenHarvestV02.mp3", "OrchardPop01FlowersV02.mp3", "OrchardPop02FruitV02.mp3",
	"OrchardPop03PickedV02.mp3", "FireplaceMusicBox.mp3", "FireplaceMusicbox02.mp3",
	"FireplaceMusicbox03.mp3", "Dance01.mp3", "Dance02V02(StuckNeedle).mp3", "Dance03.mp3", "Spin.mp3",
	"SpinWinV02.mp3", "UIGhostAppears.mp3", "UIGhostDisappears.mp3", "ScoreCoinIncrease.mp3",
	"ScoreXPIncrease.mp3", "UIDiamondsIncrease.mp3", "UIEnergyIncreased.mp3", "KitchenStock.mp3",
	"LevelUpV02.mp3", "HouseLevelUpV02.mp3", "QuestCompleteV02.mp3", "tnt_explosion.mp3", "UIPiggyBank.mp3",
	"RestComplete.mp3", "NapComplete.mp3", "Radio01.mp3", "Radio02.mp3", "Radio03.mp3", "RadioButton.mp3",
	"RadioTuning5s.mp3", "BeeHiveV01OneShot.mp3", "PhotoStudioChangeBackdrop.mp3",
	"PhotoStudioChangeLayout.mp3", "PhotoStudioSelectCharacter01.mp3", "PhotoStudioSelectCharacter02.mp3",
	"PhotoStudioSelectNewPlace01.mp3", "PhotoStudioSelectNewPlace02.mp3", "PhotoStudioTakePhoto.mp3",
	"PoolAmbienceLoop.mp3", "PoolDive01.mp3", "PoolDive02.mp3", "PoolDive03.mp3", "PoolEmpty.mp3",
	"PoolFill.mp3", "Chime0.mp3", "Chime1.mp3", "Chime2.mp3", "Chime3.mp3", "Chime4.mp3", "ToiletFlush.mp3",
	"xylophone_small_single_note.mp3", "xylophone_small_single_note2.mp3",
	"xylophone_small_single_note3.mp3", "belching.mp3", "FurnitureMoveEnd.mp3", "FurnitureMoveStart.mp3",
	"FurnitureRestore.mp3", "FurnitureStorage.mp3", "PremiumItemXP.mp3", "UIButtonBuySell01.mp3",
	"UIButtonBuySell02.mp3", "UIButtonCancelOrClose.mp3", "MouseToy01.mp3", "MouseToy02.mp3",
	"MouseToy03.mp3", "MouseToy04.mp3", "NapSleepBonusV01.mp3", "NewMember.mp3", "Dud.mp3", "LeftRight.mp3",
	"PopUpClose.mp3", "PopUpOpen.mp3", "harp.mp3", "crowdcheering.mp3", "CraftingHut.mp3",
	"MiningMachine.mp3", "Alpaca.mp3", "Rabbit.mp3", "Goat.mp3", "Sheep.mp3", "YarnSpinningMachine.mp3",
	"SewingMachine.mp3", "dog.mp3", "gun.mp3", "monster.mp3", "projector_running.mp3", "scream.mp3",
	"twang.mp3", "horse_whinny.mp3", "Construct.mp3", "UnlockRoom.mp3", "OvenCooking.mp3", "ItemStocked.mp3",
	"PlantCrop.mp3", "PickCrop.mp3", "Enhance.mp3", "BuyUpgrade.mp3", "NewItem.mp3", "HooverSound.mp3",
	"AchievementCompleteV01.mp3", "MovingFromRoomToRoomV01.mp3", "CleaningDirt01.mp3", "CleaningDirt02.mp3",
	"CleaningDirt03.mp3"};
// clang-format on

void SoundManager::Init()
{
	StopGameAmbience();
	StopExternalAmbience();
}

void SoundManager::load()
{
	for (std::string sName : kaSounds)
		Instance()->m_aSounds.emplace(
			sName, New<Sound>(AssetManager::Instance()->GetFileLocation("sounds/" + sName)));
}

Ref<SoundChannel> SoundManager::Play(const std::string& sName, double fVolume, int iTimes)
{
	constexpr double kfLeadInMs = 20; // the silence with which every MP3 begins
	auto sound = m_aSounds.find(sName);
	return sound == m_aSounds.end() ? nullptr : sound->second->play(fVolume, iTimes, kfLeadInMs);
}

Ref<SoundChannel> SoundManager::PlaySound(const std::string& sName, double fVolume,
										  std::function<void()> onDone)
{
	SoundManager* p = Instance();
	Ref<SoundChannel> channel = p->Play(sName, p->m_bMuted ? 0 : fVolume * p->m_fEffects, 1);
	if (channel)
		channel->onComplete(std::move(onDone));
	return channel;
}

Ref<SoundChannel> SoundManager::PlayRepeated(const std::string& sName, double fVolume, int iTimes)
{
	SoundManager* p = Instance();
	return p->Play(sName, p->m_bMuted ? 0 : fVolume * p->m_fEffects, iTimes);
}

void SoundManager::PlayGameAmbience()
{
	if (SoundManager* p = Instance(); !p->m_pMusic)
		p->m_pMusic = p->Play("InGameMusicLoop.mp3", p->MusicVolume(), INT32_MAX);
}

void SoundManager::StopGameAmbience()
{
	if (Ref<SoundChannel> music = std::exchange(Instance()->m_pMusic, nullptr))
		music->stop();
}

void SoundManager::PlayExternalAmbience(bool bGarden)
{
	if (SoundManager* p = Instance(); !p->m_pOutdoors)
		p->m_pOutdoors =
			p->Play(bGarden ? "GardenAmbience.mp3" : "FrontDoorAmbienceLoop.mp3", p->m_fEffects, INT32_MAX);
}

void SoundManager::StopExternalAmbience()
{
	if (Ref<SoundChannel> outdoors = std::exchange(Instance()->m_pOutdoors, nullptr))
		outdoors->stop();
}

void SoundManager::SetMusicVolume(double fVolume)
{
	Instance()->m_fMusic = fVolume;
	Instance()->ApplyMusicVolume();
}

void SoundManager::Mute(bool bMute)
{
	Instance()->m_bMuted = bMute;
	Mixer::Instance()->SetOverallVolume(bMute ? 0 : 1); // effects that are under way fall silent too
	Instance()->ApplyMusicVolume();
}

void SoundManager::ApplyMusicVolume()
{
	if (m_pMusic)
		m_pMusic->setVolume(MusicVolume());
}
