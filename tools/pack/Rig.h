#pragma once

#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "pack/RigCurve.h"
#include "pack/Source.h"

struct RigPoint
{
	double x = 0, y = 0;
	RigPoint operator+(const RigPoint& o) const { return {x + o.x, y + o.y}; }
	RigPoint operator-(const RigPoint& o) const { return {x - o.x, y - o.y}; }
	RigPoint operator*(const RigPoint& o) const { return {x * o.x, y * o.y}; }
};

// A picture, or an unseen joint, that hangs on another and turns about its pivot.
struct RigBone
{
	std::string sName;
	int iOn = -1;					 // the bone that carries it
	bool bSeen = true;				 // false: a joint, which has no picture
	RigPoint size;					 // of its picture
	RigPoint pivot;					 // the point of its picture that it turns about
	RigPoint at;					 // where that point lies on the picture of the bone that carries it
	RigPoint registration;			 // the point of its picture that the game is told the place of
	double fTurn = 0;				 // at rest
	std::vector<std::string> aShown; // the pictures on it in previews, the lowest first
	int iReach = 0; // 1 or -1: a foot or a hand, to which the two bones above it bend, this way round
};

// What an animation changes on a bone.
enum class RigValue
{
	Turn,
	X,
	Y,
	ScaleX,
	ScaleY,
	Alpha,
	Count
};

struct RigAnimation
{
	std::string sName;
	int iFrames = 0;
	bool bLoop = true;
	// For each bone its curves; where there is none, the bone rests.
	std::vector<std::array<RigCurve, size_t(RigValue::Count)>> aCurves;
};

// Where a picture is in one frame.
struct RigPose
{
	RigPoint place; // of its registration point
	RigPoint scale{1, 1};
	double fTurn = 0, fAlpha = 1;
};

// A cut-out figure of content/skeletons/ with its animations; content/README.md tells how it is written.
class Rig
{
public:
	explicit Rig(const Source& source);

	// The file of the figure that this one starts from, or nothing.
	static std::optional<std::filesystem::path> LikeWhich(const Source& source);

	const std::string& Name() const { return m_sName; }
	// What the game multiplies all lengths of this figure by.
	double Scale() const { return m_fScale; }
	// The bone that alone says how much room the figure takes, or -1 where all of them do.
	int Measure() const { return m_iMeasure; }
	// In stacking order, the lowest first, joints among them.
	const std::vector<RigBone>& Bones() const { return m_aBones; }
	const std::vector<RigAnimation>& Animations() const { return m_aAnimations; }
	const RigAnimation* Find(const std::string& sAnimation) const;

	// One pose for each bone.
	std::vector<RigPose> Pose(const RigAnimation& animation, double fFrame) const;

private:
	struct Limb
	{
		int iUpper, iLower, iEnd;
		double fUpper, fLower; // how long the two are
		RigPoint rest;		   // of the end
	};

	void ReadBones(const Source& source);
	void OrderBones(const Source& source);
	void ReadShown(const Source& source);
	void ReadLimbs(const Source& source);
	void ReadAnimation(const Source& source, pugi::xml_node node);
	int IndexOf(const Source& source, pugi::xml_node node, const std::string& sBone) const;

	std::string m_sName;
	double m_fScale = 1;
	int m_iMeasure = -1;
	std::vector<RigBone> m_aBones;
	std::vector<int> m_aOrder; // carriers before what they carry
	std::vector<Limb> m_aLimbs;
	std::vector<RigAnimation> m_aAnimations;
};
