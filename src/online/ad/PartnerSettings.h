#pragma once

// The addresses and keys of outside services: Service/Partners.json. None of them is ever traced.
class PartnerSettings : public Single<PartnerSettings>
{
public:
	PartnerSettings();

	std::string m_sPushAddress, m_sPushKey, m_sPushSecret, m_sTrackingID;
	// For this kind of device.
	std::string m_sOfferKey, m_sStorePage;
};
