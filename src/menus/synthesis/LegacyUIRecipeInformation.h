#pragma once

#include "menus/synthesis/UIComposeEachSlot.h"
#include "menus/synthesis/UsableItemCounts.h"
#include "ui/menuwidgets/cost/LegacyUIBoxGachaInformationCostLabel.h"
#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItemList.h"
#include "ui/widgets/animation/LegacyUIAnimationObjectNew.h"
#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/window/LegacyUIInformationFrame.h"

#include <string>

namespace game {

class FieldMessageResource;
class UICanvas;
struct Inventory;
struct RecipeData;

// The panel with details of a recipe: its materials, and buttons for the actions in a slot: start, finish early,
// cancel, or collect the finished item. The menu must update the panel once per frame, and poll its buttons.
class LegacyUIRecipeInformation final : private IUIAnimationLoop {
public:
    static constexpr float Width = LegacyUIInformationFrame::Width, Height = LegacyUIInformationFrame::Height;

    enum class InfoType : std::int32_t {
        Unselection = 0,
        CanCreate = 1,
        CantCreate = 2, // the player lacks materials
        Creating = 3,
        Created = 4,
    };

    LegacyUIRecipeInformation(UICanvas& uiCanvas, const FieldMessageResource& message,
                              const LegacyUICreator& uiCreator);
    LegacyUIRecipeInformation(const LegacyUIRecipeInformation&) = delete;
    void Destroy();

    void SetRecipeData(const RecipeData& recipe, const UIComposeEachSlot& slot, const MasterDatas& masterDatas,
                       const Inventory& inventory, const UsableItemCounts& counts);
    void SetFinishedTime(std::int32_t minutes);
    void SetHeldCount(std::int32_t count); // how many of the product the player owns
    void ClearRecipeData();                // disables all actions
    InfoType GetInfoType() const { return _infoType; }
    static std::int32_t GetShorteningCost(std::int32_t remainingTime) { // in gems; the time is in minutes
        return remainingTime - remainingTime % 10 + 10;
    }

    engine::RectTransform& GetDecisionButton() const { return _decisionButton.GetTransform(); }
    void EnableDecision() { SetInfoType(_infoType, true); } // enables the button even if the player lacks materials
    bool GetDecisionButtonPushedFlag() const { return _decisionButton.GetPushedFlag(); }
    bool GetCancelButtonPushedFlag() const { return _cancelButton.GetPushedFlag(); }
    void SetMaterialPointerUpCallBack(std::function<void(const UINpcShopMaterialItemData&)> callBack) {
        _scrollArea.pointerUpCallBack = std::move(callBack);
    }

    void Update() { _scrollArea.Update(); }
    void SetPosition(float x, float y) { _animObject.SetPosition(x, y); }
    bool IsOpen() const { return _animObject.IsOpen(); }
    bool IsAnimation() const { return _animObject.IsAnimation(); }
    void StartOpenAnimation();
    void StartCloseAnimation();
    void SetEnableControl(bool enabled);

private:
    void UpdateLoopAnimation(float t) override { _scrollArea.UpdateLoopAnimation(t); }
    bool SetMaterials(const RecipeData& recipe, bool isBusy, const MasterDatas& masterDatas,
                      const UsableItemCounts& counts); // returns whether the player has enough materials
    void SetInfoType(InfoType type, bool canDecide);

    const FieldMessageResource& _message;
    InfoType _infoType = InfoType::Unselection;
    std::string _madeName;

    // In drawing order, back to front.
    LegacyUIAnimationObjectNew _animObject;
    LegacyUIInformationFrame _frame;
    LegacyUINpcShopMaterialItemList _scrollArea;
    LegacyUIBoxGachaInformationCostLabel _costLabel;
    LegacyUIRawImageButton _decisionButton, _cancelButton;
    engine::Ref<CustomText> _finishedTimeText;
};

} // namespace game
