#pragma once
#include <map>
#include <unordered_map>

#include "engine/gfx/Texture.h"

namespace engine {

/// A letter's picture and its place: `x` and `y` from the pen and the line's top to the picture's corner.
struct Glyph {
    Ref<Texture> texture;  // nothing for a blank
    double x = 0, y = 0, advance = 0;
};

/// Letters in one size. All measures are in stage units for a text of the font's own size.
class Font : public Object {
public:
    double size() const { return _size; }
    double lineHeight() const { return _lineHeight; }
    double baseline() const { return _baseline; }

    virtual const Glyph* glyph(char32_t letter) = 0;  // nothing for a letter it lacks
    virtual double kerning(char32_t /*first*/, char32_t /*second*/) const { return 0; }

    /// Whether it has every letter of the text, line breaks apart.
    bool hasGlyphs(std::string_view text);

protected:
    double _size = 0, _lineHeight = 0, _baseline = 0;
};

/// A font drawn as pictures. The description is the usual XML of bitmap fonts, in pixels of the factor-4
/// assets; the glyph sheet is a region of an atlas of any factor.
class BitmapFont : public Font {
public:
    /// `scale` leads from the description's pixels to those of the sheet: 1 at scale factor 4, 0.5 at 2.
    BitmapFont(Texture* sheet, std::string_view description, double scale);

    const Glyph* glyph(char32_t letter) override;
    double kerning(char32_t first, char32_t second) const override;

private:
    std::unordered_map<char32_t, Glyph> _glyphs;
    std::unordered_map<uint64_t, double> _kernings;
};

/// A font of the device, drawn when a letter is first needed: "Arial", "Verdana".
class SystemFont : public Font {
public:
    SystemFont(std::string_view name, double size, bool isBold);

    const Glyph* glyph(char32_t letter) override;
    double kerning(char32_t first, char32_t second) const override;

protected:
    ~SystemFont() override;

private:
    class Face;
    std::unique_ptr<Face> _face;
    std::unordered_map<char32_t, Glyph> _glyphs;
};

/// The fonts by name. A text that uses a font keeps it alive.
class FontRegistry : public Object {
public:
    /// Replaces one of the same name; texts that show it keep the old one until they change.
    void add(std::string_view name, Font* font);
    void remove(std::string_view name);

    /// A registered font, or nothing.
    Font* find(std::string_view name) const;
    /// The same, or the device's font of that name in the size asked for. It always gives one.
    Font* findFor(std::string_view name, double size, bool isBold);

    /// From design sizes, in which all texts are asked for, to stage units: scale factor ÷ 4.
    double designScale = 1;

private:
    std::map<std::string, Ref<Font>, std::less<>> _fonts;
    std::map<std::string, Ref<Font>, std::less<>> _systemFonts;  // by name, size and weight
};

}  // namespace engine
