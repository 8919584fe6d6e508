/*
 * Makes placeholders for artwork that doesn't exist: objects of the ordinary image and movie
 * classes, each with a magenta label that shows the missing name. Callers can treat them like
 * drawn ones, since size comes from the label, while the label itself is painted only in developer
 * builds. Creating one also logs a warning.
 */
#include "teskFramework/util/StandIn.h"

#include <set>

#include "core/Log.h"
#include "engine/text/TextField.h"
#include "frondel/Movie.h"
#include "frondel/StaticMovie.h"

namespace game {

namespace {

/// Says it once for each name.
void report(std::string_view kind, std::string_view name) {
    struct Missing : std::set<std::string, std::less<>> {};
    // The set holds names without their kind, so if an image and a movie share a name, only the
    // first one asked for is reported.
    if (singleton<Missing>()->emplace(name).second)
        log(Level::WARNING, "Nobody has drawn the ", kind, " \"", name, "\"");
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

    // Measured in every build, so layout is the same whether or not the label is painted.
    void addBounds(Bounds& bounds, const Matrix& matrix) const override { _label->addBounds(bounds, matrix); }
    void draw([[maybe_unused]] Painter& painter, [[maybe_unused]] const DrawState& outer) override {
#ifdef WINTERGLOW_DEVELOPER
        _label->draw(painter, painter.enter(*this, outer));
#endif
    }

private:
    Ref<TextField> _label;
};

/// So long that playing it once takes a moment.
std::shared_ptr<MovieMold> moldOf(std::string_view name, int frames) {
    const auto mold = std::make_shared<MovieMold>();
    mold->id = name;
    // With 0 frames, as for static movies, the mold gets no layer at all.
    if (frames > 0) {
        KeyframeMold keyframe;
        keyframe.duration = frames;
        mold->layers.push_back({.name = "name", .keyframes = {keyframe}});
    }
    mold->fillLabels();
    return mold;
}

}  // namespace

Image* StandIn::forImage(std::string_view name) { return make<Named<Image>>(name, nullptr); }

Movie* StandIn::forMovie(std::string_view name) {
    constexpr int FRAMES = 2, FRAME_RATE = 60;
    return make<Named<Movie>>(name, moldOf(name, FRAMES), FRAME_RATE, nullptr);
}

StaticMovie* StandIn::forStaticMovie(std::string_view name) {
    return make<Named<StaticMovie>>(name, moldOf(name, 0), nullptr);
}

}  // namespace game
