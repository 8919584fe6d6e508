/*
 * Keeps the questions in one line, whose first entry is the one before the player. `ask` appends
 * to it and posts `showNext`, which takes a planned answer or brings up a window. An answer comes
 * back through `close`, an ended job through `withdraw`; both end in `take`, which frees the place
 * and posts `showNext` again.
 */
#include "platform/QueuedPrompt.h"

#include <algorithm>

namespace platform {

using core::on;

int buttonOf(const Question& question, std::string_view text) {
    const auto found = std::ranges::find(question.buttons, text);
    return found == question.buttons.end() ? 0 : static_cast<int>(found - question.buttons.begin()) + 1;
}

Job QueuedPrompt::ask(const Question& question, Callback<Answer> done) {
    if (!isSupported() || (question.field && !canEdit())) return {};
    const Number number = ++_lastNumber;
    _line.push_back({number, question, std::move(done)});
    _time->post(Callback<>(on<&QueuedPrompt::showNext>(this)));
    return Job([prompt = core::Weak<QueuedPrompt>(this), number] {
        if (prompt) prompt->withdraw(number);
    });
}

Job QueuedPrompt::askToRate(const RateTexts& texts, Callback<Rated> done) {
    // The buttons stand in the order of `Rated`: "Later" is the second, so button 2 becomes LATER,
    // and 0, left without a choice, becomes CANCELLED.
    const Question question{texts.title, texts.message, {texts.rate, texts.later, texts.decline}, true};
    return ask(question, core::always([done = std::move(done)](const Answer& answer) {
                   done(static_cast<Rated>(answer.button));
               }));
}

void QueuedPrompt::showNext() {
    // Several posts may be pending at once; those that find a question open leave it alone.
    if (_isOpen) return;
    while (!_line.empty() && _line.front().hasLostAsker()) take(_line.begin());
    if (_line.empty()) return;
    _isOpen = true;
    const Question& question = _line.front().question;
    if (const int button = plannedButton(question))
        close({button, question.field.value_or("")});
    else if (question.field && overlay)
        showOverlay(question);
    else
        show(question);
}

void QueuedPrompt::showOverlay(const Question& question) {
    if (!overlay) return close({});
    _shown = overlay(question, on<&QueuedPrompt::close>(this));
}

// A planned text that no button has gives 0 too, and the question is shown as usual.
int QueuedPrompt::plannedButton(const Question& question) const {
    const auto planned = answers.find(question.title);
    return planned == answers.end() ? 0 : buttonOf(question, planned->second);
}

void QueuedPrompt::close(const Answer& answer) { take(_line.begin()).done(answer); }

void QueuedPrompt::withdraw(Number number) {
    const auto found = std::ranges::find(_line, number, &Asked::number);
    if (found != _line.end()) take(found);
}

/// Out of the line first: what an asker holds may end other jobs, and ask the next question.
QueuedPrompt::Asked QueuedPrompt::take(std::deque<Asked>::iterator asked) {
    // Withdrawing a question further back leaves the window of the first one open.
    if (asked == _line.begin()) {
        _isOpen = false;
        _shown.cancel();
    }
    Asked taken = std::move(*asked);
    _line.erase(asked);
    _time->post(Callback<>(on<&QueuedPrompt::showNext>(this)));
    return taken;
}

}  // namespace platform
