#include "frondel/Movie.h"
#include "game/board/GameLocation.h"
#include "game/board/pieces/Tile.h"
#include "game/board/pieces/names/common.h"

namespace game {

Tween& Tile::move(double seconds) {
    free(_movement);
    return *(_movement = &tween(_content, seconds));
}

Tween& Tile::reshape(double seconds, double scaleX, double scaleY) {
    free(_reshaping);
    return *(_reshaping = &tween(_content, seconds).to(SCALE_X, scaleX).to(SCALE_Y, scaleY));
}

// ---- under the finger

void Tile::lightOn() { _content->setFilter(ColorMatrix().adjustBrightness(0.2)); }

void Tile::lightOff() { _content->removeFilter(); }

void Tile::showSelectedImage() {
    if (_selection || !hasShow()) return;
    _selection = loopMovie(common::star_for_selection_an);
    _content->setChildIndex(_selection, 0);
    _selection->setAlpha(0);
    tween(_selection, 0.5).to(ALPHA, 1).ease("easeOut");
}

void Tile::hideSelectedImage() { _selection = free(_selection); }

void Tile::changeTo(Point newPos, bool isTop) {
    if (!hasShow()) return;
    move(CHANGE_TIME).to(X, newPos.x).to(Y, newPos.y).ease("easeInOut");
    const double scale = isTop ? 1.3 : 0.7;
    reshape(CHANGE_TIME / 2, scale, scale).onComplete(on(this, [this] {
        reshape(CHANGE_TIME / 2, 1, 1).onComplete(on<&Tile::pulseIfHinted>(this));
    }));
    if (isTop) _content->parent()->addChild(_content);
}

// ---- falling

void Tile::fadeInAlpha() {
    if (!hasShow()) return;
    _content->setAlpha(0);
    tween(_content, MOVE_TIME).to(ALPHA, 1);
}

void Tile::showFalling() {
    _movement = free(_movement);
    reshape(0.2, 0.9, 1.1);
}

void Tile::showLanding() {
    _content->setPosition(pos);
    reshape(0.2, 1, 1);
    jump(1);
}

void Tile::effectJumping() {
    if (hasShow() && !isFalling) jump(3);
}

/// A garland hangs together, so its pieces stay down.
void Tile::jump(int times) {
    if (traits.goal == TileGarlandHead) return;
    Chance& chance = loc()->showChance;
    _content->setY(pos.y);
    move(chance.between(10, 17) / 100.0).to(Y, pos.y - chance.between(10, 20)).repeat(2 * times, true);
}

// ---- hints and shuffles

void Tile::startHintEffect() {
    _isHinted = true;
    pulseIfHinted();
}

/// A swap interrupts the pulse; one that is taken back leaves the hint standing.
void Tile::pulseIfHinted() {
    if (!_isHinted) return;
    reshape(0.5, 1.1, 1.1).onComplete(on(this, [this] { reshape(0.5, 0.9, 0.9).repeat(0, true); }));
}

void Tile::stopHintEffect() {
    _isHinted = false;
    _reshaping = free(_reshaping);
    _content->setScale(1);
}

void Tile::vanish(double seconds, std::string_view curve) {
    if (hasShow()) reshape(seconds, 0, 0).ease(curve);
}

void Tile::reappear(double seconds, double delay) {
    if (!hasShow()) return;
    _content->setScale(0);
    reshape(seconds, 1, 1).delay(delay).ease("easeOutBack");
}

}  // namespace game
