#pragma once

#include "screens/menu/BaseMenu.h"

class SeasonalChallenge;
class SeasonalChallengePanel;

struct ChallengePageOptions
{
	bool bCeremony = false; // the active week gets its stamp, and closing leads to its gift
};

// The stamp book of a challenge, with its host. The ceremonies take place here.
class SeasonalChallengeMenu : public BaseMenu
{
public:
	static constexpr const char* ksName = "Seasonal Challenge Menu";
	static constexpr const char* ksHostPicture = "hud/challenge/DAISY_ICON_SPEECH.png";

	SeasonalChallengeMenu();

	// Right after it has opened.
	void Setup(SeasonalChallenge* pChallenge, const ChallengePageOptions& options = {});
	// Also while a prize covers it.
	bool Shows(const SeasonalChallenge* pChallenge) const;
	// The grand prize's stamp, or the host's farewell; once in an opening.
	void RunClosingCeremony();

	void Exit() override;
	void Destroy() override;

protected:
	~SeasonalChallengeMenu() override;

private:
	static constexpr double BACKGROUND_WIDTH = 740, BACKGROUND_HEIGHT = 517;

	enum class Prize
	{
		None,
		Gift,
		Grand,
	};

	void AddPanels(bool bCeremony);
	void AddCurrentTask();
	void LetHostSay(const std::string& sLine);
	void Stamp(SeasonalChallengePanel* pPanel, Prize ePrize);
	void StampLanded(Prize ePrize);

	Weak<SeasonalChallenge> m_Challenge;
	Weak<SeasonalChallengePanel> m_finalChallengePanel;
	Weak<Sprite> m_pHost;
	Prize m_ePrizeOnExit = Prize::None;
	bool m_bClosing = false;
};
