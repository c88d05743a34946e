/*
 * Checks the decorative widgets by what they would draw: colours, mesh vertices, texture
 * coordinates and rotation. Widgets are placed on the fixture's layer, the driver runs frames
 * where time matters, and the results are read from the components. Timed expectations count on 60
 * frames per second.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RawImage.h"
#include "engine/pointer/BoxCollider2D.h"
#include "ui/widgets/LegacyUICanvasAutorotation.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/animation/LegacyUIFade.h"
#include "ui/widgets/image/LegacyUIConnectingIcon.h"
#include "ui/widgets/image/LegacyUIGradientImage.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/image/LegacyUIRawImage.h"

namespace game {
namespace {

using engine::Color;
using engine::Color32;
using engine::Rect;

class Decorations : public WidgetFixture {};

TEST_F(Decorations, FadesBlendToAnotherColour) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::Normal, creator);
    image.SetParent(GetLayer().getTransform());
    auto& fade = image.GetImage().GetObject().AddComponent<LegacyUIFade>();
    fade.AddBoxCollider();
    LegacyUICanvasAutorotation rotation;
    rotation.SetCanvas(*main->MainCanvas);
    fade.Resize(rotation);
    // The collider takes the size of the whole canvas, not that of the image.
    EXPECT_EQ(fade.GetBoxColliderSize(), rotation.GetCanvasSize());

    fade.FadeIn(1, Color::Black(), Color::Clear());
    EXPECT_EQ(fade.GetCurrentColor(), Color::Black());
    driver->Frames(30);
    // 30 frames are half of the one-second fade. A single frame changes the opacity by about
    // 0.017, which the tolerance covers.
    EXPECT_NEAR(fade.GetCurrentColor().a, 0.5f, 0.02f);
    fade.FadeOut(0.1f, fade.GetCurrentColor(), Color::White()); // replaces the running fade
    driver->Frames(40);
    // 70 frames have passed since the first fade began. Had it not been replaced, it would have
    // reached its end too, and a finished FadeIn hides the image, as the last lines show. FadeOut
    // leaves it visible.
    EXPECT_TRUE(image.IsActive() && !fade.IsPlayAnimation());
    EXPECT_EQ(fade.GetCurrentColor(), Color::White());
    fade.FadeIn(0.1f, Color::White(), Color::Clear());
    driver->Frames(10);
    EXPECT_FALSE(image.IsActive());
}

TEST_F(Decorations, GradientsHaveAColorInEachCorner) {
    auto& gradient = Add<LegacyUIGradientImage>(100, 100);
    gradient.SetColor({0.5f, 1, 1, 1});
    gradient.SetLeftTopColor({1, 0, 0, 1});
    gradient.SetRightBottomColor({0, 0, 1, 1});
    const auto vertices = GetMesh(gradient).vertices;
    ASSERT_EQ(vertices.size(), 4u);
    // Corner colours are multiplied by the general colour, whose red is 0.5: 255 * 0.5 is rounded
    // to 128. Vertex 1 is the left top and vertex 3 the right bottom. The other two corners
    // weren't set and show the general colour.
    const Color32 expected[] = {{128, 255, 255, 255}, {128, 0, 0, 255}, {128, 255, 255, 255}, {0, 0, 255, 255}};
    for (int i = 0; i < 4; ++i)
        EXPECT_EQ(vertices[i].color, expected[i]) << i;
}

TEST_F(Decorations, PageDotsMarkTheCurrentPage) {
    auto& dots = Add<LegacyUIPageDot>(90, 30);
    // The sprite holds two pictures side by side, one for the current page and one for the others.
    dots.SetSprite(LegacyUIImage::CreateSprite(MakeTexture(64, 32), 0, 0, 64, 32));
    auto& control = dots.GetObject().AddComponent<LegacyUIPageControl>();
    int calls = 0;
    control.valueChanged = [&](LegacyUIPageControl&) { ++calls; };
    const auto getMarked = [&] { // returns '*' for each dot that uses the left half of the texture
        std::string marked;
        const engine::CanvasMesh mesh = GetMesh(dots);
        // Each dot is a quad of four vertices, so the first vertex of each is enough to tell which
        // half it shows.
        for (std::size_t i = 0; i < mesh.vertices.size(); i += 4)
            marked += mesh.vertices[i].uv.x == 0 ? '*' : '.';
        return marked;
    };
    control.SetPages(3);
    control.SetCurrentPage(1);
    control.SetCurrentPage(1);
    // Three setter calls lead to two notifications, so not every call reports a change.
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(GetQuads(dots), std::vector<Rect>({{-45, -15, 30, 30}, {-15, -15, 30, 30}, {15, -15, 30, 30}}));
    EXPECT_EQ(getMarked(), ".*.");
    // A page beyond the end marks the last dot, while -1 below marks none.
    control.SetCurrentPage(5);
    EXPECT_EQ(getMarked(), "..*");
    control.SetPages(2);
    EXPECT_EQ(getMarked(), ".*");
    control.SetCurrentPage(-1);
    EXPECT_EQ(getMarked(), "..");
    control.SetPages(1);
    EXPECT_EQ(getMarked(), ".");
    control.SetVisibleSinglePage(false);
    // With this setting, a single page gets no dot at all.
    EXPECT_EQ(getMarked(), "");
}

TEST_F(Decorations, ConnectingIconFadesFromItsCurrentOpacity) {
    LegacyUIConnectingIcon icon(GetLayer().getTransform(), creator);
    // The image is taken from the newest child of the layer, so this must come right after the
    // icon is created, before anything else is added.
    const engine::RawImage& image = *GetLayer()
                                         .getTransform()
                                         .GetChild(GetLayer().getTransform().GetChildCount() - 1)
                                         .GetObject()
                                         .GetComponent<engine::RawImage>();
    icon.Show();
    driver->Frames(4);
    // Four frames leave the icon partly faded in. The exact opacity doesn't matter, as hiding is
    // compared with this value.
    const float alpha = image.GetColor().a;
    EXPECT_TRUE(icon.IsActive() && alpha > 0.1f && alpha < 0.9f) << alpha;
    icon.Hide();
    driver->Frames(1);
    // Hiding must go on from the current opacity. A fade that began at full opacity would jump
    // here.
    EXPECT_NEAR(image.GetColor().a, alpha, 0.1f);
    driver->Frames(12);
    EXPECT_FALSE(icon.IsActive());
    icon.Show();
    driver->Frames(13);
    EXPECT_EQ(image.GetColor().a, 1);
    const float angle = image.GetTransform().GetLocalRotation().EulerAngles().z;
    driver->Frames(10); // the icon rotates by 180 degrees per second
    // The angle may pass 360 degrees between the two readings. The remainder brings the difference
    // into the range from -180 to 180: from 350 to 20 it turns -330 into 30.
    EXPECT_NEAR(std::remainder(image.GetTransform().GetLocalRotation().EulerAngles().z - angle, 360.f), 30, 0.1f);
    icon.Destroy();
    driver->Frames(1);
}

} // namespace
} // namespace game
