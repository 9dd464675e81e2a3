/*
 * Writes down the pictures that a pet's face shows over time and compares them as one string, and
 * checks how a horse's waiting time is put into words. The animator reports each picture through a
 * callback, so no running game is needed.
 */
#include <gtest/gtest.h>

#include "world/pets/face/CatFacialAnimator.h"
#include "world/pets/horses/Horse.h"

namespace {
// The pictures that one part shows in so many seconds of a mood.
template <class Animator> std::string FilmOf(const std::string& sPart, int iMood, double fSeconds)
{
	std::string sFilm;
	Animator face([&](const char* sShown, const char* sImage) {
		if (sShown == sPart)
			sFilm += std::string(sImage).substr(sPart.size() + 1) + " ";
	});
	// Drops whatever the constructor has shown, so that the film starts with the mood.
	sFilm.clear();
	face.SetFaceState(iMood);
	for (; fSeconds > 0; fSeconds -= 0.01)
		face.Tick(0.01);
	return sFilm;
}

TEST(PetFace, MoodsMoveTheirParts)
{
	using Dog = DogFacialAnimator;
	using Cat = CatFacialAnimator;
	EXPECT_EQ(FilmOf<Dog>("Mouth", Dog::kiFaceBarking, 0.25), "BARK_1 BARK_2 BARK_1 ");
	EXPECT_EQ(FilmOf<Cat>("Mouth", Cat::kiFaceBarking, 0.25), "BARK_1 ");
	EXPECT_EQ(FilmOf<Cat>("Mouth", Cat::kiFaceEating, 1), "");
	EXPECT_EQ(FilmOf<Dog>("Mouth", Dog::kiFaceSleeping, 2.5), "QUIZ BARK_2 QUIZ ");
	EXPECT_EQ(FilmOf<Dog>("Eyes", Dog::kiFaceSad, 10), "SAD ");
	EXPECT_TRUE(FilmOf<Dog>("Eyes", Dog::kiFaceHappy, 5).starts_with("OPEN BLINK OPEN "));
	EXPECT_EQ(FilmOf<Dog>("Eyes", Dog::kiFaceWakeUp, 9), "OPEN BLINK OPEN BLINK OPEN BLINK OPEN BLINK OPEN ");
	EXPECT_EQ(FilmOf<Dog>("Mouth", Dog::kiFaceWakeUp, 9), "BARK_1 HAPPY ");
}

TEST(HorseWords, TheWaitIsCutToWholeHoursOrMinutes)
{
	// 13800 seconds are 3 hours and 50 minutes, and the minutes are dropped. Exactly 3600 is still
	// told in minutes; 3660 is already told in hours.
	for (auto [iSeconds, sWords] :
		 {std::pair{13800, "3 hours."}, {3660, "1 hour."}, {3600, "60 minutes."}, {60, "1 minute."}})
		EXPECT_EQ(Horse::TimeInWords(iSeconds), sWords);
}
} // namespace
