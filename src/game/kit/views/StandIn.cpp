/*
 * Makes nodes that can take the place of missing art: a real image or movie class whose bounds,
 * hit test and drawing come from a text with the missing name. The movies run on molds put
 * together in code, with a keyframe for each label asked for. What is missing goes to the log
 * once, from the constructor of the wrapper, or from forSampleMovie itself, which uses no wrapper.
 */
#include "game/kit/views/StandIn.h"

#include <set>

#include "core/Log.h"
#include "engine/text/TextField.h"
#include "frondel/Movie.h"
#include "frondel/SampleMovie.h"
#include "frondel/StaticMovie.h"

namespace game {

namespace {

/// Says it once for each name.
void report(std::string_view kind, std::string_view name) {
    // All kinds share this set, so a name told as an image isn't told again as a movie.
    struct Missing : std::set<std::string, std::less<>> {};
    if (singleton<Missing>()->emplace(name).second)
        log(Level::ERROR, "Nobody has drawn the ", kind, " \"", name, "\"");
}

template <typename Kind>
class Named : public Kind {
public:
    template <typename... Arguments>
    explicit Named(std::string_view name, const Arguments&... arguments)
        : Kind(arguments...), _label(make<TextField>(name, TextFormat{.size = 36, .color = 0xFF00FF})) {
        this->setName(name);
        report(typeName<Kind>(), name);
    }

    // The text's box counts even where the text isn't drawn, so touches meet the same area in both
    // builds.
    void addBounds(Bounds& bounds, const Matrix& matrix) const override { _label->addBounds(bounds, matrix); }
    Node* hit(Point point) override { return this->bounds(this).contains(point) ? this : nullptr; }
    void draw([[maybe_unused]] Painter& painter, [[maybe_unused]] const DrawState& outer) override {
#ifdef WINTERGLOW_DEVELOPER
        // The label is no child of this node, so nobody else would draw it.
        _label->draw(painter, painter.enter(*this, outer));
#endif
    }

private:
    Ref<TextField> _label;
};

/// A movie of one picture, which takes a moment to be played once.
std::shared_ptr<MovieMold> moldOf(std::string_view name, std::string_view layer,
                                  std::string_view picture = "", MovieName::Labels labels = {}) {
    constexpr int MOMENT = 2, AFTER_LABEL = 60;  // frames
    KeyframeMold keyframe;
    keyframe.duration = MOMENT;
    keyframe.ref = picture;
    std::vector keyframes{keyframe};
    for (const std::string_view label : labels) {
        // A keyframe starts where the one before it ends: with two labels they start at 0, 2 and
        // 62 and last 2, 60 and 60 frames.
        keyframe.index += std::exchange(keyframe.duration, AFTER_LABEL);
        keyframe.label = label;
        keyframes.push_back(keyframe);
    }
    const auto mold = std::make_shared<MovieMold>();
    mold->id = name;
    mold->layers.push_back({.name = std::string(layer), .keyframes = keyframes});
    mold->fillLabels();
    return mold;
}

// A labelled part thus lasts one second, and the start before it a thirtieth.
constexpr int FRAME_RATE = 60;

}  // namespace

Image* StandIn::forImage(std::string_view name) { return make<Named<Image>>(name, nullptr); }

Movie* StandIn::forMovie(MovieName name) {
    return make<Named<Movie>>(name, moldOf(name, "name", "", name.labels()), FRAME_RATE, nullptr);
}

StaticMovie* StandIn::forStaticMovie(std::string_view name) {
    return make<Named<StaticMovie>>(name, moldOf(name, "name"), nullptr);
}

SampleMovie* StandIn::forSampleMovie(std::string_view name) {
    report("SampleMovie", name);
    return make<SampleMovie>(moldOf(name, "animObj", "the object"), FRAME_RATE, nullptr);
}

}  // namespace game
