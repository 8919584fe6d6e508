#include "engine/text/GlyphPages.h"

namespace engine {

Texture* GlyphPages::add(Bitmap picture) {
    const int width = picture.width, height = picture.height;
    if (width > WIDTH || height > HEIGHT) return nullptr;
    if (_x + width > WIDTH) {
        _y += std::exchange(_rowHeight, 0);
        _x = 0;
    }
    if (!_page || _y + height > HEIGHT) {
        _page = make<TexturePage>(WIDTH, HEIGHT);
        _x = _y = _rowHeight = 0;
    }
    const Rectangle region{double(_x), double(_y), double(width), double(height)};
    _page->write(std::move(picture), _x, _y);
    _x += width;
    _rowHeight = std::max(_rowHeight, height);
    return make<Texture>(_page.get(), region);
}

}  // namespace engine
