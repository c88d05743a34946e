/*
 * Defines the packet keys for fishing records, the home point, coupons, unlocked content and
 * advertising banners. Requests that carry no data return an empty table, so their request code
 * alone tells them apart.
 */
#include "net/message/activity/CollectionMessages.h"

namespace game {

PacketMembers FishingListReq::GetMembers() const { return {}; }
// Request and event tables need not match: InGameAdvertisingReq has its operation under 0 and the
// banner ID under 1, while InGameAdvertisingEvent has the banner IDs under 0 and the operation
// under 1.
PACKET_MEMBERS(FishingDiaryParam, {0, &Self::MstFishID}, {1, &Self::MaxSize}, {2, &Self::MinSize},
               {3, &Self::FishingCounter})
PACKET_MEMBERS(FishingListEvent, {0, &Self::fishingList})
PACKET_MEMBERS(FishingDiaryInfoEvent, {0, &Self::category, PacketType::ByteInt}, {1, &Self::FishID}, {2, &Self::Size},
               {3, &Self::Operation, PacketType::ByteInt}, {4, &Self::Result, PacketType::ByteInt})
PACKET_MEMBERS(HomePointInfoEvent, {0, &Self::MapId}, {1, &Self::Position}, {2, &Self::RotateY})
PACKET_MEMBERS(CouponAllGetEvent, {238, &Self::freeRevive}, {0, &Self::likeRemainCount})
PACKET_MEMBERS(CollectedStampEvent, {0, &Self::StampIdList}, {1, &Self::FrontHairIdList}, {2, &Self::BackHairIdList},
               {3, &Self::AddHairIdList}, {4, &Self::HairIdList}, {5, &Self::FaceIdList}, {6, &Self::EmotionIdList},
               {7, &Self::JukeboxIdList})
PACKET_MEMBERS(InGameAdvertisingReq, {0, &Self::Operation, PacketType::ByteInt}, {1, &Self::MstAdvertisingId})
PACKET_MEMBERS(InGameAdvertisingEvent, {0, &Self::MstAdvertisingIds}, {1, &Self::Operation, PacketType::ByteInt})
PacketMembers GetSurpriseItemPresentReq::GetMembers() const { return {}; }

} // namespace game
