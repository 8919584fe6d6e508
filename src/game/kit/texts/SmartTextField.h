#pragma once
#include <optional>

#include "engine/anim/Tween.h"
#include "engine/scene/Group.h"
#include "game/kit/texts/TextLook.h"

namespace game {

struct Transform;

struct TextOptions {
    bool wordWrap = false;  // in a box of 100 by 100 units, until it is given another
};

/// A text that goes on changing: it keeps to a width or wraps in a box, may have a shadow, and can count. Its
/// own places and sizes are like those of all display objects.
class SmartTextField : public Group {
public:
    explicit SmartTextField(std::string_view text = "", const TextFormat& format = {},
                            TextOptions options = {});

    TextField* front() const { return _front; }

    const std::string& text() const { return _front->text(); }
    void setText(std::string_view text);
    const std::string& font() const { return _front->format().font; }
    void setFont(std::string_view font);
    void setFontSize(double size);
    /// The shadow keeps its own.
    uint32_t color() const { return _front->color(); }
    void setColor(uint32_t color) { _front->setColor(color); }

    // All of these answer with the text, so that calls chain.
    SmartTextField* applyShadow(const TextShadow& shadow = {});
    /// Squeezes the text, now and whenever it changes. It never gets narrower than `minProportions` of its
    /// height, if that is between 0.4 and 1: then it gets lower as well. A text that wraps doesn't care.
    SmartTextField* applyMaxWidth(int width, double minProportions = 0);
    /// From now on the text wraps, and shrinks into the box. A side of 0 stays as it is.
    SmartTextField* applyWordWrap(double width, double height);
    /// Another box for a text that wraps, which stays aligned as it was. Any other is as large as its
    /// letters.
    SmartTextField* size(double width, std::optional<double> height = {});
    SmartTextField* applyTransform(const Transform& transform);
    SmartTextField* move(int x, int y);
    SmartTextField* rotate(double degrees);

    // Nothing calls these two yet: they are for long texts, which may need all the room that there is.
    /// More or less room between the lines than the font has.
    void setLeading(int leading);
    /// Only for a text that wraps: off, its letters keep their size, and the box grows downwards.
    void setAutoScale(bool isScaled);

    void setMaxWidth(int width) { applyMaxWidth(width, _minProportions); }

    /// As of all display objects; and it stays aligned so when it changes.
    void alignPivot(Align horizontal = Align::CENTER, Align vertical = Align::CENTER) override;
    void setPivotX(double x) override;
    void setPivotY(double y) override;
    /// Of the lines in their box.
    void alignTextOnly(std::optional<Align> horizontal = Align::CENTER,
                       std::optional<Align> vertical = Align::CENTER);
    /// Puts the side, the middle or an edge of the letters themselves on the text's own place, whatever room
    /// the font leaves around them.
    void alignPrecisely(std::optional<Align> horizontal = {}, std::optional<Align> vertical = {});

    /// Around the number that is shown.
    std::string tweenNumberPrefix, tweenNumberSuffix;
    double number() const { return _number; }
    void setNumber(double number);
    /// Counts up or down. Without a clock it is the global one.
    void tweenNumber(int finalValue, double initialValue = 0, double seconds = 0.7, Clock* clock = nullptr);

    void dispose() override;

protected:
    void build() override;

private:
    void changeFormat(const std::function<void(TextFormat&)>& change);
    void fit();
    void stayAligned();
    void wrap();
    void fitIntoBox();
    bool isCounting() const { return _count && _count->clock(); }
    void finishCounting();

    Ref<TextField> _front, _back;
    TextShadow _shadow;

    int _maxWidth = -1;
    double _minProportions = 0;
    bool _isWrapped, _isAutoScaled = true;
    bool _isPrecise = false;  // it stands on its letters, and its pivot wasn't moved since
    double _boxWidth = 0, _boxHeight = 0;
    std::optional<Align> _pivotAlignX, _pivotAlignY;  // unless the pivot was moved along that axis since

    double _number = 0;
    int _finalNumber = 0;
    Weak<Tween> _count;  // its clock has it, and may end with the program
};

}  // namespace game
