/*
 * Builds a card that pages through pictures of what is new, with the ghost beside it.
 * SetAnnouncements must come before Show: it stores the levels, from which MakePages and SetPage
 * choose the pictures, and Show queues the card only if there are some. SetPage serves both the
 * first page and the pager.
 */
#include "screens/hud/HudAnnouncementDialog.h"

#include "data/player/inventory/Inventory.h"
#include "engine/sprite/ColouredPoly.h"
#include "screens/ghost/GhostCharacter.h"
#include "screens/ghost/GhostOptions.h"
#include "screens/hud/HudManager.h"
#include "screens/menu/kit/MenuPager.h"

// The pictures are shown a little smaller than they are, or the card would not fit a phone.
static constexpr double kfAnnouncementScale = 0.9, kfAnnouncementWidth = 400 * kfAnnouncementScale,
						kfAnnouncementHeight = 350 * kfAnnouncementScale;

void HudAnnouncementDialog::SetAnnouncements(const std::vector<Announcement>& aAnnouncements)
{
	using namespace dialog;
	m_aLevels.clear();
	for (const Announcement& announcement : aAnnouncements)
		m_aLevels.push_back(announcement.level);
	if (m_aLevels.empty())
		return;
	// The highest level is worked out now and kept in the callback, so levels 3, 7 and 5 store 7
	// when DONE is pressed. The return above matters here, since an empty list has no maximum.
	const auto noteSeen = [iLatest = std::ranges::max(m_aLevels)] {
		Inventory::Instance()->SetAnnouncementLevel(iLatest);
	};
	Describe({.width = 500,
			  .rows = {Text("Hello. Some things have been added or changed since you last played.", 20),
					   [this](DialogCard&, double fWidth) { return MakePages(fWidth); }},
			  .wayOut = {Button{"DONE", noteSeen}}});

	auto ghost =
		New<GhostCharacter>(GhostFigureOptions{.iEmotion = GhostConstants::kiEmotionSmile, .bOutro = false});
	ghost->setPosition(-240, 0);
	ghost->addFrameListener(Bind(ghost.get(), &GhostCharacter::Update));
	addChild(ghost);
}

Ref<Sprite> HudAnnouncementDialog::MakePages(double fWidth)
{
	Ref<Sprite> pages = New<Sprite>(), frame = New<Sprite>();
	// Centres the picture: in a width of 460, its 360 leave 50 on either side. The plate behind it
	// reaches 4 further all round.
	frame->setX((fWidth - kfAnnouncementWidth) / 2);
	pages->addChild(New<ColouredPoly>(frame->x() - 4, 0, kfAnnouncementWidth + 8, kfAnnouncementHeight + 8,
									  kuiTextColour, 1,
									  ColouredPolyOptions{.bRounded = true, .fCornerRadius = 6}));
	frame->setY(4);
	pages->addChild(frame);
	// Must be set before SetPage, which puts the picture into this frame.
	m_pFrame = frame.get();
	SetPage(0);

	auto pager = New<MenuPager>(fWidth, Bind(this, &HudAnnouncementDialog::SetPage));
	pager->SetPages(int(m_aLevels.size()));
	pager->setY(kfAnnouncementHeight + 14);
	if (m_aLevels.size() > 1)
		pages->addChild(pager);
	return pages;
}

void HudAnnouncementDialog::SetPage(int iPage)
{
	// The old picture goes first, so the frame holds one at a time. On the first page there is
	// none yet.
	if (m_pFrame->numChildren() > 0)
		m_pFrame->getChildAt(0)->dispose();
	const std::string sName = "announcement" + std::to_string(m_aLevels[iPage]);
	Ref<Sprite> picture = New<Sprite>();
	picture->setName(sName);
	picture->setScale(kfAnnouncementScale);
	picture->setClipRect(display::Rectangle{0, 0, 400, 350});
	picture->LoadSprite("announcements/" + sName + ".jpg", {}, {.bServerImage = true});
	m_pFrame->addChild(picture);
}

void HudAnnouncementDialog::Show()
{
	if (!m_aLevels.empty())
		HudManager::Instance()->QueueDialog(this);
}
