#pragma once

// The four breeds, behind an empty stall. It closes with a purchase.
struct StablesRoomShop
{
	// The stables' sheet has to be there.
	static void Show();
};
