#include "platform/fake/FakeShop.h"

#include <algorithm>
#include <cmath>

#include "core/Text.h"

namespace platform {

using core::join;
using core::on;

namespace {

constexpr const char *UNFINISHED = "unfinished", *COUNT = "count", *PAYER = "isPayer";
enum Button { LEFT, BUY, CANCEL, FAIL };

/// A real store's answer is never there when the call returns.
void sendLater(Time* time, core::Object* owner, EventSender<std::string>& sender,
               const std::string& product) {
    time->post(Callback<>(on(owner, [&sender, product] { sender.dispatch(product); })));
}

}  // namespace

Value FakeShop::stored(std::string_view key) const {
    const Value* value = store()->find(key);
    return value ? *value : Value();
}

bool FakeShop::isPayer() const { return stored(PAYER).flag(); }

void FakeShop::setPayer(bool isPayer) {
    store()->set(PAYER, isPayer);
    store()->flush();
}

void FakeShop::load(const std::vector<std::string>& products) {
    if (!hasPrices) return;
    _loading = _time->after(priceMilliseconds, on(this, [this, products] { showPrices(products); }));
}

void FakeShop::showPrices(const std::vector<std::string>& products) {
    _prices.emplace();
    for (const std::string& product : products)
        (*_prices)[product] = {format(priceOf(product)), priceOf(product)};
}

/// "$4.99", and "4,99 $" where people write prices so.
std::string FakeShop::format(double amount) const {
    const auto cents = static_cast<int64_t>(std::llround(amount * 100));
    const auto& languages = _device->facts().languages;
    const bool isEnglish = languages.empty() || languages.front().starts_with("en");
    const std::string part = join(cents % 100 < 10 ? "0" : "", cents % 100);
    return isEnglish ? join("$", cents / 100, ".", part) : join(cents / 100, ",", part, " $");
}

void FakeShop::buy(std::string_view product, std::string_view event) {
    const std::string name(product);
    if (_isBusy || !isOpen || !_prices || !_prices->contains(name))
        return sendLater(_time, this, failed, name);
    _isBusy = true;
    const Question question{
        "Test store", join(name, " for ", _prices->at(name).text), {"Buy", "Cancel", "Fail"}};
    _question =
        _prompt->ask(question, on(this, [this, name, event = std::string(event)](const Answer& answer) {
                         decide(answer.button, name, event);
                     }));
}

void FakeShop::decide(int button, const std::string& product, const std::string& event) {
    _isBusy = false;
    if (button == CANCEL || button == LEFT) return cancelled.dispatch(product);
    const auto purchase = button == BUY ? takeMoney(product) : std::nullopt;
    if (!purchase) return failed.dispatch(product);
    _telemetry->attribute("purchase", event);
    _listener(*purchase);
}

/// From here on the purchase is there, whatever happens to the game.
std::optional<Purchase> FakeShop::takeMoney(const std::string& product) {
    const int number = stored(COUNT).integer() + 1;
    const std::string buyer = _device->facts().uniqueId.value_or("test");
    const Purchase purchase{product, join(buyer, '-', static_cast<int64_t>(_time->now()), '-', number)};
    Value purchases = stored(UNFINISHED);
    purchases[purchase.transaction] = product;
    store()->set(COUNT, number);
    store()->set(UNFINISHED, std::move(purchases));
    if (store()->flush()) return purchase;
    finish(purchase);
    return {};
}

void FakeShop::finish(const Purchase& purchase) {
    Value purchases = stored(UNFINISHED);
    purchases.members().erase(purchase.transaction);
    store()->set(UNFINISHED, std::move(purchases));
    store()->flush();
}

std::vector<Purchase> FakeShop::unfinished() const {
    std::vector<Purchase> purchases;
    const Value paid = stored(UNFINISHED);
    for (const auto& [transaction, product] : paid.members())
        purchases.push_back({product.text(), transaction});
    return purchases;
}

void FakeShop::listenToPurchases(Callback<Purchase> listener) {
    _listener = std::move(listener);
    reportUnfinished();
}

void FakeShop::reportUnfinished() {
    for (const Purchase& purchase : unfinished())
        _time->post(Callback<>(on(this, [this, purchase] { _listener(purchase); })));
}

}  // namespace platform
