#include "core/Error.h"
#include "tests/support/DisplayTest.h"

namespace engine {

namespace {

TEST(MeshTest, BakesPicturesWithTheirPlaces) {
    TexturePage* page = make<TexturePage>(100, 100);
    Image* image = make<Image>(make<Texture>(page, Rectangle{0, 0, 40, 20}));
    image->setPosition(10, 10);
    image->setScale(2);

    MeshBatch* batch = make<MeshBatch>();
    batch->add(*image);
    image->setPosition(200, 0);
    batch->add(*image, 0.5);
    EXPECT_EQ(batch->bounds(batch), (Rectangle{10, 0, 270, 50}));
    EXPECT_EQ(batch->hit({15, 15}), batch);
    EXPECT_EQ(batch->hit({150, 15}), nullptr) << "between the pictures there is nothing";

    MeshBatch* outer = make<MeshBatch>();
    batch->setX(1000);
    outer->add(*batch);
    EXPECT_EQ(outer->bounds(outer), (Rectangle{1010, 0, 270, 50}));

    EXPECT_FALSE(batch->canAdd(*picture(10, 10))) << "it lies on another page";
    EXPECT_THROW(batch->add(*picture(10, 10)), Error);
    batch->clear();
    batch->add(*picture(10, 10));
    EXPECT_EQ(batch->width(), 10);
}

}  // namespace

}  // namespace engine
