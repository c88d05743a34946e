#pragma once

#include "data/player/item/BuildupUtil.h"
#include "menus/smithing/BlackSmithState.h"
#include "menus/smithing/LegacyUIBlackSmithInfo.h"
#include "menus/smithing/LegacyUIBlackSmithItemList.h"

#include <cstdint>
#include <optional>
#include <vector>

namespace game {

enum class TradeType;

// A page on which the player first chooses a piece of equipment, and then the materials that are used up for it. A
// preview shows the result, and a button has the work done. The equipment stays chosen until the player goes back, or
// until nothing more can be done with it.
class BlackSmithStateMaterials : public BlackSmithState {
public:
    void Start() override;

protected:
    using ConfirmButtonState = LegacyUIBlackSmithInfo::ConfirmButtonState;
    using ListType = LegacyUIBlackSmithItemList::ListType;

    // What differs between these pages.
    struct Kind {
        ListType equipList, materialList;
        InputControlTarget equipTarget, materialTarget;
        ConfirmButtonState confirm;
        TradeType tradeType;
        std::int32_t failed; // the text that is shown after a refusal
        bool keepsFilter;    // keeps the materials' filter for the next piece of equipment
    };
    BlackSmithStateMaterials(const BlackSmithContext& context, const Kind& kind)
        : BlackSmithState(context), _kind(kind) {}

    virtual void ShowEquip(const UniqueItemData& equip) = 0;
    virtual void ChooseMaterial(const UIBlackSmithItemData& row) = 0; // a material was tapped that isn't chosen yet
    virtual void ShowPreview() = 0; // shows the result of the chosen materials, and sets buildParam
    virtual bool IsEnableUnselected() const { return true; } // whether the player can choose more materials
    virtual void Send() = 0;

    const UniqueItemData& GetEquip() const { return *_selectedEquipData->uniqueData; }
    void AddMaterial(const std::shared_ptr<UniqueItemData>& item, std::int32_t stack);
    void RemoveMaterial(const UniqueItemData& item);
    void TellFailure();
    void ShowResult(); // shows what both pages show
    void TransitionEquipList();
    void TransitionMaterialList(); // nothing is chosen then; the list doesn't scroll

    std::vector<BlackSmithSelectItem> _selectedItems; // in the order in which they were chosen
    BuildupParams buildParam;

private:
    bool UpdateButtons() final;
    void UpdateList() final;
    void OnInputNavigationContext1() final;
    void OnUpdateInputButtonHint() final;

    bool IsSelectingMaterials() const { return _selectedEquipData.has_value(); }
    ConfirmButtonState GetConfirmButtonState() const;
    void FillList();
    void ShowEquipList();
    void ClearMaterials();
    void ShowMaterialList();
    void MarkMaterials();
    void OnPointerUpItem(const UIBlackSmithItemData& row);
    void ChooseEquip(const UIBlackSmithItemData& row);
    void UpdatePreview();
    void Decline();
    void Confirm();
    void AskTrade();
    void ShowChanges();

    const Kind _kind;
    std::optional<UIBlackSmithItemData> _selectedEquipData; // none while the player chooses the equipment
};

} // namespace game
