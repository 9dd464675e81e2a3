#pragma once

#include "engine/utility/Vec2F.h"

class Person;
class ShopAvatarEditor;
struct DressingOptions;

// The way into the avatar editor, and out of it again.
class Dressing : public Object
{
public:
	using Callback = std::function<void(Person*)>;

	Dressing();
	~Dressing() override;

	void DressResident(Person* pPerson, const DressingOptions& options);
	// Somebody who has no room yet. The game stays held for whichever callback comes.
	void DressNewcomer(Person* pPerson, Callback onDone, Callback onCancel);

private:
	ShopAvatarEditor* PrepareEditor();
	void ResidentDressed(Vec2F vPosition, Person* pPerson);

	Ref<ShopAvatarEditor> m_pEditor;
};
