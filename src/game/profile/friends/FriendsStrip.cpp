/*
 * Merges the player's own score into the friends' scores of a level and lays the places out in a
 * row that scrolls sideways. The constructor settles the order of the places, and build() then
 * makes a plate, picture, name and score for each and adds the invitation where friends are few.
 * The row is centred if it fits on the screen and otherwise starts at a small margin. A place
 * without a social id is the player's throughout, which decides both its name and its picture.
 */
#include "game/profile/friends/FriendsStrip.h"

#include "engine/ui/ScrollArea.h"
#include "game/app/AppData.h"
#include "game/app/Application.h"
#include "game/cloud/friends/FbManager.h"
#include "game/cloud/friends/FriendsManager.h"
#include "game/kit/texts/Language.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/views/ImageUtil.h"
#include "game/profile/avatars/AvatarsManager.h"
#include "game/profile/friends/FbProfilePicture.h"
#include "game/profile/names/ui.h"

namespace game {

namespace {

// From one left edge to the next: with plates 232 wide, 90 stay free between them.
constexpr double PITCH = 322, MARGIN = 18;
constexpr double PICTURE_TOP = 28;
constexpr size_t FEW_FRIENDS = 3;

SmartTextField* createCaption(std::string_view text, double y, uint32_t color = WHITE) {
    return makeText(text, 42,
                    {.x = FriendsStrip::PANEL_WIDTH / 2,
                     .y = y,
                     .align = Align::CENTER,
                     .color = color,
                     .maxWidth = 196,
                     .checkGlyphs = true});
}

}  // namespace

FriendsStrip::FriendsStrip(int levelIndex, const Value::List& scores, double width, Callback<> onConnect)
    : _width(width), _onConnect(std::move(onConnect)) {
    const auto& own = appData()->scores;
    const auto level = static_cast<size_t>(levelIndex);
    // A level without a saved score counts as 0. A negative index becomes a huge number in the
    // cast and ends there too.
    _places = placesOf(scores, level < own.size() ? own[level] : 0);
}

std::vector<FriendsStrip::Place> FriendsStrip::placesOf(const Value::List& scores, double ownScore) {
    std::vector<Place> places;
    bool isPlayerPlaced = false;
    for (const Value& record : scores) {
        const double score = record["score"].real();
        // Relies on the scores falling. An own score of 500 among 700, 500 and 300 gives 700, the
        // player, 500, 300.
        if (!isPlayerPlaced && ownScore >= score) {
            places.push_back({.score = ownScore});
            isPlayerPlaced = true;
        }
        const std::optional socialId = record["playerId"]["fbId"].text();
        // Keeps a friend's first record, which is the highest in this order. The player's empty id
        // never equals a friend's.
        if (std::ranges::find(places, socialId, &Place::socialId) == places.end())
            places.push_back({socialId, score});
    }
    // Nobody was equalled or beaten, or the list is empty: the player comes last, so there is
    // always at least one place.
    if (!isPlayerPlaced) places.push_back({.score = ownScore});
    return places;
}

void FriendsStrip::build() {
    View::build();
    createContent();
    ScrollArea* area = content()->addChild(make<ScrollArea>(_width, EXTRA_SIZE + PANEL_HEIGHT + MARGIN));
    area->setScrolls(true, false);
    Group* row = area->content()->addChild(make<Group>());
    int count = 0;
    // Each call also counts the place, so `count` includes the invitation when the width is worked
    // out below.
    const auto nextPlace = [&] { return Point{PITCH * count++, 0}; };
    for (const Place& place : _places) row->addChild(createPanel(place))->setPosition(nextPlace());
    // The player is one of the places, so this means two friends at most.
    if (_places.size() <= FEW_FRIENDS && !appData()->isFacebookConnected) {
        _invitation = own(make<FacebookConnectPanel>(nextPlace(), _onConnect));
        row->addChild(_invitation->content());
    }
    const double width = PITCH * (count - 1) + PANEL_WIDTH;
    const double spare = _width - width;
    const double nudge = spare > 2 * MARGIN ? MARGIN / 2 : 0;  // to the right of the middle, if there is room
    // Four places are 322 * 3 + 232 = 1198 wide. On a screen of 1500 the spare 302 gives a margin
    // of 151, and the nudge of 9 puts the row at 160. On one of 1000 nothing is spare, the margin
    // is 18 and the row scrolls.
    const double margin = spare >= 0 ? spare / 2 : MARGIN;
    row->setPosition(margin + nudge, EXTRA_SIZE + 4);
    // An empty group marks the right end: at 1500 in the first case, just the screen's width, and
    // at 1234 in the second, so the last place gets a margin too.
    area->content()->addChild(make<Group>())->setX(width + 2 * margin);  // how far it scrolls
}

Group* FriendsStrip::createPlate(StaticMovieName top, StaticMovieName middle, StaticMovieName foot) {
    const LibraryFrondel* library = app()->uiLib;
    Group* plate = make<Group>();
    // Added first, so that it lies beneath the halves of top and foot.
    plate->addChild(ImageUtil::createStaticMovie(middle, library, {.y = 48}));
    for (const auto& [half, y] : {std::pair{top, 0.0}, {foot, 258.0}}) {
        plate->addChild(ImageUtil::createStaticMovie(half, library, {.y = y}));
        plate->addChild(ImageUtil::createStaticMovie(half, library, {.x = PANEL_WIDTH, .y = y}))
            ->setScaleX(-1);
    }
    return plate;
}

Group* FriendsStrip::createPanel(const Place& place) const {
    Group* panel = createPlate(ui::friends_counter_pl2, ui::friends_counter_pl1, ui::friends_counter_pl3);
    // With no picture to show, the place keeps its name and score.
    if (Node* picture = createPicture(place))
        panel->addChild(picture)->setPosition((PANEL_WIDTH - PICTURE_SIZE) / 2, PICTURE_TOP);
    const std::string name = place.socialId ? FbManager::getFriendNameByID(*place.socialId) : getText("you");
    panel->addChild(createCaption(TextUtil::getCutText(name), 188));
    panel->addChild(createCaption(toText(place.score), 226, 0xFFF07A));
    return panel;
}

Node* FriendsStrip::createPicture(const Place& place) const {
    if (!place.socialId) return AvatarsManager::createAvatar(PICTURE_SIZE);
    const FriendData* data = app()->friendsManager->getFriendDataById(*place.socialId);
    return data ? FbProfilePicture::createFriendPicture(*data, false, PICTURE_SIZE) : nullptr;
}

void FriendsStrip::hideInvitation() {
    // Hidden, not removed: the other places stay where they are. There is none if the friends were
    // many or the player was already connected.
    if (_invitation) _invitation->content()->setVisible(false);
}

}  // namespace game
