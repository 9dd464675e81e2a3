/*
 * Holds the pet table, the species, their skeletons and their pictures against one another, with
 * messages that name the file to mend. SetUp loads the prebuilt animations and then PetStats.xml,
 * from which PetKinds is filled; the tests walk the species, the rows of the table or the loaded
 * kinds. A species' skeleton ties them together: it must know the movements that the routines
 * play, and its bones give the names of the pictures that each kind brings.
 */
#include "data/tables/PetKinds.h"
#include "engine/skeletal/SkeletalAnimationManager.h"
#include "platform/files/Xml.h"
#include "tests/StageWithAssets.h"
#include "world/pets/Pet.h"
#include "world/pets/species/PetSpecies.h"

namespace {
// Whoever adds a kind of pet or a species reads here what they forgot.
class PetsInStarterPacks : public StageWithAssets
{
protected:
	void SetUp() override
	{
		m_Skeletons = LoadPrebuilt("animations");
		// A failed ASSERT here keeps the test's body from running, so no test looks for skeletons
		// that were never loaded.
		ASSERT_TRUE(SkeletalAnimationManager::Instance()->loadedAnims());
		m_Table = Xml::Parse(*Files::Read(Files::Storage("Data/XMLData/PetStats.xml")));
		PetKinds::Instance()->Load(m_Table);
	}
	static const SkeletalAnimationContainer* SkeletonOf(const PetSpecies& species)
	{
		return SkeletalAnimationManager::Instance()->GetAnimationContainer(species.sSkeleton);
	}
	void ExpectPicture(const std::string& sPath)
	{
		// EXPECT lets the test go on, so one run names every missing picture and not just the
		// first.
		EXPECT_TRUE(Files::Exists(m_pAssets->GetFileLocation("bitmaps/" + sPath + ".png")))
			<< "content/pictures/people/pets.xml has no picture " << sPath;
	}

	Ref<AssetLoader> m_Skeletons;
	Xml m_Table;
};

// All that a face shows while the species goes through its routines.
std::set<std::string> PicturesOfFace(const PetSpecies& species)
{
	std::set<std::string> aPictures;
	// The face reports each image it shows through this callback. Images for parts outside the
	// species' faceParts are left out.
	const auto face = species.pNewFace([&](const std::string& sPart, const char* sImage) {
		if (std::ranges::count(species.faceParts, sPart))
			aPictures.insert(sImage);
	});
	for (const PetRoutine& routine : species.routines)
		for (const PetStep& step : routine.steps)
			for (int iFace : step.faces) {
				face->SetFaceState(iFace);
				// Ten units of time in steps of 0.1 let a state show the images that it only
				// changes to later on.
				for (int i = 0; i < 100; ++i)
					face->Tick(0.1);
			}
	return aPictures;
}

TEST_F(PetsInStarterPacks, EverySpeciesHasItsMovementsAndRoutines)
{
	for (const PetSpecies* pSpecies : PetSpecies::All()) {
		SCOPED_TRACE(std::string("the species ") + pSpecies->sName);
		const SkeletalAnimationContainer* pSkeleton = SkeletonOf(*pSpecies);
		// The skeleton is used below, so a missing one ends the test here, before the remaining
		// species are looked at.
		ASSERT_TRUE(pSkeleton) << "SkeletalAnimationManager.cpp doesn't list the skeleton "
							   << pSpecies->sSkeleton;
		std::set<std::string> aAnimations{pSpecies->sWalkAnim, pSpecies->sIdleAnim, pSpecies->sEatAnim};
		aAnimations.insert(pSpecies->playedOnce.begin(), pSpecies->playedOnce.end());
		// These three states are asked of every species, whatever its mainStates say. A species
		// that sleeps must also be able to wake.
		std::set<int> aStates{Pet::kiStateIdle, Pet::kiStateChangeRoom, Pet::kiWalkToPlayer};
		aStates.insert(pSpecies->mainStates.begin(), pSpecies->mainStates.end());
		if (aStates.contains(Pet::kiStateSleeping))
			aStates.insert(Pet::kiStateWokenUp);
		for (const PetRoutine& routine : pSpecies->routines) {
			// kiAnyMainState stands for a choice among the main states, which are in the set
			// already; any other follower needs a routine of its own.
			if (routine.iThen != PetRoutine::kiAnyMainState)
				aStates.insert(routine.iThen);
			for (const PetStep& step : routine.steps)
				aAnimations.insert(step.animations.begin(), step.animations.end());
		}
		for (const std::string& sAnimation : aAnimations)
			EXPECT_TRUE(pSkeleton->GetAnimation(sAnimation))
				<< "content/skeletons/" << pSpecies->sSkeleton << ".xml has no animation " << sAnimation;
		for (int iState : aStates)
			EXPECT_TRUE(std::ranges::count(pSpecies->routines, iState, &PetRoutine::iState))
				<< "it has no routine for the state " << iState << " of PetConstants.h";
	}
}

TEST_F(PetsInStarterPacks, EveryKindHasAWholeRow)
{
	std::set<std::string> aNames;
	for (const pugi::xml_node row : m_Table.rows()) {
		const std::string sName = Xml::Text(row, "Name_String");
		SCOPED_TRACE("content/tables/XMLData/PetStats.xml, " + sName);
		for (const char* sColumn : {"Name_String", "Desc_String", "Species", "Filename", "Unlocked"})
			EXPECT_TRUE(row.child(sColumn)) << "it has no " << sColumn;
		// insert reports false for a name that is already in the set.
		EXPECT_TRUE(aNames.insert(sName).second) << "an earlier one has its name, and would be delivered";
		const PetSpecies* pSpecies = PetSpecies::Find(Xml::Text(row, "Species"));
		EXPECT_TRUE(pSpecies) << "PetSpecies::All has no species " << Xml::Text(row, "Species");
		// The message may use pSpecies, because it is only put together when the check fails, and
		// then pSpecies is set.
		EXPECT_FALSE(pSpecies && pSpecies->bServiceAnimal && Xml::Int(row, "Unlocked"))
			<< "a " << pSpecies->sName << " is never saved, so it can't be sold: set Unlocked to 0";
	}
}

TEST_F(PetsInStarterPacks, EveryKindHasItsPictures)
{
	// A kind whose species is unknown is passed over here; EveryKindHasAWholeRow reports it.
	for (const PetKind& kind : PetKinds::Instance()->All())
		if (const PetSpecies* pSpecies = PetSpecies::Find(kind.sSpecies)) {
			// The folder and the name are joined without a slash, so sFolder and sFaceFolder have
			// to bring their own.
			ExpectPicture(kind.sFolder + "thumbs/thumb");
			for (const BoneNode* pBone : SkeletonOf(*pSpecies)->m_Bones)
				ExpectPicture(kind.sFolder + pBone->m_sName);
			if (!pSpecies->bServiceAnimal)
				for (const std::string& sImage : PicturesOfFace(*pSpecies))
					ExpectPicture(kind.sFaceFolder + sImage);
		}
}

TEST_F(PetsInStarterPacks, KindsKeepTheNumbersUnderWhichTheyAreSaved)
{
	// A kind's place in the table is its number: White Dog is 0, Wombat is 17. New kinds go at the
	// end, where this test allows them; a row put in between would turn saved pets into other
	// ones.
	const char* aNames[] = {"White Dog", "Brown Dog", "Bulldog",   "Orange Cat", "White Cat",	 "Black Cat",
							"Tabby Cat", "Black Dog", "Sandy Dog", "Poodle",	 "Goat",		 "Pig",
							"Hairy Dog", "Panda",	  "Lamb",	   "Pug",		 "Ugly Lap Dog", "Wombat"};
	for (int iType = 0; iType < std::ssize(aNames); ++iType)
		EXPECT_EQ(PetKinds::Instance()->All().at(iType).sName, aNames[iType]);
}
} // namespace
