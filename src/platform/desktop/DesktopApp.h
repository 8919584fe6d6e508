#pragma once
#include "platform/LifecycleApp.h"

namespace platform {

/// The game in a window. The mouse is a finger, Escape the back key; a minimised window is in the background.
class DesktopApp : public LifecycleApp {
public:
    /// The window counts as a whole screen of so many pixels, however small it is on the desktop. In a window
    /// of another shape, the screen lies in the middle.
    DesktopApp(Time* time, Size screen);

    /// A window with OpenGL ES 3.0, or a picture that nobody sees. Throws when there is no display.
    void open(const std::string& title, bool isOffscreen);

    /// The pixels that the picture is drawn to.
    Size windowPixels() const;

    /// Brings what happened in the window to the game, with the time's next delivery.
    void takeEvents();
    /// Shows what was drawn, and waits as long as the display needs.
    void showPicture();

protected:
    ~DesktopApp() override;

private:
    class Window;

    std::unique_ptr<Window> _window;
};

}  // namespace platform
