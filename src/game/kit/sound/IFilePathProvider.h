#pragma once
#include <string>
#include <string_view>

namespace game {

/// Knows where the downloaded files of an event lie.
class IFilePathProvider {
public:
    virtual std::string getLocalPath(std::string_view id) const = 0;

protected:
    virtual ~IFilePathProvider() = default;
};

}  // namespace game
