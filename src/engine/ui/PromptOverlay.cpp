/*
 * Shows a question as a card over a shaded stage, with an optional text field and buttons, and
 * hands the answer to a callback. build() stacks the rows from top to bottom, with `_height`
 * growing as each is added, and then puts the paper behind them. The card is laid out in pixels,
 * and place() scales and positions it on the stage. Buttons, keys and the shade all end in
 * answer(), with the number of the button from 1, or 0 for none.
 */
#include "engine/ui/PromptOverlay.h"

#include "core/Context.h"
#include "core/Text.h"
#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "engine/ui/TextInput.h"
#include "platform/App.h"

namespace engine {

namespace {

// Finds the open overlay on the stage, and begins the names of its buttons.
constexpr const char* NAME = "prompt";
constexpr int RETURN = 13, ESCAPE = 27;
constexpr int MOST_LETTERS = 200;
constexpr double BLINK = 0.53;  // seconds

constexpr uint32_t INK = 0x1C2230, SOFT_INK = 0x525B6B, PALE_INK = 0x8D95A3;
constexpr uint32_t ACCENT = 0x2469D9, GREY = 0xE9ECF2;
constexpr double SHADE_ALPHA = 0.55, PRESSED_BRIGHTNESS = -0.1;

// In points.
constexpr double WIDEST = 340, MARGIN = 22, GAP = 10, CORNER = 18;
constexpr double ROW = 44, ROW_CORNER = 9, INSET = 12, LINE = 1.5;
constexpr double TITLE_SIZE = 19, MESSAGE_SIZE = 15, ROW_SIZE = 16;

/// The card stands above the middle, clear of a keyboard that comes from below.
constexpr double ROOM_ABOVE = 0.35;

/// White, with a smooth edge.
Texture* newDisc(int radius) {
    Bitmap disc(2 * radius, 2 * radius);
    for (int y = 0; y < disc.height; ++y) {
        for (int x = 0; x < disc.width; ++x) {
            // How much of the pixel is covered, judged by the distance of its centre. With a
            // radius of 10, a centre 9.5 away or nearer gives 1, one 10 away gives 0.5 and so 127,
            // and one 10.5 away gives 0.
            const double inside = radius + 0.5 - std::hypot(x + 0.5 - radius, y + 0.5 - radius);
            std::fill_n(disc.at(x, y), 4, static_cast<uint8_t>(255 * std::clamp(inside, 0.0, 1.0)));
        }
    }
    const auto page = make<TexturePage>(disc.width, disc.height);
    page->write(std::move(disc));
    return make<Texture>(page);
}

/// A plain area with round corners: a cross of two areas, and a disc in each corner.
Group* newPlate(const Rectangle& area, double corner, uint32_t color) {
    // Whole pixels, so that the discs meet the areas without a seam: 10.2 becomes 11.
    const int radius = static_cast<int>(std::ceil(corner));
    // Also where the right and lower discs begin: with a width of 100 and a radius of 10 that is
    // 80, and the disc ends at 100.
    const double across = area.width - 2 * radius, down = area.height - 2 * radius;
    Group* plate = make<Group>();
    plate->setPosition(area.x, area.y);
    plate->addChild(make<Quad>(across, area.height, color))->setX(radius);
    plate->addChild(make<Quad>(area.width, down, color))->setY(radius);
    // One white disc serves all four corners, each image colouring it.
    Texture* disc = newDisc(radius);
    for (const Point place : {Point{0, 0}, {across, 0}, {0, down}, {across, down}}) {
        Image* image = plate->addChild(make<Image>(disc));
        image->setPosition(place);
        image->setColor(color);
    }
    return plate;
}

/// The size is in pixels.
TextFormat formatOf(double size, uint32_t color, bool isBold = false, Align horizontal = Align::START) {
    return {.size = std::round(size), .color = color, .horizontal = horizontal, .isBold = isBold};
}

}  // namespace

platform::Job PromptOverlay::show(const platform::Question& question, Callback<platform::Answer> done) {
    auto* display = global<Display>();
    // Touches under way end before the overlay covers what they began on.
    display->touches().cancelAll();
    const Weak<PromptOverlay> overlay =
        display->stage()->addChild(make<PromptOverlay>(question, std::move(done)));
    // Ending the job also disposes of the overlay, which drops the callback. If it has gone
    // already, nothing happens.
    return platform::Job([overlay] {
        if (!overlay) return;
        overlay->removeFromParent();
        overlay->dispose();
    });
}

bool PromptOverlay::isOpen() { return global<Display>()->stage()->childByName(NAME) != nullptr; }

std::string PromptOverlay::buttonName(std::string_view text) { return join(NAME, " ", text); }

PromptOverlay::PromptOverlay(platform::Question question, Callback<platform::Answer> done)
    : _question(std::move(question)), _done(std::move(done)) {}

PromptOverlay::~PromptOverlay() = default;

void PromptOverlay::build() {
    Group::build();
    setName(NAME);
    const platform::DeviceFacts& device = global<platform::Device>()->facts();
    // Pixels in a point: 2 at 320 dpi.
    _point = device.dpi / 160;
    const double margin = MARGIN * _point;
    // The width inside the card, with a margin on either side of both card and content. A screen
    // 320 points wide leaves min(340, 276) - 44 = 232.
    _width = std::min(WIDEST * _point, device.screen.width - 2 * margin) - 2 * margin;

    // The size is only a start; place() stretches it over the stage.
    _shade = addChild(make<Quad>(1, 1, 0x000000));
    _shade->setAlpha(SHADE_ALPHA);
    _card = addChild(make<Group>());
    addText(_question.title, TITLE_SIZE, true, INK);
    addText(_question.message, MESSAGE_SIZE, false, SOFT_INK);
    if (_question.field) addField();
    addButtons();
    const Rectangle paper{-margin, -margin, _width + 2 * margin, _height + 2 * margin};
    // Comes last because the height is known only now, but at index 0, behind the rows.
    _card->addChildAt(newPlate(paper, CORNER * _point, WHITE), 0);

    listen();
    place();
}

Group* PromptOverlay::addRow(double gap, double height) {
    Group* row = _card->addChild(make<Group>());
    // The first row has no gap above it. After that, a height of 50, a gap of 10 and 2 pixels to
    // the point put the next one at 70.
    row->setY(_height > 0 ? std::round(_height + gap * _point) : 0);
    _height = row->y() + height;
    return row;
}

void PromptOverlay::addText(const std::string& text, double size, bool isBold, uint32_t color) {
    // A missing title or message takes up no row and no gap.
    if (text.empty()) return;
    const auto field = make<TextField>(text, formatOf(size * _point, color, isBold));
    // Wrapped before its height is read, as that depends on the number of lines.
    field->wrapIn(_width, 0, TextField::Fit::BOX_DOWNWARDS);
    addRow(GAP, field->boxHeight())->addChild(field);
}

void PromptOverlay::addField() {
    const double height = ROW * _point, line = std::round(LINE * _point), corner = ROW_CORNER * _point;
    Group* row = addRow(2 * GAP, height);
    row->addChild(newPlate({0, 0, _width, height}, corner, ACCENT));
    // Leaves a rim of the plate below as the border. The corner is smaller by the same amount, so
    // that the rim stays even around it.
    row->addChild(newPlate({line, line, _width - 2 * line, height - 2 * line}, corner - line, WHITE));

    const double size = ROW_SIZE * _point;
    const double lineHeight = make<TextField>("x", formatOf(size, INK))->boxHeight();
    _placeholder = row->addChild(make<TextField>(_question.placeholder, formatOf(size, PALE_INK)));
    _typed = row->addChild(make<TextField>("", formatOf(size, INK)));
    _caret = row->addChild(make<Quad>(line, lineHeight, ACCENT));
    for (Node* part : std::initializer_list<Node*>{_placeholder, _typed, _caret})
        part->setPosition(INSET * _point, std::round((height - lineHeight) / 2));

    // The input holds the text; the fields on the card only mirror it.
    _input = make<TextInput>(MOST_LETTERS);
    _input->setText(*_question.field);
    // The first text is set before anyone listens, so showTyped() is called once by hand at the
    // end.
    _input->changed.addListener(on<&PromptOverlay::showTyped>(this));
    _input->entered.addListener(on(this, [this] { answer(1); }));
    _input->setFocus();
    global<Display>()->clock()->delayCall(on<&PromptOverlay::blink>(this), BLINK, 0);
    showTyped();
}

/// Two side by side, the first at the right; more below each other.
void PromptOverlay::addButtons() {
    const int count = static_cast<int>(_question.buttons.size());
    const double height = ROW * _point, gap = GAP * _point;
    const int columns = count == 2 ? 2 : 1;
    // A button and the gap after it. 290 wide with a gap of 10 gives 150 for two: buttons of 140,
    // the first at 150 and the second at 0.
    const double share = (_width + gap) / columns;
    Group* row = nullptr;
    for (int index = 0; index < count; ++index) {
        // The last text or field is set off from the buttons by twice the gap.
        if (index % columns == 0) row = addRow(index == 0 ? 2 * GAP : GAP, height);
        addButton(row, index + 1, {(columns - 1 - index % columns) * share, 0, share - gap, height});
    }
}

void PromptOverlay::addButton(Group* row, int number, const Rectangle& place) {
    const std::string& text = _question.buttons[number - 1];
    const bool isFirst = number == 1;
    Group* button = row->addChild(newPlate(place, ROW_CORNER * _point, isFirst ? ACCENT : GREY));
    button->setName(buttonName(text));
    button->touched().addListener(
        on(this, [=, this](Object*, const Touch& touch) { onButtonTouched(button, number, touch); }));

    const TextFormat format = formatOf(ROW_SIZE * _point, isFirst ? WHITE : INK, true, Align::CENTER);
    TextField* label = button->addChild(make<TextField>(text, format));
    label->setX(INSET * _point / 2);
    // A long label is made smaller instead of running over the edge; half an inset stays free on
    // either side.
    label->wrapIn(place.width - INSET * _point, place.height, TextField::Fit::TEXT_TO_BOX);
}

void PromptOverlay::listen() {
    _shade->touched().addListener(on<&PromptOverlay::onShadeTouched>(this));
    global<platform::App>()->keyDown.addListener(on<&PromptOverlay::onKeyDown>(this));
    global<Display>()->stage()->resized.addListener(on<&PromptOverlay::place>(this));
}

// Runs once at the end of build() and again whenever the stage is resized. The width and rows of
// the card stay as they were built.
void PromptOverlay::place() {
    const auto* display = global<Display>();
    const Rectangle stage = display->stage()->area();
    const double pixels = display->pixelsPerUnit();
    _shade->setSize(stage.width, stage.height);
    _card->setScale(1 / pixels);
    // Rounded in pixels and then turned into units, so the card lies on whole pixels: a stage of
    // 800 pixels and a card of 501 give 150, which is 75 units at 2 pixels each.
    _card->setPosition(std::round((stage.width * pixels - _width) / 2) / pixels,
                       std::round((stage.height * pixels - _height) * ROOM_ABOVE) / pixels);
}

/// Of a text that is too long its end, where the next letter goes.
void PromptOverlay::showTyped() {
    std::string_view text = _input->text();
    _placeholder->setVisible(text.empty());
    for (_typed->setText(text); !text.empty() && _typed->boxWidth() > _width - 2 * INSET * _point;) {
        // Takes a whole letter off the front of the view, not a byte. The text in the input stays
        // complete.
        takeLetter(text);
        _typed->setText(text);
    }
    // Behind the last letter, or just before the placeholder so as not to cover it.
    _caret->setX(_typed->x() + (text.empty() ? -_caret->width() : _typed->boxWidth()));
    // Seen at once after each letter, even if it had just blinked away.
    _caret->setVisible(true);
}

void PromptOverlay::blink() { _caret->setVisible(!_caret->isVisible()); }

void PromptOverlay::onButtonTouched(Node* button, int number, const Touch& touch) {
    // Asked anew at each touch event, so a finger that slides off and back darkens the button
    // again, and lifting it elsewhere answers nothing.
    const bool isOver = button->bounds(nullptr).contains(touch.position);
    const bool isLifted = touch.phase == TouchPhase::ENDED;
    if (isOver && !isLifted)
        button->setFilter(ColorMatrix().adjustBrightness(PRESSED_BRIGHTNESS));
    else
        button->removeFilter();
    // Last, because the callback may end the job and so dispose of the overlay.
    if (isOver && isLifted) answer(number);
}

void PromptOverlay::onShadeTouched(Object*, const Touch& touch) {
    if (_question.isSheet && touch.phase == TouchPhase::BEGAN) answer(0);
}

void PromptOverlay::onKeyDown(Object*, const platform::KeyPress& key) {
    if (_question.isSheet && key.code == ESCAPE) answer(0);
    // With a field, Return comes through its `entered` event instead; answering here too would do
    // it twice.
    if (!_input && key.code == RETURN) answer(1);
}

void PromptOverlay::answer(int button) {
    // `_done` is emptied before it is called, so that the callback may lead to dispose() while it
    // runs. Without a field the text is empty.
    std::exchange(_done, nullptr)({button, _input ? _input->text() : ""});
}

void PromptOverlay::dispose() {
    // No answer comes once the overlay is disposed of.
    _done = nullptr;
    // The input was never added as a child, so it has to be disposed of separately.
    if (_input) _input->dispose();
    Group::dispose();
}

}  // namespace engine
