#pragma once
#include "engine/scene/Group.h"
#include "project/abstract/Controller.h"

namespace game {

/// Something that the player sees, with the logic behind it. All that it shows lies in its content.
class View : public Controller {
public:
    Group* content() const { return _content; }

    /// There are no adverts any more: a view can use their place.
    virtual void onDisableAds() {}
    void destroy() override;

protected:
    /// Makes the content, and puts it on top of a layer.
    void createContent(Group* layer = nullptr);

    Ref<Group> _content;
};

}  // namespace game
