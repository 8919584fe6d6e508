#include "tools/drive/Script.h"

#include <cstdio>
#include <fstream>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "engine/ui/PromptOverlay.h"
#include "platform/App.h"
#include "platform/fake/FakePrompt.h"

namespace drive {

namespace {

using core::Error;
using core::join;

constexpr double PATIENCE = 3;  // seconds that an expected text may take to come

/// As many numbers as there are, or none when the words are something else.
std::vector<double> numbersIn(std::string_view words) {
    std::vector<double> numbers;
    for (const std::string_view word : core::split(words, " ")) {
        if (word.empty()) continue;
        numbers.push_back(core::toNumber(word));
        if (std::isnan(numbers.back())) return {};
    }
    return numbers;
}

std::string_view withoutQuotes(std::string_view text) {
    if (text.size() >= 2 && text.front() == '"' && text.back() == '"') return text.substr(1, text.size() - 2);
    return text;
}

int keyCode(std::string_view name) {
    constexpr std::pair<std::string_view, int> NAMES[] = {{"back", 27},  {"left", 37},  {"up", 38},
                                                          {"right", 39}, {"down", 40},  {"enter", 13},
                                                          {"ctrl", 17},  {"space", 32}, {"backspace", 8}};
    for (const auto& [known, code] : NAMES)
        if (name == known) return code;
    if (name.size() == 1 && std::isalnum(name[0])) return std::toupper(name[0]);
    throw Error(join("No key \"", name, "\": back, enter, space, backspace, ctrl, left, up, right, down, ",
                     "a letter or a digit"));
}

}  // namespace

void Script::run(const std::string& text) {
    int number = 0;
    for (const std::string_view line : core::split(text, "\n")) {
        ++number;
        const std::string_view act = core::trim(line);
        if (act.empty() || act.front() == '#') continue;
        try {
            this->act(act);
        } catch (const Error& error) {
            shoot("failed");
            throw Error(
                join("line ", number, ": ", act, "\n", error.what(), "\nfailed.png shows the screen."));
        }
    }
}

void Script::act(std::string_view line) {
    const size_t end = std::min(line.find(' '), line.size());
    const std::string_view verb = line.substr(0, end), what = withoutQuotes(core::trim(line.substr(end)));
    const std::vector<double> numbers = numbersIn(what);
    if (verb == "wait" && numbers.size() == 1)
        _player.wait(numbers[0]);
    else if (verb == "tap" && numbers.size() == 2)
        _player.tap({numbers[0], numbers[1]});
    else if (verb == "tap" && !what.empty())
        _player.tap(what);
    else if (verb == "drag" && numbers.size() == 5)
        _player.drag({numbers[0], numbers[1]}, {numbers[2], numbers[3]}, numbers[4]);
    else if (verb == "key" && !what.empty())
        press(what);
    else if (verb == "shot" && !what.empty())
        shoot(what);
    else if (verb == "tree" && what.empty())
        std::fputs(_player.tree().c_str(), stdout);
    else if (verb == "type" && !what.empty())
        type(what);
    else if (verb == "ask" && !what.empty())
        ask(what);
    else if (verb == "answer")
        answer(what);
    else if (verb == "expect" && !what.empty())
        _player.waitFor(what, PATIENCE);
    else
        throw Error(
            "That is none of: wait SECONDS, tap NAME, tap X Y, drag X Y X Y SECONDS, key NAME, shot NAME, "
            "tree, type TEXT, ask TITLE, answer BUTTON, expect TEXT");
}

void Script::type(std::string_view letters) {
    core::global<platform::App>()->typed.dispatch(std::string(letters));
    _player.wait(0.1);
}

void Script::ask(std::string_view title) {
    const platform::Question question{
        .title = std::string(title), .buttons = {"OK", "Cancel"}, .field = "", .placeholder = "Type here"};
    const auto print = [buttons = question.buttons](const platform::Answer& answer) {
        std::printf("%s: %s\n", buttons[answer.button - 1].c_str(), answer.text.c_str());
    };
    core::global<platform::Prompt>()->ask(question, core::always(print)).detach();
    _player.wait(0.1);
}

/// In the window of the device that is open now.
void Script::answer(std::string_view button) {
    _player.wait(0.1);
    if (engine::PromptOverlay::isOpen())
        _player.tap(engine::PromptOverlay::buttonName(button));
    else
        dynamic_cast<platform::FakePrompt&>(*core::global<platform::Prompt>()).answer(button);
    _player.wait(0.1);
}

void Script::shoot(std::string_view name) {
    const std::string png = engine::encodePng(core::global<engine::Display>()->picture());
    const std::filesystem::path file = _outputs / join(name, ".png");
    std::ofstream(file, std::ios::binary) << png;
    std::printf("%s\n", file.c_str());
}

void Script::press(std::string_view key) {
    auto* app = core::global<platform::App>();
    const platform::KeyPress press{keyCode(key)};
    app->keyDown.dispatch(press);
    _player.wait(0.1);
    app->keyUp.dispatch(press);
}

}  // namespace drive
