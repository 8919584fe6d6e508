/*
 * Gives a script the hands of a player: taps, drags, keys, typed text and random play. Places can
 * be given as coordinates or by name, and a name is followed until it rests. The back key likewise
 * waits for dialogs to stand, since a dialog that is still moving doesn't receive it. Afterwards,
 * keys and typing let a moment pass for the game to react.
 */
#include <cstdio>

#include "core/Error.h"
#include "core/Text.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "platform/App.h"
#include "tools/drive/Script.h"
#include "tools/levels/Advice.h"

namespace drive {

namespace {

int keyCode(std::string_view name) {
    constexpr std::pair<std::string_view, int> NAMES[] = {
        {"back", 27},  {"left", 37},   {"up", 38},   {"right", 39}, {"down", 40},
        {"enter", 13}, {"comma", 188}, {"ctrl", 17}, {"space", 32}, {"backspace", 8}};
    for (const auto& [known, code] : NAMES)
        if (name == known) return code;
    // A letter or digit has the code of its upper case character: "a" gives 65 and "7" gives 55.
    if (name.size() == 1 && std::isalnum(name[0])) return std::toupper(name[0]);
    throw core::Error(core::join("No key \"", name,
                                 "\": back, enter, space, backspace, comma, ctrl, left, up, right, down, ",
                                 "a letter or a digit"));
}

/// As a person does, who answers a dialog when it stands, and the next one when this has gone.
void waitForDialogs(Script& script) {
    constexpr double CALM = 0.5, LONGEST = 5;  // seconds
    // Asks the last dialog in the list alone. Having no screen or no dialog counts as calm.
    const auto isMoving = [] {
        const game::Screen* screen = game::app()->screenManager->currentScreen;
        return screen && !screen->dialogs().empty() && !screen->dialogs().back()->isReceivingBackButton();
    };
    // The calm has to last half a second without a break, as one dialog may follow another; each
    // movement starts the count again. After five seconds it ends without an error, and the key is
    // pressed anyway.
    for (double calm = 0, waited = 0; calm < CALM && waited < LONGEST; waited += player::Player::FRAME) {
        script.player.wait(player::Player::FRAME);
        calm = isMoving() ? 0 : calm + player::Player::FRAME;
    }
}

/// What is named may still be on its way.
void tapByName(Script& script, const Words& words) {
    constexpr double LONGEST = 3;  // seconds
    constexpr double BREATH = 2;   // units in a frame, as of a figure that waits
    player::Player& player = script.player;
    std::optional<engine::Point> before;
    for (double waited = 0; waited < LONGEST; waited += player::Player::FRAME) {
        try {
            const engine::Point place = player.placeOf(words.texts[0]);
            // Two looks, one frame apart, must find it less than 2 units away from where it was. A
            // button that slides in is thus tapped where it comes to rest and not where it was
            // first seen.
            if (before && (place - *before).length() < BREATH) return player.tap(place);
            before = place;
        } catch (const core::Error&) {
            // Not there in this frame: the old place is dropped, so that a later find isn't
            // compared with it.
            before = {};
        }
        player.wait(player::Player::FRAME);
    }
    // Time is up: what never rests is tapped by name as it moves, and what can't be found is left
    // for the player to report.
    player.tap(words.texts[0]);
}

void pressKey(Script& script, const Words& words) {
    // Looked up first, so that an unknown key fails before time is spent on dialogs.
    const int code = keyCode(words.texts[0]);
    if (words.texts[0] == "back") waitForDialogs(script);
    script.player.pressKey(code);
    script.player.wait(0.1);
}

void type(Script& script, const Words& words) {
    // The whole text goes out as one event, not letter by letter.
    core::global<platform::App>()->typed.dispatch(std::string(words.texts[0]));
    script.player.wait(0.1);
}

void releaseMonkey(Script& script, const Words& words) {
    player::Monkey monkey{script.player, static_cast<int>(words.numbers[0])};
    // The bot has the monkey's seed and lives in the lambda, which is mutable so that the bot can
    // change from one piece of advice to the next.
    monkey.adviser = [bot = levels::Bot(words.numbers[0])]() mutable { return levels::advise(bot); };
    // Minutes become seconds: 1.5 are 90.
    monkey.play(60 * words.numbers[1]);
    for (const auto& [what, count] : monkey.counts()) std::printf("%6d %s\n", count, what.c_str());
}

}  // namespace

// "tap X Y" reads two numbers and "tap NAME" one text; only the latter waits for its target to
// rest.
std::vector<Act> handActs() {
    return {
        {"wait SECONDS", "lets time pass",
         [](Script& script, const Words& words) { script.player.wait(words.numbers[0]); }},
        {"tap X Y", "a place",
         [](Script& script, const Words& words) {
             script.player.tap({words.numbers[0], words.numbers[1]});
         }},
        {"tap NAME",
         "by name, text, picture or movie; \"tap Agree\" gets a new player past the privacy notice",
         tapByName},
        {"drag X Y X Y SECONDS", "from one place to another",
         [](Script& script, const Words& words) {
             const std::vector<double>& n = words.numbers;
             script.player.drag({n[0], n[1]}, {n[2], n[3]}, n[4]);
         }},
        {"key NAME", "back, enter, space, backspace, comma, ctrl, left, up, right, down, a letter or a digit",
         pressKey},
        {"type TEXT", "letters of the keyboard, for the field that has the focus", type},
        {"monkey SEED MINUTES", "plays at random, and prints where it has been", releaseMonkey},
    };
}

}  // namespace drive
