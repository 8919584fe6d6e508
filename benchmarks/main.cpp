/*
 * Runs the benchmarks named on the command line, or all of them when none is named, and holds the
 * tools they share: the clock, the median, the count of allocations and the printing. main opens a
 * window with an OpenGL ES context, puts a Renderer into a Context and runs the chosen functions
 * inside it. They follow the order of the table, whatever the order of the names.
 */
#include <SDL.h>
#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <ctime>
#include <string_view>

#include "benchmarks/Bench.h"
#include "core/Context.h"
#include "engine/gfx/Renderer.h"

namespace {

long allocated = 0;

}  // namespace

// Replaces the operator for the whole program, libraries that use it included. It must take its
// memory from malloc, as new would call itself.
void* operator new(size_t size) {
    ++allocated;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}
// Memory from malloc must go back through free, in both forms of delete.
void operator delete(void* memory) noexcept { std::free(memory); }
void operator delete(void* memory, size_t) noexcept { std::free(memory); }

namespace bench {

long allocations() { return allocated; }

double workedMilliseconds() {
    timespec time;
    // Counts the processor time of the calling thread, so sleeping and the work of other threads
    // are left out.
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
    return 1000.0 * time.tv_sec + time.tv_nsec / 1e6;
}

double median(int frames, const std::function<void()>& frame) {
    constexpr int WARM_UP = 20;
    std::vector<double> times;
    times.reserve(frames);  // memory asked for while a scene runs is counted as its own
    for (int i = 0; i < frames + WARM_UP; ++i) {
        const double before = workedMilliseconds();
        frame();
        if (i >= WARM_UP) times.push_back(workedMilliseconds() - before);
    }
    // Sorts just as far as the middle needs: of 30 times it is the sixteenth smallest. There must
    // be at least one frame.
    std::ranges::nth_element(times, times.begin() + frames / 2);
    return times[frames / 2];
}

void print(const std::string& name, double value, const std::string& unit) {
    // Three significant digits: 12.3456 is printed as 12.3.
    std::printf("%s %.3g %s\n", name.c_str(), value, unit.c_str());
}

}  // namespace bench

namespace {

struct Measurement {
    std::string_view name;
    void (*run)();
};
constexpr Measurement ALL[] = {
    {"sprites", bench::sprites}, {"still", bench::still},   {"texts", bench::texts},
    {"scene", bench::level},     {"movies", bench::movies}, {"json", bench::json},
    {"saves", bench::saves},     {"sync", bench::sync},     {"album", bench::album},
    {"board", bench::board},     {"map", bench::map},       {"place", bench::place},
    {"levels", bench::levels},   {"offers", bench::offers}, {"screens", bench::screens},
    {"frames", bench::frames},
};  // from "board" on each opens a window of its own

bool isKnown(std::string_view name) {
    return std::ranges::find(ALL, name, &Measurement::name) != std::end(ALL);
}

}  // namespace

int main(int count, char** arguments) {
    const std::vector<std::string_view> asked(arguments + 1, arguments + count);
    // One unknown name is enough to measure nothing.
    if (!std::ranges::all_of(asked, isKnown)) {
        std::fputs("./bench [NAME...] measures everything, or some of these:", stderr);
        // data() can be printed as a C string because the names are whole literals, which end in a
        // zero.
        for (const Measurement& one : ALL) std::fprintf(stderr, " %s", one.name.data());
        std::fputs("\n", stderr);
        return 1;
    }

    SDL_Init(SDL_INIT_VIDEO);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_Window* window = SDL_CreateWindow("bench", 0, 0, 1080, 1920, SDL_WINDOW_OPENGL);
    if (!window || !SDL_GL_CreateContext(window)) {
        std::fprintf(stderr, "No picture to draw to: %s\n", SDL_GetError());
        return 1;
    }
    core::Context context;
    context.enter([&] {
        // Made after the OpenGL context, which is current by now.
        context.set<engine::Renderer>(core::make<engine::Renderer>());
        for (const auto& [name, run] : ALL)
            if (asked.empty() || std::ranges::find(asked, name) != asked.end()) run();
    });
}
