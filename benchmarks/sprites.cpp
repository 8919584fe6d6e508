#include <SDL.h>

#include "benchmarks/Bench.h"
#include "core/Context.h"
#include "engine/gfx/Renderer.h"
#include "engine/scene/Group.h"
#include "engine/scene/Mesh.h"

namespace bench {

namespace {

using namespace engine;

constexpr int IMAGES = 10'000, SIZE = 16, ATLAS = 512;

struct Crowd {
    Ref<Group> root = make<Group>();
    std::vector<Image*> images;
    Painter painter;

    Crowd() {
        const auto page = make<TexturePage>(ATLAS, ATLAS);
        page->write(Bitmap(ATLAS, ATLAS));
        for (int i = 0; i < IMAGES; ++i) {
            const double x = i % (ATLAS / SIZE) * SIZE, y = i / (ATLAS / SIZE) % (ATLAS / SIZE) * SIZE;
            images.push_back(root->addChild(make<Image>(make<Texture>(page, Rectangle{x, y, SIZE, SIZE}))));
            images.back()->setPivot(SIZE / 2, SIZE / 2);
        }
    }

    void draw() {
        painter.paint(*root);
        global<Renderer>()->draw(painter, {1080, 1920, 1});
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    }
};

}  // namespace

void sprites() {
    Crowd crowd;
    int frame = 0;
    const double time = median(200, [&] {
        ++frame;
        for (int i = 0; i < IMAGES; ++i) {
            crowd.images[i]->setPosition((i * 7 + frame) % 1080, (i * 13 + frame) % 1920);
            crowd.images[i]->setRotation((i + frame) * 0.01);
        }
        crowd.draw();
    });
    print("sprites", time, "ms");
    print("sprites.calls", static_cast<double>(crowd.painter.calls().size()), "calls");
    sdl("sprites", IMAGES, time, 0.57);
}

void still() {
    Crowd crowd;
    crowd.draw();
    int frame = 0;
    long before = 0;
    const double time = median(200, [&] {
        if (++frame == 100) before = allocations();
        crowd.images[IMAGES / 2]->setX(frame);
        crowd.draw();
        if (frame == 200) before = allocations() - before;
    });
    print("still", time, "ms");
    sdl("still", IMAGES, time);
    print("still.allocations", static_cast<double>(before) / 100, "a frame");
}

void sdl(const std::string& scene, size_t images, double ours, double turn) {
    SDL_GLContext context = SDL_GL_GetCurrentContext();
    SDL_Window* own = SDL_GL_GetCurrentWindow();
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    SDL_Window* window = SDL_CreateWindow("sdl", 0, 0, 1080, 1920, SDL_WINDOW_OPENGL);
    SDL_Renderer* renderer = SDL_CreateRenderer(window, -1, 0);
    SDL_Texture* atlas =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, ATLAS, ATLAS);
    SDL_SetTextureBlendMode(atlas, SDL_BLENDMODE_BLEND);
    int frame = 0;
    const double time = median(200, [&] {
        ++frame;
        SDL_RenderClear(renderer);
        for (int i = 0; i < static_cast<int>(images); ++i) {
            const SDL_Rect part{i % (ATLAS / SIZE) * SIZE, i / (ATLAS / SIZE) % (ATLAS / SIZE) * SIZE, SIZE,
                                SIZE};
            const SDL_FRect place{static_cast<float>((i * 7 + frame) % 1080),
                                  static_cast<float>((i * 13 + frame) % 1920), SIZE, SIZE};
            SDL_RenderCopyExF(renderer, atlas, &part, &place, (i + frame) * turn, nullptr, SDL_FLIP_NONE);
        }
        SDL_RenderPresent(renderer);
    });
    print(scene + ".sdl", ours / time, "x");
    print(scene + ".sdl.time", time, "ms");
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
    SDL_GL_MakeCurrent(own, context);
}

}  // namespace bench
