/*
 * A complete small event for tests: its saved state, the place where it is played, an addition to
 * the dialog of a win, and the record that ties them together. The place opens a level's dialog
 * for next(); the event's start takes a life and makes the level's screen. A win is first noted as
 * a plain value and then booked from that note, which adds the lamps and gives the life back. What
 * acts inside levels compares the game mode with MODE first, so that other levels stay untouched.
 */
#pragma once
#include "game/app/saves/SavedSlice.h"
#include "game/board/GameLocation.h"
#include "game/calendar/Events.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/device/AndroidBackButton.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/texts/TextUtil.h"
#include "game/levels/booking/LevelModes.h"
#include "game/play/LevelScreen.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "tests/game/events/common/FairLook.h"

namespace game {

/// An event with ten levels of its own, as small as one can be: each that is won lights five lamps, and a try
/// costs one of two lives unless it is won. They bear the numbers 41 to 50.
class TenLevels : public SavedSlice<TenLevels> {
public:
    static constexpr int COUNT = 10, FIRST = 41, LAMPS = 5, MOST_LIVES = 2;
    static constexpr auto MODE = static_cast<GameMode::Mode>(3);  // no real event has it

    TenLevels()
        : SavedSlice({field<&TenLevels::done>(), field<&TenLevels::lamps>(),
                      field<&TenLevels::lives>(MOST_LIVES, MOST_LIVES)}) {}
    static TenLevels* getInstance() { return singleton<TenLevels>(); }

    // With 0 done it is 41, with 9 done it is 50. When all ten are done it is 0, for no level.
    int next() const { return done < COUNT ? FIRST + done : 0; }
    // The life is taken and written before the level begins, so ending the program in the middle
    // of it still costs one. Only bookWin gives it back. Without lives there is no screen, and
    // nothing is changed.
    Ref<Screen> start() {
        if (lives == 0) return nullptr;
        --lives;
        data().write();
        return make<LevelScreen>(MODE);
    }
    /// The hats of its levels are lamps.
    static void setUp(BoardSetup& setup) {
        if (GameMode::GetMode() != MODE) return;
        setup.eventElementId = 1;
        setup.eventElementName = "light_bulb_tile";
    }
    // It changes nothing, only says what to book. The number done is absolute, not a step: level
    // 41 gives 1, level 50 gives 10. In another mode the note is empty.
    Value noteWin() const {
        if (GameMode::GetMode() != MODE) return {};
        return Value::record({{"done", data().levelNum - FIRST + 1}, {"lamps", LAMPS}});
    }
    // Winning an earlier level again doesn't lower the number done, but its lamps are added each
    // time. The life that start took comes back, never above two: 2, then 1 while playing, then 2.
    void bookWin(const Value& note) {
        done = std::max(done, note["done"].integer());
        lamps += note["lamps"].integer();
        lives = std::min(lives + 1, MOST_LIVES);
    }
    void refill() {
        lives = MOST_LIVES;
        data().write();
    }

    int done = 0, lamps = 0, lives = 0;
};

/// Where they are played.
class LampPlace : public Screen {
public:
    LampPlace() : Screen(ScreenNames::BUILD_EVENT) {}
    GameMode::Mode gameMode() const override { return TenLevels::MODE; }
    // The art of the levels' look is loaded along with the place's own background.
    std::vector<ResourceLoadLibrary> getResourcesLibraryForDownload() override {
        std::vector sets{ResourceMapper::createCommonLibrary(), createResourceForBack()};
        std::ranges::copy(levelLook(gameMode()).art, std::back_inserter(sets));
        return sets;
    }
    void add() override {
        Screen::add();
        createBackGround();
        // The button has no picture; tests find it by its name.
        TouchButton* play = addChild(makeUnseenButton({400, 400}, on<&LampPlace::play>(this)));
        play->setName("play");
        play->setPosition(568, 900);
        AndroidBackButton::getInstance()->addBackButtonCurrentAction(on(this, [] { app()->goToMap(); }));
    }

private:
    // Opening the dialog costs nothing, as the life is taken only in start.
    void play() {
        showDialog<PreLevelDialog>(this, PreLevelData{.levelNum = TenLevels::getInstance()->next()});
    }
};

/// What a win has brought stands in its dialog.
class LampsInDialogs : public LevelDialogEvents::Row {
    // Both conditions are needed: the first leaves out other occasions in these levels, the second
    // leaves out wins elsewhere. What is added reads "+5".
    void decorate(LevelDialogEvents::Occasion occasion, int, View* dialog, Node*) override {
        if (occasion != LevelDialogEvents::WON || GameMode::GetMode() != TenLevels::MODE) return;
        dialog->addChild(makeTextAround({768, 1310}, join("+", TenLevels::LAMPS), 92,
                                        {.color = levelLook().goal.numberColor}));
    }
};

// The offset is 1 - 41 = -40, which brings the numbers 41 to 50 to 1 to 10 within their own pack.
// The functions ask for the single instance when they are called and hold no state themselves.
inline Event tenLevelsEvent() {
    return {.name = "tenLevels",
            .saved = {the<TenLevels>},
            .setup = TenLevels::setUp,
            .aroundLevel = makes<LampsInDialogs>,
            .win = {.note = [](bool) { return TenLevels::getInstance()->noteWin(); },
                    .book = [](const Value& note) { TenLevels::getInstance()->bookWin(note); }},
            .levels = OwnLevels{
                .modes = {TenLevels::MODE},
                .pack = [] { return std::string("LampLevels"); },
                .offset = [] { return 1 - TenLevels::FIRST; },
                .loggedMode = []() -> int { return LevelModes::BUILD_EVENT; },
                .next = [] { return TenLevels::getInstance()->next(); },
                .open = [](OwnLevels::Visit) { app()->changeScreen(make<LampPlace>()); },
                .start = [](int) { return TenLevels::getInstance()->start(); },
                .look = fairLook,
            }};
}

}  // namespace game
