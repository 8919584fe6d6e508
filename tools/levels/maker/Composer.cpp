#include "tools/levels/maker/Composer.h"

#include <algorithm>
#include <cmath>

#include "core/Error.h"
#include "game/board/Goals.h"
#include "tools/levels/Terrain.h"
#include "tools/levels/Validity.h"

namespace levels {

namespace {

const Square UNTOUCHED{ANY_COLOR};
constexpr double SHARE_WITH_SUPPORT = 0.85;
constexpr Cell NOWHERE{-1, -1};
constexpr int LOW_WALLS[] = {TileIceWall1, TileIceWall2, TileIceWall3};

int countIn(const Layout& layout, const auto& fits) {
    return static_cast<int>(
        std::ranges::count_if(layout.cells(), [&](Cell cell) { return fits(layout.at(cell)); }));
}

bool isFree(const Square& square) { return square.isColored() && !square.lock; }

/// For boards of an even width: the middle column twice.
Layout widened(const Layout& narrow) {
    Layout wide(narrow.rowCount(), narrow.colCount() + 1);
    for (Cell cell : wide.cells())
        wide[cell] = narrow.at({cell.i, cell.j - (cell.j > narrow.colCount() / 2)});
    return wide;
}

/// The first cell of the board on a way across it.
Cell firstCellFrom(const Layout& board, Cell cell, Direction way) {
    while (board.contains(cell) && board.at(cell).isHole()) cell = cell.towards(way);
    return board.contains(cell) ? cell : NOWHERE;
}

Cell targetOf(Cell cell, const Layout& drawn, Stencil::Placement placement, const Layout& board, int lower) {
    const int spareRows = board.rowCount() - drawn.rowCount();
    const int row = cell.i + spareRows / 2 + lower,
              column = cell.j + (board.colCount() - drawn.colCount()) / 2;
    const int fromRight = drawn.colCount() - 1 - cell.j;
    const auto from = [&](Cell edge, Direction way, Cell offset) {
        const Cell first = firstCellFrom(board, edge, way);
        return first == NOWHERE ? NOWHERE : first + offset;
    };
    switch (placement) {
        case Stencil::BASE:
            return {cell.i + spareRows, column};
        case Stencil::TOP:
            return from({0, column}, Direction::DOWN, {cell.i + lower, 0});
        case Stencil::BOTTOM:
            return from({board.rowCount() - 1, column}, Direction::UP, {cell.i + 1 - drawn.rowCount(), 0});
        case Stencil::SIDES:
            return cell.j < fromRight ? from({row, 0}, Direction::RIGHT, {0, cell.j})
                                      : from({row, board.colCount() - 1}, Direction::LEFT, {0, -fromRight});
        default:
            return {row, column};
    }
}

/// A stencil of rings, drawn out for this board.
Layout ringsOn(const Layout& board, const Layout& rings) {
    Layout drawn(board.rowCount(), board.colCount());
    for (Cell cell : drawn.cells()) {
        int ring = rings.colCount();
        for (Cell other : block({-1, -1}, {board.rowCount() + 2, board.colCount() + 2}))
            if (board.at(other).isHole())
                ring = std::min(ring, std::abs(other.i - cell.i) + std::abs(other.j - cell.j));
        drawn[cell] = ring ? rings.at({0, ring - 1}) : UNTOUCHED;
    }
    return drawn;
}

/// A thing goes on a bare floor or on plain snow, plain snow under a thing.
bool merge(Square& square, const Square& drawn) {
    const auto isPlainSnow = [](const Square& one) {
        return one == Square{ANY_COLOR, 0, one.floor} && one.hasSnow();
    };
    const auto canStandOnSnow = [](const Square& one) { return one.floor == Floor::PLAIN && !one.isHole(); };
    const bool fits = square == UNTOUCHED || (isPlainSnow(square) && canStandOnSnow(drawn)) ||
                      (isPlainSnow(drawn) && canStandOnSnow(square));
    const Floor floor = std::max(square.floor, drawn.floor);
    if (square == UNTOUCHED || !isPlainSnow(drawn)) square = drawn;
    square.floor = floor;
    return fits;
}

/// Snow goes where it can't be cleared, or only with great luck.
void sweepAwkwardSnow(Layout& layout) {
    const Terrain terrain(layout, Terrain::WHEN_CLEARED);
    for (Cell cell : layout.cells()) {
        Square& square = layout[cell];
        const bool isAwkward = stays(square) || (terrain.lineCount(cell) < 2 && !terrain.isIsland(cell));
        if (isAwkward && square.hasSnow() && !square.gift) square.floor = Floor::PLAIN;
    }
}

/// Empty cells that fill at once, or too few lines to begin with.
bool startsBadly(const Layout& layout) {
    const Terrain terrain(layout, Terrain::AT_START);
    int lines = 0;
    for (Cell cell : layout.cells()) {
        if (layout.at(cell).kind == NO_PIECE && terrain.isFed(cell)) return true;
        lines += terrain.lineCount(cell);
    }
    return lines / 3 < 26;
}

/// Two motifs must leave each other room, or they read as noise. Only snow may lie anywhere.
bool isCrowded(const Layout& alone, const Layout& together) {
    const auto stands = [](const Square& square) { return blocks(square) || square.gift; };
    const auto isMass = [](const Square& square) {
        return isWall(square.kind) || square.kind == TileMinion || square.lock;
    };
    for (Cell cell : together.cells()) {
        if (!stands(together.at(cell)) || stands(alone.at(cell))) continue;
        for (Cell near : block(cell + Cell{-1, -1}, {3, 3}))
            if (stands(alone.at(near)) && isMass(alone.at(near)) == isMass(together.at(cell))) return true;
    }
    return 3 * countIn(together, isFree) <
           2 * countIn(
                   together, [](const Square& square) { return !square.isHole(); });
}

std::vector<int> heightsFor(const Stencil& stencil) {
    if (stencil.placement == Stencil::TOP) return {0, 1};
    return stencil.placement == Stencil::MIDDLE || stencil.placement == Stencil::SIDES ? std::vector{0, 1, 2}
                                                                                       : std::vector{0};
}

int scaled(int count, int pressure, int step = 1) {
    return count ? step * std::max(1, static_cast<int>(std::lround(count * std::pow(1.3, pressure) / step)))
                 : 0;
}

void press(Square& square, int pressure) {
    const int layers = pressure < 0 ? -1 : (pressure + 1) / 2;
    if (const auto wall = std::ranges::find(LOW_WALLS, square.kind); wall != std::end(LOW_WALLS))
        square.kind = LOW_WALLS[std::clamp(static_cast<int>(wall - LOW_WALLS) + layers, 0, 2)];
    if (square.lock) square.lock = std::clamp(square.lock + layers, 1, 3);
    if (square.hasSnow() && pressure < 0) square.floor = Floor::SNOW;
    if (square.hasSnow() && pressure > 1) square.floor = Floor::DEEP_SNOW;
    if (square.kind == TileFirstCookiesId && pressure > 1) square.kind = TileSecondCookiesId;
    if (square.kind == TileSnowmanPlace) square.count = scaled(square.count, pressure);
    if (isSock(square.kind) || square.kind == TileBasket) square.count = scaled(square.count, pressure, 3);
}

/// What is needed, then the six in an order that turns with every level: so none is missed for long.
std::vector<int> paletteFor(const Layout& layout, int levelNum, int count) {
    std::vector<int> needed;
    for (Cell cell : layout.cells())
        needed.push_back(layout.at(cell).floor == Floor::CHOCOLATE ? TileCup
                                                                   : colorWantedBy(layout.at(cell)));
    for (int place : {5, 2, 4, 1, 3, 0}) needed.push_back((levelNum + place) % 6 + 1);

    std::vector<int> palette;
    for (int color : needed)
        if (color && std::ssize(palette) < count && !std::ranges::count(palette, color))
            palette.push_back(color);
    // Bows and cups are no colour goals: they go last.
    if (palette[0] >= TileBaseBow)
        std::ranges::rotate(palette,
                            std::ranges::find_if(palette, [](int color) { return color < TileBaseBow; }));
    return palette;
}

void addHead(LevelData& level, const LevelData& head, const Layout& layout, int pressure) {
    for (auto flag : {&LevelData::snowTask, &LevelData::iceTask, &LevelData::iceWallTask,
                      &LevelData::cookiesAtTask, &LevelData::applePieTask, &LevelData::garlandTask})
        level.*flag |= head.*flag;
    for (auto spawner :
         {&LevelData::dropDown, &LevelData::dropDown2, &LevelData::bubble, &LevelData::cookies}) {
        if (!(head.*spawner).count) continue;
        level.*spawner = head.*spawner;
        (level.*spawner).count = scaled((head.*spawner).count, pressure);
    }
    for (ElementTask task : head.elementTasks) {
        if (isColor(task.colorNum))
            task = {level.colors[task.colorNum - 1], scaled(task.count, pressure, 5)};
        else if (task.colorNum == TileMinion && task.count == 1)  // stands for all that are laid
            task.count = countIn(layout, [](const Square& square) { return square.kind == TileMinion; });
        else
            task.count = scaled(task.count, pressure);
        level.elementTasks.push_back(task);
    }
    if (head.colors == std::vector{1, 1}) level.colors.push_back(level.colors[0]);
}

}  // namespace

std::optional<Layout> overlay(const Layout& board, const Stencil& stencil, int lower) {
    Layout drawn = stencil.placement == Stencil::RINGS ? ringsOn(board, stencil.layout) : stencil.layout;
    if (drawn.colCount() % 2 != board.colCount() % 2) {
        if (board.colCount() % 2) return {};
        drawn = widened(drawn);
    }
    Layout result = board;
    int laid = 0, lost = 0;
    for (Cell cell : drawn.cells()) {
        const Square square = drawn.at(cell);
        if (square == UNTOUCHED) continue;
        const Cell target = targetOf(cell, drawn, stencil.placement, board, lower);
        if (board.at(target).isHole()) {
            // A field may lose its edge, and a row of things its ends; a gift or a garland is whole or not at
            // all.
            if (square.gift || square.kind == TileGarlandTail) return {};
            lost += !square.isHole();
        } else if (++laid; !merge(result[target], square)) {
            return {};
        }
    }
    if (lost * 2 > laid) return {};
    sweepAwkwardSnow(result);
    return result;
}

LevelData Design::toLevel(int levelNum, int colorCount, int pressure) const {
    Layout pressed = layout;
    for (Cell cell : pressed.cells()) press(pressed[cell], pressure);
    LevelData level;
    level.num = levelNum;
    level.moves = 30;
    level.starsScoreLevel = true;
    level.colors = paletteFor(layout, levelNum, colorCount);
    pressed.layInto(level);

    const int colorPressure = pressure + (colorCount == 4 ? 2 : 0);
    for (const Stencil* stencil : {lead, support})
        if (stencil)
            addHead(level, stencil->head, layout,
                    stencil->head.elementTasks.empty() ? pressure : colorPressure);
    const bool hasColorGoal = std::ranges::any_of(level.elementTasks, isColor, &ElementTask::colorNum);
    if (wantsColorGoal && !hasColorGoal && goalsOf(level).size() < 2)
        level.elementTasks.insert(
            level.elementTasks.begin(),
            {level.colors[levelNum / 6 % 3], scaled(countIn(layout, isFree) * 3 / 5, colorPressure, 5)});
    std::ranges::sort(level.colors);
    return level;
}

bool Design::isValid() const {
    try {
        const LevelData level = toLevel(1, 5, 0);
        // Nothing of a motif is lost on this shape, and nothing comes about by accident.
        const Mechanics meant = lead->mechanics | (support ? support->mechanics : Mechanics());
        return mechanicsOf(level) == meant && goalsOf(level).size() <= 3 && faultsOf(level).empty() &&
               !startsBadly(layout);
    } catch (const core::ArgumentError&) {
        return false;  // a large piece or a rope is torn
    }
}

std::vector<Design> Composer::bareDesigns(const Stencil& lead, const std::string& shape) const {
    std::vector<Design> designs;
    for (const Shape& size : _templates.shapes.at(shape)) {
        for (int lower : heightsFor(lead)) {
            const std::optional<Layout> layout = overlay(size.layout, lead, lower);
            if (!layout) continue;
            if (const Design design{&size, &lead, nullptr, *layout}; design.isValid())
                designs.push_back(design);
        }
    }
    return designs;
}

std::optional<Design> Composer::supported(Design design, const Stencil& support, Chance& chance) const {
    const std::vector<int> heights = heightsFor(support);
    const std::optional<Layout> layout = overlay(design.layout, support, chance.oneOf(heights));
    if (!layout || isCrowded(design.layout, *layout)) return {};
    design.layout = *layout;
    design.support = &support;
    return design.isValid() ? std::optional(design) : std::nullopt;
}

/// Motif by motif, so that none is preferred for its many drawings or for fitting anywhere.
std::vector<const Stencil*> Composer::supportsFor(const Brief& brief, Chance& chance) const {
    std::map<std::string, double> turns{{brief.partner, -1}};
    std::map<std::pair<double, double>, const Stencil*> order;
    for (const Stencil& support : _templates.stencils) {
        const Mechanics both = support.mechanics | brief.lead->mechanics;
        const bool isAllowed = support.role != Stencil::LEADS && support.motif != brief.lead->motif &&
                               (support.mechanics & brief.lead->mechanics).none() &&
                               isWithin(both, brief.known) && countOfMain(both) <= brief.mostMechanics;
        if (!isAllowed || (support.mechanics.none() && support.motif != brief.partner)) continue;
        const double turn = turns.try_emplace(support.motif, chance.real()).first->second;
        order[{turn, chance.real()}] = &support;
    }
    std::vector<const Stencil*> supports;
    for (const auto& [turn, support] : order) supports.push_back(support);
    return supports;
}

Design Composer::compose(const Brief& brief, const std::vector<Design>& bare, Chance& chance) const {
    Design design = chance.oneOf(bare);
    design.wantsColorGoal = chance.real() < 0.85;
    if (!brief.isAlone && (!brief.partner.empty() || chance.real() < SHARE_WITH_SUPPORT)) {
        for (const Stencil* support : supportsFor(brief, chance)) {
            const std::optional<Design> richer = supported(design, *support, chance);
            if (!richer) continue;
            design = *richer;
            break;
        }
    }
    if (chance.coin()) design.layout = design.layout.mirrored();
    return design;
}

}  // namespace levels
