#pragma once

class FallingObjectManager;
class Sprite;

// What is felt of a blast deep in the caves: a white flash, a shaking view and rocks from the roof. When it
// is dropped, at whatever moment, the view is as it was.
class CaveBlast : public Object
{
public:
	explicit CaveBlast(Sprite* pView);

	void Update(double fSeconds);
	bool IsOver() const;

protected:
	~CaveBlast() override;

private:
	void Shake();
	void DropRock();

	Weak<Sprite> m_pView;
	Ref<Sprite> m_colourOverlay;
	Ref<FallingObjectManager> m_pRocks;
	double m_fRestX, m_DropTimer = 0, m_shakeTimer = 0;
	int m_DebrisDropped = 0, m_shakeTimes = 0;
};
