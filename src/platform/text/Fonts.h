#pragma once

#include <string>

typedef struct _PangoContext PangoContext;

// The fonts that the game brings along, beside those of the device.
class Fonts
{
public:
	// From then on texts find the font file under this name, whatever it calls itself. False, with a trace
	// line, when the file is no font.
	static bool Register(const std::string& sPath, const std::string& sName);

	static PangoContext* Context();

private:
	static inline PangoContext* s_pContext = nullptr;
};
