#pragma once
#include "teskFramework/Framework.h"

namespace game {

/// The players' avatars. So far everybody is a robin.
class AvatarsManager : public Object {
public:
    Node* createAvatar() const;
    /// Of another player, by the id, or else by the name.
    Node* createNotMyAnimalAvatar(std::string_view playerId, std::string_view name) const;
};

}  // namespace game
