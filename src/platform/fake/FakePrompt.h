#pragma once
#include "platform/QueuedPrompt.h"

namespace platform {

/// Questions that nobody sees: a test or a script answers them, by the texts of their buttons.
class FakePrompt : public QueuedPrompt {
public:
    using QueuedPrompt::QueuedPrompt;

    bool isThere = true;
    bool isSupported() const override { return isThere; }
    bool canEdit() const override { return true; }

    /// What the player would see now; nothing when nobody asks.
    const Question* question() const { return openQuestion(); }
    /// "" leaves a sheet without a choice. The answer arrives with the time's next delivery.
    void answer(std::string_view button, std::string text = "");

protected:
    void show(const Question&) override {}
};

}  // namespace platform
