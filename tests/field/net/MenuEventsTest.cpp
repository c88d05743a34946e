/*
 * Checks which open menu, if any, gets an incoming event and what the field keeps for itself.
 * Routing depends on the event's code, on fields such as the trade type or quest ID, on the order
 * of precedence among open menus, and on whether a request is still outstanding. Each opened menu
 * records the codes it receives, so the tests compare these lists. Tests about requests send them
 * explicitly and then deliver events as notifications, which do not count as requested by
 * themselves.
 */
#include "data/master/job/MasterJobWeaponQuestData.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/player/item/TradeData.h"
#include "field/info/OtherPlayers.h"
#include "field/net/DispatchFixture.h"
#include "menus/SidePanelMenu.h"
#include "net/message/ConnectionMessages.h"
#include "net/message/activity/CasinoMessages.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/activity/QuestMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"
#include "net/message/item/InventoryMessages.h"
#include "net/message/shop/BazarMessages.h"
#include "net/message/social/FriendMessages.h"

namespace game {
namespace {

using MenuEvents = DispatchTest;

TEST_F(MenuEvents, GoToTheFirstOpenMenu) {
    BondMyListEvent guilds;
    guilds.MaxBondAffiliation = 3;
    Receive(guilds, BazarAccessEvent()); // without an open menu, only the field handles these events
    EXPECT_EQ(userData.bondSlot, 3);

    const Events& status = Open(field.sceneList.statusMenu);
    const Events& market = Open(field.sceneList.marketMenu);
    // Both menus are open, but each event goes to one of them only: the guild list and the job
    // list to the status menu, the market access to the market menu.
    Receive(guilds, BazarAccessEvent(), JobListEvent());
    EXPECT_EQ(status, (Events{EventCode::BondMyList, EventCode::JobList}));
    EXPECT_EQ(market, (Events{EventCode::BazarAccess}));

    // The community menu takes precedence for the guild list, even though the status menu was
    // opened earlier. The status menu's list must therefore stay at two events.
    const Events& community = Open(field.sceneList.communityMenu);
    Receive(guilds);
    EXPECT_EQ(community, (Events{EventCode::BondMyList}));
    EXPECT_EQ(status.size(), 2u);
}

// Menus receive only responses that they have requested. Invitations and similar events arrive without a request.
TEST_F(MenuEvents, MenusReceiveOnlyRequestedResponses) {
    const Events& shop = Open(field.sceneList.numbersShopMenu);
    CasinoNumbersEvent list, ticket;
    list.Operation = CasinoNumbersOperationCode::GetExchangeNumberList;
    ticket.Operation = CasinoNumbersOperationCode::BuyNumber;
    // One list is requested and no ticket. The ticket event is therefore held back from the menu,
    // although both events share a type and differ only in their operation. Of the two lists, the
    // first answers the request and the second is dropped.
    requests.SendCasinoNumbersGetExchangeNumberList(1);
    requests.Send(*client.peer);
    ReceiveNotification(ticket);
    EXPECT_TRUE(shop.empty());
    ReceiveNotification(list, list);
    EXPECT_EQ(shop.size(), 1u);

    const Events& quests = Open(field.sceneList.questMenu);
    const Events& items = Open(field.sceneList.itemMenu);
    InventoryUpdateEvent change;
    change.tradeType = TradeType::QuestReward;
    ReceiveNotification(change);
    EXPECT_TRUE(quests.empty());
    // A storage change reaches the item menu without a request, unlike the quest reward before it,
    // so the trade type decides whether a request is needed.
    change.tradeType = TradeType::Storage;
    ReceiveNotification(change);
    EXPECT_EQ(items.size(), 1u);
}

// The response to the previous menu's request can arrive late, or never.
TEST_F(MenuEvents, MenusIgnoreResponsesToThePreviousMenu) {
    // Opens a menu and sends one job request on its behalf. The requests are passed on to the peer
    // here, so that they count as sent before any response arrives.
    const auto ask = [&](SceneSlotBase& slot) -> const Events& {
        const Events& events = Open(slot);
        requests.SendAvailableJob();
        requests.Send(*client.peer);
        return events;
    };
    ask(field.sceneList.jobChangeMenu);
    // Abandoning marks the outstanding request as one whose response nobody wants any more. The
    // new menu has asked for nothing, so the late response must not reach it.
    Net().AbandonRequests();
    const Events& idle = Open(field.sceneList.jobChangeMenu);
    ReceiveNotification(JobListEvent());
    EXPECT_TRUE(idle.empty());

    ask(field.sceneList.jobChangeMenu);
    Net().AbandonRequests();
    // Now two requests are outstanding, an abandoned one and the new menu's own. The first
    // response belongs to the abandoned request and is dropped, and only the second one counts for
    // this menu.
    const Events& next = ask(field.sceneList.jobChangeMenu);
    ReceiveNotification(JobListEvent()); // the response for the previous menu
    EXPECT_TRUE(next.empty());
    // The menu has sent one request, so it only receives the first of these events.
    ReceiveNotification(JobListEvent(), JobListEvent());
    EXPECT_EQ(next, Events(1, EventCode::JobList));
}

// Responses arrive in order, so a later response shows that an earlier one is missing.
TEST_F(MenuEvents, MenusReceiveTheirResponseEvenIfAnEarlierOneIsMissing) {
    Open(field.sceneList.jobChangeMenu);
    requests.SendAvailableJob();
    requests.SendPing();
    requests.Send(*client.peer);
    Net().AbandonRequests();
    const Events& next = Open(field.sceneList.jobChangeMenu);
    requests.SendAvailableJob();
    requests.Send(*client.peer);
    // Three requests are outstanding in the order job list, ping, job list, the first two of them
    // abandoned. The ping response shows that the first job list will not come any more, so the
    // job list after it answers the new menu. Waiting for the missing response would leave this
    // menu without its data.
    ReceiveNotification(PingEvent(), JobListEvent());
    EXPECT_EQ(next, Events(1, EventCode::JobList));
}

// Before its widgets are created, a menu only receives the events that it needs for them.
TEST_F(MenuEvents, OpeningMenusReceiveOnlyEventsThatTheyNeed) {
    struct OpeningMenu final : SidePanelMenu, MenuEventReceiver {
        // Until the menu is ready, it accepts only the job list. Other events have to wait, and
        // must not be lost.
        bool TakesEvent(EventCode code) const override { return isReady || code == EventCode::JobList; }
        void OnRecvEvent(const EventPacketBase& event) override { taken.push_back(event.GetEventCode()); }
        void CreateWidgets() override {}
        void DestroyWidgets() override {}
        void LocateObjects() override {}
        void UpdateMenu() override {}

        bool isReady = false;
        Events taken;
    };
    auto opened = std::make_unique<OpeningMenu>();
    // The reference is taken before the pointer is moved into the slot, because opened is empty
    // afterwards.
    OpeningMenu& menu = *opened;
    field.sceneList.jobChangeMenu.Set(std::move(opened));
    QuestOperationEvent quest;
    quest.Category = QuestCategory::Job;
    // The quest event arrives first but has to wait, while the job list overtakes it.
    Receive(quest, JobListEvent());
    EXPECT_EQ(menu.taken, (Events{EventCode::JobList}));
    menu.isReady = true;
    // No new event arrives here. The call only gives the waiting quest event another chance, now
    // that the menu is ready.
    Receive();
    EXPECT_EQ(menu.taken, (Events{EventCode::JobList, EventCode::QuestOperation}));

    menu.isReady = false;
    Receive(quest);
    // The quest event was still waiting for the previous menu. It must be dropped with that menu
    // instead of going to its successor in the same slot.
    const Events& next = Open(field.sceneList.jobChangeMenu); // this menu has requested nothing
    Receive();
    EXPECT_TRUE(next.empty());
}

TEST_F(MenuEvents, NoticeBoardReceivesBothGuildRecruitmentEvents) {
    const Events& board = Open(field.sceneList.noticeBoard);
    // The two events are different types, but the board sees the same code for both.
    Receive(BondRecruitmentEvent(), BondRecruitmentEvent2());
    EXPECT_EQ(board, Events(2, EventCode::BondRecruitment));
}

// The field also needs the events that the logout menu and the duel menu receive, to leave the map.
TEST_F(MenuEvents, LogoutAndExitReachMenuAndField) {
    const Events& logout = Open(field.sceneList.logoutMenu);
    const Events& duel = Open(field.sceneList.duelMenu);
    Receive(LogoutEvent(), ExitFieldEvent());
    EXPECT_EQ(logout, (Events{EventCode::Logout}));
    EXPECT_EQ(duel, (Events{EventCode::ExitField}));
    EXPECT_TRUE(Net().PopLogoutEvent());
    EXPECT_TRUE(Net().netWalk.PopExitFieldEvent(Net().packetError));
}

TEST_F(MenuEvents, JobWeaponMenuReceivesItsQuestEvents) {
    const Events& jobs = Open(field.sceneList.jobChangeMenu);
    const Events& weapons = Open(field.sceneList.jobWeaponMenu);
    // The table decides which quests belong to the weapon menu. Quest 8 is not listed and goes to
    // the job menu because of its category. Quest 7 is listed and reaches the weapon menu as a
    // JobWeapon event, whatever its category.
    masterDatas.masterJobWeaponQuestData->records.emplace_back().questId = 7;
    QuestOperationEvent quest;
    quest.Category = QuestCategory::Job;
    quest.QuestId = 8;
    Receive(quest);
    EXPECT_EQ(jobs, (Events{EventCode::QuestOperation}));
    EXPECT_TRUE(weapons.empty());
    quest.Category = QuestCategory::Main;
    quest.QuestId = 7;
    Receive(quest);
    EXPECT_EQ(jobs.size(), 1u);
    EXPECT_EQ(weapons, (Events{EventCode::JobWeapon}));
}

TEST_F(MenuEvents, JobWeaponMenuReceivesRefusedQuests) {
    struct WeaponMenu final : Menu {
        using Menu::Menu;
        // The cast relies on the dispatcher handing this menu a JobWeaponEvent, converted from the
        // quest event that was received.
        void OnRecvEvent(const EventPacketBase& event) override {
            result = static_cast<const JobWeaponEvent&>(event).Result;
        }

        JobWeaponResult result{};
    };
    Events events;
    auto menu = std::make_unique<WeaponMenu>(events);
    const JobWeaponResult& result = menu->result;
    field.sceneList.jobWeaponMenu.Set(std::move(menu));
    masterDatas.masterJobWeaponQuestData->records.emplace_back().questId = 7;
    QuestOperationEvent quest;
    quest.QuestId = 7;
    // The refusal has to be translated too, so that the menu learns that its request has failed.
    quest.Result = OperationResult::Failed;
    Receive(quest);
    EXPECT_EQ(result, JobWeaponResult::Failure);
    quest.Result = OperationResult::Success;
    Receive(quest);
    EXPECT_EQ(result, JobWeaponResult::Success);
}

// Changes to the bag go to the menu that has requested them.
TEST_F(MenuEvents, InventoryChangesReachTheRequestingMenu) {
    const Events& quests = Open(field.sceneList.questMenu);
    const Events& shop = Open(field.sceneList.npcShopMenu);
    const Events& exit = Open(field.sceneList.dungeonExitMenu);
    InventoryUpdateEvent event;
    event.responseCode = InventoryUpdateResponseCode::BagIsFull; // the quest menu must receive failures, too
    event.tradeType = TradeType::QuestReward;
    Receive(event);
    EXPECT_EQ(quests.size(), 1u);
    EXPECT_TRUE(shop.empty());
    event.tradeType = TradeType::ItemUse;
    // Using an ordinary item must not reach the exit menu. Only the trade ID reserved for leaving
    // a dungeon identifies its request.
    event.tradeId = 9;
    Receive(event);
    EXPECT_TRUE(exit.empty());
    event.tradeId = NetworkCommandBuffer::InventoryForDungeonExit;
    Receive(event);
    EXPECT_EQ(exit.size(), 1u);
}

TEST_F(MenuEvents, PresentResponseReachesOneReceiver) {
    // Two presents are pending. Without an open menu the response completes one of them. With the
    // present menu open, the response goes to the menu, and the field's remaining request must
    // stay, since one response must not be counted twice.
    field.inventoryRequests = {0, 0};
    InventoryUpdateEvent event;
    event.responseCode = InventoryUpdateResponseCode::BagIsFull;
    event.tradeType = TradeType::ItemPresent;
    Receive(event);
    EXPECT_EQ(field.inventoryRequests.size(), 1u);
    const Events& presents = Open(field.sceneList.partnerPresentMenu);
    Receive(event);
    EXPECT_EQ(field.inventoryRequests.size(), 1u);
    EXPECT_EQ(presents.size(), 1u);
}

TEST_F(MenuEvents, MenuReceivesGainsBeforeTheBagChanges) {
    struct Fishing : Menu {
        using Menu::Menu;
        // Records 0 if nothing was gained, so that a wrong order shows up as a wrong number and
        // not as a crash.
        void OnRecvInventoryUpdateEventForDiffTradeData(const TradeData& gained, const TradeData&) override {
            stacks.push_back(gained.items.empty() ? 0 : gained.items[0]->stack);
        }
        std::vector<std::int32_t> stacks;
    };
    Events events;
    auto menu = std::make_unique<Fishing>(events);
    const Fishing& fishing = *menu;
    field.sceneList.fishing.Set(std::move(menu));
    InventoryUpdateEvent event;
    event.tradeType = TradeType::Fishing;
    auto& fish = event.inventoryGet.itemDatas.emplace_back();
    fish.itemUniqueId = 5;
    fish.itemStack = 2;
    // The event lists the fish as a gain and as a change to a stack of 2. The bag is still empty
    // when the gain is worked out, so it is 2. If the bag were updated first, the stack would
    // already be 2 and the gain would vanish.
    event.inventoryChange.itemDatas = event.inventoryGet.itemDatas;
    Receive(event);
    EXPECT_EQ(fishing.stacks, (std::vector<std::int32_t>{2}));
    EXPECT_EQ(events, (Events{EventCode::InventoryUpdate}));
}

// A new follower is announced. Further events about the same follower only go to the open menu.
TEST_F(MenuEvents, FollowersAreAnnouncedOnce) {
    const Events& community = Open(field.sceneList.communityMenu);
    FriendDifferenceEvent event;
    FriendBaseParameter& contact = event.Friend.BaseParam;
    contact.FriendId = 5;
    contact.PartnerId = 200;
    contact.State = FriendState::Follower;
    // The first event about this follower is turned into an announcement, so even the open
    // community menu does not receive it.
    Receive(event);
    EXPECT_EQ(field.others->communityFollowerList.GetCount(), 1);
    EXPECT_TRUE(community.empty());
    // Taking the announcement out shows that the repeated event does not create another one, but
    // goes to the menu instead.
    field.others->communityFollowerList.Pop();
    Receive(event);
    EXPECT_EQ(field.others->communityFollowerList.GetCount(), 0);
    EXPECT_EQ(community.size(), 1u);

    contact.State = FriendState::Follow; // the player follows the contact
    Receive(event);
    // The contact was not a follower just before this event, so following back counts as new and
    // is announced again.
    contact.State = FriendState::Friend; // the contact follows back
    Receive(event);
    EXPECT_EQ(field.others->communityFollowerList.GetCount(), 1);
    EXPECT_EQ(userData.friendListData.GetCountFriend(), 1);

    contact.State = FriendState::Refused;
    Receive(event);
    EXPECT_EQ(userData.friendListData.GetCount(), 0);
    EXPECT_EQ(field.others->communityFollowerList.GetCount(), 0); // the pending announcement is cancelled, too
    // The count is compared with its earlier value, because only the second refusal must go
    // unreported.
    const std::size_t told = community.size();
    Receive(event); // the contact is no longer listed
    EXPECT_EQ(community.size(), told);
}

} // namespace
} // namespace game
