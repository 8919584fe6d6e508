#pragma once
#include <filesystem>
#include <string>

#include "tools/player/Player.h"

namespace drive {

class Script;

/// What a line has in the places of its act's capitals, numbers and texts each in their order.
struct Words {
    std::vector<double> numbers;
    std::vector<std::string_view> texts;
};

/// Something that a line of a script can do. In its form X, Y, N, ROW, COLUMN, COUNT, SEED, SECONDS,
/// MINUTES and HOURS stand for numbers, other capitals for a word, or at the end for the rest of the line;
/// quotes around that are optional.
struct Act {
    std::string_view form, meaning;
    void (*run)(Script& script, const Words& words);
};

// A table for each theme, in a file of its own. The first act whose form fits a line is taken.
std::vector<Act> handActs();
std::vector<Act> eyeActs();
std::vector<Act> deviceActs();
std::vector<Act> boardActs();

/// Throws when the file can't be read.
std::string textOf(const std::string& file);

/// As many numbers as there are, or none when the words are something else.
std::vector<double> numbersIn(std::string_view words);

/// Runs a script of play, a line for each act.
class Script {
public:
    Script(player::Player& player, std::filesystem::path outputs)
        : player(player), outputs(std::move(outputs)) {}

    /// All acts, a line each.
    static std::string help();

    /// Runs all lines. The first that fails throws an error that names it.
    void run(const std::string& text);

    // For the acts.
    player::Player& player;
    const std::filesystem::path outputs;
    /// As NAME.png.
    void save(std::string_view name, const engine::Bitmap& picture) const;
    void shoot(std::string_view name) const;

private:
    void act(std::string_view line);
};

}  // namespace drive
