/*
 * Declares a scrolling list of weapon abilities together with its row type. UpdateList takes the
 * ability data as a vector by value, and UpdateItem, the table view callback, pairs a visible row
 * with a data entry through their two indices. The control, per-frame and loop animation calls are
 * passed straight on to the scroll area.
 */
#pragma once

#include "menus/jobweapon/UIJobWeaponAbilityData.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUIListBase.h"
#include "ui/widgets/list/LegacyUITableViewItemBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

namespace game {

class CustomText;
struct FieldContext;

// Single-line list row that shows an ability of a weapon.
class LegacyUIJobWeaponEnchantedAbilityItem final : public LegacyUITableViewItemBase {
public:
    static constexpr std::int32_t Width = 512, Height = 32;

    LegacyUIJobWeaponEnchantedAbilityItem(engine::RectTransform& parent, const FieldContext& context);

    void SetData(const UIJobWeaponAbilityData& ability, bool isHighlight);

private:
    // Held by reference, so the context has to outlive the row.
    const FieldContext& _context;
    LegacyUIRawImage _uiBase, _uiAbilityGroupBase;
    engine::Ref<CustomText> _textRank, _textAbilityName, _textAbilityGroup;
};

// Lists the abilities of one weapon. LegacyUIJobWeaponInfomation owns this list, and updates it once per frame.
class LegacyUIJobWeaponAbilityList final : private LegacyUITableViewListener {
public:
    LegacyUIJobWeaponAbilityList(engine::RectTransform& parent, const FieldContext& context);
    void Destroy() { _scrollArea.Destroy(); }

    void UpdateList(std::vector<UIJobWeaponAbilityData> abilities);
    void SetHighlight(std::int32_t abilityId); // 0 removes the highlight

    void SetActive(bool active);
    void SetEnableControl(bool enabled) { _scrollArea.SetEnableControl(enabled); }
    void Update() { _scrollArea.Update(); }
    void UpdateLoopAnimation(float t) { _scrollArea.UpdateLoopAnimation(t); }

private:
    void UpdateItem(std::int32_t viewIndex, std::int32_t dataIndex) override;
    // Both pointer callbacks are empty, so pressing or releasing on a row starts no action here.
    void OnPointerDown(const engine::PointerEvent&, std::int32_t) override {}
    void OnPointerUp(const engine::PointerEvent&, std::int32_t) override {}

    const FieldContext& _context;
    // An ability id and not a row index, so it does not depend on the order of the abilities.
    std::int32_t _highlightId = 0;
    LegacyUIListBase<UIJobWeaponAbilityData, LegacyUIJobWeaponEnchantedAbilityItem> _scrollArea;
    LegacyUIRawImage _uiAbilityListLine;
    engine::Ref<CustomText> _textAbilityList;
};

} // namespace game
