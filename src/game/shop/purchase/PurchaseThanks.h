#pragma once
#include "game/kit/flows/Owner.h"

namespace game {

/// Greets whoever has bought something: with a sound, and the first time with words about the adverts, which
/// are gone from then on.
class PurchaseThanks : public Owner {
private:
    void build() override;
    void thankFor(Object*, const std::string& product);
    static void greetFirstPurchase(const std::string& product);
};

}  // namespace game
