#pragma once
#include <string>
#include <string_view>

namespace game {

class StringsUtil {
public:
    /// Puts a text on one line; the first double blank that comes of it is made a single one.
    static std::string removeLineBreaks(std::string_view string, std::string_view changeTo = " ");
};

}  // namespace game
