/*
 * Builds the overlay seen through the camera and passes taps on it to the actions it was given. A
 * tap on a swatch only reports the choice; mark and caption change when ShowFilter is called.
 * Update must run each frame, as it alone fades the caption and hides it.
 */
#include "goals/minigames/camera/Viewfinder.h"

#include "engine/graphics/TextField.h"
#include "game/QMR.h"
#include "platform/display/Image.h"
#include "screens/hud/HudManager.h"

namespace {
// In the order of the filters.
constexpr struct
{
	const char *sPicture, *sCaption;
} kaSwatches[] = {
	{"filterColour", "Using the normal filter."},
	{"filterMono", "Using the black & white filter."},
	{"filterSepia", "Using the sepia filter"},
	{"filterGroovy", "Using the groovy filter"},
};

// The swatches stand 60 apart: the first is 80 to the right of the centre, the fourth 260.
double SwatchX(int iFilter) { return QMR::kiScreenWidth / 2.0 + 80 + 60 * iFilter; }
double SwatchY() { return QMR::kiScreenHeight - 62; }
} // namespace

Viewfinder::Viewfinder(const ViewfinderActions& actions)
{
	const double w = QMR::kiScreenWidth, h = QMR::kiScreenHeight;
	AddBrackets();
	AddPicture("cameraLens", w / 2 - 110, h / 2 - 110);
	AddPicture("cameraBattery", 90, 90);
	AddPicture("cameraExit", w - 150, 90, actions.exit);
	AddPicture("cameraActivate", w / 2 - 50, h - 120, actions.shutter);

	// Added before the swatches, so that it lies beneath them. It stays hidden until the first
	// ShowFilter.
	m_pMark = New<display::RoundedQuad>(52, 52, 9, 0xE03030);
	m_pMark->setVisible(false);
	addChild(m_pMark);
	// The index becomes the filter, so 2 chooses Sepia. The action is copied into the handler,
	// which outlives the constructor's argument.
	for (int i = 0; i < std::ssize(kaSwatches); ++i)
		AddPicture(kaSwatches[i].sPicture, SwatchX(i), SwatchY(),
				   [choose = actions.chooseFilter, i] { choose(PhotoFilter(i)); });

	m_pCaption = HudManager::CreateLabel(" ", 18, {SwatchX(0) - 10, SwatchY() - 40, 320, 30});
	m_pCaption->setHAlign("left");
	addChild(m_pCaption);
}

Viewfinder::~Viewfinder() = default;

void Viewfinder::AddBrackets()
{
	constexpr double kfInset = 70, kfArm = 100, kfThickness = 5;
	for (int iAcross : {1, -1})
		for (int iDown : {1, -1}) {
			Ref<Sprite> bracket = New<Sprite>();
			bracket->addChild(New<display::Quad>(kfArm, kfThickness, 0xFFFFFF));
			bracket->addChild(New<display::Quad>(kfThickness, kfArm, 0xFFFFFF));
			// The bracket is built for the top left corner; a scale of -1 mirrors it, so its arms
			// point inwards from the other corners too.
			bracket->SetScale(Vec2F(iAcross, iDown));
			bracket->setPosition(iAcross > 0 ? kfInset : QMR::kiScreenWidth - kfInset,
								 iDown > 0 ? kfInset : QMR::kiScreenHeight - kfInset);
			addChild(bracket);
		}
}

void Viewfinder::AddPicture(const std::string& sName, double x, double y, std::function<void()> onTap)
{
	Ref<Sprite> picture = New<Sprite>();
	picture->LoadSprite("minigames/" + sName + ".png");
	picture->setName(sName);
	picture->setPosition(x, y);
	if (onTap)
		picture->AddTouchEvent([onTap](display::TouchEvent&, Sprite*) { onTap(); });
	addChild(picture);
}

void Viewfinder::ShowFilter(PhotoFilter eFilter)
{
	// m_eShown starts empty, which equals no filter, so the first call gets past this even for
	// Colour.
	if (std::exchange(m_eShown, eFilter) == eFilter)
		return;
	m_pMark->setPosition(SwatchX(int(eFilter)) - 6, SwatchY() - 6);
	m_pMark->setVisible(true);
	m_pCaption->setText(kaSwatches[int(eFilter)].sCaption);
	m_fCaptionLeft = 3;
}

void Viewfinder::Update(double fSeconds)
{
	m_fCaptionLeft = std::max(0.0, m_fCaptionLeft - fSeconds);
	// Of the 3 seconds the caption is opaque for two, then its alpha is the time left: 0.4 seconds
	// give 0.4.
	m_pCaption->setAlpha(std::min(1.0, m_fCaptionLeft));
	m_pCaption->setVisible(m_fCaptionLeft > 0);
}
