#pragma once
#include <map>

#include "tools/levels/maker/Pack.h"
#include "tools/levels/maker/Templates.h"

namespace levels {

/// A finished level, and how it came about.
struct MadeLevel {
    LevelData level;
    int aim = 0, rate = 0, plays = 0;   // the rates in percent
    std::string shape, motif, support;  // a level drawn by hand has only its title, as its motif
    std::vector<Stamp> stamps;          // of its texts

    /// Its line of the ledger, and with `level` the way back.
    std::string note() const;
    static MadeLevel of(LevelData level, std::string_view note);
};

/// The finished levels of a pack: the files that the game ships, in `made`, and a ledger beside that.
class Shelf {
public:
    Shelf(std::filesystem::path folder, Pack pack);

    /// What the game would find, by number. Throws for a broken file.
    static std::map<int, LevelData> shipped(const std::filesystem::path& folder, const Pack& pack);
    /// Each file is whole at every moment.
    void save() const;

    const std::filesystem::path folder;
    const Pack pack;
    std::map<int, MadeLevel> levels;
};

/// The same for boards that differ only in colours, counts, layers, or left and right.
uint64_t fingerprintOf(const LevelData& level);

}  // namespace levels
