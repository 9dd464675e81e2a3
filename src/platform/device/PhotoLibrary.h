#pragma once

class Pixels;

// Where the device keeps its owner's photos: a folder of PNG files, for which nobody's permission is needed.
class PhotoLibrary
{
public:
	// Without this, photos go to "Pictures" in the storage folder.
	static void UseOwnersPicturesFolder();
	static std::string Folder();

	// Encodes and writes it off the game's thread, under a name that no other photo has. Nobody may
	// draw into it meanwhile.
	static void Add(Ref<Pixels> photo, std::function<void(bool bSaved)> onDone);

private:
	static inline std::string s_sFolder;
};
