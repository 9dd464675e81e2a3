#include "pack/Sounds.h"

#include <memory>

#include <lame/lame.h>

#include "pack/Score.h"
#include "pack/Synth.h"
#include "pack/Work.h"

namespace {

constexpr int kiKilobits = 80;
// Raised whenever the same score sounds differently, so that all sounds are made again.
constexpr const char* ksVersion = "2";

std::string ToMp3(const std::vector<float>& aSamples)
{
	const std::unique_ptr<lame_global_flags, int (*)(lame_global_flags*)> lame(lame_init(), lame_close);
	lame_set_num_channels(lame.get(), 1);
	lame_set_in_samplerate(lame.get(), kiSampleRate);
	lame_set_out_samplerate(lame.get(), kiSampleRate);
	lame_set_brate(lame.get(), kiKilobits);
	lame_set_quality(lame.get(), 2);
	std::string sBytes(aSamples.size() * 5 / 4 + 16384, '\0');
	auto* pBytes = reinterpret_cast<unsigned char*>(sBytes.data());
	if (lame_init_params(lame.get()) < 0)
		throw Fault("no MP3 can be made");
	int iLength = lame_encode_buffer_ieee_float(lame.get(), aSamples.data(), aSamples.data(),
												int(aSamples.size()), pBytes, int(sBytes.size()));
	if (iLength >= 0)
		iLength += lame_encode_flush(lame.get(), pBytes + iLength, int(sBytes.size()) - iLength);
	if (iLength < 0)
		throw Fault("the sound cannot be written as MP3");
	sBytes.resize(iLength);
	// The first frame tells players where the sound itself begins and ends, so that loops have no gap.
	lame_get_lametag_frame(lame.get(), pBytes, sBytes.size());
	return sBytes;
}

} // namespace

void MakeSounds(const std::filesystem::path& folder, Folder& tree)
{
	auto aScores = ReadScores(folder);
	ForEach(aScores.size(), [&](size_t i) {
		const std::string sPath = "sounds/" + aScores[i].sName + ".mp3";
		const Digest from = aScores[i].from.Add(ksVersion);
		if (!tree.Holds(sPath, from))
			tree.Write(sPath, from, ToMp3(Play(aScores[i])));
	});
}
