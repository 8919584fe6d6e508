#pragma once
#include <map>

#include "platform/Reports.h"
#include "platform/Time.h"

namespace platform {

/// The configuration service in the hands of a test. What the test changes arrives with the next fetch.
class FakeRemoteValues : public RemoteValues {
public:
    explicit FakeRemoteValues(Time* time) : _time(time) {}

    bool supported = true, reachable = true;
    std::map<std::string, std::string, std::less<>> values;

    bool isSupported() const override { return supported; }

    [[nodiscard]] Job fetch(Callback<bool> done) override {
        return _time->inBackground([] {}, core::always([this, done = std::move(done)] {
                                       if (reachable) _fetched = valuesNow();
                                       done(reachable);
                                   }));
    }

private:
    using Values = std::map<std::string, std::string, std::less<>>;

    Values valuesNow() const;

    std::optional<std::string> fetchedText(std::string_view key) const override {
        const auto found = _fetched.find(key);
        return found == _fetched.end() ? std::nullopt : std::optional(found->second);
    }

    core::Ref<Time> _time;
    Values _fetched;
};

}  // namespace platform
