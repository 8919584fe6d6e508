#pragma once
#include "game/kit/buttons/glossy/ButtonBase.h"
#include "game/kit/buttons/glossy/ButtonKinds.h"
#include "game/kit/texts/TextFieldWithShadow.h"

namespace game {

/// What one long button is.
struct LargeButtonData {
    Whole x = 0, y = 0;  // of its middle
    std::string text = {};
    double width = -1;         // -1: what its kind says, mostly as wide as its text
    double minSize = 0;        // of the part between the two ends, if the width follows the text
    double maxTextWidth = -1;  // -1: as much as there is room for
    double fontSize = -1;      // -1: what its kind says
    double scaleY = 1;         // of the back
    bool withGlares = true;
    std::string font{TextGetter::mainType};
    const Atlas* atlas = nullptr;  // otherwise the interface's
};

/// A long button with a text, and perhaps icons beside it:
///     LargeButton::create(GreenLargeButton, {.x = 538, .y = 558, .text = getText(…)}, on<&X::onPlay>(this))
class LargeButton : public ButtonBase {
public:
    static LargeButton* create(const LargeButtonKind& kind, const LargeButtonData& data,
                               TouchFunction touchFunction) {
        return make<LargeButton>(kind, data, std::move(touchFunction));
    }
    LargeButton(const LargeButtonKind& kind, const LargeButtonData& data, TouchFunction touchFunction)
        : ButtonBase(data.x, data.y, std::move(touchFunction), data.atlas), _kind(kind), _data(data) {}

    TextFieldWithShadow* txtWithShadow() const { return _txtWithShadow; }
    Image* iconBefore() const { return _before; }
    /// Makes the back so many times as large as it is, with its lights.
    void setBackScale(double factor);
    void alignForeSprite() override;

protected:
    void createFore() override;
    void adaptBackSize() override;
    virtual void createForeText();
    virtual void createButtonBackShadow() {}  // what lies under the back
    virtual void createButtonGlares();
    /// What a width that follows the text has to make room for.
    virtual double foreWidth() const;
    /// Between the two ends.
    virtual double centerWidth(double sideWidth) const;

    void onTouch() override;
    void onUnTouch() override;

    Ref<TextFieldWithShadow> _txtWithShadow;

private:
    double fixedWidth() const { return _data.width != -1 ? _data.width : _kind.width; }
    double maxTextWidth() const;
    Image* createIcon(const ButtonIcon& icon) const;
    void standInRow();
    void createSlices();
    void createEmblem();
    void createBadge();
    void colorText(uint32_t color, double seconds);

    LargeButtonKind _kind;
    LargeButtonData _data;
    Ref<Image> _before, _after;
};

}  // namespace game
