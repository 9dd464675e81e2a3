#pragma once

// Jewels for tasks done in the partner app.
// Not built yet: there are no tasks.
class CrossPromotionalManager : public Single<CrossPromotionalManager>
{
public:
	void SetActive(bool bActive) {}
	void SetUserID(double fUser) {}
	bool CheckRewards() const { return false; }
	void AwardPondTask() {}
};
