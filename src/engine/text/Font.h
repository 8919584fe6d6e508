#pragma once
#include <array>
#include <map>
#include <memory>
#include <unordered_map>

#include "engine/gfx/Texture.h"

namespace core {
struct XmlElement;
}

namespace engine {

/// A letter's picture and its place: `x` and `y` from the pen and the line's top to the picture's corner.
struct Glyph {
    Ref<Texture> texture;  // nothing for a blank
    double x = 0, y = 0, advance = 0;
    std::map<char32_t, double> kernings;  // how much nearer or farther some letters follow

    double kerning(char32_t next) const {
        const auto found = kernings.find(next);
        return found == kernings.end() ? 0 : found->second;
    }
};

/// Letters in one size. All measures are in stage units for a text of the font's own size.
class Font : public Object {
public:
    double size() const { return _size; }
    double lineHeight() const { return _lineHeight; }

    /// Nothing for a letter it lacks. It stays where it is as long as the font lives.
    const Glyph* glyph(char32_t letter) {
        const Glyph* common = letter < _common.size() ? _common[letter] : nullptr;
        return common ? common : findGlyph(letter);
    }

    /// Whether it has every letter of the text, line breaks apart.
    bool hasGlyphs(std::string_view text);

protected:
    Glyph& addGlyph(char32_t letter, Glyph glyph);

    /// Called for a letter that isn't there: the last chance to add it.
    virtual void drawGlyph(char32_t /*letter*/) {}

    double _size = 1, _lineHeight = 0;
    std::unordered_map<char32_t, Glyph> _glyphs;

private:
    const Glyph* findGlyph(char32_t letter);

    std::array<const Glyph*, 0x500> _common{};  // Latin, Greek and Cyrillic, without a search
};

/// A font drawn as pictures. The description is the usual XML of bitmap fonts, in units of the
/// stage; the glyph sheet is a region of an atlas of any density. A broken letter is reported and left out.
class BitmapFont : public Font {
public:
    BitmapFont(Texture* sheet, std::string_view description);
    BitmapFont(Texture* sheet, const XmlElement& description);

private:
    void readMeasures(const XmlElement& description);
    void readGlyphs(const XmlElement& description, const Texture& sheet);
    void readKernings(const XmlElement& description);
};

/// A font of the device, drawn when a letter is first needed: "Arial", "Verdana".
class SystemFont : public Font {
public:
    SystemFont(std::string_view name, int size, bool isBold);

protected:
    ~SystemFont() override;

private:
    class Face;

    void drawGlyph(char32_t letter) override;
    void addKernings(char32_t letter);

    std::unique_ptr<Face> _face;
    double _baseline;  // from a line's top to where its letters stand
};

/// The fonts by name, `singleton<FontRegistry>()`. A text that uses a font keeps it alive.
class FontRegistry : public Object {
public:
    /// Replaces one of the same name; texts that show it keep the old one until they change.
    void add(std::string_view name, Font* font);
    void remove(std::string_view name);

    /// A registered font, or nothing.
    Font* find(std::string_view name) const;
    /// The same, or the device's font of that name in the size asked for. It always gives one.
    Font* findFor(std::string_view name, double size, bool isBold);

private:
    std::map<std::string, Ref<Font>, std::less<>> _fonts;
    std::map<std::string, Ref<Font>, std::less<>> _systemFonts;  // by name, size and weight
};

}  // namespace engine
