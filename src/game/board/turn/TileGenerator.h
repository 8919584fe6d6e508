#pragma once
#include <vector>

#include "game/kit/views/Controller.h"

namespace game {

/// Chooses the colour of every plain piece that the running board makes.
class ITileGenerator : public Controller {
public:
    virtual int getTileColor() = 0;
};

/// Each of the level's colours alike. In the end phase any of the first six falls, so that it ends sooner.
class RandomTileGenerator : public ITileGenerator {
public:
    int getTileColor() override;
};

/// How likely each colour is, in percents.
class ITileProbabilityProvider : public Controller {
public:
    /// One for each place in the level's colours.
    virtual const std::vector<double>& getGeneralProbabilities() = 0;
    /// For the end phase: one for each colour from 1 on.
    virtual const std::vector<double>& getPreCompleteProbabilities() = 0;
};

/// Colours as likely as its provider says; what is missing to a hundred goes to the first.
class ProbabilisticTileGenerator : public ITileGenerator {
public:
    explicit ProbabilisticTileGenerator(ITileProbabilityProvider* provider) : probabilityProvider(provider) {}

    const Ref<ITileProbabilityProvider> probabilityProvider;
    int getTileColor() override;

protected:
    void build() override { own(probabilityProvider); }
};

struct TileGeneratorResolver {
    static Ref<ITileGenerator> getTileGenerator() { return make<RandomTileGenerator>(); }
};

}  // namespace game
