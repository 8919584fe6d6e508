/*
 * Plays the comic as a single movie in which a label marks the start of each episode. A tap jumps
 * to the next label, while `_episode` moves on only when a label is passed, so taps and
 * undisturbed play share one count. The movie's end leads nowhere by itself: the player leaves by
 * a tap, the back key or Skip, and these meet in `onEndAllStories` and `onExit`. The screen stays
 * if leaving fails, so that path can be taken again.
 */
#include "game/menu/StoryScreen.h"

#include "engine/assets/AssetManager.h"
#include "game/analytics/AppsFlyerLogger.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/app/Config.h"
#include "game/app/IPrivacyManager.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/kit/buttons/ButtonUtil.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/sound/MusicManager.h"
#include "game/kit/views/ImageUtil.h"
#include "game/levels/LevelDataProvider.h"
#include "game/map/LevelPack.h"
#include "game/menu/MainMenu.h"
#include "game/menu/names/story.h"
#include "game/mobile/ads/AdManager.h"
#include "game/names/Sounds.h"
#include "game/play/LevelScreen.h"

namespace game {

namespace {

const std::string& STORY = ResourceMapper::STORY;  // its atlas and its library

constexpr int EPISODES = std::size(story::EPISODES);
constexpr double UNTIL_COMIC = 0.25;  // seconds
constexpr int STORY_STEP = 2;         // of a new player's first steps

// Of the buttons in the corners.
constexpr double FROM_SIDE = 44, ABOVE_BANNER = 90, MORE_ON_LONG_PHONES = 50, LONG_PHONE_SCALE = 1.3;

// Episodes count from 1 and the array from 0: episode 2 gives "start_s01ep02". The index isn't
// checked, so callers must stay within 1 and `EPISODES`.
std::string_view startLabel(int episode) { return story::EPISODES[episode - 1]; }

// These numbers are sent with the event, so another value would change what the log means.
enum Action { SHOWN = 1, TAPPED = 2 };
void logView(int episode, Action action) {
    AppsFlyerLogger::logEvent("comics_view", Value::record({{"comics_part", episode}, {"action", action}}));
}

}  // namespace

ResourceLoadLibrary StoryScreen::createResourceForUI() {
    return {.atlasPath = "assets/{0}x/story/", .frondelLibraries = {{STORY, "assets/story.json", STORY}}};
}

// The flag is written before the comic has begun, so leaving halfway doesn't bring it up again. A
// banner hidden here comes back in `showBanner`, on the way out.
void StoryScreen::build() {
    Screen::build();
    appData()->needShowStory = false;
    appData()->write();
    if (_showState == FIRST_SHOW) app()->ads->hideBanner();
}

void StoryScreen::add() {
    Screen::add();
    createBackGround();
    app()->mus->playLoop(MenuS);
    createButtons();
    setBackKeyAction(on<&StoryScreen::onNextStory>(this));
    // `onNextStory` returns early while there is no comic, without setting the back key's action
    // again. The key therefore stays locked until `addAnimatedStory` frees it.
    _backKey = own(AndroidBackButton::getInstance()->lock());
    after(UNTIL_COMIC, on<&StoryScreen::addAnimatedStory>(this));
}

void StoryScreen::createBackGround() {
    _back = content()->addChild(ImageUtil::createNewImage(getAtlas(STORY), story::gradient_bg_long2));
    _back->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
}

void StoryScreen::setBackKeyAction(Callback<> action) {
    AndroidBackButton::getInstance()->addBackButtonCurrentAction(action);
}

// ---- buttons

void StoryScreen::createButtons() {
    content()->addChild(makeScreenButton(on<&StoryScreen::onNextStory>(this)));
    if (_withSkipButton)
        _skipButton =
            createCornerButton(story::story_skip_btn_new, Align::START, on<&StoryScreen::onSkipStory>(this));
    createCornerButton(story::story_next_btn_new, Align::END, on<&StoryScreen::onNextStory>(this));
}

// The sums use the scaled size, so the scale must be set first. A button 200 wide has its middle
// 44 + 100 = 144 from the side; on a long phone it is 260 wide and stands at 174. Its lower edge
// is 90 above the banner, or 140 on a long phone.
TouchButton* StoryScreen::createCornerButton(StaticMovieName movieName, Align side,
                                             TouchButton::TouchFunction onTouched) {
    const auto* library = app()->resourceManager->getFrondelLibrary(STORY);
    TouchButton* button = ButtonUtil::createDisplayObjectsButton(
        ImageUtil::createStaticMovie(movieName, library, {.touchable = true}), nullptr, Point{},
        std::move(onTouched), PressLook::MOTION);
    const bool isLong = DeviceInfo::isPhoneLong();
    if (isLong) button->setScale(LONG_PHONE_SCALE);
    button->alignPivot();
    const double fromSide = FROM_SIDE + button->width() / 2;
    button->setX(side == Align::START ? fromSide : DeviceInfo::stageWidth() - fromSide);
    button->setY(bannerTop() - button->height() / 2 - (ABOVE_BANNER + (isLong ? MORE_ON_LONG_PHONES : 0)));
    return addChild(button, ANIMATED);
}

// ---- the comic

void StoryScreen::addAnimatedStory() {
    const bool isLong = DeviceInfo::isPhoneLong() || DeviceInfo::isiPhoneX();
    _comic = ImageUtil::createOnePlayMovie(isLong ? story::Story_2_mc_long : story::Story_2_mc,
                                           app()->resourceManager->getFrondelLibrary(STORY),
                                           {.onEnd = on<&StoryScreen::onEndFirstStory>(this)});
    fit(_comic);
    _comic->labelPassed.addListener(on<&StoryScreen::onLabelPassed>(this));
    // Just above the background, and so below the button over the whole screen, which was added
    // earlier and must still get the taps.
    content()->addChildAt(_comic, content()->childIndex(_back) + 1);
    globalClock()->add(_comic);
    pauseForConsent();
    free(_backKey);
    logView(_episode, SHOWN);
}

/// As wide as the screen. It is squeezed where that leaves too little height.
void StoryScreen::fit(Node* comic) const {
    // The pivot is in the middle of the upper edge, so y is the top. With room for 2000, a comic
    // 1600 high starts at 200; one of 2400 is pressed to 2000 and starts at 0, its width
    // unchanged.
    const double room = std::round(bannerTop());
    comic->alignPivot(Align::CENTER, Align::START);
    comic->setWidth(DeviceInfo::stageWidth());
    comic->setScaleY(comic->scaleX());
    if (comic->height() > room) comic->setHeight(room);
    comic->setPosition(DeviceInfo::stageWidth() / 2, (room - comic->height()) / 2);
}

// Asked at the start and at each label, so a consent that opens in the middle of an episode lets
// it run on to the next label. Without an open consent nothing happens.
void StoryScreen::pauseForConsent() {
    if (!app()->privacyManager->consentOpen()) return;
    _comic->stop();
    listenOnce(app()->privacyManager->consentClosed, on<&StoryScreen::resumeStory>(this));
}

void StoryScreen::resumeStory() { _comic->play(); }

void StoryScreen::onLabelPassed(Object*, const std::string& label) {
    pauseForConsent();
    // The loop starts at 2 because `addAnimatedStory` has already logged the first episode. Other
    // labels leave the count as it is.
    for (int episode = 2; episode <= EPISODES; ++episode)
        if (label == startLabel(episode)) logView(_episode = episode, SHOWN);
}

/// The last picture stays until the player has seen enough of it. A movie also tells of an end when it is
/// stopped at a label, as for the consent.
void StoryScreen::onEndFirstStory() {
    // Frames count from 0, so a movie of 100 frames ends at 99. There is no button to hide when
    // the screen was made without Skip.
    if (_skipButton && _comic->frame() == _comic->numFrames() - 1) _skipButton->setVisible(false);
}

// From episode 2 it logs a tap for 3 and jumps to "start_s01ep03"; `_episode` is left to
// `onLabelPassed`. From the last episode it leaves instead. The back key's action is set anew for
// the next press.
void StoryScreen::onNextStory() {
    if (!_comic) return;
    playSound(ClickS);
    if (_episode == EPISODES) return onEndAllStories();
    logView(_episode + 1, TAPPED);
    _comic->goTo(startLabel(_episode + 1));
    setBackKeyAction(on<&StoryScreen::onNextStory>(this));
}

// Works even before the comic is there, since `onEndAllStories` checks for it.
void StoryScreen::onSkipStory() {
    playSound(ClickS);
    onEndAllStories();
}

// ---- the end

void StoryScreen::onEndAllStories() {
    if (_comic) _comic->stop();
    if (app()->isFirstLaunch()) CloudLog::logInitStep(STORY_STEP);
    onExit();
}

void StoryScreen::onExit() {
    setBackKeyAction(on<&StoryScreen::onExit>(this));  // the way out may fail, any number of times
    // While there is a gate, further taps must not begin another change of screen.
    if (app()->gate) return;
    showBanner();
    switch (_showState) {
        case FIRST_SHOW:
            return loadFirstLevel();
        case NEED_TO_SHOW:
            return app()->goToMap();
        case DEFAULT_SHOW:
            return app()->changeScreen(make<MainMenu>());
    }
}

// Only the first show hides the banner, so in the other cases it is usually there already and is
// left alone.
void StoryScreen::showBanner() {
    if (!app()->ads->isBannerShown) app()->ads->restoreBanner();
}

// The level screen is made only once the data has come, in `onFirstLevel`; until then this screen
// stays.
void StoryScreen::loadFirstLevel() {
    appData()->levelNum = 1;
    app()->levelDataProvider->loadLevelDataByPreLevel(
        1, tied<LevelAnswer>(on<&StoryScreen::onFirstLevel>(this)));
}

/// Without it the comic stays, and the next tap tries again.
void StoryScreen::onFirstLevel(const LevelAnswer& answer) {
    if (!answer.level) throw Error("StorySale load LevelData error: " + answer.error.message);
    app()->changeScreen(make<LevelScreen>());
}

}  // namespace game
