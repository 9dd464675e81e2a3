#pragma once

#include "engine/skeletal/SkeletalSprite.h"
#include "platform/base/Single.h"

// One page of things to look at, in place of the game's screen: widgets, figures or effects, each in a cell
// with its caption. tests/plays/engine/gallery.play turns the pages.
class Gallery : public Single<Gallery, Sprite>
{
public:
	// Each page is opened by its own file.
	static void ShowButtons();
	static void ShowPanels();
	static void ShowPeople();
	static void ShowWardrobe(int iGender);
	static void ShowMovements();
	// From 1; false when there is no such page.
	static bool ShowSkeletons(int iPage);
	static void ShowParticles();
	static void ShowEffects();

	// An empty page in place of the one before.
	static Gallery& Open(const std::string& sTitle, int iColumns, int iRows);
	// Lets the pictures and sheets that were asked for arrive.
	static void AwaitPictures();

	// The next cell, or so many side by side. Its origin is the middle of what the caption leaves free.
	Sprite* Cell(const std::string& sCaption, int iSpan = 1);
	void Centre(display::Node* pThing, const std::string& sCaption, int iSpan = 1);
	// The figure plays the animation over and over, as large as a cell allows.
	void Play(SkeletalSprite* pFigure, const std::string& sSkeleton, const std::string& sAnimation,
			  const std::string& sCaption);
	// Holds all figures at that share of their animations.
	void Pose(double fShare);

	// What the widget that was touched last has reported.
	std::string m_sHeard = "nothing";

private:
	struct Figure
	{
		Ref<SkeletalSprite> pSprite;
		int iFrames;
	};
	void Frame(double fSeconds);

	std::vector<Figure> m_aFigures;
	Vec2F m_vCell;
	int m_iColumns = 1, m_iNextCell = 0;
};
