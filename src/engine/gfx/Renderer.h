#pragma once
#include "engine/gfx/Painter.h"

namespace engine {

/// Puts pictures on the screen through OpenGL ES 3.0. There is one, `global<Renderer>()`, where there is a
/// GPU.
class Renderer : public Object {
public:
    /// The GL context must be current.
    Renderer();

    /// The part of the window that is drawn to, in pixels, and how large a stage unit is there.
    struct View {
        int width, height;
        double scale;
    };
    void draw(const Painter& painter, const View& view);

    /// Draws into a bitmap instead of the window, on transparent ground.
    Bitmap drawToBitmap(const Painter& painter, const View& view);
    Bitmap readWindow(const View& view);

    /// How many milliseconds of a picture may go into bringing waiting pixels to the GPU.
    void uploadWaiting(double milliseconds);

    /// The GPU has forgotten everything: all pages are filled again from their sources.
    void restoreAfterLoss();

    /// Draw calls of the last picture.
    int drawCalls() const { return _drawCalls; }

protected:
    ~Renderer() override;

private:
    friend class TexturePage;
    class Gpu;

    std::unique_ptr<Gpu> _gpu;
    int _drawCalls = 0;
};

}  // namespace engine
