/*
 * Queues requests for rides, runes, trophies and the partner. Rides, runes and trophies each use
 * one message type for a whole family of actions, with an operation code passed to Add that tells
 * them apart and decides which fields matter. Each method fills just the fields its action needs
 * and leaves the others as constructed. Partner actions have separate message types instead and
 * need no code. No network version is checked here.
 */
#include "data/player/PartnerActionUserData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/FieldServiceMessages.h"
#include "net/message/activity/RideMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/social/FriendMessages.h"
#include "net/message/social/PartnerMessages.h"

namespace game {

// Needs no ride id, because it asks for the list that the other ride requests pick from.
void NetworkCommandBuffer::SendCharacterRideListReq() {
    Add<CharacterRideReq>(CharacterRideOperationCode::GetCharacterList);
}

void NetworkCommandBuffer::SendCharacterRideStart(std::int32_t rideMasterId) {
    Add<CharacterRideReq>(CharacterRideOperationCode::StartRiding).RideCharacter = rideMasterId;
}

// Carries the same data as SendCharacterRideStart. Making a ride active and starting to ride are
// told apart by the operation code alone.
void NetworkCommandBuffer::SendCharacterRideActive(std::int32_t rideMasterId) {
    Add<CharacterRideReq>(CharacterRideOperationCode::SetActive).RideCharacter = rideMasterId;
}

// Unlocks a ride by spending one item. The item goes into the same optional list that
// SendCharacterRideLimitBreak fills with several ids.
void NetworkCommandBuffer::SendCharacterRideOpen(std::int32_t rideMasterId, std::int64_t itemUniqueId) {
    auto& request = Add<CharacterRideReq>(CharacterRideOperationCode::OpenRideCharacter);
    request.RideCharacter = rideMasterId;
    // The inner braces matter: emplace({7}) makes a list holding the id 7, whereas emplace(7)
    // would make a list of seven zeros.
    request.ItemUniqueId.emplace({itemUniqueId});
}

// Takes a whole list of items. An empty vector still leaves the field present with no entries,
// which is not the same as leaving it unset.
void NetworkCommandBuffer::SendCharacterRideLimitBreak(std::int32_t rideMasterId,
                                                       std::vector<std::int64_t> itemUniqueIds) {
    auto& request = Add<CharacterRideReq>(CharacterRideOperationCode::LimitBreak);
    request.RideCharacter = rideMasterId;
    request.ItemUniqueId = std::move(itemUniqueIds);
}

// Unlocks one look of a ride, so it needs the ride, the look and the item to spend.
// SendCharacterRideLookChange later switches to a look and costs no item.
void NetworkCommandBuffer::SendCharacterRideLookOpen(std::int32_t rideMasterId, std::int32_t avatarLookId,
                                                     std::int64_t itemUniqueId) {
    auto& request = Add<CharacterRideReq>(CharacterRideOperationCode::OpenLookRideCharacter);
    request.RideCharacter = rideMasterId;
    request.RideCharacterLookId = avatarLookId;
    request.ItemUniqueId.emplace({itemUniqueId});
}

void NetworkCommandBuffer::SendCharacterRideLookChange(std::int32_t rideMasterId, std::int32_t avatarLookId) {
    auto& request = Add<CharacterRideReq>(CharacterRideOperationCode::SetLookRideCharacter);
    request.RideCharacter = rideMasterId;
    request.RideCharacterLookId = avatarLookId;
}

// The item is optional here, but the list is created in either case. Without a value an empty list
// is sent, and with 7 the list is [7]; the field is never absent.
void NetworkCommandBuffer::SendCharacterRideGetHarvestReq(std::optional<std::int64_t> itemUniqueId) {
    auto& items = Add<CharacterRideReq>(CharacterRideOperationCode::GetHarvestItem).ItemUniqueId.emplace();
    if (itemUniqueId)
        items.push_back(*itemUniqueId);
}

void NetworkCommandBuffer::SendRuneGetRuneListReq() { Add<RuneReq>(RuneOperationCode::GetRuneList); }

void NetworkCommandBuffer::SendRuneUsableRuneMenuReq() { Add<RuneReq>(RuneOperationCode::UseRune); }

// Opens a rune by paying with stacks of items. SendRuneLimitBreakReq fills the same fields, so the
// operation code decides what the payment is for.
void NetworkCommandBuffer::SendRuneOpenRuneReq(std::int32_t runeId,
                                               std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<RuneReq>(RuneOperationCode::OpenRune);
    request.RuneId = runeId;
    request.CostItems = std::move(costItems);
}

// Both ids are needed, since the rune is bound to a particular character.
// SendRuneRemoveEquipRuneReq sends the same pair to undo it.
void NetworkCommandBuffer::SendRuneEquipRuneReq(std::int32_t runeId, std::int32_t characterId) {
    auto& request = Add<RuneReq>(RuneOperationCode::EquipRune);
    request.RuneId = runeId;
    request.CharacterId = characterId;
}

void NetworkCommandBuffer::SendRuneRemoveEquipRuneReq(std::int32_t runeId, std::int32_t characterId) {
    auto& request = Add<RuneReq>(RuneOperationCode::RemoveEquipRune);
    request.RuneId = runeId;
    request.CharacterId = characterId;
}

void NetworkCommandBuffer::SendRuneLimitBreakReq(std::int32_t runeId,
                                                 std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<RuneReq>(RuneOperationCode::LimitBreak);
    request.RuneId = runeId;
    request.CostItems = std::move(costItems);
}

void NetworkCommandBuffer::SendTrophyListReq() { Add<TrophyReq>(TrophyOperationCode::RequestTrophyList); }

// Assigns a trophy to one character, so the id of that character is sent along with the trophy.
void NetworkCommandBuffer::SendTrophySet(std::int32_t characterId, std::int32_t trophyId) {
    auto& request = Add<TrophyReq>(TrophyOperationCode::SetTrophyId);
    request.TargetCharacterId = characterId;
    request.TrophyId = trophyId;
}

void NetworkCommandBuffer::SendPartnerBuildState() { Add<PartnerBuildStateReq>(); }

// Accepts several cost entries at once, while SendPartnerBuildUpLimitBreak takes exactly one and
// stores it as a single value, not as a list.
void NetworkCommandBuffer::SendPartnerBuildUp(std::vector<PartnerBuildUpCostParameter> selectItem) {
    Add<PartnerBuildUpReq>().costItems = std::move(selectItem);
}

void NetworkCommandBuffer::SendPartnerBuildUpLimitBreak(const PartnerBuildUpCostParameter& selectItem) {
    Add<PartnerBuildUpLimitBreakReq>().costItem = selectItem;
}

void NetworkCommandBuffer::SendPartnerBuildReset() { Add<PartnerBuildResetReq>(); }

void NetworkCommandBuffer::SendPartnerPresent(std::vector<ItemUniqueIdWithStackParameter> items) {
    Add<PartnerPresentReq>().PresentItems = std::move(items);
}

// Builds a complete request from data and assigns it over the one Add has just created. The
// assignment replaces the whole object, so any field set between the two steps would be lost.
void NetworkCommandBuffer::SendUpdatePartnerActionReq(const PartnerActionUserData& data) {
    Add<PartnerActionsReq>() = PartnerActionsReq(data);
}

// Sends the tally id together with whether this is the first answer. The caller has to know that,
// as no earlier answers are remembered here.
void NetworkCommandBuffer::SendUpdatePartnerActionBigdataReq(std::int32_t tallyId, bool isFirstAnswer) {
    auto& request = Add<PartnerActionsBigDataReq>();
    request.tallyId = tallyId;
    request.isFirstAnswer = isFirstAnswer;
}

void NetworkCommandBuffer::SendFriendAttract(std::int32_t partnerID) { Add<FriendAttractReq>().PartnerId = partnerID; }

} // namespace game
