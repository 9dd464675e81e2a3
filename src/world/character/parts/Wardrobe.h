#pragma once

#include <optional>
#include <set>

#include "world/clothing/Outfit.h"

class Character;
class CharacterDynamicAtlas;
class Figure;
class Pixels;

// Gets a body into its clothes: works out what is to be worn, loads the pictures that are missing, and has
// them packed into the person's atlas. A picture that doesn't come is left off.
class Wardrobe : public Object
{
public:
	Wardrobe(Character& character, Figure& figure, uint32_t uiPerson);

	void PutOn();
	// Gives all pictures back.
	void TakeOff();
	// All but the hair; what is packed stays on the body.
	void FreePictures();
	// Something else is to be worn: at once by somebody who is dressed, else the next time.
	void Changed();
	bool IsWanted() const { return m_bWanted; }
	// Once; at once when nothing is being waited for.
	void WhenDressed(std::function<void()> callback);
	void ReloadAtlas();

	void SetUniform(const Uniform& uniform);
	void SetWearingPartyHat(bool bWear);
	// Who chooses a hat has the party's off meanwhile.
	void SetTryingOn(bool bTrying);
	// Somebody ill wears their costume only in an editor.
	void SetOutOfBed(bool bOut);
	// In bed, bath and pool no hat is seen, so the hair is let out.
	void SetBareheaded(bool bBare);
	Outfit GetOutfit() const;

	// The person's own copy of a picture; none if it isn't loaded.
	Ref<Pixels> FindPicture(int iBone, const std::string& sPath) const;
	void LoadHair(std::function<void()> onLoaded);

private:
	~Wardrobe() override;

	std::string PrefixFor(int iBone) const;
	void PictureLoaded();
	void Wear(const Outfit& outfit);

	Character& m_Character;
	Figure& m_Figure;
	const std::string m_characterImageID; // in front of the names of this person's copies of pictures
	Ref<CharacterDynamicAtlas> m_characterAtlas;
	std::optional<Uniform> m_Uniform;
	std::set<std::string> m_aAsked; // each picture is asked for once
	std::vector<std::function<void()>> m_aWaiting;
	int m_iLoading = 0, m_iPartyHat = 0;
	bool m_bWanted = false, m_bOutOfBed = false, m_bBareheaded = false, m_bTryingOn = false;
};
