#pragma once
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/views/View.h"
#include "game/names/ArtName.h"

namespace game {

/// The title screen's buttons: Play under the game's name, the others in the lower corners.
class ButtonsGroupA : public View {
public:
    struct Actions {
        Callback<> onPlayTouched, onStoryTouched, onSupportTouched;
    };
    /// New players see Play alone: `isNeedButtons` adds the others.
    ButtonsGroupA(bool isNeedButtons, Actions actions)
        : _isNeedButtons(isNeedButtons), _actions(std::move(actions)) {}

protected:
    void build() override;

private:
    void createPlayButton();
    void createSupportButton();
    void createStoryButton();
    void createButton(const CircleButtonKind& kind, Point place, PictureName icon, const Callback<>& action,
                      double scale = 1);

    bool _isNeedButtons;
    Actions _actions;
};

}  // namespace game
