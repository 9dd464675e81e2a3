/*
 * Checks the developed print pixel by pixel, then the camera from opening to saving and sharing.
 * The print tests need no game and call DevelopPrint on a small plain picture. The camera tests
 * open it in a room and shoot before they touch a button, because saving and sharing work on the
 * photo just taken. Failures are brought about on purpose, by a blocked folder and by a service
 * that doesn't answer.
 */
#include "tests/RunningGame.h"

#include <fstream>

#include "goals/minigames/Camera.h"
#include "goals/minigames/camera/PhotoPrint.h"
#include "platform/device/PhotoLibrary.h"
#include "platform/picture/Pixels.h"
#include "screens/hud/HudManager.h"

TEST(PhotoPrint, HasABorderAndTheColoursOfItsFilter)
{
	const std::tuple<PhotoFilter, uint32_t, uint32_t> kaCases[] = {
		{PhotoFilter::Colour, 0xFFC86400, 0xFFFFFFFF},
		{PhotoFilter::Mono, 0xFF656463, 0xFFFFFFFF},
		{PhotoFilter::Sepia, 0xFF9B8B6B, 0xFFFFFFED},
	};
	const Ref<Pixels> view = New<Pixels>(8, 6, false, 0xFFC86400);
	for (auto [eFilter, uiInside, uiBorder] : kaCases) {
		const Ref<Pixels> print = DevelopPrint(*view, eFilter);
		EXPECT_EQ(std::pair(print->width(), print->height()), std::pair(108, 106));
		// The border is 50 wide on every side, so a view of 8 by 6 fills 50 to 57 across and 50 to
		// 55 down. This is its last pixel, and the next one to the right is border.
		EXPECT_EQ(print->getPixel(57, 55), uiInside);
		EXPECT_EQ(print->getPixel(58, 55), uiBorder);
	}
	// Grain is random, and the seed makes it come out the same on each run.
	Random::Seed(1);
	const Ref<Pixels> grainy = DevelopPrint(*view, PhotoFilter::Seventies);
	// A grain covers two by two pixels, so these two share one.
	EXPECT_EQ(grainy->getPixel(50, 50), grainy->getPixel(51, 51));
	// Two grains side by side may be alike, but not most of the twelve.
	std::set<uint32_t> aGrains;
	// Steps of two visit each grain once, four across and three down: i = 7 looks at 56, 52.
	for (int i = 0; i < 12; ++i)
		aGrains.insert(grainy->getPixel(50 + i % 4 * 2, 50 + i / 4 * 2));
	EXPECT_GT(aGrains.size(), 6u);
}

struct Photos : InstalledGame
{
	void OpenCamera() { Play("touch control_arrow_up\nwait 0.3\ntouch control_camera\nwait 0.7"); }
	void Shoot() { Play("touch cameraActivate\nwait 3"); }
};

TEST_F(Photos, AreSavedOnceEachAndAFolderThatTakesNoneIsTold)
{
	Play("host android\nrun parts/at_home.play\nopen garden\ngoto garden\nwait 0.5\nexpect thing SEED_TOOL");
	OpenCamera();
	Play("expect no thing SEED_TOOL");
	const std::filesystem::path folder = PhotoLibrary::Folder();
	// A plain file under the folder's name stands in the way, so no photo can be put there.
	std::ofstream(folder) << "a file in the folder's place";
	Shoot();
	Play("touch SavePhoto\nwait for \"Photo could not be saved\" 5\nwait 0.5\ntouch \"OK\"\nwait 0.5\n"
		 "touch CloseButton\nwait 0.5");

	std::filesystem::remove(folder);
	// The file is gone, and a new photo is taken since the last one was closed.
	Shoot();
	Play("touch SavePhoto\nwait for \"saved to your photo libary\" 5\nwait 0.5\ntouch \"OK\"\nwait 0.5\n"
		 "touch SavePhoto\nwait 1\nexpect no \"libary\"\ntouch CloseButton\nwait 0.5\ntouch cameraExit\n"
		 "expect thing SEED_TOOL");
	EXPECT_GT(std::filesystem::file_size(folder / "Quillmere 1.png"), 10000u);
	// SavePhoto was touched twice on one photo, which must not leave a second file.
	EXPECT_FALSE(std::filesystem::exists(folder / "Quillmere 2.png"));
	EXPECT_TRUE(Camera::Instance()->bPictureTakenThisSession);
}

TEST_F(Photos, APostThatGetsNoAnswerEndsAndAClosedCameraTakesItsDialogAlong)
{
	Play("level_ups quiet\nguidance off\nunpacked\nsocial_login 1234\nstart\nwait until state first_login\n"
		 "wait 0.1\ntouch 568 384\nwait until state playing\nrun parts/moved_in.play");
	OpenCamera();
	Shoot();
	// The answer to the post is lost, so the player has to be told within the wait instead of
	// being held for good. The service is mended before the next photo.
	Play("service lose askSocialNetwork always\ntouch ShareButton\nwait 0.5\ntouch \"YES\"\n"
		 "wait for \"There was a problem connecting\" 31\nwait 0.5\ntouch \"OK\"\nwait 0.5\nservice mend");

	Shoot();
	Play("touch ShareButton\nwait for \"share this photo\" 1");
	// Bringing back the buttons closes the camera from outside while its question is still open,
	// and the question must go as well.
	HudManager::Instance()->ShowButtons();
	Play("wait 0.5\nexpect no \"share this photo\"\nexpect play free");
	EXPECT_FALSE(Camera::Instance()->IsActive());
}
