/*
 * Builds a panel over a shade from plain quads and text, slides it in from above and lets it leave
 * downwards. Look and buttons are fixed at construction; building turns them into nodes, and a
 * button then either runs its act on the text or closes the window. Both movements share one
 * method, which first drops whatever movement is still under way.
 */
#include "game/cheats/windows/DeveloperWindow.h"

#include "engine/Display.h"
#include "engine/anim/Tween.h"
#include "engine/scene/Mesh.h"
#include "engine/ui/ScrollArea.h"
#include "game/kit/device/DeviceInfo.h"

namespace game {

namespace {

constexpr double PANEL_HEIGHT = 1600, TEXT_TOP = 160, TEXT_MARGIN = 20;
constexpr double BUTTON_WIDTH = 320, BUTTON_HEIGHT = 120, BUTTON_GAP = 30;
constexpr double WINDOW_TIME = 0.5;  // seconds, in and out

}  // namespace

void DeveloperWindow::open() { global<Display>()->overlay()->addChild(this); }

void DeveloperWindow::build() {
    Group::build();
    _shade = addChild(make<Quad>(DeviceInfo::stageWidth(), DeviceInfo::stageHeight(), _look.shade));
    _shade->setAlpha(0);
    _panel = addChild(make<Group>());
    _panel->addChild(make<Quad>(DeviceInfo::stageWidth(), PANEL_HEIGHT, _look.panel));
    // Starts just above the top edge, so that the first slide brings it down into view.
    _panel->setY(-PANEL_HEIGHT);
    addLine(_look.title, 10, 60);
    addLine(_look.subtitle, 100, 40);
    addText();
    // The last button has no gap after it: three take 3 * 350 - 30 = 1020, and the row is centred
    // by that width.
    const double width = static_cast<double>(_buttons.size()) * (BUTTON_WIDTH + BUTTON_GAP) - BUTTON_GAP;
    double x = (DeviceInfo::stageWidth() - width) / 2;
    for (const Button& button : _buttons) {
        addButton(button, x);
        x += BUTTON_WIDTH + BUTTON_GAP;
    }
    slide((DeviceInfo::stageHeight() - PANEL_HEIGHT) / 2, 0.7, "easeOutBack");
}

void DeveloperWindow::addLine(std::string_view text, double y, double size) {
    const auto line = make<TextField>(text, TextFormat{.size = size, .color = _look.letters, .isBold = true});
    line->alignPivot(Align::CENTER, Align::START);
    line->setPosition(DeviceInfo::stageWidth() / 2, y);
    _panel->addChild(line);
}

/// A finger or the wheel scrolls it.
void DeveloperWindow::addText() {
    const double width = DeviceInfo::stageWidth() - 2 * TEXT_MARGIN;
    // 1600 - 160 - 120 - 30 = 1290, so the text ends one gap above the buttons.
    const double height = PANEL_HEIGHT - TEXT_TOP - BUTTON_HEIGHT - BUTTON_GAP;
    auto* area = _panel->addChild(make<ScrollArea>(width, height));
    area->setPosition(TEXT_MARGIN, TEXT_TOP);
    area->setScrolls(false, true);
    _text = area->content()->addChild(make<TextField>(
        _look.text, TextFormat{.size = 34, .horizontal = Align::START, .vertical = Align::START}));
    _text->wrapIn(width, 0, TextField::Fit::BOX_DOWNWARDS);
}

void DeveloperWindow::addButton(const Button& button, double x) {
    Group* face = _panel->addChild(make<Group>());
    face->setName(join("window ", button.label));  // none of the game's is called so
    face->setPosition(x, PANEL_HEIGHT - BUTTON_HEIGHT);
    face->addChild(make<Quad>(BUTTON_WIDTH, BUTTON_HEIGHT, button.color));
    face->addChild(make<TextField>(button.label, TextFormat{.size = 60, .isBold = true}))
        ->wrapIn(BUTTON_WIDTH, BUTTON_HEIGHT, TextField::Fit::TEXT_TO_BOX);
    // The act is copied into the listener, which outlasts this call. Only the end of a touch
    // counts, so one press acts once.
    face->touched().addListener(on(this, [this, act = button.act](Object*, const Touch& touch) {
        if (touch.phase != TouchPhase::ENDED) return;
        if (act)
            act(*_text);
        else
            close();
    }));
}

void DeveloperWindow::slide(double y, double shade, std::string_view easing) {
    Clock* clock = global<Display>()->clock();
    // Tweens of an unfinished slide would go on pulling at the same nodes, as when the window is
    // closed within its first half second.
    for (Node* moved : {_shade.get(), static_cast<Node*>(_panel.get())}) clock->removeTweens(moved);
    clock->tween(_panel, WINDOW_TIME).to(Y, y).ease(easing);
    clock->tween(_shade, WINDOW_TIME).to(ALPHA, shade);
}

void DeveloperWindow::close() {
    // From here on no button answers, so a second press can't start another close and free the
    // window twice.
    setTouchable(false);
    slide(DeviceInfo::stageHeight(), 0, "easeInBack");
    // Waits as long as the slide takes, so the window is gone from sight before it is freed.
    global<Display>()->clock()->delayCall(on(this, [this] { free(this); }), WINDOW_TIME);
}

}  // namespace game
