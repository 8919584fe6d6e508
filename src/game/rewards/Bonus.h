#pragma once
#include <span>
#include <string_view>
#include <vector>

#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"
#include "game/wallet/BonusNames.h"

namespace game {

/// How a bonus is drawn. Its picture is made to look as large as the others, and to sit in the middle.
struct BonusLook {
    struct Pose {
        double scale = 1, degrees = 0, x = 0, y = 0;

        void applyTo(Node* picture) const;
    };

    Node* (*createIcon)() = nullptr;
    Pose asReward = {}, inBubble = {0.9};
};

/// Something that the player can be given: its names, who counts it, and how it looks.
struct Bonus : BonusNames {
    /// Hands so many to their owner. Nothing for what the game doesn't count.
    void (*add)(int amount) = nullptr;
    BonusLook look = {};

    static std::span<const Bonus> all();
    /// By its name, or by another of its columns. Nothing for what nobody knows.
    static const Bonus* find(std::string_view name, std::string_view Bonus::*column = &Bonus::name);
    /// Without a picture for what nobody knows.
    static const BonusLook& lookOf(std::string_view name);

    /// At 0 0, in its own size. Nothing for what has no picture, or none that is loaded.
    static Node* createIcon(std::string_view name, int count = 1);
    static bool hasIcon(std::string_view name);
};

/// What is shown and given for it now: something else while its event doesn't take it.
GiftData usableNow(const GiftData& gift);

/// Where gifts come from, as the logs tell it.
struct GiftSource {
    std::string_view location;              // for analytics, which isn't told without one
    std::string_view economyLocation = {};  // with one, the server gets a row for each gift, too
    bool isAllCurrency = false;             // analytics hears of boosters as it does of diamonds
};

/// The one way to give: the counts grow, up to the largest number and never into a debt, the state is saved,
/// and the logs are told. A name that nobody knows gives nothing.
void grant(const std::vector<GiftData>& gifts, const GiftSource& source);

// Its two halves, for a gift that arrives bit by bit.
void updateBonus(std::string_view bonusName, int amount);
void logGifts(const std::vector<GiftData>& gifts, const GiftSource& source);

}  // namespace game
