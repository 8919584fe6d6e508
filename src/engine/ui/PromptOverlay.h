#pragma once
#include "engine/scene/Group.h"
#include "platform/Prompt.h"

namespace platform {
struct KeyPress;
}

namespace engine {

class TextField;
class TextInput;

/// A question, perhaps with a text to edit, on a desktop. It looks like one of a phone's own windows,
/// needs none of the game's pictures, and takes all touches and keys. Enter stands for the first button.
class PromptOverlay : public Group {
public:
    /// Over all that is on the stage, until the job ends.
    [[nodiscard]] static platform::Job show(const platform::Question& question,
                                            Callback<platform::Answer> done);
    /// Meanwhile the game should hear no keys.
    static bool isOpen();
    /// What the button with this text is called, which none of the game's is.
    static std::string buttonName(std::string_view text);

    PromptOverlay(platform::Question question, Callback<platform::Answer> done);

    void dispose() override;

protected:
    ~PromptOverlay() override;
    void build() override;

private:
    // Each adds a row to the card, below the last one.
    void addText(const std::string& text, double size, bool isBold, uint32_t color);
    void addField();
    void addButtons();
    Group* addRow(double gap, double height);

    void addButton(Group* row, int number, const Rectangle& place);
    void listen();
    void place();
    void showTyped();
    void blink();

    void onButtonTouched(Node* button, int number, const Touch& touch);
    void onShadeTouched(Object* sender, const Touch& touch);
    void onKeyDown(Object* sender, const platform::KeyPress& key);
    void answer(int button);

    const platform::Question _question;
    Callback<platform::Answer> _done;
    Ref<TextInput> _input;  // with a field
    Ref<Node> _shade, _caret;
    Ref<Group> _card;
    Ref<TextField> _typed, _placeholder;
    // The card is measured in pixels of the screen, so that its letters are drawn one to one.
    double _point = 1;  // a 160th of an inch
    double _width = 0, _height = 0;
};

}  // namespace engine
