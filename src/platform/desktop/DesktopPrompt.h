#pragma once
#include "platform/QueuedPrompt.h"

namespace platform {

/// Questions in windows of the desktop. The game stands still behind them, until it is told to quit.
class DesktopPrompt : public QueuedPrompt {
public:
    using QueuedPrompt::QueuedPrompt;

protected:
    void show(const Question& question) override;
    /// Waits for the number of the button; 0 when the window was closed without one, and nothing when it
    /// can't open.
    virtual std::optional<int> openWindow(const Question& question);
};

/// Breaks lines that a window would show in one piece, however long they are.
std::string wrapText(std::string_view text, int lettersPerLine);

}  // namespace platform
