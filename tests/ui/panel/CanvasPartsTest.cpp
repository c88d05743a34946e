/*
 * Checks the basic parts of a canvas: images, texts and buttons. Tests create parts in a layer,
 * place them in virtual coordinates, and compare the resulting transforms, texture areas and
 * sizes. For buttons, they press, move and release a finger between frames and read the button's
 * flags, which change as frames run, so the number of frames between two steps matters.
 */
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/canvas/Text.h"
#include "ui/panel/PanelFixture.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/parts/CanvasPartsButton.h"
#include "ui/panel/parts/CanvasPartsImage.h"
#include "ui/panel/parts/CanvasPartsText.h"

namespace game {
namespace {

using engine::Vector2;

class PanelParts : public PanelFixture {
protected:
    // The cast is unchecked, so the given type must be one for which the layer creates a T.
    // Without an argument, T names its own type.
    template <class T>
    static T& Create(UICanvas::PARTS_TYPE type = T::defaultType) {
        return static_cast<T&>(GetLayer().create(type));
    }
    // The position is the button's centre: at x = 400, it covers 350 to 450 across and 270 to 330
    // down. The frame lets the new button take part in touch handling before a test presses it.
    CanvasPartsButton& CreateButton(UICanvas::PARTS_TYPE type, std::int32_t x) {
        auto& button = Create<CanvasPartsButton>(type);
        button.setSize(100, 60);
        button.setPosition(x, 300);
        driver->Frames(1);
        return button;
    }
    static Vector2 GetPlace(const CanvasPartsBase& part) { return part.getRectTransform().GetAnchoredPosition(); }
};

TEST_F(PanelParts, UseVirtualCoordinates) {
    auto& parent = Create<CanvasPartsImage>();
    parent.setAnchor(UIAnchor::POSX::LEFT, UIAnchor::POSY::TOP);
    EXPECT_EQ(parent.getRectTransform().GetPivot(), (Vector2{0, 1}));
    parent.setPosition(0, 0);
    // Virtual coordinates start at the top left with y pointing down, while the canvas has its
    // origin in the middle of 1280 x 720 with y pointing up. So (0, 0) becomes (-640, 360).
    EXPECT_EQ(GetPlace(parent), (Vector2{-640, 360}));
    parent.setPosition(100, 200);
    auto& child = Create<CanvasPartsImage>();
    child.SetParent(parent);
    child.setPosition(110, 220);
    // The child's position is also given in virtual coordinates, not relative to the parent. The
    // transform holds the difference: 110 - 100 = 10, and 220 - 200 = 20 with its sign turned.
    EXPECT_EQ(GetPlace(child), (Vector2{10, -20}));
    child.setPositionZ(-50);
    EXPECT_EQ(child.getRectTransform().GetLocalPosition().z, -50);
    EXPECT_EQ(GetPlace(child), (Vector2{10, -20}));
}

TEST_F(PanelParts, ShowAPartOfTheirTexture) {
    auto& part = Create<CanvasPartsImage>();
    const auto* image = part.getGameObject().GetComponent<engine::RawImage>();
    part.setImage(SampleTextures::Make(256, 256, [](int, int) { return engine::Color32(); }));
    part.setUVPixel(0, 0, 64, 32);
    // Pixels count from the top of the texture but UV from the bottom: 64 / 256 = 0.25, 32 / 256 =
    // 0.125, and the lower edge is at 1 - 0.125 = 0.875. With the last argument true, the y
    // position isn't turned round.
    EXPECT_EQ(image->GetUVRect(), (engine::Rect{0, 0.875f, 0.25f, 0.125f}));
    part.setUVPixel(0, 0, 64, 32, true);
    EXPECT_EQ(image->GetUVRect(), (engine::Rect{0, 0, 0.25f, 0.125f}));
    part.setImage(nullptr);
    EXPECT_EQ(part.getTextureDataWidth(), 0);
}

TEST_F(PanelParts, TextsScaleWithTheirSize) {
    auto& text = Create<CanvasPartsText>();
    text.setText("Brightmere");
    const float width = text.getTextWidth();
    text.setFontSize(33);
    // The font size is applied as a scale, with 22 as scale 1: 33 / 22 = 1.5.
    EXPECT_EQ(text.GetScale().x, 1.5f);
    EXPECT_NEAR(text.getTextWidth(), width * 1.5f, 2);
    text.setAreaSize(300, 60);
    // The area is given in scaled pixels, but the size is kept unscaled: 300 / 1.5 = 200 and 60 /
    // 1.5 = 40.
    EXPECT_EQ(text.getSize(), (Vector2{200, 40}));
    text.setScale(2, 1);
    // The scale that is set multiplies the one from the font size, which gives 2 * 1.5 and 1 *
    // 1.5.
    EXPECT_EQ(text.GetScale(), (engine::Vector3{3, 1.5f, 1}));
    text.setPositionInRectArea(400, 300, 200, 100, UIAnchor::POSX::LEFT, UIAnchor::POSY::TOP);
    EXPECT_EQ(text.getX(), 350);
    EXPECT_EQ(text.getY(), 300);
    EXPECT_EQ(text.getRectTransform().GetPivot(), (Vector2{0, 1}));
    EXPECT_EQ(text.getGameObject().GetComponent<engine::Text>()->GetSettings().anchor, engine::TextAnchor::UpperLeft);
}

// Pushing and enter hold while the finger is down. Pushed becomes true in the frame after the
// release and is gone one frame later, so a caller has to read it in each frame.
TEST_F(PanelParts, ButtonsTellOfEachTapOnce) {
    CanvasPartsButton& button = CreateButton(UICanvas::BUTTON, 400);
    driver->Press(ToScreen(410, 310));
    driver->Frames(1);
    EXPECT_TRUE(button.getPushingFlag());
    EXPECT_TRUE(button.getEnterFlag());
    EXPECT_FALSE(button.getPushedFlag());
    driver->Frames(30);
    // 30 frames at 60 per second are half a second; the tolerance allows for about two frames.
    EXPECT_NEAR(button.getPushingTime(), 0.5f, 0.04f);
    driver->Release(ToScreen(410, 310));
    driver->Frames(1);
    EXPECT_TRUE(button.getPushedFlag());
    EXPECT_FALSE(button.getPushingFlag());
    EXPECT_FALSE(button.getEnterFlag());
    EXPECT_EQ(button.getPointerX(), 410);
    EXPECT_NEAR(button.getPointerY(), 310, 1);
    EXPECT_FALSE(button.getDraggingFlag());
    driver->Frames(1);
    EXPECT_FALSE(button.getPushedFlag());

    driver->Tap(ToScreen(480, 310)); // next to the button
    EXPECT_FALSE(button.getPushedFlag());
    driver->Click(ToScreen(410, 310));
    EXPECT_FALSE(button.getEnterFlag()); // the pointer was already over the button
}

TEST_F(PanelParts, ButtonsDetectLeavingFingers) {
    CanvasPartsButton& button = CreateButton(UICanvas::BUTTON_DRAGGABLE, 400);
    driver->Press(ToScreen(400, 300));
    driver->Frames(2);
    EXPECT_TRUE(button.getDraggingFlag());
    EXPECT_EQ(button.getDragX(), 0);
    // x = 500 is outside the button, which ends at 450. Enter is lost, but pushing and the drag go
    // on, measured from where the finger went down.
    driver->Move(ToScreen(500, 320));
    driver->Frames(1);
    EXPECT_FALSE(button.getEnterFlag());
    EXPECT_TRUE(button.getPushingFlag());
    EXPECT_EQ(button.getDragX(), 100);
    EXPECT_EQ(button.getDragY(), 20);
    driver->Move(ToScreen(440, 300));
    driver->Frames(1);
    EXPECT_TRUE(button.getEnterFlag());
    EXPECT_EQ(button.getDragX(), 40);
    // The last drag is the distance of the frame before, when the finger was at 500.
    EXPECT_EQ(button.getLastDragX(), 100);
    driver->Release(ToScreen(440, 300));
    driver->Frames(2);
    EXPECT_FALSE(button.getDraggingFlag());
    EXPECT_EQ(button.getDragX(), 0);
}

TEST_F(PanelParts, ButtonsIgnoreTouchesWhileDisabled) {
    CanvasPartsButton& button = CreateButton(UICanvas::BUTTON, 400);
    // Sets a pending push just before disabling. Neither this push nor the tap made while disabled
    // may appear once the button is enabled again.
    button.setPushedFlagAbsolutely();
    button.setEnablePush(false);
    driver->Tap(ToScreen(400, 300));
    EXPECT_FALSE(button.getPushedFlag());
    button.setEnablePush(true);
    driver->Frames(2);
    EXPECT_FALSE(button.getPushedFlag());
    button.setPushedFlagAbsolutely();
    driver->Frames(1);
    EXPECT_TRUE(button.getPushedFlag());

    driver->Press(ToScreen(400, 300));
    driver->Frames(1);
    // The release happens while the button is hidden, so the pushing state has to end without it.
    button.SetActive(false); // hidden while the finger presses it
    driver->Release(ToScreen(400, 300));
    driver->Frames(1);
    button.SetActive(true);
    driver->Frames(1);
    EXPECT_FALSE(button.getPushingFlag());
}

TEST_F(PanelParts, TheUpperLayerTakesTheTouch) {
    CanvasPartsButton& below = CreateButton(UICanvas::BUTTON, 400);
    // Created directly, because CreateButton uses the fixture's own layer. Both buttons share the
    // same centre, so just the layer decides which one gets the touch.
    auto& above = static_cast<CanvasPartsButton&>(
        UICanvasManager::getCanvas(UICanvasList::UICANVAS_POPUPWINDOW).create(UICanvas::BUTTON));
    above.setPosition(400, 300);
    driver->Frames(1);
    driver->Press(ToScreen(400, 300));
    driver->Frames(1);
    EXPECT_TRUE(above.getPushingFlag());
    EXPECT_FALSE(below.getPushingFlag());
}

} // namespace
} // namespace game
