#pragma once
#include <optional>

#include "core/Value.h"
#include "engine/scene/Mesh.h"
#include "game/kit/buttons/Pressable.h"
#include "game/kit/buttons/press/ITouchEffectProcessor.h"
#include "game/names/ArtName.h"

namespace game {

/// What a button shows while it is pressed: its pictures get darker, or they move.
enum class PressLook { TINT, MOTION };

/// A button of two pictures, and the base of many others. Made invisible, it catches the taps on whatever
/// lies below. It makes no sound: who is tapped does.
///
/// Subclasses draw themselves in `createButtonBack` and `createInButtonContent`.
class TouchButton : public Pressable {
public:
    /// May take the button.
    using TouchFunction = Callback<TouchButton*>;

    /// Without an atlas the pictures are the interface's; an empty name is no picture. Centred on its place,
    /// or else hanging from there by its upper left corner.
    TouchButton(PictureName backTextureName, PictureName innerTextureName, std::optional<Point> pos = {},
                TouchFunction touchFunction = {}, const Atlas* atlas = nullptr, bool alightCenter = true);

    Value data;  // whatever its owner wants to know when it is tapped
    Ref<Image> backImage, innerImage;
    uint32_t defaultColor = WHITE;  // of the inner picture, if it should keep one

    /// Grey and disabled, or neither.
    void setGrey(bool isGrey);

    /// After each tap it rests for so long.
    void lockAfterTouch(double timeSec = 0.1) { _lockTime = timeSec; }

    /// While it is held it taps again, ever faster, if its owner steps it.
    void step();
    bool canPush = true;

    void addTouchCallbacks(Callback<> onTouchBegan, Callback<> onTouchEnded);
    void setTouchEffectProcessor(ITouchEffectProcessor* value) { _effect = value; }

    /// A tap, or what a held button makes of it. Overrides add conditions.
    virtual void makeTouch();

    void dispose() override;

protected:
    void build() override;
    virtual void createButtonBack();
    virtual void createInButtonContent();
    virtual void additionAct() {}  // the last step of its making

    virtual void onButtonTouch();
    virtual void onButtonUnTouch();

    const Atlas* atlas() const;
    /// Gets darker with the button.
    void addToTint(Mesh* mesh) { _tintList.push_back(mesh); }

private:
    void press() final { onButtonTouch(); }
    void release() final;
    void tap() final { makeTouch(); }
    void onTouched(Object* sender, const Touch& touch) override;
    void paint(uint32_t color);
    bool lockItself();

    PictureName _backTextureName, _innerTextureName;
    std::optional<Point> _pos;
    TouchFunction _touchFunction;
    Ref<const Atlas> _atlas;
    bool _isCentered;

    bool _isLocked = false;
    double _lockTime = 0;
    int _stepsHeld = 0;
    Callback<> _onTouchBegan, _onTouchEnded;
    Ref<ITouchEffectProcessor> _effect;
    std::vector<Ref<Mesh>> _tintList;
};

}  // namespace game
