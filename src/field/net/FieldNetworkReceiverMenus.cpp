/*
 * Passes network events on to the menus that are open in the field. FindOpen selects a menu slot,
 * TryGive delivers an event unless the menu's side panel refuses its code, and Hold stores an
 * event together with the scene that was open at that time. GiveHeldEvents later offers the stored
 * events again and discards those whose scene has since changed. Inventory and trade events are
 * routed by trade type, and gains are worked out separately, from a comparison that needs the old
 * bag contents.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/TradeData.h"
#include "field/FieldMain.h"
#include "field/net/FieldNetworkReceiver.h"
#include "field/net/MenuEventReceiver.h"
#include "menus/SidePanelMenu.h"
#include "net/NetworkCommandBuffer.h"
#include "net/field/NetworkControllerForField.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/item/TradeMessages.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

using Command = NetworkCommandBuffer; // contains the IDs of the menus from which items are used

// Limits the queue while a menu keeps refusing events. Once 1000 are waiting, Hold drops further
// ones without notice.
constexpr std::size_t kMostHeldEvents = 1000;

// Only side panel menus can refuse an event. For other scenes, and for an empty slot, the cast
// gives null and the answer is yes.
bool CanTake(const SceneSlotBase& menu, EventCode code) {
    const auto* const panelMenu = dynamic_cast<const SidePanelMenu*>(menu.GetScene());
    return !panelMenu || panelMenu->TakesEvent(code);
}
MenuEventReceiver* GetReceiver(const SceneSlotBase& menu) { return dynamic_cast<MenuEventReceiver*>(menu.GetScene()); }

} // namespace

const FieldSceneList& FieldNetworkReceiver::Scenes() const { return _field.sceneList; }

// Without a network field there is nothing to ask, and the events count as meant for the menus.
bool FieldNetworkReceiver::IsForMenus() const { return !_field.netField || _field.netField->IsForMenus(); }

// Returns the first open slot, so the order of the list sets the priority: if both the first and
// the third menu are open, the first is chosen. The result is null if none is open.
const SceneSlotBase* FieldNetworkReceiver::FindOpen(std::initializer_list<const SceneSlotBase*> menus) {
    const auto menu = std::ranges::find_if(menus, [](const SceneSlotBase* slot) { return static_cast<bool>(*slot); });
    return menu != menus.end() ? *menu : nullptr;
}

// The result tells whether the event is dealt with, not whether somebody received it. A scene that
// isn't a MenuEventReceiver also yields true, as waiting wouldn't help; false means that the menu
// may take the event later.
bool FieldNetworkReceiver::TryGive(const EventPacketBase& event, const SceneSlotBase& menu) {
    if (!CanTake(menu, event.GetEventCode()))
        return false;
    if (MenuEventReceiver* const receiver = GetReceiver(menu))
        receiver->OnRecvEvent(event);
    return true;
}

// The scene is remembered besides the slot, because the slot can show a different scene by the
// time the event is offered again. The slot itself must outlive the held event.
void FieldNetworkReceiver::Hold(std::shared_ptr<const EventPacketBase> event, const SceneSlotBase& menu) const {
    if (_heldEvents.size() < kMostHeldEvents)
        _heldEvents.push_back({std::move(event), &menu, menu.GetScene()});
}

void FieldNetworkReceiver::GiveHeldEvents() {
    // The scene is compared first, so that an event held for a closed menu isn't given to the one
    // that was opened afterwards. Each event is judged alone: a later one can be delivered while
    // an earlier one, with a code that the panel still refuses, stays in the queue.
    std::erase_if(_heldEvents, [](const HeldEvent& held) {
        return held.menu->GetScene() != held.scene || TryGive(*held.event, *held.menu);
    });
}

// Notifies the menu from which the player logs out. The event itself stays queued until the field leaves the map.
void FieldNetworkReceiver::OnRecvLogoutEvent() {
    GiveToMenu(LogoutEvent(), {&Scenes().logoutMenu, &Scenes().systemMenu});
}

void FieldNetworkReceiver::OnRecvExitFieldEvent() {
    // With other network versions the duel menu isn't told that the player leaves the field.
    if (_gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::PvPDuelVer))
        GiveToMenu(ExitFieldEvent(), {&Scenes().duelMenu});
}

// Some menus display the player's gains. These are found by comparing the event with the bag, before the bag changes.
void FieldNetworkReceiver::ShowGainsInMenus(const InventoryUpdateEvent& event) const {
    const FieldSceneList& scenes = Scenes();
    const SceneSlotBase* menu = nullptr;
    // At most one menu is chosen. An open fishing menu comes first and takes gains of every trade
    // type, while the mining and item menus are considered only for their own types.
    if (scenes.fishing)
        menu = &scenes.fishing;
    else if (scenes.mining && event.tradeType == TradeType::Mining)
        menu = &scenes.mining;
    else if (scenes.itemMenu && event.tradeType == TradeType::ItemUse &&
             _gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendItemBoxMultiplesItemEfficientVer))
        menu = &scenes.itemMenu;
    // A refusing menu misses the gains for good. They aren't held, since they are calculated from
    // the bag as it is now.
    MenuEventReceiver* const receiver = menu && CanTake(*menu, event.GetEventCode()) ? GetReceiver(*menu) : nullptr;
    if (!receiver)
        return;
    TradeData gained, lost;
    // The item menu also gets currencies, quotas and experience, because an opened box can contain
    // more than items. Fishing and mining get the item lists alone.
    if (menu == &scenes.itemMenu)
        CreateInventoryDiffTradeData(event, gained, lost);
    else
        CreateInventoryItemDiffTradeData(event.inventoryGet.itemDatas, event.inventoryLose.itemDatas,
                                         event.inventoryChange.itemDatas, gained, lost);
    receiver->OnRecvInventoryUpdateEventForDiffTradeData(gained, lost);
}

// Selects the menus by trade type and hands them to the overload that takes a list. It is also
// called for failed updates, so a receiver has to check the response code. Types without a case
// reach no menu here.
void FieldNetworkReceiver::GiveToMenu(const InventoryUpdateEvent& event) const {
    const FieldSceneList& scenes = Scenes();
    switch (event.tradeType) {
        case TradeType::CharacterRide:
        case TradeType::Rune:
            return GiveToMenu(event, {&scenes.statusMenu});
        case TradeType::Treasurehunt:
            return GiveToMenu(event, {&scenes.itemMenu, &scenes.treasureHuntReward});
        case TradeType::ItemUse:
            // Several menus can use items, so the trade type isn't enough, and tradeId tells which
            // of them sent the request. Other IDs are passed to no menu.
            if (event.tradeId == Command::InventoryForItem)
                GiveToMenu(event, {&scenes.itemMenu});
            else if (event.tradeId == Command::InventoryForStatus)
                GiveToMenu(event, {&scenes.statusMenu});
            else if (event.tradeId == Command::InventoryForDungeonExit)
                GiveToMenu(event, {&scenes.dungeonExitMenu, &scenes.groupFinderPopupMenu});
            return;
        case TradeType::ItemPresent:
            return GiveToMenu(event, {&scenes.partnerPresentMenu});
        case TradeType::Harvest:
        case TradeType::DropChest:
        case TradeType::Treasure:
            return GiveToMenu(event, {&scenes.tradeMenu});
        case TradeType::RideHarvest:
            return GiveToMenu(event, {&scenes.rideHarvest});
        case TradeType::QuestReward:
            return GiveToMenu(event, {&scenes.questReward, &scenes.harvestTutorial, &scenes.questMenu, &scenes.itemMenu,
                                      &scenes.npcShopMenu, &scenes.fishing});
        case TradeType::GroupBattleReward:
            return GiveToMenu(event, {&scenes.groupBattleRankingMenu});
        case TradeType::ComposeStart:
        case TradeType::ComposeShortening:
        case TradeType::ComposeGet:
            return GiveToMenu(event, {&scenes.itemSynthesisMenu});
        case TradeType::SkillLevelUp:
            return GiveToMenu(event, {&scenes.skillMenu});
        case TradeType::EquipAwaken:
        case TradeType::OpenJewelAttachment:
        case TradeType::RefiningJewel:
            return GiveToMenu(event, {&scenes.blackSmith});
        case TradeType::Dealing:
            return GiveToMenu(event, {&scenes.tradeOPCMenuMain});
        case TradeType::Storage:
            return GiveToMenu(event, {&scenes.itemMenu, &scenes.warehouseMenu});
        case TradeType::Fishing:
            return GiveToMenu(event, {&scenes.fishing});
        case TradeType::Mining:
            return GiveToMenu(event, {&scenes.mining});
        case TradeType::HousingUnlock:
            return GiveToMenu(event, {&scenes.housingMenu, &scenes.housingEditMode});
        case TradeType::SurpriseItemPresent:
            return GiveToMenu(event, {&scenes.surpriseItemPresentMenu});
        case TradeType::BoxGacha:
            return GiveToMenu(event, {&scenes.boxGachaMenu});
        case TradeType::CasinoBlackjack:
            return GiveToMenu(event, {&scenes.blackjack});
        case TradeType::CasinoRoulette:
            return GiveToMenu(event, {&scenes.roulette});
        case TradeType::CasinoNumbers:
            return GiveToMenu(event, {&scenes.numbersShopMenu});
        case TradeType::JobWeapon:
            return GiveToMenu(event, {&scenes.jobWeaponMenu});
        case TradeType::PanelMission:
            return GiveToMenu(event, {&scenes.panelMission});
        case TradeType::EquipRecycle:
            return GiveToMenu(event, {&scenes.equipRecycleMenu});
        case TradeType::TemporaryRewardBox:
            return GiveToMenu(event, {&scenes.temporaryRewardBoxMenu});
        case TradeType::RecieveDelivery:
            return GiveToMenu(event, {&scenes.loginBonus, &scenes.presentBoxMenu});
        default:
            return;
    }
}

// Returns whether the event responds to a request of the item menu. That menu waits for all responses.
bool FieldNetworkReceiver::IsFromItemMenu(const InventoryUpdateEvent& event) const {
    // A present counts as the item menu's request only while the partner's present menu is closed.
    // ComposeExtendQuota has no case in GiveToMenu, so its response releases the request without
    // notifying a menu there.
    return (event.tradeType == TradeType::ItemUse && event.tradeId == Command::InventoryForItem) ||
           (event.tradeType == TradeType::ItemPresent && !Scenes().partnerPresentMenu) ||
           event.tradeType == TradeType::ComposeExtendQuota;
}

void FieldNetworkReceiver::OnRecvTradeEvent(const TradeEvent& event) {
    const FieldSceneList& scenes = Scenes();
    // The three gathering types are handled by the field itself, although GiveToMenu passes their
    // inventory updates to the trade menu.
    switch (event.tradeType) {
        case TradeType::Harvest:
        case TradeType::DropChest:
        case TradeType::Treasure:
            return _field.OnRecvTradeEvent(event);
        case TradeType::QuestReward:
            return GiveToMenu(event, {&scenes.questReward, &scenes.questMenu, &scenes.npcShopMenu});
        case TradeType::ComposeShortening:
        case TradeType::ComposeGet:
            return GiveToMenu(event, {&scenes.itemSynthesisMenu});
        default:
            return;
    }
}

} // namespace game
