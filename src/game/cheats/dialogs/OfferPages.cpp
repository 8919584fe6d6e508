/*
 * Builds the pages that bring up offers, the golden pot, booster sales and starter packs out of
 * their turn. The starter pack page leads on to two further lists: one shows the packs of a chosen
 * segment in three places, the other sets up the shortage a trigger asks for and then reports a
 * won or failed level to the manager. Most of the work goes through the managers' own cheat
 * methods, and acts that need a level or the map check for it when pressed. A segment chosen on
 * the page is shared with the list of pack windows opened from it.
 */
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/cheats/dialogs/CheatListDialog.h"
#include "game/cheats/dialogs/CheatPages.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/kit/dialogs/InfoDialog.h"
#include "game/levels/OpenLevelAtOnce.h"
#include "game/map/LevelPack.h"
#include "game/play/LevelScreen.h"
#include "game/play/boosters/BoosterBar.h"
#include "game/play/sale/BoosterSaleDialog.h"
#include "game/play/sale/BoosterSaleManager.h"
#include "game/shop/DiamondsShopFacade.h"
#include "game/shop/offers/Offers.h"
#include "game/shop/offers/ShopDiscountsDialogBase.h"
#include "game/shop/offers/SpecialOffersManager.h"
#include "game/shop/offers/StarterPackTrigger.h"
#include "game/shop/offers/StarterPacksManager.h"
#include "game/shop/pot/GoldenPotManager.h"
#include "game/wallet/BoosterKind.h"
#include "game/wallet/DiamondsManager.h"

namespace game {

namespace {

// Indexed by a booster kind's number less one, so number 1 is "Bomb". The order must follow the
// numbers, and a new kind needs a label here.
constexpr std::string_view BOOSTER_LABELS[] = {"Bomb", "Cross", "Color", "Mitten"};

// The method is a template argument, so each use is a plain function without captures that fits a
// row's act. The manager is fetched at the press.
template <void (SpecialOffersManager::*CHEAT)()>
void changeOffers() {
    (app()->specialOffersManager->*CHEAT)();
}

void showNextSpecialOffer() {
    app()->specialOffersManager->cheatsSetNextOffer();
    // The offer is changed first, so that the rebuilt map already shows the new one. Elsewhere the
    // screen stays as it is.
    if (LevelPack::current()) recreateScreen();
}

/// Its pictures are a level's.
void openBoosterSale(const BoosterKind& kind, bool isTimed) {
    if (!loc()) return;
    showDialog<BoosterSaleDialog>(app(), kind, BoosterSaleManager::getInstance()->termsOf(kind), isTimed);
}

// The saved sale is emptied before the manager refreshes from the config, so that the refresh does
// not start from the old data.
void forgetTimedSale() {
    appData()->boosterSaleData = {};
    appData()->write();
    BoosterSaleManager::getInstance()->refreshEventDataFromConfig();
}

// Clears the stored terms alone; unlike forgetTimedSale, it does not ask the manager to refresh.
void forgetSaleTerms() {
    appData()->boosterSaleConfig = {};
    appData()->write();
}

void tellDeveloper(std::string_view what) { showDialog<InfoDialog>(app(), what); }

// ---- starter packs

StarterPacksManager* packs() { return app()->starterPacksManager; }

void tellPack() {
    // There may be no current pack, so the result is tested before its product is read.
    const auto pack = StarterPacksManager::currentPack();
    tellDeveloper(pack ? pack->product : "NO Pack");
}

void tellGroup() {
    constexpr std::string_view NAMES[] = {"NO Group", "AB_TEST_GROUP_A", "AB_TEST_GROUP_B", "NO Group"};
    // Adding one makes room for a group of -1, which lands on the first "NO Group". The table
    // covers groups from -1 to 2; any other value would read past it.
    tellDeveloper(NAMES[StarterPacksManager::currentABTestGroup() + 1]);
}

CheatRow choosePack(int number) {
    return {join("Set:GroupAPack", number), WHITE, [number] { packs()->cheatsSetGroupAStarterPack(number); }};
}

/// A pack of group B in its dialog, in that of a level without moves, and in the shop.
struct PackWindows {
    // The middle part of the product's name, between "kvl_starter_" and the segment.
    std::string_view goods;
    // In the order of the acts in packWindows: dialog, out of moves, shop. The two are matched by
    // index.
    std::string_view labels[3];
};

// The empty entry parts the ruby packs from the single boosters. Its labels are empty, so
// CheatListDialog makes a gap of it in all three columns and never uses its acts.
constexpr PackWindows PACK_WINDOWS[] = {
    {"boosts_rubies", {"Green Dialog", "Green PreDefeat", "Green Diamonds"}},
    {"color_rubies", {"Orange Dialog", "Orange PreDefeat", "Orange Diamonds"}},
    {"rubies", {"Purple Dialog", "Purple PreDefeat", "Purple Diamonds"}},
    {},
    {"bomb", {"Blue with Bomb", "PD:Blue with Bomb", "DS:Blue with Bomb"}},
    {"cross", {"Blue with Cross", "PD:Blue with Cross", "DS:Blue with Cross"}},
    {"color", {"Blue with Color", "PD:Blue with Color", "DS:Blue with Color"}},
    {"mitten", {"Blue with Mitten", "PD:Blue with Mitten", "DS:Blue with Mitten"}}};

// A product that the manager does not know opens nothing.
void showPack(const std::string& product) {
    if (const auto pack = packs()->getStarterPackItemByProduct(product))
        showDialog(app(), ShopDiscountsDialogBase::create(*pack));
}

// It needs a level on screen that has not reached its pre-defeat yet. Otherwise it answers false,
// and the list stays open for another choice.
bool showPackOutOfMoves(const std::string& product, int segment) {
    if (!LevelScreen::current() || !loc() || loc()->outcome.isPreDefeated) return false;
    // The pack is raised before the defeat is staged, so that it is already in place when the
    // level's dialog comes up.
    packs()->cheatsRaisePack(product, segment);
    return cheats::preDefeat();
}

void showPackInShop(const std::string& product, int segment) {
    packs()->cheatsRaisePack(product, segment);
    // The argument is true wherever the map is not the current screen.
    DiamondsShopFacade::getInstance()->openShopDialog(!LevelPack::current());
}

/// The packs of one rung of group B's ladder.
std::vector<CheatColumn> packWindows(int segment) {
    // One column for each place a pack can be shown, so the number must equal that of the labels
    // and of the acts below.
    std::vector<CheatColumn> columns(3);
    for (const auto& [goods, labels] : PACK_WINDOWS) {
        // For "bomb" and segment 2 this gives "kvl_starter_bomb_2".
        const std::string product = join("kvl_starter_", goods, "_", segment);
        // The acts copy the product's name and the segment, as they are pressed long after this
        // loop has ended.
        const CheatAct acts[] = {[=] { showPack(product); },
                                 [=] { return showPackOutOfMoves(product, segment); },
                                 [=] { showPackInShop(product, segment); }};
        for (size_t index = 0; index < columns.size(); ++index)
            columns[index].push_back({std::string(labels[index]), WHITE, acts[index], CheatRow::CLOSES});
    }
    return columns;
}

/// Leaves the player as short of something as the trigger asks for.
void runShort(const StarterPackTrigger& trigger) {
    // The ending of the trigger's name tells what to cut. With "fail_d_bomb" and a deficit of 2,
    // the first bomb count becomes 2; "mix" sets the first two counts and leaves the rest. The
    // amount is set outright, so a player who had less gains.
    const std::string& name = trigger.triggerStringID;
    const int few = trigger.deficit;
    const bool isMix = name.ends_with("mix");
    if (name.ends_with("bomb") || isMix) appData()->setBomb1Count(few);
    if (name.ends_with("cross") || isMix) appData()->setBomb2Count(few);
    if (name.ends_with("color")) appData()->setBomb3Count(few);
    if (name.ends_with("mitten")) appData()->setMittenCount(few);
    if (name.ends_with("rubies")) DiamondsManager::getInstance()->setDiamondCount(few);
}

// Entries that cannot be read as a trigger are passed over, and the first one with the right name
// wins. Nothing is returned when the config has none.
std::optional<StarterPackTrigger> configuredTrigger(std::string_view name) {
    for (const Value& raw : appData()->starterPackTriggers.list())
        if (const auto trigger = StarterPackTrigger::fromConfig(raw);
            trigger && trigger->triggerStringID == name)
            return trigger;
    return {};
}

// The conditions are checked from the broadest to the narrowest, each with its own message, and
// nothing of the player's is changed until they have all passed. A missing level is the one case
// that ends silently.
void fire(std::string_view name) {
    if (!StarterPacksManager::isEnabled())
        return tellDeveloper("User is Payed or test groups not available!");
    if (StarterPacksManager::currentABTestGroup() != StarterPacksManager::AB_TEST_GROUP_B)
        return tellDeveloper("Change config to B!");
    const auto trigger = configuredTrigger(name);
    if (!trigger) return tellDeveloper("Wrong trigger ID!");
    if (!loc()) return;
    // Spending is registered before the flag is read back below. For names without "spend" the
    // flag keeps what the level has seen so far, so a "fail_d_" trigger is still reported as spent
    // if the player has already used something.
    if (name.find("spend") != std::string_view::npos) loc()->registerUserSpendResource();
    runShort(*trigger);
    const bool hasSpent = loc()->statistics.isUserSpendResourcesDuringGame;
    // The shortage must be in place by now, as the manager is told of the result just once.
    if (name.starts_with("win"))
        packs()->registerWinLevelTrigger(hasSpent);
    else
        packs()->registerFailLevelTrigger(hasSpent);
}

// Three kinds of ending by six kinds of shortage make 18 buttons, one column to an ending. The
// label is also the trigger's name, for instance "win_spend_d_rubies", and must match the config
// letter for letter.
std::vector<CheatColumn> packTriggers() {
    std::vector<CheatColumn> columns;
    for (const char* end : {"fail_d_", "win_spend_d_", "fail_spend_d_"}) {
        CheatColumn& column = columns.emplace_back();
        for (const char* scarce : {"bomb", "cross", "color", "mitten", "rubies", "mix"}) {
            const std::string name = join(end, scarce);
            column.push_back({name, WHITE, [name] { fire(name); }});
        }
    }
    return columns;
}

}  // namespace

std::vector<CheatColumn> specialOfferCheats() {
    using Offers = SpecialOffersManager;
    // Four acts on the current offer on the left, the two configs on the right.
    return {{{"switch", WHITE, showNextSpecialOffer},
             {"get staterPack", WHITE, [] { getStarterPackOrSpecialOffers(); }},
             {"clearByTime", WHITE, changeOffers<&Offers::cheatClearOfferByTime>},
             {"clearShowed", WHITE, changeOffers<&Offers::cheatClearShowedOffer>}},
            {{"configA", WHITE, changeOffers<&Offers::cheatSetConfigA>},
             {"configB", WHITE, changeOffers<&Offers::cheatSetConfigB>}}};
}

std::vector<CheatColumn> potCheats() {
    // The lambda supplies the amount; clearing needs none, so the function itself serves as the
    // act.
    return {{{"+30 diamonds", WHITE, [] { GoldenPotManager::addDiamonds(30); }},
             {"clear diamonds", WHITE, GoldenPotManager::clearDiamonds}}};
}

/// An offer shows at its booster's button, or in its dialog; the old one is the one with a countdown.
std::vector<CheatColumn> boosterSaleCheats() {
    CheatColumn inLevel, dialogs, oldDialogs;
    // The acts keep references to these kinds, not copies, so the list must outlive the dialog.
    for (const BoosterKind& kind : BoosterKind::all()) {
        const std::string_view label = BOOSTER_LABELS[kind.number - 1];
        const auto offer = [&kind] {
            // The level is looked for at the press. This act answers nothing, which counts as
            // done, so the dialog closes even when there was no level.
            if (LevelScreen* level = LevelScreen::current(); level && loc())
                level->boosters()->createBoosterSale(kind);
        };
        inLevel.push_back({join(label, " Sale"), WHITE, offer, CheatRow::CLOSES});
        dialogs.push_back(
            {join("New ", label), WHITE, [&kind] { openBoosterSale(kind, false); }, CheatRow::CLOSES});
        oldDialogs.push_back(
            {join("Old ", label), WHITE, [&kind] { openBoosterSale(kind, true); }, CheatRow::CLOSES});
    }
    // An empty row, which becomes a gap before the two clearing buttons.
    inLevel.emplace_back();
    inLevel.push_back({"Clear Local Data", WHITE, forgetTimedSale});
    inLevel.push_back({"Clear Local Config", WHITE, forgetSaleTerms});
    dialogs.emplace_back();
    // The old offers were gathered apart so that they follow the new ones in the same column
    // instead of alternating with them.
    dialogs.insert(dialogs.end(), oldDialogs.begin(), oldDialogs.end());
    return {inLevel, dialogs};
}

std::vector<CheatColumn> starterPackCheats() {
    // Shared by the segment buttons and the button that opens the pack windows, and kept alive by
    // their acts after this function returns. It starts at 1 whatever segment the manager holds,
    // until a button is pressed.
    const auto segment = std::make_shared<int>(1);
    CheatColumn segments;
    for (int id = 1; id <= 6; ++id)
        segments.push_back({join("Set:GroupBSegment", id), WHITE, [=] {
                                *segment = id;
                                // The manager is told as well, since the shared number serves only
                                // the list of windows.
                                packs()->cheatsSetGroupBSegment(id);
                            }});
    CheatColumn dialogs;
    // Decided when the page is built: the button is there only in a level that is not completed
    // yet.
    if (LevelScreen::current() && loc() && !loc()->outcome.isCompleted)
        dialogs.push_back(
            {"Open triggers", WHITE,
             [] { showDialog<CheatListDialog>(app(), "Starter Packs Triggers", packTriggers()); },
             CheatRow::CLOSES});
    // The list is built at the press, so it takes the segment chosen last. Pressing
    // "Set:GroupBSegment4" first gives products ending in "_4".
    dialogs.push_back(
        {"Open UI's dialog", WHITE,
         [segment] { showDialog<CheatListDialog>(app(), "Starter Packs UI", packWindows(*segment)); },
         CheatRow::CLOSES});
    return {{choosePack(1),
             choosePack(2),
             choosePack(3),
             {"Get:Current", WHITE, tellPack},
             {"Clear:Current", WHITE, [] { packs()->cheatsClearCurrent(); }},
             {"Complete:Current", WHITE, [] { packs()->cheatsCompleteCurrent(); }},
             {"Set:ConfigA", WHITE, [] { packs()->setExternalConfig(); }},
             {"Get:CurrentGroup", WHITE, tellGroup}},
            segments,
            dialogs};
}

}  // namespace game
