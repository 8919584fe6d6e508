#pragma once
#include <regex>

#include "engine/Display.h"
#include "engine/scene/Mesh.h"
#include "engine/text/TextField.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "tools/player/Player.h"

namespace game {

/// What a player reads and sees in a part of the screen, from the back to the front: all words, and in
/// brackets the pictures and movies whose names contain one of the marks. Before what is pale stands "~". A
/// countdown lacks its seconds.
///     "Leagues | [bronze_prize_step1] | You are here: Bronze league | Continue | Bronze | ~Silver"
inline std::string seen(Node* part, const std::vector<std::string_view>& marks = {}) {
    static const std::regex SECONDS("^(\\d+(:\\d\\d)?):\\d\\d$");
    std::string all;
    const Node* done = nullptr;  // all that is inside is told, or unseen
    struct Label {
        std::string text;
        Point middle;
        bool isShadowOf(const Label& other) const {
            constexpr double FAR = 20;
            return text == other.text && std::abs(middle.x - other.middle.x) < FAR &&
                   std::abs(middle.y - other.middle.y) < FAR;
        }
    } last;
    const auto isPale = [part](const Node* node) {
        while (node && !node->filter()) node = node == part ? nullptr : node->parent();
        return node != nullptr;
    };
    const auto tell = [&](const Node* node, const std::string& what) {
        all += join(all.empty() ? "" : " | ", isPale(node) ? "~" : "", what);
    };
    player::visitVisible(part, 0, [&](Node* node, int) {
        if (done && done->contains(node)) return;
        if (node->alpha() == 0) {
            done = node;
            return;
        }
        if (const auto* field = dynamic_cast<const TextField*>(node)) {
            const Rectangle area = field->bounds(nullptr);
            const Label label{field->text(), {area.x + area.width / 2, area.y + area.height / 2}};
            if (!label.text.empty() && !label.isShadowOf(std::exchange(last, label)))
                tell(node, std::regex_replace(label.text, SECONDS, "$1"));
            return;
        }
        const auto* mesh = dynamic_cast<const Mesh*>(node);
        const bool isPicture = node->name().empty() && mesh && mesh->texture();
        const std::string name(isPicture ? mesh->texture()->name() : node->name());
        const auto isIn = [&](std::string_view mark) { return name.find(mark) != name.npos; };
        if (std::ranges::none_of(marks, isIn)) return;
        tell(node, join("[", name, "]"));
        done = node;
    });
    return all;
}

/// What is to be seen with that name, or nothing.
inline Node* nodeCalled(std::string_view name) {
    Node* found = nullptr;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        if (node->name() == name) found = node;
    });
    return found;
}

/// What a bubble with gifts or words says, while one is open.
inline std::string seenInBubble() {
    const Node* face = nodeCalled("bubble");
    return face ? seen(face->parent()) : "";
}

/// What is seen in the dialog that lies above all others.
inline std::string seenInDialog(const std::vector<std::string_view>& marks = {}) {
    const auto& dialogs = app()->screenManager->currentScreen->dialogs();
    return dialogs.empty() ? "" : seen(dialogs.back()->content(), marks);
}

}  // namespace game
