/*
 * Runs the whole build in its order: Pack first fills the tree with pictures, tables, rigs, sounds
 * and prebuilt files, then makes the install from content/ and from that tree. One Drawings serves
 * both halves. The prebuilt files are built from the tree itself and the packs from its list of
 * files, so a step that adds to the tree must come before those that read it.
 */
#include "pack/Packer.h"

#include "data/tables/catalogues/PrebuiltFiles.h"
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

// The service reads its tables from the install, before anything is unpacked.
void CopyServiceTables(const fs::path& folder, Folder& install)
{
	if (!fs::is_directory(folder))
		return;
	for (const auto& entry : fs::recursive_directory_iterator(folder))
		if (entry.path().extension() == ".json")
			install.Copy("Service/" + entry.path().lexically_relative(folder).string(), entry.path());
}

// The game's own code makes the skeletons and catalogues that a normal start reads.
void AddPrebuiltFiles(const fs::path& skeletons, Folder& tree)
{
	if (!fs::is_directory(tree.Path() / "Animations"))
		return;
	const auto files = BuildPrebuiltFiles(tree.Path());
	// The digest is that of the bytes themselves, as these files have no single source to take one
	// from.
	for (const auto& [sPath, sBytes] : files)
		if (const Digest from = Digest().Add(sBytes); !tree.Holds(sPath, from))
			tree.Write(sPath, from, sBytes);
	// A skeleton that the game's code doesn't know would otherwise go unnoticed: dog.xml must have
	// led to Binary/animations/dog_animation.bin. Only files directly in the folder are looked at.
	for (const auto& entry : fs::directory_iterator(skeletons))
		if (entry.path().extension() == ".xml" &&
			!files.contains("Binary/animations/" + entry.path().stem().string() + "_animation.bin"))
			throw Fault(entry.path().string() + ": SkeletalAnimationManager.cpp doesn't list this skeleton");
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
	AddPrebuiltFiles(content / "skeletons", tree);
	tree.Sweep();

	MakeEmbedded(content / "embedded", drawings, install);
	CopyServiceTables(content / "tables" / "Service", install);
	// Copies out of the tree, so it needs the pictures made above.
	CopyLoose(aLists, tree, install);
	MakePacks(content / "packs.xml", tree, install);
	install.Sweep();
}
