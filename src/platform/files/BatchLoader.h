#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/files/Xml.h"
#include "platform/picture/Pixels.h"

using Bytes = std::shared_ptr<const std::string>;

// Loads many files at once, from the disk or the content server, and decodes them on workers. What arrived is
// looked up by the names that the items were given. A file that fails is left out with a trace; the batch
// always completes.
class BatchLoader : public Object
{
public:
	enum class Kind
	{
		Xml,
		Bytes,
		Picture,
	};
	struct Item
	{
		Kind eKind;
		std::string sName, sLocation;
		std::function<void(bool)> onDone;
		bool bDone = false;
		Xml xml{};
		Bytes pBytes{}; // of a picture only when it was downloaded
		Ref<Pixels> pPicture{};
	};

	// A batch with a name can be found by it while it lives; of two with the same name the newer.
	explicit BatchLoader(std::string sName = "");
	~BatchLoader() override;
	static BatchLoader* Find(std::string_view sName);

	// onDone hears whether the item arrived.
	void add(Kind eKind, std::string sName, std::string sLocation, std::function<void(bool)> onDone = {});
	// The batch lives at least until it has completed.
	void start(std::function<void()> onComplete);
	// Nothing more is heard of what is under way, nor of the completion.
	void cancel();
	// Forgets the contents, and its name is free again. Whoever holds a content keeps it.
	void unload();
	// The finished part of the items, 0 to 1.
	double progress() const;

	const std::vector<std::shared_ptr<Item>>& items() const { return m_aItems; }
	const Item* find(std::string_view sItemName) const;
	Xml getXml(std::string_view sItemName) const;
	Bytes getBytes(std::string_view sItemName) const;
	Ref<Pixels> getPicture(std::string_view sItemName) const;

	// One picture by itself.
	static void LoadPicture(const std::string& sLocation, std::function<void(const Item&)> callback);

private:
	void load(const std::shared_ptr<Item>& pItem);
	void decode(const std::shared_ptr<Item>& pItem, Bytes pBytes);
	void finish(const std::shared_ptr<Item>& pItem, const std::string& sError);
	void complete(int iRun);

	std::string m_sName;
	std::vector<std::shared_ptr<Item>> m_aItems;
	std::function<void()> m_OnComplete;
	size_t m_iStarted = 0, m_iDone = 0;
	int m_iRun = 0; // raised by cancel, so that late arrivals are told from the current ones
};
