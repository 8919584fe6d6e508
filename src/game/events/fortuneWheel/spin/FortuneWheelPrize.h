#pragma once
#include <vector>

#include "game/app/Framework.h"
#include "game/app/saves/GiftData.h"
#include "game/names/ArtName.h"

namespace game {

/// A sector of a wheel.
struct FortuneWheelPrize {
    std::string name;
    int count = 0;
    int chance = 0, chance2 = 0;  // its weight for those who have come far, and for the others

    static constexpr auto fields = record<&FortuneWheelPrize::name, &FortuneWheelPrize::count,
                                          &FortuneWheelPrize::chance, &FortuneWheelPrize::chance2>();

    /// What the game knows of a prize by its name.
    struct Kind {
        std::string_view name, picture;
        double scale;  // of the picture
        int economyType;
        std::string_view bonusName;
        int wheel = 0;  // that it is a ticket for
    };
    /// Nothing for a name that nobody knows.
    const Kind* kind() const;

    GiftData gift() const;
    /// The wheel that it is a ticket for, or 0.
    int ticketFor() const { return kind()->wheel; }
    /// What is written on the sector: how many, or "15:00" of what lasts for a time.
    std::string label() const;
};

}  // namespace game
