/*
 * Saves photos as numbered PNG files in one folder. UseOwnersPicturesFolder picks that folder from
 * the environment or the desktop's own notes, and without it Folder falls back on the storage
 * folder. Add encodes and writes in a job, then reports the result through a flag that job and
 * answer share.
 */
#include "platform/device/PhotoLibrary.h"

#include "platform/base/Jobs.h"
#include "platform/files/Files.h"
#include "platform/picture/Pixels.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>

static std::string FreePhotoLocation(const std::string& sFolder)
{
	for (int i = 1;; ++i) {
		std::string sLocation = Files::Join(sFolder, "Quillmere " + std::to_string(i) + ".png");
		if (!Files::Exists(sLocation))
			return sLocation;
	}
}

// Its name is in the owner's language; the desktop notes it in a file for shells.
static std::string PicturesFolderIn(const std::string& sHome)
{
	// The line XDG_PICTURES_DIR="$HOME/Bilder" gives Bilder inside sHome: the prefix and the
	// closing quote are cut off. A path that doesn't begin with $HOME/ isn't matched.
	constexpr std::string_view ksPictures = "XDG_PICTURES_DIR=\"$HOME/";
	const char* pConfig = std::getenv("XDG_CONFIG_HOME");
	std::ifstream names(Files::Join(pConfig ? pConfig : Files::Join(sHome, ".config"), "user-dirs.dirs"));
	for (std::string sLine; std::getline(names, sLine);)
		if (sLine.starts_with(ksPictures) && sLine.ends_with('"'))
			return Files::Join(sHome, sLine.substr(ksPictures.size(), sLine.size() - ksPictures.size() - 1));
	return Files::Join(sHome, "Pictures");
}

void PhotoLibrary::UseOwnersPicturesFolder()
{
	if (const char* pPictures = std::getenv("XDG_PICTURES_DIR"))
		s_sFolder = pPictures;
	else if (const char* pHome = std::getenv("HOME"))
		s_sFolder = PicturesFolderIn(pHome);
}

std::string PhotoLibrary::Folder() { return s_sFolder.empty() ? Files::Storage("Pictures") : s_sFolder; }

void PhotoLibrary::Add(Ref<Pixels> photo, std::function<void(bool)> onDone)
{
	// Counted references stay on the game's thread: the answer holds the photo, and the job only reads it.
	auto pSaved = std::make_shared<bool>(false);
	// Jobs in order, because two at once could find the same free number. The folder is looked up
	// here, before the job runs.
	Jobs::RunInOrder(
		[pSaved, pPhoto = photo.get(), sFolder = Folder()] {
			std::error_code error;
			std::filesystem::create_directories(sFolder, error);
			const std::string sFile = EncodePNG(*pPhoto);
			*pSaved = !error && !sFile.empty() && Files::WriteNow(FreePhotoLocation(sFolder), sFile);
		},
		[pSaved, photo, onDone = std::move(onDone)] { onDone(*pSaved); });
}
