#include "platform/desktop/DesktopPrompt.h"

#include <SDL.h>

#include "core/Log.h"
#include "platform/desktop/QuitWatch.h"

namespace platform {

namespace {

constexpr int LETTERS_PER_LINE = 60;

/// What was pressed behind the question would reach the game now: a second click on "buy" would buy again.
/// What was let go still does, so that nothing stays held.
void forgetPresses() {
    SDL_PumpEvents();
    for (const SDL_EventType press : {SDL_MOUSEBUTTONDOWN, SDL_FINGERDOWN, SDL_KEYDOWN, SDL_TEXTINPUT})
        SDL_FlushEvent(press);
}

}  // namespace

std::optional<int> DesktopPrompt::openWindow(const Question& question) {
    std::vector<SDL_MessageBoxButtonData> buttons;
    for (const std::string& text : question.buttons)
        buttons.push_back({0, static_cast<int>(buttons.size()) + 1, text.c_str()});
    if (!buttons.empty()) buttons.front().flags = SDL_MESSAGEBOX_BUTTON_RETURNKEY_DEFAULT;

    const std::string message = wrapText(question.message, LETTERS_PER_LINE);
    SDL_MessageBoxData box{};
    box.flags = SDL_MESSAGEBOX_INFORMATION | SDL_MESSAGEBOX_BUTTONS_LEFT_TO_RIGHT;
    box.title = question.title.c_str();
    box.message = message.c_str();
    box.numbuttons = static_cast<int>(buttons.size());
    box.buttons = buttons.data();
    int chosen = 0;
    if (SDL_ShowMessageBox(&box, &chosen) != 0) return {};
    return std::max(0, chosen);
}

void DesktopPrompt::show(const Question& question) {
    const QuitWatch watch;
    if (SDL_QuitRequested()) return;
    auto button = openWindow(question);
    while (button == 0 && !question.isSheet && !watch.isQuitting()) button = openWindow(question);
    if (watch.isQuitting()) return;  // the player has chosen nothing, and no other question gets its turn
    if (!button) core::log(core::Level::WARNING, "\"", question.title, "\" can't be asked: ", SDL_GetError());
    forgetPresses();
    close({button.value_or(0)});
}

std::string wrapText(std::string_view text, int lettersPerLine) {
    std::string wrapped;
    int length = 0;  // of the last line
    for (size_t start = 0; start <= text.size();) {
        const size_t end = std::min(text.find_first_of(" \n", start), text.size());
        const std::string_view word = text.substr(start, end - start);
        const int letters = core::lengthInUnits(word);
        const bool isNewLine = start > 0 && text[start - 1] == '\n';
        const bool isFull = length > 0 && length + 1 + letters > lettersPerLine;
        if (start > 0) wrapped += isNewLine || isFull ? '\n' : ' ';
        length = isNewLine || isFull ? letters : length + (start > 0) + letters;
        wrapped += word;
        start = end + 1;
    }
    return wrapped;
}

}  // namespace platform
