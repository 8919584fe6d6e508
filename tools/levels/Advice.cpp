/*
 * Picks the next touch for a player who wants to get on, from what is on the screen at that
 * moment. advise() asks in a fixed order for a dialog, the map and a running level, and takes
 * anything else for the screen of an event. Buttons are found among the visible nodes, and moves
 * on the board come from the bot. An empty answer means that no fitting node can be tapped, while
 * waiting is a gesture of its own.
 */
#include "tools/levels/Advice.h"

#include "engine/scene/Mesh.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/board/GameLocation.h"
#include "game/kit/screens/ScreenManager.h"
#include "game/kit/tools/MathUtils.h"
#include "game/map/strip/LevelPackButton.h"
#include "game/play/LevelScreen.h"
#include "game/play/dialogs/PreDefeatDialog.h"
#include "game/play/dialogs/PreLevelDialog.h"
#include "game/play/tips/TipManager.h"

namespace levels {

namespace {

using player::Gesture;

constexpr Gesture PATIENCE{.taps = 0}, BACK{.isBackKey = true};
constexpr int ENOUGH_DIAMONDS = 300;

/// On the foremost that fits, and that a finger reaches.
std::optional<Gesture> tapOn(const std::function<bool(const Node*)>& fits) {
    // A further match replaces the one before, so the last visited wins. A node whose middle can't
    // be reached doesn't count, even if its edge is free.
    std::optional<Gesture> tap;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        if (!fits(node)) return;
        const Rectangle box = node->bounds(nullptr);
        const Point middle{box.x + box.width / 2, box.y + box.height / 2};
        if (player::isReachedAt(middle, node)) tap = {middle, middle};
    });
    return tap;
}

std::optional<Gesture> tapOn(const std::string& name) {
    return tapOn([&](const Node* node) { return node->name() == name; });
}

// A node with a textured mesh is judged by its picture alone: btn together with green or play
// fits, green alone doesn't. The name next counts only for other nodes.
bool looksLikeWayOn(const Node* node) {
    const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
    if (!mesh || !mesh->texture()) return node->name() == "next";
    const std::string& picture = mesh->texture()->name();
    return picture.find("btn") != picture.npos &&
           (picture.find("green") != picture.npos || picture.find("play") != picture.npos);
}

Gesture gestureOf(const Move& move, int taps = 2) {
    return {loc()->toScreen(loc()->centerOf(move.from)), loc()->toScreen(loc()->centerOf(move.to)), taps};
}

// The first kind that applies wins, and a step that is none of the first three must have
// movingPoints.
std::optional<Gesture> gestureOf(const TipData& step) {
    if (step.isBigButton) return tapOn("tipContinue");
    if (step.ableBonusNum > 0) return tapOn(join("booster", step.ableBonusNum));
    if (step.isOneTap) return gestureOf({step.ablePoints[0], step.ablePoints[0]}, 1);
    return gestureOf({step.movingPoints.front(), step.movingPoints.back()});
}

std::optional<Gesture> adviseOnBoard(Bot& bot) {
    if (const auto resume = tapOn("resume")) return resume;
    if (!loc()->isWaitingForPlayer()) return PATIENCE;
    const TipManager* tips = LevelScreen::current()->tips();
    // A tip goes before the bot, and one that isn't shown yet is waited for, so that no move of
    // the bot cuts in.
    if (tips && tips->tipData()) return tips->isShown() ? gestureOf(*tips->tipData()) : PATIENCE;
    const std::optional<Move> move = bot.choose(*loc());
    return move ? gestureOf(*move) : PATIENCE;
}

/// The next level, or the way to it: later ones lie to the right.
Gesture adviseOnMap() {
    const int next = appData()->maxDoneLevel() + 1;
    if (const auto tap = tapOn(join("level ", next))) return *tap;
    const auto isLater = [&](const Node* node) {
        const auto* button = dynamic_cast<const LevelPackButton*>(node);
        return button && button->levelNum > next;
    };
    const Rectangle screen = global<Display>()->stage()->area();
    const Point middle{screen.width / 2, screen.height / 2}, way{screen.width / 4, 0};
    // A later level in sight means that the map stands too far on, so the finger drags it to the
    // right: on a stage 1536 wide from 768 to 1152. Otherwise it drags to the left, to 384.
    return {middle, tapOn(isLater) ? middle + way : middle - way};
}

/// A house has several levels that can be played, and one that can't be yet may say why.
std::optional<Gesture> adviseAtEvent() {
    std::vector<std::string> levels;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        const std::string& name = node->name();
        if (name == "play" || name.starts_with("level ") || name.starts_with("block "))
            levels.push_back(name);
    });
    if (levels.empty()) return tapOn(looksLikeWayOn);
    const int last = static_cast<int>(levels.size()) - 1;
    // One at random, since a fixed choice could stick at a level that can't be played yet; the
    // next call draws anew.
    return tapOn(levels[static_cast<size_t>(MathUtils::getRandomInt(0, last))]).value_or(PATIENCE);
}

/// It goes on where it can afford to, and stays in no shop.
Gesture adviseOnDialog(Dialog* dialog, bool isCurious) {
    if (!dialog->isReceivingBackButton()) return PATIENCE;
    const Screen* screen = app()->screenManager->currentScreen;
    // With 299 diamonds this dialog is left, with 300 it may go on.
    const bool isTooDear =
        screen->isHaveDialogByClass<PreDefeatDialog>() && appData()->diamondCount < ENOUGH_DIAMONDS;
    const bool isOnTheWay = loc() || isCurious || dynamic_cast<PreLevelDialog*>(dialog);
    const bool isShop = dialog->className().ends_with("ShopDialog");
    if (isTooDear || !isOnTheWay || isShop) return BACK;
    // Only inside this dialog, as a fitting button may also lie on the screen behind it.
    return tapOn([&](const Node* node) { return dialog->content()->contains(node) && looksLikeWayOn(node); })
        .value_or(BACK);
}

}  // namespace

std::optional<Gesture> advise(Bot& bot, std::string_view icon) {
    if (!global<Application>() || !app()->wasLoadedToResponsiveState || app()->gate) return PATIENCE;
    const Screen* screen = app()->screenManager->currentScreen;
    if (!screen) return PATIENCE;  // it changes without a curtain
    // Dialogs come before the screen beneath them, and of several the last is asked.
    if (screen->isHaveActiveDialogs()) return adviseOnDialog(screen->dialogs().back(), !icon.empty());
    if (screen->name() == ScreenNames::LEVEL_PACK)
        return icon.empty() ? adviseOnMap() : tapOn(std::string(icon)).value_or(adviseOnMap());
    if (LevelScreen::current() && loc()) return adviseOnBoard(bot);
    return adviseAtEvent();
}

}  // namespace levels
