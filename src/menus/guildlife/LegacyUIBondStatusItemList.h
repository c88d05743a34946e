/*
 * Declares the lists of guild statistics and guild buffs on top of a shared scrolling list. Both
 * create their rows in static functions, which can be used without a list. The statistics list
 * also combines creating and setting rows in its update methods, while for buffs the caller passes
 * the result of CreateRows to SetRows.
 */
#pragma once

#include "menus/guildlife/LegacyUIBondStatusItem.h"
#include "menus/guildlife/LegacyUIBondStatusList.h"

#include <string>
#include <vector>

namespace game {

class FieldMessageResource;
class GameConfigData;
class MasterDatas;
class Message;
struct BondData;

// Lists the statistics of a guild or its hideout, with labels from the guild menu's message table.
class LegacyUIBondStatusItemList final : public LegacyUIBondStatusList<UIBondStatusItemData, LegacyUIBondStatusItem> {
public:
    // Keeps a reference to the message table, which must therefore outlive the list.
    LegacyUIBondStatusItemList(engine::RectTransform& parent, const Message& bondMenuMessage,
                               const LegacyUICreator& uiCreator)
        : LegacyUIBondStatusList(parent, uiCreator), _message(bondMenuMessage) {}

    // Replaces all rows, including those of a hideout shown before; the two kinds of content share
    // one list.
    void UpdateItemList(const BondData& bond, const MasterDatas& masterDatas, const GameConfigData& gameConfigData) {
        SetRows(CreateRows(bond, masterDatas, gameConfigData, _message));
    }
    void UpdateItemListForBondHideout(const BondData& bond, const MasterDatas& masterDatas) {
        SetRows(CreateHideoutRows(bond, masterDatas, _message));
    }

    // Only some protocol versions support guild points.
    static bool HasBondPoints(const GameConfigData& gameConfigData);
    // The number of rows varies, as the guild point rows are present only if HasBondPoints is
    // true.
    static std::vector<UIBondStatusItemData> CreateRows(const BondData& bond, const MasterDatas& masterDatas,
                                                        const GameConfigData& gameConfigData, const Message& message);
    static std::vector<UIBondStatusItemData> CreateHideoutRows(const BondData& bond, const MasterDatas& masterDatas,
                                                               const Message& message);

private:
    const Message& _message;
};

// Lists the buffs for guild members, and the guild points required for each.
class LegacyUIBondStatusBuffItemList final
    : public LegacyUIBondStatusList<UIBondStatusBuffItemData, LegacyUIBondStatusBuffItem> {
public:
    using LegacyUIBondStatusList::LegacyUIBondStatusList;

    // Buffs that the guild can't use yet are included, marked as not valid.
    static std::vector<UIBondStatusBuffItemData> CreateRows(const BondData& bond, const MasterDatas& masterDatas,
                                                            const FieldMessageResource& messages);
};

} // namespace game
