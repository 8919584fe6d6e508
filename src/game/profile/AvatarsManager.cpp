#include "game/profile/AvatarsManager.h"

#include "game/app/Application.h"
#include "game/kit/views/ImageUtil.h"
#include "game/names/ui.h"

namespace game {

Node* AvatarsManager::createAvatar() const {
    return ImageUtil::createNewImage(app()->uiAtlas, ui::info_bird);
}

Node* AvatarsManager::createNotMyAnimalAvatar(std::string_view, std::string_view) const {
    return createAvatar();
}

}  // namespace game
