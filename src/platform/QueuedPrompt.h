#pragma once
#include <deque>
#include <map>

#include "platform/Prompt.h"

namespace platform {

/// Questions in a line: the next one shows when the one before is answered, if its asker still lives.
class QueuedPrompt : public Prompt {
public:
    explicit QueuedPrompt(Time* time) : _time(time) {}

    /// By a question's title the button that is taken at once, without showing anything.
    std::map<std::string, std::string> answers;

    /// Shows a question over the game, until the job ends.
    std::function<Job(const Question& question, Callback<Answer> done)> overlay;
    bool isAsking() const { return _isOpen; }

    bool isSupported() const override { return true; }
    bool canEdit() const override { return overlay != nullptr; }
    Job ask(const Question& question, Callback<Answer> done) override;
    Job askToRate(const RateTexts& texts, Callback<Rated> done) override;

protected:
    /// Brings a question without a text to edit before the player. `close` ends it, at once or later.
    virtual void show(const Question& question) { showOverlay(question); }
    void close(const Answer& answer);
    /// The one before the player, if there is any.
    const Question* openQuestion() const { return _isOpen ? &_line.front().question : nullptr; }

    const core::Ref<Time> _time;

private:
    using Number = int;
    struct Asked {
        Number number;
        Question question;
        Callback<Answer> done;

        /// An alert may have no asker at all, which is something else.
        bool hasLostAsker() const { return done && !done.isAlive(); }
    };

    void showNext();
    void showOverlay(const Question& question);
    int plannedButton(const Question& question) const;
    void withdraw(Number number);
    Asked take(std::deque<Asked>::iterator asked);

    std::deque<Asked> _line;
    bool _isOpen = false;  // the first in the line
    Number _lastNumber = 0;
    Job _shown;
};

/// From 1; 0 when a question has no button of that text.
int buttonOf(const Question& question, std::string_view text);

}  // namespace platform
