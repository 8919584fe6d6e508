/*
 * Builds a row of score panels for one level, which scrolls sideways, with the player's own among
 * those of the friends. The constructor merges the player's stored score into the given records,
 * and build() turns the resulting places into panels from left to right. An empty social id marks
 * the player's place, and the name and the picture both depend on that mark. A short row ends with
 * a button that invites the player to connect, unless Facebook is connected already. That button
 * is kept, so that hideInvitation() can hide it later.
 */
#include "project/dialog/tools/FriendsStrip.h"

#include "engine/ui/ScrollArea.h"
#include "project/app/AppData.h"
#include "project/app/Application.h"
#include "project/buttons/DisplayContainerButton.h"
#include "project/cloud/FriendsManager.h"
#include "project/cloud/facebook/FbManager.h"
#include "project/managers/AvatarsManager.h"
#include "project/names/ui.h"
#include "project/util/TextUtil.h"
#include "teskFramework/util/ImageUtil.h"

namespace game {

namespace {

// Design units.
constexpr double PANEL_WIDTH = 232, PITCH = 322, MARGIN = 18;
constexpr double PICTURE_SIZE = 160, PHOTO_SIZE = 136, PICTURE_MIDDLE = 108;
constexpr size_t FEW_FRIENDS = 3;

/// Top and foot are a half each, and its mirror image.
Group* createPlate(bool isTouchable = false) {
    // A touchable plate is for use as the face of a button; only the middle piece takes the
    // touches then.
    const LibraryFrondel* library = Application::instance()->uiLib;
    Group* plate = make<Group>();
    plate->addChild(
        ImageUtil::createStaticMovie(ui::friends_counter_pl1, library, {.y = 48, .touchable = isTouchable}));
    for (const auto& [half, y] :
         {std::pair{ui::friends_counter_pl2, 0.0}, {ui::friends_counter_pl3, 258.0}}) {
        plate->addChild(ImageUtil::createStaticMovie(half, library, {.y = y}));
        // A scale of -1 makes the piece reach to the left of its place, so it is put at the right
        // edge, 232.
        plate->addChild(ImageUtil::createStaticMovie(half, library, {.x = PANEL_WIDTH, .y = y}))
            ->setScaleX(-1);
    }
    return plate;
}

TextField* createText(std::string_view text, double y, uint32_t color = WHITE) {
    // A width of at most 196 in a panel of 232 leaves 18 at either side.
    return TextUtil::createTxt(text, 42,
                               {.x = PANEL_WIDTH / 2,
                                .y = y,
                                .align = Align::CENTER,
                                .color = color,
                                .maxWidth = 196,
                                .checkGlyphs = true});
}

/// Eight pieces of two: a corner, and an edge that is drawn for the top.
Group* createFrame(const Atlas* atlas, double size) {
    Group* frame = make<Group>();
    // A frame of 160 has edges of 160 - 2 * 32 = 96. One side covers 0 to 128, and the corner of
    // the next one fills the rest.
    const double corner = 32, length = size - 2 * corner;
    for (const double degrees : {0, 90, 180, 270}) {
        Group* side = frame->addChild(make<Group>());
        side->addChild(ImageUtil::createNewImage(atlas, ui::friends_frame_blue_part1));
        side->addChild(ImageUtil::createNewImage(atlas, ui::friends_frame_blue_part2, {.x = corner}))
            ->setWidth(DeviceAdapt::adaptSize(length));
        // Turning about the middle of the frame brings the same two pieces to all four sides. It
        // also puts the middle at the group's origin, where createPhoto() has the picture's.
        side->setPivot(DeviceAdapt::adaptSize(size) / 2, DeviceAdapt::adaptSize(size) / 2);
        side->setRotation(degrees * std::numbers::pi / 180);
    }
    return frame;
}

Node* createPhoto(const Bitmap& bitmap, const Atlas* atlas) {
    Group* photo = make<Group>();
    Image* picture = photo->addChild(ImageUtil::createImageFromBitmap(&bitmap));
    // A photo of 136 in a frame of 160 leaves 12 for the frame at each side.
    ImageUtil::scaleImage(picture, PHOTO_SIZE);
    picture->alignPivot();
    photo->addChild(createFrame(atlas, PICTURE_SIZE));
    return photo;
}

}  // namespace

FriendsStrip::FriendsStrip(int levelNum, const Value::List& scores, double width,
                           TouchButton::TouchFunction onConnect)
    : _width(width), _onConnect(std::move(onConnect)) {
    const auto& own = appData()->scores;
    // A negative number turns into a huge one here, so it fails the check of the range like a
    // level without a stored score, and the player's score is 0.
    const auto level = static_cast<size_t>(levelNum);
    _places = placesOf(scores, level < own.size() ? own[level] : 0);
}

// Expects the records from the highest score down, since the player goes before the first one that
// isn't better. With 900, 500 and 300 and an own score of 500 the order is 900, player, 500, 300:
// a tie goes to the player.
std::vector<FriendsStrip::Place> FriendsStrip::placesOf(const Value::List& scores, double ownScore) {
    std::vector<Place> places;
    bool isPlayerPlaced = false;
    for (const Value& record : scores) {
        const double score = record["score"].real();
        if (!isPlayerPlaced && ownScore >= score) {
            places.push_back({"", ownScore});
            isPlayerPlaced = true;
        }
        const std::string socialId = record["playerId"]["fbId"].text();
        // The first record of a social id counts, and later ones are dropped. Once the player is
        // in the list, a record with an empty id is dropped too, because it equals the player's
        // mark.
        if (std::ranges::find(places, socialId, &Place::socialId) == places.end())
            places.push_back({socialId, score});
    }
    // Reached when every friend is better, or when there are no records. So the list is never
    // empty, and build() can rely on at least one panel.
    if (!isPlayerPlaced) places.push_back({"", ownScore});
    return places;
}

void FriendsStrip::build() {
    View::build();
    createContent();
    ScrollArea* area =
        content()->addChild(make<ScrollArea>(_width, adaptSize(EXTRA_SIZE + PANEL_HEIGHT + MARGIN)));
    area->setScrolls(true, false);
    Group* row = area->content()->addChild(make<Group>());
    double x = MARGIN;
    const auto add = [&](Node* panel) {
        // Adds to the panel's own x instead of replacing it: a plate starts at 0, but the
        // invitation is placed by its middle. The exchange hands out the old x and moves on by one
        // pitch.
        row->addChild(panel)->setX(panel->x() + adaptSize(std::exchange(x, x + PITCH)));
    };
    for (const Place& place : _places) add(createPanel(place));
    // The player counts as well, so the invitation comes with two friends at most.
    if (_places.size() <= FEW_FRIENDS && !appData()->isFacebookConnected) add(createInvitation());
    // Takes back the last pitch and adds a panel and the margin. For three panels x ends at 18 + 3
    // * 322 = 984, and the width is 984 - 322 + 232 + 18 = 912.
    const double width = adaptSize(x - PITCH + PANEL_WIDTH + MARGIN);
    // A row narrower than the strip is centred. A wider one starts at 0, so that its beginning can
    // be reached by scrolling.
    row->setPosition(std::max(0.0, (_width - width) / 2), adaptSize(EXTRA_SIZE));
}

Group* FriendsStrip::createPanel(const Place& place) const {
    Group* panel = createPlate();
    // A picture of 160 around 108 covers 28 to 188, and the name is set right at 188.
    panel->addChild(createPicture(place))->setPosition(Point{PANEL_WIDTH / 2, PICTURE_MIDDLE} * multiply());
    const FbManager* friends = app()->fbManager;
    const std::string name = place.socialId.empty() ? getText("you")
                             : friends              ? friends->getFriendNameByID(place.socialId)
                                                    : "...";
    panel->addChild(createText(TextUtil::getCutText(name), 188));
    panel->addChild(createText(toText(place.score), 226, 0xFFF07A));
    return panel;
}

Node* FriendsStrip::createPicture(const Place& place) const {
    const FriendData* data = app()->friendsManager->getFriendDataById(place.socialId);
    // A loaded bitmap goes before an avatar. Without data about a friend, the avatar is asked for
    // with an empty id and name.
    if (data && data->bitmap) return createPhoto(*data->bitmap, uiAtlas());
    const AvatarsManager* avatars = app()->avatarsManager;
    Node* avatar = place.socialId.empty()
                       ? avatars->createAvatar()
                       : avatars->createNotMyAnimalAvatar(data ? data->playerId : "", data ? data->name : "");
    ImageUtil::scaleImage(avatar, PICTURE_SIZE);
    avatar->alignPivot();
    return avatar;
}

Node* FriendsStrip::createInvitation() {
    Group* face = createPlate(true);
    const double middle = PANEL_WIDTH / 2;
    Image* icon = face->addChild(ImageUtil::createNewImage(
        uiAtlas(), ui::fb_icon_tbn, {.x = middle, .y = PICTURE_MIDDLE, .scaleX = 1.5, .scaleY = 1.5}));
    icon->alignPivot();
    // The present is shown just to those who have never been connected, not to those who come
    // back.
    if (!appData()->wasFBConnected)
        face->addChild(ImageUtil::createNewImage(uiAtlas(), ui::icon_present, {.x = 156, .y = -20}));
    face->addChild(createText(getText("connect_fb"), 208));
    _invitation = make<DisplayContainerButton>(face, Point{middle, PANEL_HEIGHT / 2} * multiply(), _onConnect,
                                               DisplayContainerButton::CENTERED);
    tweenLive(_invitation);
    return _invitation;
}

void FriendsStrip::hideInvitation() {
    // There is no invitation in a long row or for a connected player. Hiding leaves the other
    // panels where they are.
    if (_invitation) _invitation->setVisible(false);
}

}  // namespace game
