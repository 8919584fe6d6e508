#pragma once
#include <string>
#include <vector>

#include "engine/scene/Group.h"
#include "engine/text/TextField.h"
#include "game/app/Framework.h"
#include "game/cloud/server/ParseDB.h"

namespace game {

/// A window for developers above all of the game. It needs none of the game's pictures, screens or fonts, so
/// it also opens where these have failed.
class DeveloperWindow : public Group {
public:
    struct Look {
        uint32_t shade, panel, letters;
        std::string title, subtitle, text;
    };
    struct Button {
        std::string label;
        uint32_t color;
        /// May change the window's text.
        std::function<void(TextField& text)> act = {};
    };
    /// Each button does its act; one without any closes the window.
    DeveloperWindow(Look look, std::vector<Button> buttons)
        : _look(std::move(look)), _buttons(std::move(buttons)) {}

    /// Above the game.
    void open();

protected:
    void build() override;

private:
    void addLine(std::string_view text, double y, double size);
    void addText();
    void addButton(const Button& button, double x);
    void slide(double y, double shade, std::string_view easing);
    void close();

    const Look _look;
    const std::vector<Button> _buttons;
    Ref<Node> _shade;
    Ref<Group> _panel;
    Ref<TextField> _text;
};

/// What the game has told its developers so far.
Ref<DeveloperWindow> makeDevLogsWindow();
/// An error that was sent to the studio just now.
Ref<DeveloperWindow> makeBugWindow(const ParseDB::ErrorData& error);

}  // namespace game
