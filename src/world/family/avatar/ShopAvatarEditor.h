#pragma once

#include "engine/sprite/Sprite.h"
#include "world/family/avatar/OutfitChange.h"

class BillBox;
class Character;
class ClothesBrowser;
class Person;
class SelectionSlider;
class Timer;
class TouchButton;
struct OutfitSlot;

struct AvatarEditorOptions
{
	bool bNewPerson = false; // has a CANCEL, and the cross cancels too
	bool bChargeForItems = true;
	int iJewelsReserved =
		0; // what the person will cost on arrival, which the clothes must leave in the purse
};

// Where the player dresses somebody, and chooses their age and skin. The person's own body stands in its
// frame, so every choice shows at once. Each use is Init, onto the HUD, SetPerson, Show; it ends with one of
// the two callbacks, and saving the person is the caller's part.
class ShopAvatarEditor : public Sprite
{
public:
	using Callback = std::function<void(Person*)>;

	ShopAvatarEditor();

	void Init();
	void SetPerson(Person* pPerson, const AvatarEditorOptions& options = {});
	void Show(Callback onDone, Callback onCancel = {});
	bool IsActive() const { return state != STATE_HIDDEN; }
	static bool IsAnyActive() { return s_pShown && s_pShown->IsActive(); }

protected:
	~ShopAvatarEditor() override;

private:
	enum State
	{
		STATE_VISIBLE,
		STATE_HIDDEN,
		STATE_FADING_IN,
		STATE_FADING_OUT,
	};
	enum Stage
	{
		kiBaby,
		kiToddler,
		kiChild,
		kiAdult,
		kiOld,
	};

	template <class T> T* Put(const Ref<T>& thing, double x, double y);
	void AddSliders();
	void AddButtons();
	ClothesBrowser* AddBrowser(std::vector<const OutfitSlot*> aTabs);

	bool TakesInput() const;
	void ItemSelected(const OutfitSlot* pSlot, int iRow);
	void skinSliderMove(int iSlot);
	void ageSliderMove(int iSlot);
	Stage GetStage() const;
	void ShowStage();
	OutfitChange GetChange() const;
	OutfitBill GetBill() const;

	void DoneClick();
	bool CanPay(const OutfitBill& bill) const;
	void ConfirmPurchase();
	void DeclinePurchase();
	void ExitClick();
	void RestorePreviousState();
	void SetUpBabyFurniture();

	void Leave(Callback exitCallback);
	void HoldThePlayer();
	void Update();
	void Close();
	void DestroyUnusedClothes();

	static inline Weak<ShopAvatarEditor> s_pShown;

	State state = STATE_HIDDEN;
	int m_iFadeStep = 0;
	Callback doneCallback, cancelCallback, chosenExitCallback;

	Ref<Person> person;
	Ref<Character> avatar;
	AvatarEditorOptions m_Options;
	Appearance m_Opening; // how the person came in
	Stage m_eYoungest = kiBaby;
	bool m_bHasChangedClothes = false;

	double m_fColumnX = 0; // of what stands left of the tiles
	Weak<Sprite> m_pFrame, m_pStand;
	Weak<ClothesBrowser> m_pClothes, m_pBuggies;
	Weak<BillBox> m_pBill;
	Weak<TouchButton> m_pCloseButton;
	Ref<Timer> m_pPagingLoop;
};
