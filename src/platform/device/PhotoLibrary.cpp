#include "platform/device/PhotoLibrary.h"

#include "platform/base/Jobs.h"
#include "platform/device/Device.h"
#include "platform/files/Files.h"
#include "platform/picture/Pixels.h"

#include <cstdlib>
#include <filesystem>

static std::string FreePhotoLocation(const std::string& sFolder)
{
	for (int i = 1;; ++i) {
		std::string sLocation = Files::Join(sFolder, "Quillmere " + std::to_string(i) + ".png");
		if (!Files::Exists(sLocation))
			return sLocation;
	}
}

bool PhotoLibrary::IsAvailable() { return Device::GetPlatform() != Device::Platform::Desktop; }

void PhotoLibrary::UseOwnersPicturesFolder()
{
	if (const char* pPictures = std::getenv("XDG_PICTURES_DIR"))
		s_sFolder = pPictures;
	else if (const char* pHome = std::getenv("HOME"))
		s_sFolder = Files::Join(pHome, "Pictures");
}

std::string PhotoLibrary::Folder() { return s_sFolder.empty() ? Files::Storage("Pictures") : s_sFolder; }

void PhotoLibrary::Add(const Pixels& photo, std::function<void(bool)> onDone)
{
	// Counted references stay on the game's thread, so the job gets the bare pixels.
	const int iWidth = photo.width(), iHeight = photo.height();
	auto pData = std::make_shared<std::vector<uint32_t>>(photo.data(), photo.data() + iWidth * iHeight);
	auto pSaved = std::make_shared<bool>(false);
	Jobs::RunInOrder(
		[=, sFolder = Folder()] {
			const Ref<Pixels> copy = New<Pixels>(iWidth, iHeight, false);
			std::ranges::copy(*pData, copy->data());
			std::error_code error;
			std::filesystem::create_directories(sFolder, error);
			const std::string sFile = EncodePNG(*copy);
			*pSaved = !error && !sFile.empty() && Files::WriteNow(FreePhotoLocation(sFolder), sFile);
		},
		[pSaved, onDone = std::move(onDone)] { onDone(*pSaved); });
}
