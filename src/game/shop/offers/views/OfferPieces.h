#pragma once
#include "game/calendar/TimerElement.h"
#include "game/kit/texts/SmartTextField.h"
#include "game/names/ArtName.h"

/// What the windows of all offers are made of. Each piece lies around its place.
namespace game {

struct IAPData;

/// White, with a shadow.
SmartTextField* makeOfferText(std::string_view text, double size, Point place = {}, int maxWidth = -1);
/// Struck out. Empty for an offer that has none.
Group* makeOldPrice(std::string_view price, double size, Point place, double degrees);
/// Milliseconds; five minutes for an offer that doesn't tell.
double timeToEnd(const IAPData& offer);
/// It isn't started.
Ref<TimerElement> makeOfferCountdown(const TimerLook& look, Point place);

struct DiscountLayoutBadgeData {
    StaticMovieName backgroundName;
    double discountFontSize = 96, offFontSize = 74;
    const LibraryFrondel* library = nullptr;  // otherwise the interface's
};

/// A seal that reads "80%" over "OFF", in every language.
class DiscountLayoutBadge : public Group {
public:
    DiscountLayoutBadge(double discount, const DiscountLayoutBadgeData& data)
        : _discount(discount), _data(data) {}

private:
    void build() override;

    double _discount;
    DiscountLayoutBadgeData _data;
};

/// Tells analytics, and calls the next one.
void logDisplayed(const IAPData& shown);
/// The backend hears how packs of group B do.
void logIfPackOfGroupB(const IAPData& shown);

}  // namespace game
