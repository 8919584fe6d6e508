#include "tools/player/MovieStrip.h"

#include "core/Error.h"
#include "core/Text.h"
#include "engine/assets/AssetFile.h"
#include "engine/assets/AssetManager.h"
#include "engine/text/TextField.h"

namespace player {

namespace {

using namespace engine;

constexpr int WIDTH = 1500, GAP = 4;  // pixels
constexpr int USUAL_FRAMES = 12;
constexpr double AIR = 20;  // design units
constexpr uint32_t NIGHT = 0x2B4A90;

/// What tools/content/strip has made goes before what was downloaded, and that before what is installed.
std::string placeEndingIn(const std::string& end) {
    const std::string storage = global<platform::Files>()->storageUrl();
    for (const std::string& folder : {storage + "strips", storage + "assetbundles", std::string("assets")})
        for (const AssetFile& file : findAssets(folder))
            if (file.place.ends_with(end))
                return file.root == platform::Root::STORAGE ? storage + file.place : file.place;
    throw Error(join("No file of the game ends in ", end));
}

void load(AssetManager& assets, const std::string& end, Player& player) {
    assets.enqueue(placeEndingIn(end));
    assets.load({});
    while (assets.isLoading()) player.wait(Player::FRAME);
}

std::string lines(const std::vector<std::string>& names) {
    std::string all;
    for (const std::string& name : names) all += join("\n  ", name);
    return all;
}

void paste(const Bitmap& part, Bitmap& whole, int x, int y) {
    for (int row = 0; row < part.height; ++row)
        std::copy_n(part.at(0, row), 4 * part.width, whole.at(x, y + row));
}

}  // namespace

MovieStrip::MovieStrip(Player& player, std::string_view library, std::string_view movie) : _movie(movie) {
    const Ref<AssetManager> assets = make<AssetManager>();
    load(*assets, join("/", library, ".json"), player);
    const Value* description = assets->object(library);
    if (!description) throw Error(join("The library ", library, " can't be read"));
    const std::string picture =
        (*description)["textureGroups"][size_t{0}]["atlases"][size_t{0}]["file"].text();
    load(*assets, join("/4x/", picture), player);
    frondel::LibraryLoaderSeparetly::loadLibrary(
        description, assets->atlas(picture.substr(0, picture.rfind('.'))),
        always([this](Object*, const Ref<frondel::LibraryFrondel>& built) { _library = built; }));
    _frameRate = (*description)["frameRate"].real();

    if (_library->containsStaticMovie(movie)) return;
    if (!_library->containsAnimation(movie) && !_library->containsSampleMovie(movie))
        throw Error(join("No movie \"", movie, "\" in ", library, ". There are:",
                         lines(_library->movieSymbols()), lines(_library->staticMovieSymbols())));
    if (const auto* timeline = dynamic_cast<frondel::Timeline*>(playedTo(0))) _length = timeline->numFrames();
}

Node* MovieStrip::playedTo(int frame) const {
    if (frame < 0 || frame >= _length) throw Error(join(_movie, " has the frames 0 to ", _length - 1));
    Node* movie = _library->createDisplayObject(_movie);
    if (auto* timeline = dynamic_cast<frondel::Timeline*>(movie))
        for (int passed = 0; passed < frame; ++passed) timeline->advanceTime(1 / _frameRate);
    return movie;
}

Bitmap MovieStrip::draw(std::vector<int> frames, std::optional<Rectangle> view) const {
    if (frames.empty())
        for (int frame = 0; frame < _length; frame += (_length + USUAL_FRAMES - 1) / USUAL_FRAMES)
            frames.push_back(frame);
    if (!view) view = coveredBy(frames);
    const int count = static_cast<int>(frames.size());
    const int columns = std::min(count, view->width < 1.2 * view->height ? 6 : 4);
    const int width = WIDTH / std::max(2, columns);

    std::vector<Bitmap> cells;
    for (const int frame : frames) cells.push_back(drawFrame(frame, *view, width - GAP));
    const int height = cells.front().height + GAP;
    Bitmap strip{columns * width, (count + columns - 1) / columns * height};
    std::ranges::fill(strip.pixels, 255);
    for (int i = 0; i < count; ++i)
        paste(cells[i], strip, i % columns * width + GAP / 2, i / columns * height + GAP / 2);
    return strip;
}

Rectangle MovieStrip::coveredBy(const std::vector<int>& frames) const {
    Bounds bounds;
    for (const int frame : frames) playedTo(frame)->addBounds(bounds, {});
    const Rectangle box = bounds.rectangle();
    return {box.x - AIR, box.y - AIR, box.width + 2 * AIR, box.height + 2 * AIR};
}

Bitmap MovieStrip::drawFrame(int frame, const Rectangle& view, int width) const {
    const double scale = width / view.width;
    const int height = static_cast<int>(std::ceil(view.height * scale));
    Group* cell = make<Group>();
    cell->addChild(make<Quad>(width, height, NIGHT));
    Node* movie = cell->addChild(playedTo(frame));
    movie->setPivot(view.x, view.y);
    movie->setScale(scale);
    cell->addChild(make<TextField>(join(frame), TextFormat{.size = 16, .isBold = true}))->setPosition(4, 2);

    Painter painter;
    painter.paint(*cell);
    return global<Renderer>()->drawToBitmap(painter, {width, height, 1});
}

}  // namespace player
