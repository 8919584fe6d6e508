#pragma once
#include <utility>
#include <vector>

#include "platform/Reports.h"

namespace platform {

/// A crash reporter that remembers what it was told.
class FakeCrashes : public Crashes {
public:
    std::vector<std::string> recorded;  // the messages of errors
    std::string user;
    std::optional<Last> pending;

    bool start() override { return true; }
    void setUser(std::string_view id) override { user = id; }
    void record(const ErrorInfo& error) override { recorded.push_back(error.message); }
    std::optional<Last> takePending() override { return std::exchange(pending, std::nullopt); }
};

}  // namespace platform
