/*
 * Describes the kinds of slots that the goods shop sells, one row of a constant table for each:
 * how to read the player's current number, how many can still be bought, how to store the number
 * after a purchase and which messages to show. Find picks the row for a product's kind, and
 * callers then pass an Owner to the row's function pointers. The rows hold no state of their own;
 * everything is read from and written to the data that the Owner refers to. A new kind of slots
 * needs a row here, after which HasRoom works for it without changes.
 */
#include "menus/webshop/goods/ShopCapacity.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/FieldMsgNo.h"
#include "core/const/msgno/ShopMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "field/housing/HousingManager.h"
#include "menus/webshop/goods/GoodsShopProductData.h"
#include "platform/math/MathHelper.h"

#include <algorithm>

namespace game {
namespace {

using PlacesKind = WebShopSubCategoryInfo;
using PlacesNo = ShopMsgNo;
using PlacesOwner = ShopCapacity::Owner;

// The template argument is a pointer to a member of UserData, which lets avatar and equipment
// templates share the same functions. The lambdas capture nothing, because only such lambdas
// convert to the plain function pointers in ShopCapacity.
template <auto quota>
constexpr auto getTemplateTotal = [](const PlacesOwner& owner) { return (owner.userData.*quota).GetCapacity(); };
// Only bought templates count against this limit. With a paid limit of 50 and 45 bought, 5 are
// left, which is just enough for one more purchase of 5.
template <auto quota>
constexpr auto getTemplatesLeft = [](const PlacesOwner& owner) {
    const TemplateEquipSetQuotaData& templates = owner.userData.*quota;
    // The cast comes before the subtraction, so that it is done in 64 bits and two 32-bit numbers
    // can't overflow it.
    return std::int64_t{templates.GetPaidLimit()} - templates.GetPaidCapacity();
};
template <auto quota>
constexpr auto setTemplateTotal =
    [](const PlacesOwner& owner, std::int32_t total) { (owner.userData.*quota).SetPaidNumByMaxNum(total); };
// These point to members, not to objects, so they are constants that can serve as template
// arguments. The lambdas apply them to the owner's userData at each call.
constexpr auto avatars = &UserData::templateAvatarSetQuota, equipment = &UserData::templateEquipSetQuota;

// Whether the server's version counts paid warehouse slots separately. GetWarehouseLeft and
// SetWarehouseTotal must use the same test, because paidCapacity is stored only when it holds.
bool KnowsPaidWarehouse(const PlacesOwner& owner) {
    return owner.gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendFreePaidItemStorageQuota);
}
std::int64_t GetWarehouseTotal(const PlacesOwner& owner) { return owner.userData.warehouse.capacity; }
// With separate paid slots, only these count against the limit that the data contain. Otherwise
// the whole capacity counts against a fixed maximum: 290 slots leave 10. The result is negative if
// the limit is already exceeded, and HasRoom then returns false.
std::int64_t GetWarehouseLeft(const PlacesOwner& owner) {
    constexpr std::int64_t mostOfOldServers = 300;
    const ItemWarehouse& warehouse = owner.userData.warehouse;
    return KnowsPaidWarehouse(owner) ? std::int64_t{warehouse.paidCapacityLimit} - warehouse.paidCapacity
                                     : mostOfOldServers - warehouse.capacity;
}
void SetWarehouseTotal(const PlacesOwner& owner, std::int32_t total) {
    ItemWarehouse& warehouse = owner.userData.warehouse;
    // The total includes the free slots, so the paid ones are the rest: a total of 350 with 100
    // free slots gives 250. A negative freeCapacity counts as 0, otherwise it would raise the paid
    // number above the total.
    if (KnowsPaidWarehouse(owner))
        warehouse.paidCapacity = MathHelper::SafeAdd(total, -std::max(warehouse.freeCapacity, 0));
    // Stored for both kinds of servers, since GetWarehouseTotal reads nothing else.
    warehouse.capacity = total;
}

// Both warehouse products extend the same slots and differ only in kind and step. As HasRoom
// compares with the step, the larger one becomes unavailable first: with 20 slots left, 5 more can
// be bought, but not 50.
constexpr ShopCapacity MakeWarehouse(PlacesKind kind, std::int32_t step) {
    return {.kind = kind,
            .step = step,
            .getTotal = GetWarehouseTotal,
            .getPaidLeft = GetWarehouseLeft,
            .setTotal = SetWarehouseTotal,
            .isGuidedFromZero = false,
            .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_WAREHOUSE_MSG,
            .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_WAREHOUSE_QUOTA,
            .success = PlacesNo::SHOP_INFO_EXPAND_WAREHOUSE,
            .limitTitle = PlacesNo::SHOP_ERROR_EXPAND_WAREHOUSE_LIMIT_TITLE,
            .limitText = PlacesNo::SHOP_ERROR_EXPAND_WAREHOUSE_LIMIT_MESSAGE,
            .isNotExtendableLimit = false};
}

// Each kind occurs once, so the order of the rows doesn't matter to Find. The step is used for the
// limit check and the prompt; the number that is stored after a purchase comes from the server.
constexpr ShopCapacity capacities[] = {
    {.kind = PlacesKind::BondExtend,
     .step = 1,
     .getTotal = [](const PlacesOwner& owner) -> std::int64_t { return owner.userData.bondSlot; },
     .getPaidLeft = nullptr,
     .setTotal = [](const PlacesOwner& owner, std::int32_t total) { owner.userData.bondSlot = total; },
     .isGuidedFromZero = false,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_BOND_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_BOND_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_BOND,
     .limitTitle = PlacesNo::SHOP_ERROR_TITLE_BOND_LIMIT,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_BOND_LIMIT,
     .isNotExtendableLimit = false},
    {.kind = PlacesKind::BagExtend,
     .step = 5,
     .getTotal = [](const PlacesOwner& owner) -> std::int64_t { return owner.userData.inventory.bag.maxNum; },
     .getPaidLeft = nullptr,
     .setTotal = [](const PlacesOwner& owner, std::int32_t total) { owner.userData.inventory.bag.maxNum = total; },
     .isGuidedFromZero = true,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_BAG_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_BAG_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_BAG,
     .limitTitle = 0, // 0: refusals show the shop's general messages
     .limitText = 0,
     .isNotExtendableLimit = false},
    {.kind = PlacesKind::ComposeExtend,
     .step = 1,
     .getTotal = [](const PlacesOwner& owner) -> std::int64_t { return owner.userData.composeSlotList.composeSlotNum; },
     .getPaidLeft = nullptr,
     .setTotal = [](const PlacesOwner& owner,
                    std::int32_t total) { owner.userData.composeSlotList.composeSlotNum = total; },
     .isGuidedFromZero = false,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_COMPOSE_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_COMPOSE_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_COMPOSE,
     .limitTitle = PlacesNo::SHOP_ERROR_TITLE_COMPOSE_LIMIT,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_COMPOSE_LIMIT,
     .isNotExtendableLimit = false},
    {.kind = PlacesKind::TemplateAvatarExtend,
     .step = 5,
     .getTotal = getTemplateTotal<avatars>,
     .getPaidLeft = getTemplatesLeft<avatars>,
     .setTotal = setTemplateTotal<avatars>,
     .isGuidedFromZero = false,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_TEMPLATE_AVATAR_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_TEMPLATE_AVATAR_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_TEMPLATE_AVATAR,
     .limitTitle = PlacesNo::SHOP_ERROR_EXPAND_TEMPLATE_AVATAR_LIMIT_TITLE,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_TEMPLATE_AVATAR_LIMIT_MESSAGE,
     .isNotExtendableLimit = true},
    MakeWarehouse(PlacesKind::WarehouseExtend, 5),
    MakeWarehouse(PlacesKind::WarehouseExtend2, 50),
    {.kind = PlacesKind::TemplateEquipExtend,
     .step = 5,
     .getTotal = getTemplateTotal<equipment>,
     .getPaidLeft = getTemplatesLeft<equipment>,
     .setTotal = setTemplateTotal<equipment>,
     .isGuidedFromZero = false,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_TEMPLATE_EQUIP_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_TEMPLATE_EQUIP_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_TEMPLATE_EQUIP,
     .limitTitle = PlacesNo::SHOP_ERROR_EXPAND_TEMPLATE_EQUIP_LIMIT_TITLE,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_TEMPLATE_EQUIP_LIMIT_MESSAGE,
     .isNotExtendableLimit = true},
    // For the following two types, the server sends only the number of purchased slots.
    {.kind = PlacesKind::HousingMaterialExtend,
     .step = 10,
     .getTotal = [](const PlacesOwner& owner) -> std::int64_t { return owner.housingManager.GetTotalBlockCount(); },
     .getPaidLeft = [](const PlacesOwner& owner) -> std::int64_t {
         // The limit applies to bought blocks, while getTotal gives the number shown to the
         // player. As setTotal of this row also takes the bought number, callers must read the
         // total again afterwards instead of showing the argument.
         return std::int64_t{owner.housingManager.GetPaidBlockLimit()} - owner.housingManager.GetPaidBlockCount();
     },
     .setTotal = [](const PlacesOwner& owner, std::int32_t paid) { owner.housingManager.SetPaidBlockCount(paid); },
     .isGuidedFromZero = true,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_MATERIAL_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_MATERIAL_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_MATERIAL,
     .limitTitle = PlacesNo::SHOP_ERROR_EXPAND_MATERIAL_LIMIT_TITLE,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_MATERIAL_LIMIT_MESSAGE,
     .isNotExtendableLimit = true},
    {.kind = PlacesKind::HousingFurnitureExtend,
     .step = 5,
     .getTotal = [](const PlacesOwner& owner) -> std::int64_t { return owner.housingManager.GetTotalFurnitureCount(); },
     .getPaidLeft = [](const PlacesOwner& owner) -> std::int64_t {
         // The same rule as for blocks. With 3 left there is no room, because a purchase adds 5 at
         // once.
         return std::int64_t{owner.housingManager.GetPaidFurnitureLimit()} -
                owner.housingManager.GetPaidFurnitureCount();
     },
     .setTotal = [](const PlacesOwner& owner, std::int32_t paid) { owner.housingManager.SetPaidFurnitureCount(paid); },
     .isGuidedFromZero = true,
     .name = PlacesNo::SHOP_EXTEND_CAPACITY_OF_FURNITURE_MSG,
     .log = FieldMsgNo::FIELD_MSG_CHATLOG_GET_FURNITURE_QUOTA,
     .success = PlacesNo::SHOP_INFO_EXPAND_FURNITURE,
     .limitTitle = PlacesNo::SHOP_ERROR_EXPAND_FURNITURE_LIMIT_TITLE,
     .limitText = PlacesNo::SHOP_ERROR_EXPAND_FURNITURE_LIMIT_MESSAGE,
     .isNotExtendableLimit = true},
};

} // namespace

// The result points into the constant table, so it stays valid for the whole run and callers may
// keep it.
const ShopCapacity* ShopCapacity::Find(WebShopSubCategoryInfo kind) {
    for (const ShopCapacity& capacity : capacities)
        if (capacity.kind == kind)
            return &capacity;
    // Reached for bundles of items, but also for kinds without a row, such as Resurrection.
    // Callers must test for null.
    return nullptr;
}

// The null test must come first, since a row without a limit has no function to call. Exactly one
// step left is enough: with a step of 5, 5 gives true and 4 gives false.
bool ShopCapacity::HasRoom(const PlacesOwner& owner) const { return !getPaidLeft || getPaidLeft(owner) >= step; }

} // namespace game
