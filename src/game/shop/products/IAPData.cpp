/*
 * Reads offers from configurations and saves, writes them back, and works out their prices. One
 * reader serves both sources: keys are applied in order, and a later one that is present
 * overwrites an earlier one. What the manager adds, such as the sale type and the normal product,
 * isn't read here and has to be set before the offer is judged or priced.
 */
#include "game/shop/products/IAPData.h"

#include "core/Json.h"
#include "game/app/Framework.h"
#include "game/shop/products/IAPPriceData.h"
#include "game/shop/products/Products.h"

namespace game {

namespace {

// Used for reading and for writing, so a field added here is both saved and restored.
constexpr auto SAVED_FIELDS =
    record<&IAPData::id, &IAPData::product, &IAPData::price, &IAPData::discount, &IAPData::packType,
           &IAPData::text1, &IAPData::text2, &IAPData::level, &IAPData::startDay, &IAPData::repeat,
           &IAPData::startTime, &IAPData::duration, &IAPData::delay, &IAPData::end, &IAPData::group,
           &IAPData::segmentID, &IAPData::previousSegmentID, &IAPData::propositionsShowedBySegment,
           &IAPData::triggerID, &IAPData::isAnnounceShowedEver, &IAPData::logDisplayed>();

// Configurations have names of their own: some yield to those of a save, some count more.
constexpr auto WEAKER_KEYS = record<Named<"start", &IAPData::startDay>>();
constexpr auto STRONGER_KEYS =
    record<Named<"offerID", &IAPData::id>, Named<"Group_Num", &IAPData::group>,
           Named<"view", &IAPData::packType>, Named<"newprice", &IAPData::priceNew>,
           Named<"oldprice", &IAPData::priceOld>>();
constexpr auto CONFIGURED_COUNTS =
    record<Named<"diamond", &IAPItemData::diamondCount>, Named<"area", &IAPItemData::bomb1Count>,
           Named<"cross", &IAPItemData::bomb2Count>, Named<"color", &IAPItemData::bomb3Count>,
           Named<"mitten", &IAPItemData::mittenCount>>();

// A missing key leaves the field alone, so defaults and values from weaker keys survive.
void readKeys(const Value& source, auto keys, auto& into) {
    fields::forEach(keys, into, [&](std::string_view key, auto& field) {
        if (const Value& value = source[key]; !value.isNone()) readValue(value, field);
    });
}

// A "content" record is read by the configuration's names alone. Without one the counts stand
// beside the offer's own keys, as `toValue` writes them, and either set of names will do. Negative
// counts become 0.
IAPItemData readContents(const Value& source) {
    IAPItemData contents;
    if (source["content"].isRecord())
        readKeys(source["content"], CONFIGURED_COUNTS, contents);
    else
        readKeys(source, CONFIGURED_COUNTS + IAPItemData::fields, contents);
    forEachField(contents, [](std::string_view, int& count) { count = std::max(count, 0); });
    return contents;
}

}  // namespace

IAPData IAPData::fromJSON(const Value& source) {
    require(source, "product");
    require(source, "discount");
    IAPData offer;
    readKeys(source, WEAKER_KEYS + SAVED_FIELDS + STRONGER_KEYS, offer);
    offer.contents = readContents(source);
    return offer;
}

Value IAPData::toValue() const {
    Value saved = core::toValue(contents);
    fields::forEach(SAVED_FIELDS, *this, [&](std::string_view key, const auto& field) {
        const Value value = field;
        // JSON has no NaN. An empty value is skipped on reading, so the field gets its default
        // back, which is NaN for the price and the start time.
        saved[key] = value.isNumber() && std::isnan(value.real()) ? Value() : value;
    });
    return saved;
}

bool IAPData::isValid() const {
    return saleType == SALE_SPECIAL_OFFER || Product::is(product, Product::STARTER_PACK) ||
           Product::is(Product::withoutSale(product), Product::DIAMOND_PACK);
}

// Without a store price both texts stay as they were. If the store knows the normal product's sale
// version, the normal price is the old one; otherwise it is worked out from the discount.
void IAPData::updatePrice() {
    const platform::Price* now = IAPPriceData::inStore(product);
    if (!now) return;
    priceNew = now->text;
    if (IAPPriceData::inStore(join(normalProduct, Product::SALE_POSTFIX))) {
        priceOld = IAPPriceData::priceText(normalProduct);
    } else {
        const std::optional<double> old = priceWithoutDiscount(now->amount);
        priceOld = old ? global<platform::Shop>()->format(*old) : "";
    }
}

// For 7.49 at 25 percent, 749 / 75 is 9.99, rounded to 10, which gives 9.99. A discount of 100
// divides by zero and isn't finite; one above 100, or a tiny price, ends below 1. These give
// nothing.
std::optional<double> IAPData::priceWithoutDiscount(double priceNow) const {
    const double whole = std::floor(priceNow * 100 / (100 - discount) + 0.5);
    if (!std::isfinite(whole) || whole < 1) return {};
    return whole - 0.01;
}

std::string IAPData::formattedPrice() const { return join("$ ", price); }

}  // namespace game
