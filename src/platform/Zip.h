#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace platform {

/// Reads archives that come from elsewhere. One that lies about its sizes, would fill the device or has two
/// members of one name is refused.
class Zip {
public:
    /// Nothing when it is refused; `problem` then says why.
    static std::optional<Zip> open(std::string bytes, std::string* problem = nullptr);
    Zip(Zip&&) noexcept;
    Zip& operator=(Zip&&) noexcept;
    ~Zip();

    std::vector<std::string> names() const;
    /// A member by its exact name; nothing when it is absent, broken or bigger.
    std::optional<std::string> read(std::string_view name, size_t mostBytes) const;

private:
    struct Archive;
    explicit Zip(std::unique_ptr<Archive> archive);
    std::unique_ptr<Archive> _archive;
};

}  // namespace platform
