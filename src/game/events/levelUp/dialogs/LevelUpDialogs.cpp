/*
 * Fills the dialogs for a new chest, for its key, for its gifts and for a key that came too late.
 * Each takes its data from the manager and reports back to it, and the manager's state decides
 * what the map shows next. The opening is a chain of timed steps: the tap takes the gifts, the key
 * flies into the lock, the lid rises, and the reward effect takes over. The dialog closes itself
 * when that effect has ended.
 */
#include "game/events/levelUp/dialogs/LevelUpDialogs.h"

#include "game/analytics/CommonLogger.h"
#include "game/app/AppLayers.h"
#include "game/app/DiamondsBehind.h"
#include "game/calendar/TimerElement.h"
#include "game/events/levelUp/names/Sounds.h"
#include "game/events/levelUp/names/chest_ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/effect/RewardEffectController.h"

namespace game {

namespace {

using namespace levelUp;

constexpr double TITLE = 270;

LevelUpManager* chestManager() { return LevelUpManager::getInstance(); }

}  // namespace

// ---- a new chest

void LevelUpWelcomeDialog::fill() {
    // The light is added first, so that it lies behind the chest.
    addLight(effect);
    addChest(MIDDLE);
    addWords(getText("level_up_welcome_text"), TITLE - farther());
    addWayOn(getText("level_up_welcome_btn"), 880, 700);
    CommonLogger::logMysteryChest("display");
}

void LevelUpWelcomeDialog::onRemove() {
    // The manager is told before the wait in removeAfterFlight, so its state has already changed
    // while this dialog still holds back the next one.
    chestManager()->welcomeDialogShowed();
    removeAfterFlight();
}

// ---- its key

void LevelUpFindKeyDialog::fill() {
    addLight(effect_blue);
    addChest(MIDDLE - Point{0, 110});
    addKey();
    // Both lines lie below the middle at 820 and so slide in from below. They move by half of
    // farther(): at 120 they are at 1250 and 1360, while the button goes from 1500 to 1620.
    addWords(getText("level_up_info_search_key_1"), 1190 + farther() / 2);
    addWords(getText("level_up_info_search_key_2"), 1300 + farther() / 2);
    addWayOn(getText("level_up_info_search_key_btn"), 760, 600);
    CommonLogger::logMysteryChest("collected");
}

void LevelUpFindKeyDialog::addKey() {
    constexpr Point PLATE{768, 1030}, KEY{212, -40};
    // Plate, time and key are one figure, so they grow and shrink together.
    Group* group = addFigure(panel()->addChild(make<Group>()));
    group->setPosition(PLATE);
    group->addChild(ImageUtil::createStaticMovie(key_time_line_orange, libraryDefault()));
    const auto timer = make<TimerElement>(TimerLook{.maxWidth = 250, .size = 80, .color = WHITE});
    group->addChild(timer->content());
    timer->setPosition({-10, -44});
    // When the time runs out the dialog closes just as it does with the button, so the manager is
    // told in both cases. The listener is there before the timer starts.
    listen(timer->TimerExpiredEvent, [this] { forceClose(); });
    timer->StartTimer(chestManager()->timeForKeyEnd());
    addLoop(group, key_animation2, KEY)->setScale(0.66);
}

void LevelUpFindKeyDialog::onRemove() {
    chestManager()->keyFindDialogShowed();
    removeAfterFlight();
}

// ---- its gifts

void LevelUpChestOpenDialog::fill() {
    constexpr Point KEY{MIDDLE.x + 300, MIDDLE.y + 4};
    addLight(effect);
    _chest = addChest(MIDDLE);
    hover(_chest, 2.5);
    _key = addFigure(addLoop(panel(), key_animation_idle2, KEY));
    hover(_key, 2.2, -45);
    addWords(getText("level_up_welcome_chest_is_open"), TITLE - farther());
    addWords(getText("tap_to_continue"), WAY_ON + farther(), 0x8FF3FF);
    // A tap anywhere opens the chest, and onClose leads to open() too, so the dialog can't be
    // closed that way with the gifts left behind.
    Node* anywhere = makeScreenButton(on(this, [this] { open(); }));
    anywhere->setName("open chest");
    content()->addChild(anywhere);
}

/// Up and down, and a little to both sides at a pace of its own.
void LevelUpChestOpenDialog::hover(Node* thing, double seconds, double degrees) {
    constexpr double HEIGHT_OF_FLIGHT = 35, SWING = 5.7;
    constexpr bool AND_BACK = true;
    const double y = thing->y();
    thing->setY(y - HEIGHT_OF_FLIGHT);
    // These tweens touch only Y and ROTATION, and so don't disturb the growing, which uses SCALE.
    // They go on until open() removes them.
    tween(thing, seconds).to(Y, y + HEIGHT_OF_FLIGHT).ease("easeInOut").repeat(0, AND_BACK);
    thing->setRotation(toRadians(degrees - SWING));
    // With 2.5 seconds for the height the swing takes 1.875, so the two drift apart. The key, at
    // -45 degrees, swings between -50.7 and -39.3.
    tween(thing, seconds * 0.75)
        .to(ROTATION, toRadians(degrees + SWING))
        .ease("easeInOut")
        .repeat(0, AND_BACK);
}

/// The gifts are the player's with the tap.
void LevelUpChestOpenDialog::open() {
    // The lock is asked first: a tap that comes too early must not set _isOpen, or the chest could
    // never be opened.
    if (isLocked() || std::exchange(_isOpen, true)) return;
    const Ref<BoostersModel> reward = chestManager()->open();
    CommonLogger::logMysteryChest("unlock");
    if (!reward) return forceClose();
    constexpr double INTO_THE_LOCK = 0.2, UNTIL_IT_OPENS = 1, HELD_BREATH = 0.5;  // of the opening movie
    constexpr Point LOCK{MIDDLE.x, MIDDLE.y + 40};
    // The hovering would go on pulling at the height and the angle that the next tweens set.
    for (Node* thing : {_chest.get(), _key.get()}) globalClock()->removeTweens(thing);
    _chest->stopAt(0);
    tween(_chest, INTO_THE_LOCK).to(Y, MIDDLE.y).to(ROTATION, 0);
    tween(_key, INTO_THE_LOCK).to(X, LOCK.x).to(Y, LOCK.y).to(SCALE, 0.2).to(ROTATION, 0).ease("easeIn");
    after(INTO_THE_LOCK, on<&LevelUpChestOpenDialog::sendLinesAway>(this));
    // Counted from the tap, the key is in the lock after 0.2 seconds, the opening movie starts at
    // 0.5 and its sound comes at 1. The captured Ref keeps the reward alive until then.
    after(UNTIL_IT_OPENS - HELD_BREATH, [this, reward] { raiseLid(reward); });
    after(UNTIL_IT_OPENS, [] { playSound(LUOpenS); });
}

void LevelUpChestOpenDialog::raiseLid(const Ref<BoostersModel>& reward) {
    free(_chest);
    free(_key);
    Movie* opening = ImageUtil::createOnePlayMovie(
        chest_open_animation, libraryDefault(),
        {.x = MIDDLE.x, .y = MIDDLE.y, .onEnd = tied<Object*>([this, reward] { showGifts(reward); })});
    // From here on _chest is the opening movie. It isn't among the figures, so tweenPanelOut
    // doesn't shrink it.
    _chest = addChild(opening);
    globalClock()->add(opening);
}

void LevelUpChestOpenDialog::showGifts(BoostersModel* reward) {
    after(0.15, [this] { fadeBlackBack(0); });  // by then the gifts bring a darkness of their own
    tween(panel(), 0.2).to(ALPHA, 0);
    // The effect gets its place in global coordinates, because the panel's own position and scale
    // don't count outside it.
    const auto effect =
        make<RewardEffectController>(reward, RewardStage{.position = panel()->localToGlobal(MIDDLE)});
    listen(effect->completed(), [this] { forceClose(); });
    run(effect);
    becomePresent(_chest);
}

/// The gifts have a chest of their own, which loses its lid as it comes. Until then this one shines above their
/// darkness, and shrinks to its size; then it is gone with its wings.
void LevelUpChestOpenDialog::becomePresent(Node* chest) {
    constexpr double UNTIL_IT_COMES = 0.15, FADING = 0.12, SMALLER = 0.85;
    Group* above = appLayers()->diamonds;
    // The panel is fading out, and the chest would fade with it, so it moves to a layer above. Its
    // place is worked out through the panel it still lies in.
    const Point place = above->globalToLocal(panel()->localToGlobal(chest->position()));
    own(above->addChild(chest))->setPosition(place);
    // The panel's scale no longer reaches the chest, so it takes that scale itself. From 1.18 it
    // shrinks to about 1.0, and it is gone after 0.27 seconds.
    chest->setScale(panel()->scaleX());
    tween(chest, UNTIL_IT_COMES).to(SCALE, SMALLER * panel()->scaleX());
    tween(chest, FADING).to(ALPHA, 0).delay(UNTIL_IT_COMES);
}

// ---- too late

DialogLook LevelUpKeyGoneDialog::look() const {
    return {.frame = {dialog_key_coming_soon_mc, 930, 946, 104, 700},
            .title = getText("level_up_info_disapear_key_title"),
            .titleColor = Style::COLOR_BROWN,
            .titleEdge = WHITE,  // on paper
            .titleShade = 0,
            .library = eventLibrary(LevelUpArt::dialogSet())};
}

void LevelUpKeyGoneDialog::fill() {
    own(DiamondsBehind::hold());
    addLine(getText("level_up_pop_up_key_is_not"), {.y = 236, .size = 62, .width = 760});
    Movie* key = ImageUtil::createLoopPlayMovie(key_animation, libraryDefault(), {.x = middle().x, .y = 540});
    addChild(key, ANIMATED);
    addButton(GreenLargeButton, {.y = 830, .text = getText("BTN_OK"), .width = 470},
              on<&LevelUpKeyGoneDialog::forceClose>(this));
    // Reported as soon as the dialog is filled, not when it goes as with the welcome and the key.
    chestManager()->keyLostInfoShowed();
    CommonLogger::logMysteryChest("gone");
}

}  // namespace game
