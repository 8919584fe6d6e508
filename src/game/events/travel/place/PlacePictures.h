#pragma once
#include "game/events/travel/place/Places.h"
#include "game/kit/views/QuickView.h"

namespace game {

/// One of the five things of a place: it sleeps, wakes once, and stays awake. Its foot is its 0 0.
class SleepingPicture : public QuickView {
public:
    SleepingPicture(const Place& place, const PlacePicture& data, bool isAwake)
        : _place(place), _data(data), _isAwake(isAwake) {}

    /// `done` comes once, whatever its movies do.
    void wake(Callback<> done);

private:
    void build() override;
    void draw();
    void drawLamp(int frame);
    void drawLight();
    void move(SampleMovieName motion, Callback<> then);
    void fade(double alpha, Callback<> then);
    void changeColours();
    void end();

    const Place& _place;
    const PlacePicture& _data;
    bool _isAwake;
    Callback<> _done;
    Ref<Group> _behind, _stand;
    Ref<Movie> _picture, _lamp;
};

/// All five, of which the first ones are awake.
class PlacePictures : public QuickView {
public:
    PlacePictures(const Place& place, int awake) : _place(place), _awake(static_cast<size_t>(awake)) {}

    void wakeNext(Callback<> done) { _pictures.at(_awake++)->wake(std::move(done)); }
    /// The pictures of a country are smaller where there is less room above them: on tablets and short
    /// phones.
    static double size();
    /// On the ground, whose height changes with the banner.
    void placeAbove(double panelY);

private:
    void build() override;

    const Place& _place;
    size_t _awake;
    std::array<Ref<SleepingPicture>, 5> _pictures;
};

}  // namespace game
