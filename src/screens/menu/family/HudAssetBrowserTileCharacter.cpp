/*
 * Fills a browser tile with a person's names, a portrait and something at the foot. Load puts in
 * the texts first and then asks for the portrait, which comes through MugshotLoaded: directly for
 * a baby, by callback for others. Where the surname ends decides how much height the portrait
 * gets. A remark and the portrait may come in either order, and whichever is second has the
 * portrait shrunk if the foot is crowded.
 */
#include "screens/menu/family/HudAssetBrowserTileCharacter.h"

#include "world/character/Character.h"
#include "world/family/Person.h"
#include "world/house/room/Room.h"
#include "world/object/PiggyBank.h"

// A mugshot leaves room for the largest hat and the longest hair, so it is made larger than the tile.
static constexpr int kiPersonTilePortraitWidth = 140, kiPersonTilePortraitHeight = 151;

HudAssetBrowserTileCharacter::HudAssetBrowserTileCharacter(int iID, Person* pPerson, TapCallback onTap,
														   const PersonTileOptions& options)
	: HudAssetBrowserTile(130, 180, iID, std::move(onTap)), person(pPerson), m_Shows(options)
{
	Init();
	if (pPerson)
		getSprite()->setName("Person_" + std::to_string(pPerson->GetPersonID()));
}

void HudAssetBrowserTileCharacter::Load()
{
	// The exchange stands last, so the flag is set only once the other tests have passed. A call
	// that comes too early leaves the tile free to load later.
	if (!person || !person->GetCharacter() || !IsInitialized() || std::exchange(m_bLoaded, true))
		return;
	// Several forenames may take a second line.
	const TextObject* pForename = AddText(person->GetForename(), 16, 5, 6, {.iWidth = 120});
	// A forename 15 high gives max(24, 21) = 24; one of two lines, 36 high, pushes the surname
	// down to 42.
	const double fSurnameY = std::max(24.0, 6 + pForename->GetTextField()->textHeight());
	const TextObject* pSurname = AddText(person->GetSurname(), 16, 5, fSurnameY, {.iWidth = 120});
	m_fNamesEnd = fSurnameY + pSurname->GetTextField()->textHeight();
	AddFoot();
	if (person->GetIsBaby())
		MugshotLoaded();
	else
		person->GetCharacter()->LoadMugshot(Bind(this, &HudAssetBrowserTileCharacter::MugshotLoaded));
}

void HudAssetBrowserTileCharacter::unload()
{
	if (std::exchange(m_bLoaded, false))
		Clear();
}

void HudAssetBrowserTileCharacter::MugshotLoaded()
{
	// The callback may come after the tile was unloaded or the person has gone, and a second one
	// finds mugShot set. Each of these leaves the tile as it is.
	Character* pBody = person ? person->GetCharacter() : nullptr;
	if (!pBody || !m_bLoaded || !IsInitialized() || mugShot)
		return;
	Vec2F vCorner = person->GetIsBaby() ? Vec2F(32, 52) : Vec2F(9, 8);
	Ref<Sprite> face = person->GetIsBaby()
						   ? pBody->GetBabyFace()
						   : pBody->GetMugshot(kiPersonTilePortraitWidth, kiPersonTilePortraitHeight,
											   {.room = PortraitRoom(vCorner)});
	if (!face)
		return;
	face->setScale(person->GetIsBaby() ? 0.5 : 1);
	face->setTouchable(false);
	AddSprite(face, vCorner.x, vCorner.y, 1); // beneath the texts
	mugShot = face.get();
	if (m_bCrowdedFoot)
		ClearTheFoot();
}

// Within the frame, below the names and above the foot.
display::Rectangle HudAssetBrowserTileCharacter::PortraitRoom(const Vec2F& vCorner) const
{
	constexpr double kfHomeOwner = 130, kfBank = 138, kfGap = 2;
	const double fTop = m_fNamesEnd + kfGap,
				 fFoot = m_Shows.bShowHomeOwnerText && person->GetIsHouseOwner() ? kfHomeOwner : kfBank;
	// Counted from the portrait's corner. On a tile 130 wide, with names that end at 44 and a
	// corner at (9, 8), it starts at 46 - 8 = 38, is 112 wide and, above the bank, 138 - 46 = 92
	// high.
	return {0, fTop - vCorner.y, tileWidth - 2 * vCorner.x, fFoot - fTop};
}

// At the foot, or above the words that the house owner has there.
void HudAssetBrowserTileCharacter::AddRemark(const std::string& sText)
{
	m_bCrowdedFoot = person->GetIsHouseOwner();
	AddText(sText, 16, 0, m_bCrowdedFoot ? 110 : 140);
	if (m_bCrowdedFoot && mugShot)
		ClearTheFoot();
}

// The words would lie on the chin.
void HudAssetBrowserTileCharacter::ClearTheFoot()
{
	constexpr double kfShare = 0.78;
	// Taken before the scale changes, as width() follows it. A width of 140 leaves 30.8 to spare:
	// the portrait moves 15.4 to the right, which keeps it centred, and 7.7 down.
	const double fSpare = mugShot->width() * (1 - kfShare);
	mugShot->setScale(mugShot->scaleX() * kfShare);
	mugShot->setPosition(mugShot->x() + fSpare / 2, mugShot->y() + fSpare / 4);
}

void HudAssetBrowserTileCharacter::AddFoot()
{
	if (m_Shows.bShowHomeOwnerText && person->GetIsHouseOwner())
		AddText("Home\nOwner", 22, 0, 126, {.iHeight = 48});
	else if (m_Shows.bShowStats && person->GetRoom()) {
		AddImageSpriteSheet("hud", "PiggyBank_2_Small", 18, 138, {.fWidth = 40, .fHeight = 34});
		bankText = AddText("", 16, 62, 144, {.sAlign = "left", .iWidth = 62});
		bankText->addFrameListener(Bind(this, &HudAssetBrowserTileCharacter::ShowBank));
		ShowBank();
	}
}

void HudAssetBrowserTileCharacter::ShowBank()
{
	// Runs in each frame, so the text is set only when the amount differs. Without a room or a
	// bank the last amount stays.
	const Room* pRoom = person ? person->GetRoom() : nullptr;
	if (const PiggyBank* pBank = pRoom ? pRoom->m_pBank.get() : nullptr)
		if (std::string sCoins = std::to_string(pBank->GetMoney()); sCoins != bankText->text())
			bankText->SetText(sCoins);
}
