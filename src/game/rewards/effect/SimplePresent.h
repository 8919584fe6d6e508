#pragma once
#include "game/kit/views/QuickView.h"
#include "game/rewards/BoostersModel.h"

namespace game {

/// How a type of present shows a reward: a row of the table of presents, or of an event's card.
struct PresentLook {
    BoostersModel::PresentType type;
    /// Without one nothing is seen of the present.
    LibraryFrondel* (*library)() = nullptr;
    MovieName open = {}, idle = {}, close = {};
    MovieName burst = {};  // comes a moment after the opening
    bool hasItemsAround = true;
    Point counterOffset = {-42, 108};  // of an item's count, from the item
    double itemScale = 1;

    static PresentLook of(BoostersModel::PresentType type);
};

/// The box, chest or safe of a reward. It opens by itself, and shines until it is closed.
class SimplePresent : public QuickView {
public:
    explicit SimplePresent(PresentLook look) : _look(std::move(look)) {}

    void startCloseAnimation();
    EventSender<> onComplete{this};

protected:
    void build() override;

private:
    void play(MovieName name, Play play, Callback<Object*> onEnd = {});
    void burst();

    const PresentLook _look;
    Ref<Movie> _movie;
};

}  // namespace game
