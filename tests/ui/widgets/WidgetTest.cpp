/*
 * Builds widgets in code and checks their meshes, colours, touch areas, presses and focus. Mesh
 * tests set properties and then compare the quads that the graphic builds, in coordinates from the
 * middle of the rectangle with y pointing up. Press tests steer a pointer and run frames between
 * the steps, since the buttons' flags follow from frame to frame. A finished tap shows in
 * `GetPushedFlag` for a single frame, so tests add it up over several.
 */
#include "engine/app/Time.h"
#include "engine/canvas/CanvasMesh.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/pointer/BoxCollider2D.h"
#include "ui/panel/SampleTextures.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIFocusManager.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/WidgetFixture.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/button/LegacyUIRawImageRepeatButton.h"
#include "ui/widgets/image/LegacyUIImage.h"
#include "ui/widgets/image/LegacyUIRawImageCollider.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/image/NumberImage.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

#include <string>
#include <vector>

namespace game {
namespace {

using engine::Rect;
using engine::Vector2;

class Widgets : public WidgetFixture {
protected:
    std::unique_ptr<LegacyUIRawImageButton> AddButton(float x) {
        auto button = std::make_unique<LegacyUIRawImageButton>(creator);
        button->SetParent(GetLayer().getTransform());
        button->SetPosition(x, 0);
        button->SetSizeAndColliderSize(160, 80);
        driver->Frames(2);
        return button;
    }
};

TEST_F(Widgets, PicturesShowAPartOfTheirTexture) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::Normal, creator);
    image.SetImage(MakeTexture(1024, 1024));
    // Pixels count from the top of the texture and UVs from the bottom, so y becomes (1024 - 352 -
    // 48) / 1024 = 0.609375.
    image.SetUVPixel(512, 352, 56, 48);
    EXPECT_EQ(image.GetImage().GetUVRect(), (Rect{0.5f, 0.609375f, 0.0546875f, 0.046875f}));
    // A plain image ignores the border and stays one quad.
    image.SetNinePatchBorder(9, 9, 9, 9);
    EXPECT_EQ(GetQuads(image.GetImage()).size(), 1u);
    image.SetImage(nullptr);
    EXPECT_FALSE(image.GetImage().GetTexture());
}

TEST_F(Widgets, NinePatchesKeepTheirBorders) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::NinePatch, creator);
    image.SetImage(MakeTexture(64, 64));
    // The borders are left, top, right and bottom, and the quads run row by row from the top left.
    // The middle gets what the borders leave: 200 - 10 - 30 = 160 by 100 - 20 - 5 = 75.
    image.SetNinePatchBorder(10, 20, 30, 5);
    image.SetSize(200, 100);
    const std::vector<Rect> quads = GetQuads(image.GetImage());
    ASSERT_EQ(quads.size(), 9u);
    EXPECT_EQ(quads[0], (Rect{-100, 30, 10, 20}));
    EXPECT_EQ(quads[4], (Rect{-90, -45, 160, 75}));
    EXPECT_EQ(quads[8], (Rect{70, -50, 30, 5}));
    static_cast<NinePatchRawImage&>(image.GetImage()).SetFillCenter(false);
    EXPECT_EQ(GetQuads(image.GetImage()).size(), 8u);
}

TEST_F(Widgets, NinePatchSpritesStretchTheirMiddle) {
    auto& key = Add<LegacyUINinePatch>(100, 20);
    // y is given from the top, but the rect counts from the bottom: 256 - 16 - 20 = 220.
    key.SetSprite(LegacyUIImage::CreateSprite(MakeTexture(256, 256), 0, 16, 32, 20));
    EXPECT_EQ(key.GetSprite().rect, (Rect{0, 220, 32, 20}));
    EXPECT_EQ(GetQuads(key), std::vector<Rect>({{-50, -10, 100, 20}}));
    // Pixels 8 to 16 of the 32 may stretch. The 8 before and the 16 after keep their widths, so
    // the patch gets 100 - 24 = 76.
    key.AddXPatch(8, 8);
    EXPECT_EQ(GetQuads(key), std::vector<Rect>({{-50, -10, 8, 20}, {-42, -10, 76, 20}, {34, -10, 16, 20}}));
    // A second patch at 20 to 24 splits the key into five: fixed, stretched, fixed, stretched,
    // fixed. The third one changes nothing.
    key.AddXPatch(20, 4);
    key.AddXPatch(28, 4); // one patch too many
    EXPECT_EQ(GetQuads(key).size(), 5u);

    auto& image = Add<LegacyUIImage>(100, 100);
    image.SetSprite(LegacyUIImage::CreateSprite(MakeTexture(64, 64), 0, 0, 64, 32));
    image.SetPreserveAspect(true);
    EXPECT_EQ(GetQuads(image), std::vector<Rect>({{-50, -25, 100, 50}}));
    EXPECT_FALSE(LegacyUIImage::CreateSprite(nullptr, 0, 0, 1, 1));
}

TEST_F(Widgets, NumbersShowTheirLowestDigits) {
    NumberRawImage& number = creator.CreateNumberRawImage();
    number.SetTexture(SampleTextures::Digits());
    number.SetBaseSize({30, 24});
    number.GetRectTransform().SetSizeDelta({90, 24});
    number.SetDigit(3);
    struct Case {
        std::int32_t value;
        bool zeroPadding;
        NumberRawImageAnchor anchor;
        std::size_t digits;
        float lowestAt;
    };
    // The lowest digit is the first quad. Digits are 30 wide in a rectangle from -45 to 45, so
    // aligned right it starts at 45 - 30 = 15. 12345 is limited to three digits and loses its
    // upper ones. 42 centred covers -30 to 30, so its 2 starts at 0.
    for (const Case& c : {Case{7, false, NumberRawImageAnchor::Right, 1, 15},
                          {7, true, NumberRawImageAnchor::Right, 3, 15},
                          {12345, false, NumberRawImageAnchor::Right, 3, 15},
                          {0, false, NumberRawImageAnchor::Left, 1, -45},
                          {42, false, NumberRawImageAnchor::Center, 2, 0}}) {
        number.SetValue(c.value);
        number.SetZeroPadding(c.zeroPadding);
        number.SetAnchor(c.anchor);
        const std::vector<Rect> quads = GetQuads(number);
        ASSERT_EQ(quads.size(), c.digits) << c.value;
        EXPECT_EQ(quads[0].x, c.lowestAt) << c.value;
    }
    number.SetDigit(0);
    EXPECT_TRUE(GetQuads(number).empty());
}

TEST_F(Widgets, TilesAreCutAtTheBottomOnly) {
    TileRawImage& tiles = creator.CreateTileRawImage();
    tiles.SetTexture(MakeTexture(40, 40));
    // The number of columns is rounded, with halves going to the even number: 100 / 40 = 2.5 gives
    // 2 and leaves a strip bare on the right, while 140 / 40 = 3.5 below gives 4. The last row is
    // cut instead, to 70 - 40 = 30.
    tiles.GetRectTransform().SetSizeDelta({100, 70});
    std::vector<Rect> quads = GetQuads(tiles);
    ASSERT_EQ(quads.size(), 4u);
    EXPECT_EQ(quads[0], (Rect{-50, -5, 40, 40}));
    EXPECT_EQ(quads[3], (Rect{-10, -35, 40, 30}));
    tiles.GetRectTransform().SetSizeDelta({140, 40});
    EXPECT_EQ(GetQuads(tiles).size(), 4u);
}

TEST_F(Widgets, TextsShrinkToFit) {
    CustomText& label = creator.CreateText();
    const auto getScale = [&] { return label.GetTransform().GetLocalScale().x; };
    label.GetRectTransform().SetSizeDelta({220, 30});
    label.SetText(std::string(60, 'x'));
    // Sixty letters take 660, three times the width. Twenty take exactly 220, so the scale has to
    // return to 1.
    CustomTextExtension::FitScaleByTextWidth(label);
    EXPECT_NEAR(getScale(), 1 / 3.f, 0.001f);
    label.SetText(std::string(20, 'x'));
    CustomTextExtension::FitScaleByTextWidth(label);
    EXPECT_EQ(getScale(), 1);
    label.SetText("a\nb\nc");
    // Three lines take 66, and 44 / 66 = 2/3. The label itself becomes 66 high, as the scale
    // brings it down to 44.
    CustomTextExtension::FitScaleByTextSize(label, {220, 44});
    EXPECT_NEAR(getScale(), 2 / 3.f, 0.001f);
    EXPECT_EQ(label.GetRectTransform().GetSizeDelta(), (Vector2{220, 66}));
    // Measuring another text mustn't replace the one that the label shows.
    EXPECT_GT(CustomTextExtension::GetPreferredHeightForCustom(label, "1\n2\n3\n4"), 66);
    EXPECT_EQ(label.GetText(), "a\nb\nc");
}

TEST_F(Widgets, TouchAreasCanBeSwitchedOff) {
    LegacyUIRawImage image(LegacyUIRawImage::ImageType::Normal, creator);
    image.SetParent(GetLayer().getTransform());
    EXPECT_TRUE(image.GetCollider().IsEmpty());
    image.CreateCollider().SetColliderSize(100, 40);
    LegacyUIRawImageCollider area = image.GetCollider();
    const engine::Camera& camera = GetLayer().getWorldCamera();
    driver->Frames(1);
    EXPECT_TRUE(area.OverlapPoint(AtMiddle(45), camera));
    EXPECT_FALSE(area.OverlapPoint(AtMiddle(55), camera));
    area.SetColliderEnable(false);
    EXPECT_FALSE(area.OverlapPoint(AtMiddle(45), camera));
}

TEST_F(Widgets, CopiedViewsHaveTheirOwnTouchArea) {
    auto& view = engine::SceneObject::Create("View").AddComponent<LegacyUIView>();
    view.AddBoxCollider();
    auto& copy = *engine::SceneObject::Instantiate(view.GetObject()).GetComponent<LegacyUIView>();
    // If the copy still referred to the collider of the original, this would switch that one off.
    copy.SetUserInteractionEnabled(false);
    EXPECT_TRUE(view.GetBoxCollider()->IsEnabled());
    EXPECT_FALSE(copy.GetBoxCollider()->IsEnabled());
}

TEST_F(Widgets, ButtonsReportTaps) {
    const auto button = AddButton(0), other = AddButton(-300);
    driver->Press(AtMiddle(10));
    driver->Frames(2);
    EXPECT_TRUE(button->GetPushingFlag());
    EXPECT_FALSE(button->GetPushedFlag());
    driver->Release(AtMiddle(10));
    // Counting over five frames shows a flag that stays set as more than one push.
    int pushed = 0;
    for (int frame = 0; frame < 5; ++frame) {
        driver->Frames(1);
        pushed += button->GetPushedFlag();
        EXPECT_FALSE(other->GetPushedFlag());
    }
    EXPECT_EQ(pushed, 1);

    // 60 is outside the new width of 20, but within the collider's half width of 80.
    button->SetSize(20, 20);
    driver->Press(AtMiddle(60));
    driver->Frames(2);
    EXPECT_TRUE(button->GetPushingFlag()) << "the touch area keeps its size";
    // The release comes while the button is disabled, so enabling it again must bring back neither
    // flag.
    button->SetEnableControl(false);
    driver->Release(AtMiddle(60));
    driver->Frames(2);
    button->SetEnableControl(true);
    driver->Frames(2);
    EXPECT_FALSE(button->GetPushingFlag() || button->GetPushedFlag());
    button->Destroy();
    other->Destroy();
}

TEST_F(Widgets, HidingTheMenuCancelsAPress) {
    LegacyUIObjectBase menu(GetLayer().getTransform(), "Menu");
    const auto button = AddButton(0);
    button->SetParent(menu.GetTransform());
    driver->Press(AtMiddle(0));
    driver->Frames(2);
    EXPECT_TRUE(button->GetPushingFlag());
    // The release comes while the parent is hidden, so the press mustn't survive until the menu is
    // shown again.
    menu.SetActive(false);
    driver->Release(AtMiddle(0));
    driver->Frames(2);
    menu.SetActive(true);
    driver->Frames(2);
    EXPECT_FALSE(button->GetPushingFlag());
}

// Some menus set every property in every frame.
TEST_F(Widgets, SettingPropertiesAgainKeepsAPress) {
    const auto button = AddButton(0);
    int pushed = 0;
    const auto go = [&](int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            driver->Frames(1);
            // These calls repeat the current values. If one of them reset the button even so, the
            // press would be lost before the release.
            button->SetActive(true);
            button->SetEnableControl(true);
            button->SetEnableControlReserve(true);
            pushed += button->GetPushedFlag();
        }
    };
    driver->Press(AtMiddle(0));
    go(10);
    EXPECT_TRUE(button->GetPushingFlag());
    driver->Release(AtMiddle(0));
    go(5);
    EXPECT_EQ(pushed, 1);
    button->Destroy();
}

TEST_F(Widgets, ReservedButtonsStayDisabled) {
    const auto button = AddButton(0);
    button->SetBaseColor({1, 0.5f, 1, 1});
    // This holds the button disabled against later calls that enable it. Its colour can still be
    // set apart from that: the disabled look halves red, green and blue of the base colour and
    // keeps alpha.
    button->SetEnableControlReserve(false);
    button->SetEnableControlAndColor(true);
    EXPECT_FALSE(button->GetEnableControl());
    button->SetEnableControlColor(false);
    EXPECT_EQ(button->baseImage.GetColor(), (engine::Color{0.5f, 0.25f, 0.5f, 1}));
    button->SetEnableControlReserve(true);
    button->SetEnableControlAndColor(true);
    EXPECT_TRUE(button->GetEnableControl());
    EXPECT_EQ(button->baseImage.GetColor(), (engine::Color{1, 0.5f, 1, 1}));
}

TEST_F(Widgets, HeldButtonsRepeat) {
    const auto button = AddButton(0);
    LegacyUIRawImageRepeatButton repeat = button->CreateRepeat();
    driver->Press(AtMiddle(0));
    std::vector<int> pushes;
    for (int frame = 0; frame < 40; ++frame) {
        driver->Frames(1);
        // The repeat doesn't run by itself here; its `Update` is called once per frame, before the
        // flag is read.
        repeat.Update();
        if (repeat.GetPushedFlag())
            pushes.push_back(frame);
    }
    ASSERT_GE(pushes.size(), 4u);
    // At 60 frames per second the first repeat comes after 0.3 seconds and the next ones every
    // 0.1, give or take a frame.
    EXPECT_NEAR(pushes[1] - pushes[0], 18, 1);
    EXPECT_NEAR(pushes[2] - pushes[1], 6, 1);
    driver->Release(AtMiddle(0));
    driver->Frames(2);
    repeat.Update();
    EXPECT_FALSE(repeat.GetPushedFlag());
}

TEST_F(Widgets, ScrollArrowsPointInTheScrollDirection) {
    for (const bool isVertical : {true, false}) {
        auto arrows = creator.CreateScrollArrows(GetLayer().getTransform(), isVertical);
        EXPECT_FALSE(arrows[0].IsActive() || arrows[1].IsActive());
        // The second arrow is half a turn from the first, so the two point in opposite directions.
        const float first = isVertical ? 0.f : 90.f;
        EXPECT_NEAR(arrows[0].GetRectTransform().GetLocalRotation().EulerAngles().z, first, 0.01f);
        EXPECT_NEAR(arrows[1].GetRectTransform().GetLocalRotation().EulerAngles().z, first + 180, 0.01f);
    }
    const auto choice = creator.CreateChoiceButton(GetLayer().getTransform(), MakeTexture(1024, 1024), "Yes");
    EXPECT_EQ(choice->GetSize(), (Vector2{128, 64}));
    EXPECT_EQ(choice->GetText(), "Yes");
}

// Records focus changes.
class Listening final : public engine::Component, public ILegacyUIFocusChangeListener {
public:
    // Gaining the focus adds the name, and losing it adds the small letter, which lies 32 further
    // in ASCII: `B`, then `b`.
    void OnFocusChange(engine::Component&, bool hasFocus) override { heard += hasFocus ? name : name + 32; }
    // Shared by the listeners, so the order of events between them is kept. A test has to clear it
    // first.
    static std::string heard;
    char name = 'A';
};
std::string Listening::heard;

TEST_F(Widgets, FocusReturnsAfterAnAlert) {
    auto& widget = engine::SceneObject::Create("A").AddComponent<Listening>();
    auto& alert = engine::SceneObject::Create("B").AddComponent<Listening>();
    alert.name = 'B';
    Listening::heard.clear();
    LegacyUIFocusManager::MoveFocus(&widget);
    LegacyUIFocusManager::MoveFocus(&widget);
    LegacyUIFocusManager::PushFocus(&alert);
    // The alert holds the focus already, so this reports nothing. It also mustn't keep the widget
    // from getting the focus back when the alert is popped.
    LegacyUIFocusManager::LostFocus(&widget);
    LegacyUIFocusManager::PopFocus();
    EXPECT_EQ(Listening::heard, "AaBbA");
    // Destroying the holder has to clear the focus, which would otherwise point to a destroyed
    // component.
    widget.GetObject().DestroyImmediate();
    EXPECT_EQ(LegacyUIFocusManager::GetFocus(), nullptr);
    LegacyUIFocusManager::Destroy();
}

} // namespace
} // namespace game
