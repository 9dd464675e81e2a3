/*
 * Turns figures into the two XML texts that the game reads, one with the pictures and one with the
 * keys of all animations. CompileRigs goes through a folder and skips figures whose results are
 * already held for the same input; CompileRig does the work for one. Lengths are divided by the
 * figure's scale on the way out, because the game multiplies them by it. Joints aren't written:
 * their effect is already in the poses that Rig::Pose gives for the seen bones.
 */
#include "pack/RigCompiler.h"

#include <cmath>
#include <cstdio>
#include <sstream>

#include "pack/Work.h"

namespace fs = std::filesystem;

namespace {

// Raised whenever the same figure comes out differently, so that all are made again.
constexpr const char* ksVersion = "1";

// Short, and finer than a screen can show.
void Write(pugi::xml_node node, const char* pName, double f, int iDecimals = 2)
{
	// Rounds, then drops what says nothing: "12.50" becomes "12.5", "3.00" becomes "3" and "-0.00"
	// becomes "0". At least one decimal is needed, since it is the point that protects the zeros
	// of "100.00".
	char aText[32];
	std::snprintf(aText, sizeof aText, "%.*f", iDecimals, f);
	std::string sText = aText;
	sText.erase(sText.find_last_not_of('0') + 1);
	if (sText.ends_with('.'))
		sText.pop_back();
	node.append_attribute(pName) = sText == "-0" ? "0" : sText.c_str();
}

void WriteBones(const Rig& rig, pugi::xml_node root)
{
	auto sheet = root.append_child("TextureSheet");
	sheet.append_attribute("name") = rig.Name().c_str();
	// Counts only the seen bones, so joints leave no gaps in zIndex.
	int iLayer = 0;
	for (size_t i = 0; i < rig.Bones().size(); ++i) {
		const RigBone& bone = rig.Bones()[i];
		if (!bone.bSeen)
			continue;
		// With a measuring bone, all others get the size 0 by 0, so that it alone has an extent.
		const bool bMeasured = rig.Measure() < 0 || rig.Measure() == int(i);
		auto texture = sheet.append_child("Texture");
		texture.append_attribute("name") = bone.sName.c_str();
		texture.append_attribute("zIndex") = iLayer++;
		// A width of 120 at a scale of 0.5 is written as 240.
		Write(texture, "width", bMeasured ? bone.size.x / rig.Scale() : 0);
		Write(texture, "height", bMeasured ? bone.size.y / rig.Scale() : 0);
		Write(texture, "registrationPointX", bone.registration.x / rig.Scale());
		Write(texture, "registrationPointY", bone.registration.y / rig.Scale());
	}
}

void WriteKey(const Rig& rig, const RigPose& pose, int iFrame, pugi::xml_node part)
{
	auto key = part.append_child("Frame");
	key.append_attribute("index") = iFrame;
	Write(key, "x", pose.place.x / rig.Scale());
	Write(key, "y", pose.place.y / rig.Scale());
	// Turn, scale and alpha are left out where they are exactly neutral; x and y stand in each
	// key.
	if (pose.fTurn != 0)
		Write(key, "rotation", pose.fTurn);
	// Four decimals, as a scale multiplies lengths: a step of 0.01 would move the edge of a
	// picture 200 wide by 2.
	if (pose.scale.x != 1)
		Write(key, "scaleX", pose.scale.x, 4);
	if (pose.scale.y != 1)
		Write(key, "scaleY", pose.scale.y, 4);
	if (pose.fAlpha != 1)
		Write(key, "alpha", pose.fAlpha);
}

void WriteAnimation(const Rig& rig, const RigAnimation& animation, pugi::xml_node root)
{
	auto node = root.append_child("Animation");
	node.append_attribute("name") = animation.sName.c_str();
	node.append_attribute("frameCount") = animation.iFrames;
	// Parallel to the bones, with an empty node for each joint; that tests as false below and is
	// passed over.
	std::vector<pugi::xml_node> aParts;
	for (const auto& bone : rig.Bones()) {
		aParts.push_back(bone.bSeen ? node.append_child("Part") : pugi::xml_node());
		if (bone.bSeen)
			aParts.back().append_attribute("name") = bone.sName.c_str();
	}
	// Runs from 0 to iFrames - 1. In a loop, frame iFrames would be frame 0 again.
	for (int iFrame = 0; iFrame < animation.iFrames; ++iFrame) {
		const auto aPoses = rig.Pose(animation, iFrame);
		for (size_t i = 0; i < aPoses.size(); ++i)
			if (aParts[i])
				WriteKey(rig, aPoses[i], iFrame, aParts[i]);
	}
}

std::string Text(const pugi::xml_document& document)
{
	std::ostringstream text;
	document.save(text, "", pugi::format_raw);
	return text.str();
}

} // namespace

CompiledRig CompileRig(const Rig& rig)
{
	pugi::xml_document sheets, animations;
	WriteBones(rig, sheets.append_child("TextureSheets"));
	auto root = animations.append_child("Animations");
	for (const auto& animation : rig.Animations())
		WriteAnimation(rig, animation, root);
	return {Text(sheets), Text(animations)};
}

void CompileRigs(const fs::path& folder, Folder& to)
{
	if (!fs::is_directory(folder))
		return;
	std::vector<fs::path> aFiles;
	// Looks at this folder only, not at those below it.
	for (const auto& entry : fs::directory_iterator(folder))
		if (entry.path().extension() == ".xml")
			aFiles.push_back(entry.path());
	ForEach(aFiles.size(), [&](size_t i) {
		const Source source(aFiles[i]);
		if (source.Root().name() != std::string("Rig"))
			return;
		// The figure that this one is like goes into the digest as well, so that a change there
		// makes this one anew.
		auto from = Digest().Add(ksVersion).Add(ReadFile(aFiles[i]));
		if (const auto like = Rig::LikeWhich(source))
			from.Add(ReadFile(*like));
		const std::string sName = "Animations/" + aFiles[i].stem().string();
		// Asked before the && below, so that both files are asked for even if one isn't held.
		// Unless both are, both are written again.
		const bool bSheets = to.Holds(sName + "_sheets.xml", from);
		if (to.Holds(sName + "_animations.xml", from) && bSheets)
			return;
		const CompiledRig compiled = CompileRig(Rig(source));
		to.Write(sName + "_sheets.xml", from, compiled.sSheets);
		to.Write(sName + "_animations.xml", from, compiled.sAnimations);
	});
}
