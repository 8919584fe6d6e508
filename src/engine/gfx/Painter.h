#pragma once
#include <memory>
#include <span>
#include <vector>

#include "engine/gfx/Texture.h"
#include "engine/scene/Node.h"

namespace engine {

/// A corner of a quad as the GPU reads it. The texture's colour is multiplied by `color` (alpha fades it),
/// then `offset` is added, whose channels are signed bytes.
struct Vertex {
    float x, y;
    uint16_t u, v;
    uint32_t color;
    uint32_t offset;
};

/// 0xRRGGBB with its alpha, as a corner holds it: red first in memory.
inline uint32_t packColor(uint32_t color, float alpha) {
    const auto opacity = static_cast<uint32_t>(std::clamp(alpha, 0.0f, 1.0f) * 255 + 0.5f);
    return (color & 0x00FF00) | (color >> 16 & 255) | (color & 255) << 16 | opacity << 24;
}

/// How an object looks by all that is above it and by itself.
struct DrawLook {
    float alpha = 1;
    Blend blend = Blend::NORMAL;
    uint16_t filter = 0;     // of the painter's filters; 0 is none
    bool isChanged = false;  // since the last picture
};

/// What a group hands on to its children: its look, and the way from its space to the stage.
struct DrawState : DrawLook {
    Matrix matrix;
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

    /// An object's own look added to what it inherits; for groups its place as well.
    DrawLook look(Node& node, const DrawState& outer) {
        DrawLook look = outer;
        look.alpha *= static_cast<float>(node._alpha);
        if (node._blend != Blend::INHERIT) look.blend = node._blend;
        if (const ColorMatrix* own = node.filter()) look.filter = addFilter(*own, outer.filter);
        look.isChanged |= std::exchange(node._isChanged, false);
        return look;
    }
    DrawState enter(Node& node, const DrawState& outer) {
        return {look(node, outer), outer.matrix * node.matrix()};
    }

    /// Room for the corners of quads from one page, four each, in the order of the letter Z. Nothing means
    /// that the corners of the last picture still hold, and there is nothing to write.
    Vertex* add(int quads, TexturePage* page, const DrawLook& look, DrawnPlace& drawn) {
        if (!_call || page != _call->page || look.blend != _call->blend || look.filter != _call->filter)
            beginCall(page, look);
        const uint32_t start = _used;
        _used += 4 * quads;
        _call->quads += quads;
        if (!look.isChanged && drawn.start == start && drawn.picture == _lastPicture) {
            drawn.picture = _picture;
            return nullptr;
        }
        if (_used > _room) grow();
        drawn = {_picture, start};
        return &_vertices[start];
    }

    /// Draws only inside a rectangle, and inside those around it, until the clip ends.
    void beginClip(const Rectangle& inStage);
    void endClip();

    std::span<const Vertex> vertices() const { return {_vertices.get(), _used}; }
    std::span<const DrawCall> calls() const { return {_calls.data(), _callCount}; }
    const ColorMatrix& filter(uint16_t index) const { return _filters[index]; }

private:
    void beginCall(TexturePage* page, const DrawLook& look);
    void grow();
    uint16_t addFilter(const ColorMatrix& own, uint16_t outer);

    std::unique_ptr<Vertex[]> _vertices;
    uint32_t _used = 0, _room = 0;
    DrawCall* _call = nullptr;     // the one that is being filled
    std::vector<DrawCall> _calls;  // kept from picture to picture; the first _callCount count
    size_t _callCount = 0;
    std::vector<ColorMatrix> _filters;
    std::vector<Rectangle> _clips;
    uint32_t _picture = 0,
             _lastPicture = 0;  // counted over all painters: a place drawn by another never fits
};

}  // namespace engine
