/*
 * Works out where a texture's region lies on its page, once, when it is made.
 */
#include "engine/gfx/Texture.h"

namespace engine {

namespace {

// Half of a page, 512 of 1024, gives 32768. The part must lie within 0 and whole to fit 16 bits.
uint16_t fraction(double part, int whole) { return static_cast<uint16_t>(std::lround(part / whole * 65535)); }

}  // namespace

Texture::Texture(TexturePage* page)
    : Texture(page, {0, 0, static_cast<double>(page->width()), static_cast<double>(page->height())}) {}

Texture::Texture(TexturePage* page, const Rectangle& region)
    : _page(page),
      _region(region),
      _corners{fraction(region.x, page->width()), fraction(region.y, page->height()),
               fraction(region.right(), page->width()), fraction(region.bottom(), page->height())} {}

}  // namespace engine
