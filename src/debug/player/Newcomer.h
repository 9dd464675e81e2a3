#pragma once

// The first start and the tutorial, by taps alone: the player reads what is said and follows the arrow.
class Newcomer
{
public:
	static void FollowTheTutorial();

private:
	static bool FillInForms();
	static void FollowTheArrow();
};
