#pragma once

class FurnitureObject;

// What waits to be gathered all over the house, for the services that fetch it in one go. Taking it pays
// nothing: they do that themselves.
namespace HouseYield {

struct Yield
{
	int32_t iAmount = 0;
	int iSources = 0;
};

// Fireplaces and what was bought for jewels give experience every day, unless they are for sitting or lying
// on.
bool IsPremium(const FurnitureObject& piece);

// Of the premium pieces and the pets whose day is over.
Yield Experience();
void TakeExperience();

// Every bank counts as a source, an empty one too.
Yield Rent();
void TakeRent();

} // namespace HouseYield
