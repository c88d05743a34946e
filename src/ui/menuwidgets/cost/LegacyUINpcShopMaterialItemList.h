#pragma once

#include "ui/menuwidgets/cost/LegacyUINpcShopMaterialItem.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <functional>
#include <string_view>

namespace game {

class MasterDatas;

// Lists the cost of an offer or a recipe, in shops and synthesis menus. The owner must call Update once a frame.
class LegacyUINpcShopMaterialItemList final : private LegacyUITableViewListener {
public:
    static constexpr float ScrollAreaWidth = 432, ScrollAreaHeight = 216;

    LegacyUINpcShopMaterialItemList(engine::RectTransform& parent, const FieldMessageResource& message,
                                    std::int32_t scrollItemNum, const LegacyUICreator& uiCreator);
    LegacyUINpcShopMaterialItemList(const LegacyUINpcShopMaterialItemList&) = delete;
    void Destroy() { _scrollArea.Destroy(); }

    std::function<void(const UINpcShopMaterialItemData& row)> pointerUpCallBack; // called when a row's icon is tapped

    void UpdateItemList(const UINpcShopItemData& cost, const MasterDatas& masterDatas);
    // Lists the required level of a job's weapon, followed by the rows of UpdateItemList.
    void UpdateItemListForJobWeaponBuild(const UINpcShopMaterialItemData& level, const UINpcShopItemData& cost,
                                         const MasterDatas& masterDatas);
    void ShowEmptyText(std::string_view text, const LegacyUICreator& uiCreator) { // call this if the offer is free
        _scrollArea.ShowEmptyText(text, uiCreator);
    }
    using MaterialType = UINpcShopMaterialItemData::MaterialType;
    void SetCurrency(std::int32_t cost, std::int32_t costExist, MaterialType type); // updates the row of the currency
    void SetGold(std::int32_t costGold, std::int32_t costExistGold) {
        SetCurrency(costGold, costExistGold, MaterialType::Zell);
    }
    // Sets whether rows mark insufficient amounts. Takes effect when a row is updated.
    void SetEnableCheckNum(bool enable) { _enableCheckNum = enable; }

    void SetActive(bool active) { _scrollArea.SetActive(active); }
    void SetPosition(float x, float y) { _scrollArea.SetPosition(x, y); }
    void SetSize(float width, float height) { _scrollArea.SetScrollAreaAndScrollbarSize(width, height); }
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent& event, std::int32_t viewIndex) override;
    void AddData(const UINpcShopItemData& cost, const MasterDatas& masterDatas);

    LegacyUIListBase<UINpcShopMaterialItemData, LegacyUINpcShopMaterialItem> _scrollArea;
    bool _enableCheckNum = true;
};

} // namespace game
