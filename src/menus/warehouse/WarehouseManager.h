#pragma once

#include "net/message/item/ItemRecords.h"

#include <cstdint>
#include <functional>
#include <vector>

namespace game {

class MenuOverlay;
struct InventoryUpdateEvent;
struct ItemStorageListPageEvent;
struct ItemStorageNumEvent;

// The requests that the warehouse's menu sends to the server. The menu is locked until a request is answered, so there
// is only one at a time. When a request fails, the player is told before its Answer is called.
class WarehouseManager {
public:
    using Answer = std::function<void(bool success)>;
    using Items = std::vector<ItemUniqueIdWithStackParameter>;

    static constexpr std::int32_t PageSize = 20;

    explicit WarehouseManager(MenuOverlay& overlay) : _overlay(overlay) {}

    bool nextWebShop = false; // after a lack of room, the player wants to buy more

    void ReqItemStorageNum(Answer answer); // asks how much is in the warehouse
    // Pages count from 1 on, in the warehouse's order and with its filter.
    void ReqItemStorageListPage(std::int32_t page, Answer answer);
    void ReqItemStorageMoveSend(Items items, Answer answer);    // from the bag into the warehouse
    void ReqItemStorageMoveReceive(Items items, Answer answer); // from the warehouse into the bag

    void ResItemStorageNum(const ItemStorageNumEvent& event);
    void ResItemStorageListPage(const ItemStorageListPageEvent& event);
    void ResItemStorageMove(const InventoryUpdateEvent& event);

private:
    enum class Request { None, Num, ListPage, Move };

    void Begin(Request request, Answer answer);
    void SendMove(); // sends as many as the server takes at once
    void End(bool success);
    void ShowErrorPopup(std::int32_t text, bool asksForShop = false);

    MenuOverlay& _overlay;
    Request _request = Request::None;
    Answer _answer;
    Items _items; // what is still to be moved
    bool _isSending = false;
};

} // namespace game
