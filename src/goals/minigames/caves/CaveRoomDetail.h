#pragma once

class SSSprite;

// A pillar, a crystal or a rock in one column of a chamber.
class CaveRoomDetail
{
public:
	enum Layer
	{
		Back,	// hangs from the roof
		Middle, // stands at the foot of the wall
		Front,	// stands before the people
	};

	// The kinds of a layer are counted from 1.
	static int GetNumKinds(Layer eLayer);
	CaveRoomDetail(int iKind, Layer eLayer, int iColumn)
		: m_detailIndex(iKind - 1), m_gridX(iColumn), m_layer(eLayer)
	{}

	Layer GetLayer() const { return m_layer; }
	int GetGridPosition() const { return m_gridX; }
	const char* GetImageName() const;
	// In its place in the room.
	Ref<SSSprite> GenerateSprite() const;

private:
	int m_detailIndex, m_gridX;
	Layer m_layer;
};
