#pragma once
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/names/KitArt.h"
#include "tests/game/kit/screens/GameWithScreens.h"

namespace game {

/// The game at its first screen, with the interface loaded, so that dialogs can show themselves.
class GameWithDialogs : public GameWithScreens {
protected:
    GameWithDialogs() { game.settle(); }

    template <typename T, typename... Arguments>
    Ref<T> open(const Arguments&... arguments) {
        return game.play([&] { return Ref<T>(showDialog<T>(app(), arguments...)); });
    }
    void pressBack() {
        game.play([&] { game.device.app->keyDown.dispatch({.code = 27}); });
    }
    int heard(std::string_view sound) { return game.device.audio->started[std::string(sound)]; }
    size_t openDialogs() { return game.dialogs().size(); }
};

/// A message that tells a test what goes on in it.
class PlainDialog : public FrondelDialog {
public:
    explicit PlainDialog(double height = 578, double heroHeight = 0)
        : _rawHeight(height), _rawHero(heroHeight) {}

    using FrondelDialog::isResponsive;
    double darkness() const { return _blackBack->alpha(); }
    int closed = 0;

    using FrondelDialog::onClose;

protected:
    DialogLook look() const override {
        return {.frame = {ui::ui_popUp_bgMc, 1000, _rawHeight}, .title = "A title", .heroHeight = _rawHero};
    }
    void fill() override {
        removeEvent.addListener(on(this, [this] { ++closed; }));
    }

private:
    double _rawHeight, _rawHero;
};

}  // namespace game
