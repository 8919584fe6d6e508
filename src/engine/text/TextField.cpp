#include "engine/text/TextField.h"

#include "core/Context.h"
#include "engine/text/Typesetter.h"

namespace engine {

namespace {

void writeCorners(std::span<const TextLayout::Letter> letters, const Matrix& place, uint32_t color,
                  Vertex* corner) {
    const auto a = static_cast<float>(place.a), b = static_cast<float>(place.b);
    const auto c = static_cast<float>(place.c), d = static_cast<float>(place.d);
    const auto startX = static_cast<float>(place.tx), startY = static_cast<float>(place.ty);
    for (const auto& [left, top, width, height, part] : letters) {
        const float x = startX + a * left + c * top, y = startY + b * left + d * top;
        const float rightX = a * width, rightY = b * width, downX = c * height, downY = d * height;
        corner[0] = {x, y, part.left, part.top, color, 0};
        corner[1] = {x + rightX, y + rightY, part.right, part.top, color, 0};
        corner[2] = {x + downX, y + downY, part.left, part.bottom, color, 0};
        corner[3] = {x + rightX + downX, y + rightY + downY, part.right, part.bottom, color, 0};
        corner += 4;
    }
}

}  // namespace

// The font is taken at once: it may leave the registry before the text is first drawn.
TextField::TextField(std::string_view text, const TextFormat& format)
    : _text(text), _format(format), _font(singleton<FontRegistry>()->find(format.font)) {}

TextField::~TextField() = default;

void TextField::setText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    forgetLayout();
}

void TextField::setFormat(const TextFormat& format) {
    const bool isOtherFont =
        format.font != _format.font || format.size != _format.size || format.isBold != _format.isBold;
    if (isOtherFont) _font = singleton<FontRegistry>()->find(format.font);
    _format = format;
    forgetLayout();
}

void TextField::setColor(uint32_t color) {
    _format.color = color;
    markChanged();
}

void TextField::wrapIn(double width, double height, Fit fit) {
    _wrapWidth = width;
    _wrapHeight = height;
    _fit = fit;
    forgetLayout();
}

void TextField::forgetLayout() {
    _isLaidOut = false;
    markChanged();
}

TextLayout& TextField::layout() const {
    if (_isLaidOut) return *_layout;
    // One that was taken off the registry meanwhile goes on here.
    auto* fonts = singleton<FontRegistry>();
    if (Font* registered = fonts->find(_format.font))
        _font = registered;
    else if (!_font)
        _font = fonts->findFor(_format.font, _format.size, _format.isBold);
    if (!_layout) _layout = std::make_unique<TextLayout>();
    singleton<Typesetter>()->set(_text, _format, {_fit, _wrapWidth, _wrapHeight}, *_font, *_layout);
    _isLaidOut = true;
    return *_layout;
}

double TextField::boxWidth() const { return layout().width; }
double TextField::boxHeight() const { return layout().height; }

Rectangle TextField::glyphBounds() const {
    Bounds bounds;
    for (const TextLayout::Letter& letter : layout().letters)
        bounds.add({letter.x, letter.y, letter.width, letter.height}, {});
    return bounds.rectangle();
}

double TextField::shownSize() const { return layout().size; }

Node* TextField::hit(Point point) {
    return Rectangle{0, 0, boxWidth(), boxHeight()}.contains(point) ? this : nullptr;
}

void TextField::addBounds(Bounds& bounds, const Matrix& matrix) const {
    bounds.add({0, 0, boxWidth(), boxHeight()}, matrix);
}

void TextField::draw(Painter& painter, const DrawState& outer) {
    const DrawLook look = painter.look(*this, outer);
    TextLayout& text = layout();
    const TextLayout::Letter* letter = text.letters.data();
    for (TextLayout::Run& run : text.runs) {
        if (Vertex* corners = painter.add(run.letters, run.page, look, run.drawn))
            writeCorners({letter, static_cast<size_t>(run.letters)}, outer.matrix * matrix(),
                         packColor(_format.color, look.alpha), corners);
        letter += run.letters;
    }
}

}  // namespace engine
