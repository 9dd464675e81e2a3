#include "pack/Packs.h"

#include <algorithm>
#include <sstream>
#include <vector>

#include <zip.h>

#include "pack/Folder.h"
#include "pack/Source.h"
#include "pack/Work.h"

namespace fs = std::filesystem;

namespace {

struct Pack
{
	std::string sName;
	std::string sMarker; // its presence on the device says that the pack was unpacked: so it comes last
	std::vector<std::string> aFiles;
	std::string sFolder = "Data/ZipData/"; // of the install
};

// The packs that share the files below a folder. The longest folder that fits holds.
struct Rule
{
	std::string sFolder;
	std::vector<size_t> aPacks;
};

struct Plan
{
	std::vector<Pack> aPacks;
	std::vector<Rule> aRules;
};

Plan ReadPlan(const Source& source)
{
	Plan plan;
	for (const auto row : source.Root().children("Pack"))
		plan.aPacks.push_back({row.attribute("name").value(), row.attribute("marker").value(), {}});
	for (const auto row : source.Root().children("Files")) {
		Rule rule{row.attribute("in").value(), {}};
		std::istringstream names(row.attribute("to").value());
		for (std::string sName; names >> sName;) {
			const auto pack = std::ranges::find(plan.aPacks, sName, &Pack::sName);
			if (pack == plan.aPacks.end())
				throw source.At(row, "there is no pack \"" + sName + "\"");
			rule.aPacks.push_back(pack - plan.aPacks.begin());
		}
		if (rule.aPacks.empty())
			throw source.At(row, "to which pack?");
		plan.aRules.push_back(std::move(rule));
	}
	std::ranges::stable_sort(plan.aRules, std::greater(),
							 [](const Rule& rule) { return rule.sFolder.size(); });
	return plan;
}

size_t PackOf(const Plan& plan, const std::string& sPath)
{
	for (size_t i = 0; i < plan.aPacks.size(); ++i)
		if (plan.aPacks[i].sMarker == sPath)
			return i;
	for (const Rule& rule : plan.aRules)
		if (rule.sFolder.empty() || sPath.starts_with(rule.sFolder + "/"))
			// By its name, so that a new file never moves the others to other packs.
			return rule.aPacks[Digest().Add(sPath).Sum() % rule.aPacks.size()];
	throw Fault("packs.xml has no pack for \"" + sPath + "\"");
}

// Pictures and sounds are as small as they get.
bool IsPressed(const std::string& sPath)
{
	return sPath.ends_with(".png") || sPath.ends_with(".jpg") || sPath.ends_with(".mp3");
}

class Zip
{
public:
	Zip()
	{
		zip_error_t error;
		m_pBytes = zip_source_buffer_create(nullptr, 0, 0, &error);
		m_pZip = m_pBytes ? zip_open_from_source(m_pBytes, ZIP_TRUNCATE, &error) : nullptr;
		if (!m_pZip)
			throw Fault("no zip can be made");
		zip_source_keep(m_pBytes);
	}
	~Zip()
	{
		if (m_pZip)
			zip_discard(m_pZip);
		zip_source_free(m_pBytes);
	}

	void Add(const std::string& sPath, const fs::path& file)
	{
		zip_source_t* pFile = zip_source_file(m_pZip, file.c_str(), 0, -1);
		const zip_int64_t iEntry = zip_file_add(m_pZip, sPath.c_str(), pFile, ZIP_FL_ENC_UTF_8);
		if (iEntry < 0)
			throw Fault(sPath + ": " + zip_strerror(m_pZip));
		zip_set_file_compression(m_pZip, iEntry, IsPressed(sPath) ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0);
		// The same content gives the same pack, whenever and wherever it is made.
		constexpr zip_uint16_t kiFirstOfJanuary1980 = 1 << 5 | 1;
		zip_file_set_dostime(m_pZip, iEntry, 0, kiFirstOfJanuary1980, 0);
	}

	std::string Bytes()
	{
		if (zip_close(m_pZip) != 0)
			throw Fault(zip_strerror(m_pZip));
		m_pZip = nullptr;
		zip_stat_t stat;
		std::string sBytes;
		if (zip_source_stat(m_pBytes, &stat) != 0 || zip_source_open(m_pBytes) != 0)
			throw Fault("the zip cannot be read back");
		sBytes.resize(stat.size);
		zip_source_read(m_pBytes, sBytes.data(), sBytes.size());
		zip_source_close(m_pBytes);
		return sBytes;
	}

private:
	zip_source_t* m_pBytes;
	zip_t* m_pZip;
};

void MakePack(const Pack& pack, const Folder& tree, Folder& install)
{
	Digest from;
	for (const auto& sFile : pack.aFiles)
		from.Add(sFile).Add(tree.Files().at(sFile));
	const std::string sPath = pack.sFolder + pack.sName + ".zip";
	if (install.Holds(sPath, from))
		return;
	Zip zip;
	for (const auto& sFile : pack.aFiles)
		zip.Add(sFile, tree.Path() / sFile);
	install.Write(sPath, from, zip.Bytes());
}

// A pack that the game reads from without unpacking it: a second copy of whole folders.
Pack DataPack(pugi::xml_node row, const Folder& tree)
{
	Pack pack{row.attribute("name").value(), "", {}, "ZipData/"};
	std::istringstream folders(row.attribute("of").value());
	for (std::string sFolder; folders >> sFolder;)
		for (const auto& [sPath, sDigest] : tree.Files())
			if (sPath.starts_with(sFolder + "/"))
				pack.aFiles.push_back(sPath);
	return pack;
}

} // namespace

void MakePacks(const fs::path& packs, const Folder& tree, Folder& install)
{
	const Source source(packs);
	Plan plan = ReadPlan(source);
	for (const auto& [sPath, sDigest] : tree.Files())
		plan.aPacks[PackOf(plan, sPath)].aFiles.push_back(sPath);
	for (const auto row : source.Root().children("DataPack"))
		plan.aPacks.push_back(DataPack(row, tree));
	for (Pack& pack : plan.aPacks) {
		std::ranges::stable_partition(pack.aFiles, [&](const auto& sFile) { return sFile != pack.sMarker; });
		if (pack.aFiles.empty())
			throw source.At(source.Root(), "nothing is left for the pack \"" + pack.sName + "\"");
		if (!pack.sMarker.empty() && pack.aFiles.back() != pack.sMarker)
			throw source.At(source.Root(),
							"the pack \"" + pack.sName + "\" lacks its marker \"" + pack.sMarker + "\"");
	}
	ForEach(plan.aPacks.size(), [&](size_t i) { MakePack(plan.aPacks[i], tree, install); });

	// By this the game sees that what it has unpacked came from other packs.
	Digest edition;
	for (const auto& [sPath, sDigest] : tree.Files())
		edition.Add(sPath).Add(sDigest);
	if (!install.Holds("Data/packs_edition", edition))
		install.Write("Data/packs_edition", edition, edition.Text());
}
