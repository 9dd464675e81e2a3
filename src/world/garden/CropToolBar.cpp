/*
 * Lines up three tools and keeps track of the one in hand. The seed tool, which has no supply,
 * must be first, as SetCrop takes the front one for it. The selection points into the list of
 * tools, which owns them.
 */
#include "world/garden/CropToolBar.h"

#include "data/config/GameConfig.h"
#include "game/play/InPlay.h"
#include "goals/minigames/Camera.h"
#include "goals/quest/QuestManager.h"
#include "screens/WhatIsOpen.h"
#include "world/garden/CropSupply.h"
#include "world/garden/CropToolButton.h"
#include "world/garden/GrowMenu.h"

CropToolBar::CropToolBar()
{
	setPosition(140 + GameConfig::DEVICE_OFFSET_X, 100); // clear of the kitchen's door
	for (const CropSupply* pSupply :
		 std::array<const CropSupply*, 3>{nullptr, &CropSupply::kFertilizer, &CropSupply::kGrowSpray})
	{
		Ref<CropToolButton> tool = New<CropToolButton>(pSupply, Bind(this, &CropToolBar::ToolClicked));
		// The tool isn't in the list yet, so the three stand at 0, 130 and 260.
		tool->setX(130.0 * m_aTools.size());
		addChild(m_aTools.emplace_back(tool));
	}
}

CropToolBar::~CropToolBar() = default;

void CropToolBar::Select(CropToolButton* pTool)
{
	m_pSelected = pTool;
	for (CropToolButton* pEach : m_aTools)
		pEach->SetSelected(pEach == pTool);
}

void CropToolBar::SetCrop(int iCrop)
{
	m_aTools.front()->SetCrop(iCrop);
	Select(m_aTools.front());
}

void CropToolBar::Update()
{
	// Who has an odd job to do is told so where the tools lie.
	setVisible(!Camera::Instance()->IsActive() && !Quests().isRandomQuestActive());
	for (CropToolButton* pTool : m_aTools)
		pTool->Update();
}

void CropToolBar::ToolClicked(CropToolButton* pTool)
{
	if (!MayNow(Want::Control))
		return;
	const CropSupply* pSupply = pTool->GetSupply();
	// A second tap puts the tool away. So does a tap on a supply that has run out, after Enough
	// has offered the store.
	if (pTool == m_pSelected || (pSupply && !pSupply->Enough()))
		return Select(nullptr);
	Select(pTool);
	if (!pSupply)
		RunMenu<CropMenu>();
}
