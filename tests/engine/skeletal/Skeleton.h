#pragma once

#include <gtest/gtest.h>

#include "engine/skeletal/SkeletalAnimationManager.h"
#include "platform/files/Xml.h"

// A skeleton of two bones for the tests, known as "Test": an arm that is there on frames 2, 3 and 6 only, and
// a body that moves one point to the right with each of its ten frames.
inline SkeletalAnimationContainer* TestSkeleton(double fScale = 1)
{
	Xml sheets = Xml::Parse(R"(<Textures>
		<TextureSheet><Texture name="body" zIndex="1" registrationPointX="40" width="100" height="60"/></TextureSheet>
		<TextureSheet><Texture name="arm" zIndex="0" width="10" height="10"/></TextureSheet></Textures>)");
	std::string sMove;
	for (int i = 0; i < 10; ++i)
		sMove += "<Frame index=\"" + std::to_string(i) + "\" x=\"" + std::to_string(i) + "\" y=\"0\"/>";
	std::string sAnimations = R"(<Animations><Animation name="WAVE" frameCount="10">
			<Part name="arm"><Frame index="2" x="10" y="20"/><Frame index="3" rotation="45"/>
				<Frame index="6" x="1" y="1" rotation="90" scaleX="2" alpha="0.5"/></Part>
			<Part name="body">)" +
							  sMove +
							  R"(</Part><Part name="tail"><Frame index="0"/></Part></Animation>
		<Animation name="REST" frameCount="10"><Part name="body">)" +
							  sMove + "</Part></Animation></Animations>";
	return SkeletalAnimationManager::Instance()->AddAnimationContainer("Test", sheets,
																	   Xml::Parse(sAnimations), fScale);
}
