/*
 * Maps the members of the warehouse packets to their keys. The list of ItemPageReq serves both the
 * warehouse and the present box page requests, which inherit it and differ in their request code,
 * so changing a key here changes both.
 */
#include "net/message/item/ItemStorageMessages.h"

namespace game {

// The list is empty because this request has no members; its request code says everything.
PacketMembers ItemStorageNumReq::GetMembers() const { return {}; }
PACKET_MEMBERS(ItemStorageNumEvent, {0, &Self::NowStorageNum}, {1, &Self::MaxStorageNum}, {2, &Self::MaxFreeStorageNum},
               {3, &Self::MaxPaidStorageNum}, {4, &Self::PaidStorageLimit}, {5, &Self::ResultBinary})
PACKET_MEMBERS(ItemPageReq, {0, &Self::startIndex}, {1, &Self::endIndex}, {2, &Self::sortCategory, PacketType::ByteInt},
               {3, &Self::filterAlchemyMaterial}, {4, &Self::filterWeapon}, {5, &Self::filterProtectors},
               {6, &Self::filterOthers}, {7, &Self::inventoryFilter})
PACKET_MEMBERS(ItemStorageListPageEvent, {0, &Self::ItemData}, {1, &Self::FilterdStorageNum}, {2, &Self::ResultBinary})
PACKET_MEMBERS(ItemStorageMoveReq, {0, &Self::azuke}, {1, &Self::ireru})
PACKET_MEMBERS(ItemStorageMoveEvent, {0, &Self::result})
PACKET_MEMBERS(ItemStorageExtendReq, {200, &Self::Identifier})
PACKET_MEMBERS(ItemStorageExtendEvent, {0, &Self::Result}, {2, &Self::StorageMax}, {46, &Self::AfterGem})

} // namespace game
