/*
 * Reads a cut-out figure from its XML and works out where each of its pictures lies in a frame.
 * The constructor gets the bones first, since settings, pictures and animations all look bones up
 * by index. The bones keep the order of the file, while m_aOrder lists their indices with carriers
 * first, as Pose needs them. ReadLimbs calls Pose once for the figure at rest, with m_aLimbs still
 * empty; later calls bend the limbs towards the places found that way.
 */
#include "pack/Rig.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <sstream>

namespace {

// Degrees in one radian: multiplying by it gives degrees, dividing by it gives radians.
constexpr double kfDegrees = 180 / std::numbers::pi;

// In the order of RigValue. "scale" feeds both ScaleX and ScaleY, and ReadAnimation tries the
// names from left to right, so scale="2" wide="3" ends as 3 wide and 2 high.
const std::array<std::vector<const char*>, size_t(RigValue::Count)> kaValueNames{
	{{"turn"}, {"x"}, {"y"}, {"scale", "wide"}, {"scale", "high"}, {"alpha"}}};

// (1, 0) turned by 90 becomes (0, 1).
RigPoint Turned(const RigPoint& p, double fDegrees)
{
	const double c = std::cos(fDegrees / kfDegrees), s = std::sin(fDegrees / kfDegrees);
	return {p.x * c - p.y * s, p.x * s + p.y * c};
}

double Length(const RigPoint& p) { return std::hypot(p.x, p.y); }
double Heading(const RigPoint& p) { return std::atan2(p.y, p.x) * kfDegrees; }

// A missing or empty attribute counts as the point (0, 0).
RigPoint ReadPoint(const Source& source, pugi::xml_node node, const char* sAttribute)
{
	const std::string sText = node.attribute(sAttribute).value();
	if (sText.empty())
		return {};
	std::istringstream in(sText);
	RigPoint point;
	// Only white space may follow the second number, so "12 30 4" is refused as well as "12".
	if (!(in >> point.x >> point.y) || !(in >> std::ws).eof())
		throw source.At(node, std::string(sAttribute) + " takes two numbers");
	return point;
}

// Makes a misspelt attribute an error, where it would otherwise leave a default in place
// unnoticed.
void CheckAttributes(const Source& source, pugi::xml_node node,
					 std::initializer_list<std::string_view> aKnown)
{
	for (const auto attribute : node.attributes())
		if (std::ranges::find(aKnown, std::string_view(attribute.name())) == aKnown.end())
			throw source.At(node, std::string(node.name()) + " has no \"" + attribute.name() + "\"");
}

} // namespace

Rig::Rig(const Source& source)
{
	const auto root = source.Root();
	CheckAttributes(source, root, {"scale", "pictures", "measure", "like"});
	if (const auto like = LikeWhich(source)) {
		// Curves and limbs are held by bone index, so a figure that takes them over has to take
		// over the bones unchanged too.
		if (root.child("Bone") || root.child("Joint"))
			throw source.At(root, "a figure like another one has just its bones");
		*this = Rig(Source(*like));
		// The bones stay but their pictures go, so that ReadShown dresses them anew from this
		// file.
		for (auto& bone : m_aBones)
			bone.aShown.clear();
	} else
		ReadBones(source);
	// Name and scale come after the assignment to *this, which would overwrite them. Without an
	// attribute of its own, the figure keeps the other one's scale.
	m_sName = source.File().stem().string();
	m_fScale = root.attribute("scale").as_double(m_fScale);
	// Written this way round, the test refuses NaN too. RigCompiler divides all lengths by the
	// scale.
	if (!(m_fScale > 0))
		throw source.At(root, "the scale must be above 0");
	if (const auto measure = root.attribute("measure"))
		m_iMeasure = IndexOf(source, root, measure.value());
	ReadShown(source);
	for (const auto node : root.children("Animation"))
		ReadAnimation(source, node);
}

std::optional<std::filesystem::path> Rig::LikeWhich(const Source& source)
{
	const std::string sLike = source.Root().attribute("like").value();
	if (sLike.empty())
		return {};
	const auto file = source.File().parent_path() / (sLike + ".xml");
	if (sLike == source.File().stem() || !std::filesystem::is_regular_file(file))
		throw source.At(source.Root(), "there is no other figure \"" + sLike + "\"");
	// Just one step of likeness is allowed, so the constructor can't call itself for ever on two
	// files that name each other.
	if (Source(file).Root().attribute("like"))
		throw source.At(source.Root(), "\"" + sLike + "\" is itself like another figure");
	return file;
}

const RigAnimation* Rig::Find(const std::string& sAnimation) const
{
	const auto found = std::ranges::find(m_aAnimations, sAnimation, &RigAnimation::sName);
	return found == m_aAnimations.end() ? nullptr : &*found;
}

int Rig::IndexOf(const Source& source, pugi::xml_node node, const std::string& sBone) const
{
	const auto found = std::ranges::find(m_aBones, sBone, &RigBone::sName);
	if (found == m_aBones.end())
		throw source.At(node, "there is no bone \"" + sBone + "\"");
	return int(found - m_aBones.begin());
}

void Rig::ReadBones(const Source& source)
{
	// Runs parallel to m_aBones, so that the second pass finds the node of each bone again.
	std::vector<pugi::xml_node> aNodes;
	for (const auto node : source.Root().children()) {
		const std::string sKind = node.name();
		if (sKind != "Bone" && sKind != "Joint")
			continue;
		CheckAttributes(source, node, {"name", "on", "size", "pivot", "at", "registration", "turn", "reach"});
		RigBone bone;
		bone.sName = node.attribute("name").value();
		bone.bSeen = sKind == "Bone";
		bone.size = ReadPoint(source, node, "size");
		bone.pivot = ReadPoint(source, node, "pivot");
		bone.at = ReadPoint(source, node, "at");
		bone.registration = ReadPoint(source, node, "registration");
		bone.fTurn = node.attribute("turn").as_double();
		if (const std::string sReach = node.attribute("reach").value(); !sReach.empty())
			bone.iReach = sReach == "right"	 ? 1
						  : sReach == "left" ? -1
											 : throw source.At(node, "reach is left or right");
		if (bone.sName.empty() || std::ranges::count(m_aBones, bone.sName, &RigBone::sName))
			throw source.At(node, "a bone needs a name of its own");
		m_aBones.push_back(bone);
		aNodes.push_back(node);
	}
	// Carriers are looked up once all bones are known, so a bone may hang on one that stands
	// further down in the file.
	for (size_t i = 0; i < aNodes.size(); ++i)
		if (const std::string sOn = aNodes[i].attribute("on").value(); !sOn.empty())
			m_aBones[i].iOn = IndexOf(source, aNodes[i], sOn);

	// ReadLimbs calls Pose, which goes by m_aOrder, so the order has to be there first.
	OrderBones(source);
	ReadLimbs(source);
}

// Whoever carries comes before what it carries.
void Rig::OrderBones(const Source& source)
{
	// Sweeps over the bones until all are placed, each sweep taking those whose carrier is placed
	// already. With a hand (0) on an arm (1) on a body (2), three sweeps give the order 2, 1, 0.
	// The bones themselves can't be sorted, as their order is the stacking.
	std::vector<bool> aPlaced(m_aBones.size());
	while (m_aOrder.size() < m_aBones.size()) {
		const size_t iBefore = m_aOrder.size();
		for (int i = 0; i < int(m_aBones.size()); ++i)
			if (!aPlaced[i] && (m_aBones[i].iOn < 0 || aPlaced[m_aBones[i].iOn])) {
				aPlaced[i] = true;
				m_aOrder.push_back(i);
			}
		// A sweep that places nothing never will, so what is left hangs in a ring; a bone that
		// hangs on itself ends here too.
		if (m_aOrder.size() == iBefore)
			throw source.At(source.Root(), "bones hang on each other in a ring");
	}
}

void Rig::ReadShown(const Source& source)
{
	for (const auto node : source.Root().children("Show")) {
		CheckAttributes(source, node, {"bone", "picture"});
		std::istringstream names(node.attribute("bone").value());
		for (std::string sBone; names >> sBone;)
			m_aBones[IndexOf(source, node, sBone)].aShown.push_back(node.attribute("picture").value());
	}
	// A seen bone that no Show row has dressed gets this prefix plus its own name: "hero/" and
	// "Arm" give "hero/Arm".
	if (const auto pictures = source.Root().attribute("pictures"))
		for (auto& bone : m_aBones)
			if (bone.bSeen && bone.aShown.empty())
				bone.aShown.push_back(pictures.value() + bone.sName);
}

void Rig::ReadLimbs(const Source& source)
{
	// A pose in which nothing is changed: turn and shift are 0, scale and alpha 1.
	const RigAnimation rest{
		"", 1, false,
		std::vector<std::array<RigCurve, 6>>(
			m_aBones.size(), {RigCurve(), RigCurve(), RigCurve(), RigCurve(1), RigCurve(1), RigCurve(1)})};
	// m_aLimbs must be empty here. Pose then hangs the ends on their carriers like other bones,
	// which gives the place they have at rest.
	const auto aPoses = Pose(rest, 0);
	std::vector<Limb> aLimbs;
	for (int i = 0; i < int(m_aBones.size()); ++i) {
		if (!m_aBones[i].iReach)
			continue;
		const int iLower = m_aBones[i].iOn, iUpper = iLower < 0 ? -1 : m_aBones[iLower].iOn;
		if (iUpper < 0)
			throw source.At(source.Root(), "\"" + m_aBones[i].sName +
											   "\" reaches with two bones above it, and has them not");
		const RigBone &end = m_aBones[i], &lower = m_aBones[iLower], &upper = m_aBones[iUpper];
		// Pose gives the place of the registration point, so this goes back from there to the
		// pivot, the point that the limb has to reach.
		const RigPoint rest = aPoses[i].place + Turned(end.pivot - end.registration, aPoses[i].fTurn);
		// Both lengths run from pivot to pivot, measured on the picture that the next bone hangs
		// on.
		aLimbs.push_back(
			{iUpper, iLower, i, Length(lower.at - upper.pivot), Length(end.at - lower.pivot), rest});
	}
	m_aLimbs = aLimbs;
}

void Rig::ReadAnimation(const Source& source, pugi::xml_node node)
{
	CheckAttributes(source, node, {"name", "frames", "loop", "like"});
	RigAnimation animation;
	const std::string sLike = node.attribute("like").value();
	if (!sLike.empty()) {
		// Finds only animations read before this one, those of the other figure included.
		const RigAnimation* pLike = Find(sLike);
		if (!pLike)
			throw source.At(node, "there is no animation \"" + sLike + "\" above");
		animation = *pLike;
	} else
		animation.aCurves.assign(m_aBones.size(),
								 {RigCurve(), RigCurve(), RigCurve(), RigCurve(1), RigCurve(1), RigCurve(1)});
	animation.sName = node.attribute("name").value();
	// Without "like" the default is 0, so a missing "frames" is caught by the check below.
	animation.iFrames = node.attribute("frames").as_int(animation.iFrames);
	if (const auto loop = node.attribute("loop"))
		animation.bLoop = loop.value() != std::string("no");
	if (animation.sName.empty() || Find(animation.sName))
		throw source.At(node, "an animation needs a name of its own");
	if (animation.iFrames < 1)
		throw source.At(node, "an animation has at least one frame");

	for (const auto row : node.children()) {
		if (row.type() != pugi::node_element)
			continue;
		CheckAttributes(source, row,
						{"bone", "turn", "x", "y", "scale", "wide", "high", "alpha", "like", "later"});
		std::istringstream names(row.attribute("bone").value());
		for (std::string sBone; names >> sBone;) {
			auto& aCurves = animation.aCurves[IndexOf(source, row, sBone)];
			if (const auto like = row.attribute("like")) {
				// Takes the other bone's curves as the rows above have left them, so the order of
				// rows matters. A left leg can follow the right one half a round later this way;
				// what the same row sets itself then replaces single curves.
				aCurves = animation.aCurves[IndexOf(source, row, like.value())];
				for (auto& curve : aCurves)
					curve = curve.Later(row.attribute("later").as_double());
			}
			for (size_t i = 0; i < aCurves.size(); ++i)
				for (const char* sName : kaValueNames[i])
					if (const auto keys = row.attribute(sName))
						try {
							aCurves[i] = RigCurve(keys.value(), animation.iFrames, animation.bLoop);
						} catch (const std::invalid_argument& wrong) {
							throw source.At(row, std::string(sName) + ": " + wrong.what());
						}
		}
	}
	m_aAnimations.push_back(animation);
}

std::vector<RigPose> Rig::Pose(const RigAnimation& animation, double fFrame) const
{
	struct Hinge
	{
		RigPoint place, scale{1, 1}; // of the pivot; what the joints on it are stretched by
		double fTurn = 0;
	};
	const auto Value = [&](int iBone, RigValue value) {
		return animation.aCurves[iBone][size_t(value)].At(fFrame);
	};

	std::vector<RigPose> aPoses(m_aBones.size());
	std::vector<Hinge> aHinges(m_aBones.size());
	// NAN means that no limb has claimed the bone. An upper bone sets the entry of its lower one,
	// which is read later because m_aOrder puts carriers first.
	std::vector<double> aBent(m_aBones.size(), NAN); // the turn that a reaching end asks for
	for (const int i : m_aOrder) {
		const RigBone& bone = m_aBones[i];
		// What a bone without a carrier hangs on: the origin, unturned and unstretched, so that
		// its "at" is a place in the figure itself.
		static const Hinge floor;
		const Hinge& on = bone.iOn < 0 ? floor : aHinges[bone.iOn];
		const RigPoint carrier = bone.iOn < 0 ? RigPoint{} : m_aBones[bone.iOn].pivot;
		const bool bFromJoint = bone.iOn >= 0 && !m_aBones[bone.iOn].bSeen;
		Hinge& hinge = aHinges[i];
		RigPose& pose = aPoses[i];

		RigPoint shift{Value(i, RigValue::X), Value(i, RigValue::Y)};
		hinge.fTurn = on.fTurn + bone.fTurn + Value(i, RigValue::Turn);
		// A reaching end doesn't inherit the turn of its carrier, so a foot keeps its angle to the
		// floor however the leg bends. Its X and Y have gone into the limb's target and must not
		// count twice.
		if (bone.iReach && !m_aLimbs.empty()) {
			shift = {}; // the limb has been bent there
			hinge.fTurn = bone.fTurn + Value(i, RigValue::Turn);
		}
		if (!std::isnan(aBent[i]))
			hinge.fTurn = aBent[i];
		hinge.place = on.place + Turned((bone.at - carrier + shift) * on.scale, on.fTurn);

		for (const Limb& limb : m_aLimbs)
			if (limb.iUpper == i) {
				// From the upper pivot to where the end should be: its place at rest plus its own
				// shift in this frame.
				const RigPoint to = limb.rest +
									RigPoint{Value(limb.iEnd, RigValue::X), Value(limb.iEnd, RigValue::Y)} -
									hinge.place;
				const double a = limb.fUpper, b = limb.fLower;
				// Keeps the reach just short of stretched out and folded up, so that the three
				// sides still form a triangle. A target too far away is pointed at but not
				// reached.
				const double c = std::clamp(Length(to), std::abs(a - b) + 0.01, a + b - 0.01);
				// The law of cosines gives the angle at the upper pivot, then the one at the knee.
				// With a = b = 100 and c = 173.2 they are 30 and 120. For a target at heading 90
				// and iWay 1, the upper bone heads for 60 and the lower one for 120.
				const double fBend =
					std::acos(std::clamp((a * a + c * c - b * b) / (2 * a * c), -1.0, 1.0)) * kfDegrees;
				const double fKnee =
					std::acos(std::clamp((a * a + b * b - c * c) / (2 * a * b), -1.0, 1.0)) * kfDegrees;
				const int iWay = m_aBones[limb.iEnd].iReach;
				const double fUpper = Heading(to) - iWay * fBend;
				const double fLower = fUpper + iWay * (180 - fKnee);
				// The pictures aren't drawn pointing along heading 0, so the direction from joint
				// to joint in the unturned picture is taken off.
				hinge.fTurn = fUpper - Heading(m_aBones[limb.iLower].at - bone.pivot);
				aBent[limb.iLower] = fLower - Heading(m_aBones[limb.iEnd].at - m_aBones[limb.iLower].pivot);
			}

		pose.scale = {Value(i, RigValue::ScaleX), Value(i, RigValue::ScaleY)};
		// Only a joint hands its stretching and alpha on to what it carries. On a seen bone that
		// is stretched, the carried picture moves with the stretching but keeps its own size.
		if (bFromJoint)
			pose.scale = pose.scale * on.scale;
		hinge.scale = pose.scale;
		pose.fTurn = hinge.fTurn;
		pose.fAlpha =
			std::clamp(Value(i, RigValue::Alpha) * (bFromJoint ? aPoses[bone.iOn].fAlpha : 1), 0.0, 1.0);
		// The pivot is what stays put in a turn, so the registration point is found from it,
		// stretched first and turned after that.
		pose.place = hinge.place - Turned((bone.pivot - bone.registration) * pose.scale, pose.fTurn);
	}
	return aPoses;
}
