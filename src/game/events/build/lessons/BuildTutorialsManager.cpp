#include "game/events/build/lessons/BuildTutorialsManager.h"

#include "game/app/AppData.h"
#include "game/app/AppLayers.h"
#include "game/app/Application.h"
#include "game/app/DiamondsBehind.h"
#include "game/cloud/logs/CloudLog.h"
#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/dialogs/BuildLook.h"
#include "game/events/build/location/BuildActionButtons.h"
#include "game/events/build/location/BuildEventLocationScreen.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/events/build/names/Cards.h"
#include "game/events/build/names/ui.h"
#include "game/events/build/progress/BuildEventPurse.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/dialogs/PopUpWordWrapDialog.h"
#include "game/kit/sound/ExternalSoundManager.h"
#include "game/kit/tools/StringsUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/kit/views/Lift.h"
#include "game/kit/views/Transform.h"
#include "game/names/ui.h"

namespace game {

namespace {

constexpr double DARKNESS = 0.5, BUBBLE_HEIGHT = 338, AT_EDGE = 36;

/// Its box and its sound are those of the event's family.
class LessonBubble : public PopUpWordWrapDialog {
public:
    using PopUpWordWrapDialog::PopUpWordWrapDialog;

private:
    Point textBox() const override {
        return {DeviceInfo::stageWidth() - AT_EDGE - buildLook().lesson.reach, 260};
    }
    void playPopSound() override {
        if (const auto sound = buildLook().lesson.sound) playSound(*sound);
    }
};

}  // namespace

void BuildTutorialsManager::build() { _voice = own(make<ExternalSoundManager>(assets())); }

void BuildTutorialsManager::tryToBegin() {
    const BuildEventData& data = theBuildEvent()->eventData();
    const BuildEventTutorialConfig& lessons = theBuildEvent()->content().tutorial;
    if (_busy) return;
    if (!data.isTutorOneShowed) return greet();
    if (!data.isTutorTwoShowed && data.maxDoneLevel == 1 && !theBuildEvent()->window().hasEnded()) {
        if (theBuildEvent()->inPlay()->skipTutorial()) return skipMending();
        if (theBuildEvent()->upgrades().count() > 0) return praise();
        if (buildPurse()->canBuy(lessons.tutorialMainParentId)) return teachMending();
    }
    if (!data.isTutorThreeShowed && data.maxDoneLevel >= lessons.tutorialThreeMinLevel &&
        buildPurse()->canBuy(lessons.tutorialThreeParentId))
        showNextThing();
}

// ---- the lessons

void BuildTutorialsManager::greet() {
    constexpr double MOMENT = 1, UNTIL_SEEN = 0.7;
    begin("Tut1");
    theBuildEvent()->eventData().isTutorOneShowed = true;
    const auto letPlay = [this] {
        _place->showInterface(true);
        after(UNTIL_SEEN, [this] {
            pointAt(_place->buttons()->playButton());
            logEnd();
        });
    };
    const auto goOn = [=, this] {
        hush();
        if (!theBuildEvent()->inPlay()->skipTutorial()) {
            say(BuildTexts::TUTORIAL_1_2, RIGHT)->afterClosed(tied(letPlay));
            return;
        }
        _place->showInterface(true);
        logEnd();
        end();
    };
    after(MOMENT, [=, this] {
        _place->showInterface(false, BuildEventLocationScreen::ALL);
        // The second bubble comes while the first one goes, or the place would flash between them.
        after(MOMENT, [=, this] { say(BuildTexts::TUTORIAL_1_1, LEFT)->onDisAppear(tied(goOn)); });
    });
}

/// The cards are seen first.
void BuildTutorialsManager::teachMending() {
    constexpr double CARDS_ARE_SEEN = 1.6;
    begin("Tut2");
    _place->showInterface(false, BuildEventLocationScreen::ALL);
    const auto point = [this] {
        _place->showInterface(true);
        after(1, [this] { pointAtThing(theBuildEvent()->content().tutorial.tutorialMainParentId); });
    };
    after(theBuildEvent()->config().isCard() ? CARDS_ARE_SEEN : 0,
          [=, this] { say(BuildTexts::TUTORIAL_2_1, LEFT)->afterClosed(tied(point)); });
}

/// He knows it from an earlier event.
void BuildTutorialsManager::skipMending() {
    theBuildEvent()->eventData().isTutorTwoShowed = true;
    appData()->write();
}

/// The first thing shines for a while before somebody speaks in front of it.
void BuildTutorialsManager::praise() {
    constexpr double SHINES = 2;
    theBuildEvent()->eventData().isTutorTwoShowed = true;
    begin("Tut2");
    logEnd();
    _place->showInterface(false, BuildEventLocationScreen::ALL);
    const auto goOn = [this] {
        _place->showInterface(true);
        end();
    };
    after(SHINES, [=, this] { say(BuildTexts::TUTORIAL_2_3, RIGHT)->afterClosed(tied(goOn)); });
}

/// Who buys without being told needs no telling.
void BuildTutorialsManager::showNextThing() {
    theBuildEvent()->eventData().isTutorThreeShowed = true;
    if (theBuildEvent()->inPlay()->skipTutorial() || theBuildEvent()->upgrades().count() > 1)
        return appData()->write();
    begin("Tut3");
    pointAtThing(theBuildEvent()->content().tutorial.tutorialThreeParentId);
    const double y = theBuildEvent()->config().isCard() ? 250 : -100;
    _bubble = createBubble(BuildTexts::TUTORIAL_3_1, RIGHT);
    _bubble->disableAutoHide();
    _bubble->showPopped(DeviceInfo::stageWidth(), DeviceInfo::stageHeight() / 2 + y);
}

/// The second goes on after the purchase that it asks for.
void BuildTutorialsManager::begin(const std::string& name) {
    _busy = own(_place->dialogsQueueLock.hold());
    _diamonds = own(DiamondsBehind::hold());
    if (std::exchange(_name, name) != name) CloudLog::logDialogsShowing(name + "Start", "DecorTutorial");
}

void BuildTutorialsManager::logEnd() { CloudLog::logDialogsShowing(_name + "End", "DecorTutorial"); }

void BuildTutorialsManager::close() {
    appData()->write();
    _busy = free(_busy);
    _diamonds = free(_diamonds);
}

void BuildTutorialsManager::end() {
    close();
    _place->goOn();
}

void BuildTutorialsManager::onActed() {
    if (!_hand) return;
    if (PopUpDialog* bubble = std::exchange(_bubble, nullptr)) {  // only the third speaks meanwhile
        bubble->hide();
        logEnd();
    }
    _lift = free(_lift);
    _dark = free(_dark);
    _hand = free(_hand);
    close();
}

// ---- who speaks

PopUpDialog* BuildTutorialsManager::createBubble(const BuildText& text, Side side) {
    const BuildLook::Lesson& look = buildLook().lesson;
    const double way = side == LEFT ? 1 : -1;
    auto* bubble = showDialog<LessonBubble>(_place.get(), StringsUtil::removeLineBreaks(buildText(text)),
                                            PopUpDialog::BIG);
    bubble->changeBack(buildUi::bg_beige_tip_base, buildUIAnimLib())
        ->transformBack({.width = DeviceInfo::stageWidth(), .height = BUBBLE_HEIGHT})
        ->alignDialog(side == LEFT ? Align::START : Align::END)
        ->createFrondelAnimation(buildUIAnimLib(), look.figure, {-way * look.x, look.y - BUBBLE_HEIGHT / 2},
                                 way * look.scale, look.scale)
        ->setFontSize(70)
        ->setTextColor(theBuildEvent()->content().settings.generalTextColor)
        ->offsetText(way * (look.reach - AT_EDGE) / 2, 0);
    _voice->playSoundById(BuildEventSoundId::CHARACTER_TUTORIAL, ExternalSoundManager::UNTIL_STOPPED);
    bubble->onDisAppear(on<&BuildTutorialsManager::hush>(this));
    return bubble;
}

void BuildTutorialsManager::hush() { _voice->stopSound(BuildEventSoundId::CHARACTER_TUTORIAL); }

PopUpDialog* BuildTutorialsManager::say(const BuildText& text, Side side) {
    const Point button = side == LEFT ? Point{140, 290} : Point{-100, 290};
    PopUpDialog* bubble = createBubble(text, side);
    bubble->setShadowAlpha(DARKNESS)
        ->createTextWithBackButton(ImageUtil::createStaticMovie(buildLook().lesson.button, buildUIAnimLib()),
                                   getText("next_story"), button)
        ->hideAtAndroidBackButton()
        ->showPopped(side == LEFT ? 0 : DeviceInfo::stageWidth(), DeviceInfo::stageHeight() / 2 + 450);
    return bubble;
}

// ---- the hand

/// Only the button can be tapped. A card stays among the others, and the rest of them is dark.
void BuildTutorialsManager::pointAtThing(int objectId) {
    if (Group* button = _place->buttons()->upgradeButton()) return pointAt(button);
    const BuildEventUpgradeObjectsConfig& config = *theBuildEvent()->content().find(objectId);
    Group* card = _place->upgradeLocation()->getBuildUpgradeElement(objectId)->buttonHolder();
    Node* hole =
        ImageUtil::createStaticMovie(buildCards::black_hole_c1, buildUIAnimLib(), {.touchable = true});
    hole->setPosition(card->localToGlobal(config.tutorialHighlightPosition));
    hole->setScale(config.tutorialHighlightScale);
    lift(card, hole);
    showHand(card->localToGlobal({}), true);
}

void BuildTutorialsManager::pointAt(Group* button) {
    Image* dark = ImageUtil::createNewImage(uiAtlas(), ui::blackBackReal, {.touchable = true});
    dark->setSize(DeviceInfo::stageWidth(), DeviceInfo::stageHeight());
    lift(button, dark);
    showHand(button->localToGlobal({0, -40}), false);
}

void BuildTutorialsManager::lift(Group* button, Node* darkness) {
    _dark = own(appLayers()->dialog->addChild(darkness));
    _dark->setAlpha(0);
    tween(_dark, 0.3).to(ALPHA, DARKNESS);
    _lift = own(make<Lift>(button, appLayers()->dialog));
}

void BuildTutorialsManager::showHand(Point place, bool isMirrored) {
    Movie* hand = own(ImageUtil::createLoopPlayMovie(buildLook().lesson.hand, buildUIAnimLib(),
                                                     {.x = place.x, .y = place.y}));
    appLayers()->dialog->addChild(hand);
    globalClock()->add(hand);
    hand->setScaleX(isMirrored ? -0.9 : 0.9);
    hand->setScaleY(0.9);
    hand->setAlpha(0);
    tween(hand, 0.7).delay(0.5).to(ALPHA, 1);
    _hand = hand;
}

}  // namespace game
