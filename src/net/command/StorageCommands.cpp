/*
 * Sends requests for item storage, the present box, the dresser, deliveries, saved sort orders and
 * settings, and the temporary reward box. Storage and present box pages derive from a common page
 * request, so FillPage and FillMasks serve both. SortIdReq is a multi-purpose message:
 * OperationBinary selects the action, and each action fills only its own parameter block. The
 * temporary reward box adds a second operation code inside that block, which
 * StartTemporaryRewardBox prepares.
 */
#include "net/NetworkCommandBuffer.h"
#include "net/message/SortIdMessages.h"
#include "net/message/activity/CollectionMessages.h"
#include "net/message/item/DeliveryMessages.h"
#include "net/message/item/DresserMessages.h"
#include "net/message/item/ItemStorageMessages.h"

namespace game {
namespace {

// Takes the shared base type, so that storage pages and present box pages can be filled by the
// same code.
void FillPage(ItemPageReq& request, std::int32_t startIndex, std::int32_t endIndex,
              SortItemPresentBoxParameter sortCategory) {
    request.startIndex = startIndex;
    request.endIndex = endIndex;
    request.sortCategory = sortCategory;
}

// The four masks have the same type, so a swapped pair compiles without a warning; keep the order
// alchemy material, weapon, protectors, others.
void FillMasks(ItemPageReq& request, std::uint16_t alchemyMaterial, std::uint16_t weapon, std::uint16_t protectors,
               std::uint16_t others) {
    request.filterAlchemyMaterial = alchemyMaterial;
    request.filterWeapon = weapon;
    request.filterProtectors = protectors;
    request.filterOthers = others;
}

// Sets both operation levels: the outer code routes the message to the reward box, the inner one
// says what to do there. The returned reference points into the request, so it may be used only
// while the request exists and its box block is not created anew.
TemporaryRewardBoxParameter& StartTemporaryRewardBox(SortIdReq& request, TemporaryRewardBoxOperationCode operation) {
    request.OperationBinary = SortIdOperationCode::TemporaryRewardBox;
    auto& box = request.TemporaryRewardBoxParam.emplace();
    box.Operation = operation;
    return box;
}

} // namespace

void NetworkCommandBuffer::SendItemStorageNumReq() { Add<ItemStorageNumReq>(); }

void NetworkCommandBuffer::SendItemStorageListPageReq(std::int32_t startIndex, std::int32_t endIndex,
                                                      SortItemPresentBoxParameter sortType,
                                                      std::uint16_t filterAlchemyMaterial, std::uint16_t filterWeapon,
                                                      std::uint16_t filterProtectors, std::uint16_t filterOthers) {
    auto& request = Add<ItemStorageListPageReq>();
    // Page and filter are filled separately because the two overloads share the page part and
    // differ only in how they filter.
    FillPage(request, startIndex, endIndex, sortType);
    FillMasks(request, filterAlchemyMaterial, filterWeapon, filterProtectors, filterOthers);
}

void NetworkCommandBuffer::SendItemStorageListPageReq(std::int32_t startIndex, std::int32_t endIndex,
                                                      SortItemPresentBoxParameter sortType,
                                                      std::vector<InventoryFilterParameter> filters) {
    auto& request = Add<ItemStorageListPageReq>();
    FillPage(request, startIndex, endIndex, sortType);
    // Fills the filter list and leaves the four masks alone, so a request carries one style of
    // filter or the other, depending on the overload called.
    request.inventoryFilter = std::move(filters);
}

void NetworkCommandBuffer::SendItemStorageMoveReq(std::vector<ItemUniqueIdWithStackParameter> sendItem,
                                                  std::vector<ItemUniqueIdWithStackParameter> receiveItem) {
    auto& request = Add<ItemStorageMoveReq>();
    // The items the caller sends go into azuke and those it takes back into ireru. Both lists have
    // the same type, so swapping them would reverse the move without any compile error.
    request.azuke = std::move(sendItem);
    request.ireru = std::move(receiveItem);
}

void NetworkCommandBuffer::SendItemStorageExtendReq(std::string authToken) {
    // The extension request carries nothing but the token, with no amount or size beside it.
    Add<ItemStorageExtendReq>().Identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendItemPresentBoxPage(std::int32_t startIndex, std::int32_t endIndex,
                                                  SortItemPresentBoxParameter sortCategory,
                                                  std::uint16_t filterAlchemyMaterial, std::uint16_t filterWeapon,
                                                  std::uint16_t filterProtectors, std::uint16_t filterOthers) {
    auto& request = Add<ItemPresentBoxPageReq>();
    FillPage(request, startIndex, endIndex, sortCategory);
    FillMasks(request, filterAlchemyMaterial, filterWeapon, filterProtectors, filterOthers);
}

void NetworkCommandBuffer::SendItemPresentBoxPage(std::int32_t startIndex, std::int32_t endIndex,
                                                  SortItemPresentBoxParameter sortCategory,
                                                  std::vector<InventoryFilterParameter> filters) {
    auto& request = Add<ItemPresentBoxPageReq>();
    FillPage(request, startIndex, endIndex, sortCategory);
    request.inventoryFilter = std::move(filters);
}

void NetworkCommandBuffer::SendItemDresserMoveReq(std::vector<std::int64_t> itemUniqueIds) {
    // Items are named by unique id alone, without a stack count, unlike in SendItemStorageMoveReq.
    Add<ItemDresserMoveReq>().itemUniqueIds = std::move(itemUniqueIds);
}

void NetworkCommandBuffer::SendDresserDividedTransReq(std::int32_t characterId, EquipsIndex equipIndex) {
    auto& request = Add<DresserDividedTransReq>();
    request.characterId = characterId;
    request.equipIndex = equipIndex;
}

void NetworkCommandBuffer::SendReferenceDeliveryBoxReq() { Add<ReferenceDeliveryBoxReq>(); }

// Quantity is passed on as given; zero or a negative number is not filtered out here.
void NetworkCommandBuffer::SendRecieveDeliveryReq(std::int64_t boxID, std::int32_t quantity) {
    auto& request = Add<RecieveDeliveryReq>();
    request.BoxId = boxID;
    request.Quantity = quantity;
}

void NetworkCommandBuffer::SendRecieveDeliveryGachaConvert(std::int64_t boxID) {
    auto& request = Add<RecieveDeliveryReq>();
    request.BoxId = boxID;
    request.Quantity = 1;
    // This flag is what turns an ordinary receipt into a conversion. The plain receive method
    // never sets it, and the quantity is fixed at 1 here, so converting several boxes takes one
    // call per box.
    request.ConvertKariGold = true;
}

void NetworkCommandBuffer::SendGetSurpriseItemPresent() { Add<GetSurpriseItemPresentReq>(); }

void NetworkCommandBuffer::SendSetStampSorting(std::vector<SortIdParameter> sortParams) {
    auto& request = Add<SortIdReq>();
    // The operation must be set by hand after Add, because SortIdReq is created here without a
    // code, unlike the messages that take theirs as an argument.
    request.OperationBinary = SortIdOperationCode::SetStampSorting;
    request.SortParams = std::move(sortParams);
}

void NetworkCommandBuffer::SendGetStampSorting() {
    Add<SortIdReq>().OperationBinary = SortIdOperationCode::GetStampSorting;
}

void NetworkCommandBuffer::SendSetEmotionSorting(std::vector<SortIdParameter> sortParams) {
    auto& request = Add<SortIdReq>();
    // Stamp and emotion orders travel in the same SortParams field, so the operation code alone
    // says which list is being stored.
    request.OperationBinary = SortIdOperationCode::SetEmotionSorting;
    request.SortParams = std::move(sortParams);
}

void NetworkCommandBuffer::SendGetEmotionSorting() {
    Add<SortIdReq>().OperationBinary = SortIdOperationCode::GetEmotionSorting;
}

void NetworkCommandBuffer::SendSetSystemConfigData(std::vector<SystemConfigDataParameter> configDataParams) {
    auto& request = Add<SortIdReq>();
    request.OperationBinary = SortIdOperationCode::SetSystemConfigData;
    // When storing settings, the entries go out as the caller filled them; the matching get
    // request builds its own entries with just the keys.
    request.SystemConfigDataParams = std::move(configDataParams);
}

void NetworkCommandBuffer::SendGetSystemConfigData(const std::vector<SystemConfigDataType>& systemConfigDataTypes) {
    auto& request = Add<SortIdReq>();
    request.OperationBinary = SortIdOperationCode::GetSystemConfigData;
    // Creates the list before the loop, so it is present in the request even when no types were
    // asked for.
    auto& params = request.SystemConfigDataParams.emplace();
    // Adds one entry per type in the given order and sets only its key, since the values are what
    // the request asks for. Two types give two entries with their numeric keys.
    for (const SystemConfigDataType type : systemConfigDataTypes)
        params.emplace_back().configKey = static_cast<std::int32_t>(type);
}

void NetworkCommandBuffer::SendGetFreeAndPaidQuotaReq() {
    Add<SortIdReq>().OperationBinary = SortIdOperationCode::GetFreeAndPaidQuota;
}

void NetworkCommandBuffer::SendGetInventory(ItemDividedTransParameter itemDividedTransParam) {
    auto& request = Add<SortIdReq>();
    request.OperationBinary = SortIdOperationCode::GetInventory;
    // The transfer parameter says which part of the inventory is wanted; it is moved over as the
    // caller built it.
    request.ItemDividedTransParam = std::move(itemDividedTransParam);
}

void NetworkCommandBuffer::SendGetPlatformAchievement() {
    Add<SortIdReq>().OperationBinary = SortIdOperationCode::GetPlatformAchievement;
}

void NetworkCommandBuffer::SendTemporaryRewardBoxGetList(std::int32_t startIndex, std::int32_t endIndex,
                                                         SortItemPresentBoxParameter sortCategory,
                                                         std::vector<InventoryFilterParameter> inventoryFilters) {
    // Add creates the message and the helper returns its inner box, so the following lines fill
    // the box and not the outer request.
    auto& box = StartTemporaryRewardBox(Add<SortIdReq>(), TemporaryRewardBoxOperationCode::GetList);
    // Only the list operation needs a page block; receiving and counting leave RequestPage unset.
    auto& page = box.RequestPage.emplace();
    page.StartIndex = startIndex;
    page.EndIndex = endIndex;
    page.SortCategory = sortCategory;
    page.InventoryFilters = std::move(inventoryFilters);
}

void NetworkCommandBuffer::SendTemporaryRewardBoxReceive(std::vector<std::int32_t> requestIds) {
    auto& box = StartTemporaryRewardBox(Add<SortIdReq>(), TemporaryRewardBoxOperationCode::Receive);
    // Names the rewards to receive by id; an empty list is still sent as a request.
    box.RequestIds = std::move(requestIds);
}

void NetworkCommandBuffer::SendTemporaryRewardBoxGetNumber() {
    // The returned box is ignored on purpose, as the operation code is all that a count request
    // needs.
    StartTemporaryRewardBox(Add<SortIdReq>(), TemporaryRewardBoxOperationCode::GetNumber);
}

} // namespace game
