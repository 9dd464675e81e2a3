/*
 * Looks a kind up by its type, which is simply the index of its row. Types are saved, so rows
 * can't be moved or taken out, and a new one goes at the end. The goat and the pig leave out the
 * last column; that keeps sFaceOf null and makes them service animals.
 */
#include "world/pets/PetKind.h"

#include "world/pets/PetConstants.h"

// In the order of their types.
// clang-format off
static constexpr PetKind kaPetKinds[PetConstants::kiNumPetTypes] = {
	{"White Dog",    PetKind::Dog,     "pet/dog/",          "pet/dog/"},
	{"Brown Dog",    PetKind::Dog,     "pet/dog_brown/",    "pet/dog/"},
	{"Bulldog",      PetKind::Bulldog, "pet/bull_dog/",     "pet/bull_dog/"},
	{"Orange Cat",   PetKind::Cat,     "pet/cat/",          "pet/cat/"},
	{"White Cat",    PetKind::Cat,     "pet/cat_white/",    "pet/cat/"},
	{"Black Cat",    PetKind::Cat,     "pet/cat_black/",    "pet/cat/"},
	{"Tabby Cat",    PetKind::Cat,     "pet/cat_tabby/",    "pet/cat/"},
	{"Black Dog",    PetKind::Dog,     "pet/dog_black/",    "pet/dog/"},
	{"Sandy Dog",    PetKind::Dog,     "pet/dog_sandy/",    "pet/dog/"},
	{"Poodle",       PetKind::Dog,     "pet/dog_poodle/",   "pet/dog/"},
	{"Goat",         PetKind::Dog,     "pet/goat/"},
	{"Pig",          PetKind::Dog,     "pet/pig/"},
	{"Hairy Dog",    PetKind::Dog,     "pet/hairy_dog/",    "pet/hairy_dog/"},
	{"Panda",        PetKind::Dog,     "pet/panda/",        "pet/panda/"},
	{"Lamb",         PetKind::Dog,     "pet/lamb/",         "pet/lamb/"},
	{"Pug",          PetKind::Dog,     "pet/pug/",          "pet/pug/"},
	{"Ugly Lap Dog", PetKind::Dog,     "pet/ugly_lap_dog/", "pet/ugly_lap_dog/"},
	{"Wombat",       PetKind::Dog,     "pet/wombat/",       "pet/wombat/"},
};
// clang-format on

const PetKind* PetKind::Find(int iType)
{
	// Type 9 gives the poodle's row and -1 gives null. The row is in a static table, so the
	// pointer stays good and nobody has to free it.
	return iType >= 0 && iType < std::ssize(kaPetKinds) ? &kaPetKinds[iType] : nullptr;
}
