/*
 * Builds one counter out of pictures and a number, and keeps it moving frame by frame.
 * SetTextValue writes a new number and can start a pulse, which UpdatePulse then shapes from the
 * clock until it is over. The same frame listener moves the icon's animator and counts the seconds
 * up to the next wobble. The number is centred on the origin of a holder: the holder is moved and
 * scaled, the number is sized.
 */
#include "screens/hud/widgets/HudValueIndiciator.h"

#include <numbers>

#include "engine/graphics/TextField.h"
#include "engine/sprite/ColouredPoly.h"
#include "engine/sprite/SSSprite.h"
#include "engine/sprite/SpriteAnimator.h"
#include "engine/widgets/TextLook.h"
#include "engine/widgets/TouchButton.h"
#include "goals/tutorial/Tutorial.h"
#include "platform/base/Clock.h"
#include "screens/hud/HudManager.h"

static constexpr double kfPulseMilliseconds = 250, kfSecondsBetweenWobbles = 20;
static constexpr int kiFontSize = 22;

static Ref<Sprite> AddPicture(Sprite* pParent, const std::string& sImage, double x, double y)
{
	Ref<Sprite> picture = New<SSSprite>("hud", sImage);
	picture->setPosition(x, y);
	pParent->addChild(picture);
	return picture;
}

static uint32_t Mix(uint32_t uiFrom, uint32_t uiTo, double fShare)
{
	// Each colour channel is blended by itself, as carries between them would spoil the colour.
	// Half way from 0x8A464C to 0xFEF2D1, red goes from 138 to 196, and the whole gives 0xC49C8E.
	uint32_t uiMixed = 0;
	for (int iShift : {0, 8, 16})
		uiMixed |= uint32_t(std::lerp(double(uiFrom >> iShift & 255), double(uiTo >> iShift & 255), fShare))
				   << iShift;
	return uiMixed;
}

HudValueIndiciator::HudValueIndiciator(unsigned uiKind, const std::string& sIcon, double fIconWidth,
									   double fIconHeight, int iButtonKind, TouchCallback onTap,
									   bool bLargeHitArea)
	: m_pTextHolder(New<Sprite>()),
	  m_pText(HudManager::CreateLabel("0", kiFontSize,
									  {-TEXT_WIDTH / 2, -TEXT_HEIGHT / 2, TEXT_WIDTH, TEXT_HEIGHT}))
{
	AddPicture(this, "stats/Hud_Bar", 0, 0);
	if (uiKind != TYPE_NUMBER)
		m_pMeter = AddPicture(this, "stats/Bar_Progress", 54, 9);

	m_pIcon = AddPicture(this, sIcon, 27, 27);
	m_pIcon->setName(sIcon);
	// The pivot is the icon's middle, so (27, 27) is where its centre lies and it bounces about
	// that point.
	m_pIcon->setPivotX(fIconWidth / 2), m_pIcon->setPivotY(fIconHeight / 2);
	m_pAnimator = New<SpriteAnimator>(SpriteAnimator::kiBounce, m_pIcon, false, 7);
	m_pAnimator->SetSpeed(0.2);

	m_pTextHolder->setPosition(96, 24);
	m_pTextHolder->addChild(m_pText);
	// A plain meter still has its number, just not on display, so the text methods need no check
	// for the kind.
	if (uiKind != TYPE_METER)
		addChild(m_pTextHolder);

	if (iButtonKind != BUTTON_TYPE_NONE)
		m_pButton = AddPicture(this, iButtonKind == BUTTON_TYPE_TICK ? "Hud_TICK" : "Hud_PLUS", 141, 0);
	if (onTap)
		(m_pButton ? this : m_pIcon.get())->AddTouchEvent(onTap);
	// The clear area reaches from (-10, -30) to (120, 60). With a button the counter itself
	// listens, its children included; without one just the icon does, so the area needs the
	// handler too.
	if (onTap && bLargeHitArea) {
		Ref<Sprite> area = New<ColouredPoly>(-10, -30, 130, 90, 0, 0);
		if (!m_pButton)
			area->AddTouchEvent(onTap);
		addChild(area);
	}
	addFrameListener(Bind(this, &HudValueIndiciator::Update));
}

HudValueIndiciator::~HudValueIndiciator() = default;

void HudValueIndiciator::Update()
{
	m_pAnimator->Update(0.16); // the icon counts frames, not time
	// The time of the last frame is kept even while no wobble is due, so switching the timer on
	// brings no jump. It starts at -1, and the first frame therefore adds nothing. During the
	// tutorial the count stands still.
	double fNow = Clock::Running(), fBefore = std::exchange(m_fLastUpdate, fNow);
	if (m_bWobbleTimer && fBefore >= 0 && !Tutorial::Instance()->Running() &&
		(m_fWobbleTime += (fNow - fBefore) / 1000) > kfSecondsBetweenWobbles)
		Wobble();
	if (m_bPulsing)
		UpdatePulse();
}

void HudValueIndiciator::UpdatePulse()
{
	double fPhase = (Clock::Running() - m_fPulseStart) / kfPulseMilliseconds;
	// The frame after the end still runs through here with w at 0, which puts the scale back to 1
	// and takes the glow away. At 125 ms w is 1: scale 1.5, blur 10.
	m_bPulsing = fPhase <= 1;
	double w = m_bPulsing ? (1 - std::cos(2 * std::numbers::pi * fPhase)) / 2 : 0, fBlur = 5 + 5 * w;
	m_pTextHolder->setScale(1 + 0.5 * w);
	// The glow lies around the dark outline, so that the number can be read at its brightest.
	Filters filters = TextLook::Outline(TEXT_OUTLINE_COLOUR_NORMAL);
	if (m_bPulsing)
		filters.push_back(
			Filter::Glow(Mix(TEXT_OUTLINE_COLOUR_NORMAL, TEXT_OUTLINE_COLOUR_GLOW, w), w, fBlur, fBlur, 3));
	m_pText->setFilters(filters);
}

void HudValueIndiciator::SetTextValue(const std::string& sText, bool bPulse)
{
	if (sText == m_pText->text())
		return;
	m_pText->setText(sText);
	if (bPulse)
		PulseText();
}

void HudValueIndiciator::PulseText()
{
	// A change during a pulse lets it run on; starting over each time would make a fast counter
	// jerk.
	if (std::exchange(m_bPulsing, true))
		return;
	m_pAnimator->Start();
	m_fPulseStart = Clock::Running();
}

void HudValueIndiciator::SetMeterValue(double fFraction)
{
	// Half full clips the 91 wide picture to 45.5; more than full stays at 91.
	double fFilled = fFraction > 0 ? std::min(fFraction, 1.0) : 0; // also for 0 of 0
	if (m_pMeter)
		m_pMeter->setClipRect(display::Rectangle{0, 0, METER_SPRITE_WIDTH * fFilled, METER_SPRITE_HEIGHT});
}

void HudValueIndiciator::Wobble()
{
	m_pAnimator->SetType(SpriteAnimator::kiWobble);
	m_pAnimator->SetSpeed(0.4);
	m_pAnimator->SetRepeat(8);
	m_pAnimator->SetIntensity(6);
	m_pAnimator->Start();
	m_fWobbleTime = 0;
}

void HudValueIndiciator::AddAdditionalText(const std::string& sText, double x, double y)
{
	// It stands on the bright icon, where dark figures read best.
	constexpr uint32_t kuiDark = 0x4A2028;
	m_aAdditionalTexts.push_back(HudManager::CreateTextField(sText, TEXT_WIDTH, TEXT_HEIGHT,
															 HudManager::Format(kiFontSize + 2, kuiDark)));
	m_aAdditionalTexts.back()->setPosition(x, y);
	addChild(m_aAdditionalTexts.back());
}

void HudValueIndiciator::SetAdditionalTextValue(const std::string& sText, size_t iIndex)
{
	if (iIndex < m_aAdditionalTexts.size())
		m_aAdditionalTexts[iIndex]->setText(sText);
}

void HudValueIndiciator::SetTextFont(double fSize) { m_pText->setFontSize(fSize); }

void HudValueIndiciator::SetTextWidth(double fWidth)
{
	if (fWidth == m_pText->width())
		return;
	m_pText->setWidth(fWidth);
	// Half the width to the left keeps the centre on the holder's origin, about which the pulse
	// scales: 120 wide starts at -60.
	m_pText->setX(-fWidth / 2);
}

void HudValueIndiciator::SetTextHeight(double fHeight)
{
	m_pText->setHeight(fHeight);
	m_pText->setY(-fHeight / 2);
}

void HudValueIndiciator::BringLinesCloser()
{
	constexpr double kfBy = 4;
	m_pText->setLeading(-kfBy);
	// The second line rises by 4, so the pair goes down by 2 to stay centred. SetTextHeight sets y
	// afresh and has to come before this.
	m_pText->setY(m_pText->y() + kfBy / 2);
}

void HudValueIndiciator::AddBankUpgrade(TouchCallback onTap)
{
	// A second call keeps the plus that is there.
	if (!m_pUpgradeButton)
		m_pUpgradeButton = AddPicture(this, "Hud_PLUS", 139, 0);
	m_pUpgradeButton->setName("bank_upgrade");
	m_pUpgradeButton->AddTouchEvent(std::move(onTap));
}

void HudValueIndiciator::HideUpgradeButton(bool bHide)
{
	if (m_pUpgradeButton)
		m_pUpgradeButton->setVisible(!bHide);
}

void HudValueIndiciator::GreyButton(bool bGrey)
{
	// A counter may have either plus, both or none.
	for (Sprite* pButton : {m_pButton, m_pUpgradeButton})
		if (pButton)
			pButton->setAlpha(bGrey ? TouchButton::kfGreyedAlpha : 1);
}

void HudValueIndiciator::SetButtonVisible(bool bVisible)
{
	if (m_pButton)
		m_pButton->setVisible(bVisible);
	HideUpgradeButton(!bVisible);
}
