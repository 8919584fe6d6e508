#pragma once
#include "engine/gfx/Painter.h"
#include "engine/gfx/Texture.h"
#include "engine/scene/Node.h"

namespace engine {

constexpr uint32_t WHITE = 0xFFFFFF;

/// What is drawn as quads of one texture: pictures, plain areas, baked pictures.
class Mesh : public Node {
public:
    /// Multiplies the texture; white changes nothing.
    uint32_t color() const { return _color; }
    virtual void setColor(uint32_t color);

    Texture* texture() const { return _texture; }
    void setTexture(Texture* texture);

    Node* hit(Point point) override;

protected:
    explicit Mesh(Texture* texture) { setTexture(texture); }

private:
    friend class MeshBatch;

    /// Writes its quads, four corners each, in its own space. Their colours hold tint and offset, alpha is
    /// full.
    virtual void writeQuads(std::vector<Vertex>& corners) const = 0;

    Ref<Texture> _texture;
    // Copied from the texture, so that drawing thousands of pictures needn't visit as many textures.
    TexturePage* _page = nullptr;
    Texture::Corners _part{};
    float _textureWidth = 0, _textureHeight = 0;

    uint32_t _color = WHITE;
    DrawnPlace _drawn;

    friend class Image;
    friend class Quad;
};

/// A picture, or a region of an atlas, as large as its texture.
class Image : public Mesh {
public:
    explicit Image(Texture* texture) : Mesh(texture) {}

    /// Added to each channel after the colour, from -1 to 1.
    void setColorOffset(double red, double green, double blue);

    void draw(Painter& painter, const DrawState& outer) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

private:
    void writeQuads(std::vector<Vertex>& corners) const override;

    uint32_t _offset = 0;
};

/// A plain area of one colour.
class Quad : public Image {
public:
    Quad(double width, double height, uint32_t color = WHITE);
};

/// Pictures baked into one: drawn in one go, however many went in. It keeps nothing of the meshes it was
/// given.
class MeshBatch : public Mesh {
public:
    static constexpr int MOST_QUADS = 16384;

    MeshBatch() : Mesh(nullptr) {}

    /// An empty batch takes any mesh; afterwards it must lie on the same page of textures and fit.
    bool canAdd(const Mesh& mesh) const;
    /// Bakes the mesh in with its own place, colour and alpha, the latter times `alpha`. Throws when it
    /// can't.
    virtual void add(const Mesh& mesh, double alpha = 1);
    void clear();
    bool isEmpty() const { return _corners.empty(); }

    /// Of every corner, in place of what was baked.
    void setColor(uint32_t color) override;

    Node* hit(Point point) override;
    void draw(Painter& painter, const DrawState& outer) override;
    void addBounds(Bounds& bounds, const Matrix& matrix) const override;

private:
    void writeQuads(std::vector<Vertex>& corners) const override;

    std::vector<Vertex> _corners;
};

}  // namespace engine
