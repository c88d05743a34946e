#pragma once

#include "menus/growth/GrowthMenu.h"
#include "menus/rune/UIRuneDataList.h"

#include <functional>
#include <optional>

namespace game {

enum class RuneOperationCode;
enum class RuneResult;
struct ItemUniqueIdWithStackParameter;
struct RuneEvent;

// Unlocks runes, equips a character with one, and breaks their level limits.
class RuneMenuMain final : public GrowthMenu {
public:
    RuneMenuMain();
    ~RuneMenuMain() override;

    void Start(const FieldContext& fieldContext, std::int32_t characterId);
    void Start(const FieldContext& fieldContext, std::int32_t characterId, InputControlType control);
    // Returns whether the status menu must unequip the weapon in the left hand, because dual wielding requires the rune
    // that the character wore. The player has agreed to this.
    bool IsUnsetDualWeapon() const { return _unsetDualWeapon; }

private:
    enum MenuId : std::int32_t { Rune = 1, LimitBreak = 2 };

    bool IsReady() override;
    bool TakesEvent(EventCode code) const override {
        return code == EventCode::Rune || SidePanelMenu::TakesEvent(code);
    }
    void ShowPage(std::int32_t page) override;
    void ShowRow(const Row* row) override;
    void OnPushedRow(const Row& row) override;
    void OnRecvEvent(const EventPacketBase& event) override;

    Row MakeRow(const UIRuneItemData& rune) const;
    UIRuneItemData GetRune(std::int32_t tag) const;
    std::optional<GrowthCost> GetCost(const UIRuneItemData& rune) const;

    void OpenRune(const UIRuneItemData& rune);
    void BreakLimit(const UIRuneItemData& rune);
    void ChangeEquip(std::int32_t runeId, bool equip);
    void AskForUnsetDualWeapon(std::int32_t message, const std::function<void()>& change);
    std::vector<ItemUniqueIdWithStackParameter> GetCostItems(const GrowthCost& cost) const;

    void OnRecvRuneEvent(const RuneEvent& event);
    std::int32_t GetAlert(RuneOperationCode operation, RuneResult result) const; // returns a message ID; 0 for none

    std::int32_t _characterId = 0;
    std::optional<UIRuneDataList> _runes;
    bool _unsetDualWeapon = false;
    bool _isListRefused = false;
};

} // namespace game
