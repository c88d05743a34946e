/*
 * Connects the sliders, buttons and lists for faces, body shapes and voices to the edited
 * character. When a slider reports a change, its handler writes the value to the edit model, then
 * refreshes the texts, buttons and body display that depend on it. In the other direction,
 * selecting or restoring a face changes the model first and then sets the widgets from the model
 * or the saved avatar data. Both directions share a flag per gender that records whether the
 * player has customised the face; it decides where the shapes of the next face come from.
 */
#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/ui/CharacterCreateControls.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateBodyShape.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSliders.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/CharacterCreateMsgNo.h"
#include "core/sound/SoundManager.h"
#include "data/player/SaveData.h"
#include "engine/app/Random.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"

#include <string>

// Faces, shapes with sliders, and voices.
namespace game {

namespace {

// Returns whether changing this shape customises the face. After that, selecting another face resets the shapes to that
// face's defaults.
constexpr bool MakesFaceOwn(CharacterCreateShape shape) {
    using Shape = CharacterCreateShape;
    // Shapes not listed here, such as the nose and eyebrow shapes, leave the flag in
    // OnValueChanged unchanged.
    return shape == Shape::NoseSize || shape == Shape::NosePosition || shape == Shape::MouthPosition ||
           shape == Shape::EyeHeightSize || shape == Shape::EyeDistance || shape == Shape::EyeHeight;
}

// Only on the detail pages, the player moves the sliders for the face. Other pages set them when they change the face.
constexpr bool IsOnDetailPage(CharacterCreateMode mode) {
    return mode == CharacterCreateMode::Detail1 || mode == CharacterCreateMode::Detail2;
}

} // namespace

// ---- sliders

LegacyUICharacterCreateSlider& CharacterCreateControls::GetSlider(Shape shape) const {
    // The checks run from the highest range of the enum down to the lowest, so each one needs just
    // a lower bound. Changing their order, or the order of the shapes in the enum, would send
    // shapes to the wrong window. EyeDistance and EyeHeight have no slider of their own, as they
    // share a square slider.
    const CharacterCreateMenuUI& menu = GetMenu();
    const auto getRow = [shape](const LegacyUICharacterCreateSliders& window,
                                Shape first) -> LegacyUICharacterCreateSlider& {
        // A window holds its sliders in enum order, so the distance from the window's first shape
        // is the index.
        return *window.sliders[static_cast<std::size_t>(shape) - static_cast<std::size_t>(first)];
    };
    if (shape >= Shape::HairAdjust1) {
        // Each hair mode owns a block of HairAdjustMax shapes, and integer division finds the
        // block. If HairAdjustMax were 4, a shape 6 places after HairAdjust1 would belong to mode
        // 1, as 6 / 4 = 1.
        const auto hair =
            static_cast<HairMode>((static_cast<std::int32_t>(shape) - static_cast<std::int32_t>(Shape::HairAdjust1)) /
                                  GameConstant::HairAdjustMax);
        return getRow(*menu.hairAdjustWindows[hair], GetHairAdjustShape(hair, 0));
    }
    if (shape >= Shape::EyebrowShape1)
        return getRow(*menu.eyebrowShapeWindow, Shape::EyebrowShape1);
    if (shape >= Shape::NoseShape1)
        return getRow(*menu.noseShapeWindow, Shape::NoseShape1);
    if (shape >= Shape::EyeHeightSize)
        return getRow(*menu.eyeSizeWindow, Shape::EyeHeightSize);
    if (shape >= Shape::MouthWidthSize)
        return getRow(*menu.mouthAdjustWindow, Shape::MouthWidthSize);
    if (shape >= Shape::NoseSize)
        return getRow(*menu.noseAdjustWindow, Shape::NoseSize);
    // Any shape below NoseSize other than Age and BreastSize ends up at the muscle mass slider.
    return *(shape == Shape::Age          ? menu.ageWindow
             : shape == Shape::BreastSize ? menu.breastSizeWindow
                                          : menu.muscleMassWindow);
}

// Moves the slider and leaves the edit model alone; the model is written in OnValueChanged.
void CharacterCreateControls::SetShape(Shape shape, float value) { GetSlider(shape).slider->SetValue(value); }
// Takes the value from the saved avatar data, not from the model that is being edited.
void CharacterCreateControls::RestoreShape(Shape shape) {
    SetShape(shape, GetLookShape(_main.currentAvatarData, shape));
}

// Handles a change of any one-dimensional slider. The model is written before the displays are
// refreshed, because UpdateBodyShapeDisplay reads its values back from the model.
void CharacterCreateControls::OnValueChanged(Shape shape, LegacyUISlider& slider) {
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    _main.stage.editModel.SetShape(shape, slider.GetValue());
    // The flag is kept per gender, so customising the face of one gender doesn't affect how
    // SelectFace treats the other.
    if (MakesFaceOwn(shape) && IsOnDetailPage(_main.GetMode()))
        _firstFaceCustomize[_main.stage.GetGender()] = true;
    // A slider that isn't inside a column has no such parent. For the others, the view tag must
    // equal the slider's index in the column, or the keyboard selection would jump to a different
    // row.
    if (auto* window = slider.GetObject().GetComponentInParent<LegacyUICharacterCreateSliders>())
        window->SetSelectIndex(slider.GetViewTag());
    GetSlider(shape).SetValueText(slider.GetValue());
    // Relies on the shapes with simple buttons standing at the start of the enum, up to
    // MuscleMass.
    if (shape <= Shape::MuscleMass)
        StartSelectSimpleShape(shape);
    // Age selects the row of the body tables, so the displayed height and weight change with it
    // even if their own slider stays put.
    if (shape == Shape::Age) {
        UpdateBodyShapeDisplay();
        MeasureModels();
    }
    UpdateEnabledRestoreButton();
}

// One square slider sets two body values at once. The model must be updated before the display,
// which reads from it.
void CharacterCreateControls::OnValueChangedShape(LegacyUISquareSlider& slider) {
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    _main.stage.editModel.SetBody(slider.GetValue().x, slider.GetValue().y);
    UpdateBodyShapeDisplay();
    MeasureModels();
    UpdateEnabledRestoreButton();
}

// The horizontal axis is the eye distance and the vertical axis the eye height.
void CharacterCreateControls::OnValueChangedEyePosition(LegacyUISquareSlider& slider) {
    const auto [distance, height] = slider.GetValue();
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
    _main.stage.editModel.SetShape(Shape::EyeDistance, distance);
    _main.stage.editModel.SetShape(Shape::EyeHeight, height);
    if (IsOnDetailPage(_main.GetMode())) {
        _firstFaceCustomize[_main.stage.GetGender()] = true;
        // The display takes the value of its upper row first, so height comes before distance, the
        // reverse of the slider's axes.
        GetMenu().bodyShapeDisplay->SetContent(height, distance);
    }
    UpdateEnabledRestoreButton();
}

// Updates the height of the base model and the preset model, since the last pages show the preset model.
void CharacterCreateControls::MeasureModels() {
    // Without a current model there is nothing to measure. The base and preset models are
    // dereferenced after this check without one of their own, so they must exist whenever a
    // current model does.
    const CharacterCreateEditModel& models = _main.stage.editModel;
    if (!models.current)
        return;
    models.baseModel->NeedScale();
    models.presetModel->NeedScale();
}

// Sets the titles again on each call, since the same display also shows the eye position. Needs a
// base model, which it reads without a check.
void CharacterCreateControls::UpdateBodyShapeDisplay() {
    const CharacterCreateModel& model = *_main.stage.editModel.baseModel;
    LegacyUICharacterCreateBodyShape& display = *GetMenu().bodyShapeDisplay;
    display.SetTitle(_main.message.GetMessage(CharacterCreateMsgNo::CREATE_MSG_HEIGHT2),
                     _main.message.GetMessage(CharacterCreateMsgNo::CREATE_MSG_WEIGHT));
    display.SetBodyShape(_main.stage.GetGender(), model.GetShape(Shape::Age), model.GetShape(Shape::Weight),
                         model.GetShape(Shape::Height));
}

// ---- simple shape controls: buttons for minimum, middle and maximum

LegacyUICharacterCreateButtons& CharacterCreateControls::GetSimpleShapeWindow(Shape shape) const {
    const CharacterCreateMenuUI& menu = GetMenu();
    return *(shape == Shape::Age          ? menu.simpleAgeWindow
             : shape == Shape::BreastSize ? menu.simpleBreastSizeWindow
                                          : menu.simpleMuscleMassWindow);
}

// Makes the buttons match the slider, whichever of the two the player used.
void CharacterCreateControls::StartSelectSimpleShape(Shape shape) {
    const LegacyUISlider& slider = *GetSlider(shape).slider;
    const float value = slider.GetValue();
    // An exact match is needed, so values in between select no button. With a range of -100 to
    // 100, -100 gives 0, 0 gives 1, 100 gives 2 and 40 gives -1.
    const std::int32_t index = value == slider.GetMin() ? 0 : value == 0 ? 1 : value == slider.GetMax() ? 2 : -1;
    LegacyUICharacterCreateButtons& window = GetSimpleShapeWindow(shape);
    window.SetSelectIndex(index);
    // An index of -1 matches no button, which clears the whole row.
    for (std::size_t i = 0; i < window.buttons.size(); ++i)
        window.buttons[i]->SetSelected(static_cast<std::int32_t>(i) == index);
}

// Moves the slider to the value of the button and leaves the highlight alone;
// StartSelectSimpleShape sets that when OnValueChanged runs. Pressing the selected button again
// does nothing and plays no sound.
void CharacterCreateControls::SelectSimpleShape(Shape shape, std::int32_t index) {
    if (index == GetSimpleShapeWindow(shape).GetSelectIndex())
        return;
    const LegacyUISlider& slider = *GetSlider(shape).slider;
    SetShape(shape, index == 0 ? slider.GetMin() : index == 2 ? slider.GetMax() : 0);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

LegacyUIView& CharacterCreateControls::GetAgeWindow() const {
    if (_isAgeSimple)
        return *GetMenu().simpleAgeWindow;
    return *GetMenu().ageWindow;
}

// Starts with the slider window. The simple buttons are brought in line with the slider as well,
// so they are right if that window is shown later.
void CharacterCreateControls::BeginAge() {
    _isAgeSimple = false;
    StartSelectSimpleShape(Shape::Age);
    UpdateBodyShapeDisplay();
}

// ---- faces

LegacyUIScrollButtons& CharacterCreateControls::GetFaceWindow() const {
    // Each gender has its own list of faces and therefore its own selected index.
    return *GetMenu().faceWindows[_main.stage.GetGender()];
}

// The model must have the new face before UpdateFace reads colours and shapes from it. While the
// face isn't customised, the shapes come from the saved avatar data; afterwards they come from the
// model. Selecting the current face again does nothing, which keeps the shapes the player has set.
void CharacterCreateControls::SelectFace(std::int32_t index) {
    if (index == GetFaceWindow().GetSelectIndex())
        return;
    GetFaceWindow().SetSelectIndex(index);
    _main.stage.editModel.SetFace(index);
    UpdateFace(*_main.stage.editModel.current, !_firstFaceCustomize[_main.stage.GetGender()]);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    UpdateEnabledRestoreButton();
}

// Unlike SelectFace, this runs even if the saved face is already selected, because its shapes may
// have been changed.
void CharacterCreateControls::RestoreFace() {
    GetFaceWindow().SetSelectIndex(_main.currentAvatarData.faceId);
    _main.stage.editModel.SetFace(_main.currentAvatarData.faceId);
    UpdateFace(*_main.stage.editModel.current, true); // also restores the shapes of the face
}

// Updates all widgets for the face from the model.
void CharacterCreateControls::UpdateFace(const CharacterCreateModel& model, bool inheritCustomize) {
    for (const ColorType type :
         {ColorType::SkinColor, ColorType::LeftEyeColor, ColorType::RightEyeColor, ColorType::EyebrowColor})
        SetColor(type, model.GetPartColor(type), true);
    UpdateFaceShapes(model, inheritCustomize);
    // A detail page is worth offering if the face supports at least one of the shapes on it.
    const auto hasAny = [&](Shape first, std::int32_t count) {
        for (std::int32_t i = 0; i < count; ++i)
            if (model.IsValidShape(first + i))
                return true;
        return false;
    };
    EnableDetail(DetailMode::NoseShape, hasAny(Shape::NoseShape1, GameConstant::NoseShapeMax));
    // The count of 2 covers EyeDistance and EyeHeight, which must be neighbours in the enum.
    EnableDetail(DetailMode::EyePosition, hasAny(Shape::EyeDistance, 2));
    EnableDetail(DetailMode::EyebrowPosition, hasAny(Shape::EyebrowShape1, GameConstant::EyebrowShapeMax));
}

void CharacterCreateControls::UpdateFaceShapes(const CharacterCreateModel& model, bool inheritCustomize) {
    // Picks the source for all shapes of the face: the saved avatar data when inheriting,
    // otherwise the model.
    const auto getValue = [&](Shape shape) {
        return static_cast<float>(inheritCustomize ? GetLookShape(_main.currentAvatarData, shape)
                                                   : model.GetShape(shape));
    };
    // Covers the shapes from NoseSize up to the last one before the hair shapes. Body shapes and
    // hair lie outside this range and keep their values when the face changes.
    for (Shape shape = Shape::NoseSize; shape < Shape::HairAdjust1; shape = shape + 1) {
        // These two share the square slider, which is set once after the loop with both values.
        if (shape == Shape::EyeDistance || shape == Shape::EyeHeight)
            continue;
        // Shapes that the face doesn't support get a value too, but their sliders are hidden.
        SetShape(shape, getValue(shape));
        GetSlider(shape).GetObject().SetActive(model.IsValidShape(shape));
    }
    GetMenu().eyePositionWindow->slider->SetValue({getValue(Shape::EyeDistance), getValue(Shape::EyeHeight)});
}

// ---- voices

void CharacterCreateControls::SelectVoice(std::int32_t index) {
    // Plays a random sample of the chosen voice and makes it the character's voice. There is no
    // check for the current voice, so pressing the same button again can play another sample.
    const bool isFemale = _main.stage.GetGender() == GenderType::Female;
    const std::int32_t sampleCount =
        CharacterCreateConstant::SampleVoiceNum[isFemale ? 1 : 0][static_cast<std::size_t>(index)];
    // File names count voices from 1 while `index` counts from 0: sample 1 of the male voice with
    // index 2 is "sample_1_hm_3".
    const std::string sample = "sample_" + std::to_string(engine::Random::Range(1, sampleCount + 1)) +
                               (isFemale ? "_hf_" : "_hm_") + std::to_string(index + 1);
    // Stops the previous sample before its ID is overwritten; otherwise quick presses would let
    // samples overlap.
    SoundManager::StopTrack(_voiceId, 0);
    // The samples come from the Japanese voice folder whatever language the player uses.
    _voiceId = SoundManager::PlayVoice(SaveData::GetLanguagePath("sounds/voice/", sample, Language::Japanese), sample);
    _main.voiceType = index + 1;
    StartSelectVoice();
}

// Reads voiceType, so SelectVoice has to store it first. A voiceType of 0 gives index -1 and
// highlights no button.
void CharacterCreateControls::StartSelectVoice() {
    LegacyUICharacterCreateButtons& window = *GetMenu().voiceSelectWindow;
    window.SetSelectIndex(_main.voiceType - 1);
    for (std::size_t i = 0; i < window.buttons.size(); ++i)
        window.buttons[i]->SetSelected(static_cast<std::int32_t>(i) + 1 == _main.voiceType);
}

} // namespace game
