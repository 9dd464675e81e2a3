#include "platform/text/Fonts.h"

#include <fontconfig/fontconfig.h>
#include <pango/pangocairo.h>
#include <pango/pangofc-fontmap.h>

#include <set>

#include "platform/base/Trace.h"

static std::string XML(const std::string& sText)
{
	std::string sResult;
	for (char c : sText)
		sResult += c == '&' ? "&amp;" : c == '<' ? "&lt;" : c == '>' ? "&gt;" : std::string(1, c);
	return sResult;
}

bool Fonts::Register(const std::string& sPath, const std::string& sName)
{
	static std::set<std::pair<std::string, std::string>> s_aKnown;
	if (s_aKnown.contains({sPath, sName}))
		return true;
	// The family is renamed while the file is read, so that the device's own fonts of any name don't matter.
	std::string sRule = "<?xml version=\"1.0\"?><!DOCTYPE fontconfig SYSTEM \"fonts.dtd\"><fontconfig>"
						"<match target=\"scan\"><test name=\"file\"><string>" +
						XML(sPath) + "</string></test><edit name=\"family\" mode=\"assign\"><string>" +
						XML(sName) + "</string></edit></match></fontconfig>";
	FcConfig* pConfig = FcConfigGetCurrent();
	auto pRule = reinterpret_cast<const FcChar8*>(sRule.c_str());
	auto pPath = reinterpret_cast<const FcChar8*>(sPath.c_str());
	if (!FcConfigParseAndLoadFromMemory(pConfig, pRule, FcTrue) || !FcConfigAppFontAddFile(pConfig, pPath)) {
		Trace("Fonts.Register() : not a font: " + sPath);
		return false;
	}
	s_aKnown.insert({sPath, sName});
	pango_fc_font_map_config_changed(PANGO_FC_FONT_MAP(pango_cairo_font_map_get_default()));
	return true;
}

PangoContext* Fonts::Context()
{
	if (!s_pContext) {
		// Letters stand where the drawing says, not where a pixel grid would like them: a text then has the
		// same size in points on every screen.
		s_pContext = pango_font_map_create_context(pango_cairo_font_map_get_default());
		cairo_font_options_t* pOptions = cairo_font_options_create();
		cairo_font_options_set_antialias(pOptions, CAIRO_ANTIALIAS_GRAY);
		cairo_font_options_set_hint_style(pOptions, CAIRO_HINT_STYLE_NONE);
		cairo_font_options_set_hint_metrics(pOptions, CAIRO_HINT_METRICS_OFF);
		pango_cairo_context_set_font_options(s_pContext, pOptions);
		cairo_font_options_destroy(pOptions);
		pango_context_set_round_glyph_positions(s_pContext, false);
	}
	return s_pContext;
}
