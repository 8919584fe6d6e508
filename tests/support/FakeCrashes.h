#pragma once
#include <vector>

#include "platform/Reports.h"

namespace game {

/// A crash reporter that remembers what it was told.
class FakeCrashes : public platform::Crashes {
public:
    std::vector<std::string> recorded;
    std::string user;
    std::optional<Last> pending;

    bool start() override { return true; }
    void setUser(std::string_view id) override { user = id; }
    void record(const platform::ErrorInfo& error) override { recorded.push_back(error.message); }
    std::optional<Last> takePending() override { return std::exchange(pending, std::nullopt); }
};

}  // namespace game
