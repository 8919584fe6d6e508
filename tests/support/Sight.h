#pragma once
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/scene/Node.h"
#include "tests/support/TestGame.h"

/// What a player sees of a screen, a dialog or an icon, in one line from the back to the front: its words,
/// and those pictures, movies and buttons that tell him something.
///     EXPECT_EQ(sightOf(topDialog(), {{"icon_ok", "done"}, "chest"}),
///               "Leagues | done | 3 | [chest_gold] | pale 4 | Continue");
/// A countdown of hours lacks its seconds, and what is grey or hazy is "pale".
namespace game {

/// Tells of all whose names contain a part; or of the one with that whole name, picture or text, by what the
/// test calls it. What is called "" is left out with all that it holds.
struct Sign {
    Sign(const char* part) : name(part) {}
    Sign(std::string whole, std::string called) : name(std::move(whole)), called(std::move(called)) {}

    std::string name;
    std::optional<std::string> called;
};
using Signs = std::vector<Sign>;

/// Every picture, movie and button.
inline const Signs ALL{""};

/// Of nothing, nothing is seen.
std::string sightOf(Node* part, const Signs& signs = {});

/// All that is drawn, by its names in their alphabet. What one sees after an act has to be what one finds
/// when one comes back:
///     const auto after = inventoryOf(currentPlace()->content());
///     game.show<TravelEventScreen>(stay);
///     EXPECT_EQ(inventoryOf(currentPlace()->content()), after);
std::multiset<std::string> inventoryOf(Node* part);

/// The pictures and movies that it is made of, each once, but for those of which all buttons are made.
std::string picturesOf(Node* part);

/// The name of the picture that it is itself, if it is one.
std::string pictureOf(const Node* node);

/// On the whole screen, by its name or its picture: the foremost one, or nothing.
Node* partCalled(std::string_view name);

/// On which frame the first movie of this name stands that is seen there; below 0 there is none.
int frameOf(Node* part, std::string_view movie);

/// The dialog that lies above the others, if one is open.
Node* topDialog();

/// A bubble with gifts or words, while one is open.
Node* bubble();

/// What the phone says under that number.
std::string reminderText(TestGame& game, int id);

/// What plays in the background: one piece, unless something is wrong.
std::vector<std::string> musicHeard(TestGame& game);

}  // namespace game
