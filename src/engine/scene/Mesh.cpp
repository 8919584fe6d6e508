#include "engine/scene/Mesh.h"

#include "core/Error.h"

namespace engine {

namespace {

/// The same corner colour, more transparent.
uint32_t faded(uint32_t packed, float alpha) {
    return (packed & 0xFFFFFF) | static_cast<uint32_t>((packed >> 24) * std::clamp(alpha, 0.0f, 1.0f) + 0.5f)
                                     << 24;
}

}  // namespace

void Mesh::setColor(uint32_t color) {
    _color = color;
    markChanged();
}

void Mesh::setTexture(Texture* texture) {
    _texture = texture;
    _page = texture ? texture->page() : nullptr;
    _part = texture ? texture->corners() : Texture::Corners{};
    _textureWidth = texture ? static_cast<float>(texture->width()) : 0;
    _textureHeight = texture ? static_cast<float>(texture->height()) : 0;
    markChanged();
}

Node* Mesh::hit(Point point) { return bounds(this).contains(point) ? this : nullptr; }

void Image::setColorOffset(double red, double green, double blue) {
    const auto channel = [](double part) {
        return static_cast<uint32_t>(static_cast<uint8_t>(std::lround(std::clamp(part, -1.0, 1.0) * 127)));
    };
    _offset = channel(red) | channel(green) << 8 | channel(blue) << 16;
    markChanged();
}

void Image::draw(Painter& painter, const DrawState& outer) {
    if (!_page) return;
    const DrawLook look = painter.look(*this, outer);
    Vertex* corner = painter.add(1, _page, look, _drawn);
    if (!corner) return;
    const Matrix m = outer.matrix * matrix();
    const uint32_t color = packColor(_color, look.alpha);
    const auto x = static_cast<float>(m.tx), y = static_cast<float>(m.ty);
    const float rightX = static_cast<float>(m.a) * _textureWidth,
                rightY = static_cast<float>(m.b) * _textureWidth;
    const float downX = static_cast<float>(m.c) * _textureHeight,
                downY = static_cast<float>(m.d) * _textureHeight;
    corner[0] = {x, y, _part.left, _part.top, color, _offset};
    corner[1] = {x + rightX, y + rightY, _part.right, _part.top, color, _offset};
    corner[2] = {x + downX, y + downY, _part.left, _part.bottom, color, _offset};
    corner[3] = {x + rightX + downX, y + rightY + downY, _part.right, _part.bottom, color, _offset};
}

void Image::writeQuads(std::vector<Vertex>& corners) const {
    const uint32_t color = packColor(_color, 1);
    corners.push_back({0, 0, _part.left, _part.top, color, _offset});
    corners.push_back({_textureWidth, 0, _part.right, _part.top, color, _offset});
    corners.push_back({0, _textureHeight, _part.left, _part.bottom, color, _offset});
    corners.push_back({_textureWidth, _textureHeight, _part.right, _part.bottom, color, _offset});
}

void Image::addBounds(Bounds& bounds, const Matrix& matrix) const {
    bounds.add({0, 0, _textureWidth, _textureHeight}, matrix);
}

bool MeshBatch::canAdd(const Mesh& mesh) const {
    if (!mesh.texture()) return false;
    if (isEmpty()) return true;
    const auto* batch = dynamic_cast<const MeshBatch*>(&mesh);
    const size_t more = batch ? batch->_corners.size() : 4;
    return mesh.texture()->page() == texture()->page() && _corners.size() + more <= 4 * size_t{MOST_QUADS};
}

void MeshBatch::add(const Mesh& mesh, double alpha) {
    if (!canAdd(mesh)) throw Error("The mesh doesn't fit into the batch");
    if (isEmpty()) setTexture(mesh.texture());
    const size_t start = _corners.size();
    mesh.writeQuads(_corners);
    const Matrix place = mesh.matrix();
    for (size_t i = start; i < _corners.size(); ++i) {
        Vertex& corner = _corners[i];
        const Point moved = place.apply({corner.x, corner.y});
        corner.x = static_cast<float>(moved.x);
        corner.y = static_cast<float>(moved.y);
        corner.color = faded(corner.color, static_cast<float>(alpha * mesh.alpha()));
    }
    markChanged();
}

void MeshBatch::clear() {
    _corners.clear();
    setTexture(nullptr);
}

void MeshBatch::setColor(uint32_t color) {
    Mesh::setColor(color);
    const uint32_t packed = packColor(color, 0);
    for (Vertex& corner : _corners) corner.color = packed | (corner.color & 0xFF000000);
}

Node* MeshBatch::hit(Point point) {
    for (size_t i = 0; i < _corners.size(); i += 4) {
        Bounds quad;
        for (size_t k = i; k < i + 4; ++k) quad.add(Point{_corners[k].x, _corners[k].y});
        if (quad.rectangle().contains(point)) return this;
    }
    return nullptr;
}

void MeshBatch::draw(Painter& painter, const DrawState& outer) {
    if (isEmpty()) return;
    const DrawLook look = painter.look(*this, outer);
    Vertex* corners = painter.add(static_cast<int>(_corners.size() / 4), texture()->page(), look, _drawn);
    if (!corners) return;
    const Matrix m = outer.matrix * matrix();
    for (const Vertex& baked : _corners) {
        const Point place = m.apply({baked.x, baked.y});
        *corners++ = {static_cast<float>(place.x),
                      static_cast<float>(place.y),
                      baked.u,
                      baked.v,
                      faded(baked.color, look.alpha),
                      baked.offset};
    }
}

void MeshBatch::addBounds(Bounds& bounds, const Matrix& matrix) const {
    if (isEmpty()) bounds.add(matrix.apply({0, 0}));
    for (const Vertex& corner : _corners) bounds.add(matrix.apply({corner.x, corner.y}));
}

void MeshBatch::writeQuads(std::vector<Vertex>& corners) const {
    corners.insert(corners.end(), _corners.begin(), _corners.end());
}

}  // namespace engine
