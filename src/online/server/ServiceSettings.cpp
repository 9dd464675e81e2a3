/*
 * Reads where the service is from the first service.json found, in the storage folder before the
 * install folder. The two are not merged, and without either the texts stay empty, which makes
 * IsLocal true.
 */
#include "online/server/ServiceSettings.h"

#include "platform/base/Members.h"
#include "platform/files/Files.h"

static constexpr const char* ksFile = "service.json";

ServiceSettings::ServiceSettings()
{
	std::optional<std::string> sText = Files::Read(Files::Storage(ksFile));
	if (!sText)
		sText = Files::Read(Files::Install(ksFile));
	if (!sText)
		return;
	// Exceptions are turned off here, so broken JSON gives a value that is no object instead of
	// throwing.
	const Value settings = Value::parse(*sText, nullptr, false);
	if (!settings.is_object())
		Trace(std::string("ServiceSettings: ") + ksFile +
			  " cannot be read; the service runs inside the game");
	m_sAddress = TextOf(settings, "address");
	m_sKey = TextOf(settings, "key");
	m_sSecret = TextOf(settings, "secret");
	m_sProbe = TextOf(settings, "probe");
	m_sPictures = TextOf(settings, "pictures");
}

std::string ServiceSettings::Endpoint() const
{
	return m_sAddress + (m_sAddress.ends_with('/') ? "ws/" : "/ws/") + m_sKey;
}

std::string ServiceSettings::LocalStore() { return Files::Storage("houses.db"); }
