#include "core/Text.h"
#include "engine/text/Font.h"

namespace engine {

void FontRegistry::add(std::string_view name, Font* font) {
    _fonts.insert_or_assign(std::string(name), font);
}

void FontRegistry::remove(std::string_view name) {
    const auto found = _fonts.find(name);
    if (found != _fonts.end()) _fonts.erase(found);
}

Font* FontRegistry::find(std::string_view name) const {
    const auto found = _fonts.find(name);
    return found == _fonts.end() ? nullptr : found->second.get();
}

Font* FontRegistry::findFor(std::string_view name, double size, bool isBold) {
    if (Font* registered = find(name)) return registered;
    // Drawn once for each whole size. Larger letters are stretched: a page holds only so many.
    constexpr double USUAL = 72, LARGEST = 200;
    const double drawn = std::clamp(size < 0 ? USUAL : size, 1.0, LARGEST);
    const int pixels = static_cast<int>(std::ceil(drawn));
    Ref<Font>& font = _systemFonts[join(name, " ", pixels, isBold ? " bold" : "")];
    if (!font) font = make<SystemFont>(name, pixels, isBold);
    return font;
}

}  // namespace engine
