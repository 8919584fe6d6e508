#include "core/Log.h"
#include "core/Xml.h"
#include "engine/text/Font.h"

namespace engine {

namespace {

const XmlElement& part(const XmlElement& description, std::string_view name) {
    static const XmlElement MISSING;
    const XmlElement* found = description.child(name);
    return found ? *found : MISSING;
}

/// Descriptions are downloaded, too, and may hold anything; no letter is larger than a picture can be.
double pixels(const XmlElement& element, std::string_view name) {
    constexpr double MOST = 4096;
    return std::clamp(element.number(name), -MOST, MOST);
}

char32_t letterOf(const XmlElement& element, std::string_view name) {
    return static_cast<char32_t>(toInt32(element.number(name)));
}

bool isInside(const Rectangle& inner, const Rectangle& outer) {
    return inner.width > 0 && inner.height > 0 && inner.x >= outer.x && inner.y >= outer.y &&
           inner.right() <= outer.right() && inner.bottom() <= outer.bottom();
}

/// Nothing when the letter's picture isn't on the sheet.
std::optional<Glyph> readGlyph(const XmlElement& element, const Texture& sheet, double scale) {
    Glyph glyph;
    glyph.x = pixels(element, "xoffset") * scale;
    glyph.y = pixels(element, "yoffset") * scale;
    glyph.advance = pixels(element, "xadvance") * scale;
    const double width = pixels(element, "width") * scale, height = pixels(element, "height") * scale;
    if (width == 0 || height == 0) return glyph;
    const Rectangle& whole = sheet.region();
    const Rectangle region{whole.x + pixels(element, "x") * scale, whole.y + pixels(element, "y") * scale,
                           width, height};
    if (!isInside(region, whole)) return {};
    glyph.texture = make<Texture>(sheet.page(), region);
    return glyph;
}

XmlElement parse(std::string_view description) {
    std::string problem;
    const auto root = parseXml(description, &problem);
    if (!root) log(Level::WARNING, "A font without letters: ", problem);
    return root.value_or(XmlElement());
}

}  // namespace

BitmapFont::BitmapFont(Texture* sheet, std::string_view description, double scale)
    : BitmapFont(sheet, parse(description), scale) {}

BitmapFont::BitmapFont(Texture* sheet, const XmlElement& description, double scale) {
    readMeasures(description, scale);
    readGlyphs(description, *sheet, scale);
    if (!description.name.empty() && _glyphs.empty())
        log(Level::WARNING, "The font \"", sheet->name(), "\" has no letters");
    readKernings(description, scale);
}

void BitmapFont::readMeasures(const XmlElement& description, double scale) {
    const XmlElement& common = part(description, "common");
    const double size = std::abs(pixels(part(description, "info"), "size"));
    _lineHeight = pixels(common, "lineHeight") * scale;
    _baseline = pixels(common, "base") * scale;
    _size = size > 0 ? size * scale : std::max(1.0, _lineHeight);
}

void BitmapFont::readGlyphs(const XmlElement& description, const Texture& sheet, double scale) {
    const std::string& name = part(description, "info").attribute("face");
    for (const XmlElement* element : part(description, "chars").childrenNamed("char"))
        if (std::optional<Glyph> glyph = readGlyph(*element, sheet, scale))
            addGlyph(letterOf(*element, "id"), std::move(*glyph));
        else
            log(Level::WARNING, "Letter ", element->attribute("id"), " of the font \"", name,
                "\" lies outside its sheet");
}

void BitmapFont::readKernings(const XmlElement& description, double scale) {
    for (const XmlElement* pair : part(description, "kernings").childrenNamed("kerning")) {
        const auto first = _glyphs.find(letterOf(*pair, "first"));
        if (first != _glyphs.end())
            first->second.kernings[letterOf(*pair, "second")] = pixels(*pair, "amount") * scale;
    }
}

}  // namespace engine
