#include "tools/levels/maker/Shelf.h"

#include <fstream>

#include "core/Error.h"
#include "core/Json.h"
#include "core/Text.h"
#include "game/levels/JSONtoLevelDataParser.h"
#include "tools/levels/Play.h"
#include "tools/levels/Terrain.h"

namespace levels {

namespace {

namespace fs = std::filesystem;

constexpr const char* LEDGER_HEAD = "level\taim\trate\tplays\tshape\tmotif\tsupport\tstamps\tmechanics\n";

fs::path fileOf(const fs::path& folder, const Pack& pack, int levelNum) {
    return folder / "made" / core::join(pack.files, (levelNum - 1) / pack.levelsInAFile, ".json");
}

fs::path ledgerOf(const fs::path& folder, const Pack& pack) {
    return folder / "ledgers" / (pack.name + ".tsv");
}

void replace(const fs::path& file, const std::string& text) {
    if (textOf(file) == text) return;
    fs::create_directories(file.parent_path());
    const fs::path fresh = file.string() + ".new";
    if (!(std::ofstream(fresh) << text << std::flush)) throw core::Error("Can't write " + fresh.string());
    fs::rename(fresh, file);
}

/// Packs that share a file leave each other alone. Each level has a line, so that a change can be read.
std::string textWith(const fs::path& file, const std::string& pack, core::Value::List levels) {
    core::Value packs = core::parseJson(textOf(file)).value_or(core::Value::record());
    packs[pack] = std::move(levels);
    std::string text;
    for (const auto& [name, records] : packs.members()) {
        text += core::join(text.empty() ? "{\"" : ",\n\"", name, "\":[\n");
        for (size_t place = 0; const core::Value& record : records.list())
            text += core::toJson(record) + (++place < records.list().size() ? ",\n" : "\n]");
    }
    return text + "}\n";
}

}  // namespace

std::string MadeLevel::note() const {
    std::string all;
    for (const Stamp& stamp : stamps) all += (all.empty() ? "" : " ") + stamp;
    return core::join(level.num, '\t', aim, '\t', rate, '\t', plays, '\t', shape, '\t', motif, '\t', support,
                      '\t', all, '\t', namesOf(mechanicsOf(level)));
}

MadeLevel MadeLevel::of(LevelData level, std::string_view note) {
    const auto cells = core::split(note, "\t");
    const auto number = [&](size_t column) { return core::toInt32(core::toNumber(cells.at(column))); };
    const auto text = [&](size_t column) { return std::string(cells.at(column)); };
    const auto stamps = core::split(cells.at(7), " ");
    return {std::move(level), number(1), number(2), number(3),
            text(4),          text(5),   text(6),   {stamps.begin(), stamps.end()}};
}

std::map<int, LevelData> Shelf::shipped(const fs::path& folder, const Pack& pack) {
    std::map<int, LevelData> levels;
    for (int first = 1; first <= pack.length; first += pack.levelsInAFile) {
        const fs::path file = fileOf(folder, pack, first);
        if (!fs::exists(file)) continue;
        std::string problem;
        const auto packs = core::parseJson(textOf(file), core::JsonForm::PLAIN, &problem);
        if (!packs) throw core::Error(file.string() + ": " + problem);
        for (const core::Value& record : (*packs)[pack.name].list()) {
            LevelData level = JSONtoLevelDataParser::parseJSONLevel(record);
            level.levelPackName = pack.name;
            if (fileOf(folder, pack, level.num) == file) levels.emplace(level.num, level);
        }
    }
    return levels;
}

Shelf::Shelf(fs::path folder, Pack pack) : folder(std::move(folder)), pack(std::move(pack)) {
    const std::map<int, LevelData> records = shipped(this->folder, this->pack);
    const std::string ledger = textOf(ledgerOf(this->folder, this->pack));
    for (std::string_view note : core::split(ledger, "\n")) {
        const auto record = records.find(core::toInt32(core::toNumber(note.substr(0, note.find('\t')))));
        if (record != records.end()) levels[record->first] = MadeLevel::of(record->second, note);
    }
}

void Shelf::save() const {
    std::map<fs::path, core::Value::List> records;
    std::string ledger = LEDGER_HEAD;
    for (const auto& [num, made] : levels) {
        records[fileOf(folder, pack, num)].push_back(JSONtoLevelDataParser::toJSONLevel(made.level));
        ledger += made.note() + '\n';
    }
    for (const auto& [file, levels] : records) replace(file, textWith(file, pack.name, levels));
    replace(ledgerOf(folder, pack), ledger);
}

uint64_t fingerprintOf(const LevelData& level) {
    Layout layout(level);
    for (Cell cell : layout.cells()) {
        Square& square = layout[cell];
        if (square.isColored()) square.kind = ANY_COLOR;
        if (isWall(square.kind)) square.kind = TileIceWall1;
        if (square.hasSnow()) square.floor = Floor::SNOW;
        if (square.kind != TileGarlandTail) square.count = 0;
        square.gift = square.gift ? 'p' : 0;
        square.lock = square.lock > 0;
    }
    return std::min(hashOf(toText(layout)), hashOf(toText(layout.mirrored())));
}

}  // namespace levels
