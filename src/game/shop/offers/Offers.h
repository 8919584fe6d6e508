#pragma once
#include "game/app/Framework.h"
#include "game/shop/products/IAPData.h"

/// What the rest of the game asks of the offers.
namespace game {

class StarterPackShopItem;

/// The starter pack of this moment, or else the special offer, which may begin with this question.
std::optional<IAPData> getStarterPackOrSpecialOffers();
/// The same, if the player has come far enough for it.
std::optional<IAPData> offerToShow();
/// Of that one, for the top of the shop. Nothing without an offer.
Ref<StarterPackShopItem> makeOfferPanel();

/// By somebody who goes on as a player who has never paid.
bool areOffersTested();

/// All offers that open by themselves have one turn in twelve hours. Who takes it notes that, and saves.
bool takeOfferTurn(int requiredLevel);

/// Nothing while there is none for this player.
std::optional<IAPData> awesomeDeal();
bool isAwesomeDeal(std::string_view product);

// Of what is configured, whether it runs or not.
std::optional<IAPItemData> offerContents(std::string_view product);
double specialOfferPrice(std::string_view product);  // in US dollars, or 0

}  // namespace game
