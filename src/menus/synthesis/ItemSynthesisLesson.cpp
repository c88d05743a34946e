/*
 * Moves the crafting tutorial forward from the menu's own events: the arrival of the slots, taps
 * on slots and recipes, the decision button, and each frame. The current step is kept in _tutorial
 * as a sequence number; the methods here read it and call the Start method of the step that
 * follows. AddTaughtSlot changes the slots before they are shown, TeachSlots reacts once they are,
 * and TeachTrade replaces the server's trade dialog with a simulated one whose confirmation
 * reloads the slots.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/master/MasterDatas.h"
#include "data/master/item/MasterRecipeData.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/player/item/TradeData.h"
#include "field/FieldContext.h"
#include "field/director/FieldSceneDirector.h"
#include "field/hud/ImproveUISidePanelController.h"
#include "field/hud/UIField.h"
#include "field/tutorial/ItemSynthesisTutorialMain.h"
#include "menus/synthesis/ItemSynthesisMenuMain.h"
#include "menus/synthesis/LegacyUIItemSynthesisSlotList.h"
#include "menus/synthesis/LegacyUIRecipeInformation.h"
#include "menus/synthesis/LegacyUIRecipeList.h"
#include "net/message/item/ItemRecords.h"

#include <algorithm>

// The tutorial about the crafting menu. The server creates its item immediately. To teach that crafting takes time, the
// menu simulates a busy slot, and the cost of finishing early.

namespace game {
namespace {

using Lesson = ItemSynthesisTutorialMain;

// The same 1440 minutes appear in the simulated slot and in the recipe panel, so that the two
// agree.
constexpr std::int32_t taughtTime = 24 * 60, taughtCost = 10; // crafting time in minutes; cost of shortening it in gems

} // namespace

// Overwrites the selected slot in the new list, which affects the display and not the server's
// data. The step decides how it looks: 1440 minutes left after the start, 0 minutes and thus
// finished after the simulated shortening. At other steps the list stays as the server sent it.
void ItemSynthesisMenuMain::AddTaughtSlot(std::vector<UIComposeEachSlot>& slots) const {
    const std::int32_t step = _tutorial->GetSequence();
    const RecipeData* const recipe = GetFieldContext().masterDatas->masterRecipeData->GetById(_tutorial->GetRecipeId());
    const UIComposeEachSlot* const selected = _uiSlotList->GetSelectedItem();
    // The selection still comes from the previous list, so it can be missing on the first load, or
    // its index can lie beyond the end of the new list. Indexing by allIndex works because
    // OnRecvComposeListEvent numbers the slots by position.
    if ((step != Lesson::SequenceComposeConnection && step != Lesson::SequenceSelectShortningTrade) || !recipe ||
        !selected || selected->allIndex >= std::ssize(slots))
        return;
    UIComposeEachSlot& slot = slots[static_cast<std::size_t>(selected->allIndex)];
    slot.recipeId = recipe->id;
    slot.creatingItemId = recipe->finishedItemId;
    slot.remainingTime = step == Lesson::SequenceComposeConnection ? taughtTime : 0;
}

// Chooses the next step after each reload of the slots. If the tutorial's item already lies
// finished in a slot at the start, the steps for ordering and shortening are skipped and the
// player goes straight to collecting it.
void ItemSynthesisMenuMain::TeachSlots() {
    const UIComposeEachSlot* const taught = _uiSlotList->FindSlot(_tutorial->GetRecipeId());
    if (_tutorial->GetSequence() == Lesson::SequenceComposeStart && taught && taught->isCreatingFinished())
        _tutorial->SetSequence(Lesson::SequenceSelectShortningTrade);
    switch (_tutorial->GetSequence()) {
        case Lesson::SequenceComposeStart: {
            const UIRecipeListData* const recipe = _uiRecipeList->ShowRecipe(_tutorial->GetRecipeId());
            // The lesson needs all materials and a free slot, which is looked up by recipe ID 0.
            // If either is missing, the tutorial ends here, as the player couldn't follow the next
            // steps.
            const bool canBeMade = recipe && recipe->displayType == UIRecipeListData::DisplayType::HaveAllMaterial;
            return canBeMade && _uiSlotList->FindSlot(0)
                       ? _tutorial->StartSelectEmpytSlot()
                       : GetFieldContext().sceneDirector->EndTutorial(TutorialResult::NotNow);
        }
        case Lesson::SequenceComposeConnection:
            return _tutorial->StartComposeWait();
        case Lesson::SequenceSelectShortningTrade:
            return _tutorial->StartSelectComposedItemSlot();
        case Lesson::SequenceSelectComposedTrade:
            return PointToBack();
        default:
            return;
    }
}

// The slot callback has already refreshed the recipe panel when it calls this, so the decision
// button handed over belongs to the tapped slot. Taps at other steps change nothing.
void ItemSynthesisMenuMain::TeachSelectedSlot() {
    const std::int32_t step = _tutorial->GetSequence();
    if (step == Lesson::SequenceSelectEmptySlot)
        _tutorial->StartSelectRecipe();
    else if (step == Lesson::SequenceSelectItemSlot)
        _tutorial->StartSelectShortningButton(_uiRecipeInfo->GetDecisionButton());
    else if (step == Lesson::SequenceSelectComposedItemSlot)
        _tutorial->StartSelectComposedButton(_uiRecipeInfo->GetDecisionButton());
}

void ItemSynthesisMenuMain::TeachSelectedRecipe() {
    if (_tutorial->GetSequence() == Lesson::SequenceSelectRecipe)
        _tutorial->StartSelectComposeButton(_uiRecipeInfo->GetDecisionButton());
}

// Shows the tutorial's recipe as if the item were still being crafted, and not yet in the bag.
void ItemSynthesisMenuMain::TeachRecipeInfo(const RecipeData& recipe, bool isBusy) {
    // Applies to whatever busy slot is shown, before the recipe is compared, because the
    // tutorial's next tap is on this button.
    if (isBusy)
        _uiRecipeInfo->EnableDecision();
    if (recipe.id != _tutorial->GetRecipeId())
        return;
    const std::int32_t held = GetFieldContext().userData->inventory.bag.CheckExistCountByMstId(recipe.finishedItemId);
    _uiRecipeInfo->SetFinishedTime(taughtTime);
    // With 3 held and 1 made per craft, a busy slot shows 2. With none held the difference would
    // be -1, so it's raised to 0.
    _uiRecipeInfo->SetHeldCount(isBusy ? std::max(held - recipe.finishedItemNum, 0) : held);
}

// Highlights the widget that the player must tap next. Called once per frame, as list rows can move.
void ItemSynthesisMenuMain::PointToNext() {
    // A row that isn't found gives no highlight in this frame; the next frame looks again.
    const auto pointTo = [this](engine::RectTransform* widget) {
        if (widget)
            _tutorial->context.AttachGuideByTransform(*widget);
    };
    switch (_tutorial->GetSequence()) {
        case Lesson::SequenceSelectEmptySlot:
            return pointTo(_uiSlotList->FindWidget(0));
        case Lesson::SequenceSelectRecipe:
            return pointTo(_uiRecipeList->FindWidget(_tutorial->GetRecipeId()));
        case Lesson::SequenceSelectItemSlot:
        case Lesson::SequenceSelectComposedItemSlot:
            // The busy slot is found by the recipe ID that AddTaughtSlot wrote into it.
            return pointTo(_uiSlotList->FindWidget(_tutorial->GetRecipeId()));
        // These two steps wait for no tap, so they are continued from here and not from a
        // callback.
        case Lesson::SequenceComposeDecide:
            return _tutorial->StartComposeWait2();
        case Lesson::SequenceComposeDecide2:
            return _tutorial->StartSelectItemSlot();
        default:
            return;
    }
}

bool ItemSynthesisMenuMain::TeachTrade() {
    const FieldContext& context = GetFieldContext();
    const bool isShortening = _uiRecipeInfo->GetInfoType() == LegacyUIRecipeInformation::InfoType::Creating;
    const RecipeData* const recipe = context.masterDatas->masterRecipeData->GetById(_tutorial->GetRecipeId());
    // Collecting is simulated if the network version is later, where the item has been made at
    // once. Otherwise the item really lies in the slot, and false makes the caller send the real
    // request.
    if (!recipe || (!isShortening && !context.gameConfigData->IsNetworkVersionLater(
                                         NetworkVersionConstant::SendComposeMultiplesItemEfficientVer)))
        return false;
    TradeData gained, lost;
    // The 10 gems are merely displayed: confirming sends no trade request, so nothing is deducted.
    if (isShortening)
        lost.gem = taughtCost;
    else
        gained.AddItem(recipe->finishedItemId, recipe->finishedItemNum);
    UIFieldTrade& trade =
        ShowTradeConfirm(isShortening ? TradeType::ComposeShortening : TradeType::ComposeGet, gained, lost, [this] {
            // The reload leads on to the next step. After the shortening, AddTaughtSlot shows the
            // slot as finished and TeachSlots points to it; after collecting, the slot stays as
            // the server sent it and TeachSlots calls PointToBack.
            _tutorial->CloseMessage();
            GetSlotList();
        });
    if (isShortening)
        _tutorial->StartSelectShortningTrade(trade);
    else
        _tutorial->StartSelectComposedTrade(trade);
    return true;
}

void ItemSynthesisMenuMain::PointToBack() {
    ImproveUISideMenuButton& button =
        GetFieldContext().uiField->uiImproveSidePanel->GetCurrentSidePanel()->GetCloseButton();
    // The last step consists of tapping this button, so it has to accept input before the guide
    // points to it.
    button.SetEanbleControl(true);
    _tutorial->StartSelectBack(button.GetTransform());
}

} // namespace game
