#pragma once

#include "world/functionalObject/producers/RecipeProducer.h"

// What the machines of the sewing room, the animals of the field and the workshop have in common. Some of
// their products can be sent to a neighbour.
class CraftingDevice : public RecipeProducer
{
public:
	void MouseClick(const Vec2F& vTap) override;

protected:
	using RecipeProducer::RecipeProducer;

	// What a kind begins its settings from.
	static ProducerSettings UsualSettings();
	static RecipeBookSettings UsualBook(const std::string& sProcess);

	void RunStoreMenu() override;
	void LarderTapped(int iInventoryID) override;
	// The number by which the receiver knows the product; none for what can't be given.
	virtual std::optional<int> GetGiftID() const { return {}; }
	// It has been sent. Ends with ReturnToIdle.
	virtual void GiftToFriend() {}
	virtual bool HasCraftsman() const { return false; }
	// One of them harvested in its room, as the quests have it.
	void ReportHarvest() const;

private:
	void GiftFriend();
	void GiftSent();
};
