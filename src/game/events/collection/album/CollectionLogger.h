#pragma once
#include <string_view>

namespace game {

/// What the studio hears of the collection.
struct CollectionLogger {
    /// Spent on a chest. The items that come out of it are told as its own.
    static void logTokenChanged(int crowns, size_t chestIndex);
    static void logSetCompleted(int setOrder);
    static void logCollectionCompleted();
    static void logDialogShowing(std::string_view dialogName);
};

}  // namespace game
