/*
 * Draws two heavy scenes with the engine alone, without the game: a level under a dialog, and 500
 * texts that change in every frame. Level builds its tree of pictures, texts and movies once;
 * after that a frame moves the clock, paints the tree into a Painter and hands that to the
 * Renderer. Both scenes use the Renderer and the window that are current when they are called. At
 * the end the number of pictures painted goes to sdl for comparison.
 */
#include <SDL.h>
#include <fstream>
#include <sstream>

#include "benchmarks/Bench.h"
#include "core/Context.h"
#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"
#include "engine/gfx/Renderer.h"
#include "engine/text/TextField.h"
#include "frondel/Movie.h"

namespace bench {

namespace {

using namespace engine;

constexpr int WIDTH = 1080, HEIGHT = 1920, CELLS = 9;
// Scenes are laid out 1536 units wide and scaled to the window: 1080 / 1536 is about 0.7, which
// makes the window some 2730 units high.
constexpr double CELL = 148, SCALE = WIDTH / 1536.0;

// The path is relative, so the working directory must be the one that holds content.
std::string read(const std::string& file) {
    std::ifstream stream("content/made/assets/" + file, std::ios::binary);
    if (!stream) throw Error(join("No ", file, ": start the benchmark by ./bench"));
    // Writing to a temporary stream gives back the stringstream itself, so str() can be called on
    // the result.
    return (std::stringstream() << stream.rdbuf()).str();
}

Ref<Atlas> atlasOf(const std::string& name) {
    Bitmap picture = decodePicture(read("4x/" + name + ".png")).value();
    // The page gets its size before the picture is moved into it.
    const auto page = make<TexturePage>(picture.width, picture.height);
    page->write(std::move(picture));
    return make<Atlas>(page, read("4x/" + name + ".xml"));
}

void addFont(const Atlas& atlas, const std::string& name) {
    singleton<FontRegistry>()->add(name,
                                   make<BitmapFont>(atlas.texture(name), read("fonts/" + name + ".xml")));
}

/// What a player sees in the middle of a level, with a dialog over it.
class Level {
public:
    // Later children lie over earlier ones, so the dialog comes last.
    Level() {
        addFont(*_ui, "du_dud_main");
        addFont(*_common, "gameplay");
        drawBoard();
        drawPanel();
        drawDialog();
    }

    void play() { _clock->advanceTime(1.0 / 60); }

    void draw() {
        _painter.paint(*_root);
        global<Renderer>()->draw(_painter, {WIDTH, HEIGHT, SCALE});
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    }

    size_t calls() const { return _painter.calls().size(); }
    // Each picture has four corners. Both counts are those of the last paint, so they need a draw
    // before them.
    size_t pictures() const { return _painter.vertices().size() / 4; }

private:
    // The root owns the new image; the pointer is for changes such as the size of the dialog's
    // shade.
    Node* add(const Atlas& atlas, std::string_view picture, double x, double y) {
        Image* image = _root->addChild(make<Image>(atlas.texture(picture)));
        image->setPosition(x, y);
        return image;
    }

    void write(const std::string& font, const std::string& words, double size, double x, double y) {
        TextField* text = _root->addChild(make<TextField>(words, TextFormat{.font = font, .size = size}));
        text->setPosition(x, y);
    }

    void drawBoard() {
        // Column and row come from one index: 40 is column 4 and row 4, at x 692 and y 1192. The
        // backs go in before any tile, so that none covers a neighbour's picture.
        for (int i = 0; i < CELLS * CELLS; ++i)
            add(*_common, "bg_tile_1", 100 + i % CELLS * CELL, 600 + i / CELLS * CELL);
        for (int i = 0; i < CELLS * CELLS; ++i) {
            const double x = 100 + i % CELLS * CELL, y = 600 + i / CELLS * CELL;
            // Indices 0, 8, 16 and so on to 80 become bombs, eleven in all; the other 70 cells
            // share seven pictures of tiles.
            if (i % 8 != 0) {
                add(*_common, join("tile", i % 7 + 1), x, y);
                continue;
            }
            frondel::Movie* bomb = _root->addChild(_library->createMovie("new_bomb1_idle"));
            // The movie is placed by the middle of its cell, the images by their corner. Without
            // the clock it would stand still.
            bomb->setPosition(x + CELL / 2, y + CELL / 2);
            _clock->add(bomb);
        }
    }

    void drawPanel() {
        add(*_common, "moveBack", 40, 0);
        add(*_common, "TaskBack_c1", 500, 0);
        for (int goal = 0; goal < 4; ++goal) add(*_common, join("tile", goal + 1), 520 + 160 * goal, 20);
        for (int goal = 0; goal < 10; ++goal)
            write("gameplay", std::to_string(7 * goal), 52, 520 + 90 * goal, 190);
        for (int booster = 0; booster < 4; ++booster) add(*_ui, "btn_boosters_bg", 200 + 280 * booster, 2200);
        for (int booster = 0; booster < 3; ++booster)
            add(*_ui, join("bomb", booster + 1), 220 + 280 * booster, 2220);
        for (int booster = 0; booster < 6; ++booster)
            write("du_dud_main", "x3", 48, 300 + 180 * booster, 2380);
    }

    void drawDialog() {
        Node* shade = add(*_ui, "blackBackReal", 0, 0);
        // Covers the whole window in the scene's units.
        shade->setSize(1536, 2730);
        shade->setAlpha(0.5);
        add(*_ui, "ui_popUp_bgMc", 230, 900);
        for (int line = 0; line < 4; ++line)
            write("du_dud_main", "Out of moves already?", 70, 400, 1000 + 90 * line);
    }

    // Members are made in this order: the library takes the atlas, and the constructor draws with
    // all of them.
    Ref<Atlas> _common = atlasOf("common"), _ui = atlasOf("ui");
    Ref<frondel::LibraryFrondel> _library = make<frondel::LibraryFrondel>(
        frondel::LibraryMold::fromJSON(parseJson(read("game/library.json")).value()), _common.get(), 1);
    Ref<Group> _root = make<Group>();
    Ref<Clock> _clock = make<Clock>();
    Painter _painter;
};

}  // namespace

void level() {
    Level level;
    // Holds the count of allocations first and their difference later. median calls the frame 220
    // times with its warm-up, so both moments come.
    long before = 0;
    int frame = 0;
    const double time = median(200, [&] {
        if (++frame == 100) before = allocations();
        level.play();
        level.draw();
        if (frame == 200) before = allocations() - before;
    });
    print("scene", time, "ms");
    sdl("scene", level.pictures(), time);
    print("scene.calls", static_cast<double>(level.calls()), "calls");
    print("scene.allocations", static_cast<double>(before) / 100, "a frame");
}

void texts() {
    constexpr int TEXTS = 500;
    const auto ui = atlasOf("ui");
    addFont(*ui, "du_dud_main");
    const auto root = make<Group>();
    std::vector<TextField*> fields;
    for (int i = 0; i < TEXTS; ++i) {
        fields.push_back(root->addChild(make<TextField>("", TextFormat{.font = "du_dud_main", .size = 48})));
        // Five columns and a hundred rows, the last at 99 * 27 = 2673, still inside the window.
        fields.back()->setPosition(i % 5 * 300, i / 5 * 27);
    }
    Painter painter;
    int frame = 0;
    char words[] = "Score 00000000";
    const double time = median(200, [&] {
        ++frame;
        for (int i = 0; i < TEXTS; ++i) {
            // Writes the number from its last digit leftwards over the eight zeros: 7919 becomes
            // "Score 00007919". A field's number grows by 7919 with every frame, so no text stays
            // the same, and the greatest, 1742679, fits.
            for (int digit = 13, rest = frame * 7919 + i; digit > 5; --digit, rest /= 10)
                words[digit] = static_cast<char>('0' + rest % 10);
            fields[i]->setText(words);
        }
        painter.paint(*root);
        global<Renderer>()->draw(painter, {WIDTH, HEIGHT, SCALE});
        SDL_GL_SwapWindow(SDL_GL_GetCurrentWindow());
    });
    print("texts", time, "ms");
    sdl("texts", painter.vertices().size() / 4, time);
}

}  // namespace bench
