/*
 * Escapes single pieces for an address, and strips whole addresses of query, fragment and login
 * for logs.
 */
#include "platform/Http.h"

#include "core/TypeName.h"

namespace platform {

std::string encodeForUrl(std::string_view piece) {
    constexpr char DIGITS[] = "0123456789ABCDEF";
    const bool isWayOut = piece == "." || piece == "..";  // as a folder's name
    std::string text;
    for (const char sign : piece) {
        if (core::names::isWordSign(sign) || sign == '-' || sign == '~' || (sign == '.' && !isWayOut)) {
            text += sign;
        } else {
            // A plain char can be negative and would index outside DIGITS; byte 195 gives 12 and
            // 3, so "%C3".
            const auto byte = static_cast<unsigned char>(sign);
            text += {'%', DIGITS[byte / 16], DIGITS[byte % 16]};
        }
    }
    return text;
}

std::string withoutQuery(std::string_view url) {
    url = url.substr(0, url.find_first_of("?#"));
    const size_t scheme = url.find("//");
    if (scheme == std::string_view::npos) return std::string(url);
    const std::string_view host = url.substr(scheme + 2, url.find('/', scheme + 2) - scheme - 2);
    // The last "@" counts, so a login that holds one goes whole: "a:b@c@host" loses 6 signs.
    const size_t login = host.rfind('@') + 1;  // 0 without one
    return std::string(url.substr(0, scheme + 2)).append(url.substr(scheme + 2 + login));
}

}  // namespace platform
