#pragma once

class Door;

// The mound in the orchard, under which the hatch to the caves lies.
// Not built yet: it is not seen and cannot be dug; neither is its dynamite seen.
class Mound : public Object
{
public:
	// Lights the fuse. When it has burnt down the hatch is told to open.
	void SetupTNT(Door* pHatch);
};
