/*
 * Brings up one row of a gallery in fresh games and collects what is wrong with it as lines of
 * text. visitGallery picks the way: a saved picture, one quick visit, or the full round of
 * galleryFaults. The full round proofreads each language, and in English also notes where
 * everything stands and what outlives the screen. A second English visit at scale factor 2 is then
 * compared with the first at 4, and a long phone comes last. Helpers append to a shared list of
 * faults, so one run reports them all.
 */
#include "tests/support/Gallery.h"

#include <fstream>

#include "engine/gfx/TextureMemory.h"
#include "engine/ui/BannerOverlay.h"
#include "game/app/Application.h"
#include "game/kit/device/DeviceAdapt.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/screens/Screen.h"
#include "game/kit/screens/ScreenNames.h"
#include "game/kit/texts/LanguageData.h"
#include "game/mobile/RemoteSettings.h"
#include "game/mobile/ads/AdManager.h"
#include "tests/support/Proofreader.h"
#include "tests/support/Settings.h"

namespace game {

namespace {

using Faults = std::vector<std::string>;

/// Each language has a screen of its own, so that all are tried, and it takes no longer.
struct Visit {
    const char *language, *device;
    bool hasBanner = true;
};
constexpr Visit VISITS[] = {{"en", "phone"},       {"de", "phone"},       {"fr", "short phone"},
                            {"es", "wide phone"},  {"pt", "tablet"},      {"it", "short phone", false},
                            {"nl", "small phone"}, {"uk", "phone", false}};
// A new language without a visit of its own stops the build here.
static_assert(std::size(VISITS) == LANGUAGE_COUNT);

struct Placed {
    std::string what;
    Rectangle bounds;
};

/// Without a scale factor the screen chooses it.
void beginVisit(TestGame& game, const std::string& language, std::optional<int> scaleFactor = {}) {
    // Languages must be set before the launch, and a scale factor between the launch and the first
    // screen.
    game.device.device->change().languages = {language};
    game.launch();
    if (scaleFactor) game.play([&] { DeviceAdapt::setScaleFactor(*scaleFactor); });  // nothing is loaded yet
    game.waitForFirstScreen();
    game.settle();
}

void removeBanner(TestGame& game) {
    game.play([] {
        RemoteSettings::instance().bannerAds = false;
        app()->ads->onBannerSwitched();
    });
}

void bringUp(TestGame& game, const GalleryRow& row) {
    game.playThrough([&] { row(game); });
    game.wait(player::Player::FRAME);
}

std::vector<Placed> placesOfAllShown() {
    std::vector<Placed> places;
    player::visitVisible(global<Display>()->stage(), 0, [&](Node* node, int) {
        if (!dynamic_cast<Group*>(node)) places.push_back({player::describe(node), node->bounds(nullptr)});
    });
    return places;
}

// Less than half a unit apart counts as the same: 10 and 10.4 agree, 10 and 10.5 do not.
bool isSamePlace(const Placed& one, const Placed& other) {
    constexpr double UNSEEN = 0.5;
    const Rectangle &a = one.bounds, &b = other.bounds;
    return one.what == other.what && std::abs(a.x - b.x) < UNSEEN && std::abs(a.y - b.y) < UNSEEN &&
           std::abs(a.width - b.width) < UNSEEN && std::abs(a.height - b.height) < UNSEEN;
}

/// Only the first difference: the others mostly follow from it.
void comparePlaces(const std::vector<Placed>& large, const std::vector<Placed>& small, Faults& faults) {
    // Both lists follow the order of the stage, so they are compared pair by pair. If one has 12
    // nodes and the other only the first 11 of them, the shorter is at its end and is told as
    // "nothing".
    const auto [inLarge, inSmall] = std::ranges::mismatch(large, small, isSamePlace);
    if (inLarge == large.end() && inSmall == small.end()) return;
    const auto tell = [](auto place, auto end) {
        return place == end ? "nothing" : join(place->what, " at ", describeArea(place->bounds));
    };
    faults.push_back(join("Scale factor 4 has ", tell(inLarge, large.end()), ", where 2 has ",
                          tell(inSmall, small.end())));
}

using Watched = std::vector<Weak<Node>>;

// Weak references let nodes die as usual; one that is gone later reads as null.
void watch(Node* node, Watched& nodes) {
    nodes.emplace_back(node);
    if (const auto* group = dynamic_cast<Group*>(node))
        for (int i = 0; i < group->childCount(); ++i) watch(group->childAt(i), nodes);
}

Watched watchStage() {
    Watched nodes;
    watch(global<Display>()->stage(), nodes);
    return nodes;
}

/// The layers, and what else stood on the stage from the start, may stay there.
void findSurvivors(TestGame& game, const Watched& atStart, const Watched& shown, Faults& faults) {
    constexpr double LAST_WORDS = 1;  // seconds
    game.show<Screen>(ScreenNames::EMPTY);
    game.wait(LAST_WORDS);
    const auto isAmong = [](const Watched& nodes, const Node* node) {
        return node && std::ranges::any_of(nodes, [&](const Weak<Node>& one) { return one.get() == node; });
    };
    // A node from the start that is alive but off the stage has no such excuse and counts as a
    // survivor.
    const auto mayStay = [&](const Node* node) { return node->stage() && isAmong(atStart, node); };
    for (const Weak<Node>& watched : shown) {
        const Node* node = watched.get();
        if (!node || mayStay(node)) continue;
        // Only the top of a surviving branch is told: a panel left with three labels gives one
        // fault, not four. A child of a layer that may stay is told itself.
        const bool isPartOfSurvivor = isAmong(shown, node->parent()) && !mayStay(node->parent());
        if (isPartOfSurvivor) continue;
        const std::string view = node->view() ? join(" of ", node->view()->className()) : "";
        faults.push_back(join(player::describe(node), view, " outlives its screen"));
    }
}

void proofread(TestGame& game, std::string_view language, Faults& faults) {
    for (const std::string& fault : game->inGame(proofreadStage))
        faults.push_back(join("In ", language, " ", fault));
}

/// Where most is different: a long screen, and no banner that keeps its foot free.
void visitLongPhone(const GalleryRow& row, Faults& faults) {
    TestGame game;
    game.useDevice("long phone");
    beginVisit(game, "de");
    removeBanner(game);
    bringUp(game, row);
    proofread(game, "de on a long phone without adverts", faults);
}

/// Tests have no adverts, but a picture must show what the banner would cover.
std::string pictureWithBanner() {
    const bool hasBanner = app()->ads->isBottomAds && RemoteSettings::instance().bannerAds;
    const platform::Job banner = hasBanner ? BannerOverlay::show(false) : platform::Job();
    if (hasBanner) {  // phones lay it above the strip of their gestures
        // The banner was added to the overlay last, so it is the last child.
        Node* advert = global<Display>()->overlay()->childAt(global<Display>()->overlay()->childCount() - 1);
        advert->setY(advert->y() - DeviceInfo::safeZoneBottom());
    }
    return encodePng(global<Display>()->picture());
}

void savePicture(const GalleryRow& row, const std::string& file) {
    TestGame game;
    game.useDevice(setting("GALLERY_DEVICE", "phone"));
    game.useGpu();
    beginVisit(game, setting("GALLERY_LANGUAGE", "en"));
    bringUp(game, row);
    game.play([&] { std::ofstream(file, std::ios::binary) << pictureWithBanner(); });
}

/// For sanitizers: whatever the language and the screen, a row's code and its end are the same.
void visitOnce(const GalleryRow& row) {
    TestGame game;
    beginVisit(game, "en");
    // Taken before the row comes up, or the row's own nodes would pass for part of the stage.
    const Watched atStart = game->inGame(watchStage);
    bringUp(game, row);
    Faults faults;
    findSurvivors(game, atStart, game->inGame(watchStage), faults);
    for (const std::string& fault : faults) ADD_FAILURE() << fault;
}

}  // namespace

std::vector<std::string> galleryFaults(const GalleryRow& row, std::string_view only) {
    Faults faults;
    std::vector<Placed> large;
    for (const auto& [name, device, hasBanner] : VISITS) {
        const std::string language = name;
        // English is visited whatever was asked for, because the places and survivors come from
        // it. Asking for "de" thus makes two visits here and the two further down.
        if (language != "en" && !only.empty() && language != only) continue;
        TestGame game;
        game.useDevice(device);
        beginVisit(game, language, 4);
        if (!hasBanner) removeBanner(game);
        const Watched atStart = game->inGame(watchStage);
        bringUp(game, row);
        proofread(game, language, faults);
        if (const double held = textureMemory(); held > MOST_TEXTURES)
            faults.push_back(join("In ", language, " it holds ", std::round(held), " MiB of textures"));
        if (language != "en") continue;  // places and leaks are the same in all
        // Places are read before findSurvivors, which leaves the screen.
        large = game->inGame(placesOfAllShown);
        findSurvivors(game, atStart, game->inGame(watchStage), faults);
    }
    TestGame game;
    // The first visit has to be the English one with its banner: this game must differ from it in
    // the scale factor alone, or the places would differ for other reasons.
    game.useDevice(VISITS[0].device);
    beginVisit(game, "en", 2);
    bringUp(game, row);
    comparePlaces(large, game->inGame(placesOfAllShown), faults);
    visitLongPhone(row, faults);
    return faults;
}

void visitGallery(std::string_view gallery, std::string_view name, const GalleryRow& row) {
    // A picture goes before all else and checks nothing. The row "Coins" of "ShopGallery" becomes
    // Shop-Coins.png in that folder.
    if (const std::string folder = setting("GALLERY_OUT"); !folder.empty())
        return savePicture(row, join(folder, "/", replaceAll(gallery, "Gallery", ""), "-", name, ".png"));
    std::string lines;
    if (!setting("GALLERY_ONCE").empty()) return visitOnce(row);
    // An empty setting means all languages. The faults are joined into a single failure, one to a
    // line.
    for (const std::string& fault : galleryFaults(row, setting("GALLERY_LANGUAGE")))
        lines += join("\n", fault);
    if (!lines.empty()) ADD_FAILURE() << lines;
}

}  // namespace game
