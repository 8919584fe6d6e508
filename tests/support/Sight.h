#pragma once
#include <map>
#include <set>
#include <string>

#include "core/Text.h"
#include "engine/scene/Mesh.h"
#include "engine/scene/Stage.h"
#include "engine/text/TextField.h"
#include "game/app/Application.h"
#include "game/kit/dialogs/Dialog.h"
#include "game/kit/screens/ScreenManager.h"
#include "tests/support/TestGame.h"

/// What a player sees of a screen or a dialog, in one line from the back to the front: its words, and those
/// pictures and movies that tell him something.
///     EXPECT_EQ(sightOf(dialog->content(), {{"icon_ok", "done"}, {"icon_skip_level", "skip"}}),
///               "done | done | 3 | skip | 4 | 5");
namespace game {

/// Names of pictures and movies, or whole texts, and what the test calls them. What is called "" is left out
/// with all that it holds; a grey or hazy one is "pale".
using Signs = std::map<std::string, std::string>;

namespace sight {

/// Some of it lies on the screen, and isn't faded out or shrunk to nothing.
inline bool isSeen(const Node* node) {
    if (!node->isDrawn() || node->scaleX() == 0 || !node->stage()) return false;
    const Rectangle part = node->bounds(nullptr).clippedTo(node->stage()->area());
    return part.width > 0 && part.height > 0;
}

inline std::string textOf(const Node* node) {
    const auto* field = dynamic_cast<const TextField*>(node);
    return field ? field->text() : "";
}

inline std::string pictureOf(const Node* node) {
    const auto* mesh = dynamic_cast<const engine::Mesh*>(node);
    return mesh && mesh->texture() ? mesh->texture()->name() : "";
}

inline const std::string* signOf(const Node* node, const Signs& signs) {
    for (const std::string& name : {textOf(node), node->name(), pictureOf(node)})
        if (const auto sign = signs.find(name); sign != signs.end()) return &sign->second;
    return nullptr;
}

inline void gather(const Node* node, const Signs& signs, std::vector<std::string>& seen,
                   bool isPale = false) {
    const std::string* sign = signOf(node, signs);
    if (!isSeen(node) || (sign && sign->empty())) return;
    isPale |= node->filter() && *node->filter() != ColorMatrix();
    if (sign)
        seen.push_back((isPale ? "pale " : "") + *sign);
    else if (!textOf(node).empty())
        seen.push_back(textOf(node));
    std::string last;
    for (const Node* child : node->children()) {
        const std::string text = textOf(child);
        const bool isShadowed = !text.empty() && text == last;
        if (!isShadowed) gather(child, signs, seen, isPale);
        last = text;
    }
}

}  // namespace sight

inline std::string sightOf(const Node* node, const Signs& signs = {}) {
    std::vector<std::string> seen;
    sight::gather(node, signs, seen);
    std::string line;
    for (const std::string& part : seen) line += (line.empty() ? "" : " | ") + part;
    return line;
}

/// All that is drawn, by its names in their alphabet; words stand in quotes, and a movie is one name,
/// whatever it is just doing. What one sees after an act has to be what one finds when one comes back:
///     const auto after = inventoryOf(currentPlace()->content());
///     game.show<TravelEventScreen>(stay);
///     EXPECT_EQ(inventoryOf(currentPlace()->content()), after);
inline std::multiset<std::string> inventoryOf(const Node* node) {
    std::multiset<std::string> all;
    if (!sight::isSeen(node)) return all;
    if (const std::string text = sight::textOf(node); !text.empty()) all.insert(join('"', text, '"'));
    if (const std::string picture = sight::pictureOf(node); !picture.empty()) all.insert(picture);
    for (const Node* child : node->children()) all.merge(inventoryOf(child));
    const bool isMovie = dynamic_cast<const Movie*>(node);
    if (isMovie && !all.empty()) return {node->name()};
    return all;
}

/// The pictures and movies that it is made of, each once, but for those of which all buttons are made.
inline std::string picturesOf(const Node* node) {
    const auto all = inventoryOf(node);
    std::string line;
    for (const std::string& name : std::set(all.begin(), all.end())) {
        const auto isOneOf = [&](std::string_view kind) { return name.starts_with(kind); };
        const bool isCommon = isOneOf("\"") || isOneOf("btn_") || isOneOf("blik_") || isOneOf("blackBack");
        if (!isCommon) line += (line.empty() ? "" : " ") + name;
    }
    return line;
}

/// The dialog that lies above the others.
inline const Node* topDialog() { return app()->screenManager->currentScreen->dialogs().back()->content(); }

/// What the phone says under that number.
inline std::string reminderText(TestGame& game, int id) {
    const auto& notes = game.device.notifications->notes();
    const auto note = std::ranges::find(notes, id, [](const auto& one) { return one.id; });
    return note == notes.end() ? "" : note->text;
}

/// What plays in the background: one piece, unless something is wrong.
inline std::vector<std::string> musicHeard(TestGame& game) {
    std::vector<std::string> files;
    for (const auto& player : game.device.audio->musicPlayers)
        if (!player->file.empty()) files.push_back(player->file);
    return files;
}

}  // namespace game
