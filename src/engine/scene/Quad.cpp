#include "core/Context.h"
#include "engine/scene/Mesh.h"

namespace engine {

namespace {

/// All plain areas show the same white dot.
struct White {
    Ref<Texture> dot;

    White() {
        Bitmap pixel{1, 1};
        pixel.pixels.assign(4, 255);
        TexturePage* page = make<TexturePage>(1, 1);
        page->write(std::move(pixel));
        dot = make<Texture>(page);
    }
};

}  // namespace

Quad::Quad(double width, double height, uint32_t color) : Image(singleton<White>()->dot) {
    _textureWidth = static_cast<float>(width);
    _textureHeight = static_cast<float>(height);
    setColor(color);
}

}  // namespace engine
