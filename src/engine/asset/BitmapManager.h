#pragma once

#include "engine/asset/BitmapRequestOptions.h"
#include "engine/graphics/BitmapData.h"
#include "engine/utility/Vec2I.h"
#include "platform/picture/Pixels.h"

class BitmapContainer;

// One picture of the bitmap cache.
struct BitmapInstance
{
	std::string m_Name;
	Ref<BitmapData> m_pData;
	bool m_bUsed = false, m_bForGood = false;
};

// The cache of decoded pictures, by the picture's path below "bitmaps/"; a person's own clothes carry the
// person's prefix. It never drops anything by itself. Who still shows a picture that is dropped keeps it.
class BitmapManager : public Single<BitmapManager>
{
public:
	void Initialise();
	void Exit() {}

	bool ContainsBitmap(const std::string& sName) const { return Find(sName) != nullptr; }
	// Only what is cached; the callback is never called.
	Ref<BitmapData> RequestBitmap(const std::string& sName, std::function<void()> onReady = {});
	// With bServerImage a picture that is not on the device is fetched from the content server and stored.
	Ref<BitmapContainer> RequestBitmapContainer(const std::string& sName, std::function<void()> onLoaded = {},
												const BitmapRequestOptions& options = {});

	// The size of a picture that need not be loaded. 0 by 0 while it isn't on the device.
	Vec2I GetSizeOf(const std::string& sName);

	void EmbedBitmap(const std::string& sName, const Ref<Pixels>& pixels);
	// For pictures that are not below "bitmaps/" and so could never be loaded again: DestroyBitmap spares
	// them.
	void EmbedForGood(const std::string& sName, const Ref<Pixels>& pixels);
	void AddBitmap(const std::string& sName, const Ref<BitmapData>& data);
	// True when there was one.
	bool DestroyBitmap(const std::string& sName, bool bForce = false);
	// All clothes, or only those that nobody wears.
	void DestroyClothesBitmaps(bool bAll = true);
	void DestroyBitmapsWithID(const std::string& sPrefix);
	std::vector<std::string> GetAllClothes() const;
	void PrintBitmapList() const;
	void DisplayUnusedBitmaps() const;

	// An encoded picture in memory, decoded into the cache. Calls back in any case.
	void ByteArrayToBitmap(const std::string& sName, std::string sBytes, std::function<void()> callback);

private:
	BitmapInstance* Find(const std::string& sName) const;
	template <class Test> bool DestroyWhere(Test test);

	std::vector<std::unique_ptr<BitmapInstance>> m_aBitmapCache; // in the order of their coming
	std::unordered_map<std::string_view, BitmapInstance*> m_Index;
	std::unordered_map<std::string, Vec2I> m_Sizes; // as their files have told them
};
