#pragma once

#include <zip.h>

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

// A zip pack with these files, in this order; of two with one name both are in it.
inline std::shared_ptr<const std::string>
MakePack(const std::vector<std::pair<std::string, std::string>>& aFiles)
{
	if (aFiles.empty())
		return std::make_shared<const std::string>("PK\5\6" + std::string(18, '\0'));
	zip_source_t* pTarget = zip_source_buffer_create(nullptr, 0, 0, nullptr);
	zip_source_keep(pTarget);
	zip_t* pZip = zip_open_from_source(pTarget, ZIP_TRUNCATE, nullptr);
	std::vector<std::string> aNames;
	for (auto& [sName, sBytes] : aFiles) {
		// The library refuses a name twice: the second is renamed in the bytes below.
		bool bTwice = std::ranges::find(aNames, sName) != aNames.end();
		aNames.push_back(bTwice ? std::string(sName.size(), '~') : sName);
		if (sName.ends_with('/'))
			zip_dir_add(pZip, sName.c_str(), 0);
		else
			zip_file_add(pZip, aNames.back().c_str(),
						 zip_source_buffer(pZip, sBytes.data(), sBytes.size(), 0), 0);
	}
	zip_close(pZip);
	zip_source_open(pTarget);
	zip_source_seek(pTarget, 0, SEEK_END);
	std::string sPack(size_t(zip_source_tell(pTarget)), '\0');
	zip_source_seek(pTarget, 0, SEEK_SET);
	zip_source_read(pTarget, sPack.data(), sPack.size());
	zip_source_close(pTarget);
	zip_source_free(pTarget);
	for (size_t i = 0; i < aNames.size(); ++i)
		if (aNames[i] != aFiles[i].first)
			for (size_t at; (at = sPack.find(aNames[i])) != sPack.npos;)
				sPack.replace(at, aNames[i].size(), aFiles[i].first);
	return std::make_shared<const std::string>(std::move(sPack));
}
