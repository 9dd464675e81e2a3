#pragma once

class Balloon;
class FunctionalObject;
class GameObject;
class HiddenObject;
class Room;

// The props, appliances and lost things that stand in a room.
class RoomObjects
{
public:
	// Gives the object back; none when it is in the room already.
	GameObject* AddGameObject(GameObject* pObject, int iLayer);
	bool ContainsGameObject(const GameObject* pObject) const;
	void RemoveGameObject(GameObject* pObject, bool bDispose = true);
	const std::vector<Ref<GameObject>>& GetGameObjects() const { return m_pGameObjects; }

	void AddFunctionalObject(FunctionalObject* pObject, int iLayer);
	void ChangeFunctionalObjectLayer(FunctionalObject* pObject, int iLayer);
	bool HasFunctionalObject(const FunctionalObject* pObject) const;
	template <class Kind> bool HasFunctionalObjectOfClass() const
	{
		return std::ranges::any_of(m_aFunctionalObjects,
								   [](auto& object) { return dynamic_cast<Kind*>(object.get()) != nullptr; });
	}
	const std::vector<Ref<FunctionalObject>>& GetFunctionalObjects() const { return m_aFunctionalObjects; }

	// The one thing that somebody has lost here. It shows from the next time the room is put on display.
	void AddHiddenObject(HiddenObject* pObject);
	void RemoveHiddenObject(HiddenObject* = nullptr);
	HiddenObject* GetHiddenObject() const { return m_pHiddenObject; }

	void AddBalloons(const std::vector<Ref<Balloon>>& aBalloons);

protected:
	explicit RoomObjects(Room& room);
	~RoomObjects();

	// The props first, then the appliances.
	void TellObjects(void (GameObject::*pNews)());

private:
	Room& m_Room;
	std::vector<Ref<GameObject>> m_pGameObjects;
	std::vector<Ref<FunctionalObject>> m_aFunctionalObjects;
	Ref<HiddenObject> m_pHiddenObject;
};
