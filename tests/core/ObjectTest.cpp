#include <gtest/gtest.h>

#include "core/Error.h"
#include "core/Object.h"

namespace core {
namespace {

struct Shape {  // a plain interface that knows nothing of objects
    virtual ~Shape() = default;
    virtual int corners() const = 0;
};

class Star : public Object, public Shape {
public:
    int corners() const override { return 5; }
    Ref<Object> inner;
};

struct Lone : Shape {
    int corners() const override { return 0; }
};

int livingStars() {
    for (const auto& [name, count] : livingObjects())
        if (name == "Star") return count;
    return 0;
}

class ObjectTest : public testing::Test {
protected:
    void TearDown() override {
        emptyBin();
        EXPECT_EQ(livingStars(), 0);
    }
};

TEST_F(ObjectTest, LivesUntilTheTurnEndsAndLongerWhenSomebodyOwnsIt) {
    Star* star = make<Star>();
    Star* kept = make<Star>();
    const Weak<Star> looked = star;
    const Ref<Star> owner = kept;
    EXPECT_EQ(star->corners(), 5);
    EXPECT_EQ(star->className(), "Star");

    emptyBin();

    EXPECT_EQ(looked.get(), nullptr);
    EXPECT_EQ(livingStars(), 1);
    EXPECT_EQ(owner->corners(), 5);
}

TEST_F(ObjectTest, IsOwnedAndSeenThroughPlainInterfaces) {
    Ref<Shape> shape = make<Star>();
    const Weak<Shape> looked = shape;
    emptyBin();
    EXPECT_EQ(looked->corners(), 5);
    shape = nullptr;
    emptyBin();
    EXPECT_FALSE(looked);
}

TEST_F(ObjectTest, AnInterfaceThatIsNoObjectCanNeitherBeOwnedNorWatched) {
    Lone lone;
    EXPECT_THROW(Ref<Shape>{&lone}, Error);
    EXPECT_THROW(Weak<Shape>{&lone}, Error);
}

TEST_F(ObjectTest, AChainOfOwnersGoesInOneTurn) {
    Ref<Star> first = make<Star>();
    first->inner = make<Star>();
    static_cast<Star*>(first->inner.get())->inner = make<Star>();
    first = nullptr;
    EXPECT_EQ(livingStars(), 3);
    emptyBin();
    EXPECT_EQ(livingStars(), 0);
}

TEST_F(ObjectTest, ComesOnlyFromMake) {
    struct Heap : Star {
        ~Heap() override = default;
    };
    struct WithMember : Star {
        Heap member;
    };
    EXPECT_THROW(Heap(), Error);
    EXPECT_THROW(delete new Heap(), Error);
    EXPECT_THROW(make<WithMember>(), Error);
}

/// What an object may do with itself in its constructor, before it throws there.
void lookAndOwnForAMoment(Star* star, Weak<Star>& looked) {
    looked = star;
    const Ref<Star> owner = star;
}

TEST_F(ObjectTest, ThatThrowsInItsConstructorLeavesNothing) {
    struct Broken : Star {
        explicit Broken(Weak<Star>& looked) {
            lookAndOwnForAMoment(this, looked);
            throw ArgumentError("broken");
        }
    };
    Weak<Star> looked;
    EXPECT_THROW(make<Broken>(looked), ArgumentError);
    EXPECT_FALSE(looked);
    emptyBin();
}

TEST_F(ObjectTest, ThatThrowsWhileItIsBuiltGoesWithTheTurn) {
    struct Unbuilt : Star {
        explicit Unbuilt(Weak<Star>& place) : looked(place) {}
        void build() override {
            looked = this;
            throw ArgumentError("unbuilt");
        }
        Weak<Star>& looked;
    };
    Weak<Star> looked;
    EXPECT_THROW(make<Unbuilt>(looked), ArgumentError);
    EXPECT_TRUE(looked);
    emptyBin();
    EXPECT_FALSE(looked);
}

TEST_F(ObjectTest, IsFreedOnceAndFoundByNobodyWhileItGoes) {
    struct Leaving : Star {
        explicit Leaving(Weak<Star>& place) : looked(place) {}
        ~Leaving() override {
            EXPECT_FALSE(looked);
            const Ref<Star> handedOver = this;  // as to a list that takes it off
        }
        Weak<Star>& looked;
    };
    Weak<Star> looked;
    looked = make<Leaving>(looked).get();
    emptyBin();
}

TEST_F(ObjectTest, MayEmptyTheBinWhileItGoes) {
    struct Emptying : Star {
        ~Emptying() override {
            Star* late = make<Star>();
            EXPECT_EQ(late->corners(), 5);
            emptyBin();
        }
    };
    make<Star>();
    make<Emptying>();
    make<Star>();
    emptyBin();
    EXPECT_EQ(livingStars(), 0);
}

}  // namespace
}  // namespace core
