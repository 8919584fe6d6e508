/*
 * Holds the contents of the developers' menu as plain data: columns of rows with a label, a
 * colour, an act and what happens to the menu afterwards. cheatMenu() picks one of three sets, for
 * adverts, for guests or the full one. The lists are made again at each call, because they take in
 * the player's ID and the editor's doors of that moment. A row without an act relies on its label,
 * which must then match that of a cheat dialog exactly.
 */
#include "game/cheats/menu/CheatRows.h"

#include "game/app/AppData.h"
#include "game/cheats/EditorDoors.h"
#include "game/cheats/menu/CheatActs.h"
#include "game/kit/tools/Log.h"
#include "game/levels/OpenLevelAtOnce.h"

namespace game {

namespace {

using namespace cheats;

constexpr uint32_t PALE = 0xEFEFFF, YELLOW = 0xFFFF00, ORANGE = 0xFF5500, RED = 0xFF5555, SALMON = 0xFF9988,
                   ROSE = 0xFFAAAA, PEACH = 0xFFDDAA, LIME = 0xDDFFAA, SKY = 0xAACCFF, PINK = 0xFFCCFF;
constexpr auto STAYS = CheatRow::STAYS;
// With its default empty label this row is drawn as a gap, not as a button.
const CheatRow GAP_ROW;

// These rows all stay, so several adverts can be tried without opening the menu again.
std::vector<CheatColumn> advertMenu() {
    return {{{"show banner", PALE, showBanner, STAYS},
             {"interstitial ad", PALE, showInterstitial, STAYS},
             {"rewarded ad", PALE, showRewarded, STAYS},
             {"close ForceUpdate", PALE, closeForceUpdate, STAYS}}};
}

// The editor's acts are copied from the doors into the rows. Where a door is empty, its row has no
// act and shows up only if a dialog has the same label.
std::vector<CheatColumn> guestMenu() {
    const EditorDoors& editor = EditorDoors::get();
    return {{{"main menu", PALE, goToMainMenu},
             {"level pack", PALE, goToLevelPack},
             GAP_ROW,
             {"restart", PALE, recreateScreen},
             {"next level", PALE, nextLevel},
             {"open all", PALE, openAll},
             GAP_ROW,
             {"edit level", PALE, editLevel()},
             {"change user", PALE, editor.changeUser},
             {"levels", PALE, editor.browser},
             {"new level", PALE, editor.newLevel},
             GAP_ROW,
             {"diamonds +200", PALE, addDiamonds, STAYS},
             {"clear data", PALE, clearAllData}},
            {GAP_ROW, GAP_ROW, GAP_ROW, {"OtherEvents", ORANGE}}};
}

// Most rows here carry no act and open a dialog by their label, so changing such a label also
// changes what it opens, or makes the row vanish.
CheatColumn placesAndEvents() {
    const EditorDoors& editor = EditorDoors::get();
    // An empty ID must be replaced by other words, since an empty label would turn the row into a
    // gap and its log dialog could not be reached.
    const std::string& player = appData()->playerId();
    return {{"QA dialog", SALMON},
            {"Tech cheats", SKY},
            {player.empty() ? "no player ID" : player, RED, [] { Log::showDevDialog(); }},
            {"Advertisement", SKY},
            GAP_ROW,
            {"EDITOR", ORANGE, editor.browser},
            {"edit level", PALE, editLevel()},
            {"new level", YELLOW, editor.newLevel},
            {"change user", SKY, editor.changeUser},
            GAP_ROW,
            {"Main Menu", PINK, goToMainMenu},
            {"Level Pack", PINK, goToLevelPack},
            {"Test Screen", PINK},
            GAP_ROW,
            {"OtherEvents", ORANGE},
            {"BuildEvent", PINK},
            {"FortuneWheel", YELLOW},
            {"Competition", ORANGE},
            {"Travel", PINK},
            {"SeasonPass", ORANGE},
            {"CollectionSets", PINK},
            {"Special Offers", ORANGE},
            {"Double Profit", 0xF0F000},
            {"Share", PINK, share},
            GAP_ROW,
            {CheatRow::LANGUAGE}};
}

// Several of these acts return false when no level is open, and then the menu stays although the
// row is a usual one. Rows marked STAYS keep it open even after success. The number in
// openNext<10> is fixed when the code is compiled, so another count needs a row of its own.
CheatColumn levels() {
    return {{"restart", PEACH, recreateScreen},
            GAP_ROW,
            {"win level", LIME, winLevel},
            {"win 3 star", LIME, winThreeStars},
            GAP_ROW,
            {"preComplete", LIME, preComplete},
            {"preDefeat", ROSE, preDefeat},
            {"Defeat", ROSE, loseLevel},
            GAP_ROW,
            {"normal mode", PALE, playInNormalMode, STAYS},
            {"GamePlay Cheats", PALE},
            GAP_ROW,
            {"next level", PEACH, nextLevel},
            {"open next 10", PEACH, openNext<10>},
            {"open 200", PEACH, openNext<200>},
            {"open all but one", PEACH, openAllButOne},
            {"open all", PEACH, openAll},
            GAP_ROW,
            {"lastSaleClear", PALE, clearLastSale, STAYS},
            {"updatePlayer5", PALE, updatePlayer, STAYS},
            {"PPDialog", PALE, showPrivacyPolicy}};
}

// The rows that add or clear something small stay open for repeated presses: three presses of the
// diamonds row add 600. Clearing all data is a usual row and closes the menu, as it leads to
// another screen.
CheatColumn playerAndOffers() {
    return {{"clear data", PEACH, clearAllData},
            {"clear progress", PEACH, [] { appData()->clearUserProgress(); }, STAYS},
            {"clear ABTests", PEACH, clearExperiments, STAYS},
            GAP_ROW,
            {"diamonds +200", PINK, addDiamonds, STAYS},
            {"candies +7", PINK, addCandies, STAYS},
            GAP_ROW,
            {"awesomeDeal 1-4", PALE, showAwesomeDeal},
            {"switch SpecialOffer", PALE, switchSpecialOffer},
            {"boosters", PALE, showBoosterShop},
            {"free bonus", PALE, showFreeBonus},
            {"onNoInternet", PALE, showNoInternet},
            {"Booster Sale", PALE},
            GAP_ROW,
            {"OnlineTimeCheats", PALE},
            GAP_ROW,
            {"open 6 with stats", PEACH, openNextWithStatistics<6>},
            {"open 2 with stats", PEACH, openNextWithStatistics<2>},
            GAP_ROW,
            {"Endless Offer", ORANGE},
            {"Welcome Back", PINK},
            {"Collection", PEACH},
            {"HelpUkraine Dialog", PEACH, showHelpUkraine}};
}

}  // namespace

// The order decides: while the advert cheats are active their menu is shown even to a guest, and
// the full menu is left for those to whom neither applies.
std::vector<CheatColumn> cheatMenu() {
    if (appData()->isAdCheatsActive) return advertMenu();
    if (EditorDoors::get().isForGuests) return guestMenu();
    return {placesAndEvents(), levels(), playerAndOffers()};
}

}  // namespace game
