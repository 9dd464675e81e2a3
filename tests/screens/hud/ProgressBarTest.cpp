/*
 * Checks the countdown bar: how it writes its time, how it is restored from a saved number, and
 * what skipping the rest costs. The tests move time by calling Update themselves, so the remaining
 * seconds are exact. Running out of time and being finished are two steps: Finished() turns true
 * only with the next Update, even one of zero seconds.
 */
#include "screens/hud/widgets/ProgressBar.h"

#include "tests/HudFixture.h"

TEST(ProgressBarText, WritesHoursAndThenDays)
{
	// Fractions of a second are cut off, not rounded. Days begin at 48 hours sharp, with one
	// decimal: 50 hours are 2.08 days and give "2.1 Days".
	const std::pair<double, const char*> kaCases[] = {
		{7, "0:00:07"},		  {59.9, "0:00:59"},	{309, "0:05:09"},		 {3600, "1:00:00"},
		{172799, "47:59:59"}, {172800, "2.0 Days"}, {50 * 3600, "2.1 Days"}, {60 * 3600, "2.5 Days"},
	};
	for (auto [fSeconds, sText] : kaCases)
		EXPECT_EQ(ProgressBar::ConvertTimeToText(fSeconds), sText);
}

TEST(ProgressBarRestore, NeverLeavesMoreThanThereWas)
{
	const struct
	{
		double fSaved, fLength;
		bool bIsElapsed;
		// The bar is 600 long beforehand, and a length of 0 leaves it so. Elapsed time is
		// subtracted, 3600 - 300 = 3300, but an elapsed 0 changes nothing and 600 remain. Results
		// below zero become 0.
		double fLeft;
	} kaCases[] = {
		{300.7, 0, false, 300}, {300, 3600, true, 3300}, {0, 3600, true, 600},
		{4000, 3600, true, 0},	{601, 0, true, 0},		 {-5, 0, false, 0},
	};
	for (const auto& c : kaCases) {
		Ref<ProgressBar> bar = New<ProgressBar>();
		bar->SetLength(600);
		bar->RestoreTimer(c.fSaved, c.fLength, c.bIsElapsed);
		EXPECT_EQ(bar->GetTimeLeft(), c.fLeft) << c.fSaved;
		EXPECT_FALSE(bar->Finished()) << c.fSaved;
		bar->Update(0);
		EXPECT_EQ(bar->Finished(), c.fLeft == 0) << c.fSaved;
	}
}

class Countdown : public HudFixture
{
protected:
	Ref<ProgressBar> Start(double fSeconds, bool bWithText, int x = 300)
	{
		Ref<ProgressBar> bar = New<ProgressBar>();
		bar->SetPosition(x, 300);
		if (bWithText)
			bar->InitText();
		bar->SetLength(fSeconds, 40);
		bar->SetVisible(true);
		Hud().addChild(bar);
		return bar;
	}
};

TEST_F(Countdown, TheFeeFallsOnlyWhereTheTimeIsWritten)
{
	Ref<ProgressBar> written = Start(3600, true), plain = Start(3600, false, 700);
	// The steps add up: 3600 seconds left cost 40, 3599 cost 30, and 1799 cost 20. The bar without
	// text keeps its first fee.
	const std::pair<double, int> kaSteps[] = {{0, 40}, {1, 30}, {1800, 20}};
	for (auto [fSeconds, iFee] : kaSteps) {
		written->Update(fSeconds);
		plain->Update(fSeconds);
		EXPECT_EQ(written->m_iSkipCost, iFee);
		EXPECT_EQ(plain->m_iSkipCost, 40);
	}
	Play("expect \"0:29:59\"\nexpect \"Skip (20Jewel)\"\npicture countdown");

	written->Update(-10);
	EXPECT_EQ(written->GetTimeText(), "0:29:59");
	// Going back ten seconds gives 1809 left, but the written text is renewed only when asked for
	// with true.
	EXPECT_EQ(written->GetTimeText(true), "0:30:09");
	written->Update(1e6);
	EXPECT_TRUE(written->Finished());
	EXPECT_FALSE(Shows("Skip (30Jewel)"));
}

TEST_F(Countdown, ASkipIsPaidOnceAndOnlyWithEnoughJewels)
{
	Ref<ProgressBar> bar = Start(3600, true);
	Player().SetPremiumCurrency(39);
	Play("touch \"Skip (40Jewel)\"\nwait for \"enough jewels\"\ntouch \"OK\"");
	EXPECT_EQ(bar->GetTimeLeft(), 3600);

	Player().SetPremiumCurrency(100);
	// Two taps and a direct call make three attempts, and 100 - 40 = 60 shows that one was paid.
	DoubleTap("Skip (40Jewel)");
	bar->Skip();
	EXPECT_EQ(Player().GetPremiumCurrency(), 60);
	bar->Update(0);
	EXPECT_TRUE(bar->Finished());
}

TEST_F(Countdown, ShowsItsTimeForAWhile)
{
	Ref<ProgressBar> bar = Start(100, true);
	bar->SetVisible(false);
	bar->ShowTime("Ready in", 2);
	bar->Update(1.5);
	// 98.5 seconds are left, written as 98.
	EXPECT_TRUE(Shows("Ready in") && Shows("0:01:38"));
	bar->Update(0.5);
	EXPECT_FALSE(Shows("Ready in"));
}
