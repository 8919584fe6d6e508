#pragma once
#include "game/events/collection/CollectionFeatureManager.h"
#include "game/events/collection/album/CollectionResourceManager.h"
#include "game/events/collection/dialogs/CollectionSetItemView.h"
#include "game/kit/resources/SharedArt.h"
#include "game/rewards/effect/RewardStep.h"

namespace game {

/// What the collection adds to the showing of a reward. It may end at any moment, since all that is shown was
/// given before. Its pictures are on their way from the start, so that they are there when its turn comes.
class CollectionRewardStep : public RewardStep {
protected:
    template <typename... Sets>
    explicit CollectionRewardStep(Sets... sets)
        : _sets{art()->giftsSet(), art()->itemsSet(), std::move(sets)...} {}

    static CollectionFeatureManager* collection() { return CollectionFeatureManager::getInstance(); }
    static CollectionResourceManager* art() { return CollectionResourceManager::getInstance(); }
    virtual void begin() = 0;
    /// Its pictures can't be read: it gives what it has to, and shows nothing.
    virtual void giveUnseen() {}

    LibraryFrondel* lights() const { return _art[0]->library(); }
    ItemArt itemArt() const { return {_art[0]->atlas(), _art[0]->library(), _art[1]->atlas()}; }
    /// In place of the one before.
    void setTitle(std::string_view text);
    Movie* addMovie(MovieName name, Point place, bool isEndless = true);

    void build() override;

private:
    void onStart() final;
    void onArtFailed();
    /// Before anybody hears of it: the map may go on at once.
    void onCompleted() override;

    std::vector<ResourceLoadLibrary> _sets;
    std::vector<Ref<SharedArt>> _art;
    Ref<OwnedHold> _showing;
};

}  // namespace game
