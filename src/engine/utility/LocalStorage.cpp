/*
 * Turns each kind of value into a few bytes and back, and leaves the keeping to SecureStore. Every
 * getter goes through Stored and FromBytes, every number through ToBytes, so the two templates
 * must agree on the byte order. The kind is not stored with the value.
 */
#include "engine/utility/LocalStorage.h"

#include <bit>

#include "platform/device/SecureStore.h"

// Numbers are stored most significant byte first.
template <class Word> static std::string ToBytes(Word word)
{
	// As a 16-bit word, 258 becomes the bytes 1 and 2.
	std::string sBytes;
	for (int iShift = int(sizeof(Word)) * 8 - 8; iShift >= 0; iShift -= 8)
		sBytes += char(word >> iShift);
	return sBytes;
}

// Too few bytes count as none.
template <class Word> static std::optional<Word> FromBytes(const std::optional<std::string>& sBytes)
{
	if (!sBytes || sBytes->size() < sizeof(Word))
		return {};
	Word word = 0;
	// The cast to uint8_t matters where char is signed: a byte of 128 or more would otherwise turn
	// negative and set all the higher bits.
	for (size_t i = 0; i < sizeof(Word); ++i)
		word = Word(word << 7 << 1) | static_cast<uint8_t>((*sBytes)[i]);
	return word;
}

static std::optional<std::string> Stored(const std::string& sKey)
{
	return SecureStore::Instance()->Get(sKey);
}

bool LocalStorage::HasItem(const std::string& sKey) const { return Stored(sKey).has_value(); }

bool LocalStorage::GetBoolean(const std::string& sKey) const
{
	return FromBytes<uint8_t>(Stored(sKey)).value_or(0) != 0;
}

void LocalStorage::SetBoolean(const std::string& sKey, bool bValue)
{
	SecureStore::Instance()->Set(sKey, ToBytes(uint8_t(bValue)));
}

std::optional<std::string> LocalStorage::GetString(const std::string& sKey) const
{
	std::optional<std::string> sBytes = Stored(sKey);
	std::optional<uint16_t> iLength = FromBytes<uint16_t>(sBytes);
	// The first two bytes give the length, so "abc" takes five. A record shorter than its length
	// claims reads as no text.
	if (!iLength || sBytes->size() < 2u + *iLength)
		return {};
	return sBytes->substr(2, *iLength);
}

void LocalStorage::SetString(const std::string& sKey, const std::optional<std::string>& sText)
{
	if (!sText)
		return;
	// 65535 is the most that the two length bytes can express. A longer text leaves the old one in
	// place.
	if (sText->size() > 65535)
		return Trace("LocalStorage.SetString() : the text under " + sKey + " is too long to be kept");
	SecureStore::Instance()->Set(sKey, ToBytes(uint16_t(sText->size())) + *sText);
}

int32_t LocalStorage::GetInt(const std::string& sKey) const
{
	return int32_t(FromBytes<uint32_t>(Stored(sKey)).value_or(0));
}

void LocalStorage::SetInt(const std::string& sKey, int32_t iValue)
{
	SecureStore::Instance()->Set(sKey, ToBytes(uint32_t(iValue)));
}

void LocalStorage::NoteInt(const std::string& sKey, int32_t iValue)
{
	// The same bytes as in SetInt, so GetInt reads either.
	SecureStore::Instance()->SetSoon(sKey, ToBytes(uint32_t(iValue)));
}

double LocalStorage::GetNumber(const std::string& sKey) const
{
	// The bits are kept as they are, so no digits are lost; a missing value has all bits zero,
	// which is 0.0.
	return std::bit_cast<double>(FromBytes<uint64_t>(Stored(sKey)).value_or(0));
}

void LocalStorage::SetNumber(const std::string& sKey, double fValue)
{
	SecureStore::Instance()->Set(sKey, ToBytes(std::bit_cast<uint64_t>(fValue)));
}

void LocalStorage::DeleteItem(const std::string& sKey) { SecureStore::Instance()->Remove(sKey); }
