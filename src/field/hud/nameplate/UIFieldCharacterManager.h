#pragma once

#include "field/info/ExpTargetList.h"
#include "ui/panel/UIBase.h"

#include <array>
#include <cstdint>
#include <memory>

namespace game {

class Character;
class SaveData;
class UIBattlePlayerStatusExp;
class UIFieldNameplateOnHead;
class UIFieldTargetMenu;
class UIGauge;
class UIWrapText;
struct FieldContext;

// Manages the nameplates of characters near the player, the experience display of the player's own characters, and the
// status of a boss. It also owns the target menu.
class UIFieldCharacterManager final : public UIBase, public ExpNameplates {
public:
    UIFieldCharacterManager(UICanvas& canvas, const FieldContext& fieldContext,
                            std::shared_ptr<UIFieldTargetMenu> targetMenu);

    UIFieldTargetMenu& GetTargetMenu() const { return *uiFieldTargetMenu; }
    // In a group battle, members of this party get their own name colour, and all others that of opponents. Outside of
    // group battles, `partyId` is 0.
    void setPartyMemberNameColorEnabled(std::int32_t partyId) { _currentPartyId = partyId; }
    void updateCharacter(std::int32_t characterId);     // call when a player's name has changed
    void updateCharacterList(const SaveData& saveData); // assigns the experience displays to the party members

    void showExpStart(std::int32_t characterId, std::int32_t prevBaseLevel, std::int32_t nextBaseLevel,
                      std::int32_t prevBaseExp, std::int32_t nextBaseExp, std::int32_t prevBaseNextExp,
                      std::int32_t nextBaseNextExp) override;
    void showBaseLevelUp(std::int32_t characterId) override;
    bool isShowExp() const;

protected:
    void createObjects() override;
    void updateNormal() override;

private:
    // The last two nameplates are for game masters.
    static constexpr std::size_t NORMAL_CHARACTER_ARRAY_MAX = 30, CHARACTER_ARRAY_MAX = 32;
    using Plate = std::shared_ptr<UIFieldNameplateOnHead>;

    float GetSquaredDistance(const Character& character) const; // from the player
    bool HasPlate(const Character& character) const;
    UIFieldNameplateOnHead* FindPlateFor(const Character& character);
    static void Free(UIFieldNameplateOnHead& plate);
    void UpdatePlates();
    void UpdatePlayerStatuses();
    void UpdateRaidGauge();
    UIBattlePlayerStatusExp* FindStatus(std::int32_t characterId) const; // null for other players' characters

    const FieldContext& _fieldContext;
    std::array<Plate, CHARACTER_ARRAY_MAX> uiStatusOnHead;
    std::array<std::shared_ptr<UIBattlePlayerStatusExp>, 2> uiPlayerStatuses;
    std::shared_ptr<UIGauge> uiRaidLifeGauge;
    std::shared_ptr<UIWrapText> uiRaidTimeText;
    std::shared_ptr<UIFieldTargetMenu> uiFieldTargetMenu;
    std::int32_t _currentPartyId = 0;
};

} // namespace game
