/*
 * Turns a text into placed letter pictures. Each run of text between line breaks is first set
 * along one endless line and cut into words; lines are then made by comparing the pen positions of
 * those words, and only at the end do letters get coordinates in the box. Letters, words, lines
 * and scale are members that each set() overwrites, so its order counts: scale and line height
 * before measure(), words before lines, and lines before height() and place(). Trial breaks
 * overwrite the same list of lines.
 */
#include "engine/text/Typesetter.h"

#include "core/Context.h"
#include "core/Text.h"

namespace engine {

namespace {

constexpr double TOLERANCE = 0.01;  // a box as large as its text holds it, however that was rounded

/// "\r\n" is one.
bool isLineBreak(char32_t letter, std::string_view rest) {
    // `rest` is the text after the letter. The '\r' of a pair is no break itself; the '\n' behind
    // it is.
    return letter == U'\n' || (letter == U'\r' && !rest.starts_with('\n'));
}

/// These don't begin a line, though French has a blank before them.
bool endsPhrase(char32_t letter) {
    return std::u32string_view(U"!?:;»”’").find(letter) != std::u32string_view::npos;
}

/// A bar of any length: its middle column, drawn wider.
TextLayout::Letter stretched(TextLayout::Letter bar, double x, double width) {
    bar.x = static_cast<float>(x);
    bar.width = static_cast<float>(width);
    // Left 10 and right 20 both become 15, so one column is drawn over the whole width and the
    // ends of the bar aren't stretched.
    bar.part.left = bar.part.right = static_cast<uint16_t>((bar.part.left + bar.part.right) / 2);
    return bar;
}

}  // namespace

void Typesetter::set(std::string_view text, const TextFormat& format, const Box& box, Font& font,
                     TextLayout& layout) {
    using enum TextField::Fit;
    // A negative size stands for the font's own. Size 24 with a font of 48 gives 0.5.
    _scale = format.size < 0 ? 1 : format.size / font.size();
    _lineHeight = font.lineHeight() * _scale;
    _leading = format.leading;

    measure(text, font, box.fit != BOX_TO_TEXT);
    const double shrink = box.fit == TEXT_TO_BOX ? shrinkInto(box.width, box.height) : 1;
    const double width = box.fit == BOX_TO_TEXT ? longestWord() : box.width;
    // Lines are broken at full size in a box enlarged to match, and place() shrinks the result: a
    // box 100 wide at 0.5 is broken at 200. This is needed even after shrinkInto(), whose last
    // trial may have been one that didn't fit.
    breakLines(width / shrink);
    if (format.horizontal == Align::CENTER) evenLines(width / shrink);
    layout.width = width;
    layout.height = box.fit == TEXT_TO_BOX ? box.height : height();
    place(format, font, shrink, layout);
}

/// Puts all letters side by side, anew after each line break of the text, and finds the words.
void Typesetter::measure(std::string_view text, Font& font, bool isWrapping) {
    _letters.clear();
    // There is always a first word, even for an empty text, and it begins a line. breakLines(),
    // longestWord() and height() rely on that.
    _words.assign(1, {});
    double pen = 0;
    char32_t before = 0;
    while (!text.empty()) {
        const char32_t letter = takeLetter(text);
        const int index = static_cast<int>(_letters.size());
        if (isLineBreak(letter, text)) {
            // Start and end are 0 as the pen starts anew. Two breaks in a row leave this word
            // empty, which makes an empty line.
            _words.push_back({index, index});
            pen = 0;
            before = 0;
        } else if (const Glyph* glyph = font.glyph(letter)) {
            if (before) pen += _letters.back().glyph->kerning(letter) * _scale;
            if (isWrapping && beginsWord(letter, before)) _words.push_back({index, index, pen, pen, false});
            _letters.push_back({glyph, pen});
            pen += glyph->advance * _scale;
            // When wrapping, a blank doesn't lengthen the word before it, so blanks at the end of
            // a line don't count in its width. A later letter of the same word takes them in.
            if (glyph->texture || !isWrapping) _words.back().extend(index + 1, pen);
            before = letter;
        }
    }
}

bool Typesetter::beginsWord(char32_t letter, char32_t before) const {
    // Such a mark extends the word before it, along with the blank between them: "Oui !" is one
    // word of five letters.
    if (letter == U' ' || endsPhrase(letter)) return false;
    // "-5" stays together, "stocking-filler" need not.
    const bool isAfterHyphen = before == U'-' && _words.back().letters() > 1;
    return before == U' ' || isAfterHyphen;
}

void Typesetter::breakLines(double width) {
    _lines.clear();
    for (const Row& word : _words) {
        // Both ends are pen positions in the same stretch of text, so blanks between words are
        // counted. With a width of 100, a line from 120 and a word ending at 230 need 110: a new
        // line. `beginsLine` is asked first, as there may be no line yet.
        if (word.beginsLine || word.end - _lines.back().start > width + TOLERANCE) {
            _lines.push_back(word);
            breakWord(word, width);
        } else {
            _lines.back().extend(word.last, word.end);
        }
    }
}

/// What is longer than a line goes on in the next one.
void Typesetter::breakWord(const Row& word, double width) {
    if (word.width() <= width + TOLERANCE) return;
    // Begins at the second letter, so each piece keeps at least one, however narrow the box.
    for (int i = word.first + 1; i < word.last; ++i) {
        const double end = i + 1 < word.last ? _letters[i + 1].pen : word.end;
        if (end - _lines.back().start <= width + TOLERANCE) continue;
        _lines.back().extend(i, _letters[i].pen);
        // Runs to the end of the word for now; the next cut shortens it.
        _lines.push_back({i, word.last, _letters[i].pen, word.end});
    }
}

/// Breaks them anew at the smallest width that needs no more of them, so that no last word stands alone.
void Typesetter::evenLines(double width) {
    const size_t count = _lines.size();
    // No narrower than the longest word, or evening out would cut words apart.
    double tooNarrow = longestWord();
    if (count < 2 || tooNarrow >= width) return;
    constexpr int STEPS = 8;
    for (int i = 0; i < STEPS; ++i) {
        // Eight halvings leave 1/256 of the range: 256 units come down to 1.
        const double middle = (tooNarrow + width) / 2;
        breakLines(middle);
        (_lines.size() > count ? tooNarrow : width) = middle;
    }
    // The last trial may have been too narrow. `width` is known to need no more lines than before.
    breakLines(width);
}

// Without wrapping, a word is all the text between two breaks, so this is then the width of the
// widest line.
double Typesetter::longestWord() const { return std::ranges::max(_words, {}, &Row::width).width(); }

/// The largest scale at which the text fits into a box with all its words whole.
double Typesetter::shrinkInto(double width, double height) {
    const double longest = longestWord();
    const auto fits = [&](double scale) {
        if (longest * scale > width + TOLERANCE) return false;
        breakLines(width / scale);
        return this->height() * scale <= height + TOLERANCE;
    };
    if (fits(1)) return 1;
    constexpr int STEPS = 10;
    // 1/64 is never tried itself; it is the result when no trial fits.
    double fitting = 1.0 / 64, tooLarge = 1;
    for (int i = 0; i < STEPS; ++i) {
        const double middle = (fitting + tooLarge) / 2;
        (fits(middle) ? fitting : tooLarge) = middle;
    }
    return fitting;
}

double Typesetter::height() const {
    // Three lines of 20 with a leading of 5 are 20 + 2 * 25 = 70 high. There must be at least one
    // line, since the count is unsigned.
    return _lineHeight + static_cast<double>(_lines.size() - 1) * (_lineHeight + _leading);
}

void Typesetter::place(const TextFormat& format, Font& font, double shrink, TextLayout& layout) const {
    const double scale = _scale * shrink;
    const auto picture = [&](const Glyph& glyph, double x, double y) {
        const Texture& texture = *glyph.texture;
        // The pen is in stage units before shrinking, the offsets of the glyph in the font's
        // units: hence two factors.
        return TextLayout::Letter{static_cast<float>(x * shrink + glyph.x * scale),
                                  static_cast<float>(y * shrink + glyph.y * scale),
                                  static_cast<float>(texture.width() * scale),
                                  static_cast<float>(texture.height() * scale), texture.corners()};
    };
    const Glyph* bar = format.isUnderlined ? font.glyph(U'_') : nullptr;
    // The room left over is worked out before shrinking, like the lines; picture() scales it down.
    double top = (layout.height / shrink - height()) * partBefore(format.vertical);
    layout.size = font.size() * scale;
    layout.letters.clear();
    layout.runs.clear();
    for (const Row& line : _lines) {
        const double left = (layout.width / shrink - line.width()) * partBefore(format.horizontal);
        for (int i = line.first; i < line.last; ++i) {
            const auto& [glyph, pen] = _letters[i];
            if (glyph->texture)
                layout.add(glyph->texture->page(), picture(*glyph, left + pen - line.start, top));
        }
        // The underscore gives height and vertical place, the line its left edge and width.
        if (bar && bar->texture)
            layout.add(bar->texture->page(),
                       stretched(picture(*bar, left, top), left * shrink, line.width() * shrink));
        top += _lineHeight + _leading;
    }
}

}  // namespace engine
