/*
 * Lets a player change how an equipped item sits on the character: its position, rotation, scale
 * and the bone it hangs from. Open takes an item and remembers its placement; from then on the
 * item itself holds the edited values, so a model reload can pick them up. Update runs once per
 * frame, turns slider steps, tab presses and resets into new values, and returns true when the
 * decision button is pressed, leaving it to the caller to act. Edits pass through SetValues, which
 * keeps the item, the working copy and the reset button in step. Close either keeps the edits or
 * puts the remembered placement back.
 */
#include "menus/equip/UIEquipAdjustWindow.h"

#include "character/model/ModelObject.h"
#include "character/runtime/Character.h"
#include "core/const/SoundConstant.h"
#include "core/const/msgno/StatusMenuMsgNo.h"
#include "core/sound/SoundManager.h"
#include "engine/canvas/RectTransform.h"
#include "engine/math/Matrix.h"
#include "menus/equip/EquipPlacement.h"
#include "menus/status/StatusMenuContext.h"
#include "menus/status/StatusMenuParts.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/panel/UIResource.h"
#include "ui/widgets/text/CustomText.h"

#include <cmath>

namespace game {
namespace {

using AdjustText = StatusMenuMsgNo;
using AdjustBone = ItemCustomizeStandardPositionType;

// The range and step size of a slider, with its title.
struct SliderRange {
    // Limits count slider steps, not real units; a step times the step size gives the value stored
    // in the item.
    std::int32_t min, max;
    float step;
    std::int32_t title; // message ID for the x-axis; those for y and z follow it
    // Real value, not steps, that the all-reset button writes to the three axes of the open tab.
    float neutral;
};
// Rows follow the tab order Position, Rotation, Scale, because the open tab is used as the index.
// The bone tab has no row, so code must leave before indexing with it. Multiplied out, the ranges
// are -0.4 to 0.4 for position, -180 to 180 for rotation and 0.5 to 2 for scale.
constexpr SliderRange sliderRanges[] = {{-2000, 2000, 0.0002f, AdjustText::STATUS_MENU_MSG_ADJUST_POS_X, 0},
                                        {-1800, 1800, 0.1f, AdjustText::STATUS_MENU_MSG_ADJUST_ROT_X, 0},
                                        {500, 2000, 0.001f, AdjustText::STATUS_MENU_MSG_ADJUST_SCALE_X, 1}};
// A scale of 1.25 is slider value 1250 and is shown as 125.
constexpr std::int32_t shownSteps = 10; // slider steps per displayed unit

// Gives the row order of the list. ChangeTab uses an index into this array as a row index for
// scrolling, so the rows must be added in the same order.
constexpr AdjustBone offeredBones[] = {AdjustBone::None,        AdjustBone::Head,         AdjustBone::Neck,
                                       AdjustBone::Spine1,      AdjustBone::LeftShoulder, AdjustBone::LeftArm,
                                       AdjustBone::LeftForeArm, AdjustBone::LeftHand,     AdjustBone::RightShoulder,
                                       AdjustBone::RightArm,    AdjustBone::RightForeArm, AdjustBone::RightHand,
                                       AdjustBone::Spine,       AdjustBone::Hips,         AdjustBone::LeftUpLeg,
                                       AdjustBone::LeftLeg,     AdjustBone::LeftFoot,     AdjustBone::RightUpLeg,
                                       AdjustBone::RightLeg,    AdjustBone::RightFoot,    AdjustBone::Root};

// Returns a reference, so callers can write through it as well as read. Axis 0 is x, 1 is y, and
// any other number falls to z.
float& GetAdjustAxis(engine::Vector3& vector, std::size_t axis) {
    return axis == 0 ? vector.x : axis == 1 ? vector.y : vector.z;
}

} // namespace

// Members are initialised in the order the class declares them, not the order written here. The
// panel, text, buttons and list take their parent from _animObject, _baseImage or _tabWindow, so
// those must be declared ahead of what hangs from them.
UIEquipAdjustWindow::UIEquipAdjustWindow(engine::RectTransform& parent, const StatusMenuContext& context)
    : _context(context),
      _animObject(parent, "EquipAdjustWindow"),
      _baseImage(StatusMenuParts::CreatePanel(_animObject.GetTransform(), *context.fieldContext.uiCreator)),
      _emptyText(StatusMenuParts::CreateText(_baseImage.GetRectTransform(),
                                             {.anchor = RectTransformAnchor::Top,
                                              .position = {0, -70},
                                              .size = {500, 22},
                                              .alignment = engine::TextAnchor::MiddleCenter,
                                              .fontSize = 20},
                                             *context.fieldContext.uiCreator)),
      _tabWindow(_animObject.GetTransform(), Max, *context.fieldContext.uiCreator),
      _decisionButton(StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                                    {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                     .position = {-80, 37},
                                                     .size = {130, 50},
                                                     .touch = {130, 50},
                                                     .color = UIGlobal::IMAGE_COLOR_ORANGE,
                                                     .text = context.GetText(AdjustText::EQUIP_ADJUST_DECISION_BUTTON)},
                                                    *context.fieldContext.uiCreator)),
      _resetButton(StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                                 {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Right,
                                                  .position = {-220, 37},
                                                  .size = {130, 50},
                                                  .touch = {130, 50},
                                                  .color = UIGlobal::IMAGE_COLOR_BLACK,
                                                  .text = context.GetText(AdjustText::EQUIP_ADJUST_CANCEL_BUTTON)},
                                                 *context.fieldContext.uiCreator)),
      _allResetButton(StatusMenuParts::CreateButton(_tabWindow.GetTransform(),
                                                    {.anchor = RectTransformAnchor::Bottom | RectTransformAnchor::Left,
                                                     .position = {80, 37},
                                                     .size = {130, 50},
                                                     .touch = {130, 50},
                                                     .color = UIGlobal::IMAGE_COLOR_BLACK,
                                                     .text = context.GetText(AdjustText::EQUIP_ADJUST_RESET_BUTTON)},
                                                    *context.fieldContext.uiCreator)),
      _syncButtons([&] {
          // Builds one button, without a position; SetSize places it beside the slider of the same
          // index.
          const auto create = [&] {
              LegacyUIRawImageButton button(*context.fieldContext.uiCreator);
              button.SetParent(_tabWindow.GetTransform());
              button.SetAnchor(RectTransformAnchor::Top);
              button.baseImage.SetImage(UIResource::getResource(UIPreset::GetCommonTexture()));
              button.baseImage.SetNinePatchBorder(24, 24, 24, 24);
              button.SetSizeAndColliderSize(150, 50);
              button.SetText(context.GetText(AdjustText::STATUS_MENU_MSG_ADJUST_SYNC_BUTTON));
              button.SetTextColor(UIPreset::GetNormalTextColor());
              return button;
          };
          return std::array{create(), create(), create()};
      }()),
      _positionList(_tabWindow.GetTransform(), "StandardPositions") {
    const LegacyUICreator& uiCreator = *context.fieldContext.uiCreator;
    _animObject.SetAnchor(RectTransformAnchor::Bottom | RectTransformAnchor::Right);
    _animObject.SetLoopObject(this);
    _animObject.SetActive(false);
    for (LegacyUIRawImageButton* const button : {&_resetButton, &_allResetButton})
        button->SetTextColor(UIGlobal::IMAGE_COLOR_WHITE);
    _emptyText->SetText(context.GetText(AdjustText::EQUIP_ADJUST_EMPTY));
    CustomTextExtension::FitScaleByTextWidth(*_emptyText);
    // The message ID is the first tab's ID plus the tab number, so the messages must stay in the
    // order of TabType.
    for (std::int32_t tab = Position; tab < Max; ++tab)
        _tabWindow.SetTabText(tab, context.GetText(AdjustText::STATUS_MENU_MSG_ADJUST_TAB_MOVE + tab));
    for (auto& slider : _sliders)
        slider = std::make_unique<LegacyUIEquipItemAdjustSlider>(_tabWindow.GetTransform(), uiCreator);

    _positionList.SetAnchor(RectTransformAnchor::Top);
    // Eight cells serve all 21 bones, so a cell shows different rows as the list scrolls.
    // UpdateItem fills a cell again for the row it is given.
    constexpr std::int32_t cells = 8;
    _positionList.CreateScrollAreaObject(LegacyUITableView::ScrollDirection::Vertical, UISystemMenuItem::Width,
                                         UISystemMenuItem::Height, UISystemMenuItem::Width, 400, *this, uiCreator);
    _positionList.CreateMenuItems(
        cells, [&] { return std::make_unique<UISystemMenuItem>(_positionList.GetContentRectTransform(), uiCreator); });
    // The bone's enum value is stored as the item type, and selection and highlighting read it
    // back from there. The same value picks the message, so titles follow the enum order even
    // though the rows do not.
    for (const AdjustBone bone : offeredBones)
        _positionList.AddData({.allIndex = _positionList.GetDataCount(),
                               .itemType = static_cast<std::int32_t>(bone),
                               .title = context.GetText(AdjustText::STATUS_MENU_MSG_ADJUST_STANDARD_POSITION_DEFAULT +
                                                        static_cast<std::int32_t>(bone))});
    // With no item set, this skips the restoring and the reload callback and just shows the panel
    // with the empty text.
    Close(false);
}

void UIEquipAdjustWindow::Destroy() {
    _positionList.Destroy();
    _animObject.Destroy();
}

// Sliders sit 136 apart, at -154, -290 and -426, with the sync buttons 65 above them. The list
// takes up the change in height: 630 gives a list height of 400 at y -317, and 530 gives 300 at y
// -267. The height must stay above 230 for the list to have any height left.
void UIEquipAdjustWindow::SetSize(float width, float height) {
    constexpr float distance = 136, mostHeight = 630;
    _animObject.SetSize(width, height);
    _baseImage.SetSize(width, height);
    _tabWindow.SetSize(width, height);
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        const float y = -distance * static_cast<float>(i);
        _sliders[i]->SetPosition2(0, y - 154);
        _syncButtons[i].SetPosition(150, y - 89);
    }
    const float listHeight = 400 - (mostHeight - height);
    _positionList.SetScrollAreaAndScrollbarSize(UISystemMenuItem::Width, listHeight);
    _positionList.SetPosition(0, -listHeight / 2 - 117);
}

// Changes visibility alone. The item and its unsaved edits stay, so use Close to end editing.
void UIEquipAdjustWindow::SetActive(bool active) {
    if (active)
        _animObject.OpenImmediate();
    else
        _animObject.CloseImmediate();
}

void UIEquipAdjustWindow::SetEnableControl(bool enabled) {
    _tabWindow.SetEnableControl(enabled);
    _positionList.SetEnableControl(enabled);
    for (LegacyUIRawImageButton* const button : {&_decisionButton, &_resetButton, &_allResetButton})
        button->SetEnableControl(enabled);
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        _sliders[i]->SetEnableControl(enabled);
        _syncButtons[i].SetEnableControl(enabled);
    }
}

// Placement of the item

UIEquipAdjustWindow::Values UIEquipAdjustWindow::GetValues(const UniqueItemData& item) {
    // The vectors are stored in the order Position, Rotation, Scale, so that a tab number can
    // index them.
    return {{item.accessoryPosition, item.accessoryRotation, item.accessoryScale}, item.accessoryStandardPosition};
}

// Ends any earlier edit, then starts a new one if this part can be adjusted; otherwise the empty
// text stays. The item must not be null for an adjustable part. Close has to come before _part and
// _item are replaced, since it restores the old item and redraws the model slot of the old part.
void UIEquipAdjustWindow::Open(EquipsIndex part, std::shared_ptr<UniqueItemData> item) {
    Close(false);
    const EquipPlacement placement =
        EquipPlacement::Get(*_context.currentCharacter, part, *_context.fieldContext.gameConfigData);
    if (!placement.IsAny())
        return;
    _part = part;
    _item = std::move(item);
    // Kept because SetValues overwrites the flag while editing, and restoring needs the state from
    // before.
    _wasCustomized = _item->IsCustomize();
    _before = _current = GetValues(*_item);
    const bool tabs[] = {placement.position, placement.rotation, placement.scale, placement.standardPosition};
    for (const bool isShown : {true, false}) // shows tabs before hiding others, so that at least one is always visible
        for (std::int32_t tab = Position; tab < Max; ++tab)
            if (tabs[tab] == isShown)
                _tabWindow.SetTabActive(tab, isShown);
    _baseImage.SetActive(false);
    _tabWindow.SetActive(true);
    // Picks the first tab that is allowed: if only scale and bone are, the index is 2, which is
    // Scale.
    ChangeTab(static_cast<TabType>(std::ranges::find(tabs, true) - tabs));
    UpdateButtons();
}

// Puts back the values and the customized flag in the item alone. _current keeps the edits, so if
// the item stays open, the next Update sees a difference and writes them into the item again.
// Close avoids this by resetting _current as well.
void UIEquipAdjustWindow::RestoreItem() {
    if (!_item)
        return;
    _item->accessoryPosition = _before.axes[Position];
    _item->accessoryRotation = _before.axes[Rotation];
    _item->accessoryScale = _before.axes[Scale];
    _item->accessoryStandardPosition = _before.standardPosition;
    _item->SetCustomize(_wasCustomized);
}

// Discards unsaved edits unless told to keep them. The item is restored before the callback, so a
// reload reads the old placement, and _current is reset before ShowPlacement, which draws from it.
// By then IsChanged is false, so a Close called from the callback would not restore twice.
void UIEquipAdjustWindow::Close(bool keepsChanges) {
    if (_item && IsChanged() && !keepsChanges) {
        RestoreItem();
        _current = _before;
        ShowPlacement();
        reloadCallBack();
    }
    // Cleared last, since IsChanged and RestoreItem need the item. A null item also makes Update
    // and list clicks do nothing.
    _item = nullptr;
    _tabWindow.SetActive(false);
    _baseImage.SetActive(true);
}

// Compares with the values at Open, so edits that are taken back count as no change.
bool UIEquipAdjustWindow::IsChanged() const { return _item && !(_current == _before); }

// Needs an open item. It does not touch the sliders or the model, so callers follow it with
// SetSliders, ShowPlacement or the reload callback as needed.
void UIEquipAdjustWindow::SetValues(const Values& values) {
    _current = values;
    _item->accessoryPosition = values.axes[Position];
    _item->accessoryRotation = values.axes[Rotation];
    _item->accessoryScale = values.axes[Scale];
    _item->accessoryStandardPosition = values.standardPosition;
    // Relies on _current being set above. An item that was customized at Open keeps the flag
    // whatever happens; another one loses it again once its values return to the start.
    _item->SetCustomize(_wasCustomized || IsChanged());
    UpdateButtons();
}

void UIEquipAdjustWindow::UpdateButtons() { _resetButton.SetActive(IsChanged()); }

// Updates the placement on the existing model without reloading it, so that it follows each slider step.
void UIEquipAdjustWindow::ShowPlacement() const {
    // Without a loaded model there is nothing to move, and the item still holds the values. The
    // bone is not applied here; changing it goes through the reload callback.
    ModelAccessoryData* const slot = EquipPlacement::GetSlot(*_context.currentCharacter, _part);
    if (!slot || !slot->model)
        return;
    const engine::Quaternion rotation = engine::Quaternion::Euler(_current.axes[Rotation]);
    // The cast is unchecked and relies on this test of the part. Weapons have a second placement
    // for the sheathed state, which must get the same values as the slot.
    if (_part == EquipsIndex::MainWeapon || _part == EquipsIndex::SubWeapon) {
        ModelWeaponAttachData& sheathed = static_cast<ModelWeaponData*>(slot)->fieldSheatheWeapon;
        sheathed.position = _current.axes[Position];
        sheathed.rotation = rotation;
        sheathed.scale = _current.axes[Scale];
    }
    slot->SetPosition(_current.axes[Position]);
    slot->SetRotation(rotation);
    slot->SetScale(_current.axes[Scale]);
}

// Tabs and sliders

void UIEquipAdjustWindow::ChangeTab(TabType tab) {
    // Set first, because SetSliders reads it to choose the range and the values.
    _tab = tab;
    for (std::int32_t i = Position; i < Max; ++i)
        _tabWindow.SetTabSelected(i, i == tab);
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        _sliders[i]->SetActive(tab != StandardPosition);
        _syncButtons[i].SetActive(tab == Scale);
        // Sync is switched off on every tab change, so linked axes have to be chosen again on
        // returning to Scale.
        SetSync(i, false);
    }
    _positionList.SetActive(tab == StandardPosition);
    SetSliders();
    // An item may have a bone that is not offered; the list is then not scrolled to a row.
    if (const auto* const bone = std::ranges::find(offeredBones, _current.standardPosition);
        tab == StandardPosition && bone != std::end(offeredBones))
        _positionList.SetScrollPositionByDataIndex(static_cast<std::int32_t>(bone - offeredBones));
}

void UIEquipAdjustWindow::SetSliders() {
    using Unit = LegacyUIEquipItemAdjustSlider::UnitType;
    // The bone tab refreshes its list instead, and must return here because sliderRanges has no
    // row for it.
    if (_tab == StandardPosition) {
        _positionList.InitList();
        _positionList.SetPrevScrollPosition();
        return;
    }
    const SliderRange& range = sliderRanges[_tab];
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        LegacyUIEquipItemAdjustSlider& slider = *_sliders[i];
        slider.SetTitle(_context.GetText(range.title + static_cast<std::int32_t>(i)));
        slider.SetValueScale(shownSteps, _tab == Scale ? Unit::Percentage : Unit::None);
        slider.SetRange(range.min, range.max);
        // Rounds instead of truncating, since a float division such as 1.25 / 0.001 can land just
        // below 1250 and would then lose a step.
        slider.SetValue(static_cast<std::int32_t>(
            std::lround(GetAdjustAxis(_current.axes[static_cast<std::size_t>(_tab)], i) / range.step)));
    }
}

// The flag and the button picture change together here, so set _isSyncs through this method. The
// two pictures lie side by side in the texture, 56 pixels apart.
void UIEquipAdjustWindow::SetSync(std::size_t axis, bool isSync) {
    _isSyncs[axis] = isSync;
    _syncButtons[axis].baseImage.SetUVPixel(isSync ? 568 : 512, 88, 56, 56);
}

// Switching sync on does not align the axes by itself; they take a common value at the next move
// of a linked slider.
void UIEquipAdjustWindow::UpdateSyncButtons() {
    for (std::size_t i = 0; i < _syncButtons.size(); ++i)
        if (_syncButtons[i].GetPushedFlag()) {
            // The sound is chosen from the state before the switch.
            SoundManager::PlaySE(_isSyncs[i] ? SoundConstant::SE_UI_SCREEN_CANCEL : SoundConstant::SE_UI_SCREEN_OK);
            SetSync(i, !_isSyncs[i]);
        }
}

bool UIEquipAdjustWindow::Update() {
    if (!_item)
        return false;
    if (!(GetValues(*_item) == _current)) // the server has sent the item again, with its previous placement
        SetValues(_current);
    _positionList.Update();
    for (const auto& slider : _sliders)
        slider->Update();
    // Runs after the sliders have updated and before the tab check. ChangeTab loads the sliders
    // with another tab's values, so a step made in this frame would be lost if it were read later.
    UpdateAcceAdjust();
    UpdateSyncButtons();
    for (std::int32_t tab = Position; tab < Max; ++tab)
        if (tab != _tab && _tabWindow.GetTabPushedFlag(tab)) {
            SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
            ChangeTab(static_cast<TabType>(tab));
            break;
        }
    const bool resetsAll = _allResetButton.GetPushedFlag();
    if (resetsAll || _resetButton.GetPushedFlag()) {
        // The all-reset button affects the open tab only: on Scale it writes 1 to the three axes
        // and leaves position, rotation and bone alone. The other reset button takes all tabs back
        // to the values at Open. If both are pressed, the first wins.
        Values values = resetsAll ? _current : _before;
        if (resetsAll && _tab == StandardPosition)
            values.standardPosition = AdjustBone::None;
        else if (resetsAll)
            values.axes[static_cast<std::size_t>(_tab)] = engine::Vector3::One() * sliderRanges[_tab].neutral;
        SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
        SetValues(values);
        // Needed so that the next UpdateAcceAdjust does not take the old slider positions for a
        // new edit and undo the reset.
        SetSliders();
        ShowPlacement(); // resets the model, which has followed the sliders
        reloadCallBack();
    }
    // True whether or not anything was changed. The item stays open until the caller closes it.
    return _decisionButton.GetPushedFlag();
}

void UIEquipAdjustWindow::UpdateAcceAdjust() {
    if (_tab == StandardPosition)
        return;
    const SliderRange& range = sliderRanges[_tab];
    // Works on a copy, so that the new values reach _current and the item together in SetValues.
    Values values = _current;
    engine::Vector3& vector = values.axes[static_cast<std::size_t>(_tab)];
    bool isChanged = false;
    for (std::size_t i = 0; i < _sliders.size(); ++i) {
        const std::int32_t value = _sliders[i]->GetValue();
        // Compares in steps, so a stored value that lies between two steps is kept until its
        // slider moves. A position of 0.00031 is 1.55 steps and gives slider value 2; both sides
        // are 2, and it is not snapped to 0.0004.
        if (value == std::lround(GetAdjustAxis(vector, i) / range.step))
            continue;
        isChanged = true;
        GetAdjustAxis(vector, i) = static_cast<float>(value) * range.step;
        // Linked axes take the same value rather than keeping their ratio. With x at 1000 and z at
        // 1200 linked, moving x to 1100 sets z to 1100 too, while an unlinked y stays. The other
        // slider is moved along with its value, or the next frame would read its old position as
        // an edit.
        for (std::size_t other = 0; _tab == Scale && _isSyncs[i] && other < _sliders.size(); ++other)
            if (_isSyncs[other]) {
                _sliders[other]->SetValue(value);
                GetAdjustAxis(vector, other) = GetAdjustAxis(vector, i);
            }
        if (_tab == Scale)
            break; // process one slider per frame; changes to the others follow in the next frames
    }
    if (!isChanged)
        return;
    SetValues(values);
    // Moves the loaded model directly and does not call the reload callback, which would otherwise
    // run for each step of a drag.
    ShowPlacement();
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_SLIDERMOVE);
}

// Attachment points

void UIEquipAdjustWindow::UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) {
    // The first index is the cell on screen, the second the row in the data. Selection is set both
    // ways, because a reused cell may still be marked from an earlier row.
    const UISystemMenuItemData& row = _positionList.GetData(dataIndex);
    _positionList.GetItem(viewIndex).SetData(row);
    _positionList.GetItem(viewIndex).SetSelected(row.itemType == static_cast<std::int32_t>(_current.standardPosition));
}

void UIEquipAdjustWindow::OnPointerUp(const engine::PointerEvent& event, std::int32_t /*viewIndex*/) {
    const UISystemMenuItem* const cell = _positionList.FindItem(event);
    // Choosing the current bone again is ignored, which also spares a model reload.
    if (!cell || !_item || cell->itemData.itemType == static_cast<std::int32_t>(_current.standardPosition))
        return;
    SoundManager::PlaySE(SoundConstant::SE_UI_SCREEN_OK);
    Values values = _current;
    values.standardPosition = static_cast<AdjustBone>(cell->itemData.itemType);
    SetValues(values);
    // On this tab it refreshes the list, so that the highlight moves to the new bone.
    SetSliders();
    // A reload is needed here, since ShowPlacement sets position, rotation and scale but not the
    // bone.
    reloadCallBack();
}

} // namespace game
