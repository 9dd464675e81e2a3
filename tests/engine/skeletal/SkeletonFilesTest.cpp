/*
 * Checks how a bone's track maps frame numbers to its keys, and how skeletons are built from XML
 * sheets or from the binary files packed out of them. The fixture gives each test its own folders
 * and ends the game afterwards. The prebuilt test runs the whole path: it writes sheets, packs
 * them, loads the results through an asset loader and asks the manager for the skeletons.
 */
#include "data/config/GameConfig.h"
#include "data/tables/catalogues/PrebuiltFiles.h"
#include "engine/asset/AssetLoader.h"
#include "engine/asset/AssetManager.h"
#include "platform/Loop.h"
#include "tests/Folders.h"
#include "tests/engine/skeletal/Skeleton.h"

TEST(BoneAnimationData, FramesFindTheirKeys)
{
	// aFrames holds the frame numbers in the order they are added. In aMap the position is a frame
	// number and the value is the key found there, with -1 for a frame without one.
	struct Case
	{
		std::vector<uint32_t> aFrames;
		std::vector<int> aMap;
	};
	// Frames 2, 3 and 6 give seven slots, with keys 0, 1 and 2 at those positions. A number that
	// is not beyond the end takes the next free slot instead: the second 1 lands at 2, and a 2
	// that follows 4 lands at 5.
	for (const Case& c : {Case{{2, 3, 6}, {-1, -1, 0, 1, -1, -1, 2}}, Case{{0, 1, 2}, {0, 1, 2}},
						  Case{{0, 1, 1, 5}, {0, 1, 2, -1, -1, -1, 3}}, Case{{4, 2}, {-1, -1, -1, -1, 0, 1}}})
	{
		Ref<BoneAnimationData> track = New<BoneAnimationData>();
		for (uint32_t uiFrame : c.aFrames)
			track->AddFrame({}, {}, 0, 1, uiFrame);
		EXPECT_EQ(track->m_aFrameIndex, c.aMap);
		EXPECT_FALSE(track->HasFrame(-1));
		EXPECT_FALSE(track->HasFrame(int(c.aMap.size())));
	}
}

class SkeletonFiles : public testing::Test
{
protected:
	// gtest calls this before the fixture's members are destroyed, so the game ends while
	// m_Folders still exists.
	void TearDown() override { Loop::EndGame(); }
	static void Write(const std::string& sName, const std::string& sBytes)
	{
		Files::WriteNow(Files::Storage(sName), sBytes);
	}
	Folders m_Folders;
};

TEST_F(SkeletonFiles, XmlPairGivesBonesAndTracks)
{
	SkeletalAnimationContainer* pSkeleton = TestSkeleton(0.5);
	EXPECT_EQ(TestSkeleton(), pSkeleton) << "known already: nothing is read again";
	ASSERT_EQ(pSkeleton->GetNumBones(), 2) << "from both sheets";
	BoneNode *pBody = pSkeleton->GetBone(0), *pArm = pSkeleton->GetBoneFromString("arm");
	EXPECT_EQ(pBody->m_vAnchorPoint.x, 20);
	EXPECT_EQ(pBody->m_vSize.x, 50);

	BoneAnimationData* pWave = pArm->GetAnimation("WAVE");
	EXPECT_EQ(pWave->GetFramePositionX(0), 5);
	EXPECT_EQ(pWave->GetFrameScale(0).x, 1);
	EXPECT_EQ(pWave->GetFrameAlpha(1), 1);
	EXPECT_EQ(pWave->GetFrameRotation(2), 90) << "angles, scales and opacities are not scaled";
	EXPECT_EQ(pWave->GetFrameScale(2).x, 2);
	EXPECT_EQ(pArm->GetAnimation("REST"), nullptr);
	EXPECT_NE(pSkeleton->GetAnimation("WAVE")->GetBoneData("tail"), nullptr) << "a part without a bone stays";
}

// The packer builds what a normal start reads.
TEST_F(SkeletonFiles, ComeBackFromTheirPrebuiltFiles)
{
	// The three skeletons share the same animations, so the speeds and loop flags expected below
	// can't come from the sheets.
	std::string sAnimations;
	for (const char* sName : {"WALK2", "HUG", "SIT", "ANIMATION"})
		sAnimations += "<Animation name=\"" + std::string(sName) +
					   "\" frameCount=\"2\"><Part name=\"b\"><Frame index=\"0\" x=\"3\"/></Part></Animation>";
	for (const std::string sId : {"Male", "Bird", "ghost"}) {
		Write("Data/Animations/" + sId + "_sheets.xml",
			  R"(<a><TextureSheet><Texture name="b" width="100"/></TextureSheet></a>)");
		Write("Data/Animations/" + sId + "_animations.xml", "<a>" + sAnimations + "</a>");
	}
	for (const auto& [sName, sBytes] : BuildPrebuiltFiles(Files::Storage("Data")))
		Write("Data/" + sName, sBytes);
	// A file that is no skeleton must be reported and left out without keeping the others from
	// loading.
	Write("Data/Binary/animations/Dog_animation.bin", "no skeleton");

	GameConfig::Instance();
	bool bLoaded = false;
	Ref<AssetLoader> loader = New<AssetLoader>(
		"GameAssetLoader", [&] { bLoaded = true; }, "");
	AssetManager::Instance()->LoadBinFilesFromDirectory("animations", loader);
	loader->Start();
	Folders::WaitUntil([&] { return bLoaded; });
	AssetManager::Instance()->SetLoaderName("GameAssetLoader");
	SkeletalAnimationManager* pManager = SkeletalAnimationManager::Instance();
	EXPECT_FALSE(pManager->loadedAnims()) << "a start needs all of them";
	EXPECT_TRUE(TraceLog::Contains("Dog_animation cannot be read"));
	EXPECT_EQ(pManager->GetAnimationContainer("Dog"), nullptr);

	SkeletalAnimationContainer* pMale = pManager->GetAnimationContainer("Male");
	ASSERT_NE(pMale, nullptr);
	EXPECT_EQ(pMale->m_fScale, 0.33);
	EXPECT_DOUBLE_EQ(pMale->GetBone(0)->m_vSize.x, 33) << "scaled once, when it was built";
	EXPECT_EQ(pMale->GetAnimation("WALK2")->m_fSpeed, 2);
	EXPECT_EQ(pMale->GetAnimation("SIT")->m_fSpeed, 0.5);
	EXPECT_FALSE(pMale->GetAnimation("HUG")->m_bLoop);
	EXPECT_EQ(pManager->GetAnimationContainer("ghost")->GetAnimation("ANIMATION")->m_fSpeed, 2);
	EXPECT_TRUE(pManager->GetAnimationContainer("Bird")->GetAnimation("SIT")->m_bLoop) << "on again in play";

	// The frame's 3 was scaled to 0.99 by the packer, while the offset of 10 is added as it is,
	// which makes 10.99.
	pMale->GetAnimation("WALK2")->SetAnimationOffset(10, 0);
	EXPECT_DOUBLE_EQ(pMale->GetBone(0)->GetAnimation("WALK2")->GetFramePositionX(0), 10 + 3 * 0.33)
		<< "one track, reached from its animation and from its bone";
}
