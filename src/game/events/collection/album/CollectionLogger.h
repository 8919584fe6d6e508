#pragma once
#include <string>
#include <string_view>

namespace game {

/// An item that was given, for the logs.
struct DroppedItem {
    int order = 0, setOrder = 0, rarity = 0;
    int amount = 0;  // how often the player has it by now
    std::string id = {};

    bool isDouble() const { return amount > 1; }
};

/// What the studio hears of the collection.
struct CollectionLogger {
    /// Spent on a chest. The items that come out of it are told as its own.
    static void logTokenChanged(int crowns, size_t chestIndex);
    static void logSetCompleted(int setOrder);
    static void logCollectionCompleted();
    /// Each item has a row on the server, with where it came from.
    static void logCollectionEvent(const DroppedItem& item, std::string_view location);
    static void logDialogShowing(std::string_view dialogName);
};

}  // namespace game
