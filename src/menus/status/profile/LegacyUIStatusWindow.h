#pragma once

#include "ui/widgets/button/LegacyUIRawImageButton.h"
#include "ui/widgets/image/LegacyUIRawImage.h"
#include "ui/widgets/list/LegacyUISimpleListBase.h"
#include "ui/widgets/list/LegacyUITableViewListener.h"

#include <cstdint>
#include <string>
#include <vector>

namespace game {

class CharacterStatus;
class FieldMessageResource;
class GameConfigData;
class UICanvas;
struct ItemData;

// The status values of a character or an item, in two columns in a collapsible window. The owner must update it once
// per frame:
//
//     _status.CreateStatus(status, gameConfigData);
//     ... // after the equipment has changed
//     _status.UpdateStatus(status, gameConfigData); // also shows the difference next to each value
//
// GetStatusValue and GetStatusTitle define the value and name of each status type for all menus.
class LegacyUIStatusWindow final : public LegacyUIObjectBase, private LegacyUITableViewListener {
public:
    enum class StatusType : std::int32_t {
        None = 0,
        ID = 1,
        Profile = 2,
        NationType = 3,
        Exp = 4,
        NextExp = 5,
        HitPoint = 6,
        TotalPower = 7,
        Attack = 8,
        Defense = 9,
        MagicAttack = 10,
        MagicDefense = 11,
        AttackFire = 12,
        AttackWater = 13,
        AttackEarth = 14,
        AttackWind = 15,
        DefenseFire = 16,
        DefenseWater = 17,
        DefenseEarth = 18,
        DefenseWind = 19,
        DamageLimit = 20,
        AttackCountLimit = 21,
        Favorability = 22,
        Passive = 23,
        FieldBuff = 24,
    };
    static constexpr float Width = 560, Height = 380;
    // The status values that menus list for a character, in order.
    static constexpr StatusType CharacterStatusTypes[] = {
        StatusType::TotalPower,   StatusType::HitPoint,     StatusType::Attack,      StatusType::Defense,
        StatusType::MagicAttack,  StatusType::MagicDefense, StatusType::AttackFire,  StatusType::AttackWater,
        StatusType::AttackEarth,  StatusType::AttackWind,   StatusType::DefenseFire, StatusType::DefenseWater,
        StatusType::DefenseEarth, StatusType::DefenseWind,  StatusType::DamageLimit, StatusType::AttackCountLimit};

    static std::int32_t GetStatusValue(const CharacterStatus& status, StatusType type,
                                       const GameConfigData& gameConfigData); // returns 0 for types without a value
    static std::int32_t GetStatusTitle(StatusType type);                      // a StatusMenuMsgNo; 0 for none

    LegacyUIStatusWindow(UICanvas& uiCanvas, const FieldMessageResource& message, const LegacyUICreator& uiCreator);
    void Destroy() override;

    void SetActiveWindow(bool open); // expands or collapses the window; the button for that is always visible
    void Update();
    void SetEnabled(bool enabled);
    void CreateStatus(const CharacterStatus& status, const GameConfigData& gameConfigData);
    void UpdateStatus(const CharacterStatus& status, const GameConfigData& gameConfigData);
    void CreateItemStatus(const ItemData& item);

private:
    struct UIStatusItemListData {
        StatusType statusType = StatusType::None; // None if the row shows an item's value, not a character's
        std::int32_t titleNo = 0;
        std::int32_t beforeValue = 0, afterValue = 0;
    };
    struct LegacyUIStatusItem {
        LegacyUIRawImage titleImage;
        engine::Ref<CustomText> titleText, valueText, changeValueText;
    };

    void CreateScrollList();
    LegacyUIStatusItem& GetItem(std::size_t index);
    void UpdateItem(std::int32_t /*viewIndex*/, std::int32_t /*dataIndex*/) override {}
    void OnPointerDown(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}
    void OnPointerUp(const engine::PointerEvent& /*event*/, std::int32_t /*viewIndex*/) override {}

    const FieldMessageResource& _message;
    const LegacyUICreator& _uiCreator;
    LegacyUIRawImage _windowImage;
    engine::Ref<CustomText> _titleText;
    LegacyUIRawImageButton _openCloseButton;
    LegacyUISimpleListBase _scrollArea;
    std::vector<UIStatusItemListData> _dataList;
    std::vector<LegacyUIStatusItem> _itemList; // existing rows; some may be unused
    bool _isOpen = true;
};

} // namespace game
