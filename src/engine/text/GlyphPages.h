#pragma once
#include "engine/gfx/Texture.h"

namespace engine {

/// Where letters go that are drawn while the game runs: pages that fill up row by row. All fonts share them,
/// `singleton<GlyphPages>()`, so that texts of several sizes are drawn in one go.
class GlyphPages : public Object {
public:
    /// The picture's place, on a new page when the last one is full; nothing for one larger than a page.
    Texture* add(Bitmap picture);

private:
    static constexpr int WIDTH = 1024, HEIGHT = 512;

    Ref<TexturePage> _page;
    int _x = 0, _y = 0, _rowHeight = 0;
};

}  // namespace engine
