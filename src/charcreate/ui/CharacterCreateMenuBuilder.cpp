/*
 * Builds the widgets of character creation under one layout and hands back references for the
 * caller to keep and place. An object comes from a template through Instantiate, from
 * CreateElement as a bare rectangle, or from the shared UI creator; components, sprites and child
 * widgets are then added to it. Sprites are cut from two textures that the constructor looks up
 * once, so the resources must be loaded before a builder is made. The builder keeps no record of
 * what it made: the widgets live in the scene and outlast it.
 */
#include "charcreate/ui/CharacterCreateMenuBuilder.h"

#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateResourceLoader.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Template.h"
#include "ui/textinput/keyboard/LegacyUIInputView.h"
#include "ui/textinput/keyboard/LegacyUITextField.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIGradientImage.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/image/NinePatchRawImage.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {

using Loader = CharacterCreateResourceLoader;
using ControlState = LegacyUIControlState;

namespace {

// Takes the sliders' base class, so that the straight and the square slider share one thumb. The
// highlighted picture is the cell directly right of the normal one (504 + 64 = 568).
void SetThumb(LegacyUISpriteSliderBase& slider, const CharacterCreateMenuBuilder& builder) {
    slider.SetThumbImage(builder.Cut({504, 0, 64, 64}), ControlState::Normal);
    slider.SetThumbImage(builder.Cut({568, 0, 64, 64}), ControlState::Highlighted);
}

// Keeps the touch area equal to the drawn area. A caller that wants a larger touch area must set
// the collider after this.
void SetButtonSize(LegacyUIButton& button, engine::Vector2 size) {
    button.SetSize(size);
    button.SetBoxColliderSize(size);
}

} // namespace

// The casts give null if an asset is absent or isn't a texture, so construction itself goes
// through, and the null is later handed to CreateSprite. A texture that is loaded after this point
// isn't picked up.
CharacterCreateMenuBuilder::CharacterCreateMenuBuilder(const CharacterCreateResourceLoader& resources,
                                                       const LegacyUICreator& uiCreator, engine::Transform& layout)
    : _resources(resources),
      _uiCreator(uiCreator),
      _layout(layout),
      _atlas(std::dynamic_pointer_cast<const engine::Texture>(resources.GetAsset(Loader::Atlas))),
      _localizedAtlas(std::dynamic_pointer_cast<const engine::Texture>(resources.GetAsset(Loader::LocalizedAtlas))) {}

engine::Sprite CharacterCreateMenuBuilder::Cut(engine::Rect area, engine::Vector4 border) const {
    return LegacyUIImage::CreateSprite(_atlas, area.x, area.y, area.width, area.height, border);
}
// Has no border parameter, so a localized picture is resized as a whole, unlike the stretchable
// frames from Cut.
engine::Sprite CharacterCreateMenuBuilder::CutLocalized(engine::Rect area) const {
    return LegacyUIImage::CreateSprite(_localizedAtlas, area.x, area.y, area.width, area.height);
}

// Makes an empty container for widgets that have no template. The layer is copied from the layout,
// which got its own from the canvas, so the element ends up on the canvas's layer.
engine::SceneObject& CharacterCreateMenuBuilder::CreateElement(std::string_view name) const {
    engine::SceneObject& element = engine::SceneObject::Create(name, &_layout);
    element.SetLayer(_layout.GetObject().GetLayer());
    element.MakeTransform<engine::RectTransform>();
    return element;
}

// The resource must be a loaded template, since the result of the cast is dereferenced directly.
// The copy becomes the last child of the parent, which also decides the drawing order.
engine::SceneObject& CharacterCreateMenuBuilder::Instantiate(std::int32_t resource, engine::Transform& parent) const {
    const auto prepared = std::dynamic_pointer_cast<const engine::Template>(_resources.GetAsset(resource));
    return engine::SceneObject::Instantiate(*prepared, &parent);
}
template <class T>
T& CharacterCreateMenuBuilder::Instantiate(std::int32_t resource, engine::Transform& parent) const {
    // The template's root object must carry a T, because the component is looked up there and
    // dereferenced.
    return *Instantiate(resource, parent).GetComponent<T>();
}

// ---- buttons

LegacyUIButton& CharacterCreateMenuBuilder::CreateButton(std::int32_t resource, engine::Transform& parent,
                                                         engine::Vector2 size,
                                                         const CharacterCreateButtonSprites& sprites) const {
    // Common path for buttons with state pictures. The template decides whether there is a label,
    // and the size sets both the picture and the touch area.
    auto& button = Instantiate<LegacyUIButton>(resource, parent);
    SetButtonSize(button, size);
    // An empty sprite is passed on like any other, so a caller without a picture for a state
    // leaves that entry as {}.
    button.SetBackgroundImage(sprites.normal, ControlState::Normal);
    button.SetBackgroundImage(sprites.selected, ControlState::Selected);
    button.SetBackgroundImage(sprites.disabled, ControlState::Disabled);
    button.SetBackgroundColor(CharacterCreateConstant::alphaButtonColor);
    return button;
}

LegacyUIButton& CharacterCreateMenuBuilder::CreateLabelButton(engine::Transform& parent) const {
    // The two cells lie side by side (136 + 104 = 240) and are as large as the button, so the
    // picture isn't scaled relative to its size. There is no picture for the disabled state.
    const CharacterCreateButtonSprites sprites{Cut({136, 56, 104, 104}), Cut({240, 56, 104, 104}), {}};
    LegacyUIButton& button = CreateButton(Loader::ButtonLabel, parent, {104, 104}, sprites);
    button.SetTextColor(CharacterCreateConstant::ButtonTextColor);
    return button;
}

LegacyUICharacterCreateSideButtons& CharacterCreateMenuBuilder::CreateSideButtons(
    const CharacterCreateButtonSprites& left, const CharacterCreateButtonSprites& right) const {
    auto& window = CreateElement("SideButtons").AddComponent<LegacyUICharacterCreateSideButtons>();
    // A braced list is evaluated from left to right, so the left button is created first and is
    // the earlier child. With two ordinary function arguments, that order would not be guaranteed.
    window.buttons = {CreateButton(Loader::Button, window.GetTransform(), {216, 216}, left),
                      CreateButton(Loader::Button, window.GetTransform(), {216, 216}, right)};
    return window;
}

LegacyUICharacterCreateButtons& CharacterCreateMenuBuilder::CreateLabelButtons(std::int32_t num) const {
    engine::SceneObject& window = CreateElement("LabelButtons");
    for (std::int32_t i = 0; i < num; ++i)
        CreateLabelButton(window.GetTransform());
    // Added after the loop, so the buttons are already children of the window when the component
    // is attached. With num = 0, the window has no buttons.
    return window.AddComponent<LegacyUICharacterCreateButtons>();
}

// Appends one reload button to the row of label buttons. With num = 3, children 0 to 2 are the
// label buttons and child 3 is the reload button, so code that goes by index must treat the last
// one differently.
LegacyUICharacterCreateButtons& CharacterCreateMenuBuilder::CreateLabelButtonsForPreset(
    std::int32_t num, const engine::Sprite& reload, const engine::Sprite& reloadHighlight) const {
    engine::SceneObject& window = CreateElement("Preset");
    for (std::int32_t i = 0; i < num; ++i)
        CreateLabelButton(window.GetTransform());
    // The reload button acts on a press and doesn't stay chosen, so it has no selected picture. It
    // uses the highlighted state instead, which has to be switched on.
    LegacyUIButton& button = CreateButton(Loader::Button, window.GetTransform(), {112, 112}, {reload, {}, {}});
    button.SetHighlightEnabled(true);
    button.SetBackgroundImage(reloadHighlight, ControlState::Highlighted);
    return window.AddComponent<LegacyUICharacterCreateButtons>();
}

LegacyUICharacterCreateButtons& CharacterCreateMenuBuilder::CreateCategoryButtons(std::int32_t num) const {
    constexpr engine::Vector4 border{24, 0, 24, 0};
    // The cells are 208 wide but the buttons only 176. The borders of 24 keep the left and right
    // ends undistorted, and just the middle shrinks, from 160 to 128. The height of 64 is
    // unchanged.
    const CharacterCreateButtonSprites sprites{Cut({0, 616, 208, 64}, border), Cut({0, 680, 208, 64}, border),
                                               Cut({208, 616, 208, 64}, border)};
    engine::SceneObject& window = CreateElement("CategoryButtons");
    for (std::int32_t i = 0; i < num; ++i) {
        LegacyUIButton& button = CreateButton(Loader::ButtonLabel, window.GetTransform(), {176, 64}, sprites);
        button.SetTextColor(CharacterCreateConstant::ButtonTextColor);
        button.SetTextAlignment(engine::TextAnchor::MiddleLeft);
        // Moves the left-aligned text 12 to the right, so that it doesn't touch the button's edge.
        button.SetTextOffset({12, 0});
    }
    return window.AddComponent<LegacyUICharacterCreateButtons>();
}

// The scroll area receives the touches. The caller sets the buttons' images.
LegacyUIScrollButtons& CharacterCreateMenuBuilder::CreateButtons(std::int32_t num) const {
    // Common base of the colour and icon pickers. The order of creation matters: buttons first,
    // then arrows and scrollbar, and the selection frame last, so that it is drawn over the
    // buttons.
    auto& window = CreateElement("Buttons").AddComponent<LegacyUIScrollButtons>();
    for (std::int32_t i = 0; i < num; ++i) {
        // Bypasses CreateButton, so these buttons keep the size and colour of their template.
        auto& button = Instantiate<LegacyUIButton>(Loader::ButtonScroll, window.GetTransform());
        button.SetViewTag(i); // identifies the tapped button
        window.AddView(button);
    }
    window.CreateScrollArrows(_atlas, _uiCreator);
    window.CreateScrollbar(_atlas, _uiCreator);
    auto& frame = Instantiate<engine::RawImage>(Loader::RawImageScroll, window.GetTransform());
    // The wrapper is a local helper. Its calls change the image in the scene, which stays when the
    // wrapper goes out of scope.
    LegacyUIRawImage picture(frame);
    picture.SetImage(_atlas);
    // This cell continues the row of the label button's pictures: 136, 240, 344. It has their
    // size, so the frame fits around a picture of 104 by 104.
    picture.SetUVPixel(344, 56, 104, 104);
    picture.SetSize(104, 104);
    picture.SetColor(CharacterCreateConstant::alphaButtonColor);
    // Nothing is selected yet, so the frame starts hidden. The window receives it below and can
    // show it later.
    picture.SetActive(false);
    window.SetSelectFrame(frame);
    return window;
}

LegacyUIScrollButtons& CharacterCreateMenuBuilder::CreateColorButtons(std::int32_t num) const {
    LegacyUIScrollButtons& window = CreateButtons(num);
    // The buttons share one picture, and differ by the background colour that the caller sets
    // afterwards. The cast holds because CreateButtons adds nothing but LegacyUIButton views.
    for (std::int32_t i = 0; i < num; ++i)
        static_cast<LegacyUIButton&>(window.GetView(i))
            .SetBackgroundImage(Cut({136, 56, 104, 104}), ControlState::Normal);
    return window;
}

LegacyUIScrollButtons& CharacterCreateMenuBuilder::CreateIconButtons(std::size_t num, std::int32_t& icon) const {
    LegacyUIScrollButtons& window = CreateButtons(static_cast<std::int32_t>(num));
    // The index advances even if a texture is missing, so that the later buttons keep their own
    // icons. With num = 3 and icon = 10, the buttons use 10, 11 and 12, and icon ends at 13. If 11
    // is missing, button 1 stays without an image and button 2 still gets 12.
    for (std::size_t i = 0; i < num; ++i, ++icon)
        if (const auto texture = std::dynamic_pointer_cast<const engine::Texture>(_resources.GetAsset(icon)))
            static_cast<LegacyUIButton&>(window.GetView(static_cast<std::int32_t>(i)))
                .SetBackgroundImage(LegacyUIImage::CreateSprite(texture, 0, 0, static_cast<float>(texture->GetWidth()),
                                                                static_cast<float>(texture->GetHeight())),
                                    ControlState::Normal);
    return window;
}

LegacyUICharacterCreateSideButtons& CharacterCreateMenuBuilder::CreatePageControl() const {
    // There is no selected picture, since these buttons turn pages and don't stay chosen.
    const CharacterCreateButtonSprites sprites{Cut({24, 0, 112, 120}), {}, Cut({368, 272, 112, 120})};
    auto& window = CreateElement("PageControl").AddComponent<LegacyUICharacterCreateSideButtons>();
    for (auto& button : window.buttons) {
        button = CreateButton(Loader::ButtonLabel, window.GetTransform(), {112, 120}, sprites);
        // Makes the touch area 60 larger than the picture in both directions. This must follow
        // CreateButton, which sets the collider to the drawn size.
        button->SetBoxColliderSize({172, 180});
        // The buttons start disabled, so they can't turn a page before one is set up.
        button->SetEnabled(false);
    }
    return window;
}

LegacyUIButton& CharacterCreateMenuBuilder::CreateOKButton(engine::Transform& parent) const {
    // The three states are stacked in the localized atlas, 80 apart: normal at 0, selected at 80,
    // disabled at 160. The button sets no text of its own.
    return CreateButton(
        Loader::Button, parent, {224, 80},
        {CutLocalized({432, 0, 224, 80}), CutLocalized({432, 80, 224, 80}), CutLocalized({432, 160, 224, 80})});
}

// The height is fixed at 56 while the width is free: the borders keep the ends, and the middle
// part of 120 is stretched or shrunk. At a width of 100, 52 remain for the middle.
LegacyUIButton& CharacterCreateMenuBuilder::CreateSmallButton(float width, RectTransformAnchor anchor,
                                                              std::int32_t fontSize) const {
    constexpr engine::Vector4 border{24, 0, 24, 0};
    const engine::Sprite selected = Cut({424, 216, 168, 56}, border);
    LegacyUIButton& button =
        CreateButton(Loader::ButtonLabel, _layout, {width, 56}, {Cut({424, 160, 168, 56}, border), selected, selected});
    // The anchor decides from which corner a position is measured, so it must agree with the signs
    // used in CharacterCreateMenuUI::Resize.
    button.SetAnchor(anchor);
    button.SetFontSize(fontSize);
    button.SetTextColor(CharacterCreateConstant::ButtonTextColor);
    return button;
}

// ---- sliders

LegacyUICharacterCreateSlider& CharacterCreateMenuBuilder::CreateSlider(engine::Transform& parent) const {
    // The widget's slider is used right after the component is added, so the component must have
    // found it by then.
    auto& widget = Instantiate(Loader::Slider, parent).AddComponent<LegacyUICharacterCreateSlider>();
    SetThumb(*widget.slider, *this);
    widget.slider->SetMinimumTrackImage(Cut({0, 744, 368, 48}), ControlState::Normal);
    widget.SetArrowImage(Cut({480, 272, 64, 64}));
    return widget;
}

LegacyUICharacterCreateSliders& CharacterCreateMenuBuilder::CreateSliders(std::int32_t num) const {
    auto& window = CreateElement("Sliders").AddComponent<LegacyUICharacterCreateSliders>();
    // The position in window.sliders follows the order of creation. Callers address a slider by
    // this index.
    for (std::int32_t i = 0; i < num; ++i)
        window.sliders.emplace_back(CreateSlider(window.GetTransform()));
    return window;
}

// The tracks for saturation and value get their colours from CharacterCreateControls.
LegacyUICharacterCreateSliders& CharacterCreateMenuBuilder::CreateColorSliders(std::int32_t num) const {
    LegacyUICharacterCreateSliders& window = CreateSliders(num);
    // CreateSliders has already given the sliders a plain track, which is replaced here. Slider 0
    // gets the hue strip, and the others share one cell that is tinted through their colours.
    for (std::size_t i = 0; i < window.sliders.size(); ++i)
        window.sliders[i]->slider->SetMinimumTrackImage(
            Cut(i == 0 ? engine::Rect{0, 792, 368, 48} : engine::Rect{136, 0, 368, 48}), ControlState::Normal);
    if (num == 4) {
        // Only the fourth slider is for gloss, so a window with three has none. Both right corners
        // are black, so the gradient darkens from left to right and not vertically.
        auto& gloss = *window.sliders[3]->slider->GetObject().GetComponent<LegacyUIGradientImage>();
        gloss.SetRightTopColor(engine::Color::Black());
        gloss.SetRightBottomColor(engine::Color::Black());
    }
    return window;
}

LegacyUICharacterCreateSquareSlider& CharacterCreateMenuBuilder::CreateSquareSlider() const {
    auto& widget = Instantiate(Loader::SquareSlider, _layout).AddComponent<LegacyUICharacterCreateSquareSlider>();
    SetThumb(*widget.slider, *this);
    // The track is a square of 368 by 368, since the thumb moves in two directions. Thumb and
    // arrow are the same cells as for the straight slider.
    widget.slider->SetMinimumTrackImage(Cut({0, 248, 368, 368}), ControlState::Normal);
    widget.SetArrowImage(Cut({480, 272, 64, 64}));
    return widget;
}

// ---- widgets shared by all pages

LegacyUIPageControl& CharacterCreateMenuBuilder::CreatePageDot() const {
    auto& dots = Instantiate<LegacyUIPageDot>(Loader::PageDot, _layout);
    dots.SetSprite(Cut({368, 392, 64, 32}));
    // The control is added to the object that already carries the dots, so both share one position
    // and one active state.
    return dots.GetObject().AddComponent<LegacyUIPageControl>();
}

engine::RawImage& CharacterCreateMenuBuilder::CreateHelpBg() const {
    LegacyUIRawImage band(LegacyUIRawImage::ImageType::Normal, _uiCreator);
    band.SetParent(_layout);
    band.SetImage(_atlas);
    // Uses a strip that is just 8 wide. Resize stretches it over the whole screen, which works
    // because the picture has to vary only from top to bottom.
    band.SetUVPixel(8, 0, 8, 160);
    return band.GetImage();
}

LegacyUICharacterCreateHelp& CharacterCreateMenuBuilder::CreateHelp() const {
    CustomText& text = _uiCreator.CreateText();
    text.GetTransform().SetParent(&_layout, false);
    return text.GetObject().AddComponent<LegacyUICharacterCreateHelp>();
}

LegacyUICharacterCreateTitle& CharacterCreateMenuBuilder::CreateTitle() const {
    auto& title = CreateElement("Title").AddComponent<LegacyUICharacterCreateTitle>();
    // Must come first: it creates the background and the decorations that are dereferenced below.
    title.CreateObjects(_uiCreator);
    LegacyUIRawImage background(LegacyUIRawImage::ImageType::NinePatch, *title.background);
    background.SetImage(_atlas);
    background.SetUVPixel(0, 168, 320, 72);
    background.SetNinePatchBorder(0, 10, 0, 10);
    for (std::size_t i = 0; i < title.decorations.size(); ++i) {
        LegacyUIRawImage ornament(*title.decorations[i]);
        ornament.SetImage(_atlas);
        ornament.SetUVPixel(32, 120, 72, 40);
        // The second decoration is mirrored by a negative horizontal scale, so one cell of the
        // atlas serves both ends of the title.
        if (i == 1)
            ornament.SetScale(-1, 1);
    }
    return title;
}

LegacyUICharacterCreateBodyShape& CharacterCreateMenuBuilder::CreateBodyShape() const {
    auto& display = CreateElement("BodyShape").AddComponent<LegacyUICharacterCreateBodyShape>();
    // Creates the background that is dereferenced in the next step, so it can't be moved down.
    display.CreateObjects(_uiCreator);
    LegacyUIRawImage background(LegacyUIRawImage::ImageType::NinePatch, *display.background);
    background.SetImage(_atlas);
    background.SetUVPixel(368, 160, 56, 56);
    // Borders of 24 in a cell of 56 leave a middle of 8 by 8 to stretch, so the corners keep their
    // shape at other sizes.
    background.SetNinePatchBorder(24, 24, 24, 24);
    return display;
}

LegacyUICharacterCreateName& CharacterCreateMenuBuilder::CreateNameWindow() const {
    auto& window = CreateElement("NameWindow").AddComponent<LegacyUICharacterCreateName>();
    window.namePlate = Instantiate<engine::Image>(Loader::NamePlate, window.GetTransform());
    // Two borders of 80 in a width of 168 leave 8 to stretch, so the ends of the plate stay
    // undistorted.
    window.namePlate->SetSprite(Cut({448, 80, 168, 80}, {80, 0, 80, 0}));
    // A child of the plate and not of the window, so the text field moves along with the plate.
    window.textField = Instantiate<LegacyUITextField>(Loader::TextField, window.namePlate->GetTransform());
    window.button = CreateOKButton(window.GetTransform());
    window.inputView = Instantiate<LegacyUIInputView>(Loader::Keyboard, window.GetTransform());
    // Owned by the window and freed with it. The other members set here refer to objects in the
    // scene.
    window.softwareKeyboard = std::make_unique<SoftwareKeyboard>();
    return window;
}

LegacyUIAlertController& CharacterCreateMenuBuilder::CreateAlert() const {
    return Instantiate<LegacyUIAlertController>(Loader::Alert, _layout);
}

} // namespace game
