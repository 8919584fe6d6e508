/*
 * Lets a test answer the open question by the text of a button. A wrong answer throws at once,
 * naming the buttons there are; a right one is delivered by the clock.
 */
#include "platform/fake/FakePrompt.h"

#include "core/Error.h"
#include "core/Text.h"

namespace platform {

namespace {

std::string describe(const Question& question) {
    std::string text = core::join("\"", question.title, "\" has the buttons");
    for (const std::string& button : question.buttons) text += core::join(" \"", button, "\"");
    return text;
}

}  // namespace

void FakePrompt::answer(std::string_view button, std::string text) {
    if (!question()) throw core::Error(core::join("Nobody asks, so \"", button, "\" is no answer"));
    const int number = buttonOf(*question(), button);
    // Leaving without a choice is number 0, allowed only for a sheet.
    const bool isLeft = button.empty() && question()->isSheet;
    if (number == 0 && !isLeft) throw core::Error(core::join("No \"", button, "\": ", describe(*question())));
    _time->post(Callback<>(core::on(this, [this, answer = Answer{number, std::move(text)}] {
        // The question may have gone before the delivery.
        if (question()) close(answer);
    })));
}

}  // namespace platform
