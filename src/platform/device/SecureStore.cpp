/*
 * Keeps named byte strings in memory and writes them all as one sealed CBOR object at each change.
 * The constructor loads key and store, or sets a damaged store aside and begins with a new key.
 * Seal encrypts the current values on the caller's thread and returns a function that does the
 * writing: Write runs it at once, SetSoon gives it to a job. Both go through the shared File,
 * which outlives the store if a job still needs it.
 */
#include "platform/device/SecureStore.h"

#include <sodium.h>

#include <mutex>

#include "platform/base/Jobs.h"
#include "platform/base/Value.h"
#include "platform/files/Files.h"
#include "platform/serial/SavedValue.h"

// A fresh nonce, then the sealed values. Of the states that wait to be written only the newest is.
struct SecureStore::File
{
	// Gives the values that were waiting to be written, and leaves these in their place.
	std::string Exchange(std::string sSealed)
	{
		std::lock_guard lock(handing);
		return std::exchange(sWaiting, std::move(sSealed));
	}

	const std::string sLocation = Files::Storage("store.bin");
	std::string sWaiting;
	// handing guards sWaiting for a moment only, so sealing needn't wait for the disk; writing is
	// held over the whole write, so that an older state can't land on top of a newer one.
	std::mutex handing, writing;
};

SecureStore::SecureStore() : m_pFile(std::make_shared<File>())
{
	if (sodium_init() < 0)
		Trace("SecureStore.SecureStore() : there is no encryption here");
	std::string sKeyFile = Files::Storage("store.key"), sFile = m_pFile->sLocation;
	m_sSecret = Files::Read(sKeyFile, 1024).value_or("");
	// The length is checked first because libsodium reads that many bytes of the key whatever the
	// string holds. A good key without a store file is accepted below: nothing has been stored
	// yet.
	bool bSound = m_sSecret.size() == crypto_secretbox_KEYBYTES && Open(Files::Read(sFile).value_or(""));
	if (bSound || (m_sSecret.size() == crypto_secretbox_KEYBYTES && !Files::Exists(sFile)))
		return;
	if (Files::Exists(sFile)) {
		Trace("SecureStore.SecureStore() : the store is damaged; it is kept as store.damaged and a new one "
			  "begins");
		std::rename(sFile.c_str(), Files::Storage("store.damaged").c_str());
	}
	m_sSecret.assign(crypto_secretbox_KEYBYTES, '\0');
	crypto_secretbox_keygen(reinterpret_cast<unsigned char*>(m_sSecret.data()));
	m_bKeyWritten = false;
	WriteKey();
}

// What is sealed with a key that is nowhere on the disk can never be opened again.
bool SecureStore::WriteKey()
{
	if (!m_bKeyWritten && !(m_bKeyWritten = Files::WriteNow(Files::Storage("store.key"), m_sSecret)))
		Trace("SecureStore.WriteKey() : could not write the key");
	return m_bKeyWritten;
}

static const unsigned char* Raw(const std::string& s)
{
	return reinterpret_cast<const unsigned char*>(s.data());
}

bool SecureStore::Open(const std::string& sSealed)
{
	constexpr size_t kiHead = crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES;
	// Nonce and authentication code take 24 and 16 bytes; with less than 40 the subtraction below
	// would wrap round.
	if (sSealed.size() < kiHead)
		return false;
	std::vector<uint8_t> aOpen(sSealed.size() - kiHead);
	if (crypto_secretbox_open_easy(aOpen.data(), Raw(sSealed) + crypto_secretbox_NONCEBYTES,
								   sSealed.size() - crypto_secretbox_NONCEBYTES, Raw(sSealed),
								   Raw(m_sSecret)) != 0)
		return false;
	Value values = ReadCbor({reinterpret_cast<const char*>(aOpen.data()), aOpen.size()}).value_or(nullptr);
	// Unreadable CBOR has become null and ends here. Values are added to m_Values without clearing
	// it, so callers open into an empty store.
	if (!values.is_object())
		return false;
	for (auto& [sKey, value] : values.items())
		if (value.is_binary())
			m_Values[sKey].assign(value.get_binary().begin(), value.get_binary().end());
	return true;
}

std::function<bool()> SecureStore::Seal()
{
	Value values = Value::object();
	for (auto& [sKey, sBytes] : m_Values)
		values[sKey] = Value::binary(std::vector<uint8_t>(sBytes.begin(), sBytes.end()));
	std::vector<uint8_t> aOpen = Value::to_cbor(values);
	std::string sSealed(crypto_secretbox_NONCEBYTES + crypto_secretbox_MACBYTES + aOpen.size(), '\0');
	auto pSealed = reinterpret_cast<unsigned char*>(sSealed.data());
	// A new nonce for each sealing, since the key stays the same and secretbox must not see the
	// same pair twice.
	randombytes_buf(pSealed, crypto_secretbox_NONCEBYTES);
	crypto_secretbox_easy(pSealed + crypto_secretbox_NONCEBYTES, aOpen.data(), aOpen.size(), pSealed,
						  Raw(m_sSecret));
	m_pFile->Exchange(std::move(sSealed));
	// Whoever comes first writes the newest values, so the disk is never behind the turn of a job.
	return [pFile = m_pFile] {
		std::lock_guard lock(pFile->writing);
		// If two changes wait, the first job writes the newer state and the second finds nothing
		// left, which counts as done.
		const std::string sNewest = pFile->Exchange("");
		return sNewest.empty() || Files::WriteNow(pFile->sLocation, sNewest);
	};
}

bool SecureStore::Write()
{
	// The key goes first; if it can't be written, nothing is sealed.
	const bool bWritten = WriteKey() && Seal()();
	if (!bWritten)
		Trace("SecureStore.Write() : could not write the store");
	return bWritten;
}

// The key, then the store as it is on the disk.
void SecureStore::KeepSpare()
{
	if (Write())
		Files::WriteNow(Files::Storage("store.spare"),
						m_sSecret + Files::Read(m_pFile->sLocation).value_or(""));
}

void SecureStore::ReturnToSpare()
{
	const std::string sSpare = Files::Read(Files::Storage("store.spare")).value_or("");
	// Values that exist already are never replaced by the spare.
	if (!m_Values.empty() || sSpare.size() < crypto_secretbox_KEYBYTES)
		return;
	// Open uses m_sSecret, so the spare's key has to be in place before the attempt and is taken
	// out again if it fails.
	const std::string sNew = std::exchange(m_sSecret, sSpare.substr(0, crypto_secretbox_KEYBYTES));
	if (!Open(sSpare.substr(crypto_secretbox_KEYBYTES))) {
		m_sSecret = sNew;
		return;
	}
	// Makes Write put the spare's key on the disk before the store that is sealed with it.
	m_bKeyWritten = false;
	Write();
}

std::optional<std::string> SecureStore::Get(const std::string& sKey) const
{
	auto i = m_Values.find(sKey);
	return i != m_Values.end() ? std::optional(i->second) : std::nullopt;
}

bool SecureStore::Change(const std::string& sKey, const std::string& sBytes)
{
	auto [i, bNew] = m_Values.try_emplace(sKey);
	// bNew matters for an empty value under a new name: it equals the string just made, yet has to
	// be written.
	return std::exchange(i->second, sBytes) != sBytes || bNew;
}

void SecureStore::Set(const std::string& sKey, const std::string& sBytes)
{
	if (Change(sKey, sBytes))
		Write();
}

void SecureStore::SetSoon(const std::string& sKey, const std::string& sBytes)
{
	if (Change(sKey, sBytes))
		Jobs::RunInOrder(Seal(), [] {});
}

void SecureStore::Remove(const std::string& sKey)
{
	if (m_Values.erase(sKey))
		Write();
}
