#pragma once
#include "game/app/Framework.h"
#include "platform/Future.h"

namespace game {

class ABOneTestData;

/// Says whether an experiment is meant for this player. One without a resolver is meant for everybody.
class IABTestResolver {
public:
    virtual int testId() const = 0;
    virtual bool available(const ABOneTestData& test) const = 0;

protected:
    ~IABTestResolver() = default;
};

/// Puts a player into a group of an experiment, or into none: -1.
class IABTestGroupProvider {
public:
    virtual platform::Future<int> getABTestGroupAsync(int groupsCount) = 0;
    /// The server has been told of one more player in that test.
    virtual void updateGroupsCountInSegments(const ABOneTestData&) {}

protected:
    ~IABTestGroupProvider() = default;
};

/// Admits those who haven't won a level yet.
class TestNewUserResolver : public Object, public IABTestResolver {
public:
    explicit TestNewUserResolver(int testId) : _testId(testId) {}

    int testId() const override { return _testId; }
    bool available(const ABOneTestData& test) const override;

private:
    int _testId;
};

/// Each group is as likely as the others.
class NoSegmentsTestGroupProvider : public Object, public IABTestGroupProvider {
public:
    platform::Future<int> getABTestGroupAsync(int groupsCount) override;
};

}  // namespace game
