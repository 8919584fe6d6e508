#include "tools/levels/maker/Composer.h"

#include <functional>

#include "tools/levels/Terrain.h"
#include "tools/levels/maker/Overlay.h"

namespace levels {

namespace {

constexpr double SHARE_WITH_SUPPORT = 0.85;

bool stands(const Square& square) { return blocks(square) || square.gift; }

bool isWhiteOnWhite(const Square& square) { return square.lock && square.isColored() && square.hasSnow(); }

/// Two motifs must leave each other room, or they read as noise. Only snow may lie anywhere but under locks.
bool isCrowded(const Layout& alone, const Layout& together) {
    if (together.count(isWhiteOnWhite) > alone.count(isWhiteOnWhite)) return true;
    for (Cell cell : together.cells()) {
        if (!stands(together.at(cell)) || stands(alone.at(cell))) continue;
        for (Cell near : block(cell + Cell{-1, -1}, {3, 3}))
            if (stands(alone.at(near)) && isMass(alone.at(near)) == isMass(together.at(cell))) return true;
    }
    return 3 * together.count(&Square::isFree) < 2 * together.count(std::not_fn(&Square::isHole));
}

std::vector<int> heightsFor(const Stencil& stencil) {
    if (stencil.placement == Stencil::TOP) return {0, 1};
    return stencil.placement == Stencil::MIDDLE || stencil.placement == Stencil::SIDES ? std::vector{0, 1, 2}
                                                                                       : std::vector{0};
}

}  // namespace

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
    const auto claimsTheMiddle = [](const Stencil& stencil) {
        return stencil.placement == Stencil::MIDDLE && stencil.layout.count(stands) > 1;
    };
    if (claimsTheMiddle(*design.lead) && claimsTheMiddle(support)) return {};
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
    design.currency = brief.currency;
    design.wantsColorGoal = chance.real() < (design.currency ? 0.4 : 0.85);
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
