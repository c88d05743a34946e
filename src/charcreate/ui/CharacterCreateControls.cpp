/*
 * Reacts to the buttons shared by the pages and to the choice of gender, preset and editing mode.
 * A Select method handles a click, with its sound and the check for a repeated choice, and calls
 * the matching Set method, which stores the choice and updates what depends on it. The models live
 * in the stage, the stored appearance in _main.currentAvatarData, and the preset history, one per
 * gender, in _main.presetReloadDatas. When a preset has been chosen, UpdateCustomParam carries it
 * over to the widgets of the later pages, from which editing continues.
 */
#include "charcreate/ui/CharacterCreateControls.h"

#include "character/model/ModelObject.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/CharacterCreatePage.h"
#include "charcreate/CharacterCreateUtil.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSideButtons.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSquareSlider.h"
#include "core/const/SoundConstant.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/LegacyUIView.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISquareSlider.h"

namespace game {

CharacterCreateMenuUI& CharacterCreateControls::GetMenu() const { return _main.menuUI; }

// The touch area and the gesture are switched together here, as in SetModelGestureEnabled.
void CharacterCreateControls::SetMainAreaGestureEnabled(bool enabled) {
    GetMenu().touchArea->SetUserInteractionEnabled(enabled);
    _main.mainAreaGesture.SetEnabled(enabled);
}
void CharacterCreateControls::SetModelGestureEnabled(bool enabled) {
    GetMenu().modelDragArea->SetUserInteractionEnabled(enabled);
    _main.modelAreaGesture.SetEnabled(enabled);
    // The handler is set on every call, also when disabling, and captures `this`, so this object
    // must outlive the gesture's use of it.
    _main.modelAreaGesture.tap = [this](auto&, const LegacyUITapEvent& event) {
        _main.stage.OnTapModel(event.position);
    };
}

// ---- buttons shared by all pages

void CharacterCreateControls::OnClickCursor(std::int32_t index) {
    if (CharacterCreatePage* page = _main.GetPage())
        index == 0 ? page->Left() : page->Right();
    GetMenu().restoreButton->SetEnabled(false); // disabled until the next page has opened
}

void CharacterCreateControls::OnClickExchange() {
    // Points to the flag of the panel on display, so that the code below can serve both the age
    // page and the detail panels. It is null where there is no simple variant to switch to, and
    // the click is then ignored.
    bool* isSimple = _main.GetMode() == CharacterCreateMode::Age ? &_isAgeSimple
                     : _detailMode != DetailMode::None           ? &_isDetailSimple[_detailMode]
                                                                 : nullptr;
    if (!isSimple)
        return;
    const auto getWindow = [&]() -> LegacyUIView& {
        return isSimple == &_isAgeSimple ? GetAgeWindow() : GetDetailWindow();
    };
    // The window depends on the flag, so the old panel must leave before the flag flips, and
    // getWindow must be called again afterwards.
    _main.panels.OutRightPanel(getWindow(), true);
    *isSimple = !*isSimple;
    _main.panels.InRightPanel(getWindow(), true);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

void CharacterCreateControls::OnClickRestore() {
    switch (_main.GetMode()) {
        case CharacterCreateMode::Preset:
            RestorePresets();
            break;
        case CharacterCreateMode::Age:
            RestoreShape(Shape::Age);
            break;
        case CharacterCreateMode::Shape:
            // The square slider holds two values: weight on the first axis and height on the
            // second. IsChanged compares both.
            GetMenu().shapeWindow->slider->SetValue({static_cast<float>(_main.currentAvatarData.weight),
                                                     static_cast<float>(_main.currentAvatarData.height)});
            break;
        case CharacterCreateMode::Face:
            RestoreFace();
            break;
        case CharacterCreateMode::Hair:
            RestoreHair();
            break;
        default:
            RestoreDetail();
            break;
    }
    // Requested after the restoring, because moving sliders requests a sound of its own, which
    // this one replaces.
    _main.PlaySE(_main.GetMode() == CharacterCreateMode::Preset ? SoundConstant::SE_UI_SCREEN_CANCEL
                                                                : SoundConstant::SE_UI_SCREEN_OK);
    GetMenu().restoreButton->SetEnabled(false);
}

void CharacterCreateControls::UpdateEnabledRestoreButton() { GetMenu().restoreButton->SetEnabled(IsChanged()); }

bool CharacterCreateControls::IsChanged() const {
    // Null on the preset page, which is therefore handled before the null check. hasOther
    // dereferences the model and may only be called after that check.
    const CharacterCreateModel* model = _main.stage.editModel.current;
    const HumanAvatarData& look = _main.currentAvatarData;
    const auto hasOther = [&](Shape shape) { return model->GetShape(shape) != GetLookShape(look, shape); };
    if (_main.GetMode() == CharacterCreateMode::Preset) {
        // Counts as changed after random presets were generated or while variations can be undone.
        // Undoing the only variation empties the history and disables the button again, unless
        // random presets came before.
        const CharacterCreatePresetReloadData& history = _main.presetReloadDatas[_main.stage.GetGender()];
        return history.GetRandomCount() > 0 || !history.IsEmpty();
    }
    if (!model)
        return false;
    switch (_main.GetMode()) {
        case CharacterCreateMode::Age:
            return hasOther(Shape::Age);
        case CharacterCreateMode::Shape:
            return hasOther(Shape::Weight) || hasOther(Shape::Height);
        case CharacterCreateMode::Face:
            return model->GetFace() != look.faceId;
        case CharacterCreateMode::Hair:
            for (const HairMode hair : {HairMode::Hair, HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
                if (model->GetHair(hair) != GetLookHair(look, hair))
                    return true;
            return false;
        default:
            return HasDetailChanged();
    }
}

// ---- gender

void CharacterCreateControls::SelectGender(std::int32_t index) {
    CharacterCreateStage& stage = _main.stage;
    LegacyUICharacterCreateSideButtons& window = *GetMenu().genderWindow;
    // The model reacts to every tap, even if its gender is already chosen.
    stage.PlayRandomEmotion(*stage.baseModels[static_cast<std::size_t>(index)]);
    if (index == window.GetSelectIndex())
        return;
    // Buttons and base models share their order, which is also that of GenderType, since the index
    // is cast to it below.
    for (std::size_t i = 0; i < window.buttons.size(); ++i) {
        const bool isChosen = static_cast<std::int32_t>(i) == index;
        window.buttons[i]->SetSelected(isChosen);
        stage.baseModels[i]->state =
            isChosen ? CharacterCreateModel::ControlState::Selected : CharacterCreateModel::ControlState::Deselected;
    }
    GetMenu().pageControl->RButton().SetEnabled(true);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    SetGender(static_cast<GenderType>(index));
    _main.GetPage()->UpdateRootPosition();
    stage.MoveGenderModel();
}

// Sets the gender without sound, button states or movement; SelectGender adds those.
void CharacterCreateControls::SetGender(GenderType gender) {
    GetMenu().genderWindow->SetSelectIndex(static_cast<std::int32_t>(gender));
    _main.stage.SetGender(gender);
}

// ---- presets

std::int32_t CharacterCreateControls::GetPreset() const { return GetMenu().presetWindow->GetSelectIndex(); }

// `index` is a preset below PresetMax, or PresetMax for the last button, which has no model. That
// button has no check for a repeated click, since each press does something new.
void CharacterCreateControls::SelectPreset(std::int32_t index) {
    if (index == CharacterCreateConstant::PresetMax) {
        PresetReload();
    } else {
        _main.stage.PlayRandomEmotion(*_main.stage.GetPresetModels()[static_cast<std::size_t>(index)]);
        if (index == GetPreset())
            return;
        ShowPresetChoice(index);
    }
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    // After a reload, this selects PresetMax although ClearPreset has just set -1. Both mean that
    // no preset is chosen, and code that reads GetPreset must check both bounds.
    SetPreset(index);
    _main.GetPage()->UpdateRootPosition();
    _main.stage.MovePresetModel();
    UpdateEnabledRestoreButton();
}

void CharacterCreateControls::ShowPresetChoice(std::int32_t index) {
    using ControlState = CharacterCreateModel::ControlState;
    const CharacterCreateStage::Models& models = _main.stage.GetPresetModels();
    // Runs over the models rather than the buttons, which leaves out the reload button at the end.
    // A negative index puts all models in the normal state.
    for (std::size_t i = 0; i < models.size(); ++i) {
        const bool isChosen = static_cast<std::int32_t>(i) == index;
        GetMenu().presetWindow->buttons[i]->SetSelected(isChosen);
        models[i]->state = index < 0  ? ControlState::Normal
                           : isChosen ? ControlState::Selected
                                      : ControlState::Deselected;
    }
}

// If no preset is chosen, the last button of the panel restores the previous presets instead of generating new ones.
void CharacterCreateControls::SetPreset(std::int32_t index) {
    CharacterCreateMenuUI& menu = GetMenu();
    const bool isChosen = index >= 0 && index < CharacterCreateConstant::PresetMax;
    // Depends on the history, so the history must be changed before this method is called.
    // Otherwise the button would show the wrong image.
    const bool leadsBack = !isChosen && !_main.presetReloadDatas[_main.stage.GetGender()].IsEmpty();
    menu.presetWindow->SetSelectIndex(index);
    LegacyUIButton& reload = *menu.presetWindow->buttons.back();
    reload.SetBackgroundImage(leadsBack ? menu.presetBacklogImage : menu.presetReloadImage,
                              LegacyUIControlState::Normal);
    reload.SetBackgroundImage(leadsBack ? menu.presetBacklogHighlightImage : menu.presetReloadHighlightImage,
                              LegacyUIControlState::Highlighted);
    menu.pageControl->RButton().SetEnabled(isChosen);
    // Without a choice, the stage isn't told, and the right button above stays disabled so that
    // the player can't go on.
    if (isChosen)
        _main.stage.SetPreset(index);
}

void CharacterCreateControls::ClearPreset() {
    ShowPresetChoice(-1);
    SetPreset(-1);
    prevPresetIndex = -1;
}

// The last button does one of three things. Suppose preset 2 is chosen: the first press logs all
// presets and replaces the others with variations of it. Nothing is chosen then and the history
// isn't empty, so the second press brings the logged presets back. If that empties the history, a
// third press generates random ones.
void CharacterCreateControls::PresetReload() {
    const GenderType gender = _main.stage.GetGender();
    const CharacterCreateStage::Models& models = _main.stage.GetPresetModels();
    CharacterCreatePresetReloadData& history = _main.presetReloadDatas[gender];
    const std::int32_t chosen = GetPreset();
    if (chosen >= 0 && chosen < CharacterCreateConstant::PresetMax) { // variations of the chosen preset
        const auto chosenIndex = static_cast<std::size_t>(chosen);
        CharacterCreatePresetLog& log = history.GetFirstLog(0);
        // Taken before the loop changes any model. Within the loop, each look is stored in the log
        // before it is overwritten, and the chosen model keeps its look.
        const HumanAvatarData look = CreatePresetReloadAvatarData(history, *models[chosenIndex]);
        for (std::size_t i = 0; i < models.size(); ++i) {
            CharacterCreateUtil::StoreAvatarData(*models[i], log.avatarDatas[i]);
            if (i != chosenIndex)
                PresetReloadForVariation(*models[i], look);
        }
        log.selectedIndex = chosen;
        history.Push();
    } else if (history.IsEmpty()) { // generate random presets
        PresetReloadForRandom(*models[0]);
        // A model keeps its look if there is no random preset for it.
        for (std::size_t i = 1; i < models.size(); ++i)
            if (const HumanAvatarData* look = _main.presetData.GetRandomPreset(gender))
                CharacterCreateUtil::ApplyAvatarData(*models[i], *look);
        // Random presets aren't logged, so the last button can't undo them. The count lets the
        // restore button do so.
        history.IncRandom();
    } else { // restore the previous presets
        // A reference into the history, so the looks must be applied before Pop.
        const CharacterCreatePresetLog& log = history.GetLastLog(0);
        for (std::size_t i = 0; i < models.size(); ++i)
            CharacterCreateUtil::ApplyAvatarData(*models[i], log.avatarDatas[i]);
        history.Pop();
    }
    // Comes after Push or Pop, because SetPreset picks the button's image by whether the history
    // is empty.
    ClearPreset();
    for (const auto& model : models)
        model->GetModelObject().NeedScale();
}

void CharacterCreateControls::RestorePresets() {
    const GenderType gender = _main.stage.GetGender();
    const CharacterCreateStage::Models& models = _main.stage.GetPresetModels();
    for (std::size_t i = 0; i < models.size(); ++i) {
        CharacterCreateUtil::ApplyAvatarData(*models[i], _main.avatarDatas[gender][i]);
        models[i]->GetModelObject().NeedScale();
    }
    // Must precede ClearPreset, so that the last button offers new presets again instead of
    // leading back.
    _main.presetReloadDatas[gender].Clear();
    ClearPreset();
    _main.GetPage()->UpdateRootPosition();
    _main.stage.MovePresetModel();
}

// Applies the chosen preset to the base model, and to the widgets of the later pages. `editModel` changes no other
// model here, because `editModel.current` is null on the preset page.
void CharacterCreateControls::UpdateCustomParam() {
    // Requires a chosen preset, which SetPreset ensures by enabling the right button only then.
    const CharacterCreateModel& preset = *_main.stage.editModel.presetModel;
    GetFaceWindow().SetSelectIndex(preset.GetFace());
    _main.stage.editModel.SetFace(preset.GetFace());
    UpdateFace(preset, false);
    for (const HairMode hair : {HairMode::Hair, HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
        SetHair(hair, preset.GetHair(hair));
    UpdateHair(preset);
    // Weight and height are missing here because they share the square slider, which is set below.
    for (const Shape shape : {Shape::Age, Shape::BreastSize, Shape::MuscleMass})
        SetShape(shape, preset.GetShape(shape));
    GetMenu().shapeWindow->slider->SetValue(
        {static_cast<float>(preset.GetShape(Shape::Weight)), static_cast<float>(preset.GetShape(Shape::Height))});
    _main.stage.editModel.baseModel->NeedScale(); // the next page positions its camera by the height of the head
    // A preset without a valid value for one of these shapes gets that detail disabled.
    EnableDetail(DetailMode::BreastSize, preset.IsValidShape(Shape::BreastSize));
    EnableDetail(DetailMode::MuscleMass, preset.IsValidShape(Shape::MuscleMass));
    _main.PlaySE(0); // cancels the sound requested by the sliders, which the player hasn't moved
}

// ---- choice between basic and extended editing

void CharacterCreateControls::SelectModeSelect(std::int32_t index) {
    if (index == GetMenu().modeSelectWindow->GetSelectIndex())
        return;
    SetModeSelect(index);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
}

// A negative index clears the choice: no button is selected, and the right button stays disabled.
// The page dots are updated last, when the new choice is in place.
void CharacterCreateControls::SetModeSelect(std::int32_t index) {
    LegacyUICharacterCreateSideButtons& window = *GetMenu().modeSelectWindow;
    for (std::size_t i = 0; i < window.buttons.size(); ++i)
        window.buttons[i]->SetSelected(static_cast<std::int32_t>(i) == index);
    window.SetSelectIndex(index);
    GetMenu().pageControl->RButton().SetEnabled(index >= 0);
    _main.SetPageDotMax();
}

} // namespace game
