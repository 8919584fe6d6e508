#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// The music of a house, in place of the game's own, as long as its owner stands.
class HouseMusic : public Controller {
public:
    HouseMusic(std::string house, double fade) : _house(std::move(house)), _fade(fade) {}

    void destroy() override;

private:
    void build() override;

    const std::string _house;
    const double _fade;  // seconds
    std::string _file;   // a new version of its bundle has another
};

}  // namespace game
