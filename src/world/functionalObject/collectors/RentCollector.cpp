/*
 * Gives the rent collector its four looks, the blinking of its machine while it pays, and its
 * dialog. Dress builds the pictures of the current version and keeps the frames, of which Animate
 * shows one at a time.
 */
#include "world/functionalObject/collectors/RentCollector.h"

#include "game/play/PlayerPrompts.h"
#include "world/functionalObject/collectors/CollectorDialogs.h"

RentCollector::RentCollector(int x, int y, int iType)
	: HallCollector(x, y, iType,
					{.pID = "Rent Collector",
					 .pName = "Rent Collector",
					 .pShopTab = "RentCollector",
					 .fDownTheDoor = 0.75})
{}

void RentCollector::Dress()
{
	// clang-format off
	static constexpr struct
	{
		// One row for each version, in order from ABACUS; the numbers are the first frame's suffix
		// and the frames' offset from the machine's middle.
		const char *pMachine, *pTable, *pFrames;
		int iFirstFrame, iFrameX, iFrameY;
	} kaLooks[] = {
		{"ABACUS_1",              "TABLE_ABACUS",         "ABACUS_",              1,  0,   0},
		{"COUNTER",               "RENT_COLLECTOR_TABLE", "ADD_",                 1,  5,   0},
		{"OLD_COMP",              "COM_TABLE",            "SCREEN_",              1, -4, -19},
		{"RENT_COLLECTOR__LAP_1", "TABLE",                "RENT_COLLECTOR__LAP_", 2,  0, -19},
	};
	// clang-format on
	const auto& look = kaLooks[GetVersion() - ABACUS];
	const std::string sFolder = "RENT_COLLECTOR/RENT_COLLECTOR_" + std::to_string(GetVersion()) + "/";
	// The table is added first, so the machine stands in front of it. Offsets are between middles:
	// a machine 100 high and a table 200 high give 50 + 72 = 122, so the table's top lies 28 above
	// the machine's foot.
	AddPicture(sFolder + look.pTable,
			   {0, HeightOf(sFolder + look.pMachine) / 2 + 0.36 * HeightOf(sFolder + look.pTable)});
	AddPicture(sFolder + look.pMachine, {0, 0});
	for (int i = 0; i < NUM_ANIMATION_FRAMES; ++i)
		m_aFrames[i] = AddPicture(sFolder + look.pFrames + std::to_string(look.iFirstFrame + i),
								  Vec2F(look.iFrameX, look.iFrameY));
}

void RentCollector::Animate(std::optional<double> fSecondsPaying)
{
	constexpr double ANIMATION_PERIOD = 0.2;
	// At 0.5 seconds the third frame shows, and at 0.7 the first again. Without a time all are
	// hidden, which leaves the bare machine.
	for (int i = 0; i < NUM_ANIMATION_FRAMES; ++i)
		m_aFrames[i]->setVisible(fSecondsPaying &&
								 int(*fSecondsPaying / ANIMATION_PERIOD) % NUM_ANIMATION_FRAMES == i);
}

void RentCollector::Paid() { PlayerPrompts::Instance()->ShowRateApp(); }

Ref<ServiceDialog> RentCollector::CreateDialog() { return New<RentCollectorDialog>(this); }
