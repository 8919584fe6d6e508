#pragma once
#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/app/Framework.h"
#include "tools/player/Player.h"

namespace game {

/// All that a player sees of a part of the screen, from the back to the front: words, pictures and movies,
/// and the names of what he can tap.
///     [buy], btn_green, "0.99 $"
inline std::string wholeLookOf(Node* part) {
    std::vector<std::string> seen;
    const auto look = [&](const auto& self, Node* node) -> void {
        if (!node->isVisible() || node->alpha() == 0) return;
        const bool isMovie = node->className().find("Movie") != std::string_view::npos;
        const auto* words = dynamic_cast<const TextField*>(node);
        const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
        std::string what;
        if (words)
            what = join('"', words->text(), '"');
        else if (isMovie)
            what = node->name();
        else if (mesh && mesh->texture())
            what = mesh->texture()->name();
        else if (node->touched().isListened() && !node->name().empty())
            what = join('[', node->name(), ']');
        const bool isShadow = words && !seen.empty() && seen.back() == what;
        if (!what.empty() && !isShadow) seen.push_back(what);
        if (isMovie) return;
        for (Node* child : node->children()) self(self, child);
    };
    look(look, part);
    std::string all;
    for (const std::string& what : seen) all += (all.empty() ? "" : ", ") + what;
    return all;
}

/// By its name or its picture, on the whole screen. Nothing when there is none.
inline Node* partCalled(std::string_view name) {
    Node* found = nullptr;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
        if (node->name() == name || (mesh && mesh->texture() && mesh->texture()->name() == name))
            found = node;
    });
    return found;
}

}  // namespace game
