/*
 * Wraps libsodium for hashing and for random digits.
 */
#include "platform/base/Digest.h"

#include <sodium.h>

std::string Sha256(std::string_view sBytes)
{
	unsigned char aDigest[crypto_hash_sha256_BYTES];
	crypto_hash_sha256(aDigest, reinterpret_cast<const unsigned char*>(sBytes.data()), sBytes.size());
	// Two digits for each byte, and the closing zero that sodium_bin2hex writes.
	char sHex[2 * sizeof aDigest + 1];
	return sodium_bin2hex(sHex, sizeof sHex, aDigest, sizeof aDigest);
}

std::string SecretDigits(int iCount)
{
	std::string sDigits(iCount, '0');
	// randombytes_uniform gives each digit the same chance, which a plain remainder of a random
	// byte would not.
	for (char& cDigit : sDigits)
		cDigit = char('0' + randombytes_uniform(10));
	return sDigits;
}
