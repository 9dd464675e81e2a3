/*
 * Takes a date through three text inputs and turns it into a checked Date. The frames are children
 * of this sprite, but the inputs live in the FlashOverlay, so they neither move, hide nor vanish
 * with it: Tick copies place and visibility over, and RemoveInputs takes them out. Reading goes
 * from the raw numbers in Read through the checks in GetDate to ReadDay, which tells a blank entry
 * from a wrong one.
 */
#include "world/family/dialogs/DateEntry.h"

#include "engine/flashLegacy/FlashOverlay.h"
#include "engine/graphics/TextBox.h"
#include "engine/sprite/RoundedBox.h"
#include "game/QMR.h"
#include "platform/base/Number.h"
#include "screens/dialogs/DialogBase.h"
#include "screens/ghost/Ghost.h"
#include "screens/hud/HudManager.h"
#include "world/family/FamilyDate.h"

static constexpr struct
{
	int x, iWidth;
	const char* sPlaceholder;
} kaDateFields[] = {{290, 50, "DD"}, {350, 50, "MM"}, {410, 80, "YYYY"}};
static constexpr int kiDateFieldHeight = 34, kiDateFieldBorder = 3;

DateEntry::DateEntry(const std::string& sLabel, int iOffsetX, int iOffsetY) : m_vOffset(iOffsetX, iOffsetY)
{
	addChild(DialogBase::CreateCardText(sLabel, 20, {0, 2, 280, 30}, "right"));
	for (int i = 0; i < kiNumFields; ++i) {
		Ref<Sprite> frame = New<RoundedBox>(kaDateFields[i].iWidth, kiDateFieldHeight, 11, 0xFFFFFF,
											kiDateFieldBorder, TextLook::kuiFrameLine);
		frame->setX(kaDateFields[i].x);
		addChild(frame);

		TextBox* pInput = m_aInputs[i] = New<TextBox>(HudManager::Format(20, 0));
		pInput->setInput(true);
		// The input leaves the frame's border free on both sides: a field of 50 gets an input of
		// 50 - 2 * 3 = 44.
		pInput->setWidth(kaDateFields[i].iWidth - 2 * kiDateFieldBorder);
		pInput->setHeight(kiDateFieldHeight);
		pInput->setText(kaDateFields[i].sPlaceholder);
		pInput->addEventListener(classic::EventType::FocusIn, Bind(this, &DateEntry::GainsFocus, i));
		pInput->addEventListener(classic::EventType::FocusOut, Bind(this, &DateEntry::LosesFocus, i));
		FlashOverlay::Instance()->addChild(pInput);
	}
	if (QMR::kbDEBUG_AutoFillDateEntry)
		SetDMY("01", "01", "1980");
}

DateEntry::~DateEntry() { RemoveInputs(); }

void DateEntry::dispose()
{
	RemoveInputs();
	Sprite::dispose();
}

void DateEntry::RemoveInputs()
{
	for (TextBox* pInput : m_aInputs)
		pInput->removeFromParent();
}

void DateEntry::Tick(double)
{
	for (int i = 0; i < kiNumFields; ++i) {
		m_aInputs[i]->setX(m_vOffset.x + x() + kaDateFields[i].x + kiDateFieldBorder);
		m_aInputs[i]->setY(m_vOffset.y + y() + kiDateFieldBorder);
		// Hiding the entry would not hide inputs that are no children of it, so its visibility is
		// applied here, together with the switch from ShowInputs.
		m_aInputs[i]->setVisible(visible() && m_bInputsShown);
	}
}

void DateEntry::Colour(uint32_t uiColour)
{
	for (TextBox* pInput : m_aInputs)
		pInput->setTextFormat(HudManager::Format(20, uiColour));
}

// Typed into its placeholder, a number would be none, and the date would count as left blank.
void DateEntry::GainsFocus(int iField)
{
	Colour(0);
	if (m_aInputs[iField]->text() == kaDateFields[iField].sPlaceholder)
		m_aInputs[iField]->setText("");
}

void DateEntry::LosesFocus(int iField)
{
	if (m_aInputs[iField]->text().empty())
		m_aInputs[iField]->setText(kaDateFields[iField].sPlaceholder);
}

void DateEntry::SetDMY(const std::string& sDay, const std::string& sMonth, const std::string& sYear)
{
	m_aInputs[kiDay]->setText(sDay);
	m_aInputs[kiMonth]->setText(sMonth);
	m_aInputs[kiYear]->setText(sYear);
}

void DateEntry::SetDate(const std::optional<Date>& date)
{
	// Date counts months from 0, while the player reads and types them from 1.
	if (date)
		SetDMY(std::to_string(date->date()), std::to_string(date->month() + 1), std::to_string(date->year()));
}

int DateEntry::Read(Field eField) const { return ToInt32(ToNumber(m_aInputs[eField]->text())); }

// The placeholders are no numbers and so read as 0, which makes an untouched entry blank. Typed
// zeros count as blank too.
bool DateEntry::IsDateBlank() const { return Read(kiDay) == 0 && Read(kiMonth) == 0 && Read(kiYear) == 0; }

// Expects day to come in empty: on a wrong date it is left as it was, and the result only tells
// whether it holds a value.
bool DateEntry::ReadDay(std::optional<FamilyDate>& day)
{
	if (IsDateBlank())
		return true;
	if (std::optional<Date> date = GetDate())
		day = FamilyDate(*date);
	else
		Invalidate();
	return day.has_value();
}

std::optional<Date> DateEntry::GetDate() const
{
	constexpr int kaDaysInMonth[] = {31, 28, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31}, kiFebruary = 1;
	// Missing parts fall back to the lowest value, and the month becomes an index from 0. With the
	// day left blank, month 3 and year 85, this gives 1 and 2, and the year below turns into 1985:
	// the first of March 1985.
	const int iDay = std::max(Read(kiDay), 1), iMonth = std::max(Read(kiMonth), 1) - 1, iYear = Read(kiYear);
	// This has to come before the table is read: month 13 gives index 12, one past its end.
	if (iMonth >= std::ssize(kaDaysInMonth)) {
		Ghost::Instance()->ShowText("Oh dear, it looks like you've entered an invalid date. please ensure "
									"that you enter the day first, followed by the month.",
									{.iBubbleY = -30, .bKeepGameState = true});
		return {};
	}
	// No record can hold a year before the first.
	if (iDay > kaDaysInMonth[iMonth] + (iMonth == kiFebruary && iYear % 4 == 0) || iYear < 0 ||
		iYear > Date().year())
		return {};
	const Date date(iYear < 100 ? 1900 + iYear : iYear, iMonth, iDay);
	// The year check above lets the whole current year through, so a later day of this year is
	// caught only here.
	return date <= Date() ? std::optional(date) : std::nullopt;
}
