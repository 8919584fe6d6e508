/*
 * Keeps the table of bonuses, and gives, draws and logs gifts by looking their names up in it. A
 * gift first passes usableNow(), which may swap it for another, then add(), which finds the
 * function that counts it, and then the logs. grant() runs that whole path for a list and saves
 * the state in between; updateBonus() and logGifts() are parts of it for callers that give
 * piecemeal. What an event defines for a bonus goes before what the table says, both for giving
 * and for drawing.
 */
#include "game/rewards/Bonus.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/Events.h"
#include "game/cloud/logs/GameEconomyUtil.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/Transform.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/rewards/BonusLooks.h"
#include "game/wallet/DiamondsProcessor.h"
#include "game/wallet/TimeBoostersManager.h"

namespace game {

namespace {

// The getter and the setter are template arguments, so each counter gets a plain function of its
// own that fits the `add` pointer of a row. The sum stops at the limit instead of overflowing.
template <auto COUNT, auto SET_COUNT>
void addTo(int amount) {
    (appData()->*SET_COUNT)(MathUtils::addUpToLimit((appData()->*COUNT)(), amount));
}

void addDiamonds(int amount) { DiamondsProcessor::getInstance()->addDiamonds(amount); }

template <TimeBooster::Id TYPE>
void addUses(int amount) {
    app()->timeBoostersManager->addBoosterCount(TYPE, amount);
}

// Takes minutes where addUses() takes a number of uses. The same booster therefore has two rows in
// the table, with different names.
template <TimeBooster::Id TYPE>
void addTime(int minutes) {
    app()->timeBoostersManager->addBoosterTime(TYPE, minutes);
}

using Names = GamePlayConfig;
namespace looks = bonusLooks;
using enum Bonus::Family;

// Runs at compile time, where dereferencing an empty result is an error, so a row whose name
// BonusNames lacks stops the build. The size check below the table does the same when the numbers
// of rows differ.
consteval BonusNames named(std::string_view name) { return *BonusNames::find(name); }

// clang-format off
constexpr Bonus BONUSES[] = {
    {named(Names::BONUS_BOMB1),  addTo<&AppData::bomb1Count, &AppData::setBomb1Count>,   looks::BOMB1},
    {named(Names::BONUS_BOMB2),  addTo<&AppData::bomb2Count, &AppData::setBomb2Count>,   looks::BOMB2},
    {named(Names::BONUS_BOMB3),  addTo<&AppData::bomb3Count, &AppData::setBomb3Count>,   looks::BOMB3},
    {named(Names::BONUS_MITTEN), addTo<&AppData::mittenCount, &AppData::setMittenCount>, looks::MITTEN},

    {named(Names::BONUS_DIAMONDS), addDiamonds,                                                    looks::DIAMONDS},
    {named(Names::BONUS_CANDY),    addTo<&AppData::collectibleCount, &AppData::setCollectibleCount>, looks::CANDY},

    {named(Names::BONUS_MOVES),           addUses<TimeBooster::MOVES>,      looks::MOVES},
    {named(Names::BONUS_HORIZONTAL),      addUses<TimeBooster::HORIZONTAL>, looks::HORIZONTAL},
    {named(Names::BONUS_VERTICAL),        addUses<TimeBooster::VERTICAL>,   looks::VERTICAL},
    {named(Names::BONUS_MOVES_TIME),      addTime<TimeBooster::MOVES>,      looks::MOVES},
    {named(Names::BONUS_HORIZONTAL_TIME), addTime<TimeBooster::HORIZONTAL>, looks::HORIZONTAL},
    {named(Names::BONUS_VERTICAL_TIME),   addTime<TimeBooster::VERTICAL>,   looks::VERTICAL},

    // Of events, whose cards tell how they are counted, and may draw them
    {named(Names::BONUS_WOOD_TICKET),        nullptr, looks::TICKET<ui_2::ticket_1>},
    {named(Names::BONUS_SILVER_TICKET),      nullptr, looks::TICKET<ui_2::ticket_2>},
    {named(Names::BONUS_GOLD_TICKET),        nullptr, looks::TICKET<ui_2::ticket_3>},
    {named(Names::BONUS_SEASON_PASS_COINS),  nullptr, looks::SEASON_COINS},
    {named(Names::COLLECTION_ITEM),          nullptr, looks::COLLECTION_ITEM},
    {named(Names::COLLECTION_UNIQ_ITEM),     nullptr, looks::COLLECTION_ITEM},
    {named(Names::COLLECTION_TUTORIAL_ITEM), nullptr, looks::COLLECTION_ITEM},
    {named(Names::BUILD_UNLIMITED_LIFE),     nullptr, looks::BUILD_LIVES},
    {named("unlimited"),                     nullptr, looks::EXPEDITION_LIVES},
    {named(Names::AVATAR),                   nullptr, looks::AVATAR},
};
// clang-format on
static_assert(std::size(BONUSES) == BonusNames::all().size());

// The first event that lists the name wins, and null means that none does. The pointer leads into
// the data behind events(), which therefore has to outlive this call.
const Event::OwnBonus* ownBonus(std::string_view name) {
    for (const Event& event : events())
        for (const Event::OwnBonus& bonus : event.bonuses)
            if (bonus.name == name) return &bonus;
    return nullptr;
}

/// A view that fails over the new count must not keep the next gift from the player.
void add(const GiftData& gift) {
    const Bonus* bonus = Bonus::find(gift.bonusName);
    const Event::OwnBonus* own = ownBonus(gift.bonusName);
    // The event's function comes first, then the table's. If neither exists, as for a ticket whose
    // event has no `add`, nothing is given and no error is raised.
    if (const auto give = own && own->add ? own->add : bonus ? bonus->add : nullptr)
        guarded([&] { give(gift.count); });
}

/// A gift names the event that has it in place of a count.
Node* createAvatar(int rewardType) {
    const auto* avatars = AvatarDataProvidersStorage::getInstance();
    const auto* event = avatars->getDataProviderByAvatarRewardType(rewardType);
    return event ? event->createAvatar() : nullptr;
}

// The two logs are independent: either location may be empty, and then only its own log is
// skipped. For analytics the order of the branches matters. A currency goes by its itemId,
// isAllCurrency then takes whatever is left before the collection and booster branches can, and a
// family that fits no branch isn't reported.
void logGift(const Bonus& bonus, int amount, const GiftSource& source) {
    if (!source.economyLocation.empty())
        GameEconomyUtil::log({ActionGE::Got, bonus.economyType, amount, source.economyLocation});
    if (source.location.empty()) return;
    if (bonus.family == CURRENCY)
        CommonLogger::logCurrencyEarned(bonus.itemId, source.location, amount);
    else if (source.isAllCurrency)
        CommonLogger::logCurrencyEarned(bonus.name, source.location, amount);
    else if (bonus.family == COLLECTION)
        CommonLogger::logCollectionItemEarned(source.location, amount);
    else if (bonus.family == BOOSTER || bonus.family == TIME_BOOSTER)
        CommonLogger::logBoosterEarned(bonus.name, source.location, amount);
}

}  // namespace

std::span<const Bonus> Bonus::all() { return BONUSES; }

const Bonus* Bonus::find(std::string_view name, std::string_view Bonus::*column) {
    const auto* found = std::ranges::find(BONUSES, name, column);
    // An empty name is refused even when the search hit something, since it would match a row
    // whose column is empty.
    return name.empty() || found == std::end(BONUSES) ? nullptr : found;
}

const BonusLook& Bonus::lookOf(std::string_view name) {
    // Static, because a reference to it is returned. Callers get a look without a picture and
    // needn't check for null.
    static constexpr BonusLook NONE;
    const Bonus* bonus = find(name);
    return bonus ? bonus->look : NONE;
}

Node* Bonus::createIcon(std::string_view name, int count) {
    // For an avatar the count is a type of reward, not an amount, so it has to be handled before
    // the general cases.
    if (name == Names::AVATAR) return createAvatar(count);
    if (const Event::OwnBonus* own = ownBonus(name); own && own->createIcon) return own->createIcon(count);
    const BonusLook& look = lookOf(name);
    return look.createIcon ? look.createIcon() : nullptr;
}

// Checks whether there is a function to draw with, without calling it. createIcon() can still
// return null after a true here.
bool Bonus::hasIcon(std::string_view name) {
    const Event::OwnBonus* own = ownBonus(name);
    return (own && own->createIcon) || lookOf(name).createIcon;
}

void BonusLook::Pose::applyTo(Node* picture) const {
    Transform::set(picture, {.x = x, .y = y, .scale = scale, .rotation = degrees});
}

// A gift stays as it is if no event lists it, if its event sets no condition, or if the condition
// holds now. Otherwise the name changes and the count stays: 5 of one become 5 of the other. The
// replacement isn't checked in turn.
GiftData usableNow(const GiftData& gift) {
    const Event::OwnBonus* own = ownBonus(gift.bonusName);
    if (!own || !own->isUsable || own->isUsable()) return gift;
    return {std::string(own->otherwise), gift.count};
}

// Swaps the gift as grant() does, but calls neither write() nor the logs, so the caller has to see
// to both.
void updateBonus(std::string_view bonusName, int amount) { add(usableNow({std::string(bonusName), amount})); }

// Logs the names as they come, without a swap, and passes over those that have no row in the
// table.
void logGifts(const std::vector<GiftData>& gifts, const GiftSource& source) {
    for (const GiftData& gift : gifts)
        if (const Bonus* bonus = Bonus::find(gift.bonusName)) logGift(*bonus, gift.count, source);
}

void grant(const std::vector<GiftData>& gifts, const GiftSource& source) {
    std::vector<GiftData> usable;
    // The swap comes before the summing and the logging. A gift that turns into diamonds thus
    // joins the sum, and the logs name what was really given.
    std::ranges::transform(gifts, std::back_inserter(usable), usableNow);
    int diamonds = 0;  // in one sum: each booking goes to the server by itself
    for (const GiftData& gift : usable) {
        if (gift.bonusName == Names::BONUS_DIAMONDS)
            diamonds = MathUtils::addUpToLimit(diamonds, gift.count);
        else
            add(gift);
    }
    // Gifts of 5 and 10 diamonds arrive here as one booking of 15, after all other gifts. The logs
    // below still get them as two entries.
    add({std::string(Names::BONUS_DIAMONDS), diamonds});
    appData()->write();
    logGifts(usable, source);
}

}  // namespace game
