/*
 * Lays a second picture, the lit one, over the tree's own and toggles it. The lit picture hangs
 * from the tree's sprite and is loaded once the tree's image is there; mirroring and freeing are
 * passed on to it by hand.
 */
#include "world/furniture/special/ChristmasTree.h"

#include "world/furniture/parts/FurniturePicture.h"

ChristmasTree::ChristmasTree(int iGridX, int iGridY, uint32_t uiID, FurnitureSettings settings)
	: FurnitureObject(iGridX, iGridY, uiID, std::move(settings)), m_pLights(New<FurniturePicture>())
{
	m_pLights->setName("TreeLights");
	m_pLights->setVisible(false);
	GetSprite()->addChild(m_pLights);
}

ChristmasTree::~ChristmasTree() = default;

void ChristmasTree::ImageLoadedPostSetup()
{
	const std::string& sDark = GetImageName();
	m_pLights->Load(sDark.substr(0, sDark.rfind('.')) + "_B.png");
}

void ChristmasTree::FlipHorizontally()
{
	FurnitureObject::FlipHorizontally();
	m_pLights->SetMirrored(isFlipped());
}

void ChristmasTree::Destroy()
{
	m_pLights->Free();
	FurnitureObject::Destroy();
}

void ChristmasTree::Update(double fSeconds)
{
	FurnitureObject::Update(fSeconds);
	// The timer starts at 0, so the first frame that takes time turns the lights on.
	if (IsOutOfUse())
		m_pLights->setVisible(false);
	else if ((m_fLightTimer -= fSeconds) < 0) {
		m_fLightTimer = 0.5;
		m_pLights->setVisible(!m_pLights->visible());
	}
}
