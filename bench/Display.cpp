#include <benchmark/benchmark.h>

#include <SDL.h>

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
	image.setPosition(20 + i % 1000 + t * 0.01, 20 + i * 600.0 / kiSprites + t * 0.01);
	image.setRotation(i + t * 0.1);
}
} // namespace

// What the renderer itself takes for the vertices of 20,000 turned sprites, made beforehand.
static void RendererAlone(benchmark::State& state)
{
	Ref<Texture> texture = SmallPicture();
	Painter painter;
	for (int i = 0; i < kiSprites; ++i) {
		Ref<Image> image = New<Image>(texture);
		Move(*image, i, 0);
		image->render(painter, {}, 1, true);
	}
	for (auto _ : state) {
		SDL_SetRenderDrawColor(Screen::Renderer(), 0, 0, 0, 255);
		SDL_RenderClear(Screen::Renderer());
		painter.submit(Screen::Renderer());
		SDL_RenderPresent(Screen::Renderer());
	}
}
BENCHMARK(RendererAlone)->Unit(benchmark::kMillisecond);

// The same through the display tree, every sprite moved and turned in every frame. At most 1.5 times as long.
static void DisplayTree(benchmark::State& state)
{
	Ref<Texture> texture = SmallPicture();
	Stage* pStage = Stage::Reload();
	std::vector<Ref<Image>> aImages;
	for (int i = 0; i < kiSprites; ++i) {
		aImages.push_back(New<Image>(texture));
		pStage->addChild(aImages.back());
	}
	double t = 0;
	for (auto _ : state) {
		t += 1;
		for (int i = 0; i < kiSprites; ++i)
			Move(*aImages[i], i, t);
		Screen::Draw();
	}
	Stage::Destroy();
}
BENCHMARK(DisplayTree)->Unit(benchmark::kMillisecond);

int main(int argc, char** argv)
{
	if (!Screen::Open(1136, 640, false))
		return 1;
	benchmark::Initialize(&argc, argv);
	benchmark::RunSpecifiedBenchmarks();
	Singles::DestroyAll();
	Screen::Close();
}
