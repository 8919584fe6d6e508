#include "game/app/GamePlayConfig.h"
#include "game/calendar/Event.h"
#include "game/cloud/CloudManager.h"
#include "game/events/seasonPass/SeasonPassAvatarDataProvider.h"
#include "game/events/seasonPass/SeasonPassCheatsDialog.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/around/SeasonPassInLevel.h"
#include "game/events/seasonPass/around/SeasonPassOnMap.h"
#include "game/events/seasonPass/look/PassArt.h"
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/events/seasonPass/season/SeasonPassRemoteDataResolver.h"
#include "game/rewards/effect/SimplePresent.h"
#include "game/shop/products/Products.h"
#include "game/shop/purchase/PurchaseLedger.h"

namespace game {

namespace {

std::vector<PresentLook> seasonPassPresents() {
    using namespace seasonPass;
    using Model = BoostersModel;
    return {{Model::SEASON_PASS_FREE_BOX, loadedPassLibrary, s_pass_gift_box_color1_c1_a,
             s_pass_gift_box_color1_c1_a2, s_pass_gift_box_color1_c1_a3},
            {Model::SEASON_PASS_GOLD_BOX_1, loadedPassLibrary, s_pass_gift_box_color2_c1_a,
             s_pass_gift_box_color2_c1_a2, s_pass_gift_box_color2_c1_a3},
            {Model::SEASON_PASS_GOLD_BOX_2, loadedPassLibrary, s_pass_gift_box_color3_c1_a,
             s_pass_gift_box_color3_c1_a2, s_pass_gift_box_color3_c1_a3},
            {Model::SEASON_PASS_BONUS_BANK, loadedPassLibrary, s_pass_safe_color1_c1_a,
             s_pass_safe_color1_c1_a2, s_pass_safe_color1_c1_a3}};
}

void addPassCoins(int amount) {
    theSeasonPass()->seasons().addCoins(amount);
    theSeasonPass()->save();
}

/// What is paid for belongs to the season in which the player was asked.
Value passToBuy(std::string_view) {
    auto* pass = theSeasonPass();
    return Value::record({{"season", pass->seasons().seasonToPayFor(pass->areClocksAlike())}});
}

bool givePass(const PurchaseRequest& request) {
    if (!theSeasonPass()->seasons().unlockPaidPrizes(request.contents["season"].integer())) return false;
    theSeasonPass()->save();
    app()->cloudManager->syncPlayerData();
    return true;
}

}  // namespace

Event seasonPassEvent() {
    return {.name = "seasonPass",
            .manager = the<SeasonPassFeatureManager>,
            .saved = {the<SeasonPassFeatureManager>},
            .configs = {"season_pass_config", "season_pass_segments"},
            .art = {{[] { return SeasonPassResourceManager::smallArt("map"); }, Event::Art::MAP},
                    {[] { return SeasonPassResourceManager::smallArt("level"); }, Event::Art::BOTH}},
            .icons = {{"seasonPass", SeasonPassOnMap::createIcon}},
            .dialogs = {{"seasonPass", SeasonPassOnMap::tryToShowDialog, SeasonPassOnMap::isPrizeDue,
                         SeasonPassOnMap::pages}},
            .setup = [](BoardSetup&) { theSeasonPass()->forgetWin(); },
            .inLevel = makes<SeasonPassInLevel>,
            .aroundLevel = makes<SeasonPassInLevelDialogs>,
            .win = {.note = [](bool isNewLevel) { return theSeasonPass()->noteWin(isNewLevel); },
                    .book = [](const Value& note) { theSeasonPass()->bookWin(note); }},
            .bonuses = {{.name = GamePlayConfig::BONUS_SEASON_PASS_COINS, .add = addPassCoins}},
            .sells = Product::isOf<Product::SEASON_PASS>,
            .contents = passToBuy,
            .onPurchased = givePass,
            .merge = SeasonPassRemoteDataResolver::merge,
            .merged = SeasonPassRemoteDataResolver::onMerged,
            .personal = {[] { return theSeasonPass()->seasons().putAway(); },
                         [](const Value& kept) { theSeasonPass()->takeOut(kept); }},
            .presents = seasonPassPresents,
            .avatars = {makes<SeasonPassAvatarDataProvider>, makes<ChineseSeasonPassAvatarDataProvider>},
            .cheats = {{"SeasonPass", makes<SeasonPassCheatsDialog>}}};
}

}  // namespace game
