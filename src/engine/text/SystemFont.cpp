#include <ft2build.h>
#include FT_FREETYPE_H

#include "core/Context.h"
#include "core/Log.h"
#include "engine/text/Font.h"
#include "engine/text/FontFinder.h"
#include "engine/text/GlyphPages.h"

namespace engine {

namespace {

/// White, as opaque as it was drawn; the border keeps the edges smooth when the letter turns.
Bitmap whiten(const FT_Bitmap& drawn, int border) {
    Bitmap picture(static_cast<int>(drawn.width) + 2 * border, static_cast<int>(drawn.rows) + 2 * border);
    for (int y = 0; y < static_cast<int>(drawn.rows); ++y)
        for (int x = 0; x < static_cast<int>(drawn.width); ++x)
            std::fill_n(picture.at(x + border, y + border), 4, drawn.buffer[y * drawn.pitch + x]);
    return picture;
}

}  // namespace

/// An open font file, and nothing when there is none.
class SystemFont::Face {
public:
    Face(const FontFile& file, int size) {
        if (FT_Init_FreeType(&_library) != 0) return;
        if (FT_New_Face(_library, file.path.c_str(), file.index, &_face) != 0) return;
        FT_Set_Pixel_Sizes(_face, 0, static_cast<FT_UInt>(size));
    }
    Face(const Face&) = delete;
    Face& operator=(const Face&) = delete;
    ~Face() { FT_Done_FreeType(_library); }

    FT_Face get() const { return _face; }

    /// Draws it into the face's slot, unless the file lacks it.
    FT_GlyphSlot draw(char32_t letter) const {
        constexpr int AS_DESIGNED = FT_LOAD_RENDER | FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP;
        const FT_UInt index = _face ? FT_Get_Char_Index(_face, letter) : 0;
        return index != 0 && FT_Load_Glyph(_face, index, AS_DESIGNED) == 0 ? _face->glyph : nullptr;
    }

    double kerning(char32_t first, char32_t second) const {
        FT_Vector distance{};
        FT_Get_Kerning(_face, FT_Get_Char_Index(_face, first), FT_Get_Char_Index(_face, second),
                       FT_KERNING_UNFITTED, &distance);
        return static_cast<double>(distance.x) / 64;
    }

private:
    FT_Library _library = nullptr;
    FT_Face _face = nullptr;
};

SystemFont::SystemFont(std::string_view name, int size, bool isBold)
    : _face(std::make_unique<Face>(singleton<FontFinder>()->find(name, isBold), size)) {
    _size = _lineHeight = _baseline = size;
    if (const FT_Face face = _face->get()) {
        const double unit = _size / face->units_per_EM;
        _lineHeight = face->height * unit;
        _baseline = face->ascender * unit;
    } else {
        log(Level::WARNING, "The device has no font \"", name, "\"");
    }
}

SystemFont::~SystemFont() = default;

void SystemFont::drawGlyph(char32_t letter) {
    const FT_GlyphSlot drawn = letter < U' ' ? nullptr : _face->draw(letter);
    if (!drawn) return;
    constexpr int BORDER = 1;
    Glyph glyph;
    glyph.x = drawn->bitmap_left - BORDER;
    glyph.y = _baseline - drawn->bitmap_top - BORDER;
    glyph.advance = static_cast<double>(drawn->linearHoriAdvance) / 65536;
    if (drawn->bitmap.rows > 0) glyph.texture = singleton<GlyphPages>()->add(whiten(drawn->bitmap, BORDER));
    addGlyph(letter, std::move(glyph));
    addKernings(letter);
}

/// With all letters drawn so far, so that texts find them without asking the file.
void SystemFont::addKernings(char32_t letter) {
    const auto add = [&](char32_t first, char32_t second) {
        if (const double distance = _face->kerning(first, second); distance != 0)
            _glyphs[first].kernings[second] = distance;
    };
    for (const auto& [other, glyph] : _glyphs) {
        add(letter, other);
        if (other != letter) add(other, letter);
    }
}

}  // namespace engine
