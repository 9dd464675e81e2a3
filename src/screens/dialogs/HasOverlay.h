#pragma once

// A dialog of which a part lies on the classic layers above the picture, and so neither comes nor goes with
// it. The HUD tells it when it does.
class HasOverlay
{
public:
	virtual void AddLayer() = 0;
	virtual void RemoveLayer() = 0;

protected:
	~HasOverlay() = default;
};
