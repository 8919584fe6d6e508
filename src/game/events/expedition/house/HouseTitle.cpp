#include "game/events/expedition/house/HouseTitle.h"

#include "core/Text.h"
#include "game/events/expedition/names/location.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/device/IBanner.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/StringsUtil.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

/// Of the letters in the game's languages.
char32_t capital(char32_t letter) {
    const auto isIn = [letter](char32_t first, char32_t last) { return letter >= first && letter <= last; };
    if (isIn('a', 'z') || isIn(U'à', U'þ') || isIn(U'а', U'я')) return letter - 0x20;
    if (isIn(U'ѐ', U'џ')) return letter - 0x50;
    return letter == U'ґ' ? U'Ґ' : letter;
}

std::string inCapitals(std::string_view text) {
    std::string capitals;
    while (!text.empty()) appendLetter(capitals, capital(takeLetter(text)));
    return capitals;
}

double roofScale() { return DeviceInfo::isPhoneLong() ? 1.4 : DeviceInfo::isPhone() ? 1.18 : 1; }

Group* addPart(Group* screen, Node* picture, double y, double scale) {
    Group* part = screen->addChild(make<Group>());
    part->addChild(picture);
    part->setPosition(DeviceInfo::stageWidth() / 2, y);
    part->setScale(scale);
    return part;
}

}  // namespace

std::string HouseTitle::of(const std::string& house) {
    return StringsUtil::removeLineBreaks(getText(TextKey::composed("expedition_dialog_title_" + house)));
}

Node* HouseTitle::drawSky(Group* screen, const Atlas* atlas, const LibraryFrondel* library) {
    constexpr double SOFT_RIM = 4;           // of its picture
    constexpr double ROOM_FOR_GUEST = 1950;  // the map covers half of him on a tablet with a banner
    const double width = DeviceInfo::stageWidth(), height = DeviceInfo::stageHeight();
    Node* sky = screen->addChild(
        ImageUtil::createSquare(atlas, expedition::background_color_line_s1,
                                {.x = -SOFT_RIM, .width = width + 2 * SOFT_RIM, .height = height}));
    const auto addBelow = [&](StaticMovieName name) {
        screen->addChild(ImageUtil::createStaticMovie(name, library, {.x = width / 2, .y = bannerTop()}));
    };
    addBelow(expedition::bottom_bg_decore_mc);
    if (bannerTop() > ROOM_FOR_GUEST) addBelow(expedition::bottom_guest_mc);
    constexpr uint32_t NIGHT = 0x101A56;  // under the ground, where some phones have a strip for gestures
    screen->addChild(make<Quad>(width, height - bannerTop(), NIGHT))->setPosition(0, bannerTop());
    return sky;
}

void HouseTitle::drawRoof(Group* screen, Node* roof, double y, const std::string& house) {
    constexpr double TITLE_Y = -290;
    constexpr TextShadow EDGE{.color = 0x7A3414, .alpha = 1, .y = 8};
    constexpr double COUNTERS = 140, UP_TO_TITLE = 375;  // on short screens the title stays below them
    const double room = (y - DeviceInfo::safeZoneTop() - COUNTERS) / UP_TO_TITLE;
    Group* part = addPart(screen, roof, y, std::min(roofScale(), std::max(room, 0.9)));
    part->addChild(
        makeTextAround({0, TITLE_Y}, inCapitals(of(house)), 100, {.maxWidth = 650, .shadow = EDGE}));
}

double HouseTitle::roofHeight() {
    constexpr double IN_ITS_PICTURE = 617;
    return IN_ITS_PICTURE * roofScale();
}

void HouseTitle::drawBeam(Group* screen, const LibraryFrondel* library, double y) {
    constexpr double WORDS_Y = -32;
    Group* beam = addPart(screen, ImageUtil::createStaticMovie(expedition::text_line_bg_mc1, library), y,
                          std::min(roofScale(), 1.18));
    beam->addChild(makeTextAround({0, WORDS_Y}, getText("expedition_dialog_desc"), 42, {.maxWidth = 670}));
}

}  // namespace game
