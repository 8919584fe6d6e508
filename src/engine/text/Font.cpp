#include "engine/text/Font.h"

#include "core/Text.h"

namespace engine {

Glyph& Font::addGlyph(char32_t letter, Glyph glyph) {
    Glyph& added = _glyphs.insert_or_assign(letter, std::move(glyph)).first->second;
    if (letter < _common.size()) _common[letter] = &added;
    return added;
}

const Glyph* Font::findGlyph(char32_t letter) {
    constexpr char32_t NO_BREAK = 0xA0, NARROW_NO_BREAK = 0x202F;
    if (!_glyphs.contains(letter)) drawGlyph(letter);
    const auto found = _glyphs.find(letter);
    if (found != _glyphs.end()) return &found->second;
    return letter == NO_BREAK || letter == NARROW_NO_BREAK ? glyph(U' ') : nullptr;
}

bool Font::hasGlyphs(std::string_view text) {
    while (!text.empty()) {
        const char32_t letter = takeLetter(text);
        if (letter != U'\n' && letter != U'\r' && !glyph(letter)) return false;
    }
    return true;
}

}  // namespace engine
