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

void DialogCard::Describe(const Description& description)
{
	RemoveElements();
	m_eLook = description.look;
	m_fWidth = description.width;
	bool bButtons = !description.wayOut.m_aButtons.empty() || !description.links.empty();
	m_fHeight = std::round(AddRows(description) + (bButtons ? kfAboveButtons : kfPlainMargin));
	setPosition(std::round((QMR::kiScreenWidth - m_fWidth) / 2),
				std::round((QMR::kiScreenHeight - m_fHeight) / 2));
	AddFrame(description);
	AddButtons(description);
	PlaceInputs();
	if (!m_aTextInputs.empty() && !m_iInputListener)
		m_iInputListener = addFrameListener(Bind(this, &DialogCard::PlaceInputs));
}

// Answers where the last one ends.
double DialogCard::AddRows(const Description& description)
{
	double y = description.title.empty() ? kfPlainMargin : kfBelowTitle;
	for (const Row& makeRow : description.rows) {
		Ref<Sprite> row = makeRow(*this, m_fWidth - 2 * kfSideMargin);
		row->setPosition(row->x() + kfSideMargin, y);
		addChild(row);
		y += std::ceil(row->height()) + kfRowGap;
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
	constexpr int kiWidth = 151, kiRoom = kiWidth - 34;
	// The one plate that is there before the sheets are.
	bool bFromFile = IsNotice() && sColour == UITextButton::kiButtonColourYellow;
	int iSize = sLabel.find('\n') == std::string::npos ? 26 : 18;
	while (iSize > 12 &&
		   HudManager::CreateTextField(sLabel, 1000, 100, HudManager::Format(iSize, 0))->textWidth() > kiRoom)
		--iSize;
	m_aCustomButtons.push_back(
		New<UITextButton>(std::move(onClick), sColour, sLabel,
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
