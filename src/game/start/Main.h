#pragma once
#include "engine/Display.h"
#include "game/app/Framework.h"
#include "platform/App.h"

namespace game {

class Game;
class MobileUtilsHelper;
class Preloader;

/// The entry to the game: sets up what is around it, in its order, and shows the start picture until there is
/// something to see. The platform must be in the context.
class Main : public Object {
protected:
    void build() override;

private:
    void createDisplay();
    void showStartPicture();
    void listenToDevice();
    void fetchFirstConfig();
    void launchAfterPicture();
    void launch();
    void removeStartPicture();

    void onResized(Object* sender, const platform::Size& size);
    void onFinger(Object* sender, const platform::Finger& finger);
    void onWheel(Object*, const platform::Wheel& wheel);
    void onKeyDown(Object* sender, const platform::KeyPress& key);
    void onKeyUp(Object* sender, const platform::KeyPress& key);

    Ref<Display> _display;
    Ref<Game> _game;
    Ref<Preloader> _preloader;
    Ref<MobileUtilsHelper> _services;
};

}  // namespace game
