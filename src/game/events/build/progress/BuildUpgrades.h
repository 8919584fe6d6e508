#pragma once
#include "game/events/build/content/BuildContent.h"
#include "game/events/build/progress/BuildEventData.h"

namespace game {

/// How far the things have come: questions to the content and the record, which keep no answers.
///     build->upgrades().next()
struct BuildUpgrades {
    const BuildContent& content;
    const BuildEventData& data;

    /// A thing that nobody has bought anything for is in its first state.
    int stateOf(int objectId) const;
    bool isMet(const std::optional<UpgradeObjectDependency>& dependency) const;
    /// Purchases so far.
    int count() const;
    /// Who has finished stays finished, whatever is added later.
    bool areAllDone() const;
    /// Things are bought in their order, each through all its states. Nothing when all are done.
    const BuildEventUpgradeObjectsConfig* next() const;
    /// Of the thing's next state; 0 in its last one.
    int priceOf(int objectId) const;
    /// Of all that comes before that thing is opened, itself too.
    int priceUpTo(int objectId) const;
    /// So many purchases in a row can be paid with that.
    int affordable(int currency) const;
    int openedPresents() const;
};

}  // namespace game
