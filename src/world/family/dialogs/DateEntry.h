#pragma once

#include "engine/sprite/Sprite.h"
#include "platform/base/Date.h"

class FamilyDate;
class TextBox;

// Three inputs for a day, a month and a year, with their label. What is no number counts as 0, and 0 as the
// first day, January and 1900.
class DateEntry : public Sprite
{
public:
	// The inputs lie above the picture: the offset is the place of the dialog that holds the entry.
	DateEntry(const std::string& sLabel, int iOffsetX, int iOffsetY);

	// None for a day that the calendar lacks or that is still to come.
	std::optional<Date> GetDate() const;
	bool IsDateBlank() const;
	// None for a blank entry. False, and marked, when it holds something that is no date.
	bool ReadDay(std::optional<FamilyDate>& day);
	void SetDate(const std::optional<Date>& date);
	void SetDMY(const std::string& sDay, const std::string& sMonth, const std::string& sYear);
	// Red, until one of the inputs is touched.
	void Invalidate() { Colour(0xFF0000); }

	// The inputs follow the entry.
	void Tick(double fSeconds);
	void ShowInputs(bool bShow) { m_bInputsShown = bShow, Tick(0); }
	void dispose() override;

protected:
	~DateEntry() override;

private:
	enum Field
	{
		kiDay,
		kiMonth,
		kiYear,
		kiNumFields,
	};
	int Read(Field eField) const;
	void Colour(uint32_t uiColour);
	void GainsFocus(int iField);
	void LosesFocus(int iField);
	void RemoveInputs();

	std::array<Ref<TextBox>, kiNumFields> m_aInputs;
	Vec2F m_vOffset;
	bool m_bInputsShown = true;
};
