#pragma once
#include <gmock/gmock.h>

#include "core/Context.h"
#include "core/Log.h"
#include "core/Text.h"
#include "engine/gfx/Painter.h"
#include "engine/scene/Group.h"
#include "engine/text/TextField.h"

namespace engine {

/// Has the font "plain": letters of 8 × 12 that stand 1 right of the pen and 4 below the line's top, one
/// every 10, lines every 24. Its size is 20.
class TextTest : public testing::Test {
protected:
    static constexpr int SHEET_WIDTH = 1024;

    TextTest() {
        context.report = [](const std::exception& error) { ADD_FAILURE() << error.what(); };
        setLogWriter([this](Level, const std::string& line) { reported.push_back(line); });
        play([] { fonts()->add("plain", plainFont(1)); });
    }
    ~TextTest() override { setLogWriter({}); }

    /// A turn of the game.
    void play(const std::function<void()>& work) {
        context.enter(work);
        emptyBin();
    }

    static FontRegistry* fonts() { return singleton<FontRegistry>(); }

    /// From ' ' to '~'; the picture of a letter lies at ten times its place in that row.
    static std::string description(std::string_view more = "") {
        std::string chars;
        for (int letter = ' '; letter <= '~'; ++letter)
            chars += join("<char id='", letter, "' x='", 10 * (letter - ' '), "' y='2' width='",
                          letter == ' ' ? 0 : 8, "' height='12' xoffset='1' yoffset='4' xadvance='10'/>");
        return join("<font><info face='Plain' size='20'/><common lineHeight='24' base='18'/><chars>", chars,
                    more,
                    "</chars><kernings><kerning first='65' second='86' amount='-4'/></kernings></font>");
    }
    static Font* plainFont(double density, std::string_view more = "") {
        const auto page = make<TexturePage>(SHEET_WIDTH, 32, TexturePage::Source(), density);
        return make<BitmapFont>(make<Texture>(page), description(more));
    }

    static TextField* text(std::string_view words, TextFormat format = {.font = "plain"}) {
        return make<TextField>(words, format);
    }

    /// What a player reads, without blanks; a stroke stands for the step to the next line.
    static std::string shown(TextField* field) {
        Painter painter;
        painter.paint(*field);
        std::string read;
        int line = 0;
        for (size_t i = 0; i < painter.vertices().size(); i += 4) {
            const Vertex& corner = painter.vertices()[i];
            for (const int own = static_cast<int>(std::floor(corner.y / 24)); line < own; ++line) read += '|';
            read += static_cast<char>(' ' + std::lround(corner.u * SHEET_WIDTH / 65535.0) / 10);
        }
        return read;
    }

    Context context;
    std::vector<std::string> reported;
};

}  // namespace engine
