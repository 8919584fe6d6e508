#include <set>
#include <span>

#include "core/Context.h"
#include "core/Error.h"
#include "core/Text.h"
#include "engine/gfx/Renderer.h"
#include "engine/gfx/TextureMemory.h"

namespace engine {

namespace {

std::set<const TexturePage*>& livingPages() {
    static std::set<const TexturePage*> pages;
    return pages;
}

double sizeOf(const TexturePage* page) {
    return 4.0 * page->width() * page->height() * (page->hasMipMaps() ? 4.0 / 3 : 1);
}

}  // namespace

double textureMemory() {
    double bytes = 0;
    for (const TexturePage* page : livingPages()) bytes += sizeOf(page);
    return bytes / (1024 * 1024);
}

std::string largestTextures() {
    constexpr size_t MOST = 10;
    std::vector<const TexturePage*> pages(livingPages().begin(), livingPages().end());
    std::ranges::sort(pages, std::greater(), sizeOf);
    std::string sizes;
    for (const TexturePage* page : std::span(pages).first(std::min(MOST, pages.size())))
        sizes += join(sizes.empty() ? "" : " ", page->width(), "x", page->height());
    return sizes;
}

TexturePage::TexturePage(int width, int height, Source source, double density)
    : _width(width), _height(height), _density(density), _source(std::move(source)) {
    if (width <= 0 || height <= 0) throw ArgumentError("A page of textures without a size");
    livingPages().insert(this);
}

TexturePage::~TexturePage() {
    livingPages().erase(this);
    if (_renderer) _renderer->forget(this);
}

void TexturePage::write(Bitmap pixels, int x, int y) {
    if (x < 0 || y < 0 || x + pixels.width > _width || y + pixels.height > _height)
        throw ArgumentError("Pixels beyond the edge of their page");
    if (pixels.pixels.empty() || !global<Renderer>()) return;
    if (!_renderer) {
        _renderer = global<Renderer>();
        _renderer->_pages.push_back(this);
    }
    if (!_source) keepCopy(pixels, x, y);
    _waiting.push_back({std::move(pixels), x, y});
}

void TexturePage::keepCopy(const Bitmap& pixels, int x, int y) {
    if (pixels.width == _width && pixels.height == _height) {
        _copy = pixels;
        return;
    }
    if (_copy.pixels.empty()) {
        _copy = Bitmap(_width, _height);
        _waiting.push_back({_copy, 0, 0});  // what isn't written is transparent
    }
    for (int row = 0; row < pixels.height; ++row)
        std::copy_n(pixels.at(0, row), 4 * pixels.width, _copy.at(x, y + row));
}

}  // namespace engine
