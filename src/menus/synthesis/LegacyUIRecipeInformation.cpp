/*
 * Shows one recipe with its materials, duration and the number of products held, and decides which
 * action the decision button offers. SetRecipeData drives the rest: it fills the widgets, then
 * turns the state of the slot and the player's materials or gems into an InfoType, and SetInfoType
 * sets up both buttons to match. The menu polls the pushed flags and reads the type to learn what
 * a press means. The widgets are children of _animObject, so they slide in and out together, and
 * input is switched along with the animation.
 */
#include "menus/synthesis/LegacyUIRecipeInformation.h"

#include "core/const/msgno/ItemSynthesisMenuMsgNo.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterItemData.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/player/item/Inventory.h"
#include "data/text/FieldMessageResource.h"
#include "data/text/TextUtil.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "ui/panel/UICanvas.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/LegacyUIUtil.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

using SynthesisNo = ItemSynthesisMenuMsgNo;

constexpr std::int32_t visibleMaterials = 4;

} // namespace

LegacyUIRecipeInformation::LegacyUIRecipeInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                                                     const LegacyUICreator& uiCreator)
    : _message(message),
      _animObject(uiCanvas.getTransform(), "RecipeInfo"),
      _frame(_animObject.GetTransform(), 48, uiCreator),
      _scrollArea(_animObject.GetTransform(), message, visibleMaterials, uiCreator),
      _costLabel(_animObject.GetTransform(), uiCreator),
      _decisionButton(uiCreator),
      _cancelButton(uiCreator),
      _finishedTimeText(CustomTextExtension::Place(uiCreator.CreateText(), _animObject.GetTransform(),
                                                   {.position = {-220, 70},
                                                    .size = {280, 22},
                                                    .pivot = {0, 0.5f},
                                                    .alignment = engine::TextAnchor::MiddleLeft,
                                                    .color = UIGlobal::NORMAL_TEXT_COLOR_WHITE})) {
    _scrollArea.SetPosition(0, -72);
    _costLabel.SetPosition(0, -200);
    // The constructors of the buttons take no parent, so both are attached here. The nine-patch
    // borders use 24 of the 56 pixels on each side, which leaves 8 in the middle to stretch to the
    // button's size.
    for (LegacyUIRawImageButton* const button : {&_decisionButton, &_cancelButton}) {
        button->SetParent(_animObject.GetTransform());
        button->baseImage.SetPart(UIPreset::GetCommonTexture(), 512, 88, 56, 56);
        button->baseImage.SetNinePatchBorder(24, 24, 24, 24);
        button->SetSizeAndColliderSize(160, 72);
    }
    _cancelButton.SetPosition(-150, 166);
    // This text is set just once, while SetInfoType changes the text of the decision button.
    _cancelButton.SetText(
        message.itemSynthesisMenuMessage.GetMessage(SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CANCEL));
    _cancelButton.SetTextColor(UIPreset::GetNormalTextColor());

    _animObject.SetAnchor(RectTransformAnchor::Right | RectTransformAnchor::Top);
    _animObject.SetAnimationType(LegacyUIAnimationObjectNew::AnimationType::SlideInFromRight);
    // Leads the loop animation through UpdateLoopAnimation to the material list. The panel
    // registers its own address here, so it must not be moved while the animation object is in
    // use.
    _animObject.SetLoopObject(this);
    _animObject.SetSize(Width, Height);
    _animObject.SetActive(false);
}

void LegacyUIRecipeInformation::Destroy() {
    // The list lies under _animObject, so it is destroyed before its parent.
    _scrollArea.Destroy();
    _animObject.Destroy();
}

void LegacyUIRecipeInformation::StartOpenAnimation() {
    _animObject.StartOpenAnimation();
    SetEnableControl(true);
}
// Input stops when the closing begins, not when it ends, so that the panel takes no presses while
// it slides out.
void LegacyUIRecipeInformation::StartCloseAnimation() {
    _animObject.StartCloseAnimation();
    SetEnableControl(false);
}

void LegacyUIRecipeInformation::SetEnableControl(bool enabled) {
    _scrollArea.SetEnableControl(enabled);
    _decisionButton.SetEnableControl(enabled);
    _cancelButton.SetEnableControl(enabled);
}

void LegacyUIRecipeInformation::SetRecipeData(const RecipeData& recipe, const UIComposeEachSlot& slot,
                                              const MasterDatas& masterDatas, const Inventory& inventory,
                                              const UsableItemCounts& counts) {
    // The result only matters for a free slot; the branches for a busy one don't use it.
    const bool hasEnough = SetMaterials(recipe, slot.IsBusy(), masterDatas, counts);
    const ItemData* const item = masterDatas.masterItemData->GetById(recipe.finishedItemId);
    // Must be set before SetHeldCount, which shows this name next to the count. If the product has
    // no master data, the recipe's own name is used.
    _madeName = item ? item->name : recipe.name;
    _frame.SetName(_madeName);
    SetFinishedTime(recipe.timeMinute);
    SetHeldCount(inventory.bag.CheckExistCountByMstId(recipe.finishedItemId));
    // IsBusy must be tested first, as isCreatingFinished is also true for a free slot. During
    // crafting the gems decide: with 25 minutes left, GetShorteningCost gives 25 - 5 + 10 = 30.
    if (!slot.IsBusy())
        SetInfoType(hasEnough ? InfoType::CanCreate : InfoType::CantCreate, hasEnough);
    else if (slot.isCreatingFinished())
        SetInfoType(InfoType::Created, true);
    else
        SetInfoType(InfoType::Creating, inventory.gem.Check(GetShorteningCost(slot.remainingTime)));
}

// Only the type changes. The widgets and pushed flags are left alone, so the menu has to check
// GetInfoType before it acts on a press.
void LegacyUIRecipeInformation::ClearRecipeData() { _infoType = InfoType::Unselection; }

bool LegacyUIRecipeInformation::SetMaterials(const RecipeData& recipe, bool isBusy, const MasterDatas& masterDatas,
                                             const UsableItemCounts& counts) {
    UINpcShopItemData cost;
    bool hasEnough = true;
    for (std::size_t i = 0; i < recipe.materialItemIds.size(); ++i) {
        // Both arrays are read at the same index, so materialItemNums must be at least as long as
        // materialItemIds. An id of 0 marks an unused place; if all are 0, the result stays true.
        const std::int32_t id = recipe.materialItemIds[i], need = recipe.materialItemNums[i];
        if (id == 0)
            continue;
        // The three vectors are parallel: entry n of each describes the same material, so they
        // must grow together.
        cost.costItemDatas.push_back(masterDatas.masterItemData->GetById(id));
        cost.costItemNums.push_back(need);
        cost.costExistItemNums.push_back(counts.Get(id));
        // There is no early exit after a shortage, because the list still needs the remaining
        // materials.
        hasEnough &= counts.Get(id) >= need;
    }
    _scrollArea.SetEnableCheckNum(!isBusy);
    _scrollArea.UpdateItemList(cost, masterDatas);
    return hasEnough;
}

// Uses the name stored by the last SetRecipeData, so calling this alone updates the number for the
// same product.
void LegacyUIRecipeInformation::SetHeldCount(std::int32_t count) {
    _costLabel.SetLabel(CostIconType::None, _madeName, std::to_string(count));
}

void LegacyUIRecipeInformation::SetFinishedTime(std::int32_t minutes) {
    constexpr std::int32_t minutesOfHour = 60, minutesOfDay = 24 * minutesOfHour;
    // For example, 1605 minutes give 1 day, 165 / 60 = 2 hours and 45 minutes. The rest can be
    // taken from the total, as a day is a whole number of hours.
    const std::string days = std::to_string(minutes / minutesOfDay),
                      hours = std::to_string(minutes % minutesOfDay / minutesOfHour),
                      rest = std::to_string(minutes % minutesOfHour);
    const auto get = [this](std::int32_t number) { return _message.itemSynthesisMenuMessage.GetMessage(number); };
    // Each message has its own number of values, largest unit first. Limits belong to the larger
    // unit: 60 minutes use the hour message with 1 and 0.
    if (minutes >= minutesOfDay)
        _finishedTimeText->SetText(
            TextUtil::Replace(get(SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_DAY), days, hours, rest));
    else if (minutes >= minutesOfHour)
        _finishedTimeText->SetText(
            TextUtil::Replace(get(SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_HOUR), hours, rest));
    else
        _finishedTimeText->SetText(
            TextUtil::Replace(get(SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_FINISHED_TIME_MINUTE), rest));
    // Must follow SetText, since the scale depends on the width of the new text.
    CustomTextExtension::FitScaleByTextWidth(*_finishedTimeText);
}

// EnableDecision also comes here with the current type, so CantCreate can go together with an
// enabled button.
void LegacyUIRecipeInformation::SetInfoType(InfoType type, bool canDecide) {
    _infoType = type;
    const bool isCreating = type == InfoType::Creating;
    const std::int32_t text = type == InfoType::Created ? SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_GET
                              : isCreating ? SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_SHORTENING
                                           : SynthesisNo::ITEM_SYNTHESIS_MENU_MSG_RECIPE_INFO_BUTTON_CREATE;
    _cancelButton.SetActive(isCreating);
    _decisionButton.SetText(_message.itemSynthesisMenuMessage.GetMessage(text));
    // The button moves from the cancel button's height of 166 to 78 while that button is shown.
    _decisionButton.SetPosition(150, isCreating ? 78 : 166);
    // Control, colour and text colour follow the same flag, so that the button's look agrees with
    // what it accepts.
    _decisionButton.SetEnableControlReserve(canDecide);
    _decisionButton.SetEnableControlColor(canDecide);
    _decisionButton.SetTextColor(canDecide ? UIPreset::GetNormalTextColor() : UIPreset::GetInvalidTextColor());
}

} // namespace game
