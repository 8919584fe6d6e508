#pragma once
#include "core/EventSender.h"
#include "engine/gfx/Painter.h"

namespace engine {

/// Puts pictures on the screen through OpenGL ES 3.0. There is one, `global<Renderer>()`, where there is a
/// GPU; its context is current on the main thread.
class Renderer : public Object {
public:
    /// What is drawn to, in pixels, and how large a stage unit is there.
    struct View {
        int width, height;
        double scale;
        int left = 0, bottom = 0;  // the margins in a window that is larger; they stay black
    };
    void draw(const Painter& painter, const View& view);
    /// Draws into a bitmap instead of the window, on transparent ground.
    Bitmap drawToBitmap(const Painter& painter, const View& view);

    /// Brings waiting pixels to the GPU for about so long.
    void upload(double milliseconds);
    /// A page has all its pixels. This comes in the middle of a picture: listeners put their work off.
    EventSender<> pageReady{this};

    /// The GPU has forgotten everything: all pages are filled again.
    void restoreAfterLoss();

protected:
    void build() override { prepare(); }
    ~Renderer() override;

private:
    friend class TexturePage;

    /// A shader with the places of what it is told for each picture or call.
    struct Program {
        unsigned name;
        int projection, filter;
    };

    struct VertexBuffer {
        unsigned name, layout;
    };

    void prepare();
    void sendVertices(std::span<const Vertex> vertices);
    void useView(const View& view);
    void drawCall(const DrawCall& call, const Painter& painter, const View& view);
    void clip(const DrawCall& call, const View& view) const;
    void makeIndices(int quads);
    void uploadAll(TexturePage& page);
    void uploadRows(TexturePage& page, int rows);
    void forget(TexturePage* page);

    Program _plain{}, _filtered{};
    std::array<VertexBuffer, 3> _buffers{};
    unsigned _indices = 0;
    int _indexedQuads = 0;
    std::vector<TexturePage*> _pages;
};

}  // namespace engine
