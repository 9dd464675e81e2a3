/*
 * Gives a test a temporary folder with a palette of two colours in it, takes files by relative
 * path and deletes the folder with the object.
 */
#pragma once

#include <filesystem>
#include <string>

#include <gmock/gmock.h>

#include "pack/Folder.h"

// A small content/ of a test's own, gone with the test.
class Content
{
public:
	Content()
	{
		const auto* pTest = testing::UnitTest::GetInstance()->current_test_info();
		// Suite, test and process number keep tests in parallel processes apart. Two objects in
		// one test would share the folder, and the first to go would delete it for both.
		m_Folder = std::filesystem::temp_directory_path() / (std::string("pack-") + pTest->test_suite_name() +
															 "-" + pTest->name() + std::to_string(getpid()));
		Write(
			"palette.xml",
			R"(<Palette><Colour name="rose" value="#E9708A"/><Colour name="sky" value="#6EC1E8"/></Palette>)");
	}
	~Content() { std::filesystem::remove_all(m_Folder); }

	std::filesystem::path operator/(const std::string& sPath) const { return m_Folder / sPath; }
	std::filesystem::path Write(const std::string& sPath, const std::string& sText)
	{
		WriteWhole(m_Folder / sPath, sText);
		return m_Folder / sPath;
	}
	// An SVG file of 20 by 10 units.
	std::filesystem::path Draw(const std::string& sPath, const std::string& sInside)
	{
		return Write(sPath, "<svg xmlns=\"http://www.w3.org/2000/svg\" viewBox=\"0 0 20 10\">\n" + sInside +
								"\n</svg>");
	}

private:
	std::filesystem::path m_Folder;
};
