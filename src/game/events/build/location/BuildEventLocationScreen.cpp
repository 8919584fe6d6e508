#include "game/events/build/location/BuildEventLocationScreen.h"

#include "game/app/Application.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventGate.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/BuildEventTexts.h"
#include "game/events/build/BuildLivesLook.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/dialogs/BuildPlaceDialogs.h"
#include "game/events/build/lessons/BuildTutorialsManager.h"
#include "game/events/build/location/BuildActionButtons.h"
#include "game/events/build/location/BuildEventCurrencyCounter.h"
#include "game/events/build/location/BuildEventProgressBar.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/events/build/location/BuildPurchase.h"
#include "game/events/build/map/BuildGreeting.h"
#include "game/events/build/names/Cards.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventGlobalTimer.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/events/common/LivesCounter.h"
#include "game/events/common/LivesShop.h"
#include "game/kit/buttons/glossy/ImageCircleButton.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/sound/FileMusic.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/layout/LockImage.h"
#include "game/levels/PreLevelPlayResolver.h"
#include "game/names/Sounds.h"
#include "game/shop/DiamondsCounterController.h"

namespace game {

namespace {

/// How far the things reach from the middle of the place.
struct Reach {
    double above, below;
};
constexpr Reach FAIR{-940, 790}, WINDOWS{-794, 612};
constexpr double COUNTERS = 135, BUTTONS = 440, PLAY = 300;  // what these keep free
constexpr double ROUND_BUTTON = 126, ROUND_ABOVE_FOOT = 154, BELOW_COUNTERS = 232;

}  // namespace

BuildEventLocationScreen::BuildEventLocationScreen(OwnLevels::Visit visit)
    : Screen(ScreenNames::BUILD_EVENT),
      _mode(theBuildEvent()->config().isCard() ? GameMode::CARD_EVENT : GameMode::BUILD_EVENT),
      _visit(visit) {}

// ---- what it is made of

std::vector<ResourceLoadLibrary> BuildEventLocationScreen::getResourcesLibraryForDownload() {
    const BuildEventBundle* bundle = theBuildEvent()->bundle();
    ResourceLoadLibrary ui = bundle->ui();
    const std::string voice = bundle->music(BuildEventSoundId::CHARACTER_TUTORIAL);
    if (!voice.empty()) ui.otherResources.push_back(voice);
    return {ui, bundle->location(), createResourceForBack()};
}

std::vector<ResourceLoadLibrary> BuildEventLocationScreen::setsOfViews() {
    return BuildEventUpgradeLocation::setsOfThings();
}

BackgroundData BuildEventLocationScreen::backgroundData() const {
    return theBuildEvent()->bundle()->background(theBuildEvent()->content().settings.locationBackground);
}

void BuildEventLocationScreen::add() {
    Screen::add();
    theBuildEvent()->setEventStart();
    if (!theBuildEvent()->eventData().welcomeShown) theBuildEvent()->setWelcomeShown();
    theBuildEvent()->lives()->onPlaceOpened();
    createBackGround();
    createThings();
    createInterface();
    playMusic();
    takeBackKey();
    BuildEventGate::loadResources(theBuildEvent()->bundle()->gate());
    listen(BuildEventGlobalTimer::getInstance()->timerExpired, on<&BuildEventLocationScreen::goOn>(this));
    if (_visit == OwnLevels::FOR_LIVES)
        addDialogQueue(on(this, [this] {
            showLivesDialog();
            return true;
        }));
    if (buildPurse()->arriving() > 0)
        countArriving();
    else
        goOn();
}

void BuildEventLocationScreen::createBackGround() {
    Screen::createBackGround();
    if (_back->width() > DeviceInfo::stageWidth()) _back->setWidth(DeviceInfo::stageWidth());
    _back->setX((DeviceInfo::stageWidth() - _back->width()) / 2);
}

/// They stand on the background, so both have one middle. That is the stage's, or higher where buttons and an
/// advert take much of the screen. The things of the fair may also be smaller.
void BuildEventLocationScreen::createThings() {
    const bool isCard = theBuildEvent()->config().isCard();
    const Reach things = isCard ? WINDOWS : FAIR;
    const double top = DiamondsCounter::rowY() + COUNTERS, bottom = bannerTop() - (isCard ? PLAY : BUTTONS);
    const double highest = DeviceInfo::stageHeight() - _back->height() / 2;  // the picture ends there
    const double scale = isCard ? 1
                                : std::min({1.0, (bottom - top) / (things.below - things.above),
                                            (bottom - highest) / things.below});
    const double middle = std::max({std::min(DeviceInfo::stageHeight() / 2, bottom - things.below * scale),
                                    top - things.above * scale, highest});
    _back->setY(middle - _back->height() / 2);
    _things = addChild(make<BuildEventUpgradeLocation>());
    _things->setPosition({DeviceInfo::stageWidth() / 2, middle});
    _things->content()->setScale(scale);
    listen(_things->cardTapped, [this](Object*, int id) { buy(id); });
}

void BuildEventLocationScreen::createInterface() {
    const BuildEventConfig& config = theBuildEvent()->config();
    _interface = addChild(make<Group>());
    const bool hasPresents = !theBuildEvent()->content().presents.gifts.empty();
    if (!config.isCard() && hasPresents && !theBuildEvent()->upgrades().areAllDone())
        _bar = addChild(make<BuildEventProgressBar>());
    const auto add = [this](const auto& view) {
        _interface->addChild(view->content());
        return own(view);
    };
    _buttons = add(make<BuildActionButtons>(BuildActionButtons::Acts{
        on<&BuildEventLocationScreen::onUpgrade>(this), on<&BuildEventLocationScreen::onPlay>(this),
        on<&BuildEventLocationScreen::onPhoto>(this)}));
    add(make<LivesCounter>(theBuildEvent()->lives(), buildLivesLook()));
    _currency = add(make<BuildEventCurrencyCounter>());
    _diamonds = make<DiamondsCounterController>();
    run(_diamonds);

    const double foot = bannerTop() - ROUND_ABOVE_FOOT, top = DiamondsCounter::rowY() + BELOW_COUNTERS;
    addRoundButton(buildUi::bg_btn_orange_brown, buildUi::arrow_btn, {ROUND_BUTTON, foot}, "to the map",
                   on<&BuildEventLocationScreen::onBack>(this));
    Group* rules = addRoundButton(
        buildLook().howToPlay, buildUi::letter_blue_inf,
        config.isCard() ? Point{DeviceInfo::stageWidth() - ROUND_BUTTON, foot} : Point{ROUND_BUTTON, top},
        "how to play", on<&BuildEventLocationScreen::onHowToPlay>(this));
    if (!config.isCard()) tweenLive(rules);
    _lessons = own(make<BuildTutorialsManager>(this));
}

Group* BuildEventLocationScreen::addRoundButton(PictureName back, PictureName icon, Point place,
                                                std::string_view name, Callback<> act) {
    Group* holder = _interface->addChild(make<Group>());
    holder->setPosition(place);
    holder
        ->addChild(ImageCircleButton::create(PurpleCircleButton(back),
                                             {.icon = icon, .atlas = buildUIAtlas()},
                                             tied<ButtonBase*>([act] { act(); })))
        ->setName(name);
    return holder;
}

void BuildEventLocationScreen::playMusic() {
    constexpr double FADE = 0.5;
    const std::string music = theBuildEvent()->bundle()->music(BuildEventSoundId::LOCATION_MUSIC);
    if (!music.empty()) own(make<FileMusic>(music, FADE));
}

// ---- one after the other

void BuildEventLocationScreen::goOn() {
    if (isBusy()) return;
    _things->updateAllElements();
    _buttons->refresh();
    addDialogQueue(on<&BuildEventLocationScreen::sayFarewellWhenAllIsSpent>(this));
    startShowDialogsFromQueue();
    if (!isHaveActiveDialogs()) _lessons->tryToBegin();
}

void BuildEventLocationScreen::onRemoveDialog(Dialog* dialog) {
    Screen::onRemoveDialog(dialog);
    if (!isHaveActiveDialogs()) goOn();
}

/// What the last level has paid can be spent when the player has seen it come.
void BuildEventLocationScreen::countArriving() {
    constexpr double UNTIL_SEEN = 0.75;
    OwnedHold* busy = own(dialogsQueueLock.hold());
    OwnedHold* touches = own(LockImage::hold());
    after(UNTIL_SEEN, [=, this] {
        free(touches);
        _currency->countArriving(tied([=, this] {
            free(busy);
            goOn();
        }));
    });
}

void BuildEventLocationScreen::buy(int objectId) {
    _lessons->onActed();
    if (isBusy()) return;
    const auto bought = buildPurse()->buy(objectId);
    if (!bought) return;
    playSound(ClickS);
    const auto purchase = make<BuildPurchase>(this, *bought);
    listen(purchase->completed(), [this] {
        if (theBuildEvent()->upgrades().areAllDone()) _bar = free(_bar);
        goOn();
    });
    run(purchase);
}

/// Its time may run out while the player is here. What he has earned still mends what it is enough for.
bool BuildEventLocationScreen::sayFarewellWhenAllIsSpent() {
    return buildPurse()->affordable() == 0 && theBuildEvent()->canShowFarewellDialog() &&
           showDialog<BuildGreeting>(this, BuildGreeting::FAREWELL);
}

void BuildEventLocationScreen::showInterface(bool isShown, Parts parts) {
    constexpr double FADE = 1;
    const auto fade = [&](Group* group) {
        if (!group) return;
        globalClock()->removeTweens(group);
        group->setTouchable(false);
        Tween& way = tween(group, FADE).to(ALPHA, isShown ? 1 : 0).ease("easeInOutBack");
        if (isShown) way.onComplete(on(group, [group] { group->setTouchable(true); }));
    };
    fade(_interface);
    if (_bar && (parts == ALL || isShown)) fade(_bar->content());
    isShown ? _diamonds->counter()->show() : _diamonds->counter()->hide();
}

// ---- what the player does

void BuildEventLocationScreen::onUpgrade() {
    const BuildEventUpgradeObjectsConfig* next = theBuildEvent()->upgrades().next();
    if (!next) return;
    if (buildPurse()->canBuy(next->id)) return buy(next->id);
    playSound(ClickS);
    _things->createInfoPopUp(buildText(BuildTexts::NOT_ENOUGH_RESOURCES),
                             _buttons->upgradeButton()->localToGlobal({0, -90}));
}

/// The level is loaded first; if that fails, the player hears of it and stays.
void BuildEventLocationScreen::onPlay() {
    _lessons->onActed();
    if (isBusy()) return;
    playSound(ClickS);
    if (theBuildEvent()->lives()->count() <= 0 && !theBuildEvent()->lives()->areUnlimited())
        return showLivesDialog();
    _start = dialogsQueueLock.hold();
    const auto resolver = make<PreLevelPlayResolver>(tied([this] {
        _start.release();
        goOn();
    }));
    resolver->resolveAction({.levelNum = theBuildEvent()->nextLevel()});
}

void BuildEventLocationScreen::onPhoto() {
    if (isBusy()) return;
    playSound(ClickS);
    if (!theBuildEvent()->upgrades().areAllDone()) return showShareLocked(this);
    OwnedHold* busy = own(dialogsQueueLock.hold());
    takePhoto({"Photo_unlocked", "All"}, {}, tied([=, this] {
                  free(busy);
                  showInterface(true);
                  goOn();
              }));
}

/// The card shows less of the place than the screen does, so the things are smaller for that moment.
void BuildEventLocationScreen::takePhoto(const PhotoNames& names, Point offset, Callback<> done) {
    constexpr double SCALE_ON_CARD = 0.76, ABOVE_MIDDLE = 100;
    showInterface(false, ALL);
    for (Group* group : {_interface.get(), _bar ? _bar->content() : nullptr})
        if (group) {
            globalClock()->removeTweens(group);
            group->setAlpha(0);
        }
    Ref<Node> picture = content();
    if (theBuildEvent()->config().isCard()) {
        Group* card = make<Group>();
        Node* house = card->addChild(ImageUtil::createStaticMovie(
            buildCards::share_card_MC, buildLocationAnimLib(), {.x = 50, .y = 50}));
        house->setScale(1.3);
        picture = card;
    } else {
        offset.y += _things->content()->y() - ABOVE_MIDDLE - DeviceInfo::stageHeight() / 2;
    }
    const auto log = [](const std::string& name) {
        return always([name] { CloudLog::logDialogsShowing(name, "DecorShare"); });
    };
    const double scale = _things->content()->scaleX();
    _things->content()->setScale(SCALE_ON_CARD);
    auto* dialog =
        showDialog<ShareDialog>(this, buildSharedCard(picture, offset, log(names.shown), log(names.shared)));
    _things->content()->setScale(scale);
    listenOnce(dialog->onDestroyed(), std::move(done));
}

void BuildEventLocationScreen::showLivesDialog() {
    showDialog<LivesShop>(this, theBuildEvent()->lives(), buildLivesLook());
}

void BuildEventLocationScreen::onBack() {
    takeBackKey();
    _lessons->onActed();
    if (isBusy()) return;
    playSound(ClickS);
    app()->goToMap();
}

/// An action holds for one press.
void BuildEventLocationScreen::takeBackKey() {
    AndroidBackButton::getInstance()->addBackButtonCurrentAction(on<&BuildEventLocationScreen::onBack>(this));
}

void BuildEventLocationScreen::onHowToPlay() {
    playSound(ClickS);
    showHowToPlayBuildEvent(this);
}

}  // namespace game
