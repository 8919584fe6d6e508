/*
 * Edits a text by the keyboard while it has the focus, which one input holds at a time. Only then
 * does it listen to the app: typed letters are filtered and appended, and backspace takes the last
 * one away.
 */
#include "engine/ui/TextInput.h"

#include "core/Context.h"
#include "core/Text.h"
#include "platform/App.h"

namespace engine {

namespace {

constexpr int BACKSPACE = 8, ENTER = 13;

/// There is one keyboard, and so one text that it writes into.
struct Focus {
    Weak<TextInput> input;
};

int countLetters(std::string_view text) {
    int count = 0;
    for (; !text.empty(); ++count) takeLetter(text);
    return count;
}

// A letter can take several bytes, so this walks from the front until `start` is where the last
// one begins. If "é" takes two, "aé" is cut to 1 byte.
void dropLastLetter(std::string& text) {
    std::string_view rest = text;
    size_t start = 0;
    while (!rest.empty()) {
        start = text.size() - rest.size();
        takeLetter(rest);
    }
    text.resize(start);
}

}  // namespace

void TextInput::setFocus() {
    if (std::exchange(_hasFocus, true)) return;
    const Weak<TextInput> before = std::exchange(singleton<Focus>()->input, this);
    // Dropping closes the keyboard, so it has to come before this input opens it.
    if (before && before.get() != this) before->dropFocus();
    auto* app = global<platform::App>();
    app->typed.addListener(on<&TextInput::onTyped>(this));
    app->keyDown.addListener(on<&TextInput::onKeyDown>(this));
    global<platform::Device>()->openKeyboard(true);
    focusIn.dispatch();
}

void TextInput::dropFocus() {
    if (!std::exchange(_hasFocus, false)) return;
    auto* app = global<platform::App>();
    app->typed.removeListener(on<&TextInput::onTyped>(this));
    app->keyDown.removeListener(on<&TextInput::onKeyDown>(this));
    global<platform::Device>()->openKeyboard(false);
    focusOut.dispatch();
}

bool TextInput::isAnyInFocus() {
    // An input that drops the focus stays noted here, so its own flag decides.
    const Weak<TextInput>& input = singleton<Focus>()->input;
    return input && input->_hasFocus;
}

void TextInput::onTyped(Object*, const std::string& letters) {
    const size_t before = _text.size();
    // Counted in letters, not bytes. With room for 2 and digits refused, "a1bc" adds "ab": a
    // refused letter takes no room.
    int room = _maxLetters - countLetters(_text);
    for (std::string_view rest = letters; !rest.empty() && room > 0;) {
        const char32_t letter = takeLetter(rest);
        if (_accepts && !_accepts(letter)) continue;
        appendLetter(_text, letter);
        --room;
    }
    if (_text.size() != before) changed.dispatch();
}

void TextInput::onKeyDown(Object*, const platform::KeyPress& key) {
    if (key.code == ENTER) entered.dispatch();
    if (key.code != BACKSPACE || _text.empty()) return;
    dropLastLetter(_text);
    changed.dispatch();
}

void TextInput::dispose() {
    focusOut.destroy();
    // Else the app would keep calling a disposed input, and the keyboard would stay open.
    dropFocus();
    changed.destroy();
    entered.destroy();
    focusIn.destroy();
}

}  // namespace engine
