#pragma once

#include <map>
#include <string>

// What a normal start reads instead of tables and animations: every skeleton and the catalogues, as they are
// packed with the game. Built from the data tree in that folder; gives the contents by their names in the
// tree. For the packer: it needs no screen, and ends the game that runs in this process.
std::map<std::string, std::string> BuildPrebuiltFiles(const std::string& sTree);
