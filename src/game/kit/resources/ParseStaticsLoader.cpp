/*
 * Loads single images from a server through one `AssetManager` that all calls share, kept with the
 * server's URL in a singleton. `init` has to come first; `loadImage` throws without it.
 */
#include "game/kit/resources/ParseStaticsLoader.h"

#include "engine/assets/AssetManager.h"

namespace game {

namespace {

struct Statics {
    std::string serverURL;
    Ref<AssetManager> assets;  // nothing before `init`
};

}  // namespace

void ParseStaticsLoader::init(const std::string& serverURL) {
    auto* statics = singleton<Statics>();
    // Only the first call counts: a later one changes neither the URL nor the assets.
    if (!statics->assets) *statics = {serverURL, make<AssetManager>()};
}

void ParseStaticsLoader::loadImage(const std::string& path, const std::string& name,
                                   const std::string& extension, Callback<Texture*> onComplete,
                                   Callback<> onError) {
    const auto& [serverURL, assets] = *singleton<Statics>();
    if (!assets) throw Error("tesk: ParseStaticsLoader was not initialized");
    if (!onComplete) throw Error("LOG.R:  tesk: wrong onComplete loadImage parameter");
    // Kept under `name` alone, whatever the path, so `eraseTexture` takes that same name.
    assets->enqueue(join(serverURL, path, name, extension), name);
    // What fails has no texture in the end.
    assets->load(on(assets.get(), [loader = assets.get(), name, onComplete, onError] {
        Texture* texture = loader->texture(name);
        texture ? onComplete(texture) : onError();
    }));
}

void ParseStaticsLoader::eraseTexture(std::string_view name) {
    // Before `init` there is nothing to erase, and this does nothing.
    if (const auto& assets = singleton<Statics>()->assets) assets->removeTexture(name);
}

}  // namespace game
