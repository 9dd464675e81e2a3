#pragma once

// The album of achievements.
// Not built yet: it never opens.
class ScrapBook : public Single<ScrapBook>
{
public:
	void ToggleVisible() {}
	bool Visible() const { return false; }
};
