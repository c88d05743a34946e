/*
 * Creates the widgets of the character creation menu, keeps them as members, and destroys them
 * with their common layout. Load sets up the layout on the canvas, lets a temporary builder fill
 * it group by group, and then hides the result. An icon index runs through the loading and links
 * each picker button to its resource, so the order of the steps fixes both the pictures and the
 * stacking. Positions are not set here but in Resize, which needs the widgets from Load.
 */
#include "charcreate/ui/CharacterCreateMenuUI.h"

#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateResources.h"
#include "charcreate/ui/CharacterCreateMenuBuilder.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateHelp.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateName.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateTitle.h"
#include "engine/canvas/RawImage.h"
#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "ui/panel/UICanvasManager.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/image/LegacyUIPageControl.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/window/LegacyUIAlertController.h"

namespace game {

// Widgets that are created later are drawn on top.
std::int32_t CharacterCreateMenuUI::Load(LegacyUIGestureRecognizer& mainAreaGesture,
                                         LegacyUIGestureRecognizer& modelAreaGesture,
                                         const CharacterCreateResources& characterCreateResources,
                                         const LegacyUICreator& uiCreator) {
    _uiCanvas = &UICanvasManager::getCanvas(UICanvasList::UICANVAS_FULLSCREEN_MENU_BG);
    engine::RectTransform& canvas = _uiCanvas->getTransform();
    _layout = engine::SceneObject::Create("CharacterCreate", &canvas);
    _layout->SetLayer(canvas.GetObject().GetLayer());
    auto& layout = _layout->MakeTransform<engine::RectTransform>();
    // Anchored to all sides with a size difference of zero, the layout always has the size of the
    // canvas.
    RectTransformExtension::SetAnchor(layout, RectTransformAnchor::StretchWidth | RectTransformAnchor::StretchHeight);
    layout.SetSizeDelta({0, 0});
    // The gesture views come first, so the widgets lie above them. The model's area lies above the
    // general one.
    touchArea = uiCreator.CreateGestureView(layout, mainAreaGesture);
    modelDragArea = uiCreator.CreateGestureView(layout, modelAreaGesture);

    // Needed just during loading: the widgets are held by the scene, and the pictures used later
    // are kept as members.
    const CharacterCreateMenuBuilder builder(characterCreateResources.getResourceLoader(), uiCreator, layout);
    std::int32_t icon = CharacterCreateResourceLoader::Icons;
    LoadChoices(builder);
    LoadIcons(builder, characterCreateResources, icon);
    LoadColors(builder);
    LoadShapes(builder);
    LoadFrame(builder);
    // Goes through the direct children only. The parts inside a window keep their own state, so
    // showing the window is enough to bring them back. The two gesture views stay active, or no
    // touches would arrive.
    for (int i = 0; i < layout.GetChildCount(); ++i) // hide all widgets until their page opens
        if (engine::SceneObject& element = layout.GetChild(i).GetObject();
            &element != &touchArea->GetObject() && &element != &modelDragArea->GetObject())
            element.SetActive(false);
    // The index after the last icon used here, so the caller knows where this range ends.
    return icon;
}

void CharacterCreateMenuUI::LoadChoices(const CharacterCreateMenuBuilder& builder) {
    // Normal and selected picture lie side by side, in rows of 216. cutPair(432) takes the cells
    // at (0, 432) and (216, 432).
    const auto cutPair = [&](float y) {
        return CharacterCreateButtonSprites{
            builder.CutLocalized({0, y, 216, 216}), builder.CutLocalized({216, y, 216, 216}), {}};
    };
    // These cells lie in the row below the four pairs: 648 + 216 = 864.
    const auto cutReload = [&](float x) { return builder.CutLocalized({x, 864, 112, 112}); };
    // Kept as members so that the button's picture can be exchanged after loading. It starts with
    // the reload pair, and the backlog pair is just stored.
    presetReloadImage = cutReload(0);
    presetReloadHighlightImage = cutReload(112);
    presetBacklogImage = cutReload(224);
    presetBacklogHighlightImage = cutReload(336);
    genderWindow = builder.CreateSideButtons(cutPair(0), cutPair(216));
    presetWindow = builder.CreateLabelButtonsForPreset(CharacterCreateConstant::PresetMax, presetReloadImage,
                                                       presetReloadHighlightImage);
    modeSelectWindow = builder.CreateSideButtons(cutPair(432), cutPair(648));
    for (auto& window : detailWindows)
        window = builder.CreateCategoryButtons(5);
    voiceSelectWindow = builder.CreateLabelButtons(3);
}

// Creates the widgets with icons, in the order in which the icons were requested. `icon` is the index of the next
// icon's file, and is advanced past the icons that these widgets use.
void CharacterCreateMenuUI::LoadIcons(const CharacterCreateMenuBuilder& builder,
                                      const CharacterCreateResources& resources, std::int32_t& icon) {
    using HairMode = CharacterCreateHairMode;
    constexpr GenderType genders[] = {GenderType::Male, GenderType::Female};
    // Male before female, here and for the hair. If the order changed, the buttons would still be
    // created but would show other buttons' icons.
    for (const GenderType gender : genders)
        faceWindows[gender] = builder.CreateIconButtons(resources.faces[gender].size(), icon);
    // The hair style is the outer loop and the gender the inner one. If a style has 3 male and 2
    // female icons starting at 20, they take 20 to 22 and 23 to 24, and the next style starts at
    // 25.
    for (const HairMode hair : {HairMode::Hair, HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
        for (const GenderType gender : genders)
            hairWindows[gender][hair] = builder.CreateIconButtons(resources.hairs[hair][gender].size(), icon);
}

void CharacterCreateMenuUI::LoadColors(const CharacterCreateMenuBuilder& builder) {
    using ColorType = CharacterCreateColorType;
    // The index doubles as the colour type, so the types must be numbered from 0 without gaps.
    // Each gets a picker with fixed colours and a window with sliders.
    for (std::size_t i = 0; i < colorWindows.size(); ++i) {
        const auto type = static_cast<ColorType>(i);
        const CharacterCreatePalette& palette = GetPalette(type);
        // One button per palette entry, so a button's index is also its index in the palette. The
        // window must be stored before SetSimpleColor looks it up.
        simpleColorWindows[type] = builder.CreateColorButtons(static_cast<std::int32_t>(palette.size()));
        for (std::size_t color = 0; color < palette.size(); ++color)
            SetSimpleColor(type, static_cast<std::int32_t>(color), palette[color]);
        // The hair colours come in groups of three, and the third of a group has no gloss: 0 and 1
        // get four sliders, 2 gets three, and so on up to AddHairShadeAddColor. Later types have
        // gloss whatever their index.
        const bool hasGloss = type > ColorType::AddHairShadeAddColor || i % 3 != 2;
        colorWindows[type] = builder.CreateColorSliders(hasGloss ? 4 : 3);
    }
}

void CharacterCreateMenuUI::SetSimpleColor(CharacterCreateColorType type, std::int32_t index,
                                           engine::Color color) const {
    // The button must be opaque whatever alpha the colour has. The parameter is a copy, so the
    // palette isn't changed.
    color.a = 1;
    static_cast<LegacyUIButton&>(simpleColorWindows[type]->GetView(index)).SetBackgroundColor(color);
}

void CharacterCreateMenuUI::LoadShapes(const CharacterCreateMenuBuilder& builder) {
    // The detailed windows have a slider, and their simple counterparts below offer three fixed
    // choices instead.
    for (auto* window : {&ageWindow, &breastSizeWindow, &muscleMassWindow})
        *window = builder.CreateSlider();
    for (auto* window : {&simpleAgeWindow, &simpleBreastSizeWindow, &simpleMuscleMassWindow})
        *window = builder.CreateLabelButtons(3);
    // The number of sliders is fixed per window here, so code that reads them by index must stay
    // within it.
    for (auto* window : {&noseAdjustWindow, &mouthAdjustWindow, &eyeSizeWindow})
        *window = builder.CreateSliders(2);
    for (auto* window : {&noseShapeWindow, &eyebrowShapeWindow})
        *window = builder.CreateSliders(4);
    for (auto& window : hairAdjustWindows)
        window = builder.CreateSliders(4);
    shapeWindow = builder.CreateSquareSlider();
    eyePositionWindow = builder.CreateSquareSlider();
}

void CharacterCreateMenuUI::LoadFrame(const CharacterCreateMenuBuilder& builder) {
    using Anchor = RectTransformAnchor;
    // The frame is created after the pickers, so it is drawn above them.
    pageDot = builder.CreatePageDot();
    helpBg = builder.CreateHelpBg();
    for (auto& help : helps)
        help = builder.CreateHelp();
    title = builder.CreateTitle();
    nameWindow = builder.CreateNameWindow();
    pageControl = builder.CreatePageControl();
    finalConfirmWindow = builder.CreateOKButton();
    bodyShapeDisplay = builder.CreateBodyShape();

    // The small buttons get their anchors here, and Resize measures from the same corners. If one
    // is moved to another corner, both places must change.
    exchangeButton = builder.CreateSmallButton(168, Anchor::Right | Anchor::Top, 26);
    // No image, since the button is only disabled briefly.
    exchangeButton->SetBackgroundImage({}, LegacyUIControlState::Disabled);
    restoreButton = builder.CreateSmallButton(168, Anchor::Right | Anchor::Bottom, 22);
    oddEyeOnOffButton = builder.CreateSmallButton(200, Anchor::Right | Anchor::Bottom, 22);
    for (auto* button : {&leftSideOddEyeButton, &rightSideOddEyeButton})
        *button = builder.CreateSmallButton(100, Anchor::Right | Anchor::Top, 22);
    for (auto& button : hairButtons)
        button = builder.CreateSmallButton(100, Anchor::Right | Anchor::Top, 22);
    // Must stay last, so that a message covers everything else.
    alert = builder.CreateAlert();
}

// Does nothing if there is no layout. Otherwise the widgets go with it, since they are its
// descendants. The members aren't reset here, so they must not be used until Load has run again.
void CharacterCreateMenuUI::Destroy() {
    if (_layout)
        _layout->DestroyImmediate();
}

} // namespace game
