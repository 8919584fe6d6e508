#include "tools/player/Monkey.h"

#include <span>

#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/screens/Gate.h"
#include "game/kit/screens/ScreenManager.h"
#include "platform/LifecycleApp.h"
#include "platform/fake/FakePrompt.h"

namespace player {

namespace {

using namespace engine;
using platform::FingerPhase;

constexpr double LONGEST_SILENCE = 30, LONGEST_STAY = 900, LONGEST_MOOD = 240;  // seconds
constexpr int VISITS = 10;
/// A new player's map gets some ten icons in an hour, with their timers.
constexpr int SPARE_OBJECTS = 20;

/// The screen and its dialogs; "" behind the curtain.
std::string currentPlace() {
    const auto* application = global<game::Application>();
    if (!application || !application->screenManager || application->gate) return "";
    const game::Screen* screen = application->screenManager->currentScreen;
    if (!screen) return "";
    std::string place{screen->className()};
    for (const std::string& dialog : screen->getDialogClassesNames()) place += "/" + dialog;
    return place;
}

std::string withoutCovered(std::string place) {
    const size_t first = place.find('/');
    return first == place.npos ? place : place.erase(first, place.rfind('/') - first);
}

/// What changes when the player gets on: the screen, and on a board the move.
std::string currentProgress() {
    const std::string place = currentPlace();
    const std::string screen = place.substr(0, place.find('/'));
    return !screen.empty() && game::loc() ? join(screen, ' ', game::loc()->moves->moveNum) : screen;
}

/// Without numbers: a clock runs also where nobody gets on.
std::string wordsOf(const std::vector<std::string>& texts) {
    std::string words;
    for (const std::string& text : texts) words += text;
    std::erase_if(words, [](unsigned char letter) { return std::isdigit(letter); });
    return words;
}

bool hasQuit() { return dynamic_cast<platform::LifecycleApp&>(*global<platform::App>()).isOver(); }

void takeOff(const Node* node, std::map<std::string_view, int>& living) {
    --living[node->className()];
    for (const Node* child : node->children()) takeOff(child, living);
}

/// A set of pictures has hundreds of these, and one more set comes with each event that begins. A set that is
/// left behind shows by its page.
bool isPartOfSet(std::string_view name) {
    return name == "Texture" || name == "ImageCreator" || name == "MoldCreator";
}

/// By class. Without what the screen is drawn of, as a map gains stars, and without sounds, which stay once
/// they were heard.
std::map<std::string_view, int> livingBesideScreen() {
    std::map<std::string_view, int> living;
    for (const auto& [name, count] : livingObjects())
        if (!name.ends_with("Sound") && !isPartOfSet(name)) living[name] += count;
    takeOff(game::app()->screenManager->currentScreen->content(), living);
    return living;
}

/// From each quarter of the visits to the next. A map that shows a second page has grown only once.
bool keepsGrowing(const std::vector<int>& counts) {
    const auto leastOf = [&](size_t quarter) {
        return std::ranges::min(std::span(counts).subspan(quarter * counts.size() / 4, counts.size() / 4));
    };
    const auto growsIn = [&](size_t quarter) { return leastOf(quarter) - leastOf(quarter - 1) > 2; };
    return growsIn(1) && growsIn(2) && growsIn(3);
}

}  // namespace

void Monkey::play(double seconds) {
    try {
        for (const double end = _played + seconds; _played < end;) {
            act();
            wait(below(3) == 0 ? upTo(0.8) : Player::FRAME);
            look();
            runChecks();
            checkForDeadEnd();
        }
    } catch (const Error& error) {
        throw Error(join("At \"", _place, "\" after ", std::round(_played), " s: ", error.what()));
    }
    checkForLeaks();
}

void Monkey::runChecks() {
    for (const auto& check : checks) _player.inGame(check);
}

void Monkey::act() {
    if (answerQuestion()) return;
    if ((!launchAgain || !isKilling) && _place.ends_with("AndroidExitDialog")) return pressBack();
    if (followAdvice()) return;
    const int roll = below(1000);
    const Point first = target(), second = target(), elsewhere = anywhere();
    if (roll < 600) return tap(first);
    if (roll < 680) return tap(elsewhere);
    if (roll < 720) return tapBoth(first, second);
    if (roll < 790) return drag(first, elsewhere);
    if (roll < 880) return pressBack();
    if (roll < 970) return wait(upTo(4));
    if (roll < 992) return leave();
    kill();
}

bool Monkey::followAdvice() {
    if (!adviser) return false;
    if (_played >= _moodEnd) {
        _moodEnd = _played + upTo(LONGEST_MOOD);
        const bool isStuck =
            _played - _lastProgress > LONGEST_STAY / 2;  // he looks for a way before he complains
        _isSensible = upTo(1) < sense || isStuck;
    }
    if (!_isSensible || below(12) == 0) return false;
    const std::optional<Gesture> gesture = _player.inGame(adviser);
    if (!gesture) return false;
    if (gesture->isBackKey)
        pressBack();
    else if (gesture->from != gesture->to)
        drag(gesture->from, gesture->to);
    else
        for (int i = 0; i < gesture->taps; ++i) tap(gesture->from);
    wait(upTo(0.4));
    return true;
}

void Monkey::wait(double seconds) {
    _player.wait(seconds);
    _played += seconds;
}

/// Fingers come as the device tells them, in pixels.
void Monkey::touch(int id, FingerPhase phase, Point place) {
    _player.inGame([&] {
        const Point pixel = place * global<Display>()->pixelsPerUnit();
        global<platform::App>()->finger.dispatch({id, phase, pixel.x, pixel.y});
    });
}

void Monkey::tap(Point place) {
    ++_counts["taps"];
    touch(0, FingerPhase::DOWN, place);
    wait(upTo(0.15));
    touch(0, FingerPhase::UP, place);
}

void Monkey::tapBoth(Point one, Point other) {
    touch(1, FingerPhase::DOWN, one);
    tap(other);
    touch(1, FingerPhase::UP, one);
}

void Monkey::drag(Point from, Point to) {
    ++_counts["drags"];
    touch(0, FingerPhase::DOWN, from);
    for (int step = 1, steps = 2 + below(20); step <= steps; ++step) {
        wait(Player::FRAME);
        touch(0, FingerPhase::MOVED, from + (to - from) * (1.0 * step / steps));
    }
    touch(0, below(5) == 0 ? FingerPhase::CANCELLED : FingerPhase::UP, to);
}

void Monkey::pressBack() {
    ++_counts["backs"];
    _player.pressBack();
}

/// False when the device asks none.
bool Monkey::answerQuestion() {
    auto& prompt = dynamic_cast<platform::FakePrompt&>(*_player.inGame(global<platform::Prompt>));
    const platform::Question* question = prompt.question();
    if (!question) return false;
    const std::string button = question->buttons[below(question->buttons.size())];
    ++_counts[join("window: ", question->title, ": ", button)];
    if (button == "Buy") ++_counts["bought: " + question->message.substr(0, question->message.find(' '))];
    _player.inGame([&] { prompt.answer(button); });
    wait(Player::FRAME * (1 + below(4)));
    runChecks();
    if (below(15) == 0) kill();  // paid or watched, and not yet booked
    return true;
}

/// For a moment, or for days. That time doesn't count as play.
void Monkey::leave() {
    if (!goAway) return;
    ++_counts["absences"];
    goAway(upTo(below(20) == 0 ? 3 * 24 * 3600 : 60));
}

/// Not where it may be stuck: a new start would hide that.
void Monkey::kill() {
    if (isKilling && _played - _lastChange < LONGEST_SILENCE / 2 &&
        _played - _lastProgress < LONGEST_STAY / 5)
        launch();
}

void Monkey::launch() {
    if (!launchAgain) return;
    ++_counts["launches"];
    forgetVisits();
    launchAgain();
}

Point Monkey::anywhere() {
    const Rectangle screen = _player.inGame([] { return global<Display>()->stage()->area(); });
    return {upTo(screen.width), upTo(screen.height)};
}

Point Monkey::target() {
    const std::vector<Point> all = targets();
    return all.empty() ? anywhere() : all[below(all.size())];
}

std::vector<Point> Monkey::targets() {
    std::vector<Point> all;
    _player.inGame([&] {
        Stage* stage = global<Display>()->stage();
        const Rectangle screen = stage->area();
        visitVisible(stage, 0, [&](Node* node, int) {
            if (!node->touched().isListened()) return;
            const Rectangle box = node->bounds(nullptr);
            const Point place{box.x + box.width * (0.1 + upTo(0.8)), box.y + box.height * (0.1 + upTo(0.8))};
            const Node* hit = screen.contains(place) ? stage->hit(place) : nullptr;
            if (hit && node->contains(hit)) all.push_back(place);
        });
    });
    return all;
}

bool Monkey::look() {
    if (_player.inGame(hasQuit)) launch();
    const std::string here = _player.inGame(currentPlace);
    const bool isOtherPlace = std::exchange(_place, here) != here;
    if (isOtherPlace && !here.empty()) {
        ++_counts[withoutCovered(here)];
        // No two boards have the same number of things. What a level leaves behind shows on the next screen.
        if (here.find('/') == here.npos && !_player.inGame(game::loc)) countLiving(_living[here]);
    }
    const std::string progress = _player.inGame(currentProgress), words = wordsOf(_player.texts());
    const bool isFurther = std::exchange(_progress, progress) != progress;
    if (isFurther) _lastProgress = _played;
    if (std::exchange(_words, words) == words && !isOtherPlace && !isFurther) return false;
    _lastChange = _played;
    return true;
}

/// Nothing answers; or things do, but none of them leads off the screen.
void Monkey::checkForDeadEnd() {
    if (_played - _lastProgress > LONGEST_STAY)
        throw Error(join("A screen without a way out\n", _player.tree()));
    if (_played - _lastChange <= LONGEST_SILENCE) return;
    if (!findsWayOn()) throw Error(join("A dead end\n", _player.tree()));
    _lastChange = _played;
}

int Monkey::controlCount() {
    int count = 0;
    _player.inGame([&] {
        visitVisible(global<Display>()->stage(), 0,
                     [&](Node* node, int) { count += node->touched().isListened(); });
    });
    return count;
}

/// Chance may just have missed it: now everything is tried in turn. A menu of pictures is a way on, too.
bool Monkey::findsWayOn() {
    const auto hasMovedOn = [this, controls = controlCount()] {
        wait(1);
        return answerQuestion() || look() || controlCount() != controls;
    };
    for (const Point place : targets()) {
        tap(place);
        if (hasMovedOn()) return true;
    }
    pressBack();
    if (hasMovedOn()) return true;
    tapEverywhere();
    return hasMovedOn();
}

/// The board is one control, and a lesson may want one of its cells.
void Monkey::tapEverywhere() {
    constexpr double GAP = 100;  // less than the smallest cell
    const Rectangle screen = _player.inGame([] { return global<Display>()->stage()->area(); });
    for (double y = GAP / 2; y < screen.height; y += GAP)
        for (double x = GAP / 2; x < screen.width; x += GAP) _player.tap(Point{x, y});
}

void Monkey::countLiving(Census& census) {
    for (const auto& [name, count] : _player.inGame(livingBesideScreen)) {
        census.counts[name].resize(census.visits);
        census.counts[name].push_back(count);
    }
    ++census.visits;
    for (auto& [name, counts] : census.counts) counts.resize(census.visits);
}

/// The first visits show what a screen needs; one of the last must get by with that.
void Monkey::checkForLeaks() const {
    std::string piles;
    for (const auto& [screen, census] : _living) {
        if (census.visits < 2 * VISITS) continue;
        for (const auto& [name, counts] : census.counts) {
            const int first = *std::max_element(counts.begin(), counts.begin() + VISITS);
            const int last = *std::min_element(counts.end() - VISITS, counts.end());
            if (last > first + SPARE_OBJECTS && keepsGrowing(counts))
                piles += join("\n", name, " at ", screen, ": at first ", first, ", in the end ", last);
        }
    }
    if (!piles.empty()) throw Error("Objects pile up:" + piles);
}

}  // namespace player
