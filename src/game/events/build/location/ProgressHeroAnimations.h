#pragma once
#include "game/kit/views/QuickView.h"

namespace game {

/// The last present waits at the end of the bar. It rests, hops, and in the end flies off.
class ProgressHeroAnimations : public QuickView {
public:
    void react();
    void onTapped();
    void flyOff();

private:
    void build() override;
    void play(MovieName name, Play play, const Callback<Object*>& onEnd = {});
    void change(MovieName name, const Callback<Object*>& onEnd);
    void rest();

    Ref<Movie> _movie;
    Weak<Tween> _change;
    bool _canHop = true;
};

}  // namespace game
