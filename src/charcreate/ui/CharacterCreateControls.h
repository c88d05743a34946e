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

// Handles the input of the widgets in character creation, and controls their visibility. Each change is applied to the
// models immediately. `currentAvatarData` of the CharacterCreateMain is the appearance at the time the page was opened,
// which its restore button brings back.
//
// Setting a slider calls its handler here, so it changes the appearance, even if done by code.
//
// Source files: CharacterCreateControls.cpp (shared by all pages, and the pages for gender, presets and the set of
// pages), and CharacterCreate…Controls.cpp for the other settings.
class CharacterCreateControls {
public:
    explicit CharacterCreateControls(CharacterCreateMain& main) : _main(main) {}

    // ---- handlers for touch and keyboard input. Each index is the view tag of the chosen widget.
    void SelectGender(std::int32_t index);
    void SelectPreset(std::int32_t index); // 3: the reload button, which generates or restores presets
    void SelectModeSelect(std::int32_t index);
    void SelectFace(std::int32_t index);
    void SelectHair(CharacterCreateHairMode hair, std::int32_t index);
    void SelectVoice(std::int32_t index);
    void SelectDetail(CharacterCreateDetailMode mode);
    void OnClickHairMode(CharacterCreateHairMode hair);
    void OnClickCursor(std::int32_t index); // 0: previous page, 1: next page
    void OnClickExchange();
    void OnClickRestore();
    void OnValueChanged(CharacterCreateShape shape, LegacyUISlider& slider);
    void OnValueChangedShape(LegacyUISquareSlider& slider);
    void OnValueChangedEyePosition(LegacyUISquareSlider& slider);
    void SelectSimpleShape(CharacterCreateShape shape, std::int32_t index); // `shape`: age, breast size or muscle mass
    void OnValueChangedColor(CharacterCreateColorType type, LegacyUISlider& slider);
    void SelectSimpleColor(CharacterCreateColorType type, std::int32_t index);
    void OnClickOddEyeEnable();
    void SelectSideOddEye(CharacterCreateColorType eye);

    // ---- functions for CharacterCreateMain and its pages
    void SetGender(GenderType gender);
    void SetPreset(std::int32_t index);     // -1: no preset is selected
    void ClearPreset();                     // clears the selection, also on the models
    std::int32_t GetPreset() const;         // 0 to 2; -1 or 3 (the reload button) if no preset is chosen
    void SetModeSelect(std::int32_t index); // -1: no set of pages is selected
    void UpdateCustomParam();               // initialises the later pages from the chosen preset
    void UpdateEnabledRestoreButton();
    // Enables touch input for the models: to choose one, or to rotate the one that is edited.
    void SetMainAreaGestureEnabled(bool enabled);
    void SetModelGestureEnabled(bool enabled);

    void BeginAge();
    void BeginHair(); // call before the page opens its panels
    void BeginDetails(CharacterCreateMode page);
    void SetDetailMode(CharacterCreateDetailMode mode, bool quick); // shows the widgets for this detail
    void UpdateBodyShapeDisplay();
    void StartSelectVoice();
    LegacyUIView& GetAgeWindow() const;
    LegacyUIView& GetHairWindow() const; // the window for the selected hair layer
    LegacyUIScrollButtons& GetFaceWindow() const;

    // The preset from which the later pages were initialised. If the player chooses another one, they are reset.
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
    bool IsChanged() const; // whether the appearance has changed since the page was opened

    // Faces and shapes
    void UpdateFace(const CharacterCreateModel& model, bool inheritCustomize);
    void UpdateFaceShapes(const CharacterCreateModel& model, bool inheritCustomize);
    void RestoreFace();
    void SetShape(Shape shape, float value); // moves the slider of this shape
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
    void ShowDetailChoice(DetailMode page, std::int32_t index); // highlights a button of the page
    bool HasDetailChanged() const;
    void InDetail(bool quick);
    void OutDetail(bool quick);
    void RestoreDetail();
    void EnableDetail(DetailMode mode, bool enabled);
    LegacyUICharacterCreateButtons& GetDetailButtons(DetailMode mode) const;
    LegacyUIView& GetDetailWindow() const;

    CharacterCreateMain& _main;
    bool _isAgeSimple = false;                        // whether age is shown as buttons instead of a slider
    EnumArray<DetailMode, bool> _isDetailSimple{};    // whether each detail is shown as buttons instead of a slider
    DetailMode _detailMode = DetailMode::None;        // the selected detail on the current page
    HairMode _hairMode = HairMode::Hair;              // the selected layer on the hair page
    EnumArray<DetailMode, HairMode> _detailHairModes; // the selected layer for each detail that affects hair
    ColorType _eye = ColorType::LeftEyeColor;         // the eye whose colour is displayed
    bool _oddEyeOn = false;                           // the eyes have different colours
    bool _changesAlone = false;                       // whether changing a colour leaves linked colours unchanged
    // Whether the player has adjusted the face's shapes. If so, selecting another face resets them to that face's
    // defaults, otherwise to the shapes from when the page was opened.
    EnumArray<GenderType, bool> _firstFaceCustomize{};
    std::int32_t _voiceId = 0; // the sample that is playing
};

} // namespace game
