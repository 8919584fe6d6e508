#pragma once
#include <filesystem>
#include <string>

#include "tools/player/Player.h"

/// Runs a script of play, a line for each act:
///     wait 1.5                    seconds
///     tap btn_play_main_menu      by name, text, picture or movie; quotes are optional
///     tap Agree                   past the privacy notice, which a new player sees after 3 seconds
///     tap 768 1200                design units: the screen is 1536 wide
///     drag 700 900 700 300 0.2    from, to, seconds
///     key back                    or a letter, a digit, enter, backspace, left, up, right, down
///     shot menu                   writes menu.png
///     strip gate gateMc           writes gateMc.png: a dozen frames of a movie, from any library
///     strip ui adsLoading 0 8 16 view -150 -150 300 300       these frames, and this part of them
///     tree                        prints what is on the screen
///     expect Winter               fails when no text contains it; waits up to three seconds for it
///     answer Buy                  takes a button of the device's own window: an alert, a test advert
///     type 120                    letters of the keyboard, for the field that has the focus
///     ask Level number            opens the device's window with a text to edit, and prints its answer
///     # a remark
namespace drive {

class Script {
public:
    Script(player::Player& player, std::filesystem::path outputs)
        : _player(player), _outputs(std::move(outputs)) {}

    /// Runs all lines. The first that fails throws an error that names it.
    void run(const std::string& text);

private:
    void act(std::string_view line);
    void shoot(std::string_view name);
    void strip(std::string_view words);
    void save(std::string_view name, const engine::Bitmap& picture);
    void press(std::string_view key);
    void type(std::string_view letters);
    void ask(std::string_view title);
    void answer(std::string_view button);

    player::Player& _player;
    std::filesystem::path _outputs;
};

}  // namespace drive
