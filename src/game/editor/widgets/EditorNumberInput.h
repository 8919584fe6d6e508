#pragma once
#include "game/editor/widgets/EditorButtons.h"
#include "game/kit/views/View.h"
#include "platform/Job.h"

namespace game {

/// A number between a minus and a plus, with a title above them. A tap on the number lets the designer type
/// one, where the device can ask for it. It never changes by itself: its owner answers with `updateData`.
class EditorNumberInput : public View {
public:
    /// `onStep` is told -1 or 1, `onTyped` whatever was typed; what is no number is 0. Nothing
    /// typed changes nothing.
    EditorNumberInput(const Rectangle& place, std::string_view title, Callback<int> onStep,
                      Callback<int> onTyped)
        : _place(place), _title(title), _onStep(std::move(onStep)), _onTyped(std::move(onTyped)) {}

    void updateData(int number, std::string_view title = "");

protected:
    void build() override;

private:
    void addStep(std::string_view sign, double x, int step);
    void askForNumber();

    Rectangle _place;
    std::string _title;
    Callback<int> _onStep, _onTyped;
    Ref<SmartTextField> _number, _caption;
    platform::Job _question;
};

}  // namespace game
