#include "screens/hud/HudLabels.h"

#include "engine/sprite/SSSprite.h"
#include "engine/widgets/TextObject.h"
#include "game/QMR.h"
#include "platform/motion/Tween.h"
#include "screens/WhatIsOpen.h"
#include "screens/hud/HudManager.h"

static Ref<TextField> NewLabel(const std::string& sText, double fSize, const display::Rectangle& box)
{
	Ref<TextField> label = HudManager::CreateLabel(sText, fSize, box);
	TextLook::PutOnPlate(label);
	return label;
}

HudLabels::HudLabels(HudManager& hud) : m_Hud(hud) {}
HudLabels::~HudLabels() = default;

static constexpr double kfRoomNameY = 68, kfBelowRoomName = 100, kfTwoLines = 50;
static constexpr int kiRoomNameSize = 24;

// Clear of the room's panel, which hangs under the bank.
double HudLabels::RoomNameWidth() const
{
	constexpr double kfWidest = 500, kfGap = 12;
	return std::min(kfWidest, 2 * (m_Hud.m_pHudBank->x() - kfGap) - QMR::kiScreenWidth);
}

void HudLabels::CreateLabels()
{
	const double fWidth = RoomNameWidth();
	for (double fSize : {kiRoomNameSize, 18, 18})
		m_RoomLabels.push_back(
			NewLabel("", fSize, {(QMR::kiScreenWidth - fWidth) / 2, kfRoomNameY, fWidth, 80}));
	// Moved as a whole, and no higher than its letters, so that it throbs on the spot.
	m_UpgradingRoomText = New<TextObject>(
		"UPGRADING ROOM", 0, 0, TextOptions{.iSize = 24, .iWidth = QMR::kiScreenWidth, .iHeight = 36});
	TextLook::PutOnPlate(m_UpgradingRoomText->GetTextField());
	SetRoomLabel();
}

void HudLabels::AddLabels()
{
	for (TextField* pLabel : m_RoomLabels)
		m_Hud.addChild(pLabel);
	m_Hud.addChild(m_UpgradingRoomText);
}

// A long name has smaller letters, and only the longest have a second line.
static void FitRoomName(TextField& name, double fWidth)
{
	constexpr double kfOneLine = 40;
	name.getTextFormat().size = kiRoomNameSize;
	name.setTextFormat(name.getTextFormat());
	TextLook::ShrinkToFit(&name, fWidth, kfOneLine, 14);
	TextLook::CutToFit(&name, fWidth, kfTwoLines);
}

void HudLabels::SetRoomLabel(const std::vector<std::string>& aLines)
{
	if (!m_UpgradingRoomText)
		return;
	m_UpgradingRoomText->setVisible(false);
	m_UpgradingRoomText->StopPulse();
	const double fWidth = RoomNameWidth();
	double y = kfBelowRoomName;
	for (size_t i = 0; i < m_RoomLabels.size(); ++i) {
		bool bShown = i < aLines.size() && !aLines[i].empty();
		m_RoomLabels[i]->setVisible(bShown);
		m_RoomLabels[i]->setText(bShown ? aLines[i] : "");
		if (!bShown)
			continue;
		m_RoomLabels[i]->setAlpha(0);
		if (i == 0) {
			FitRoomName(*m_RoomLabels[i], fWidth);
			y = std::max(y, kfRoomNameY + m_RoomLabels[i]->textHeight());
		} else {
			// The person's details show all of long notes.
			TextLook::CutToFit(m_RoomLabels[i], fWidth, kfTwoLines);
			m_RoomLabels[i]->setY(y);
			y += m_RoomLabels[i]->textHeight();
		}
	}
	m_UpgradingRoomText->SetSpriteY(int(y));
}

void HudLabels::ScrollOn()
{
	m_eFade = Fade::In;
	SetLabelsAlpha(0);
}

void HudLabels::SetLabelsAlpha(double fAlpha)
{
	for (TextField* pLabel : m_RoomLabels)
		pLabel->setAlpha(fAlpha);
	if (m_UpgradingRoomText)
		m_UpgradingRoomText->setAlpha(fAlpha);
}

void HudLabels::TickLabels()
{
	// Windows begin about where the room's name stands, and would cut it in half.
	const bool bCovered = !MayNow(Want::RoomName);
	for (TextField* pLabel : m_RoomLabels)
		pLabel->setVisible(!bCovered && !pLabel->text().empty());
	if (m_eFade != Fade::None) {
		constexpr int kiSteps = 10;
		long iStep = std::lround(m_RoomLabels[0]->alpha() * kiSteps) + (m_eFade == Fade::In ? 1 : -1);
		SetLabelsAlpha(std::clamp(double(iStep) / kiSteps, 0.0, 1.0));
		if (iStep <= 0 || iStep >= kiSteps)
			m_eFade = Fade::None;
	}
	std::erase_if(m_PoppingText, [](Sprite* pPop) { return pPop->alpha() <= 0 && (pPop->dispose(), true); });
}

// What was popped a moment ago rises out of the way of the next, so that a quick harvest can be read.
void HudLabels::ClearPopsAround(double x, double y)
{
	constexpr double kfBesideX = 200, kfBesideY = 50;
	for (Sprite* pOlder : m_PoppingText)
		if (std::abs(pOlder->x() - x) < kfBesideX && std::abs(pOlder->y() - y) < kfBesideY)
			Tween::To(pOlder, 0.4)->y(pOlder->y() - kfBesideY)->alpha(0);
}

// The text, in a holder that swells and fades about the box's own point.
Ref<TextField> HudLabels::Pop(const std::string& sText, const display::Rectangle& box, double fSeconds)
{
	Ref<TextField> text = NewLabel(sText, 22, {-box.width / 2, -box.height / 2, box.width, box.height});
	// Clear of the screen's edges, until it has swollen by half and is hardly seen any more.
	const double fHalf = std::min(text->textWidth() * 0.75, QMR::kiScreenWidth / 2.0);
	const double x = std::clamp(box.x, fHalf, QMR::kiScreenWidth - fHalf);
	ClearPopsAround(x, box.y);
	Ref<Sprite> holder = New<Sprite>();
	holder->setTouchable(false);
	holder->setPosition(x, box.y);
	holder->addChild(text);
	m_Hud.addChild(holder);
	m_PoppingText.push_back(holder);
	Tween::To(holder, fSeconds)->alpha(0)->scale(2);
	return text;
}

void HudLabels::PopText(const std::string& sText, double x, double y, double fWidth, double fHeight,
						double fSeconds)
{
	Pop(sText, {x, y, fWidth, fHeight}, fSeconds);
}

void HudLabels::PopTextImage(const std::string& sText, const std::string& sSheet, const std::string& sImage,
							 double x, double y, double fIconWidth, double fIconHeight, double fWidth,
							 double fSeconds)
{
	Ref<TextField> text = Pop(sText, {x, y, fWidth, 25}, fSeconds);
	Ref<Sprite> icon = New<SSSprite>(sSheet, sImage);
	icon->setPosition(-(fIconWidth + text->textWidth() + 20) / 2, -fIconHeight / 2);
	text->parent()->addChildAt(icon, 0);
	Tween::To(text, 1)->y(-50);
}
