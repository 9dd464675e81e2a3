/*
 * Keeps falling objects in two lists, those under way and those that are done. AddObject takes
 * from the second before it makes a new one, and Update moves each that has ended back there.
 */
#include "engine/effects/FallingObjectManager.h"

#include "engine/utility/MathsHelper.h"

FallingObjectManager::FallingObjectManager(std::vector<Ref<SSSprite>> aPictures,
										   std::vector<Ref<Sprite>> aLayers, double fFadeRate)
	: m_Sprites(std::move(aPictures)), m_Parents(std::move(aLayers)), m_FadeRate(fFadeRate)
{}

void FallingObjectManager::AddObject(double x, double y, double fVelX, double fVelY, double fRotationSpeed,
									 const Vec2F& vGravity, double fAlpha, double fScale)
{
	Ref<FallingObject> object;
	// A reused object keeps the picture and the layer that were drawn for it when it was made.
	if (!m_InvalidList.empty()) {
		object = m_InvalidList.back();
		m_InvalidList.pop_back();
	} else if (!m_Sprites.empty() && !m_Parents.empty()) {
		// Without pictures or layers, as after Dispose, nothing can be made and the call has no
		// effect.
		object = New<FallingObject>(*MathsHelper::AnyOf(m_Sprites), m_FadeRate);
		MathsHelper::AnyOf(m_Parents)->addChild(object->GetSSSprite());
	} else
		return;
	object->Drop(x, y, fVelX, fVelY, fRotationSpeed, vGravity, fAlpha, fScale);
	m_ActiveList.push_back(std::move(object));
}

void FallingObjectManager::Update(double fSeconds)
{
	std::erase_if(m_ActiveList, [&](const Ref<FallingObject>& object) {
		object->Update(fSeconds);
		// It is noted as free before erase_if drops it, so a reference to it remains.
		if (!object->IsValid())
			m_InvalidList.push_back(object);
		return !object->IsValid();
	});
}

void FallingObjectManager::Dispose()
{
	// The pictures are children of the layers and leave the display with them.
	for (Sprite* pLayer : m_Parents)
		pLayer->removeFromParent();
	m_Sprites.clear();
	m_Parents.clear();
	m_ActiveList.clear();
	m_InvalidList.clear();
}
