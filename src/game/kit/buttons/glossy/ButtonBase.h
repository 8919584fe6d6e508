#pragma once
#include "engine/scene/Mesh.h"
#include "game/kit/buttons/Pressable.h"
#include "game/kit/buttons/glossy/ButtonGlaresProperties.h"
#include "game/kit/tools/Whole.h"

namespace game {

/// The base of the game's glossy buttons: pictures at the back, a text or an icon before them. While it is
/// pressed it is smaller and darker; lights may slide over it. It makes no sound: who is tapped does.
class ButtonBase : public Pressable {
public:
    /// May take the button.
    using TouchFunction = Callback<ButtonBase*>;

    /// Its middle. Without an atlas its pictures are the interface's.
    ButtonBase(Whole x, Whole y, TouchFunction touchFunction, const Atlas* atlas = nullptr);

    Ref<Group> backSprite, foreSprite;

    /// Puts the fore part into the middle of the back. Call it again when one of them has changed.
    virtual void alignForeSprite();

    void dispose() override;

protected:
    void build() override;

    // The steps of its making, in this order. Overrides call their base's first.
    virtual void createBack();
    virtual void createFore();
    virtual void adaptBackSize() {}  // a back that is as wide as what stands on it
    virtual void align();

    virtual void onTouch();
    virtual void onUnTouch();
    virtual void doTouch();

    /// Gets darker with the button.
    template <typename T>
    T* tint(T* mesh) {
        _images.push_back(mesh);
        return mesh;
    }
    const Atlas* atlas() const { return _atlas; }

    /// Lights on top of the back, or other places for them.
    void setGlares(const Glares& glares);

    Ref<Group> _btnContainer;  // all of it, which shrinks
    static constexpr double ANIM_TIME = 0.17, ANIM_TIME_BACK = 0.34;

private:
    void press() final { onTouch(); }
    void release() final { onUnTouch(); }
    void tap() final;
    void shrink(double scale, uint32_t color, double seconds);
    void slideGlares(const GlareList& places, double seconds);

    double _x, _y;
    TouchFunction _touchFunction;
    Ref<const Atlas> _atlas;
    std::vector<Ref<Mesh>> _images;
    std::vector<Ref<Image>> _glareImages;  // none, or three
    Glares _glares;
};

}  // namespace game
