#pragma once
#include "core/Record.h"
#include "platform/Business.h"
#include "platform/Device.h"
#include "platform/Prompt.h"
#include "platform/Reports.h"
#include "platform/Stores.h"

namespace platform {

/// A store that takes play money. It asks a person, a script or a test how each purchase ends, and keeps what
/// was paid for and isn't finished, as a real one does on its servers. Shipped games don't contain it.
class FakeShop : public Shop {
public:
    FakeShop(Time* time, Prompt* prompt, Stores* stores, Device* device, Telemetry* telemetry)
        : _time(time), _prompt(prompt), _stores(stores), _device(device), _telemetry(telemetry) {}

    bool isOpen = true;              // whether anybody can pay
    bool hasPrices = true;           // or they never come
    double priceMilliseconds = 500;  // until they come
    static constexpr auto fields =
        core::record<&FakeShop::isOpen, &FakeShop::hasPrices, &FakeShop::priceMilliseconds>();

    /// What was paid for and never finished.
    std::vector<Purchase> unfinished() const;
    /// Tells of it once more, as stores do now and then.
    void reportUnfinished();

    bool canPay() const override { return isOpen; }
    bool isBusy() const override { return _isBusy; }
    bool isPayer() const override;
    void setPayer(bool isPayer) override;
    void load(const std::vector<std::string>& products) override;
    const std::map<std::string, Price>* prices() const override { return _prices ? &*_prices : nullptr; }
    std::string format(double amount) const override;
    void buy(std::string_view product, std::string_view event) override;
    void finish(const Purchase& purchase) override;
    void listenToPurchases(Callback<Purchase> listener) override;

private:
    Store* store() const { return _stores->open("shop"); }
    Value stored(std::string_view key) const;
    void showPrices(const std::vector<std::string>& products);
    void decide(int button, const std::string& product, const std::string& event);
    std::optional<Purchase> takeMoney(const std::string& product);

    const core::Ref<Time> _time;
    const core::Ref<Prompt> _prompt;
    const core::Ref<Stores> _stores;
    const core::Ref<Device> _device;
    const core::Ref<Telemetry> _telemetry;
    std::optional<std::map<std::string, Price>> _prices;
    Callback<Purchase> _listener;
    bool _isBusy = false;
    Job _loading, _question;
};

/// In US dollars, as the store's owner has set it.
double priceOf(std::string_view product);

}  // namespace platform
