#pragma once

struct GhostMessageOptions;

// What the game comes up with by itself passes through here: celebrations, introductions, invitations and
// news. A game that nobody watches has closed the door to some of it (debug/LeftOutVerbs.cpp).
class Occasions
{
public:
	virtual ~Occasions() = default;
	static Occasions* Instance() { return s_pInstance; }
	static void Replace(Occasions* pBy) { s_pInstance = pBy; }

	// Opens that menu. False when it doesn't open.
	virtual bool Celebrate(const std::string& sMenu);
	// The ghost tells of something new in the house. False when he has done so before.
	virtual bool Introduce(int iMessage, GhostMessageOptions options);
	// A new player's friends bar comes up.
	virtual void IntroduceNeighbours();
	// The quests that wait for that level, as the player sees it.
	virtual void StartQuests(int iLevel);
	// The season's garden contests.
	virtual void StartChallenges();
	// What has changed since the player's last visit.
	virtual void TellNews();

private:
	static Occasions* s_pInstance;
};
