/*
 * Loads shared assets in two rounds through one `AssetManager` and puts the results into `app()`.
 * `build` starts the first round, which ends in `loadedEvent` once the gate library could be
 * built; the second starts with the first `loadUI` and ends in `loadedUIEvent`. Each round has its
 * own retries. The static methods set and clear the board's atlas, library and fonts, and rely on
 * the font descriptions from the first round.
 */
#include "game/kit/resources/CommonLoad.h"

#include "engine/text/Font.h"
#include "frondel/LibraryFrondel.h"
#include "game/app/Application.h"
#include "game/kit/resources/LoadReports.h"
#include "game/kit/resources/ResourceManager.h"
#include "game/kit/resources/ResourceMapper.h"
#include "game/kit/texts/TextUtil.h"
#include "platform/Time.h"

namespace game {

namespace {

// In the worst case without an error, `onLoaded` runs 6 times: after the first load, in 3 tests
// 300 ms apart, and after each of 2 more loads, which get no tests of their own.
constexpr int TESTS = 3, LOADS = 2;      // besides the first ones
constexpr double UNTIL_NEXT_TEST = 300;  // milliseconds

void warn(const std::string& message, std::string_view method) {
    reportLoadWarning(message, join("CommonLoad.", method));
}

/// Nothing while its description or its atlas is missing.
Ref<LibraryFrondel> buildLibrary(const AssetManager& assets, std::string_view name) {
    // The callback fills this local by reference, so the loader has to call it before
    // `loadLibrary` returns.
    Ref<LibraryFrondel> built;
    const Value* description = assets.object(name);
    if (description && assets.atlas(name))
        LibraryLoaderSeparetly::loadLibrary(
            description, assets.atlas(name),
            always([&](Object*, const Ref<LibraryFrondel>& library) { built = library; }));
    return built;
}

/// Its sheet and description are called like itself. Descriptions come with the first load.
void registerFont(std::string_view name, const Atlas* atlas) {
    Texture* sheet = atlas ? atlas->texture(name) : nullptr;
    const XmlElement* description = app()->commonAssets->xml(name);
    if (sheet && description) singleton<FontRegistry>()->add(name, make<BitmapFont>(sheet, *description));
}

}  // namespace

void CommonLoad::build() {
    _assets = make<AssetManager>();
    app()->commonAssets = _assets;
    _testsLeft = TESTS;
    _loadsLeft = _interfaceLoadsLeft = LOADS;
    load();
}

void CommonLoad::enqueue(std::string_view path) {
    const std::string place = ResourceManager::atScale(path);
    // A missing file is warned about and left out, so the others can still load.
    if (AssetManager::isThere(place))
        _assets->enqueue(place);
    else
        warn(join("No have file: ", place), "loadOneResource");
}

void CommonLoad::onError(const AssetManager::Problem& problem) {
    warn(join("CommonLoad; Error resources loading: ", problem.text, "; Assets:", problem.file), "onError");
    // Ends the retries of the first round: should the gate library be missing then,
    // `retryOrGiveUp` only warns. `_interfaceLoadsLeft` stays, so the interface can still be
    // loaded again.
    _testsLeft = _loadsLeft = 0;
}

// ---- the curtain and the texts

void CommonLoad::load() {
    for (const char* path :
         {"assets/{0}x/gate", "assets/gate/gate.json", "assets/localization.xml", "assets/fonts"})
        enqueue(path);
    _assets->load(on<&CommonLoad::onLoaded>(this), on<&CommonLoad::onError>(this));
}

void CommonLoad::onLoaded() {
    app()->gateAtlas = _assets->atlas("gate");
    app()->gateLib = buildLibrary(*_assets, "gate");
    if (app()->gateLib)
        loadedEvent.dispatch();
    else
        retryOrGiveUp();
}

void CommonLoad::retryOrGiveUp() {
    if (_testsLeft > 0) {
        --_testsLeft;
        _nextTest = global<platform::Time>()->after(UNTIL_NEXT_TEST, on<&CommonLoad::onLoaded>(this));
    } else if (_loadsLeft > 0) {
        --_loadsLeft;
        load();
    } else {
        warn(join("Gate atlas null - (", !_assets->atlas("gate"), ") gate JSON null - (",
                  !_assets->object("gate"), ")"),
             "onComplete - failed load resources");
    }
}

// ---- the interface

void CommonLoad::loadUI(Callback<> onLoaded) {
    // Added before the check below, so that a caller who comes late is reached by that dispatch.
    // Lasting listeners of `loadedUIEvent` hear it again each time.
    if (onLoaded) loadedUIEvent.listenOnce(on(this, [onLoaded] { onLoaded(); }));
    if (_isUILoaded) return loadedUIEvent.dispatch();
    if (!std::exchange(_isUILoading, true)) loadInterface();
}

void CommonLoad::whenUIIsLoaded(Callback<> action) {
    if (app()->commonLoad)
        app()->commonLoad->loadUI(std::move(action));
    else
        action();
}

void CommonLoad::loadInterface() {
    for (const std::string& name : {ResourceMapper::UI, ResourceMapper::UI_2}) {
        enqueue(*ResourceMapper::getAtlasPathByName(name));
        enqueue(*ResourceMapper::getFrondelPathByName(name));
    }
    _assets->load(on<&CommonLoad::onInterfaceLoaded>(this), on<&CommonLoad::onError>(this));
}

void CommonLoad::onInterfaceLoaded() {
    app()->uiAtlas = _assets->atlas(ResourceMapper::UI);
    app()->ui2Atlas = _assets->atlas(ResourceMapper::UI_2);
    app()->uiLib = buildLibrary(*_assets, ResourceMapper::UI);
    app()->ui2Lib = buildLibrary(*_assets, ResourceMapper::UI_2);
    if (!app()->uiLib || !app()->ui2Lib) {
        // Counts 2, 1, 0: the first two failures load again, the third goes on with what there is.
        if (_interfaceLoadsLeft-- > 0) return loadInterface();
        // All ways out of the menu lead through here, so the game goes on with what there is.
        warn("The interface is incomplete", "onUIComplete - failed load resources");
    }
    registerFont(TextUtil::DU_DUD, app()->uiAtlas);
    registerFont(TextUtil::BIG_DIGITS, app()->uiAtlas);
    // Set before the dispatch, so a listener that calls `loadUI` is answered at once instead of
    // waiting for an event that has passed.
    _isUILoaded = true;
    loadedUIEvent.dispatch();
}

// ---- the board and fonts

void CommonLoad::assignCommonAtlas() {
    // The atlas comes first, because `initFonts` takes the sheets from it.
    app()->commonAtlas = assets()->atlas(ResourceMapper::COMMON);
    app()->gameLib = app()->resourceManager->getFrondelLibrary(ResourceMapper::COMMON_LIB);
    initFonts();
}

void CommonLoad::initFonts() {
    registerFont(TextUtil::SCORE, app()->commonAtlas);
    registerFont(TextUtil::GAMEPLAY, app()->commonAtlas);
}

void CommonLoad::releaseCommonAtlas() {
    app()->commonAtlas = nullptr;
    app()->gameLib = nullptr;
    // Their sheets are textures of the atlas that is let go here.
    for (const std::string_view font : {TextUtil::SCORE, TextUtil::GAMEPLAY})
        singleton<FontRegistry>()->remove(font);
}

}  // namespace game
