#pragma once
#include <functional>
#include <string>
#include <unordered_map>

#include "engine/Engine.h"
#include "engine/gfx/Bitmap.h"
#include "engine/scene/Geometry.h"

namespace core {
struct XmlElement;
}

namespace engine {

class Renderer;

/// A picture as the GPU holds it; regions of it are textures. Without a renderer it only knows its size.
class TexturePage : public Object {
public:
    /// Gives the pixels again when the GPU has forgotten them. A page without a source keeps a copy of its
    /// own.
    using Source = std::function<Bitmap()>;

    TexturePage(int width, int height, Source source = {}, double density = 1);

    int width() const { return _width; }
    int height() const { return _height; }
    /// Pixels to a unit of the stage: a picture made at half size has 0.5, and measures like the full one.
    double density() const { return _density; }

    /// Puts pixels on the page. They reach the GPU bit by bit over the next pictures, so that none takes
    /// long; who draws the page earlier has to wait for them.
    void write(Bitmap pixels, int x = 0, int y = 0);
    bool isReady() const { return _waiting.empty(); }
    /// Keeps smaller copies too, so that it stays smooth when it is drawn small. Before the first `write`.
    void useMipMaps() { _hasMipMaps = true; }
    bool hasMipMaps() const { return _hasMipMaps; }

protected:
    ~TexturePage() override;

private:
    friend class Renderer;

    struct Part {
        Bitmap pixels;
        int x, y;
        int rowsDone = 0;
    };

    void keepCopy(const Bitmap& pixels, int x, int y);

    int _width, _height;
    double _density;
    Source _source;
    Bitmap _copy;
    std::vector<Part> _waiting;
    Weak<Renderer> _renderer;
    unsigned _gpuName = 0;
    bool _hasMipMaps = false;
};

/// A region of a page. Freeing a region frees the page only with the last of them.
class Texture : public Object {
public:
    /// The whole page, or a part of it in pixels.
    explicit Texture(TexturePage* page);
    Texture(TexturePage* page, const Rectangle& region);

    /// In units of the stage; the region is in pixels.
    double width() const { return _region.width / _page->density(); }
    double height() const { return _region.height / _page->density(); }
    const Rectangle& region() const { return _region; }
    TexturePage* page() const { return _page; }

    /// What the art calls it, for those who look for a picture.
    const std::string& name() const { return _name; }
    void setName(std::string_view name) { _name = name; }

    /// The region's corners on the page, as fractions of 65535.
    struct Corners {
        uint16_t left, top, right, bottom;
    };
    const Corners& corners() const { return _corners; }

private:
    Ref<TexturePage> _page;
    Rectangle _region;
    Corners _corners;
    std::string _name;
};

/// Textures by name on one page.
class Atlas : public Object {
    /// A screen asks for hundreds of names that begin alike: to compare them would take longer.
    struct NameHash : std::hash<std::string_view> {
        using is_transparent = void;
    };
    using Textures = std::unordered_map<std::string, Ref<Texture>, NameHash, std::equal_to<>>;

public:
    /// The description is the usual XML: TextureAtlas with a SubTexture (name x y width height) for each
    /// region. A broken region is reported by name and left out.
    Atlas(TexturePage* page, std::string_view description);
    Atlas(TexturePage* page, const XmlElement& description);

    Texture* texture(std::string_view name) const;  // nothing for an unknown name
    const Textures& textures() const { return _textures; }
    TexturePage* page() const { return _page; }

private:
    Ref<TexturePage> _page;
    Textures _textures;
};

}  // namespace engine
