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

// A page on which the player chooses equipment, then what is used up for it, sees what that brings, and has it done.
// The equipment stays chosen until the player goes back, or nothing more can be done with it.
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
        std::int32_t failed; // what is told when it was refused
        bool keepsFilter;    // of the materials, from one time to the next
    };
    BlackSmithStateMaterials(const BlackSmithContext& context, const Kind& kind)
        : BlackSmithState(context), _kind(kind) {}

    virtual void ShowEquip(const UniqueItemData& equip) = 0;
    virtual void ChooseMaterial(const UIBlackSmithItemData& row) = 0; // one that isn't chosen
    virtual void ShowPreview() = 0;                                   // of what is chosen, and sets buildParam
    virtual bool IsEnableUnselected() const { return true; }          // whether more can be chosen
    virtual void Send() = 0;

    const UniqueItemData& GetEquip() const { return *_selectedEquipData->uniqueData; }
    void AddMaterial(const std::shared_ptr<UniqueItemData>& item, std::int32_t stack);
    void RemoveMaterial(const UniqueItemData& item);
    void TellFailure();
    void ShowResult(); // as far as both pages do
    void TransitionEquipList();
    void TransitionMaterialList(); // with nothing chosen, where it was

    std::vector<BlackSmithSelectItem> _selectedItems; // in the order in which they were chosen
    BuildupParams buildParam;

private:
    bool UpdateButtons() final;
    void UpdateList() final;
    void OnInputNavigationContext1() final;
    void OnUpdateInputButtonHint() final;

    bool IsSelectingMaterials() const { return _selectedEquipData.has_value(); }
    ConfirmButtonState GetConfirmButtonState() const;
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
    std::optional<UIBlackSmithItemData> _selectedEquipData; // none on the list of equipment
};

} // namespace game
