#pragma once

// How a picture is asked for.
struct BitmapRequestOptions
{
	bool bNameIsLocation = false; // else the name is a path below the folder of bitmaps
	bool bCreateTexture = true;
	bool bCreateTextureLater = false;
	bool bAddToBitmaps = true;	// the cache keeps it
	bool bServerImage = false;	// fetched and stored when the device lacks it
	bool bForceInstall = false; // from the install folder, not from storage
};
