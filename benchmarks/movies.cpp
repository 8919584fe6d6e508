#include "benchmarks/Bench.h"
#include "core/Context.h"
#include "core/Json.h"
#include "engine/gfx/Painter.h"
#include "frondel/Movie.h"

namespace bench {

namespace {

using namespace frondel;

constexpr int MOVIES = 300, LAYERS = 10;

/// A movie of ten layers, each always on its way between key frames.
Value library() {
    Value::List layers;
    for (int layer = 0; layer < LAYERS; ++layer) {
        Value::List keyframes;
        for (int key = 0; key < 6; ++key)
            keyframes.push_back(Value::record({{"index", 20 * key},
                                               {"duration", 20},
                                               {"ref", "a"},
                                               {"loc", Value::List{10 * key, 7 * layer}},
                                               {"skew", Value::List{0.1 * key, 0.1 * key}},
                                               {"ease", 0.5}}));
        layers.push_back(Value::record({{"name", "layer"}, {"keyframes", std::move(keyframes)}}));
    }
    const Value texture = Value::record({{"symbol", "a"},
                                         {"rect", Value::List{0, 0, 9, 9}},
                                         {"origin", Value::List{0, 0}},
                                         {"tint_color", 0}});
    const Value atlas = Value::record({{"file", "a.png"}, {"textures", Value::List{texture}}});
    const Value group = Value::record({{"scaleFactor", 1}, {"atlases", Value::List{atlas}}});
    const Value movie = Value::record({{"id", "m"}, {"layers", std::move(layers)}});
    return Value::record({{"frameRate", 60},
                          {"md5", ""},
                          {"movies", Value::List{movie}},
                          {"textureGroups", Value::List{group}}});
}

}  // namespace

void movies() {
    const auto page = core::make<engine::TexturePage>(64, 64);
    const auto atlas = core::make<engine::Atlas>(
        page, R"(<TextureAtlas><SubTexture name="a" x="0" y="0" width="10" height="10"/></TextureAtlas>)");
    const auto made = core::make<LibraryFrondel>(LibraryMold::fromJSON(library()), atlas.get(), 1);
    const auto clock = core::make<engine::Clock>();
    const auto root = core::make<engine::Group>();
    for (int i = 0; i < MOVIES; ++i) clock->add(root->addChild(made->createMovie("m")));
    engine::Painter painter;
    long before = 0;
    int frame = 0;
    print("movies",
          median(200,
                 [&] {
                     if (++frame == 100) before = allocations();
                     clock->advanceTime(1.0 / 60);
                     if (frame == 200) before = allocations() - before;
                 }),
          "ms");
    print("movies.allocations", static_cast<double>(before) / 100, "a frame");
    print("movies.paint",
          median(200,
                 [&] {
                     clock->advanceTime(1.0 / 60);
                     painter.paint(*root);
                 }),
          "ms");
}

}  // namespace bench
