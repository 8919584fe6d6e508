#pragma once
#include <optional>

#include "engine/scene/Group.h"
#include "game/kit/views/Controller.h"

namespace game {

class LiveContent;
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
    /// given.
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
    void removeChild(View* view, Then then = Then::KEEP) { removeChild(displayOf(view), then); }

    /// Lets something pulse gently until the view ends.
    void tweenLive(Node* object);
    void tweenLive(View* view) { tweenLive(displayOf(view)); }

    /// The player has paid for a game without adverts: there is more room now.
    virtual void onDisableAds() {}

    void destroy() override;

    // `free`, for those who want to say what they end. All take nothing as well: _icon = freeImgOC(_icon).
    static std::nullptr_t freeImgOC(Node* object) { return free(object); }
    static std::nullptr_t freeTouchButton(Node* button) { return free(button); }
    static std::nullptr_t freeMeshBatchOC(Node* meshBatch) { return free(meshBatch); }
    static std::nullptr_t disposeStaticMovie(Node* staticMovie) { return free(staticMovie); }
    static std::nullptr_t freeMovieOC(Group* movie) { return free(movie); }
    static std::nullptr_t freeViewOC(View* view) { return free(view); }
    /// This one takes the container apart, too.
    static std::nullptr_t freeDisOC(Group* container);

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
    std::vector<Ref<LiveContent>> _liveDisplayObjects;

private:
    static Node* displayOf(Node* object);
    static Node* displayOf(const View* view);
    void add(Node* object, Animation animation);
};

}  // namespace game
