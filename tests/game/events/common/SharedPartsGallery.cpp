/*
 * Three scenes put an event's shared parts on the screen to be looked at: icons in many states,
 * two prize bars and a dialog of rules. None of them asserts anything. The icons are descriptions
 * that share one picture and are put at named places before the map is shown. BarsDialog builds
 * its bars in fill, sets them to 3 there, and moves them to 7 only when run is called after it has
 * been opened. The art of each scene comes from a BuildArt that lives as long as the test.
 */
#include "game/events/common/HowToPlayDialog.h"
#include "game/events/common/PrizeBar.h"
#include "game/kit/dialogs/FrondelDialog.h"
#include "game/kit/tools/TimeUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/levelMap.h"
#include "game/profile/names/ui.h"
#include "tests/game/events/common/BuildArt.h"
#include "tests/game/events/common/MadeUpIcon.h"
#include "tests/support/Gallery.h"

namespace game {
namespace {

/// Lamps in a row, of which each goes on when it is reached.
std::function<void(double)> light(const std::vector<Ref<Movie>>& lamps) {
    // Each lamp covers one unit of the value. At 2.5, with movies of 11 frames, lamps 0 and 1
    // stand on their last frame 10, lamp 2 on frame 5 and lamp 3, not yet reached, on frame 0. A
    // lamp that is just reached stands on frame 1 at once. A movie needs two frames or more, as
    // std::clamp takes no upper bound below its lower one. The function holds the lamps by its own
    // copy of the references.
    return [lamps](double value) {
        for (size_t index = 0; index < lamps.size(); ++index) {
            const double part = value - static_cast<double>(index);
            const int last = lamps[index]->numFrames() - 1;
            lamps[index]->goTo(part < 0 ? 0 : std::clamp(static_cast<int>(part * last), 1, last));
        }
    };
}

/// Both kinds of bars: one of pieces, and one that fills.
class BarsDialog : public FrondelDialog {
public:
    BarsDialog(const LibraryFrondel* library, std::vector<GiftData> gifts)
        : _library(library), _gifts(std::move(gifts)) {}

    // The bars exist only once fill has run; before that the list is empty and nothing moves. From
    // 3 to 7 the lamps pass their prize at 5, but neither bar gets as far as its last prize, at 10
    // or at 8.
    void run() {
        for (PrizeBar* bar : _bars) bar->run(7);
    }

private:
    DialogLook look() const override {
        return {.frame = TITLED_FRAME, .title = getText("decorating_event_rules")};
    }
    // Both add functions also enter their bar in _bars, so the loop has to come last.
    void fill() override {
        addLamps()->setPosition({middle().x - 330, middle().y - 130});
        addPlainBar()->setPosition({middle().x - 250, middle().y + 100});
        for (PrizeBar* bar : _bars) bar->show(3);
    }

    Node* draw(std::string_view name, Point place, double scale) const {
        Node* object = _library->createDisplayObject(name);
        object->setPosition(place);
        object->setScale(scale);
        return object;
    }

    // The bar becomes a child of the dialog and is kept in _bars as well, so the plain pointer
    // that is returned stays good while the dialog holds it.
    PrizeBar* add(PrizeBarLook look, std::vector<Prize> prizes) {
        return _bars.emplace_back(addChild(make<PrizeBar>(std::move(look), std::move(prizes))));
    }

    PrizeBar* addLamps() {
        constexpr int COUNT = 10, PIECE = 62;
        std::vector<Ref<Movie>> lamps;
        Group* body = make<Group>();
        for (int index = 0; index < COUNT; ++index) {
            // The ends have pictures of their own: piece 0 is part 1, piece 9 is part 3, and the
            // eight between them are part 2.
            const int part = index == 0 ? 1 : index == COUNT - 1 ? 3 : 2;
            lamps.emplace_back(_library->createMovie(join("progress_bar_el1_mc", part)));
            body->addChild(lamps.back())->setX(index * PIECE);
        }
        // A prize stands where its value ends: the one at 5 is at 5 * 62 = 310, right after five
        // pieces. The pieces end at 620, and the prize at 10 has its place a little beyond.
        return add({.body = body, .fill = light(lamps)},
                   {{5, _gifts, draw("prog_bar_new_gift_c1", {5 * PIECE, 20}, 1)},
                    {10, _gifts, draw("build_present_progress_a1", {650, 10}, 0.6)}});
    }

    PrizeBar* addPlainBar() {
        Group* body = make<Group>();
        const auto addBand = [&](uint32_t color) {
            // One white picture serves both bands, each tinted in its own color. The filling is
            // added second, so that it lies over the dark band.
            Image* band = body->addChild(
                ImageUtil::createSquare(uiAtlas(), ui::white_pix, {.width = 480, .height = 60}));
            band->setColor(color);
            return band;
        };
        addBand(0x0C3F92);
        Image* filling = addBand(0x5FD33F);
        // A width of 480 shared among 8 makes the 60 a unit that stretch is given. Another number
        // of units needs another step, or the filling and the band no longer end together.
        return add({.body = body,
                    .fill = PrizeBarLook::stretch(filling, 60),
                    .number = PrizeBarLook::outOf(8),
                    .numberPlace = {240, 30}},
                   {{8, _gifts, draw("prog_bar_new_gift_c1", {500, 20}, 1.2)}});
    }

    Ref<const LibraryFrondel> _library;
    std::vector<GiftData> _gifts;
    std::vector<Ref<PrizeBar>> _bars;
};

GALLERY_TEST(SharedPartsGallery, Icons) {
    const BuildArt art{game, "icon"};
    const MovieName emblem = MovieName::composed("nine_windows_a1_icon");
    const Date end{TimeUtils::now().milliseconds + 3 * TimeUtils::DAY};
    // The face is taken by value and gets the picture, library and place that most icons share,
    // whatever it had there before. That is why the streak, with a picture of its own, and the
    // loading icon don't go through here.
    const auto build = [&](EventFace face) {
        face.picture = emblem;
        face.library = art.library();
        face.place = {10, 4};
        return face;
    };
    const std::pair<std::string_view, EventFace> faces[] = {
        {"competition", build({.end = end, .news = IconRedNotificationCounter::EXCLAMATION})},
        {"expedition", build({.state = EventFace::LOCKED, .level = 26})},
        {"travel", build({.state = EventFace::OFFLINE, .words = "----"})},
        {"secondTravel", build({.end = end})},
        {"buildEvent", {.state = EventFace::LOADING, .progress = 47}},
        {"streak", {.picture = levelMap::music_box_icon, .words = "3/10", .news = 5}},
        {"fortuneWheel", build({})},
        {"seasonPass", build({.words = "12/20", .step = "17", .news = 12})},
        {"buildExtension", build({.end = end, .tag = "x3"})},
        {"collection", build({.news = IconRedNotificationCounter::EXCLAMATION})},
        {"levelUp", build({})},
    };
    // Each function keeps its own copy of the face, so it needs neither the loop nor the array
    // when it is asked later.
    for (const auto& [place, face] : faces) MadeUpIcon::putAt(place, [shown = face] { return shown; });
    playUpTo(40);
    game.show<LevelPack>();
    game.wait(2);
}

GALLERY_TEST(SharedPartsGallery, Bars) {
    const BuildArt art{game};
    const std::vector<GiftData> gifts{{"diamonds", 5}, {"bomb1", 2}, {"mitten", 1}};
    const Ref bars = game.open<BarsDialog>(art.library(), gifts);
    bars->run();
    game.wait(2);
    // Only the bar of lamps has a prize at 10, so the name is unambiguous; at 7 it has not been
    // reached yet.
    game->tap("prize 10");
    game.wait(0.5);
}

GALLERY_TEST(SharedPartsGallery, HowToPlay) {
    const BuildArt art{game};
    // The frame is a double so that the division keeps its fraction: 8 / 60 is about 0.13, where
    // whole numbers would give 0. The last text has 118 / 60, just under 2.
    const auto text = [](TextKey key, Point middle, double frame) {
        return HowToPlay::Text{getText(key), middle, frame / 60, {520, 190}};
    };
    game.open<HowToPlayDialog>(
        HowToPlay{.title = getText("decorating_event_rules"),
                  .movie = MovieName::composed("cf_tip_animation_mc"),
                  .library = art.library(),
                  .texts = {text("decorating_event_rules_step1"_text, {-406, 272}, 8),
                            text("decorating_event_rules_step3"_text, {0, -240}, 38),
                            text("decorating_event_rules_step3"_text, {490, 264}, 74),
                            text("decorating_event_rules_step4"_text, {0, 740}, 118)}});
    game.wait(5);
}

}  // namespace
}  // namespace game
