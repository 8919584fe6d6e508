#pragma once
#include "core/Callback.h"
#include "game/app/Framework.h"

namespace game {

/// Loads single pictures from our server's files.
class ParseStaticsLoader {
public:
    /// Only the first address counts.
    static void init(const std::string& serverURL);

    /// The picture at server + path + name + extension, "travel/2x/" "paris" ".png". One of the two is
    /// called, once.
    static void loadImage(const std::string& path, const std::string& name, const std::string& extension,
                          Callback<Texture*> onComplete, Callback<> onError = {});
    static void eraseTexture(std::string_view name);
};

}  // namespace game
