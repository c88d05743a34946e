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

// The talk between the menu of the warehouse and the server. The menu is locked until a request is answered, and makes
// one at a time. When one fails, the player is told first.
class WarehouseManager {
public:
    using Answer = std::function<void(bool success)>;
    using Items = std::vector<ItemUniqueIdWithStackParameter>;

    static constexpr std::int32_t PageSize = 20;

    explicit WarehouseManager(MenuOverlay& overlay) : _overlay(overlay) {}

    bool nextWebShop = false; // there is no room, and the player wants to buy more

    void ReqItemStorageNum(Answer answer);                         // how much is in it
    void ReqItemStorageListPage(std::int32_t page, Answer answer); // from 1 on, as the warehouse is sorted
    void ReqItemStorageMoveSend(Items items, Answer answer);       // from the bag into it
    void ReqItemStorageMoveReceive(Items items, Answer answer);    // and out of it

    void ResItemStorageNum(const ItemStorageNumEvent& event);
    void ResItemStorageListPage(const ItemStorageListPageEvent& event);
    void ResItemStorageMove(const InventoryUpdateEvent& event);

private:
    enum class Request { None, Num, ListPage, Move };

    void Begin(Request request, Answer answer);
    void SendMove(); // as much as the server takes at once
    void End(bool success);
    void ShowErrorPopup(std::int32_t text, bool asksForShop = false);

    MenuOverlay& _overlay;
    Request _request = Request::None;
    Answer _answer;
    Items _items; // that are still to be moved
    bool _isSending = false;
};

} // namespace game
