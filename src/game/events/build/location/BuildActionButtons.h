#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

struct LevelAnswer;

/// What the player can do at the place: mend the next thing, and play for more. When there is nothing more to
/// play for, he takes a photo instead, unless the time is over before all is mended. A button that looks grey
/// still answers, and says why.
class BuildActionButtons : public QuickView {
public:
    struct Acts {
        Callback<> upgrade, play, photo;
    };
    explicit BuildActionButtons(Acts acts) : _acts(std::move(acts)) {}

    /// After all that changes the currency, the things or the levels.
    void refresh();

    // Nothing while there is none.
    Group* upgradeButton() const { return _upgrade; }
    Group* playButton() const { return _play; }
    /// It trembles while it is paid for.
    void trembleUpgrade();

private:
    void build() override;
    Group* add(StaticMovieName back, Node* face, double x, std::string_view name, const Callback<>& act);
    void addUpgrade(double x);
    void addPlay(double x);
    void addPhoto(double x);
    void decoratePlay(const LevelAnswer& answer);

    const Acts _acts;
    Ref<Group> _upgrade, _play, _photo;
};

}  // namespace game
