#include "game/events/streak/views/StreakEventProgressBar.h"

#include "game/app/AppData.h"
#include "game/events/streak/StreakEventManager.h"
#include "game/events/streak/StreakSaveData.h"
#include "game/events/streak/names/musicBox.h"
#include "game/events/streak/views/StreakCheckPoint.h"
#include "game/kit/texts/TextUtil.h"
#include "game/kit/tools/MathUtils.h"

namespace game {

namespace {

constexpr int FULL = StreakEventManager::maxVictoriesCount;
constexpr double Y_BY_VICTORIES[FULL + 1] = {382, 286, 138, -10, -158, -306, -401};
constexpr double BAR_BOTTOM = Y_BY_VICTORIES[0], CHECK_POINT_X = 172;
constexpr double FILL_SPEED = 250, FILL_DELAY = 0.3, REVEAL_PAUSE = 0.3;

int& lastSeenCount() { return StreakSaveData::getInstance()->streakEventLastSeenVictoriesCount; }

/// The cap closes a full bar.
double heightOf(int count) { return BAR_BOTTOM - Y_BY_VICTORIES[count] - (count == FULL ? 10 : 0); }

}  // namespace

StreakEventProgressBar::StreakEventProgressBar(Atlas* atlas, LibraryFrondel* library)
    : _currentVictoriesCount(std::clamp(StreakEventManager::getInstance()->victoriesCount(), 0, FULL)),
      _lastSeenVictoriesCount(std::clamp(lastSeenCount(), 0, FULL)) {
    _atlasDefault = atlas;
    _libraryDefault = library;
}

void StreakEventProgressBar::build() {
    QuickView::build();
    createTrack();
    createFill();
    createMarks();
    if (_currentVictoriesCount > _lastSeenVictoriesCount) revealCheckPoints();
    if (_currentVictoriesCount == _lastSeenVictoriesCount)
        onArrived();
    else
        moveFill();
}

void StreakEventProgressBar::destroy() {
    if (isDisposed()) return;
    if (std::exchange(lastSeenCount(), _currentVictoriesCount) != _currentVictoriesCount) appData()->write();
    QuickView::destroy();
}

// ---- its parts

Node* StreakEventProgressBar::drawAt(PictureName picture, double y, Align vertical) {
    Node* part = drawGraphics(picture);
    part->alignPivot(Align::CENTER, vertical);
    part->setY(y);
    return part;
}

void StreakEventProgressBar::createTrack() {
    drawAt(musicBox::Progress_bar_vertical_el2, 0, Align::CENTER)->setHeight(2 * BAR_BOTTOM);
    drawAt(musicBox::Progress_bar_vertical_el1, -BAR_BOTTOM, Align::END);
    drawAt(musicBox::Progress_bar_vertical_el1, BAR_BOTTOM, Align::END)->setScaleY(-1);
}

void StreakEventProgressBar::createFill() {
    drawAt(musicBox::Progress_bar_vertical_el4, BAR_BOTTOM, Align::START);
    _fill = drawAt(musicBox::Progress_bar_vertical_el5, BAR_BOTTOM, Align::END);
    _surface = drawAt(musicBox::Progress_bar_vertical_el9, 0, Align::CENTER);
    _topCap = drawAt(musicBox::Progress_bar_vertical_el4, BAR_BOTTOM - heightOf(FULL), Align::START);
    _topCap->setScaleY(0);
    _fill->setHeight(heightOf(_lastSeenVictoriesCount));
    followFill();
}

void StreakEventProgressBar::createMarks() {
    for (int count = 1; count <= FULL; ++count) {
        const double y = Y_BY_VICTORIES[count];
        if (count < StreakEventManager::CHECK_POINTS[_checkPoints.size()]) {
            drawAt(musicBox::Progress_bar_vertical_el3, y, Align::CENTER);
            continue;
        }
        drawAt(musicBox::Progress_bar_vertical_el8, y, Align::CENTER);
        addChild(makeTextAround({0, y}, join(count), 60));
        auto* point = addChild(make<StreakCheckPoint>(_checkPoints.size(), libraryDefault()));
        point->setPosition({CHECK_POINT_X, y});
        point->show(_lastSeenVictoriesCount);
        _checkPoints.emplace_back(point);
    }
}

// ---- its way

void StreakEventProgressBar::revealCheckPoints() {
    const int count = _currentVictoriesCount;
    double delay = 0;
    for (StreakCheckPoint* point : _checkPoints) {
        if (!point->isLocked())
            point->show(count);
        else if (point->victories() <= count)
            after(std::exchange(delay, delay + REVEAL_PAUSE), [point, count] { point->reveal(count); });
    }
}

void StreakEventProgressBar::moveFill() {
    const double height = heightOf(_currentVictoriesCount);
    tween(_fill, std::abs(height - _fill->height()) / FILL_SPEED)
        .to(HEIGHT, height)
        .delay(FILL_DELAY)
        .ease(isFalling() ? "easeInOut" : "linear")
        .onUpdate(on<&StreakEventProgressBar::followFill>(this))
        .onComplete(on<&StreakEventProgressBar::onArrived>(this));
}

void StreakEventProgressBar::followFill() {
    _surface->setY(BAR_BOTTOM - _fill->height());
    for (StreakCheckPoint* point : _checkPoints) {
        const bool isLost = !point->isLocked() && point->victories() > _currentVictoriesCount;
        if (isLost && _fill->height() <= heightOf(point->victories())) point->lock();
    }
}

void StreakEventProgressBar::onArrived() {
    if (isFalling()) shake(10);
    if (_currentVictoriesCount < FULL) return;
    _surface->setVisible(false);
    tween(_topCap, 0.05).to(SCALE_Y, -1);
}

/// By the pivot: the place belongs to whoever moves the dialog.
void StreakEventProgressBar::shake(double reach) {
    Node* panel = content()->parent();
    if (!panel) return;
    const auto offset = [reach] { return reach < 1 ? 0 : (MathUtils::random() - 0.5) * reach; };
    panel->setPivotX(offset());
    panel->setPivotY(offset());
    if (reach >= 1) after(0, [this, reach] { shake(reach - 0.8); });
}

}  // namespace game
