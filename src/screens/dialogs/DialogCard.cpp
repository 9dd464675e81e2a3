#include "screens/dialogs/DialogCard.h"

#include "engine/graphics/TextBox.h"
#include "engine/widgets/HeaderBar.h"
#include "game/QMR.h"
#include "screens/dialogs/Darkness.h"
#include "screens/hud/HudManager.h"

using namespace dialog;

static constexpr double kfSideMargin = 40, kfRowGap = 16, kfButtonGap = 24;
// Above and below the rows: with a ribbon or buttons that reach into the card, and without.
static constexpr double kfBelowTitle = 72, kfAboveButtons = 60, kfPlainMargin = 40;
// Ribbon and buttons reach beyond the card, and stay on the screen.
static constexpr double kfBeyondCard = 34;

static double HeightOf(const std::vector<Ref<Sprite>>& aRows)
{
	double fHeight = -kfRowGap;
	for (Sprite* pRow : aRows)
		fHeight += std::ceil(pRow->height()) + kfRowGap;
	return fHeight;
}

// What other players write may be of any length, and the buttons stay in reach: the longest texts lose most.
static void CutTexts(const std::vector<Ref<Sprite>>& aRows, double fRoom)
{
	constexpr double kfLeast = 30;
	double fMost = fRoom;
	do {
		for (Sprite* pRow : aRows)
			if (auto* pText = dynamic_cast<TextObject*>(pRow))
				TextLook::CutToFit(pText->GetTextField(), pText->GetTextField()->width(), fMost);
		fMost -= kfLeast;
	} while (HeightOf(aRows) > fRoom && fMost >= kfLeast);
}

void DialogCard::Describe(const Description& description)
{
	RemoveElements();
	m_eLook = description.look;
	m_fWidth = description.width;
	const bool bButtons = !description.wayOut.m_aButtons.empty() || !description.links.empty();
	const double fBelow = bButtons ? kfAboveButtons : kfPlainMargin;
	m_fHeight = std::round(AddRows(description, QMR::kiScreenHeight - 2 * kfBeyondCard - fBelow) + fBelow);
	setPosition(std::round((QMR::kiScreenWidth - m_fWidth) / 2),
				std::round((QMR::kiScreenHeight - m_fHeight) / 2));
	AddFrame(description);
	AddButtons(description);
	PlaceInputs();
	if (!m_aTextInputs.empty() && !m_iInputListener)
		m_iInputListener = addFrameListener(Bind(this, &DialogCard::PlaceInputs));
}

// Answers where the last one ends.
double DialogCard::AddRows(const Description& description, double fLowestEnd)
{
	std::vector<Ref<Sprite>> aRows;
	for (const Row& makeRow : description.rows)
		aRows.push_back(makeRow(*this, m_fWidth - 2 * kfSideMargin));
	double y = description.title.empty() ? kfPlainMargin : kfBelowTitle;
	CutTexts(aRows, fLowestEnd - y);
	for (Sprite* pRow : aRows) {
		pRow->setPosition(pRow->x() + kfSideMargin, y);
		addChild(pRow);
		y += std::ceil(pRow->height()) + kfRowGap;
	}
	return y - kfRowGap;
}

void DialogCard::AddFrame(const Description& description)
{
	addChildAt(IsNotice()
				   ? New<Grid9Sprite>("", "", m_fWidth, m_fHeight, 31, 31, "hud/lightBrownFrame_Grid9.png")
				   : CreateCard(m_fWidth, m_fHeight),
			   0);
	constexpr double kfMayMove = 300;
	addChildAt(New<Darkness>(this, kfMayMove), 0);
	if (!description.title.empty())
		addChild(New<HeaderBar>(m_fWidth, description.title, m_fWidth - 2 * kfSideMargin, IsNotice()));
}

// Side by side, with their middles on the bottom edge.
void DialogCard::AddButtons(const Description& description)
{
	const WayOut& wayOut = description.wayOut;
	for (const Button& button : wayOut.m_aButtons)
		AddPlate(button.sLabel, button.pColour, Bind(this, &DialogCard::Answer, button.action));
	for (const Link& link : description.links)
		AddPlate(link.sLabel, link.pColour, OnClick(link.action));

	double fAll = -kfButtonGap;
	for (UITextButton* pButton : m_aCustomButtons)
		fAll += pButton->width() + kfButtonGap;
	double fLeft = std::round((m_fWidth - fAll) / 2);
	for (UITextButton* pButton : m_aCustomButtons) {
		pButton->setPosition(fLeft, std::round(m_fHeight - pButton->height() / 2 - 4));
		fLeft += pButton->width() + kfButtonGap;
	}
	if (wayOut.m_bCross)
		AddCustomButtonSprite("hud/CloseButton.png", m_fWidth - 44, -20,
							  Bind(this, &DialogCard::Answer, wayOut.m_aButtons.back().action));
}

void DialogCard::AddPlate(const std::string& sLabel, const std::string& sColour, ClickCallback onClick)
{
	constexpr int kiWidth = 151, kiRoom = kiWidth - 34, kiHigh = 56;
	// The one plate that is there before the sheets are.
	bool bFromFile = IsNotice() && sColour == UITextButton::kiButtonColourYellow;
	int iSize = sLabel.find('\n') == std::string::npos ? 26 : 18;
	Ref<TextField> label = HudManager::CreateTextField(sLabel, 1000, 100, HudManager::Format(iSize, 0));
	while (iSize > 12 && label->textWidth() > kiRoom)
		label->setTextFormat(HudManager::Format(--iSize, 0));
	TextLook::CutToFit(label, kiRoom, kiHigh);
	m_aCustomButtons.push_back(
		New<UITextButton>(std::move(onClick), sColour, label->text(),
						  UITextButtonOptions{.sPicturePath = bFromFile ? "hud/ORANGE_BUTTON.png" : "",
											  .iFontSize = iSize,
											  .fWidth = kiWidth}));
	addChild(m_aCustomButtons.back());
}

// The game is the player's again before the action runs, so that it may open the next thing; what was typed
// can still be read.
void DialogCard::Answer(const Action& action)
{
	if (std::exchange(m_bAnswered, true))
		return;
	if (HudManager::Exists())
		HudManager::Instance()->WithdrawDialog(this);
	RemoveLayer();
	removeFromParent();
	if (action)
		action();
	dispose();
}

// The inputs lie above the picture, and are told where their frames are.
void DialogCard::PlaceInputs()
{
	for (size_t i = 0; i < m_aTextInputs.size(); ++i) {
		display::Point corner = m_aTextInputFrames[i]->matrixTo(parent()).apply(kiInputBorder, kiInputBorder);
		m_aTextInputs[i]->setX(corner.x);
		m_aTextInputs[i]->setY(corner.y);
	}
}
