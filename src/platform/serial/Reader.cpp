/*
 * Takes from the bytes what needs no knowledge of a C++ type: numbers, texts, type descriptions,
 * and values to pass over. A failure clears m_bGood for good, and later reads then yield nothing,
 * so callers may test it late. Skipping still has to walk the values, because classes and objects
 * are numbered by the order in which they appear.
 */
#include "platform/serial/Reader.h"

using namespace serial;

static constexpr size_t kiClassesMax = 200, kiLettersMax = 8;

// Numbers are written seven bits at a time, the lowest first.
static bool ReadNumber(const char*& pAt, const char* pEnd, size_t& n)
{
	n = 0;
	// At most five bytes: AC 02 gives 44 + (2 << 7) = 300. False when the bytes end, or the fifth
	// still announces another.
	for (int iShift = 0; iShift < 35 && pAt < pEnd; iShift += 7) {
		unsigned char c = *pAt++;
		n |= size_t(c & 127) << iShift;
		if (!(c & 128))
			return true;
	}
	return false;
}

size_t Reader::Count()
{
	size_t n = 0;
	if (!m_bGood || !ReadNumber(m_pAt, m_pEnd, n) || n > Left())
		return Fail(), 0;
	return n;
}

size_t Reader::ReferenceNumber()
{
	size_t n = 0;
	// With three known objects 4 is the highest, the last of them; 1 announces a new one.
	if (!m_bGood || !ReadNumber(m_pAt, m_pEnd, n) || n > m_aKnown.size() + 1)
		return Fail(), 0;
	return n;
}

std::string Reader::Text()
{
	size_t n = Count();
	if (!Afford(n))
		return {};
	m_pAt += n;
	return {m_pAt - n, n};
}

Reader::Type Reader::ReadType()
{
	Type type{Text(), nullptr};
	size_t iLast = type.sLetters.find_first_not_of("*?");
	// Without a last letter iLast + 1 wraps to 0, which equals the size of an empty text, hence
	// the separate test.
	if (!m_bGood || type.sLetters.size() > kiLettersMax || iLast + 1 != type.sLetters.size() ||
		type.sLetters.find_last_of("biuds@#") != iLast || type.sLetters.empty())
		Fail();
	else if (type.sLetters[iLast] == '#')
		type.pClass = ReadClass();
	return type;
}

Reader::StoredClass* Reader::ReadClass()
{
	size_t n = 0;
	if (!m_bGood || !ReadNumber(m_pAt, m_pEnd, n) || n > m_aClasses.size() || n > kiClassesMax)
		return Fail(), nullptr;
	if (n < m_aClasses.size()) {
		// A class still being described would hold itself by value, and skipping it would never
		// end.
		if (m_aClasses[n].bOpen)
			return Fail(), nullptr;
		return &m_aClasses[n];
	}
	// A deque, so that this reference and the pointers in types survive the classes added while
	// the fields are read.
	StoredClass& stored = m_aClasses.emplace_back();
	stored.sName = Text();
	size_t iFields = Count();
	if (iFields == 0 || ++m_iDepth > kiDepthMax) // what takes no bytes could be repeated for ever
		Fail();
	for (size_t i = 0; i < iFields && m_bGood; ++i) {
		std::string sName = Text();
		stored.aFields.push_back({std::move(sName), ReadType()});
	}
	--m_iDepth;
	stored.bOpen = false;
	return &stored;
}

void Reader::SkipFields(StoredClass& stored)
{
	for (StoredField& field : stored.aFields)
		if (m_bGood)
			Skip(field.type);
}

void Reader::Skip(const Type& type, size_t iFrom)
{
	auto pass = [&](size_t n) {
		if (n > Left())
			Fail();
		else
			m_pAt += n;
	};
	switch (type.sLetters[iFrom]) {
	case 'b':
		return pass(1);
	case 'i':
	case 'u':
		return pass(4);
	case 'd':
		return pass(8);
	case 's':
		return pass(Count());
	case '#':
		return SkipFields(*type.pClass);
	case '?':
		if (Left() > 0 && *m_pAt++)
			Skip(type, iFrom + 1);
		return;
	case '*':
		for (size_t n = Count(); n > 0 && m_bGood; --n)
			Skip(type, iFrom + 1);
		return;
	case '@':
		if (ReferenceNumber() != 1)
			return;
		StoredClass* pStored = ReadClass();
		if (!pStored || ++m_iDepth > kiDepthMax) {
			Fail();
			return;
		}
		m_aKnown.push_back({nullptr, nullptr}); // keeps the numbers of those that follow
		SkipFields(*pStored);
		--m_iDepth;
	}
}
