/*
 * Times drawing the stage against submitting stored vertices. Every image goes on the stage and is
 * also rendered once into a painter. Each iteration then moves all images and draws the stage, and
 * after that submits the painter's unchanged contents. The screen is opened before the benchmarks
 * run, since both sides draw to it.
 */
#include <benchmark/benchmark.h>

#include <SDL.h>

#include "Ratio.h"
#include "platform/Common.h"
#include "platform/display/Image.h"
#include "platform/display/Screen.h"
#include "platform/display/Stage.h"

using namespace display;

namespace {
constexpr int kiSprites = 20000;

Ref<Texture> SmallPicture()
{
	Texture sheet(New<Pixels>(256, 256, true, 0xFFE9708A));
	return New<Texture>(sheet, Rectangle{16, 16, 4, 4});
}

void Move(Image& image, int i, double t)
{
	// Rows of 1000 over a height of 600: at t = 0, image 1234 stands at x = 20 + 234 = 254 and y =
	// 20 + 37.02 = 57.02.
	image.setPosition(20 + i % 1000 + t * 0.01, 20 + i * 600.0 / kiSprites + t * 0.01);
	image.setRotation(i + t * 0.1);
}
} // namespace

// 20,000 sprites through the display tree, each moved and turned in every frame, against handing the renderer
// the same vertices, made beforehand. At most 1.5 times as long.
static void DisplayTree(benchmark::State& state)
{
	Ref<Texture> texture = SmallPicture();
	Stage* pStage = Stage::Reload();
	pStage->setSize(Screen::Width(), Screen::Height());
	std::vector<Ref<Image>> aImages;
	Painter painter;
	for (int i = 0; i < kiSprites; ++i) {
		pStage->addChild(aImages.emplace_back(New<Image>(texture)));
		Move(*aImages[i], i, 0);
		// Taken at t = 0 and not repeated, so the renderer's side bears no cost of moving.
		aImages[i]->render(painter, {}, 1, true);
	}
	FrameTimes treeTimes, rendererTimes;
	double t = 0;
	for (auto _ : state) {
		t += 1;
		treeTimes.Add([&] {
			for (int i = 0; i < kiSprites; ++i)
				Move(*aImages[i], i, t);
			Screen::Draw();
		});
		rendererTimes.Add([&] {
			SDL_RenderClear(Screen::Renderer());
			painter.submit(Screen::Renderer());
			SDL_RenderPresent(Screen::Renderer());
		});
	}
	ReportRatio(state, "tree", treeTimes, "renderer", rendererTimes);
	Stage::Destroy();
}
BENCHMARK(DisplayTree)->Unit(benchmark::kMillisecond)->Iterations(200);

int main(int argc, char** argv)
{
	if (!Screen::Open(1136, 640, false))
		return 1;
	benchmark::Initialize(&argc, argv);
	benchmark::RunSpecifiedBenchmarks();
	Singles::DestroyAll();
	Screen::Close();
}
