#pragma once
#include "game/kit/texts/SmartTextField.h"
#include "game/kit/views/View.h"

namespace game {

/// A text that pulses softly, such as "Tap to continue". It takes no touches itself.
class TapToActionElement : public View {
public:
    explicit TapToActionElement(std::string_view label, double textWidth = 500, double maxAlpha = 0.7)
        : _label(label), _textWidth(textWidth), _maxAlpha(maxAlpha) {}

    /// The text stands half its height above it.
    void setContentPosition(Point position);

protected:
    void build() override;

private:
    void pulse();

    std::string _label;
    double _textWidth, _maxAlpha;
    Ref<SmartTextField> _text;
};

}  // namespace game
