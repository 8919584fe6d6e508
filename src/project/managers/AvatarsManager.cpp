/*
 * Makes a new image of the same bird for every avatar. The id and the name of another player have
 * no influence yet.
 */
#include "project/managers/AvatarsManager.h"

#include "project/app/Application.h"
#include "project/names/ui.h"
#include "teskFramework/util/ImageUtil.h"

namespace game {

Node* AvatarsManager::createAvatar() const {
    return ImageUtil::createNewImage(Application::instance()->uiAtlas, ui::info_bird);
}

Node* AvatarsManager::createNotMyAnimalAvatar(std::string_view, std::string_view) const {
    return createAvatar();
}

}  // namespace game
