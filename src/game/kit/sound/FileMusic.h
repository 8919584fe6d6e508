#pragma once
#include "game/kit/views/Controller.h"

namespace game {

/// Music that an event has brought along, in place of the game's own, as long as its owner stands.
class FileMusic : public Controller {
public:
    /// The fade in seconds.
    FileMusic(std::string file, double fade) : _file(std::move(file)), _fade(fade) {}

    void destroy() override;

private:
    void build() override;

    const std::string _file;
    const double _fade;
};

}  // namespace game
