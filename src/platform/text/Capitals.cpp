/*
 * Replaces invalid UTF-8 before raising the case, since g_utf8_strup expects valid text.
 */
#include "platform/text/Capitals.h"

#include <glib.h>

std::string ToUpperCase(const std::string& sText)
{
	using Owned = std::unique_ptr<char, decltype(&g_free)>;
	const Owned sValid(g_utf8_make_valid(sText.c_str(), -1), g_free);
	return Owned(g_utf8_strup(sValid.get(), -1), g_free).get();
}
