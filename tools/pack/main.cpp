/*
 * Chooses by the words of the command line between showing pictures, previewing an animation and
 * packing. Exceptions end up here as a line on the error stream. The exit code is 0 for success, 1
 * for a fault and 2 for a wrong call.
 */
#include <iostream>
#include <vector>

#include "pack/Look.h"
#include "pack/Packer.h"
#include "pack/RigPreview.h"

namespace {

constexpr const char* ksUsage = R"(pack SOURCE WORK INSTALL
    Makes the game's packs from content/: the data tree in WORK/tree, the packs in INSTALL.
pack --look LIST.xml OUT.png
pack --look DRAWING.svg OUT.png [parameter=value ...]
    Shows all pictures of a list, or one drawing.
pack --pose SKELETON.xml ANIMATION OUT.png
    Shows an animation of a figure as a film strip.
)";

} // namespace

int main(int argc, char** argv)
{
	const std::vector<std::string> aWords(argv + 1, argv + argc);
	try {
		// Asked before the plain three words, since "--look LIST.xml OUT.png" is three words too
		// and would be packed.
		if (aWords.size() >= 3 && aWords[0] == "--look") {
			Parameters aValues;
			for (size_t i = 3; i < aWords.size(); ++i) {
				// Only the first sign splits: "a=b=c" sets a to "b=c". A parameter given twice
				// keeps its last value.
				const size_t iEquals = aWords[i].find('=');
				if (iEquals == std::string::npos)
					throw Fault("\"" + aWords[i] + "\" isn't parameter=value");
				aValues[aWords[i].substr(0, iEquals)] = aWords[i].substr(iEquals + 1);
			}
			Look(aWords[1], aWords[2], aValues);
		} else if (aWords.size() == 4 && aWords[0] == "--pose")
			PreviewRig(aWords[1], aWords[2], aWords[3]);
		else if (aWords.size() == 3)
			Pack(aWords[0], aWords[1], aWords[2]);
		else {
			std::cerr << ksUsage;
			return 2;
		}
	} catch (const std::exception& fault) {
		std::cerr << fault.what() << "\n";
		return 1;
	}
	return 0;
}
