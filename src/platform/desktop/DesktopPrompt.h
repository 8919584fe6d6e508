#pragma once
#include "platform/QueuedPrompt.h"

namespace platform {

/// Questions in windows of the desktop. The game stands still behind them.
class DesktopPrompt : public QueuedPrompt {
public:
    using QueuedPrompt::QueuedPrompt;

protected:
    void show(const Question& question) override;
};

/// Breaks lines that a window would show in one piece, however long they are.
std::string wrapText(std::string_view text, int lettersPerLine);

}  // namespace platform
