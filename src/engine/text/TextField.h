#pragma once
#include "engine/anim/Property.h"
#include "engine/text/Font.h"

namespace engine {

struct TextLayout;

/// How a text looks. A size means the same in every font.
struct TextFormat {
    std::string font = "Arial";
    double size = -1;  // below 0: the font's own
    uint32_t color = WHITE;
    Align horizontal = Align::CENTER;
    Align vertical = Align::CENTER;
    double leading = 0;  // between the lines, more or less than the font has
    bool isBold = false;
    bool isUnderlined = false;

    bool operator==(const TextFormat&) const = default;
};

/// A text in a box.
class TextField : public Node {
public:
    enum class Fit : uint8_t {
        BOX_TO_TEXT,   // no wrapping: the box is the text's
        TEXT_TO_BOX,   // wraps between words, and shrinks until all fits into the box
        BOX_DOWNWARDS  // wraps, and the box is as high as the text
    };

    /// Sized to its text.
    TextField(std::string_view text, const TextFormat& format);

    const std::string& text() const { return _text; }
    void setText(std::string_view text);
    const TextFormat& format() const { return _format; }
    void setFormat(const TextFormat& format);
    uint32_t color() const { return _format.color; }
    void setColor(uint32_t color);  // cheap in every frame

    /// Word wrap in a box of this size, in stage units.
    void wrapIn(double width, double height, Fit fit);
    double boxWidth() const;
    double boxHeight() const;

    /// What the letters really cover inside the box.
    Rectangle glyphBounds() const;
    /// The size that they have: less than the format's where the box made them shrink.
    double shownSize() const;

    Node* hit(Point point) override;
    void draw(Painter& painter, const DrawState& outer) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

protected:
    ~TextField() override;

private:
    TextLayout& layout() const;  // made when it is first asked for after a change
    void forgetLayout();

    std::string _text;
    TextFormat _format;
    Fit _fit = Fit::BOX_TO_TEXT;
    double _wrapWidth = 0, _wrapHeight = 0;
    mutable Ref<Font> _font;
    mutable std::unique_ptr<TextLayout> _layout;
    mutable bool _isLaidOut = false;
};

inline constexpr Property TEXT_COLOR = property<&TextField::color, &TextField::setColor>(true);

}  // namespace engine
