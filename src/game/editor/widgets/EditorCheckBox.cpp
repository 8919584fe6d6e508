/*
 * Draws boxes that are lit while they are on, joins them into groups, and ties one to the stored
 * setting for private levels. A tap goes through `onTap`, which turns the state over with
 * `setState` and then sends `changeEvent`; `setState` alone sends nothing. The group relies on
 * that when it switches its other boxes off.
 */
#include "game/editor/widgets/EditorCheckBox.h"

#include "game/app/AppData.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/texts/TextUtil.h"

namespace game {

void EditorCheckBox::build() {
    constexpr double MARGIN = 6, LABEL_X = 56, ROOM = 12;  // a finger needs more than the square
    constexpr uint32_t LIME = 0xB2FF00;
    createContent(nullptr, _place);
    Group* face = make<Group>();
    const BorderedSquareLook look{.color = EditorColors::FILL, .alpha = 0.9};
    face->addChild(make<BorderedSquare>(Point{SIZE, SIZE}, look));
    _mark = face->addChild(make<Quad>(SIZE - 2 * MARGIN, SIZE - 2 * MARGIN, LIME));
    _mark->setPosition(MARGIN, MARGIN);
    _mark->setVisible(_state);
    const TextLook letters{
        .x = LABEL_X, .y = SIZE / 2, .maxWidth = _look.maxWidth, .vertical = Align::CENTER};
    if (!_look.label.empty()) face->addChild(makeText(_look.label, _look.textSize, letters));
    // Measured before the touch area is added, which would itself widen the face. Without a label
    // the width is 42, and the area becomes 66 by 66, starting at -12.
    const double width = face->width();
    face->addChild(makeTouchArea({-ROOM, -ROOM, width + 2 * ROOM, SIZE + 2 * ROOM}));
    addChild(ButtonUtil::createDisplayObjectsButton(face, nullptr, {}, on<&EditorCheckBox::onTap>(this)));
    if (DeviceInfo::isPhoneLong()) content()->setScale(1.2);
}

void EditorCheckBox::onTap() {
    setState(!_state);
    changeEvent.dispatch();
}

// Needs the mark, so it may be called only after `build`.
void EditorCheckBox::setState(bool state) {
    _state = state;
    _mark->setVisible(state);
}

// ---- one of several

void EditorCheckBoxGroup::build() {
    createContent();
    for (const Choice& choice : _choices) {
        // Read before the box joins `_boxes`, so it is the index the box is about to get.
        // `onChanged` and `_chosen` count the same way.
        const int number = static_cast<int>(_boxes.size());
        auto* box = addChild(make<EditorCheckBox>(choice.place, number == _chosen,
                                                  EditorCheckBoxLook{choice.label, _textSize}));
        _boxes.emplace_back(box);
        listen(box->changeEvent, [this, number] { onChanged(number); });
    }
}

// The tapped box has already turned over by now, so only the others are touched. `chosen` is
// therefore right when the number is sent: -1 if the tap put out the lit box.
void EditorCheckBoxGroup::onChanged(int number) {
    for (const auto& box : _boxes)
        if (box != _boxes[number]) box->setState(false);
    changeEvent.dispatch(number);
}

int EditorCheckBoxGroup::chosen() const {
    const auto on = std::ranges::find_if(_boxes, &EditorCheckBox::state);
    return on == _boxes.end() ? -1 : static_cast<int>(on - _boxes.begin());
}

// ---- private levels

PrivateLevelPanel::PrivateLevelPanel(Point place)
    : EditorCheckBox(place, appData()->isPrivateLevels == 1, {"private", 34}) {}

void PrivateLevelPanel::onTap() {
    // The base turns the state over first, so that the new one is stored below.
    EditorCheckBox::onTap();
    appData()->isPrivateLevels = state();
    appData()->write();
}

}  // namespace game
