#include "game/map/hud/IconColumn.h"

#include "game/app/Application.h"
#include "game/kit/device/DeviceInfo.h"
#include "game/kit/views/ImageUtil.h"
#include "game/mobile/OnlineTimeManager.h"
#include "game/names/levelMap.h"

namespace game {

void IconColumn::build() {
    QuickView::build();
    createIcons();
    // On the right the wheel is the first thing that the player sees, until the column is renewed.
    _side == MapIcon::RIGHT ? placeIcons() : refreshIconsPositions();
    listen(app()->onActivatedEvent, on<&IconColumn::updateIcons>(this));
    listen(app()->onlineTimeManager->onTimeReceivedEvent, on<&IconColumn::updateIcons>(this));
}

void IconColumn::updateIcons() {
    for (const Shown& shown : std::exchange(_icons, {})) {
        stopListening(shown.view->onDestroyed());
        free(shown.view);
    }
    createIcons();
    refreshIconsPositions();
}

void IconColumn::createIcons() {
    for (const MapIcon& row : MapIcons::all()) {
        if (row.side != _side || !row.create || icon(row.givesWayTo)) continue;
        guarded([&] {  // one feature's fault doesn't cost the others their icons
            QuickView* view = row.create(*this);
            if (!view) return;
            _icons.push_back({&row, addChild(view)});
            listen(view->onDestroyed(), on<&IconColumn::onIconGone>(this));
        });
    }
}

void IconColumn::onIconGone(Object* view) {
    std::erase_if(_icons, [&](const Shown& shown) { return shown.view == view; });
    refreshIconsPositions();
}

void IconColumn::refreshIconsPositions() {
    std::ranges::sort(_icons, {}, [](const Shown& shown) { return shown.row->rank; });
    placeIcons();
    iconsUpdatedEvent.dispatch();
}

void IconColumn::placeIcons() {
    constexpr double ICON_WIDTH = 220, MARGIN = 36, ICON_START_Y = 212;
    const double scale = DeviceInfo::isPhone() ? 1.2 : 1, distance = DeviceInfo::isPhone() ? 336 : 266;
    const double x = _side == MapIcon::LEFT ? MARGIN : DeviceInfo::stageWidth() - ICON_WIDTH * scale - MARGIN;
    double y = ICON_START_Y + DeviceInfo::safeZoneTop();
    for (const auto& [row, view] : _icons) {
        view->content()->setScale(scale);
        view->setPosition({x, y + row->drop});
        y += distance;
    }
    drawTray(x + ICON_WIDTH * scale / 2, scale);
}

/// The levels pass under it, so that none is taken for an icon.
void IconColumn::drawTray(double x, double scale) {
    constexpr double RIM = 22;  // above the first icon, and below the last
    _tray = free(_tray);
    if (_icons.empty()) return;
    const Rectangle last = _icons.back().view->content()->bounds(content());
    const double top = _icons.front().view->content()->y() - RIM, bottom = last.y + last.height + RIM;
    _tray = make<Group>();
    content()->addChildAt(_tray, 0);
    _tray->setPosition(x, top);
    _tray->setScale(scale);
    const auto add = [this](PictureName slice, double y) {
        Image* image = _tray->addChild(ImageUtil::createNewImage(levelMapAtlas(), slice));
        image->setPosition(-image->width() / 2, y);
        return image;
    };
    const double length = (bottom - top) / scale, end = add(levelMap::icon_tray_end, 0)->height();
    add(levelMap::icon_tray_middle, end)->setHeight(length - 2 * end);
    add(levelMap::icon_tray_end, length)->setScaleY(-1);
}

QuickView* IconColumn::icon(std::string_view name) const {
    for (const auto& [row, view] : _icons)
        if (row->name == name) return view;
    return nullptr;
}

}  // namespace game
