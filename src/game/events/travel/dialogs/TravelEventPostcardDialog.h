#pragma once
#include "game/events/travel/place/Places.h"
#include "game/kit/dialogs/FrondelDialog.h"

namespace game {

/// The postcard of a place whose pictures are all awake. It whirls in, and can be sent to friends.
class TravelEventPostcardDialog : public FrondelDialog {
public:
    TravelEventPostcardDialog(const Place& place, Texture* card) : _place(place), _texture(card) {}

private:
    DialogLook look() const override;
    void adaptDialogSize() override {}  // it covers the stage
    void fill() override;
    void drawTitle();
    void tweenDialog() override;
    void onDialogShowEnd() override;
    void onShare();

    const Place& _place;
    Ref<Texture> _texture;
    Ref<Node> _glow, _share;
    Ref<Image> _card;
    Ref<Group> _ribbon;
};

}  // namespace game
