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

// Sends the warehouse menu's requests to the server. The menu is locked until the response, so only one request is
// pending at a time. When a request fails, its Answer callback is called after the player has closed the error message.
class WarehouseManager {
public:
    using Answer = std::function<void(bool success)>;
    using Items = std::vector<ItemUniqueIdWithStackParameter>;

    static constexpr std::int32_t PageSize = 20;

    explicit WarehouseManager(MenuOverlay& overlay) : _overlay(overlay) {}

    bool nextWebShop = false; // the bag or warehouse was full, and the player wants to buy slots

    void ReqItemStorageNum(Answer answer); // requests the number of items in the warehouse
    // Pages start at 1, and use the warehouse's order and filter.
    void ReqItemStorageListPage(std::int32_t page, Answer answer);
    void ReqItemStorageMoveSend(Items items, Answer answer);    // from the bag into the warehouse
    void ReqItemStorageMoveReceive(Items items, Answer answer); // from the warehouse into the bag

    void ResItemStorageNum(const ItemStorageNumEvent& event);
    void ResItemStorageListPage(const ItemStorageListPageEvent& event);
    void ResItemStorageMove(const InventoryUpdateEvent& event);

private:
    enum class Request { None, Num, ListPage, Move };

    void Begin(Request request, Answer answer);
    void SendMove(); // sends as many items as the server accepts in one request
    void End(bool success);
    void ShowErrorPopup(std::int32_t text, bool asksForShop = false);

    MenuOverlay& _overlay;
    Request _request = Request::None;
    Answer _answer;
    Items _items; // items left to move
    bool _isSending = false;
};

} // namespace game
