#include "game/names/ArtName.h"

#include <set>
#include <string>

namespace game {

std::string_view lasting(std::string_view text) {
    static std::set<std::string, std::less<>> texts;
    const auto known = texts.find(text);
    return known != texts.end() ? *known : *texts.emplace(text).first;
}

}  // namespace game
