/*
 * Decides which picture stands behind a room, fetches its files and hands the result to the
 * background sprite. Drawing is a chain of WithFile steps that go on at once or when the loader
 * calls back. m_iDrawing ties them together: a new drawing or CloseBackground raises it, and steps
 * begun under an older number stop. Files fetched on the way are noted in m_aLoadedFiles until
 * ReleaseFiles drops them. Nothing is drawn before OpenBackground has made the sprite, and
 * DrawRoom also waits for OnLoadCallback.
 */
#include "world/house/room/look/RoomDecor.h"

#include "data/tables/GameStats.h"
#include "data/tables/catalogues/AssetCatalogues.h"
#include "engine/asset/AssetManager.h"
#include "engine/asset/BitmapContainer.h"
#include "game/QMR.h"
#include "goals/minigames/critters/Critter.h"
#include "world/house/House.h"
#include "world/house/door/Door.h"
#include "world/house/room/look/RoomBackground.h"
#include "world/house/room/look/RoomPainter.h"

static constexpr const char* ksBackgrounds = "room/backgrounds/";
static constexpr const char* ksDirtyRoom = "room/backgrounds/DIRTY_ROOM.jpg";

RoomDecor::RoomDecor(Room& room, uint32_t uiCachedRoomFlags1, uint32_t uiCachedRoomFlags2)
	: m_BackgroundName(ksDirtyRoom),
	  m_Room(room),
	  m_uiCachedRoomFlags1(uiCachedRoomFlags1),
	  m_uiCachedRoomFlags2(uiCachedRoomFlags2)
{}

RoomDecor::~RoomDecor() = default;

// ---- What the player has chosen

static int EraOf(int iYear)
{
	// 1945 lies before 1980 and 1960, which makes 2, kiEra_30s50s. The era constants count in the
	// same order as these years.
	static constexpr int kaFirstYears[] = {1980, 1960, 1930, 1900, 1800}; // the latest era first
	return int(std::ranges::count_if(kaFirstYears, [=](int iFirst) { return iYear < iFirst; }));
}

void RoomDecor::InitDecor(int iEraYear, const DecorOptions& options)
{
	m_iEra = EraOf(iEraYear);
	if (options.bUseDefaults)
		return SetDecor(Room::kiDefaultWallpaper, Room::kiDefaultFlooring);
	// Each word is chosen on its own: one cached at construction wins over the one in the options.
	m_Room.LoadDecor(m_uiCachedRoomFlags1 != Room::kuiNoRoomFlags ? m_uiCachedRoomFlags1 : options.uiFlags1,
					 m_uiCachedRoomFlags2 != Room::kuiNoRoomFlags ? m_uiCachedRoomFlags2 : options.uiFlags2);
}

void RoomDecor::SetDecor(int iWallpaper, int iFlooring)
{
	m_iDecorWallpaper = iWallpaper, m_iDecorFloor = iFlooring;
	m_Room.CalcWallpaperRental();
	m_Room.CalcFlooringRental();
}

void RoomDecor::ChangeWallpaper(int iIndex, const WallpaperOptions& options)
{
	SetDecor(iIndex, m_iDecorFloor);
	if (options.bRedraw)
		DrawRoom(options.bLoad);
}

void RoomDecor::ChangeFlooring(int iIndex)
{
	SetDecor(m_iDecorWallpaper, iIndex);
	DrawRoom();
}

void RoomDecor::SetupBackgroundNames()
{
	// These are only the beginnings of file names; MakeoverFile adds the number. Other rooms keep
	// the name they have.
	switch (m_Room.GetRoomID()) {
	case House::m_iEntranceHallRoomID:
		m_BackgroundName = "HALL_";
		break;
	case House::m_iExteriorRoomID:
		m_BackgroundName = "FRONTDOOR_";
		break;
	case House::m_iLivingRoomID:
		m_BackgroundName = "LIVINGROOM_";
		break;
	}
}

void RoomDecor::SetCustomBG(const std::string& sName)
{
	m_BackgroundName = sName;
	m_bBackgroundHidden = false;
	DrawRoom();
}

void RoomDecor::SetCustomBGHidden(bool bHidden)
{
	if (std::exchange(m_bBackgroundHidden, bHidden) != bHidden)
		DrawRoom();
}

void RoomDecor::LoadAssets(bool bStart)
{
	if (bStart)
		AssetManager::Instance()->StartLoader(Bind(&m_Room, &RoomDecor::OnLoadCallback));
}

void RoomDecor::OnLoadCallback()
{
	m_bDecorInitted = true;
	if (std::exchange(m_bRequestDraw, false))
		DrawRoom(true);
}

// ---- The picture on the screen

void RoomDecor::OpenBackground()
{
	m_bLoaded = false;
	m_BackgroundSprite = New<RoomBackground>();
	m_Room.addChildAt(m_BackgroundSprite, 0);
}

void RoomDecor::CloseBackground()
{
	// Makes the steps still waiting for a file out of date, so that none of them reaches for the
	// sprite given up here.
	++m_iDrawing;
	std::exchange(m_BackgroundSprite, nullptr)->dispose();
	ReleaseFiles();
}

void RoomDecor::ReleaseFiles()
{
	for (const std::string& sName : std::exchange(m_aLoadedFiles, {}))
		AssetManager::Instance()->DestroyTexAndBMP(sName);
}

static Ref<Pixels> InMemory(const std::string& sName)
{
	Ref<BitmapData> data = AssetManager::Instance()->RequestBitmap(sName);
	return data ? data->m_BitmapData : nullptr;
}

// Goes on once the file is in memory or has turned out not to be had, unless another drawing has begun by
// then.
void RoomDecor::WithFile(const std::string& sName, std::function<void()> goOn)
{
	if (sName.empty() || InMemory(sName))
		return goOn();
	// The same callback serves success and failure, so that a missing file can't hold up the
	// drawing. It carries the present drawing number for FileArrived to compare.
	auto arrived = Bind(&m_Room, &RoomDecor::FileArrived, sName, m_iDrawing, std::move(goOn));
	AssetManager::Instance()
		->RequestBitmapContainerNew(sName, {}, {.bCreateTexture = false})
		->LoadWithCallback(arrived, arrived);
}

void RoomDecor::FileArrived(const std::string& sName, int iDrawing, const std::function<void()>& goOn)
{
	if (!InMemory(sName))
		Trace("Room.DrawRoom() : no picture " + sName);
	// Noted even for an outdated drawing. If the room was closed meanwhile, CloseBackground has
	// already released its files, so this one is released here; with a sprite in place, a later
	// release takes it along.
	m_aLoadedFiles.push_back(sName);
	if (iDrawing == m_iDrawing)
		goOn();
	else if (!m_BackgroundSprite)
		ReleaseFiles();
}

// None indoors, where the side walls go on.
static std::optional<RoomBackground::Margins> OutdoorMargins(const Room& room)
{
	constexpr RoomBackground::Margin scenery{.fMirrored = 1024}, hedge{.fMirrored = 40, .fHedgeTop = 160},
		besideEaves{.fMirrored = 114};
	switch (room.GetRoomID()) {
	case House::m_iGardenID:
		return RoomBackground::Margins{.right = scenery};
	case House::m_iOrchardID:
	case House::m_iPressingRoomID:
	case House::m_iFarmRoomID:
		return RoomBackground::Margins{.left = hedge, .right = scenery};
	case House::m_iBeeRoomID:
		return RoomBackground::Margins{.left = scenery, .right = hedge};
	case House::m_iExteriorRoomID:
		return RoomBackground::Margins{.left = besideEaves, .right = besideEaves};
	// Not the same as none: this room counts as outdoors, so it gets no picture beside it and has
	// its outermost columns drawn out.
	case House::m_iSecondHomeExteriorID:
		return RoomBackground::Margins{};
	default:
		return {};
	}
}

// How far the screen reaches beyond each end of an indoor room, whose walls go on there.
static double SeenBeside(const Room& room)
{
	return OutdoorMargins(room) ? 0 : std::max((QMR::kiScreenWidth - room.GetRoomWidth()) / 2.0, 0.0);
}

// The picture of what lies left of this one; none where that isn't seen.
std::string RoomDecor::Beside(const std::string& sName) const
{
	if (sName.empty() || SeenBeside(m_Room) == 0)
		return "";
	// The dirty room becomes room/backgrounds/beside/DIRTY_ROOM.jpg. In a name without a slash,
	// npos + 1 wraps to 0 and the folder goes in front.
	return std::string(sName).insert(sName.rfind('/') + 1, "beside/");
}

void RoomDecor::Show(const Ref<Pixels>& picture, const Ref<Pixels>& beside)
{
	// Set even without a picture, so that nobody waits for a file that failed; whatever was shown
	// before then stays.
	m_bLoaded = true;
	if (!picture)
		return;
	RoomBackground::Margins margins = OutdoorMargins(m_Room).value_or(RoomBackground::Margins{});
	margins.beside = beside;
	m_BackgroundSprite->Show(picture, margins);
}

void RoomDecor::ShowFile(const std::string& sName, std::function<void()> onShown)
{
	++m_iDrawing;
	// One inside the other, so that both files have arrived or failed before anything is shown.
	WithFile(sName, [=, this] {
		WithFile(Beside(sName), [=, this] {
			Show(InMemory(sName), InMemory(Beside(sName)));
			if (onShown && InMemory(sName))
				onShown();
		});
	});
}

void RoomDecor::DrawCustomRoomBG(const std::string& sName)
{
	if (m_BackgroundSprite)
		ShowFile(sName);
}

// ---- Family rooms

static std::string FileOf(const std::string& sCategory, int iIndex)
{
	AssetCategory* pCategory = AssetCatalogues::Instance()->GetFurnitureCategory(sCategory);
	return pCategory ? pCategory->GetAssetByIndex2(iIndex) : "";
}

void RoomDecor::DrawRoom(bool)
{
	if (!m_bDecorInitted) {
		m_bRequestDraw = true;
		return Trace("WARNING: Room::DrawRoom being called without decor initialised");
	}
	if (!m_BackgroundSprite)
		return;
	// A custom picture goes before wallpaper and flooring unless it is hidden. The dirty room's
	// name, set by the constructor, stands for having none.
	if (!m_BackgroundName.empty() && !m_bBackgroundHidden && m_BackgroundName != ksDirtyRoom)
		return DrawCustomRoomBG(m_BackgroundName);

	++m_iDrawing;
	std::string sWallpaper = IsDefaultWallpaper() ? "" : FileOf("Wallpaper", m_iDecorWallpaper);
	std::string sFlooring = IsDefaultFloor() ? "" : FileOf("Flooring", m_iDecorFloor);
	WithFile(sWallpaper, [=, this] {
		WithFile(sFlooring, [=, this] {
			// This can be decided only now that both files have arrived or failed: the bare room
			// is needed as soon as one of them is missing.
			std::string sBareRoom = InMemory(sWallpaper) && InMemory(sFlooring) ? "" : ksDirtyRoom;
			WithFile(sBareRoom, [=, this] {
				WithFile(Beside(sBareRoom),
						 [=, this] { FinishDrawingRoom(sBareRoom, sWallpaper, sFlooring); });
			});
		});
	});
}

void RoomDecor::FinishDrawingRoom(const std::string& sBareRoom, const std::string& sWallpaper,
								  const std::string& sFlooring)
{
	Critter* pCritter = m_Room.GetCritterPresent();
	bool bRodent = pCritter && (pCritter->GetType() == Critter::kiType_Mouse ||
								pCritter->GetType() == Critter::kiType_Rat);
	// The shared shading, skirting and mouse hole pictures aren't fetched by this chain; they have
	// to be in memory already.
	PaintRoom(m_Room.GetRoomVerts(),
			  {.bareRoom = InMemory(sBareRoom),
			   .besideBareRoom = InMemory(Beside(sBareRoom)),
			   .wallpaper = InMemory(sWallpaper),
			   .flooring = InMemory(sFlooring),
			   .shading = InMemory("room/shared/shading.png"),
			   .cornerSkirting = InMemory("room/shared/new_skirting1.png"),
			   .rearSkirting = InMemory("room/shared/new_skirting3_rpt.png"),
			   .mouseHole = bRodent ? InMemory("minigames/moose/mooseHole2.png") : nullptr,
			   .fSeenBeside = SeenBeside(m_Room)},
			  [this, room = Weak<Room>(&m_Room), iDrawing = m_iDrawing](const PaintedRoom& painted) {
				  // The weak reference must be tested first, because m_iDrawing is read through a
				  // pointer that doesn't keep the room alive.
				  if (room && iDrawing == m_iDrawing) {
					  Show(painted.room, painted.beside);
					  m_Room.DrawObstructions();
				  }
			  });
	m_aLoadedFiles.insert(m_aLoadedFiles.end(),
						  {sWallpaper, sFlooring}); // also when somebody else loaded them
	ReleaseFiles();
}

// ---- Built-in rooms

std::string RoomDecor::MakeoverFile() const
{
	// In the hall, 7 gives HALL_07.jpg and 12 gives HALL_12.jpg.
	return m_BackgroundName + (m_iDecorWallpaper < 10 ? "0" : "") + std::to_string(m_iDecorWallpaper) +
		   ".jpg";
}

std::string RoomDecor::GetFunctionalRoomBGName()
{
	// With three rows for this room, 0 to 2 are valid and 3 turns into 0. The stored number itself
	// changes, so MakeoverFile and GetWallpaper follow it.
	if (m_iDecorWallpaper >= std::ranges::count(GameStats::Instance()->m_RoomUpgradeStats,
												m_Room.GetFunctionalRoomName(), &RoomUpgradeStats::room))
		m_iDecorWallpaper = 0;
	return ksBackgrounds + MakeoverFile();
}

void RoomDecor::DrawFunctionalRoomBG(bool bLoad)
{
	std::string sName = GetFunctionalRoomBGName();
	if (!m_BackgroundSprite || (!bLoad && !InMemory(sName)))
		return;
	// The doors are touched only once the picture is there, since ShowFile skips this step when
	// the file could not be had.
	ShowFile(sName, [this, sName] {
		m_aLoadedFiles.push_back(sName); // also when somebody else loaded it
		FunctionalRoomHideDoors();
	});
}

void RoomDecor::FunctionalRoomHideDoors()
{
	std::string sFile = MakeoverFile();
	// Rows are compared with the bare file name, without its folder. Where none fits, the doors
	// stay as they are.
	for (const RoomUpgradeStats& makeover : GameStats::Instance()->m_RoomUpgradeStats)
		if (makeover.room == m_Room.GetRoomName() && makeover.filename == sFile)
			for (Door* pDoor : m_Room.GetAllDoors())
				pDoor->SetDoorVisible(!makeover.has_doors);
}
