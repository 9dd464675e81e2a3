/*
 * Presses the photo room's invite button and its shutter with two fingers at once, and checks that
 * only the group menu opens, that it can be closed, and that the shutter alone still gives a
 * print.
 */
#include "goals/minigames/Camera.h"
#include "platform/display/Stage.h"
#include "tests/world/house/HouseGame.h"

namespace {
using PhotoStudio = HouseGame;

// Two fingers lifted at once opened both, and neither could be closed.
TEST_F(PhotoStudio, TheFamilysMenuAndThePrintNeverLieOverEachOther)
{
	constexpr double kfButtonsX = 1090, kfInviteY = 100, kfShutterY = 397;
	using display::Phase;
	Play("open hub photoroom\ntips_seen 17\ngoto photoroom\nwait 1\ntouch INVITE\nwait 1\ntouch \"Ada\"\n"
		 "touch \"OK\"\nwait 2");
	// Tried in both orders, since the menu must win whichever finger comes first.
	for (const auto& [fFirstY, fSecondY] : {std::pair(kfInviteY, kfShutterY), {kfShutterY, kfInviteY}}) {
		display::Stage* pStage = display::Stage::Instance();
		// Both fingers go down before either is lifted, and no game time passes in between.
		for (Phase ePhase : {Phase::Began, Phase::Ended}) {
			pStage->touch(1, ePhase, kfButtonsX, fFirstY);
			pStage->touch(2, ePhase, kfButtonsX, fSecondY);
		}
		Play("wait 4\nexpect \"Choose group for photo\"");
		EXPECT_FALSE(Camera::Instance()->IsActive());
		Play("touch \"OK\"\nwait 2\nexpect no \"Choose group for photo\"");
	}
	Play("touch PHOTO_ICON\nwait 4\nexpect thing Print");
}
} // namespace
