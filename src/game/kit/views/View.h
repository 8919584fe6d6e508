#pragma once
#include <optional>

#include "engine/scene/Group.h"
#include "game/kit/views/Controller.h"

namespace game {

struct Transform;

/// The base of all that the player sees: logic with a content that lies on the screen. A view is made by
/// `make`, draws in `build`, and lives until its owner destroys it:
///     void build() override {
///         createContent(appLayers()->dialog);
///         _star = addChild(ImageUtil::createNewImage(uiAtlas(), ui::star, {.x = 120}), ANIMATED);
///     }
class View : public Controller {
public:
    /// All that the view shows. It can still be asked for after the end.
    Group* content() const { return _content; }

    virtual void setPosition(Point position);
    View* setTransform(const Transform& transform);

    enum Animation { STILL, ANIMATED };
    /// Puts a display object, or another view's content, on top. When animated, a movie runs on the clock of
    /// the level, or without a level on the global one, and anything else pulses. Gives back what it was
    /// given. A view ends with the one that it lies in.
    template <typename T>
    T* addChild(T* object, Animation animation = STILL) {
        add(displayOf(object), animation);
        return object;
    }
    template <typename T>
    T* addChild(const Ref<T>& object, Animation animation = STILL) {
        return addChild(object.get(), animation);
    }
    /// Nothing happens when it isn't in there.
    void removeChild(Node* object, Then then = Then::KEEP);
    void removeChild(View* view, Then then = Then::KEEP);

    /// Lets something pulse gently until the view ends.
    void tweenLive(Node* object);
    void tweenLive(View* view) { tweenLive(displayOf(view)); }

    /// The player has paid for a game without adverts: there is more room now.
    virtual void onDisableAds() {}

    /// The content leaves the screen, and all views in it end too.
    void destroy() override;

protected:
    View();
    ~View() override;

    /// Without a place it is the view's own.
    virtual void createContent(Group* layer = nullptr, std::optional<Point> pos = {});
    virtual void updatePosition();
    /// Where children go: dialogs have a panel for them.
    virtual Group* getContainer() { return _content; }

    Ref<Group> _content;
    std::optional<Point> _position;

private:
    static Node* displayOf(Node* object);
    static Node* displayOf(const View* view);
    void add(Node* object, Animation animation);
};

}  // namespace game
