/*
 * Turns the amount of rubbish in the unlocked rooms into an offer, and a yes into the robot's run.
 * The robot is held weakly, as it may be gone while the dialog is open; the offer is then empty
 * and consent does nothing.
 */
#include "world/services/HouseCleanerDialog.h"

#include "world/object/RubbishManager.h"
#include "world/services/HouseCleaner.h"

HouseCleanerDialog::HouseCleanerDialog(HouseCleaner* pRobot) : m_pRobot(pRobot)
{
	Open("Automatic Cleaning");
}

ServiceDialog::Offer HouseCleanerDialog::GetOffer() const
{
	if (!m_pRobot)
		return {};
	const std::string sTime = TimeLine(
		"The cleaner will expire in ",
		m_pRobot->isInfiniteDuration() ? std::nullopt : std::optional(m_pRobot->timeRemainingInSeconds()));
	const int iPieces = RubbishManager::Instance()->numRubbishInUnlockedRooms();
	if (iPieces == 0)
		return {sTime, "There is no rubbish in the house to tidy up."};
	return {sTime, "There are " + std::to_string(iPieces) + " pieces of rubbish just lying around",
			"Do you wish to tidy up the house?"};
}

void HouseCleanerDialog::Confirm()
{
	if (m_pRobot)
		m_pRobot->StartCleanHouse();
}
