#pragma once

#include "world/house/room/RoomConstants.h"

class Pixels;
class Room;
class RoomBackground;

struct WallpaperOptions
{
	bool bRedraw = true;
	bool bLoad = false; // the drawing fetches a picture that is not in memory
};

struct DecorOptions
{
	uint32_t uiFlags1 = 0, uiFlags2 = 0; // the saved words, for a room that was not constructed with its own
	bool bUseDefaults = false;			 // whatever they say
};

// What a room looks like behind everything in it. A built-in room shows one whole picture, the makeover that
// the player chose; a family room is painted from its wallpaper and flooring, and is a dirty bare room where
// it has none yet.
class RoomDecor
{
public:
	static constexpr int kiEra_80s90s = 0, kiEra_60s70s = 1, kiEra_30s50s = 2, kiEra_1900s = 3,
						 kiEra_1800s = 4, kiEra_1700s = 5;

	void InitDecor(int iEraYear, const DecorOptions& options = {});
	int GetEra() const { return m_iEra; }

	// Rows of the furniture catalogue. The wallpaper of a built-in room is the number of its makeover.
	int GetWallpaper() const { return m_iDecorWallpaper; }
	int GetFlooring() const { return m_iDecorFloor; }
	bool IsDefaultWallpaper() const { return m_iDecorWallpaper == RoomConstants::kiDefaultWallpaper; }
	bool IsDefaultFloor() const { return m_iDecorFloor == RoomConstants::kiDefaultFlooring; }
	// Takes both and works out their rent; draws nothing.
	void SetDecor(int iWallpaper, int iFlooring);
	void ChangeWallpaper(int iIndex, const WallpaperOptions& options = {});
	void ChangeFlooring(int iIndex);

	// For the hall, the exterior and the living room, which have no settings.
	void SetupBackgroundNames();
	const std::string& GetCustomBackroundName() const { return m_BackgroundName; }
	void SetCustomBG(const std::string& sName);
	// Hidden while a wallpaper or floor is tried out.
	void SetCustomBGHidden(bool bHidden);
	// The file of a built-in room's makeover. A makeover that does not exist becomes the first.
	virtual std::string GetFunctionalRoomBGName();

	// Starts the batch of pictures that was collected, as soon as the loader is free.
	void LoadAssets(bool bStart);
	// From here on the room can be drawn; a drawing that was asked for earlier is made now.
	void OnLoadCallback();
	void PreloadAssets() {}
	void PreLoadFunctionalRoomBG(int iIndex) {}

	// Paints a family room. Built-in rooms draw their makeover instead.
	virtual void DrawRoom(bool bLoad = false);
	// Without bLoad only a picture that is in memory is shown.
	void DrawFunctionalRoomBG(bool bLoad = false);
	void DrawCustomRoomBG(const std::string& sName);
	// Hides the doors when the makeover has them painted in.
	void FunctionalRoomHideDoors();
	// The picture is as complete as it will get: a file that cannot be had is not waited for.
	bool Loaded() const { return m_bLoaded; }

protected:
	RoomDecor(Room& room, uint32_t uiCachedRoomFlags1, uint32_t uiCachedRoomFlags2);
	~RoomDecor();

	std::string m_BackgroundName;
	Ref<RoomBackground> m_BackgroundSprite; // while the room is on display
	int m_iDecorWallpaper = RoomConstants::kiDefaultWallpaper;
	bool m_bLoaded = false;

private:
	friend class RoomDisplay;
	void OpenBackground();
	void CloseBackground();
	void WithFile(const std::string& sName, std::function<void()> goOn);
	void FileArrived(const std::string& sName, int iDrawing, const std::function<void()>& goOn);
	void ReleaseFiles();
	void FinishDrawingRoom(const std::string& sBareRoom, const std::string& sWallpaper,
						   const std::string& sFlooring);
	std::string Beside(const std::string& sName) const;
	void Show(const Ref<Pixels>& picture, const Ref<Pixels>& beside);
	void ShowFile(const std::string& sName, std::function<void()> onShown = {});
	std::string MakeoverFile() const;

	Room& m_Room;
	uint32_t m_uiCachedRoomFlags1, m_uiCachedRoomFlags2;
	int m_iEra = kiEra_80s90s;
	int m_iDecorFloor = RoomConstants::kiDefaultFlooring;
	std::vector<std::string> m_aLoadedFiles; // in the bitmap cache for this room's sake
	int m_iDrawing = 0;						 // counts them: the files of an earlier one come too late
	bool m_bBackgroundHidden = false, m_bDecorInitted = false, m_bRequestDraw = false;
};
