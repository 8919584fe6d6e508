#include "tools/player/ContactSheet.h"

#include "core/Context.h"
#include "engine/gfx/Renderer.h"
#include "engine/scene/Group.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"

namespace player {

namespace {

using namespace engine;

constexpr int COLUMNS = 6, CELL_WIDTH = 324, CELL_GAP = 6, CAPTION_HEIGHT = 28;  // pixels

Group* createCell(const Bitmap& picture, std::string_view words) {
    Group* cell = make<Group>();
    TexturePage* page = make<TexturePage>(picture.width, picture.height);
    page->write(picture);
    cell->addChild(make<Image>(make<Texture>(page)))->setY(CAPTION_HEIGHT);
    TextField* caption = cell->addChild(make<TextField>(words, TextFormat{.size = 17}));
    caption->wrapIn(CELL_WIDTH, CAPTION_HEIGHT, TextField::Fit::TEXT_TO_BOX);
    return cell;
}

}  // namespace

void ContactSheet::add(const Bitmap& picture, std::string caption) {
    _cells.push_back(
        {scaled(picture, CELL_WIDTH, CELL_WIDTH * picture.height / picture.width), std::move(caption)});
}

Bitmap ContactSheet::draw() const {
    int tallest = 0;
    for (const Cell& cell : _cells) tallest = std::max(tallest, cell.picture.height);
    const int across = CELL_WIDTH + CELL_GAP, down = CAPTION_HEIGHT + tallest + CELL_GAP;
    const int width = std::min(count(), COLUMNS) * across, height = (count() + COLUMNS - 1) / COLUMNS * down;

    Group* sheet = make<Group>();
    sheet->addChild(make<Quad>(width, height, 0x202430));
    for (int i = 0; i < count(); ++i)
        sheet->addChild(createCell(_cells[i].picture, _cells[i].caption))
            ->setPosition(i % COLUMNS * across + CELL_GAP / 2, i / COLUMNS * down);
    Painter painter;
    painter.paint(*sheet);
    return global<Renderer>()->drawToBitmap(painter, {width, height, 1});
}

}  // namespace player
