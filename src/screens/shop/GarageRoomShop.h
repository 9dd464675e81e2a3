#pragma once

// The four cars, behind the garage's poster. It closes with a purchase.
struct GarageRoomShop
{
	// The garage's sheet has to be there.
	static void Show();
};
