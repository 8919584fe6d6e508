#include "game/events/seasonPass/dialogs/SeasonPassFarewell.h"

#include "game/app/AppData.h"
#include "game/app/DiamondsBehind.h"
#include "game/app/GamePlayConfig.h"
#include "game/app/saves/AvatarType.h"
#include "game/calendar/EventMap.h"
#include "game/events/seasonPass/names/Looks.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/SoundManager.h"
#include "game/kit/texts/TapToActionElement.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"
#include "game/profile/avatars/AvatarDataProvidersStorage.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

constexpr DialogFrame withHost(StaticMovieName movie) { return {movie, 960, 1150, -46, 600}; }
constexpr double HOST_GROWTH = 1.25, HOST_SCALE = 0.76;
constexpr Point HOST{480, 530};
constexpr uint32_t GOLD = 0xFFE766;

/// The season has lent it. It stays among the player's others until the next one begins.
void putAvatarDown(const PassLook& look) {
    const auto* avatars = AvatarDataProvidersStorage::getInstance();
    const int lent = avatars->getDataProviderByAvatarRewardType(look.avatar)->avatarType();
    if (appData()->selectedAvatarId != lent) return;
    appData()->selectedAvatarId = AvatarType::SANTA;
    EventMap::get().updateAvatar();
}

}  // namespace

// ---- the host's two dialogs

DialogLook SeasonPassTimerCompletedDialog::look() const {
    return dressed({.frame = withHost(seasonPass::s_pass_big_shop_dialogue_c4),
                    .title = passTitle(pass()),
                    .closedBy = ClosedBy::BACK_KEY,
                    .phoneScale = HOST_GROWTH});
}

void SeasonPassTimerCompletedDialog::fill() {
    own(DiamondsBehind::hold());
    Node* host = drawGraphics(seasonPass::s_pass_is_over_dialogue_santa_a1);
    host->setPosition(HOST);
    host->setScale(HOST_SCALE);
    addText(getText(pass().finished), {.y = 790, .size = 66, .width = 780, .height = 320});
    addPassButton({seasonPass::s_pass_btn_green_long_c1, getText("BTN_OK"), 76, 400, "ok"},
                  {middle().x, 1110}, on<&SeasonPassTimerCompletedDialog::forceClose>(this));
    addLanterns(seasonPass::s_pass_flashlight_color1_a2);
}

DialogLook SeasonPassLastSegmentCompletedDialog::look() const {
    return dressed({.frame = withHost(seasonPass::s_pass_big_shop_dialogue_c2),
                    .title = getText("congrats_all_levels"),
                    .closedBy = ClosedBy::BACK_KEY,
                    .phoneScale = HOST_GROWTH});
}

void SeasonPassLastSegmentCompletedDialog::fill() {
    own(DiamondsBehind::hold());
    addMovie(seasonPass::s_pass_bg_shop_dialogue_santa_a1, HOST, HOST_SCALE);
    addText(getText(pass().completed), {.y = 790, .size = 66, .width = 780, .height = 320});
    addPassButton({seasonPass::s_pass_btn_green_long_c1, getText("play_on_for"), 76, 400, "next"},
                  {middle().x, 1110}, on<&SeasonPassLastSegmentCompletedDialog::forceClose>(this));
    addLanterns(seasonPass::s_pass_flashlight_color1_a2);
}

void SeasonPassLastSegmentCompletedDialog::onDialogShowEnd() {
    PassDialog::onDialogShowEnd();
    playSound(NewCompleteS);
}

// ---- the bank

void SeasonPassBonusBankRewardDialog::fill() {
    own(DiamondsBehind::hold());
    _shown = addChild(make<Group>());
    _shown->setY((DeviceInfo::safeZoneTop() + bannerTop()) / 2 - 120);
    const double top = DeviceInfo::safeZoneTop() + 260 - _shown->y();
    _shown->addChild(makeTextAround({0, top}, getText("season_bonus_bank_title"), 110,
                                    {.color = GOLD, .box = {900, 250}}));
    const auto play = [this](MovieName name, bool isLooping) {
        Movie* movie = isLooping ? ImageUtil::createLoopPlayMovie(name, art())
                                 : ImageUtil::createOnePlayMovie(name, art());
        globalClock()->add(_shown->addChild(movie));
        return movie;
    };
    Movie* arrival = play(seasonPass::s_pass_safe_color1_c1_a4, false);
    after(art()->lengthOf(seasonPass::s_pass_safe_color1_c1_a4), [this, arrival, play] {
        if (!_shown) return;
        free(arrival);
        play(seasonPass::s_pass_safe_color1_c1_a5, true);
    });
    auto* tap = make<TapToActionElement>(getText("tap_to_continue"), 900, 1).get();
    _shown->addChild(tap->content());
    tap->setContentPosition({0, bannerTop() - 300 - _shown->y()});
    content()
        ->addChild(makeScreenButton(on<&SeasonPassBonusBankRewardDialog::open>(this)))
        ->setName("open the bank");
}

void SeasonPassBonusBankRewardDialog::open() {
    if (!_shown) return;
    const Point place = _shown->localToGlobal({});
    _shown = free(_shown);
    const auto effect = make<RewardEffectController>(_reward, RewardStage{.position = place});
    listen(effect->completed(), [this] { forceClose(); });
    run(effect);
}

// ---- the whole farewell

void SeasonPassTimerCompletedFlowController::onStart() {
    auto* pass = theSeasonPass();
    Season& season = _which == LAST ? *pass->seasons().due().back() : pass->season();
    _look = PassLook::find(season.progress.typeId);
    if (_look) _title = unclaimedPassTitle(*_look);
    if (_look && _which == RUNNING) putAvatarDown(*_look);
    if (_look && !SeasonPassResourceManager::getInstance()->isThere(*_look)) _look = nullptr;
    _payout = settle(season);
    season.progress.timerCompletedShown = true;
    pass->seasons().tidy();
    pass->save();
    goOn();
}

void SeasonPassTimerCompletedFlowController::goOn() {
    if (std::exchange(_isFarewellDue, false) && _look)
        return addDialog(make<SeasonPassTimerCompletedDialog>(*_look));
    if (const auto bank = std::exchange(_payout.bank, nullptr)) {
        if (_look) return addDialog(make<SeasonPassBonusBankRewardDialog>(*_look, bank));
        return showPrizes(bank);
    }
    if (const auto prizes = std::exchange(_payout.prizes, nullptr)) return showPrizes(prizes);
    theSeasonPass()->refreshEventDataFromConfig();  // the next one may begin
    EventMap::get().ask("seasonPass");
    complete();
}

/// The show needs no pictures of the season.
void SeasonPassTimerCompletedFlowController::showPrizes(BoostersModel* prizes) {
    show(prizes, {.title = makeUnclaimedTitle(_title, "season_ended_reward_descr"_text)});
}

Node* makeUnclaimedTitle(std::string_view title, TextKey text) {
    const double top = DeviceInfo::safeZoneTop() + GamePlayConfig::COUNTERS_Y_POS;
    Group* words = make<Group>();
    words->addChild(makeTextAround({0, top + 196}, title, 120, {.color = GOLD, .maxWidth = 1200}));
    words->addChild(makeTextAround({0, top + 314}, getText(text), 80, {.maxWidth = 1200}));
    return words;
}

}  // namespace game
