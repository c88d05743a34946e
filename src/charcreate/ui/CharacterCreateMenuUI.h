#pragma once

#include "charcreate/CharacterCreateColorType.h"
#include "charcreate/CharacterCreateModes.h"
#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "engine/canvas/Sprite.h"
#include "engine/scene/Object.h"

#include <array>
#include <cstdint>

namespace engine {
class RawImage;
class SceneObject;
} // namespace engine

namespace game {

class CharacterCreateMenuBuilder;
class CharacterCreateResources;
class LegacyUIAlertController;
class LegacyUIButton;
class LegacyUICanvasAutorotation;
class LegacyUICharacterCreateBodyShape;
class LegacyUICharacterCreateButtons;
class LegacyUICharacterCreateHelp;
class LegacyUICharacterCreateName;
class LegacyUICharacterCreateSideButtons;
class LegacyUICharacterCreateSlider;
class LegacyUICharacterCreateSliders;
class LegacyUICharacterCreateSquareSlider;
class LegacyUICharacterCreateTitle;
class LegacyUICreator;
class LegacyUIGestureRecognizer;
class LegacyUIPageControl;
class LegacyUIScrollButtons;
class LegacyUIView;
class UICanvas;

// All 2D widgets of character creation. Load creates them, hidden except for the two gesture areas, and Resize does
// their layout. CharacterCreateMain sets their strings and handlers, and its pages show them.
//
//   menuUI.colorWindows[CharacterCreateColorType::SkinColor]->sliders
class CharacterCreateMenuUI {
public:
    template <class T>
    using Widget = engine::Ref<T>;
    template <class T>
    using HairWidgets = EnumArray<CharacterCreateHairMode, Widget<T>>;
    template <class T>
    using ColorWidgets = EnumArray<CharacterCreateColorType, Widget<T>>;
    using HairPickers = HairWidgets<LegacyUIScrollButtons>;

    // Creates all widgets from the loaded files. Returns the index of the first file after the icons, for
    // CharacterCreateResources::CreateWardrobes.
    std::int32_t Load(LegacyUIGestureRecognizer& mainAreaGesture, LegacyUIGestureRecognizer& modelAreaGesture,
                      const CharacterCreateResources& characterCreateResources, const LegacyUICreator& uiCreator);
    void Resize(const LegacyUICanvasAutorotation& sender);
    void Destroy(); // without an animation
    bool IsReady() const { return static_cast<bool>(_layout); }

    Widget<LegacyUIView> touchArea, modelDragArea;
    Widget<LegacyUIAlertController> alert;
    Widget<LegacyUIPageControl> pageDot;
    std::array<Widget<LegacyUICharacterCreateHelp>, 2> helps; // used alternately
    Widget<engine::RawImage> helpBg;
    Widget<LegacyUICharacterCreateTitle> title;
    Widget<LegacyUICharacterCreateSideButtons> pageControl; // previous and next page
    Widget<LegacyUICharacterCreateBodyShape> bodyShapeDisplay;
    Widget<LegacyUIButton> exchangeButton, restoreButton;
    Widget<LegacyUIButton> oddEyeOnOffButton, leftSideOddEyeButton, rightSideOddEyeButton;
    HairWidgets<LegacyUIButton> hairButtons;

    Widget<LegacyUICharacterCreateSideButtons> genderWindow, modeSelectWindow;
    Widget<LegacyUICharacterCreateButtons> presetWindow; // three presets and the reload button
    engine::Sprite presetReloadImage, presetReloadHighlightImage, presetBacklogImage, presetBacklogHighlightImage;
    std::array<Widget<LegacyUICharacterCreateButtons>, 3> detailWindows; // five buttons for each details page
    Widget<LegacyUICharacterCreateButtons> voiceSelectWindow;
    Widget<LegacyUICharacterCreateName> nameWindow;
    Widget<LegacyUIButton> finalConfirmWindow;

    EnumArray<GenderType, Widget<LegacyUIScrollButtons>> faceWindows;
    EnumArray<GenderType, HairPickers> hairWindows;
    // Each colour can be chosen with sliders, or from a palette (CharacterCreatePalette).
    ColorWidgets<LegacyUICharacterCreateSliders> colorWindows;
    ColorWidgets<LegacyUIScrollButtons> simpleColorWindows;
    Widget<LegacyUICharacterCreateSlider> ageWindow, breastSizeWindow, muscleMassWindow;
    Widget<LegacyUICharacterCreateButtons> simpleAgeWindow, simpleBreastSizeWindow, simpleMuscleMassWindow;
    Widget<LegacyUICharacterCreateSliders> noseAdjustWindow, noseShapeWindow, mouthAdjustWindow, eyebrowShapeWindow,
        eyeSizeWindow;
    HairWidgets<LegacyUICharacterCreateSliders> hairAdjustWindows;
    // Weight and height of the body; distance and height of the eyes.
    Widget<LegacyUICharacterCreateSquareSlider> shapeWindow, eyePositionWindow;

    // Sets the colour of a button in a palette, without its gloss.
    void SetSimpleColor(CharacterCreateColorType type, std::int32_t index, engine::Color color) const;

private:
    void LoadChoices(const CharacterCreateMenuBuilder& builder);
    void LoadIcons(const CharacterCreateMenuBuilder& builder, const CharacterCreateResources& resources,
                   std::int32_t& icon);
    void LoadColors(const CharacterCreateMenuBuilder& builder);
    void LoadShapes(const CharacterCreateMenuBuilder& builder);
    void LoadFrame(const CharacterCreateMenuBuilder& builder);

    UICanvas* _uiCanvas = nullptr;
    Widget<engine::SceneObject> _layout;
};

} // namespace game
