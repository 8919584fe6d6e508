#pragma once
// Waits for a phone: only there are other games to show.
#include <map>
#include <vector>

#include "engine/gfx/Bitmap.h"
#include "game/app/Singleton.h"

namespace game {

/// Our other games, as the remote settings name them: a small and a large picture of each, which are kept for
/// a week, and the way to their pages in the store.
class CrossPromotion : public Singleton {
public:
    static CrossPromotion* getInstance() { return singleton<CrossPromotion>(); }

    /// Two lists in the same order. It fetches the pictures that it doesn't have yet.
    void setGames(const std::vector<std::string>& names, const std::vector<std::string>& storeIds);

    /// Picks a game, one with a picture if there is any. Both count a look at it.
    const Bitmap* getPromoImage();
    /// The large picture of the game that was picked.
    const Bitmap* getPromoInterstitial();
    void openPromoGame() const;
    static void showAppInStore(std::string_view storeId);

    const std::string& sPromoGame() const { return _picked.name; }

private:
    struct Game {
        std::string name, storeId;
    };
    using Pictures = std::map<std::string, Bitmap>;

    void loadSmallPicture(const std::string& name);
    void loadLargePicture(const std::string& name);
    void load(Pictures& pictures, const std::string& name, const std::string& file, const std::string& path);
    const Bitmap* look(const Pictures& pictures) const;

    std::vector<Game> _games;
    Game _picked;
    Pictures _small, _large;
};

}  // namespace game
