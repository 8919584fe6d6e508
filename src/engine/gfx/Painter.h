#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/gfx/Texture.h"
#include "engine/scene/Node.h"

namespace engine {

/// A corner of a quad as the GPU reads it. The texture's colour is multiplied by `color` (alpha fades it), then
/// `offset` is added, whose channels are signed bytes.
struct Vertex {
    float x, y;
    uint16_t u, v;
    uint32_t color;
    uint32_t offset;
};

/// What an object inherits from all above it.
struct DrawState {
    Matrix matrix;
    float alpha = 1;
    Blend blend = Blend::NORMAL;
    uint16_t filter = 0;     // of the painter's filters; 0 is none
    bool isChanged = true;   // something above, or the object itself, differs from the last picture
};

/// Where an object's corners stood in the last picture, so that they can stay when nothing changed.
struct DrawnPlace {
    uint32_t picture = 0;
    uint32_t start = 0;
};

/// What goes to the GPU in one call.
struct DrawCall {
    Ref<TexturePage> page;
    Blend blend;
    uint16_t filter;
    bool isClipped;
    Rectangle clip;  // in stage units
    int firstQuad, quads;
};

/// Collects the quads of one picture. Every corner on the screen passes through here. It needs no GPU.
class Painter {
public:
    /// Draws a tree from its root, whose own place counts, and keeps the lists until the next time.
    void paint(Node& root);

    /// Room for the corners of quads, four each, in the order of the letter Z. Nothing means that the corners of
    /// the last picture still hold, and there is nothing to write.
    Vertex* add(int quads, const Texture& texture, const DrawState& state, DrawnPlace& drawn);

    /// Draws only inside a rectangle, and inside those around it, until the clip ends.
    void beginClip(const Rectangle& inStage);
    void endClip();

    /// Adds an object's own look and place to what it inherits.
    DrawState enter(Node& node, const DrawState& outer);

    std::span<const Vertex> vertices() const { return {_vertices.get(), _used}; }
    std::span<const DrawCall> calls() const { return {_calls.data(), _callCount}; }
    const ColorMatrix& filter(uint16_t index) const { return _filters[index]; }

private:
    bool fitsLastCall(const Texture& texture, const DrawState& state) const;
    void beginCall(const Texture& texture, const DrawState& state);
    void grow(size_t vertices);

    std::unique_ptr<Vertex[]> _vertices;
    size_t _used = 0, _room = 0;
    std::vector<DrawCall> _calls;  // kept from picture to picture; the first _callCount count
    size_t _callCount = 0;
    std::vector<ColorMatrix> _filters;
    std::vector<Rectangle> _clips;
    uint32_t _picture = 0, _lastPicture = 0;
};

}  // namespace engine
