#pragma once
#include "game/kit/resources/SharedArt.h"
#include "game/kit/views/Controller.h"

namespace game {

/// The sets that a dialog brings with it, for its `prepare`:
///     _art = own(make<DialogArt>(weeklyDealSet));
///     _art->load(draw, on<&AwesomeDealDialog::giveUp>(this));
/// Until they are there no touch gets through, and after half a second the player is shown why.
class DialogArt : public Controller {
public:
    explicit DialogArt(std::vector<ResourceLoadLibrary> sets) : _sets(std::move(sets)) {}
    explicit DialogArt(ResourceLoadLibrary set) : _sets{std::move(set)} {}

    /// One of the two is called, perhaps at once.
    void load(Callback<> onReady, Callback<> onFailed);

    // Of the first set.
    Atlas* atlas() const { return _art.empty() ? nullptr : _art[0]->atlas(); }
    LibraryFrondel* library() const { return _art.empty() ? nullptr : _art[0]->library(); }

    void destroy() override;

private:
    void onChanged();
    bool isAny(SharedArt::State state) const;
    void block();
    void unblock();

    std::vector<ResourceLoadLibrary> _sets;
    std::vector<Ref<SharedArt>> _art;
    Callback<> _onReady, _onFailed;
    Ref<Image> _shield;  // takes the touches
    Ref<DelayedCall> _blocker;
    bool _isBlockerShown = false;
};

}  // namespace game
