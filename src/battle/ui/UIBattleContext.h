/*
 * Bundles references to the battle's shared objects; it owns none of them, so each must outlive
 * every copy of this struct, and members can't be reseated.
 */
#pragma once

namespace game {

class BattleMain;
class BattleResource;
class FieldMessageResource;
class LegacyUICreator;
class MasterDatas;
class SaveData;
class UILogWindowController;

// What everything on the battle screen shares.
struct UIBattleContext {
    BattleMain& battle;
    UILogWindowController& uiLogWindowController;
    const FieldMessageResource& message;
    const BattleResource& battleResource;
    const MasterDatas& masterDatas;
    SaveData& saveData;
    const LegacyUICreator& uiCreator;
};

} // namespace game
