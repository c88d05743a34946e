/*
 * Applies hair choices to the lists and the edited model, and keeps the layers consistent with
 * each other. SelectHair clears the layers that can't be combined with the choice, lets PairHair
 * match front and back hair, and then calls UpdateHair to bring colours, slider ranges and detail
 * buttons in line with the new parts. The layer buttons serve both the hair page and the hair
 * details: GetShownHairMode returns the selection they act on, and OnClickHairMode changes it
 * through that pointer.
 */
#include "charcreate/CharacterCreateConstant.h"
#include "charcreate/CharacterCreateMain.h"
#include "charcreate/CharacterCreateModel.h"
#include "charcreate/ui/CharacterCreateControls.h"
#include "charcreate/ui/widgets/LegacyUICharacterCreateSlider.h"
#include "core/const/SoundConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/avatar/MasterAvatarHairData.h"
#include "engine/scene/SceneObject.h"
#include "ui/widgets/button/LegacyUIButton.h"
#include "ui/widgets/list/LegacyUIScrollButtons.h"
#include "ui/widgets/slider/LegacyUISlider.h"

#include <algorithm>

namespace game {
namespace {

// Hair, the complete hairstyle, is included along with the three separate layers.
constexpr CharacterCreateHairMode hairLayers[] = {CharacterCreateHairMode::Hair, CharacterCreateHairMode::FrontHair,
                                                  CharacterCreateHairMode::BackHair, CharacterCreateHairMode::AddHair};

// The lists also have an entry for "no hair", for which this returns false.
bool IsRealHair(const CharacterCreatePartsData& parts) { return parts.mstId != 0; }

// Returns the index of the first entry for which IsRealHair returns `isReal`, or -1.
std::int32_t FindHair(const CharacterCreateWardrobe::Parts& hairs, bool isReal) {
    // IsRealHair is the projection, so its result is compared with `isReal`. In a list of "no
    // hair" followed by real hair, searching for true gives 1 and for false gives 0.
    const auto found = std::ranges::find(hairs, isReal, IsRealHair);
    return found == hairs.end() ? -1 : static_cast<std::int32_t>(found - hairs.begin());
}

const AvatarHairData* FindHairRow(const MasterDatas& masterDatas, const CharacterCreateModel& model,
                                  CharacterCreateHairMode hair) {
    // The table is chosen by the numeric value of `hair`, so this order must match
    // CharacterCreateHairMode. The result is null if the model has no part for the layer.
    const MasterAvatarHairData* const tables[] = {
        masterDatas.masterAvatarHairData, masterDatas.masterAvatarFrontHairData, masterDatas.masterAvatarBackHairData,
        masterDatas.masterAvatarAddHairData};
    const CharacterCreatePartsData* parts = model.GetHairParts(hair);
    return parts ? tables[static_cast<std::size_t>(hair)]->GetById(parts->mstId) : nullptr;
}

} // namespace

// ---- hair selection

void CharacterCreateControls::SetHair(HairMode hair, std::int32_t index) {
    // Keeps the list and the model on the same index, where -1 means no entry. Colours and ranges
    // aren't updated here, so callers run UpdateHair once all layers are set.
    GetMenu().hairWindows[_main.stage.GetGender()][hair]->SetSelectIndex(index);
    _main.stage.editModel.SetHair(hair, index);
}

// A complete hairstyle removes all layers, and any layer removes the complete hairstyle.
void CharacterCreateControls::SelectHair(HairMode hair, std::int32_t index) {
    if (index == GetMenu().hairWindows[_main.stage.GetGender()][hair]->GetSelectIndex())
        return;
    if (hair == HairMode::Hair)
        for (const HairMode layer : {HairMode::FrontHair, HairMode::BackHair, HairMode::AddHair})
            SetHair(layer, -1);
    else
        SetHair(HairMode::Hair, -1);
    SetHair(hair, index);
    // Pairing reads the parts from the model, so it must follow SetHair. It may change a second
    // layer, which is why UpdateHair comes after it.
    if (hair == HairMode::FrontHair || hair == HairMode::BackHair)
        PairHair(hair);
    UpdateHair(*_main.stage.editModel.current);
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    UpdateEnabledRestoreButton();
}

// Front and back hair must both be real hair, or both "no hair". If they differ, this changes the layer other than
// `hair`, if the wardrobe has a matching entry.
void CharacterCreateControls::PairHair(HairMode hair) {
    const HairMode other = hair == HairMode::FrontHair ? HairMode::BackHair : HairMode::FrontHair;
    const CharacterCreateModel& model = *_main.stage.editModel.current;
    const CharacterCreatePartsData *parts = model.GetHairParts(hair), *otherParts = model.GetHairParts(other);
    const bool isReal = parts && IsRealHair(*parts);
    // If both are real already, the other layer keeps its style. Without this return, it would be
    // reset to the first real entry.
    if (isReal && otherParts && IsRealHair(*otherParts))
        return;
    // If front hair becomes real while back hair is at -1, and the first real back hair is entry
    // 1, back hair becomes 1. If there is no real entry, the other layer stays unchanged. If
    // `hair` has no part or is "no hair", the other layer may also become -1.
    const std::int32_t index = parts ? FindHair(model.GetWardrobe().hairs[other], isReal) : -1;
    if (index != model.GetHair(other) && (index >= 0 || !isReal))
        SetHair(other, index);
}

// The layers are set directly, without PairHair, so that the saved combination comes back exactly.
// The adjustments follow UpdateHair because their slider ranges depend on the restored hair.
void CharacterCreateControls::RestoreHair() {
    for (const HairMode hair : hairLayers)
        SetHair(hair, GetLookHair(_main.currentAvatarData, hair));
    UpdateHair(*_main.stage.editModel.current);
    for (const HairMode hair : hairLayers)
        for (std::int32_t i = 0; i < GameConstant::HairAdjustMax; ++i)
            RestoreShape(GetHairAdjustShape(hair, i));
}

// Updates the colours and adjustments on all pages from the model.
void CharacterCreateControls::UpdateHair(const CharacterCreateModel& model) {
    for (const HairMode hair : hairLayers) {
        for (const ColorType type : {ColorType::HairColor, ColorType::HairSubColor, ColorType::HairShadeAddColor}) {
            const ColorType own = GetHairColorType(hair, type);
            // `true` leaves linked colours alone, so writing one layer doesn't disturb those still
            // to be read.
            SetColor(own, model.GetPartColor(own), true);
        }
        for (std::int32_t i = 0; i < GameConstant::HairAdjustMax; ++i) {
            const Shape shape = GetHairAdjustShape(hair, i);
            const auto [min, max] = model.GetHairAdjustRange(hair, i);
            // A slider that moves calls its handler, which would write the slider's value to the
            // model in place of this one.
            const float value = model.GetShape(shape); // read it before the new range moves the slider
            GetSlider(shape).slider->SetRange(min, max);
            SetShape(shape, value);
            GetSlider(shape).GetObject().SetActive(model.IsValidShape(shape));
        }
    }
    // One suitable layer is enough to keep a detail available.
    for (const DetailMode mode : {DetailMode::HairSubColor, DetailMode::HairShadeAddColor, DetailMode::HairAdjust})
        EnableDetail(mode,
                     std::ranges::any_of(hairLayers, [&](HairMode hair) { return IsHairEnabled(model, mode, hair); }));
}

// ---- layers

bool CharacterCreateControls::IsHairEnabled(const CharacterCreateModel& model, DetailMode mode, HairMode hair) const {
    // Adjustments depend on the model's valid shapes, while colours depend on the master data row
    // of the hair.
    if (mode == DetailMode::HairAdjust) {
        for (std::int32_t i = 0; i < GameConstant::HairAdjustMax; ++i)
            if (model.IsValidShape(GetHairAdjustShape(hair, i)))
                return true;
        return false;
    }
    // A `colorBit` of 3 includes this bit and allows the sub colour, but 1 doesn't. Other colours
    // only need the row to exist.
    constexpr std::int32_t hasSubColor = 2;
    const AvatarHairData* row = FindHairRow(_main.GetServices().masterDatas, model, hair);
    return row && (mode != DetailMode::HairSubColor || (row->colorBit & hasSubColor));
}

// Returns null while the layer buttons aren't in use.
CharacterCreateHairMode* CharacterCreateControls::GetShownHairMode() {
    // The pointer refers to the member itself, so callers can change the selection through it, or
    // compare it with `&_hairMode` to recognise the hair page.
    if (_main.GetMode() == CharacterCreateMode::Hair)
        return &_hairMode;
    switch (_detailMode) {
        case DetailMode::HairColor:
        case DetailMode::HairSubColor:
        case DetailMode::HairShadeAddColor:
        case DetailMode::HairAdjust:
            return &_detailHairModes[_detailMode];
        default:
            return nullptr;
    }
}

void CharacterCreateControls::OnClickHairMode(HairMode hair) {
    HairMode* const shown = GetShownHairMode();
    if (!shown)
        return;
    _main.PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    if (hair == *shown)
        return;
    // Evaluated twice, since the window depends on the selected layer: before the assignment it
    // gives the window to close, and after it the one to open.
    const auto getWindow = [&]() -> LegacyUIView& { return shown == &_hairMode ? GetHairWindow() : GetDetailWindow(); };
    _main.panels.OutRightPanel(getWindow(), true);
    *shown = hair;
    _main.panels.InRightPanel(getWindow(), true);
    UpdateHairButtons();
}

void CharacterCreateControls::UpdateHairButtons() {
    const HairMode* const shown = GetShownHairMode();
    if (!shown)
        return;
    const CharacterCreateModel& model = *_main.stage.editModel.current;
    for (const HairMode hair : hairLayers) {
        // For colours, the button of the complete hairstyle is always enabled, since its colour also changes the
        // layers.
        const bool isAlwaysThere =
            shown == &_hairMode || (hair == HairMode::Hair && _detailMode != DetailMode::HairAdjust);
        LegacyUIButton& button = *GetMenu().hairButtons[hair];
        // On the hair page all four buttons are enabled, so a layer can be chosen even if it has
        // no hair yet. For adjustments, even the complete hairstyle needs a valid shape.
        button.SetEnabled(isAlwaysThere || IsHairEnabled(model, _detailMode, hair));
        button.SetBackgroundColor(hair == *shown ? CharacterCreateConstant::MarkedButtonColor
                                                 : CharacterCreateConstant::alphaButtonColor);
    }
}

LegacyUIView& CharacterCreateControls::GetHairWindow() const {
    return *GetMenu().hairWindows[_main.stage.GetGender()][_hairMode];
}

void CharacterCreateControls::BeginHair() {
    // The layer is reset first, so that the buttons mark Hair and not the layer from an earlier
    // visit.
    _hairMode = HairMode::Hair;
    UpdateHairButtons();
}

} // namespace game
