#pragma once

// Turns a gift into the key that a link carries, and back. A key is a random pad enciphered with the cipher
// key, the digest of the gift, and the gift enciphered with the pad.
class GiftCipher
{
public:
	GiftCipher(const std::string& sCipherKey, std::string sAlphabet);

	// Empty when the alphabet is not one of 65 symbols.
	std::string Encipher(const std::string& sPayload) const;
	// Nothing for a key that is cut, changed or made with another cipher key. It ends at the first symbol
	// outside the alphabet: a link may go on with other parameters.
	std::optional<std::string> Decipher(std::string sKey) const;

private:
	std::string Mask(const std::string& sPlain, const std::string& sPad) const;
	std::optional<std::string> Unmask(const std::string& sMasked, const std::string& sPad) const;

	std::string m_sKeyDigest, m_sAlphabet;
};
