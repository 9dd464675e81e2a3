#include "pack/Packer.h"

#include "pack/Install.h"
#include "pack/Packs.h"
#include "pack/RigCompiler.h"
#include "pack/Sounds.h"

namespace fs = std::filesystem;

namespace {

// The tables lie as the game reads them; only their XML is checked.
void CopyTables(const fs::path& folder, Folder& tree)
{
	if (!fs::is_directory(folder))
		return;
	for (const auto& entry : fs::recursive_directory_iterator(folder))
		if (entry.path().extension() == ".xml") {
			const Source check(entry.path());
			tree.Copy(entry.path().lexically_relative(folder).string(), entry.path());
		}
}

} // namespace

void Pack(const fs::path& content, const fs::path& work, const fs::path& out)
{
	Drawings drawings(content);
	Folder tree(work / "tree", work / "tree.notes"), install(out, work / "install.notes");

	const auto aLists =
		FindPictureLists({content / "pictures", content / "sheets", content / "skeletons"}, drawings);
	MakePictures(aLists, drawings, tree);
	CopyTables(content / "tables", tree);
	CompileRigs(content / "skeletons", tree);
	MakeSounds(content / "sounds", tree);
	tree.Sweep();

	MakeEmbedded(content / "embedded", drawings, install);
	CopyLoose(aLists, tree, install);
	MakePacks(content / "packs.xml", tree, install);
	install.Sweep();
}
