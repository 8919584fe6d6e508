#pragma once
#include <functional>

#include "core/EventSender.h"
#include "engine/Engine.h"

namespace platform {
struct KeyPress;
}

namespace engine {

/// What the player types, unseen: whoever asks for it draws the text and the caret himself. Letters always
/// come to the end of the text.
class TextInput : public Object {
public:
    /// What it takes at all, and how many letters of it.
    using Filter = std::function<bool(char32_t letter)>;
    explicit TextInput(int maxLetters, Filter accepts = {})
        : _maxLetters(maxLetters), _accepts(std::move(accepts)) {}

    const std::string& text() const { return _text; }
    void setText(std::string_view text) { _text = text; }

    /// Opens the device's keyboard, and closes it.
    void setFocus();
    void dropFocus();
    /// Somebody writes: letters are meant for his text.
    static bool isAnyInFocus();

    EventSender<> changed{this};  // by the player
    EventSender<> entered{this};  // the Enter key
    EventSender<> focusIn{this}, focusOut{this};

    void dispose();

private:
    void onTyped(Object* sender, const std::string& letters);
    void onKeyDown(Object* sender, const platform::KeyPress& key);

    int _maxLetters;
    Filter _accepts;
    std::string _text;
    bool _hasFocus = false;
};

}  // namespace engine
