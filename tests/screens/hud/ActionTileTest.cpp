/*
 * Checks that an action button on the stage ignores a tap while a ceremony keeps the HUD busy, and
 * counts both of two taps in a row afterwards.
 */
#include "platform/display/Stage.h"
#include "screens/hud/widgets/UIActionButton.h"
#include "tests/RunningGame.h"

using ActionTile = InstalledGame;

TEST_F(ActionTile, TakesNoTouchWhileTheHudIsBusy)
{
	Play("run parts/at_home.play");
	int iClicks = 0;
	Ref<UIActionButton> tile =
		New<UIActionButton>([&](const std::any&) { ++iClicks; }, "hud", "move_1", "Move");
	display::Stage::Instance()->addChild(tile)->setPosition(500, 300);
	SetCeremonyActive(true);
	Play("touch 570 340");
	EXPECT_EQ(iClicks, 0);
	SetCeremonyActive(false);
	Play("touch 570 340\ntouch 570 340");
	EXPECT_EQ(iClicks, 2);
}
