#pragma once

#include "charcreate/CharacterCreateColorType.h"
#include "charcreate/CharacterCreateLook.h"
#include "charcreate/CharacterCreateModes.h"
#include "charcreate/ui/CharacterCreateDetailMode.h"
#include "core/const/CharacterTypes.h"
#include "core/util/EnumArray.h"
#include "engine/math/Vector.h"

#include <cstdint>

namespace game {

class CharacterCreateMain;
class CharacterCreateMenuUI;
class CharacterCreateModel;
class LegacyUICharacterCreateButtons;
class LegacyUICharacterCreateSlider;
class LegacyUIScrollButtons;
class LegacyUISlider;
class LegacyUISquareSlider;
class LegacyUIView;

// What the widgets of the creation screen's pages do, and which of them are shown. Each change reaches the models at
// once. The screen's `currentAvatarData` is the look that the page began with, and that its restore button brings back.
//
// Setting a slider calls its handler here, so whatever sets sliders changes the look.
//
// CharacterCreateControls.cpp has what pages share, and the pages for gender, presets and the set of pages. The others
// are in CharacterCreate…Controls.cpp, by what they change.
class CharacterCreateControls {
public:
    explicit CharacterCreateControls(CharacterCreateMain& main) : _main(main) {}

    // ---- handlers of widgets, for fingers and keys. An index is the view tag of what was chosen.
    void SelectGender(std::int32_t index);
    void SelectPreset(std::int32_t index); // 3 is the button for other presets
    void SelectModeSelect(std::int32_t index);
    void SelectFace(std::int32_t index);
    void SelectHair(CharacterCreateHairMode hair, std::int32_t index);
    void SelectVoice(std::int32_t index);
    void SelectDetail(CharacterCreateDetailMode mode);
    void OnClickHairMode(CharacterCreateHairMode hair);
    void OnClickCursor(std::int32_t index); // 0 for the page before, 1 for the next
    void OnClickExchange();
    void OnClickRestore();
    void OnValueChanged(CharacterCreateShape shape, LegacyUISlider& slider);
    void OnValueChangedShape(LegacyUISquareSlider& slider);
    void OnValueChangedEyePosition(LegacyUISquareSlider& slider);
    void SelectSimpleShape(CharacterCreateShape shape, std::int32_t index); // age, breast size and muscle mass
    void OnValueChangedColor(CharacterCreateColorType type, LegacyUISlider& slider);
    void SelectSimpleColor(CharacterCreateColorType type, std::int32_t index);
    void OnClickOddEyeEnable();
    void SelectSideOddEye(CharacterCreateColorType eye);

    // ---- for the screen and its pages
    void SetGender(GenderType gender);
    void SetPreset(std::int32_t index);     // -1 for none
    void ClearPreset();                     // nobody is chosen any more, and the models show that
    std::int32_t GetPreset() const;         // -1 or 3 while none is chosen
    void SetModeSelect(std::int32_t index); // -1 for none
    void UpdateCustomParam();               // sets the later pages to the look of the chosen preset
    void UpdateEnabledRestoreButton();
    // Whether fingers reach the models: to choose one, or to turn the one that is changed.
    void SetMainAreaGestureEnabled(bool enabled);
    void SetModelGestureEnabled(bool enabled);

    void BeginAge();
    void BeginHair(); // to be called before the page gets its panels
    void BeginDetails(CharacterCreateMode page);
    void SetDetailMode(CharacterCreateDetailMode mode, bool quick); // shows the widgets for this detail
    void UpdateBodyShapeDisplay();
    void StartSelectVoice();
    LegacyUIView& GetAgeWindow() const;
    LegacyUIView& GetHairWindow() const; // for the layer that is chosen
    LegacyUIScrollButtons& GetFaceWindow() const;

    // The preset with which the later pages began. If the player chooses another one, they begin anew.
    std::int32_t prevPresetIndex = -1;

private:
    using ColorType = CharacterCreateColorType;
    using DetailMode = CharacterCreateDetailMode;
    using HairMode = CharacterCreateHairMode;
    using Shape = CharacterCreateShape;

    CharacterCreateMenuUI& GetMenu() const;
    void ShowPresetChoice(std::int32_t index);
    void PresetReload();
    void RestorePresets();
    bool IsChanged() const; // whether the look has changed since the page began

    // Faces and shapes
    void UpdateFace(const CharacterCreateModel& model, bool inheritCustomize);
    void UpdateFaceShapes(const CharacterCreateModel& model, bool inheritCustomize);
    void RestoreFace();
    void SetShape(Shape shape, float value); // on its slider
    void RestoreShape(Shape shape);
    void StartSelectSimpleShape(Shape shape);
    void MeasureModels();
    LegacyUICharacterCreateSlider& GetSlider(Shape shape) const;
    LegacyUICharacterCreateButtons& GetSimpleShapeWindow(Shape shape) const;

    // Hair
    void SetHair(HairMode hair, std::int32_t index);
    void PairHair(HairMode hair);
    void UpdateHair(const CharacterCreateModel& model);
    void RestoreHair();
    void UpdateHairButtons();
    bool IsHairEnabled(const CharacterCreateModel& model, DetailMode mode, HairMode hair) const;
    HairMode* GetShownHairMode();

    // Colours
    void SetColor(ColorType type, engine::Color color, bool alone);
    void RestoreColors(DetailMode mode);
    void SelectSimpleColorFromSliderColor(ColorType type, engine::Color color);
    void StartSelectSimpleColor(ColorType type);
    engine::Color GetSimpleColor(ColorType type, std::int32_t index) const;
    ColorType GetColorType(DetailMode mode) const;
    void ShowSideOddEye();

    // Details
    void ShowDetailChoice(DetailMode page, std::int32_t index); // marks a button of the page
    bool HasDetailChanged() const;
    void InDetail(bool quick);
    void OutDetail(bool quick);
    void RestoreDetail();
    void EnableDetail(DetailMode mode, bool enabled);
    LegacyUICharacterCreateButtons& GetDetailButtons(DetailMode mode) const;
    LegacyUIView& GetDetailWindow() const;

    CharacterCreateMain& _main;
    bool _isAgeSimple = false;                         // shown as a few buttons instead of a slider
    EnumArray<DetailMode, bool> _isDetailSimple{};     // the same for each detail
    DetailMode _detailMode = DetailMode::None;         // the detail that is chosen on the present page
    HairMode _hairMode = HairMode::Hair;               // the layer that is chosen on the page of the hair
    EnumArray<DetailMode, HairMode> _detailHairModes;  // the chosen layer for details about hair
    ColorType _eye = ColorType::LeftEyeColor;          // the eye whose colour is shown
    bool _oddEyeOn = false;                            // the eyes have colours of their own
    bool _changesAlone = false;                        // whether a colour changes without those that usually follow it
    EnumArray<GenderType, bool> _firstFaceCustomize{}; // the player has shaped a face, so others keep their own shapes
    std::int32_t _voiceId = 0;                         // the sample that plays
};

} // namespace game
