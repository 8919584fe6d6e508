/*
 * Lets a script look at the game: it saves pictures of the stage, of movies and of what happens
 * over time, prints the tree of what is shown, and checks for texts. Series of pictures are laid
 * out on contact sheets, a dozen at most on each. The pictures are saved through the script, and
 * the command for sheets later gathers them from its output folder.
 */
#include <cstdio>
#include <fstream>
#include <set>

#include "core/Error.h"
#include "core/Text.h"
#include "tools/drive/Script.h"
#include "tools/player/ContactSheet.h"
#include "tools/player/MovieStrip.h"

namespace drive {

namespace {

constexpr double PATIENCE = 3;  // seconds that an expected text may take to come
constexpr int PICTURES_ON_A_SHEET = 12;

void strip(Script& script, const Words& words) {
    constexpr std::string_view VIEW = "view";
    const std::string_view movie = words.texts[1], more = words.texts.size() > 2 ? words.texts[2] : "";
    // Splits "0 8 16 view -150 -150 300 300" at position 7: frames 0, 8 and 16 before it, four
    // sides after it. Without the word, the search gives npos and the whole text is taken as
    // frames.
    const size_t viewAt = more.find(VIEW);
    const std::string_view frameWords = more.substr(0, viewAt);
    const std::vector<double> frames = numbersIn(frameWords);
    // No frames are fine if none were written; words that hold no number are a mistake.
    if (frames.empty() != frameWords.empty()) throw core::Error("Frames are numbers");
    std::optional<engine::Rectangle> view;
    if (viewAt != more.npos) {
        const std::vector<double> sides = numbersIn(more.substr(viewAt + VIEW.size()));
        if (sides.size() != 4 || sides[2] <= 0 || sides[3] <= 0)
            throw core::Error("That isn't: view X Y WIDTH HEIGHT");
        view = {sides[0], sides[1], sides[2], sides[3]};
    }
    const player::MovieStrip strip{script.player, words.texts[0], movie};
    script.save(movie, strip.draw({frames.begin(), frames.end()}, view));
}

void film(Script& script, const Words& words) {
    // Twelve pictures have eleven pauses between them: 5.5 seconds give pauses of 0.5, with the
    // first picture at once and the last at the very end.
    const double pause = words.numbers[0] / (PICTURES_ON_A_SHEET - 1);
    player::ContactSheet sheet;
    for (int i = 0; i < PICTURES_ON_A_SHEET; ++i) {
        if (i > 0) script.player.wait(pause);
        sheet.add(core::global<engine::Display>()->picture(),
                  core::join(std::round(100 * i * pause) / 100, " s"));
    }
    script.save(words.texts[0], sheet.draw());
}

// The set puts the files in order, which a directory iterator doesn't promise. Names that begin
// with "sheet" are left out, so that sheets made earlier don't end up on new ones.
std::set<std::filesystem::path> picturesIn(const std::filesystem::path& folder) {
    std::set<std::filesystem::path> files;
    for (const auto& entry : std::filesystem::directory_iterator(folder))
        if (entry.path().extension() == ".png" && !entry.path().stem().string().starts_with("sheet"))
            files.insert(entry.path());
    return files;
}

void makeSheets(Script& script, const Words&) {
    player::ContactSheet sheet;
    int sheets = 0;
    // Saves the full sheet and leaves an empty one in its place for the pictures that follow; the
    // numbers start at 1.
    const auto finish = [&] { script.save(core::join("sheet", ++sheets), std::exchange(sheet, {}).draw()); };
    for (const std::filesystem::path& file : picturesIn(script.outputs)) {
        std::ifstream bytes{file, std::ios::binary};
        // A file that can't be decoded is passed over.
        if (const auto picture = engine::decodePicture(std::string(std::istreambuf_iterator(bytes), {})))
            sheet.add(*picture, file.stem().string());
        if (sheet.count() == PICTURES_ON_A_SHEET) finish();
    }
    // The rest: 30 pictures make sheets of 12, 12 and 6, while 24 leave nothing to do here.
    if (sheet.count() > 0) finish();
}

}  // namespace

// Both patterns of "strip" lead to one function, which takes a missing third text as no frames and
// no view.
std::vector<Act> eyeActs() {
    return {
        {"shot NAME", "writes NAME.png",
         [](Script& script, const Words& words) { script.shoot(words.texts[0]); }},
        {"film NAME SECONDS", "a dozen pictures of what happens from now on, side by side", film},
        {"sheet", "all pictures in OUT side by side: sheet1.png, sheet2.png", makeSheets},
        {"strip LIBRARY MOVIE FRAMES", "these frames, perhaps a part of them: 0 8 16 view -150 -150 300 300",
         strip},
        {"strip LIBRARY MOVIE", "writes MOVIE.png: a dozen frames of a movie, from any library", strip},
        {"tree", "prints what is on the screen",
         [](Script& script, const Words&) { std::fputs(script.player.tree().c_str(), stdout); }},
        {"expect TEXT", "fails unless a text that contains it comes within three seconds",
         [](Script& script, const Words& words) { script.player.waitFor(words.texts[0], PATIENCE); }},
    };
}

}  // namespace drive
