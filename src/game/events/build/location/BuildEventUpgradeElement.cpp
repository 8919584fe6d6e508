#include "game/events/build/location/BuildEventUpgradeElement.h"

#include "game/events/build/BuildEventArt.h"
#include "game/events/build/BuildEventManager.h"
#include "game/events/build/location/BuildEventUpgradeLocation.h"
#include "game/events/build/names/Sounds.h"
#include "game/kit/resources/SharedArt.h"
#include "game/kit/tools/MathUtils.h"
#include "game/kit/views/ImageUtil.h"

namespace game {

namespace {

const std::vector<UpgradeResourceData> NOTHING;

/// So that not all things swing in step.
double someDelay() { return MathUtils::random() * 1.8; }

}  // namespace

void BuildEventUpgradeElement::build() {
    _buttonHolder = own(_location->layerBuyButtons()->addChild(make<Group>()));
    _buttonHolder->setPosition(_config.position + _config.buyButtonPosition);
    _art = artOfState();
    draw(someDelay());
}

int BuildEventUpgradeElement::state() const { return theBuildEvent()->upgrades().stateOf(_config.id); }

Point BuildEventUpgradeElement::startEffectPosition() const {
    return _location->content()->localToGlobal(_config.position + _config.look(state()).startEffectPosition);
}

void BuildEventUpgradeElement::update() {
    if (!_mainAnimation) draw(someDelay());
}

// ---- as it stands

SharedArt* BuildEventUpgradeElement::artOfState() const {
    const ResourceLoadLibrary set = theBuildEvent()->bundle()->thing(_config.id, state());
    return set.atlasPath.empty() ? nullptr : SharedArt::of(set);
}

/// What several states show lies in the location's.
LibraryFrondel* BuildEventUpgradeElement::libraryOf(const std::string& resource) const {
    for (const SharedArt* art : {_art.get(), _lastArt.get()})
        if (LibraryFrondel* library = art ? art->library() : nullptr)
            if (library->containsAnimation(resource) || library->containsStaticMovie(resource))
                return library;
    return buildLocationAnimLib();
}

void BuildEventUpgradeElement::draw(double delay) {
    const auto& look = _config.look(state());
    const BuildUpgrades upgrades = theBuildEvent()->upgrades();
    if (!upgrades.isMet(_config.rules(state()).appearanceDependency)) return;
    _mainAnimation = createResource(look, delay);
    showFurther(look.subResources);
}

Node* BuildEventUpgradeElement::createResource(const UpgradeResourceData& what, double delay) {
    const LibraryFrondel* library = libraryOf(what.resource);
    Group* layer = _location->layer(what.layerIndex);
    Node* picture;
    if (library->containsStaticMovie(what.resource)) {
        picture =
            layer->addChild(ImageUtil::createStaticMovie(StaticMovieName::composed(what.resource), library));
    } else {
        const Ref<Movie> movie =
            layer->addChild(ImageUtil::createLoopPlayMovie(MovieName::composed(what.resource), library));
        after(delay, [movie] { globalClock()->add(movie); });
        picture = movie;
    }
    picture->setPosition(_config.position);
    picture->setName(what.resource);
    return own(picture);
}

/// What stands there already goes on moving.
void BuildEventUpgradeElement::showFurther(const std::optional<std::vector<UpgradeResourceData>>& pictures) {
    if (!pictures) return;
    std::erase_if(_further, [&](const Ref<Node>& shown) {
        const bool stays =
            std::ranges::find(*pictures, shown->name(), &UpgradeResourceData::resource) != pictures->end();
        if (!stays) free(shown);
        return !stays;
    });
    for (const UpgradeResourceData& picture : *pictures)
        if (std::ranges::find(_further, picture.resource, &Node::name) == _further.end())
            _further.emplace_back(createResource(picture));
}

// ---- how it changes

/// The pictures of the new state come first. Without them it stays as it was until somebody visits it anew.
void BuildEventUpgradeElement::change(Callback<> done) {
    _lastArt = std::exchange(_art, artOfState());
    const auto begin = [=, this] {
        if (_art && _art->state() == SharedArt::FAILED) {
            _art = std::exchange(_lastArt, nullptr);
            return done();
        }
        animate(1 + static_cast<int>(_config.look(state()).openStates.size()), done);
    };
    if (_art && _art->state() == SharedArt::LOADING)
        listenOnce(_art->changed, begin);
    else
        begin();
}

void BuildEventUpgradeElement::animate(int times, const Callback<>& done) {
    const auto& look = _config.look(state());
    _mainAnimation = free(_mainAnimation);
    const auto onStanding = [=, this, &look] {
        draw(0);
        if (look.onStateAnimation) playOnce(*look.onStateAnimation, {});
        if (times > 1) return animate(times - 1, done);
        _lastArt = nullptr;
        done();
    };
    play(look.transitionOut, tied([=, this, &look] {
             playSound(buildSounds::BuildEventUpgradeCompletedS);
             play(look.transitionIn, tied(onStanding));
         }));
}

void BuildEventUpgradeElement::play(const std::optional<UpgradeResourceData>& transition,
                                    const Callback<>& then) {
    if (!transition) return then();
    if (transition->removeSubResourceBefore || transition->subResources) showFurther(NOTHING);
    std::vector<Ref<Movie>> companions;
    for (const UpgradeResourceData& what : transition->subResources.value_or(NOTHING))
        companions.emplace_back(playOnce(what, {}));
    playOnce(*transition, tied([=, this] {
        for (const auto& companion : companions) free(companion);
        showFurther(_config.look(state()).subResources);
        then();
    }));
}

Movie* BuildEventUpgradeElement::playOnce(const UpgradeResourceData& what, const Callback<>& then) {
    const auto onEnd = tied<Object*>([then] { then(); });
    Movie* movie = own(ImageUtil::createOnePlayMovie(
        MovieName::composed(what.resource), libraryOf(what.resource), {.vanishes = true, .onEnd = onEnd}));
    _location->layer(what.layerIndex)->addChild(movie)->setPosition(_config.position);
    globalClock()->add(movie);
    return movie;
}

}  // namespace game
