/*
 * Adds background and snow once Screen::add has created the content.
 */
#include "project/screen/mainMenu/MainMenu.h"

namespace game {

void MainMenu::add() {
    Screen::add();
    createBackGround();
    createSnow();
}

}  // namespace game
