#pragma once

class GameMain;

// One job of the game in play. GameMain is all of them together.
class GameSide
{
public:
	explicit GameSide(GameMain& game) : m_Game(game) {}

protected:
	GameMain& m_Game;
};
