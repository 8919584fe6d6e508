#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "frondel/Movie.h"
#include "game/app/Framework.h"
#include "tools/player/Player.h"

namespace game {

/// What a player finds in a dialog, an icon or a screen, from the back to the front, so that one line tells
/// how it looks: each of its texts, and the pictures whose names begin like one of these. What has faded or
/// shrunk to nothing isn't seen, and a text's shadow isn't read twice.
///     EXPECT_EQ(seenIn(card, {"icon_check"}), "30 | -60% | $1.99");
inline std::string seenIn(Node* root, const std::vector<std::string_view>& pictures = {}) {
    constexpr double SHADOW = 20;  // so near to its text
    std::string line;
    const TextField* last = nullptr;
    const auto read = [&](const TextField* field) -> std::string {
        const bool isShadowed = last && last->text() == field->text() &&
                                (last->localToGlobal({}) - field->localToGlobal({})).length() < SHADOW;
        last = field;
        return isShadowed ? "" : field->text();
    };
    const auto nameOf = [&](const Node* node) -> std::string {
        const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
        const std::string name = node->name().empty() && mesh && mesh->texture() ? mesh->texture()->name()
                                                                                 : std::string(node->name());
        const auto isMeant = [&](std::string_view picture) { return name.starts_with(picture); };
        return std::ranges::any_of(pictures, isMeant) ? name : "";
    };
    const auto look = [&](const auto& self, Node* node) -> void {
        if (!node->isVisible() || node->alpha() == 0 || node->scaleX() == 0 || node->scaleY() == 0) return;
        const auto* field = dynamic_cast<const TextField*>(node);
        if (const std::string seen = field ? read(field) : nameOf(node); !seen.empty())
            line += (line.empty() ? "" : " | ") + seen;
        for (Node* child : node->children()) self(self, child);
    };
    if (root) look(look, root);
    return line;
}

/// On which frame a movie of this name stands, that is seen there; below 0 there is none.
inline int frameOf(Node* root, std::string_view name) {
    int frame = -1;
    player::visitVisible(root, 0, [&](Node* node, int) {
        const auto* movie = dynamic_cast<const frondel::Movie*>(node);
        if (frame < 0 && movie && movie->name() == name) frame = movie->frame();
    });
    return frame;
}

}  // namespace game
