#pragma once
#include <span>
#include <string_view>

namespace game {

/// Something that both the device and the player's record count, and where: a row of the one table.
struct PurseKind {
    std::string_view name;  // the bonus
    std::string_view column, member = {}, formerly = {};
    int atFirst = 0;
    int (*count)() = nullptr;
    void (*set)(int count) = nullptr;
};

std::span<const PurseKind> purseKinds();

}  // namespace game
