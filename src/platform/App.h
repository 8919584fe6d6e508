#pragma once
#include <string>
#include <vector>

#include "platform/Device.h"

namespace platform {

enum class FingerPhase { DOWN, MOVED, UP, CANCELLED };

struct Finger {
    int id = 0;
    FingerPhase phase = FingerPhase::DOWN;
    double x = 0, y = 0;  // pixels of the screen
};

/// The wheel of a mouse, or two fingers on a pad.
struct Wheel {
    double notches = 0;   // onwards: down, or to the right
    double x = 0, y = 0;  // of the pointer, in pixels of the screen
};

struct KeyPress {
    int code = 0;  // letters 65 to 90, digits 49 to 52, arrows 37 to 40, Ctrl 17, Escape (the back key) 27, …
    bool isCtrl = false, isShift = false, isAlt = false;
};

/// The program in the hands of the system: coming and going, touches, keys, links, quitting. Focus and
/// background are two pairs of events; they come in either order, and focus may go without a background.
class App : public core::Object {
public:
    EventSender<> focusLost{this}, focusGained{this};
    EventSender<> background{this}, foreground{this};
    EventSender<Size> resized{this};
    EventSender<Finger> finger{this};
    EventSender<Wheel> wheel{this};
    EventSender<KeyPress> keyDown{this}, keyUp{this};
    EventSender<std::string> typed{this};  // letters, as the keyboard makes them
    EventSender<> contextLost{this};       // the GPU has forgotten its pictures

    /// Links that opened the program or came to it. Those that came before anybody listened wait.
    virtual void listenToLinks(Callback<std::string> listener) = 0;

    virtual bool isInForeground() const = 0;
    /// At once in the foreground, else at the next return to it, in order. Nothing happens if the owner is
    /// gone.
    virtual void whenActive(Callback<> call) = 0;

    /// First sends the background event, as a phone would, so that everything is booked and saved.
    virtual void quit() = 0;
    virtual bool canTerminate() const = 0;
    virtual void terminateAfter(double seconds) = 0;
};

}  // namespace platform
