/*
 * Enciphers a gift's payload with a new random pad, and undoes it again. The pad is masked with
 * the digest of the cipher key, so Decipher first recovers the pad, then the payload, and at last
 * compares the payload's digest. That digest stands unmasked in the key, so its characters must
 * belong to the alphabet, or Decipher would cut the key there.
 */
#include "online/facebookUtil/GiftCipher.h"

#include "platform/base/Digest.h"
#include "platform/base/Random.h"

static constexpr size_t kiSymbols = 65, kiHeadLength = 2 * kiSymbols, kiDigestLength = 64;

GiftCipher::GiftCipher(const std::string& sCipherKey, std::string sAlphabet)
	: m_sKeyDigest(Sha256(sCipherKey)), m_sAlphabet(std::move(sAlphabet))
{}

// Two symbols for each character.
std::string GiftCipher::Mask(const std::string& sPlain, const std::string& sPad) const
{
	std::string sMasked;
	for (size_t i = 0; i < sPlain.size(); ++i) {
		// 'A' (65) with a pad character 'B' (66) makes 131, which is 2 * 65 + 1, so symbols 2 and
		// 1 are written. The largest sum, 510, gives 7 and 55, so two symbols are enough.
		const size_t iSum = uint8_t(sPlain[i]) + uint8_t(sPad[i % sPad.size()]);
		sMasked += {m_sAlphabet[iSum / kiSymbols], m_sAlphabet[iSum % kiSymbols]};
	}
	return sMasked;
}

std::optional<std::string> GiftCipher::Unmask(const std::string& sMasked, const std::string& sPad) const
{
	std::string sPlain;
	for (size_t i = 0; i < sMasked.size() / 2; ++i) {
		const int iSum =
			int(m_sAlphabet.find(sMasked[2 * i]) * kiSymbols + m_sAlphabet.find(sMasked[2 * i + 1]));
		// A wrong pad can lead outside the range of a byte; where it doesn't, the digest in
		// Decipher shows the difference.
		const int iCode = iSum - uint8_t(sPad[i % sPad.size()]);
		if (iCode < 0 || iCode > UINT8_MAX)
			return {};
		sPlain += char(iCode);
	}
	return sPlain;
}

std::string GiftCipher::Encipher(const std::string& sPayload) const
{
	if (m_sAlphabet.size() != kiSymbols)
		return "";
	std::string sPad(kiSymbols, ' ');
	for (char& cSymbol : sPad)
		cSymbol = m_sAlphabet[size_t(Random::Next() * kiSymbols)];
	return Mask(sPad, m_sKeyDigest) + Sha256(sPayload) + Mask(sPayload, sPad);
}

std::optional<std::string> GiftCipher::Decipher(std::string sKey) const
{
	sKey = sKey.substr(0, sKey.find_first_not_of(m_sAlphabet));
	// The head and the digest take 130 + 64 = 194 symbols. What follows comes in pairs, so an odd
	// length means that the key is cut.
	if (sKey.size() < kiHeadLength + kiDigestLength || sKey.size() % 2)
		return {};
	const std::optional<std::string> sPad = Unmask(sKey.substr(0, kiHeadLength), m_sKeyDigest);
	if (!sPad)
		return {};
	std::optional<std::string> sPayload = Unmask(sKey.substr(kiHeadLength + kiDigestLength), *sPad);
	if (!sPayload || Sha256(*sPayload) != sKey.substr(kiHeadLength, kiDigestLength))
		return {};
	return sPayload;
}
