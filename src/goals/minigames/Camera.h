#pragma once

// Takes photos of the house.
// Not built yet: it never comes out.
class Camera : public Single<Camera>
{
public:
	void Show() {}
	void Hide(bool bRestoreButtons = true) {}
	bool IsActive() const { return false; }
	bool Showing() const { return false; }

	bool bPictureTakenThisSession = false;
};
