#pragma once

#include "engine/sprite/Sprite.h"

// A full-screen menu. It is built anew each time it opens and torn down when it closes.
// Not built yet: no menu derives from it, and it lacks the backgrounds that they will share.
class BaseMenu : public Sprite
{
public:
	explicit BaseMenu(std::string sName) : m_sMenuName(std::move(sName)) {}

	const std::string& GetMenuName() const { return m_sMenuName; }
	void SetExitClickCallback(std::function<void()> callback) { m_pExitClickCallback = std::move(callback); }
	virtual void Create() {}
	virtual void Show() {}
	virtual void Update(double fSeconds) {}
	virtual void Destroy() {}

protected:
	std::string m_sMenuName;
	std::function<void()> m_pExitClickCallback;
};
