#pragma once
#include <string>
#include <vector>

#include "engine/gfx/Bitmap.h"

namespace player {

/// Pictures of the screen side by side, small and with captions: many at one glance. It needs a GPU.
class ContactSheet {
public:
    void add(const engine::Bitmap& picture, std::string caption);
    int count() const { return static_cast<int>(_cells.size()); }

    /// There must be a picture at least.
    engine::Bitmap draw() const;

private:
    struct Cell {
        engine::Bitmap picture;
        std::string caption;
    };
    std::vector<Cell> _cells;
};

}  // namespace player
