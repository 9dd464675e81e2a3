/*
 * Joins the name to the storage folder and moves the bytes on to the file layer.
 */
#include "engine/utility/Utility.h"

#include "platform/files/Files.h"

void Utility::WriteFile(std::string sBytes, const std::string& sName)
{
	Files::Write(Files::Storage(sName), std::move(sBytes));
}
