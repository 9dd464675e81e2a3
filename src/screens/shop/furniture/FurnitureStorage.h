#pragma once

class FurnitureObject;
class HudAssetBrowser;
class HudAssetBrowserTile;

// The window on all that the house has in storage. RESTORE hands a piece to the editor, in the room on the
// screen.
class FurnitureStorage : public Object
{
public:
	FurnitureStorage();
	~FurnitureStorage() override;

	void Open();
	bool IsOpen() const;
	// Only takes the window away.
	void Remove();

private:
	Ref<HudAssetBrowserTile> MakeTile(int i);
	void Close();
	void RestoreFurniture(const Weak<FurnitureObject>& piece);
	void CancelPlacing(const Weak<FurnitureObject>& piece);

	Ref<HudAssetBrowser> m_Inventory;
	std::vector<Weak<FurnitureObject>> m_aPieces;
};
