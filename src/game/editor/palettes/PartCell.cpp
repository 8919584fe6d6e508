/*
 * Draws a palette cell: a frame that can be tapped, the tool's picture fitted into its middle, a
 * letter if the tool has one, and a selector that shows the mark. The pieces are put together in
 * additionAct, not in the constructor.
 */
#include "game/editor/palettes/PartCell.h"

#include "frondel/Movie.h"
#include "game/app/Application.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/Controller.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/QuickSprite.h"
#include "game/names/editor.h"

namespace game {

namespace {

constexpr double SIZE = 84, PICTURE = 72;

Node* drawFace(const Tool::Face& face) {
    QuickSprite* sprite = make<QuickSprite>();
    sprite->setDefaultResources(face.isEditors ? Controller::editorAtlas() : app()->commonAtlas.get(),
                                app()->gameLib);
    if (auto* movie = dynamic_cast<Movie*>(sprite->drawGraphics(face.picture))) movie->stop();
    sprite->rotate(face.rotation);
    // Measured before the upper picture is drawn, so size and middle follow the main one alone.
    const Rectangle drawn = sprite->bounds(sprite);
    const Point middle{drawn.x + drawn.width / 2, drawn.y + drawn.height / 2};
    if (!face.above.empty()) {
        sprite->drawGraphics(face.above);
        sprite->align()->setScale(0.75)->move(static_cast<int>(middle.x), static_cast<int>(middle.y));
    }
    Node* node = sprite;
    node->setPivot(middle.x, middle.y);
    // The longer side becomes 72: a picture of 96 by 48 is scaled by 0.75 to 72 by 36.
    node->setScale(PICTURE / std::max(drawn.width, drawn.height));
    node->setPosition(SIZE / 2, SIZE / 2);
    node->setTouchable(false);
    return node;
}

}  // namespace

PartCell::PartCell(const Tool& tool, Point place, TouchFunction onTap)
    : TouchButton(editorArt::frameElement, {}, place, std::move(onTap), Controller::editorAtlas(), false),
      _tool(tool) {}

void PartCell::additionAct() {
    addChild(drawFace(_tool.face));
    if (!_tool.face.sign.empty())
        addChild(makeText(_tool.face.sign, 34, {.x = SIZE - 10, .y = SIZE - 40, .align = Align::END}));
    // setSelected uses this image, so it can be called only from here on.
    _selector = addChild(ImageUtil::createNewImage(Controller::editorAtlas(), editorArt::selector));
    setSelected(false);
}

}  // namespace game
