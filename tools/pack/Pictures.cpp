/*
 * Makes pictures from lists and writes them as single files or as sheets with an atlas.
 * MakePictures turns each picture into a Job, Expand makes its drawing and the digest of what it
 * depends on, and MakeFile or MakeSheet draws only if the folder doesn't hold a result with that
 * digest. Sheets wait until all jobs are expanded, because their digest is made from those of
 * their pictures. The jobs refer to the caller's lists, which must stay in place meanwhile.
 */
#include "pack/Pictures.h"

#include "pack/Edges.h"
#include "pack/FloorShadow.h"
#include "pack/Sheet.h"
#include "pack/Work.h"

namespace fs = std::filesystem;

namespace {

// One picture on its way from the drawing to its file, or to its sheet.
struct Job
{
	const PictureList& list;
	const Picture& picture;
	Drawing drawing;
	Digest from;
	Image image;
};

std::string Join(const std::string& sFolder, const std::string& sName) { return sFolder + "/" + sName; }

void Expand(Job& job, Drawings& drawings)
{
	const Picture& picture = job.picture;
	try {
		// Done even for a picture that is up to date, since the finished SVG is part of the
		// digest. With iFit the scale isn't known until the drawing has a size, so 1 stands in.
		job.drawing =
			drawings.Make(picture.file, picture.aValues, picture.iFit ? 1 : picture.fScale, picture.fBeside);
	} catch (const Fault& fault) {
		throw Fault(picture.sWhere + fault.what());
	}
	job.from.Add(Image::ksVersion).Add(picture.sName).Add(job.drawing.sSvg);
	job.from.Add(picture.fScale).Add(picture.iFit).Add(picture.bFlip);
	if (picture.bStands)
		job.from.Add("stands");
}

void MakeFile(Job& job, Folder& to)
{
	const std::string sPath = Join(job.list.sFolder, job.picture.sName);
	// Leaves before the costly part; a picture that is held isn't checked for its edges again
	// either.
	if (to.Holds(sPath, job.from))
		return;
	CheckEdges(job.picture, job.drawing);
	const Image image = MakePicture(job.picture, job.drawing);
	to.Write(sPath, job.from, sPath.ends_with(".jpg") ? image.Jpeg() : image.Png());
}

void MakeSheet(const PictureList& list, const std::vector<Job*>& aJobs, Folder& to)
{
	const std::string sPath = Join(list.sFolder, list.sSheet);
	Digest from;
	for (const Job* pJob : aJobs)
		from.Add(pJob->from.Text());
	// Picture and atlas belong together: if either is out of date, both are written. Both are
	// asked first, so the second question isn't skipped when the first says no.
	const bool bPicture = to.Holds(sPath + ".png", from), bAtlas = to.Holds(sPath + ".xml", from);
	if (bPicture && bAtlas)
		return;
	ForEach(aJobs.size(), [&](size_t i) {
		CheckEdges(aJobs[i]->picture, aJobs[i]->drawing);
		aJobs[i]->image = MakePicture(aJobs[i]->picture, aJobs[i]->drawing);
	});
	std::vector<Sheet::Entry> aEntries;
	// The images are moved out of the jobs, which have no further use for them.
	for (Job* pJob : aJobs)
		aEntries.push_back({pJob->picture.sName, std::move(pJob->image)});
	const Sheet sheet(list.sSheet, aEntries);
	to.Write(sPath + ".png", from, sheet.Picture().Png());
	to.Write(sPath + ".xml", from, sheet.Atlas());
}

} // namespace

Image MakePicture(const Picture& picture, const Drawing& drawing)
{
	// The longer side decides: iFit 64 for a drawing of 200 by 100 gives 64 / 200 = 0.32.
	const double fScale =
		picture.iFit ? picture.iFit / std::max(drawing.fWidth, drawing.fHeight) : picture.fScale;
	try {
		if (!picture.bStands)
			return Image(drawing, fScale, picture.bFlip);
		// The room for the shadow grows with the scale and must be left free before the shadow is
		// drawn into it.
		Image image(drawing, fScale, picture.bFlip, FloorShadow::kfBelow * fScale);
		FloorShadow::Draw(image, fScale);
		return image;
	} catch (const Fault& fault) {
		throw Fault(picture.sWhere + picture.file.string() + ": " + fault.what());
	}
}

std::vector<PictureList> FindPictureLists(const std::vector<fs::path>& aFolders, const Drawings& drawings)
{
	std::vector<fs::path> aFiles;
	for (const auto& folder : aFolders)
		if (fs::is_directory(folder))
			for (const auto& entry : fs::recursive_directory_iterator(folder))
				if (entry.path().extension() == ".xml")
					aFiles.push_back(entry.path());
	// A folder is walked in no particular order; sorting gives the same order of lists each time.
	// Each call below fills its own slot, so that order holds however the calls are run.
	std::sort(aFiles.begin(), aFiles.end());
	std::vector<std::vector<PictureList>> aFound(aFiles.size());
	ForEach(aFiles.size(), [&](size_t i) { aFound[i] = ReadPictureLists(aFiles[i], drawings); });
	std::vector<PictureList> aLists;
	for (auto& aOfFile : aFound)
		std::move(aOfFile.begin(), aOfFile.end(), std::back_inserter(aLists));
	return aLists;
}

void MakePictures(const std::vector<PictureList>& aLists, Drawings& drawings, Folder& to)
{
	std::vector<Job> aJobs;
	std::vector<std::vector<Job*>> aSheets(aLists.size());
	for (const PictureList& list : aLists)
		for (const Picture& picture : list.aPictures)
			aJobs.push_back({list, picture, {}, {}, {}});
	ForEach(aJobs.size(), [&](size_t i) {
		Expand(aJobs[i], drawings);
		if (!aJobs[i].list.IsSheet())
			MakeFile(aJobs[i], to);
	});
	// Pointers to jobs are taken only now that aJobs no longer grows. As job.list refers to an
	// element of aLists, its distance from the start is its index, and pictures keep the order of
	// their list.
	for (Job& job : aJobs)
		if (job.list.IsSheet())
			aSheets[&job.list - aLists.data()].push_back(&job);
	ForEach(aLists.size(), [&](size_t i) {
		if (aLists[i].IsSheet())
			MakeSheet(aLists[i], aSheets[i], to);
	});
}
