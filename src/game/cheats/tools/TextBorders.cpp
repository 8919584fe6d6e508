/*
 * Lays a faint quad over the box of each text field drawn on the stage and renews them all every
 * 0.2 seconds, so they follow texts that move or change. A singleton holds the one instance, and
 * toggling either makes it or frees it. The quads live in a group on the fps layer, which goes
 * when the controller is destroyed.
 */
#include "game/cheats/tools/TextBorders.h"

#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"

namespace game {

namespace {

constexpr double REDRAW_TIME = 0.2;  // seconds

struct ShownBorders {
    Ref<TextBorders> borders;
};

void addBoxes(const Node* node, Group& boxes) {
    // The group being filled hangs on the stage too, so the walk passes over it, as it does over
    // whatever lies below an undrawn node.
    if (!node->isDrawn() || node == &boxes) return;
    if (dynamic_cast<const TextField*>(node)) {
        const Rectangle box = node->bounds(nullptr);
        Node* quad = boxes.addChild(make<Quad>(box.width, box.height, 0xFF00FF));
        quad->setPosition(box.x, box.y);
        quad->setAlpha(0.25);
    }
    for (const Node* child : node->children()) addBoxes(child, boxes);
}

}  // namespace

void TextBorders::toggle() {
    Ref<TextBorders>& shown = singleton<ShownBorders>()->borders;
    shown = shown ? free(shown) : Ref(make<TextBorders>());
}

bool TextBorders::areShown() { return singleton<ShownBorders>()->borders; }

void TextBorders::build() {
    Controller::build();
    _boxes = app()->layers->fps->addChild(make<Group>());
    _boxes->setTouchable(false);
    every(REDRAW_TIME, on<&TextBorders::draw>(this));
}

void TextBorders::draw() {
    _boxes->removeChildren(Then::DISPOSE);
    addBoxes(global<Display>()->stage(), *_boxes);
}

void TextBorders::destroy() {
    free(_boxes);
    Controller::destroy();
}

}  // namespace game
