/*
 * Shows a row of boosters that slides up as a target for flying particles. rowFor() picks one of
 * two fixed rows, build() creates a booster per slot, placeOf() tells particles where to go, and
 * hide() slides all of it out and destroys the panel. Slots and _boosters share their order, and
 * hide() relies on that.
 */
#include "game/play/giver/LandingPanel.h"

#include "game/app/GamePlayConfig.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/play/boosters/BonusIcon.h"
#include "game/play/timeBoosters/TimeBoosterElement.h"

namespace game {

struct LandingPanel::Row {
    struct Slot {
        std::string_view name, timedName;
        double x, showDelay, hideDelay;
    };

    std::span<const Slot> slots;  // the last one leaves last
    double aboveTheFoot, scale;

    // An empty name has to be refused, or it would match the slots that have no timed variant.
    const Slot* find(std::string_view bonusName) const {
        const auto found = std::ranges::find_if(slots, [&](const Slot& slot) {
            return !bonusName.empty() && (bonusName == slot.name || bonusName == slot.timedName);
        });
        return found == slots.end() ? nullptr : &*found;
    }
};

namespace {

using Names = GamePlayConfig;
using Slot = LandingPanel::Row::Slot;

// They come in from right to left and leave from left to right. Slots must be sorted by hideDelay,
// since hide() takes the last one's delay as the longest.
constexpr Slot PRE_LEVEL_SLOTS[] = {{Names::BONUS_HORIZONTAL, Names::BONUS_HORIZONTAL_TIME, 418, 0.2, 0},
                                    {Names::BONUS_VERTICAL, Names::BONUS_VERTICAL_TIME, 768, 0.1, 0.1},
                                    {Names::BONUS_MOVES, Names::BONUS_MOVES_TIME, 1118, 0, 0.2}};
constexpr Slot CLASSIC_SLOTS[] = {{Names::BONUS_BOMB3, {}, 910, 0.1, 0},
                                  {Names::BONUS_BOMB2, {}, 626, 0.2, 0.1},
                                  {Names::BONUS_BOMB1, {}, 340, 0.3, 0.2},
                                  {Names::BONUS_MITTEN, {}, 1196, 0, 0.3}};
constexpr LandingPanel::Row ROWS[] = {{PRE_LEVEL_SLOTS, 210, 0.9}, {CLASSIC_SLOTS, 142, 1}};

double belowTheScreen() { return DeviceInfo::stageHeight() + 200; }

}  // namespace

// Rows are tried in turn, not gifts: with a bomb first and moves second in the list, the pre-level
// row still wins. The pointer leads to a constant, so it stays valid and can be compared.
const LandingPanel::Row* LandingPanel::rowFor(const std::vector<GiftData>& gifts) {
    for (const Row& row : ROWS)
        for (const GiftData& gift : gifts)
            if (row.find(gift.bonusName)) return &row;
    return nullptr;
}

void LandingPanel::build() {
    QuickView::build();
    content()->setTouchable(false);
    for (const Slot& slot : row.slots) {
        Group* booster = _boosters.emplace_back(addChild(createBooster(slot.name)))->content();
        booster->setPosition(slot.x, belowTheScreen());
        booster->setScale(row.scale);
        tween(booster, 0.4).delay(slot.showDelay).to(Y, restingY()).ease("easeOutBack");
    }
    updateView();
}

// Each booster is also kept under its own type, as updateView() refreshes tiles and buttons
// differently. A name that is no time booster must be known to BoosterKind, because the result is
// dereferenced at once.
View* LandingPanel::createBooster(std::string_view name) {
    for (const TimeBooster::Id type : TimeBooster::TYPES)
        if (TimeBooster::of(type).boosterName == name)
            return _tiles.emplace_back(make<TimeBoosterElement>(type, TimeBoosterElement::SHOWN));
    return _buttons.emplace_back(make<BonusIcon>(*BoosterKind::find(name), true));
}

// Measured upwards from the banner: with its top at 2000, the pre-level row rests at 1790.
double LandingPanel::restingY() const { return bannerTop() - row.aboveTheFoot; }

// Gives the final place even while the booster is still sliding in, so particles don't aim at a
// moving target.
std::optional<Point> LandingPanel::placeOf(std::string_view bonusName) const {
    const Slot* slot = row.find(bonusName);
    return slot ? std::optional(Point{slot->x, restingY()}) : std::nullopt;
}

void LandingPanel::updateView() {
    for (TimeBoosterElement* tile : _tiles) tile->updateView();
    for (BonusIcon* button : _buttons) button->showCount(button->kind.owned());
}

void LandingPanel::hide() {
    constexpr double SLIDING = 0.3;
    for (size_t index = 0; index < _boosters.size(); ++index)
        tween(_boosters[index]->content(), SLIDING)
            .delay(row.slots[index].hideDelay)
            .to(Y, belowTheScreen())
            .ease("easeInBack");
    // Waits for the slowest booster: 0.2 + 0.3 seconds for the pre-level row, 0.3 + 0.3 for the
    // other.
    after(row.slots.back().hideDelay + SLIDING, on<&View::destroy>(this));
}

}  // namespace game
