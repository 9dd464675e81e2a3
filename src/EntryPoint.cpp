/*
 * Defines both entry points with empty bodies, so calls do nothing.
 */
#include "EntryPoint.h"

void EntryPoint::SetFolders(const std::string& sInstall, const std::string& sStorage) {}

void EntryPoint::Start() {}
