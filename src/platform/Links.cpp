#include "core/Text.h"
#include "platform/Business.h"
#include "platform/Http.h"

namespace platform {

namespace {

constexpr std::string_view SCHEMES[] = {"https://", "mailto:", "market://"};

/// What may stand in an address; anything else has to be written as "%20".
bool isAddressSign(char sign) {
    constexpr std::string_view OTHERS = "\"<>\\^`{|}";
    return sign > ' ' && sign <= '~' && OTHERS.find(sign) == OTHERS.npos;
}

std::string encodeLines(std::string_view text) {
    return core::replaceAll(encodeForUrl(core::replaceAll(text, "\r", "")), "%0A", "%0D%0A");
}

}  // namespace

bool isSafeLink(std::string_view url) {
    const auto isScheme = [url](std::string_view scheme) { return url.starts_with(scheme) && url != scheme; };
    return std::ranges::any_of(SCHEMES, isScheme) && std::ranges::all_of(url, isAddressSign);
}

std::string mailUrl(std::string_view to, std::string_view subject, std::string_view body) {
    constexpr std::string_view SIGNS = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789.+-_@";
    const std::string_view receiver = to.substr(0, to.find_first_not_of(SIGNS));
    // A line that ends would begin the next header.
    const std::string title = core::replaceAll(core::replaceAll(subject, "\r", " "), "\n", " ");
    return core::join("mailto:", receiver, "?subject=", encodeForUrl(title), "&body=", encodeLines(body));
}

}  // namespace platform
