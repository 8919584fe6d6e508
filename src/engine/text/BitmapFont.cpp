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
std::optional<Glyph> readGlyph(const XmlElement& element, const Texture& sheet) {
    Glyph glyph;
    glyph.x = pixels(element, "xoffset");
    glyph.y = pixels(element, "yoffset");
    glyph.advance = pixels(element, "xadvance");
    const double width = pixels(element, "width"), height = pixels(element, "height");
    if (width == 0 || height == 0) return glyph;
    const Rectangle& whole = sheet.region();
    const double density = sheet.page()->density();
    const Rectangle region{whole.x + pixels(element, "x") * density, whole.y + pixels(element, "y") * density,
                           width * density, height * density};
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

BitmapFont::BitmapFont(Texture* sheet, std::string_view description)
    : BitmapFont(sheet, parse(description)) {}

BitmapFont::BitmapFont(Texture* sheet, const XmlElement& description) {
    readMeasures(description);
    readGlyphs(description, *sheet);
    if (!description.name.empty() && _glyphs.empty())
        log(Level::WARNING, "The font \"", sheet->name(), "\" has no letters");
    readKernings(description);
}

void BitmapFont::readMeasures(const XmlElement& description) {
    const XmlElement& common = part(description, "common");
    const double size = std::abs(pixels(part(description, "info"), "size"));
    _lineHeight = pixels(common, "lineHeight");
    _size = size > 0 ? size : std::max(1.0, _lineHeight);
}

void BitmapFont::readGlyphs(const XmlElement& description, const Texture& sheet) {
    const std::string& name = part(description, "info").attribute("face");
    for (const XmlElement* element : part(description, "chars").childrenNamed("char"))
        if (std::optional<Glyph> glyph = readGlyph(*element, sheet))
            addGlyph(letterOf(*element, "id"), std::move(*glyph));
        else
            log(Level::WARNING, "Letter ", element->attribute("id"), " of the font \"", name,
                "\" lies outside its sheet");
}

void BitmapFont::readKernings(const XmlElement& description) {
    for (const XmlElement* pair : part(description, "kernings").childrenNamed("kerning")) {
        const auto first = _glyphs.find(letterOf(*pair, "first"));
        if (first != _glyphs.end())
            first->second.kernings[letterOf(*pair, "second")] = pixels(*pair, "amount");
    }
}

}  // namespace engine
