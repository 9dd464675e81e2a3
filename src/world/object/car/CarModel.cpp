#include "world/object/car/CarModel.h"

// In the order of their types.
// clang-format off
static const CarModel kaCarModels[] = {
	// body            wheel                glass       front hub   rear hub    chin        door       refuel
	{"TINY_URBAN_CAR", "TINY_URBAN_WHEELS", {89, 12},   {100, 284}, {350, 284}, {232, 142}, {280, 20}, 5},
	{"CHUNKY_SUV",     "CHUNKY_SUV_WHEEL",  {147, 7},   {110, 290}, {450, 290}, {275, 142}, {310, 50}, 10},
	{"SPORTS_CAR",     "SPORTS_CAR_WHEELS", {181, 4},   {120, 196}, {470, 196}, {330, 62},  {360, 50}, 25},
	{"LARGE_RV",       "LARGE_RV_WHEEL",    {62, 91},   {130, 380}, {470, 380}, {180, 226}, {250, 50}, 50},
};
// clang-format on

const CarModel* CarModel::Find(int iType)
{
	return iType >= 0 && iType < std::ssize(kaCarModels) ? &kaCarModels[iType] : nullptr;
}
