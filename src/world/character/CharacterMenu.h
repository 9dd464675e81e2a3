#pragma once

#include "engine/sprite/Sprite.h"

class BasicButton;
class Person;

// The buttons beside the person whom the player has selected.
class CharacterMenu : public Sprite
{
public:
	// With the buttons that make sense for that person just now.
	explicit CharacterMenu(Person& person);

	void AddButton(const std::string& sText, std::function<void()> onClicked);
	void Destroy();

private:
	~CharacterMenu() override;

	// The selection ends, and then the deed is done.
	void CloseAnd(void (*pDeed)(Person&));
	void SetMode(int iMode);

	Weak<Person> m_Person;
	std::vector<Ref<BasicButton>> m_aButtons;
};
