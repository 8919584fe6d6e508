/*
 * Builds and animates a sock in front of a fireplace, in a size chosen by the tile number. One row
 * of SOCK_SIZES supplies both the rules given to ContainerTile and the measures used for drawing.
 * The fireplace is drawn first, so the sock hangs over it. Swinging turns an outer hook and
 * squashing changes the group inside it, so the two tweens never touch the same node.
 */
#include "game/board/obstacles/large/SockTile.h"

#include "game/board/GameLocation.h"
#include "game/board/pieces/names/common.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/Sounds.h"

namespace game {

struct SockSize {
    ContainerKind container;
    Spot picture;
    Point hook;  // it swings about this
    double squashDepth;
};

namespace {

constexpr SoundClass SOCK_SOUNDS[] = {InSock1S, InSock2S, InSock3S, InSock4S, InSock5S};

constexpr SockSize SOCK_SIZES[] = {
    {{{80, 80}, {8, 0}, 54, 0.2, SOCK_SOUNDS}, {0, 3, 0.397}, {12, -68}, 4},
    {{{160, 240}, {96, 0}, 30, 0.4, SOCK_SOUNDS}, {70, 80, 0.747}, {92, -28}, 16},
    {{{160, 368}, {104, 0}, -8, 0.4, SOCK_SOUNDS}, {76, 150, 1}, {100, 4}, 16},
};

}  // namespace

// The tile number must be one of three in a row from TileSock1, as it indexes the table unchecked.
SockTile::SockTile(const TileSetup& setup)
    : ContainerTile(setup, SOCK_SIZES[setup.tileNum - TileSock1].container),
      _size(SOCK_SIZES[setup.tileNum - TileSock1]) {}

HitCount& SockTile::hitCount() const { return loc()->hits.sock; }

void SockTile::createImage() {
    if (!hasShow()) return;
    createFireplace();
    hangSock();
}

void SockTile::createFireplace() {
    // Everything in the group is laid out at 160 units a cell; blockScale() is applied once, to
    // the whole group.
    const double width = 160 * traits.columns, height = 160 * traits.rows;
    _fireplace = addChild(make<Group>());
    const auto addStretched = [this](PictureName name, const SquareLook& area) {
        _fireplace->addChild(ImageUtil::createSquare(commonAtlas(), name, area));
    };
    const auto addPair = [&](PictureName name, double y) {
        _fireplace->addChild(ImageUtil::createNewImage(commonAtlas(), name, {.y = y}));
        // Mirrored about its own left edge, so from x = width it reaches back inwards.
        _fireplace->addChild(
            ImageUtil::createNewImage(commonAtlas(), name, {.x = width, .y = y, .scaleX = -1}));
    };

    for (double y = 0; y < height; y += 80) addPair(common::sock_e_bg1, y);
    if (traits.columns > 1) addStretched(common::sock_e_bg4, {32, 30, width - 64, height - 30});
    addPair(common::sock_e_bg2, 0);
    addStretched(common::sock_e_bg3, {18, 0, width - 36, 38});

    _fireplace->setPivot(width / 2, height / 2);
    // The tile's origin is the centre of its first cell, 80 units in. Two columns give 320 / 2 -
    // 80 = 80, one gives 0. With the pivot in the middle, removeFireplace() shrinks it towards its
    // centre.
    _fireplace->setPosition(Point{width / 2 - 80, height / 2 - 80} * blockScale());
    _fireplace->setScale(blockScale());
}

void SockTile::hangSock() {
    Group* hook = addChild(make<Group>());
    hook->setPosition(_size.hook * blockScale());
    _sock = hook->addChild(make<Group>());
    const Spot& spot = _size.picture;
    // Taking the hook away again keeps the picture in place: for the smallest sock, (-12, 71) from
    // a hook at (12, -68) is (0, 3).
    _sock->addChild(addPicture(traits.image, {spot.x - _size.hook.x, spot.y - _size.hook.y, spot.scale}));
    if (loc()) startSwinging(hook);
}

void SockTile::startSwinging(Node* hook) {
    Chance& chance = loc()->showChance;
    const double angle = toRadians(chance.coin() ? 4 : -4);
    hook->setRotation(angle);
    tween(hook, chance.between(150, 200) / 100.0).to(ROTATION, -angle).ease("easeInOut").repeat(0, true);
}

void SockTile::onFlyingTileStart() {
    const auto squash = [this](double seconds, double depth, double amount) -> Tween& {
        return tween(_sock, seconds)
            .to(Y, depth * blockScale())
            .to(SCALE_X, 1 + amount)
            .to(SCALE_Y, 1 - amount);
    };
    // The lambda is copied into the callback, which runs after this method has returned. The sock
    // sinks and widens to 1.1, then takes 0.2 seconds to recover.
    squash(0.1, _size.squashDepth, 0.1).delay(0.1).onComplete(on(this, [squash] { squash(0.2, 0, 0); }));
}

void SockTile::removeFireplace() {
    if (_fireplace) tween(_fireplace, LEAVING_TIME).to(SCALE, 0);
}

}  // namespace game
