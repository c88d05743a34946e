/*
 * Shows one piece of equipment in a panel that slides in from the right. SetData spreads the piece
 * and its master data over the widgets, and StartOpenAnimation and StartCloseAnimation move the
 * panel and switch its input. The widgets take their parent from _animObject, so they travel with
 * it. The model is the exception in timing: it is hidden for each slide and comes back in
 * UpdateLoopAnimation once the panel is at rest.
 */
#include "menus/recycle/UIEquipRecycleEquipInfomation.h"

#include "data/master/MasterDatas.h"
#include "data/master/equip/MasterEquipLimitBreakData.h"
#include "data/master/item/MasterItemData.h"
#include "data/player/UserData.h"
#include "field/FieldContext.h"
#include "ui/panel/UICanvas.h"

namespace game {

UIEquipRecycleEquipInfomation::UIEquipRecycleEquipInfomation(UICanvas& uiCanvas, const FieldContext& context)
    : _context(context),
      _animObject(uiCanvas.getTransform(), "RecycleInfo"),
      _frame(_animObject.GetTransform(), 270, *context.uiCreator),
      _modelView(uiCanvas, *context.uiCreator, _animObject.GetTransform()),
      _rarity(_animObject.GetTransform(), *context.uiCreator),
      _limitBreak(_animObject.GetTransform(), *context.uiCreator),
      _equipSlot(_animObject.GetTransform(), *context.uiCreator),
      _statusList(_animObject.GetTransform(), *context.messageResource, *context.uiCreator),
      abilityList(_animObject.GetTransform(), context),
      overlimitEffect(_animObject.GetTransform(), *context.uiCreator) {
    constexpr auto corner = RectTransformAnchor::Top | RectTransformAnchor::Left;
    _frame.SetBottom(270, 164);
    _rarity.SetAnchor(corner);
    _rarity.SetPosition(50, -70);
    _limitBreak.SetPosition(130, -256);
    _equipSlot.SetAnchor(corner);
    _equipSlot.SetPosition(130, -70);
    _statusList.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _statusList.SetSize(LegacyUIBlackSmithEquipStatusItemList::Width, 210);
    _statusList.SetPosition(-171, -163);
    overlimitEffect.SetPosition(-Width / 2, -Height / 2);

    _animObject.SetAnchor(RectTransformAnchor::Top | RectTransformAnchor::Right);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // Makes the panel the receiver of UpdateLoopAnimation, which it implements through its private
    // base.
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

void UIEquipRecycleEquipInfomation::Destroy() {
    _modelView.Destroy();
    _statusList.Destroy();
    abilityList.Destroy();
    _animObject.Destroy();
}

void UIEquipRecycleEquipInfomation::SetData(const UniqueItemData& item, UIEquipRecycleAbilityList::InfoType type) {
    const MasterDatas& masterDatas = *_context.masterDatas;
    // The result is dereferenced at once, so the piece must have an entry in the master data.
    const ItemData& master = *item.GetItemData(masterDatas);
    _frame.SetName(master.name);
    _modelView.SetItemData(master, masterDatas, *_context.saveData);
    _statusList.UpdateItemList(master, item, masterDatas);
    abilityList.UpdateList(item, type);
    _rarity.SetAwaken(master.awakenType);
    _rarity.SetRareRank(master.rareRank);
    // Takes the count the piece has reached and the number of steps its growth table lists.
    // ShowLevels in the menu compares the same two numbers.
    _limitBreak.SetLimitBreak(item.overLimit,
                              masterDatas.masterEquipLimitBreakData->GetListCountByGrowthId(master.equipMaxstateId));
    _equipSlot.SetSlot(
        UIEquipSlotItemData::Create(item.itemSlotDatas, masterDatas, _context.userData->inventory.bag.ToDictionary()));
}

void UIEquipRecycleEquipInfomation::Update() {
    _statusList.Update();
    abilityList.Update();
}

void UIEquipRecycleEquipInfomation::SetPosition(float x, float y) {
    _animObject.SetPosition(x, y);
    // Has to follow the move, because the model view is placed by a call of its own.
    _modelView.LocateObjects();
}

void UIEquipRecycleEquipInfomation::SetEnableControl(bool enabled) {
    _modelView.SetEnableControl(enabled);
    _statusList.SetEnableControl(enabled);
    abilityList.SetEnableControl(enabled);
}

void UIEquipRecycleEquipInfomation::ShowModel(bool show) {
    // Keeps the flag in step with the view, so that UpdateLoopAnimation can tell whether the model
    // still has to appear.
    _isModelShown = show;
    _modelView.SetActive(show);
}

void UIEquipRecycleEquipInfomation::StartOpenAnimation() {
    // Clearing the flag here also makes the first frame at rest show the model again.
    ShowModel(false);
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
void UIEquipRecycleEquipInfomation::StartCloseAnimation() {
    ShowModel(false);
    _animObject.StartCloseAnimation();
    overlimitEffect.Stop(); // the panel may show another piece when it opens again
    SetEnableControl(false);
}

// Called once per frame while the panel is open and isn't moving.
void UIEquipRecycleEquipInfomation::UpdateLoopAnimation(float t) {
    // True on the first frame after a slide. The model is made active before it is placed, and
    // later frames skip both calls.
    if (!_isModelShown) {
        ShowModel(true);
        _modelView.LocateObjects();
    }
    _statusList.UpdateLoopAnimation(t);
    abilityList.UpdateLoopAnimation(t);
    overlimitEffect.UpdateAnimation();
}

} // namespace game
