#pragma once
#include "engine/gfx/Painter.h"
#include "engine/text/TextField.h"

namespace engine {

/// Where the letters of a text are, in stage units from the corner of its box.
struct TextLayout {
    struct Letter {
        float x, y, width, height;
        Texture::Corners part;
    };
    /// Letters one after the other on the same page.
    struct Run {
        TexturePage* page;
        int letters = 0;
        DrawnPlace drawn{};
    };

    double width = 0, height = 0;
    double size = 0;  // of the letters
    std::vector<Letter> letters;
    std::vector<Run> runs;

    void add(TexturePage* page, const Letter& letter) {
        if (runs.empty() || runs.back().page != page) runs.push_back({page});
        ++runs.back().letters;
        letters.push_back(letter);
    }
};

/// Breaks texts into lines and puts their letters in place. One serves all, `singleton<Typesetter>()`: so its
/// lists are always large enough, and near.
class Typesetter {
public:
    struct Box {
        TextField::Fit fit;
        double width, height;
    };
    void set(std::string_view text, const TextFormat& format, const Box& box, Font& font, TextLayout& layout);

private:
    struct Letter {
        const Glyph* glyph;
        double pen;  // where it begins
    };
    /// Letters side by side: a word, or a line.
    struct Row {
        int first = 0, last = 0;  // the latter no longer in it
        double start = 0, end = 0;
        bool beginsLine = true;

        int letters() const { return last - first; }
        double width() const { return end - start; }
        void extend(int newLast, double newEnd) {
            last = newLast;
            end = newEnd;
        }
    };

    void measure(std::string_view text, Font& font, bool isWrapping);
    bool beginsWord(char32_t letter, char32_t before) const;
    void breakLines(double width);
    void breakWord(const Row& word, double width);
    void evenLines(double width);
    double shrinkInto(double width, double height);
    double longestWord() const;
    double height() const;
    void place(const TextFormat& format, Font& font, double shrink, TextLayout& layout) const;

    std::vector<Letter> _letters;
    std::vector<Row> _words, _lines;  // without the blanks behind them; unwrapped lines are one word
    double _scale = 1;                // from the font's units to the stage's
    double _lineHeight = 0, _leading = 0;
};

}  // namespace engine
