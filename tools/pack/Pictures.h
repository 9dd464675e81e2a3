#pragma once

#include "pack/Folder.h"
#include "pack/Image.h"
#include "pack/PictureList.h"

// The pixels of one picture, or the Fault with its row.
Image MakePicture(const Picture& picture, const Drawing& drawing);

// All picture lists below these folders of content/.
std::vector<PictureList> FindPictureLists(const std::vector<std::filesystem::path>& aFolders,
										  const Drawings& drawings);

// Makes the pictures and sheets of all lists that aren't in the folder yet.
void MakePictures(const std::vector<PictureList>& aLists, Drawings& drawings, Folder& to);
