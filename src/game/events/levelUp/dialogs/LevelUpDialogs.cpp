#include "game/events/levelUp/dialogs/LevelUpDialogs.h"

#include "game/analytics/CommonLogger.h"
#include "game/events/TimerElement.h"
#include "game/events/levelUp/names/Sounds.h"
#include "game/events/levelUp/names/chest_ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

using namespace levelUp;

constexpr double TITLE = 270, BUTTON = 1500;

LevelUpManager* chestManager() { return LevelUpManager::getInstance(); }

}  // namespace

// ---- a new chest

void LevelUpWelcomeDialog::fill() {
    addLight(effect);
    addChest(panel(), MIDDLE);
    addWords(getText("level_up_welcome_text"), TITLE - farther());
    addButton(GreenLargeButton,
              {.y = BUTTON + farther(),
               .text = getText("level_up_welcome_btn"),
               .width = 880,
               .maxTextWidth = 700},
              on<&LevelUpWelcomeDialog::forceClose>(this));
    CommonLogger::logMysteryChest("display");
}

void LevelUpWelcomeDialog::onRemove() {
    chestManager()->welcomeDialogShowed();
    LevelUpBaseDialog::onRemove();
}

// ---- its key

void LevelUpFindKeyDialog::fill() {
    addLight(effect_blue);
    addChest(panel(), MIDDLE - Point{0, 110});
    addKey();
    addWords(getText("level_up_info_search_key_1"), 1190 + farther() / 2);
    addWords(getText("level_up_info_search_key_2"), 1300 + farther() / 2);
    addButton(GreenLargeButton,
              {.y = BUTTON + farther(),
               .text = getText("level_up_info_search_key_btn"),
               .width = 760,
               .maxTextWidth = 600},
              on<&LevelUpFindKeyDialog::forceClose>(this));
    CommonLogger::logMysteryChest("collected");
}

void LevelUpFindKeyDialog::addKey() {
    constexpr Point PLATE{768, 1030}, KEY{980, 990};
    addChild(
        ImageUtil::createStaticMovie(key_time_line_orange, libraryDefault(), {.x = PLATE.x, .y = PLATE.y}));
    const auto timer = make<TimerElement>(TimerLook{.maxWidth = 250, .size = 80, .color = WHITE});
    addChild(timer);
    timer->setPosition(PLATE - Point{40, 44});
    listen(timer->TimerExpiredEvent, [this] { forceClose(); });
    timer->StartTimer(chestManager()->timeForKeyEnd());
    addLoop(panel(), key_animation2, KEY)->setScale(0.66);
}

void LevelUpFindKeyDialog::onRemove() {
    chestManager()->keyFindDialogShowed();
    LevelUpBaseDialog::onRemove();
}

// ---- its gifts

void LevelUpChestOpenDialog::fill() {
    constexpr Point KEY{MIDDLE.x + 300, MIDDLE.y + 4};
    addLight(effect);
    _idle = panel()->addChild(make<Group>());
    hover(addChest(_idle, MIDDLE), MIDDLE, 2.5);
    Movie* key = addLoop(_idle, key_animation_idle2, KEY);
    key->setRotation(toRadians(-45));
    hover(key, KEY, 2.2);
    _idle->addChild(addWords(getText("level_up_welcome_chest_is_open"), TITLE - farther()));
    _idle->addChild(addWords(getText("tap_to_continue"), BUTTON + farther(), 0x8FF3FF));
    Node* anywhere = makeScreenButton(on(this, [this] { open(); }));
    anywhere->setName("open chest");
    content()->addChild(anywhere);
}

void LevelUpChestOpenDialog::hover(Node* thing, Point place, double seconds) {
    constexpr double HEIGHT_OF_FLIGHT = 35;
    constexpr bool AND_BACK = true;
    thing->setPosition(place - Point{0, HEIGHT_OF_FLIGHT});
    tween(thing, seconds).to(Y, place.y + HEIGHT_OF_FLIGHT).ease("easeInOut").repeat(0, AND_BACK);
}

/// The gifts are the player's with the tap.
void LevelUpChestOpenDialog::open() {
    if (isLocked() || std::exchange(_isOpen, true)) return;
    const Ref<BoostersModel> reward = chestManager()->open();
    CommonLogger::logMysteryChest("unlock");
    if (!reward) return forceClose();
    after(1, [] { playSound(LUOpenS); });
    _idle->setVisible(false);
    Movie* opening = ImageUtil::createOnePlayMovie(
        chest_open_animation, libraryDefault(),
        {.x = MIDDLE.x, .y = MIDDLE.y, .onEnd = tied<Object*>([this, reward] { showGifts(reward); })});
    globalClock()->add(addChild(opening));
}

void LevelUpChestOpenDialog::showGifts(BoostersModel* reward) {
    tween(panel(), 0.2).to(ALPHA, 0);
    const auto effect = make<RewardEffectController>(reward);
    listen(effect->completed(), [this] { forceClose(); });
    run(effect);
}

// ---- too late

DialogLook LevelUpKeyGoneDialog::look() const {
    return {.frame = {dialog_key_coming_soon_mc, 930, 946, 104, 700},
            .title = getText("level_up_info_disapear_key_title"),
            .titleColor = Style::COLOR_BROWN,
            .library = eventLibrary(LevelUpManager::dialogSet())};
}

void LevelUpKeyGoneDialog::fill() {
    addLine(getText("level_up_pop_up_key_is_not"), {.y = 236, .size = 62, .width = 760});
    Movie* key = ImageUtil::createLoopPlayMovie(key_animation, libraryDefault(), {.x = middle().x, .y = 540});
    addChild(key, ANIMATED);
    addButton(GreenLargeButton, {.y = 830, .text = getText("BTN_OK"), .width = 470},
              on<&LevelUpKeyGoneDialog::forceClose>(this));
    chestManager()->keyLostInfoShowed();
    CommonLogger::logMysteryChest("gone");
}

}  // namespace game
