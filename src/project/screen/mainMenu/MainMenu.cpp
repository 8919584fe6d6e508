#include "project/screen/mainMenu/MainMenu.h"

#include "engine/text/TextField.h"
#include "project/app/Main.h"

namespace game {

void MainMenu::add() {
    Screen::add();
    TextField* name =
        content()->addChild(make<TextField>("mainMenu2022", TextFormat{.size = 96, .color = 0x2B4C7E}));
    name->alignPivot();
    name->setPosition(Main::stageWidth() / 2, Main::stageHeight() / 2);
}

}  // namespace game
