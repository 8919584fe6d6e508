/*
 * Makes the pieces from which the pass's dialogs are put together: titles, edged texts, buttons,
 * and pictures of prizes with their counts. A prize is told by its kind and its gifts; picture and
 * count both ask isSimple, so they agree on when the first gift speaks for the whole. Pictures are
 * looked up in two tables by name, and a miss comes back as null, which leads to another source or
 * to no node at all.
 */
#include "game/events/seasonPass/look/PassArt.h"

#include "game/app/AppData.h"
#include "game/app/GamePlayConfig.h"
#include "game/calendar/Events.h"
#include "game/events/seasonPass/SeasonPassFeatureManager.h"
#include "game/events/seasonPass/look/SeasonPassResourceManager.h"
#include "game/events/seasonPass/names/ui.h"
#include "game/kit/buttons/TouchAreas.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/rewards/Bonus.h"
#include "game/rewards/BoosterIconFactory.h"
#include "game/rewards/BoosterUtil.h"

namespace game {

namespace {

using namespace seasonPass;
using Names = GamePlayConfig;

struct PrizeArt {
    std::string_view name;  // of a gift, or of a kind of prize
    StaticMovieName picture;
};

// A timed bonus shares the picture of its plain one. A gift that isn't listed gets its icon from
// BoosterIconFactory, so a new one needs a row only if its picture is in the pass's library.
constexpr PrizeArt GIFT_ART[] = {
    {Names::AVATAR, s_pass_icon_sante_c3},
    {Names::BONUS_DIAMONDS, s_pass_diamond_c3},
    {Names::BONUS_CANDY, candyIconLevelIcon_c3},
    {Names::BONUS_MOVES, new_movement_yellow_arrow_mc3},
    {Names::BONUS_MOVES_TIME, new_movement_yellow_arrow_mc3},
    {Names::BONUS_HORIZONTAL, new_red_bomb_horizontal_mc3},
    {Names::BONUS_HORIZONTAL_TIME, new_red_bomb_horizontal_mc3},
    {Names::BONUS_VERTICAL, new_red_bomb_vertical_mc3},
    {Names::BONUS_VERTICAL_TIME, new_red_bomb_vertical_mc3},
};
constexpr PrizeArt KIND_ART[] = {
    {"double", s_pass_icon_sante_double_c3},
    {"free_box", s_pass_gift_box_color1_c3},
    {"gold_box_1", s_pass_gift_box_color2_c3},
    {"gold_box_2", s_pass_gift_box_color3_c3},
};

// Takes the array by reference to keep its length, which std::end needs. Null means that the name
// has no row.
template <size_t COUNT>
Node* pictureIn(const PrizeArt (&art)[COUNT], std::string_view name, const LibraryFrondel* library) {
    const auto* found = std::ranges::find(art, name, &PrizeArt::name);
    return found == std::end(art) ? nullptr : ImageUtil::createStaticMovie(found->picture, library);
}

// That the list isn't empty is part of the answer, and lets the callers read gifts[0] without a
// check of their own.
bool isSimple(std::string_view kind, const std::vector<GiftData>& gifts) {
    return kind == "simple" && !gifts.empty();
}

}  // namespace

LibraryFrondel* loadedPassLibrary() {
    // The first look whose library is there wins. What find gives is used unchecked, so an id in
    // this list must also have its row in PASS_LOOKS.
    for (const char* typeId : {"spring", "chinese"})
        if (auto* library =
                eventLibrary(SeasonPassResourceManager::getInstance()->artOf(*PassLook::find(typeId))))
            return library;
    return nullptr;
}

std::string passTitle(const PassLook& look) {
    const auto& titles = theSeasonPass()->config().titleLocalizations;
    const size_t language = static_cast<size_t>(appData()->currLangNum());
    // The language's number is the index into the titles. A negative one becomes huge by the cast
    // and fails the size check; with 3 titles, language 5 fails it too, and both fall back to the
    // look's own text, as an empty title does.
    const bool isNamed = look.typeId == "spring" && language < titles.size() && !titles[language].empty();
    return isNamed ? titles[language] : getText(look.name);
}

std::string unclaimedPassTitle(const PassLook& look) {
    return replaceAll(getText(look.unclaimed), "{0}", passTitle(look));
}

SmartTextField* makePassText(const PassLook& look, Point middle, std::string_view text, double size,
                             double maxWidth, Point box) {
    const TextShadow edge{.color = look.shade, .alpha = 1, .y = 5};
    return makeTextAround(middle, text, size, {.maxWidth = maxWidth, .box = box, .shadow = edge});
}

TouchButton* makePassButton(const LibraryFrondel* library, const PassButton& look, Callback<> act) {
    constexpr uint32_t DEEP_GREEN = 0x0B5A2E;
    Group* face = make<Group>();
    Node* back = face->addChild(ImageUtil::createStaticMovie(look.art, library, {.touchable = true}));
    // Moves the pivot to the picture's middle, so that picture and text share the face's 0 0.
    back->alignPivot();
    face->addChild(makeTextAround(
        {0, -8}, look.text, look.size,
        {.maxWidth = look.maxWidth, .shadow = TextShadow{.color = DEEP_GREEN, .alpha = 1, .y = 5}}));
    TouchButton* button = make<DisplayContainerButton>(face, Point{}, on(face, clickAnd(std::move(act))),
                                                       DisplayContainerButton::CENTERED);
    button->setName(look.name);
    return button;
}

Node* makePrizePicture(const LibraryFrondel* library, std::string_view kind,
                       const std::vector<GiftData>& gifts, double size) {
    // "simple" has no row in KIND_ART, so for it this is null until the first gift gives a
    // picture. Further gifts aren't looked at. A simple prize without gifts, or a kind without a
    // row, stays null and ends below.
    Node* picture = pictureIn(KIND_ART, kind, library);
    if (isSimple(kind, gifts)) {
        picture = pictureIn(GIFT_ART, gifts[0].bonusName, library);
        if (!picture) picture = BoosterIconFactory::createBoosterIcon(gifts[0].bonusName, gifts[0].count);
    }
    if (!picture) return nullptr;
    picture->alignPivot();
    ImageUtil::scaleImage(picture, size);
    return picture;
}

Node* makePrizeCount(const LibraryFrondel* library, std::string_view kind, const std::vector<GiftData>& gifts,
                     std::string_view otherwise) {
    // Null for a box or for a gift that Bonus doesn't know; the checks of isCounted first, here
    // and for isLong, keep it from being read then.
    const Bonus* bonus = isSimple(kind, gifts) ? Bonus::find(gifts[0].bonusName) : nullptr;
    const bool isCounted = bonus && bonus->showsCount();
    if (!isCounted && otherwise.empty()) return nullptr;
    const bool isLong = isCounted && bonus->isMinutes;
    const StaticMovieName plate = isLong ? s_pass_white_counter1_c1 : s_pass_white_counter_c1;
    Group* count = make<Group>();
    Node* back = count->addChild(ImageUtil::createStaticMovie(plate, library));
    back->alignPivot();
    // A count goes before the words in otherwise, which stand in just where there is none. The
    // text keeps 44 less than the plate's width: on a plate 200 wide it gets 156.
    count->addChild(makeTextAround(
        {0, -4}, isCounted ? BoosterIconFactory::formatPrizeCounterString(gifts[0]) : std::string(otherwise),
        60, {.maxWidth = back->width() - 44}));
    return count;
}

}  // namespace game
