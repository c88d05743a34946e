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

// Base class of pages on which the player first selects a piece of equipment, and then the materials to consume. A
// preview shows the result, and a button starts the enhancement. The equipment stays selected until the player goes
// back, or it can't be enhanced any further.
class BlackSmithStateMaterials : public BlackSmithState {
public:
    void Start() override;

protected:
    using ConfirmButtonState = LegacyUIBlackSmithInfo::ConfirmButtonState;
    using ListType = LegacyUIBlackSmithItemList::ListType;

    // The properties in which the derived pages differ.
    struct Kind {
        ListType equipList, materialList;
        InputControlTarget equipTarget, materialTarget;
        ConfirmButtonState confirm;
        TradeType tradeType;
        std::int32_t failed; // ID of the message shown if the server refuses the request
        bool keepsFilter;    // keeps the material filter for the next piece of equipment
    };
    BlackSmithStateMaterials(const BlackSmithContext& context, const Kind& kind)
        : BlackSmithState(context), _kind(kind) {}

    virtual void ShowEquip(const UniqueItemData& equip) = 0;
    virtual void ChooseMaterial(const UIBlackSmithItemData& row) = 0; // an unselected material was tapped
    virtual void ShowPreview() = 0; // shows the result of the selected materials, and sets buildParam
    virtual bool IsEnableUnselected() const { return true; } // whether more materials can be selected
    virtual void Send() = 0;

    const UniqueItemData& GetEquip() const { return *_selectedEquipData->uniqueData; }
    void AddMaterial(const std::shared_ptr<UniqueItemData>& item, std::int32_t stack);
    void RemoveMaterial(const UniqueItemData& item);
    void ShowFailureMessage();
    void ShowResult(); // updates the displayed money, and the parameters of the player's characters
    void TransitionEquipList();
    void TransitionMaterialList(); // clears the selection; keeps the scroll position

    std::vector<BlackSmithSelectItem> _selectedItems; // in order of selection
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
    void ShowTradeConfirm();
    void ShowChanges();

    const Kind _kind;
    std::optional<UIBlackSmithItemData> _selectedEquipData; // empty during the equipment selection
};

} // namespace game
