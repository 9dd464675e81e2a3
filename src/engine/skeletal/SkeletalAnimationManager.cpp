/*
 * Loads the skeletons into one list and finds them by id. loadedAnims walks the table of ids; each
 * goes through LoadAnimationContainer, which reads a prebuilt file or, when
 * EngineSwitches::CREATE_ANIMATION_BINARY is set, an XML pair. In that second mode the table of
 * changes is applied and the result is written out, so the prebuilt files carry those settings.
 * Callers get plain pointers, which the list keeps alive.
 */
#include "engine/skeletal/SkeletalAnimationManager.h"

#include "engine/asset/AssetManager.h"
#include "engine/utility/EngineSwitches.h"
#include "engine/utility/Utility.h"
#include "platform/serial/Format.h"

// What every prebuilt file is made of.
static const serial::Format& SkeletonFormat()
{
	// Built on the first call and kept; reading and writing share it, so both sides agree on the
	// classes.
	static const serial::Format s_Format =
		serial::Format()
			.Class<SkeletalAnimationContainer>("skeletal.SkeletalAnimationContainer")
			.Class<SkeletalAnimation>("skeletal.SkeletalAnimation")
			.Class<BoneNode>("skeletal.BoneNode")
			.Class<BoneAnimationData>("skeletal.BoneAnimationData")
			.Class<Vec2F>("utility.Vec2F", "Vec2F");
	return s_Format;
}

struct Skeleton
{
	// Start of the asset names: "Dog" reads Dog_animation, or Dog_sheets and Dog_animations for
	// the XML pair.
	const char* sId;
	double fScale; // of the XML pair; a prebuilt file has its own
};
// An entry that can't be loaded makes loadedAnims return false.
static constexpr Skeleton kaSkeletons[] = {
	{"Male", 0.33},
	{"Baby", 1},
	{"Cardboard_Box", 0.5},
	{"Fridge", 0.5},
	{"FridgeSpace", 0.5},
	{"TV_VHS", 0.5},
	{"Bath", 0.5},
	{"Toilet", 0.5},
	{"ToiletSpace", 0.5},
	{"WashingMachine", 0.5},
	{"WashingMachineSpace", 0.5},
	{"Oven", 0.5},
	{"OvenStandard", 0.5},
	{"OvenSpace", 0.5},
	{"MysteryBox", 0.5},
	{"Dog", 0.08},
	{"Bee", 0.14},
	{"Cat", 0.08},
	{"Bulldog", 0.08},
	{"Mouse", 0.1},
	{"MouseFront", 0.1},
	{"MouseCage", 0.1},
	{"PetBath", 1},
	{"WoodFire", 0.25},
	{"CoalFire", 0.25},
	{"GasFire", 0.25},
	{"ElectricFire", 0.25},
	{"door_front", 1},
	{"door_side", 1},
	{"ghost", 1},
	{"intro", 1},
	{"new_res", 1},
	{"interaction", 1},
	{"upgrade_box", 1},
	{"DoorBurst", 1},
	{"moth", 1},
	{"roach", 1},
	{"roach_splat", 1},
	{"cave_door_open", 1},
	{"mound_construct", 1},
	{"tnt_explode", 1},
	{"Bird", 1},
	{"mining", 1},
	{"Rabbit", 1},
	{"Alpaca", 1},
	{"Sheep", 1},
	{"Goat", 1},
	{"horse", 1},
	{"horse_anda", 1},
	{"horse_shet", 1},
	{"horse_shire", 1},
};

// What the animation editor can't say.
struct Change
{
	const char *sSkeleton, *sAnimation;
	bool bLoop;
	double fSpeed = 1;
};
// Rows reach a normal run only through the prebuilt files, so a changed row needs them written
// anew. A row without a speed sets 1. At 0.5 an animation plays 30 of its frames a second instead
// of 60.
static constexpr Change kaChanges[] = {
	{"ghost", "ANIMATION", false, 2},
	{"intro", "ENTER", false},
	{"new_res", "ANIMATION", false},
	{"interaction", "ANIMATION", true},
	{"Cardboard_Box", "BOX_OPEN", false},
	{"MysteryBox", "OPEN", false},
	{"upgrade_box", "REVEAL", false},
	{"upgrade_box", "START", false},
	{"Fridge", "BOUNCE", false},
	{"FridgeSpace", "BOUNCE", false},
	{"WashingMachine", "BOUNCE", false},
	{"WashingMachineSpace", "BOUNCE", false},
	{"cave_door_open", "ANIMATION", false},
	{"tnt_explode", "ANIMATION", false},
	{"DoorBurst", "ANIMATION", false},
	{"Mouse", "JUMP_RUN", false},
	{"Mouse", "ANTICIPATE", false},
	{"MouseFront", "TWITCH", false},
	{"MouseFront", "SCRATCH", false},
	{"MouseFront", "HEAD SHAKE", false},
	{"roach", "ANTENNA", false},
	{"roach", "BLINK", false},
	{"roach", "scratch", false},
	{"roach", "EEK", false},
	{"roach_splat", "ANIMATION", false},
	{"Baby", "HAPPY", true, 0.5},
	{"Baby", "SLEEP", true, 0.5},
	{"Baby", "CRY", true, 0.5},
	{"Male", "SIT", true, 0.5},
	{"Male", "HUG", false},
	{"Male", "TODDLE_SIT", false},
	{"Male", "TODDLER_GET_UP", false},
	{"Bird", "EAT", false},
	{"Bird", "SIT", false},
};

static SkeletalAnimation* FindAnimation(const char* sSkeleton, const char* sAnimation)
{
	SkeletalAnimationContainer* pSkeleton =
		SkeletalAnimationManager::Instance()->GetAnimationContainer(sSkeleton);
	// Null for an unknown skeleton as well as for an unknown animation; loadedAnims skips both.
	return pSkeleton ? pSkeleton->GetAnimation(sAnimation) : nullptr;
}

bool SkeletalAnimationManager::loadedAnims()
{
	AssetManager::Instance()->SetZipDirectory("Binary/animations/");
	bool bAll = true;
	for (const Skeleton& skeleton : kaSkeletons)
		bAll &= LoadAnimationContainer(skeleton.sId, skeleton.fScale);
	if (EngineSwitches::CREATE_ANIMATION_BINARY) {
		// Has to come before the save, or the files would lack these settings.
		for (const Change& change : kaChanges)
			if (SkeletalAnimation* pAnimation = FindAnimation(change.sSkeleton, change.sAnimation)) {
				pAnimation->m_bLoop = change.bLoop;
				pAnimation->m_fSpeed = change.fSpeed;
			}
		SaveAnimationAsByteArray();
	}
	// These two are set in both modes and after the save, so the files don't contain them. The
	// table's row for this one is stored as not looping; here it loops again.
	if (SkeletalAnimation* pSit = FindAnimation("Bird", "SIT"))
		pSit->m_bLoop = true;
	if (SkeletalAnimation* pHurry = FindAnimation("Male", "WALK2"))
		pHurry->SetSpeed(2);
	return bAll;
}

bool SkeletalAnimationManager::LoadAnimationContainer(const std::string& sId, double fScale)
{
	return EngineSwitches::CREATE_ANIMATION_BINARY ? AddAnimationContainerFromXML(sId, fScale)
												   : AddAnimationContainerFromBIN(sId, fScale);
}

bool SkeletalAnimationManager::AddAnimationContainerFromXML(const std::string& sId, double fScale)
{
	AssetManager* pAssets = AssetManager::Instance();
	Xml sheets = pAssets->GetXML(sId + "_sheets"), animations = pAssets->GetXML(sId + "_animations");
	// Both halves are needed. AddAnimationContainer never gives null, so a full pair counts as
	// success.
	if (sheets && animations)
		return AddAnimationContainer(sId, sheets, animations, fScale);
	Trace("SkeletalAnimationManager.AddAnimationContainerFromXML() : no skeleton " + sId);
	return false;
}

bool SkeletalAnimationManager::AddAnimationContainerFromBIN(const std::string& sId, double)
{
	// A second call for the same id is a success and reads nothing.
	if (GetAnimationContainer(sId))
		return true;
	std::optional<std::string> sBytes = AssetManager::Instance()->GetBIN(sId + "_animation");
	Ref<SkeletalAnimationContainer> skeleton;
	if (!sBytes)
		Trace("SkeletalAnimationManager.AddAnimationContainerFromBIN() : no skeleton " + sId);
	if (!sBytes || !SkeletonFormat().Read(*sBytes, skeleton, sId + "_animation"))
		return false;
	// Playback relies on what IsSound checks, so a skeleton that fails it is not added to the
	// list.
	if (!skeleton || !skeleton->IsSound()) {
		Trace("SkeletalAnimationManager.AddAnimationContainerFromBIN() : the skeleton is broken: " + sId);
		return false;
	}
	// From here on it is found by the id stored in the file, not by sId, so the two have to match.
	m_aAnimationsContainers.push_back(skeleton);
	return true;
}

SkeletalAnimationContainer* SkeletalAnimationManager::AddAnimationContainer(const std::string& sId,
																			const pugi::xml_node& sheets,
																			const pugi::xml_node& animations,
																			double fScale)
{
	// The skeleton already there wins; the new XML and scale are ignored.
	if (SkeletalAnimationContainer* pLoaded = GetAnimationContainer(sId))
		return pLoaded;
	Ref<SkeletalAnimationContainer> skeleton = New<SkeletalAnimationContainer>();
	// Setup goes first because LoadXML multiplies the lengths by the scale as it reads them.
	skeleton->Setup(sId, fScale);
	skeleton->LoadXML(sheets, animations);
	m_aAnimationsContainers.push_back(skeleton);
	return skeleton;
}

SkeletalAnimationContainer* SkeletalAnimationManager::GetAnimationContainer(const std::string& sId) const
{
	for (SkeletalAnimationContainer* pSkeleton : m_aAnimationsContainers)
		if (pSkeleton->m_ID == sId)
			return pSkeleton;
	return nullptr;
}

void SkeletalAnimationManager::PreloadAnimation(const std::string& sId, const std::string& sFolder)
{
	if (SkeletalAnimationContainer* pSkeleton = GetAnimationContainer(sId))
		pSkeleton->PreloadImages(sFolder);
}

void SkeletalAnimationManager::SaveAnimationAsByteArray()
{
	// The name without .bin is what AddAnimationContainerFromBIN asks for, so the two must change
	// together.
	for (const Ref<SkeletalAnimationContainer>& skeleton : m_aAnimationsContainers)
		Utility::WriteFile(SkeletonFormat().Write(skeleton), skeleton->m_ID + "_animation.bin");
}
