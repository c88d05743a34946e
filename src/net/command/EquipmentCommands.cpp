/*
 * Turns equipment, jewel, job weapon and crafting actions into request messages placed in the
 * command buffer. Most methods call Add, which creates the message and returns a reference to it,
 * and then fill its fields in place, so a message is complete only when the method returns. The
 * four equip change methods instead build a unique_ptr through MakeEquipRequest and hand it over
 * with AddPacket, because the concrete type depends on the negotiated network version. Version
 * checks against GameConfigData also decide whether some newer fields are written. No method
 * validates its arguments or waits for an answer.
 */
#include "core/const/NetworkVersionConstant.h"
#include "data/master/equip/MasterEquipAwakenData.h"
#include "data/player/GameConfigData.h"
#include "data/player/item/EquipData.h"
#include "data/player/item/UniqueItemData.h"
#include "net/NetworkCommandBuffer.h"
#include "net/message/activity/JobMessages.h"
#include "net/message/item/BuildUpMessages.h"
#include "net/message/item/ComposeMessages.h"
#include "net/message/item/EquipMessages.h"
#include "net/message/item/EquipTemplateMessages.h"
#include "net/message/item/RuneMessages.h"
#include "net/message/item/SmithingMessages.h"

namespace game {
namespace {

// Since protocol version 43, servers expect Request2, which contains the authentication token.
template <class Request, class Request2, class Base = EquipReq>
std::unique_ptr<Base> MakeEquipRequest(std::string authToken, const GameConfigData& gameConfigData) {
    // On this branch the token is dropped, because Request has no use for it. Request must convert
    // to Base, as callers see only the Base pointer.
    if (!gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::JobChangeAnywhereVer))
        return std::make_unique<Request>();
    // The pointer keeps the concrete type until the return, since Identifier is reached through
    // Request2 and not through Base. The return then converts it to unique_ptr<Base>, so Request2
    // must derive from Base, and Base needs a virtual destructor for the later delete.
    auto request = std::make_unique<Request2>();
    request->Identifier = std::move(authToken);
    return request;
}

// Fills the fields shared by the main, sub and avatar requests, working on the EquipReq base so
// that it need not know which version's type was chosen. Ownership passes in and back out, which
// lets the call sit directly inside AddPacket. The item ids are copied, leaving the caller's
// EquipData untouched.
std::unique_ptr<EquipReq> WithEquipment(std::unique_ptr<EquipReq> request, std::int32_t characterId,
                                        const EquipData& equip) {
    request->characterId = characterId;
    request->itemUniqueIds = equip.itemUniqueIds;
    return request;
}

// Writes the two fields common to the template operations. Both values are narrowed to one byte,
// so a position must lie in 0 to 255: 3 stays 3, while 256 would arrive as 0 and -1 as 255.
void FillTemplate(EquipTemplateReq& request, std::int32_t position, EquipTemplateType templateType) {
    request.TemplatePosition = static_cast<std::uint8_t>(position);
    request.TemplateType = static_cast<std::uint8_t>(templateType);
}

} // namespace

// Sends the main equipment of one character. The whole id list from equip goes out, not just the
// slots that changed, and MakeEquipRequest picks between the two message types and places the
// token when the newer one is used.
void NetworkCommandBuffer::SendChangeEquip(std::int32_t targetCharacterId, const EquipData& equip,
                                           std::string authToken, const GameConfigData& gameConfigData) {
    auto request = MakeEquipRequest<EquipMainReq, EquipMainReq2>(std::move(authToken), gameConfigData);
    AddPacket(WithEquipment(std::move(request), targetCharacterId, equip));
}

// Same path as SendChangeEquip, but the pair of message types marks the list as sub equipment. The
// EquipData itself carries no such mark here, so passing the right set is up to the caller.
void NetworkCommandBuffer::SendChangeSubEquip(std::int32_t targetCharacterId, const EquipData& equip,
                                              std::string authToken, const GameConfigData& gameConfigData) {
    auto request = MakeEquipRequest<EquipSubReq, EquipSubReq2>(std::move(authToken), gameConfigData);
    AddPacket(WithEquipment(std::move(request), targetCharacterId, equip));
}

// Avatar counterpart of SendChangeEquip; again only the message type tells the sets apart.
void NetworkCommandBuffer::SendChangeAvatarEquip(std::int32_t targetCharacterId, const EquipData& equip,
                                                 std::string authToken, const GameConfigData& gameConfigData) {
    auto request = MakeEquipRequest<EquipAvatarReq, EquipAvatarReq2>(std::move(authToken), gameConfigData);
    AddPacket(WithEquipment(std::move(request), targetCharacterId, equip));
}

// Sends main, sub and avatar equipment in a single message, so the three sets travel together
// instead of as three separate requests.
void NetworkCommandBuffer::SendChangeEquipAll(std::int32_t targetCharacterId, const EquipData& mainEquip,
                                              const EquipData& subEquip, const EquipData& avatarEquip,
                                              std::string authToken, const GameConfigData& gameConfigData) {
    // EquipAllReq is given as Base in place of the default EquipReq because this message has three
    // id lists of its own. That is also why WithEquipment is not used and the fields are filled
    // here.
    auto request = MakeEquipRequest<EquipAllReq, EquipAllReq2, EquipAllReq>(std::move(authToken), gameConfigData);
    request->CharacterId = targetCharacterId;
    request->MainEquipUniquItemIds = mainEquip.itemUniqueIds;
    request->SubEquipUniquItemIds = subEquip.itemUniqueIds;
    request->AvatarEquipUniquItemIds = avatarEquip.itemUniqueIds;
    AddPacket(std::move(request));
}

// Sends the customization of one item. The message holds a list, but a single entry is appended
// per call, so customizing two items takes two messages.
void NetworkCommandBuffer::SendCustomize(const UniqueItemData& item) {
    // The reference points into the list inside the buffered message, so the writes below change
    // what will be sent. It stays valid because nothing more is appended to that list.
    auto& custom = Add<CustomizeReq>().customData.emplace_back();
    custom.ItemUniqueId = item.uniqueId;
    custom.BaseData = item.ToCustomBasePacket();
}

// Asks for the summaries of one template type. No particular template is meant, so the position is
// fixed at 0.
void NetworkCommandBuffer::SendEquipTemplateList(EquipTemplateType templateType) {
    FillTemplate(Add<EquipTemplateReq>(EquipTemplateOperationCode::GetTemplateSummaryList), 0, templateType);
}

// Sends ExecuteTemplate for one position, together with the source in saveSource. It differs from
// SendApplyEquipTemplate in its operation code and in leaving JobId unset.
void NetworkCommandBuffer::SendEquipTemplate(std::int32_t position, EquipTemplateSaveSource saveSource,
                                             EquipTemplateType templateType) {
    auto& request = Add<EquipTemplateReq>(EquipTemplateOperationCode::ExecuteTemplate);
    FillTemplate(request, position, templateType);
    request.SaveFrom = saveSource;
}

// Sends ApplyTemplate, which also carries the job id; the other template operations leave that
// field as constructed.
void NetworkCommandBuffer::SendApplyEquipTemplate(std::int32_t position, EquipTemplateSaveSource saveSource,
                                                  EquipTemplateType templateType, std::int32_t jobId) {
    auto& request = Add<EquipTemplateReq>(EquipTemplateOperationCode::ApplyTemplate);
    FillTemplate(request, position, templateType);
    request.SaveFrom = saveSource;
    request.JobId = jobId;
}

// Stores a template under a name. Both the position and the save source are needed: one says where
// the template goes, the other where its content is taken from.
void NetworkCommandBuffer::SendSaveEquipTemplate(std::int32_t position, std::string name,
                                                 EquipTemplateSaveSource saveSource, EquipTemplateType templateType) {
    auto& request = Add<EquipTemplateReq>(EquipTemplateOperationCode::SaveTemplate);
    FillTemplate(request, position, templateType);
    request.TemplateName = std::move(name);
    request.SaveFrom = saveSource;
}

void NetworkCommandBuffer::SendDeleteEquipTemplate(std::int32_t position, EquipTemplateType templateType) {
    FillTemplate(Add<EquipTemplateReq>(EquipTemplateOperationCode::DeleteTemplate), position, templateType);
}

// FillTemplate writes the current position and the new one is added afterwards. Both are cut to a
// byte, so the 0 to 255 range applies to newPosition as well.
void NetworkCommandBuffer::SendMoveEquipTemplate(std::int32_t position, std::int32_t newPosition,
                                                 EquipTemplateType templateType) {
    auto& request = Add<EquipTemplateReq>(EquipTemplateOperationCode::UpdatePosition);
    FillTemplate(request, position, templateType);
    request.TemplateNewPosition = static_cast<std::uint8_t>(newPosition);
}

// Changes only the name; SaveFrom is left unset, unlike in SendSaveEquipTemplate, which also sends
// a name.
void NetworkCommandBuffer::SendRenameEquipTemplate(std::int32_t position, std::string name,
                                                   EquipTemplateType templateType) {
    auto& request = Add<EquipTemplateReq>(EquipTemplateOperationCode::UpdateName);
    FillTemplate(request, position, templateType);
    request.TemplateName = std::move(name);
}

// Names the materials by unique id alone, without amounts. It shares BuildUpReq with
// SendBuildUpWithStack but fills materialIds and leaves buildUpMaterialItems as constructed.
void NetworkCommandBuffer::SendBuildUp(std::int64_t equipIndex, std::vector<std::int64_t> useItemUId) {
    auto& request = Add<BuildUpReq>();
    request.selectId = equipIndex;
    request.materialIds = std::move(useItemUId);
}

// Variant for materials that need a stack count next to their id. Only buildUpMaterialItems is
// filled, so one message never mixes the two material lists.
void NetworkCommandBuffer::SendBuildUpWithStack(std::int64_t uniqueId,
                                                std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<BuildUpReq>();
    request.selectId = uniqueId;
    request.buildUpMaterialItems = std::move(costItems);
}

// Takes exactly one material, unlike the build up requests, which take a list.
void NetworkCommandBuffer::SendEquipLevelLimitBreak(std::int64_t equipIndex, std::int64_t useItemUId) {
    auto& request = Add<EquipLevelLimitBreakReq>();
    request.selectUId = equipIndex;
    request.materialUId = useItemUId;
}

void NetworkCommandBuffer::SendEquipAwaken(std::int64_t targetItemUniqueId, EquipAwakenVariationType variationType,
                                           std::int32_t awakenId, std::vector<ItemUniqueIdWithStackParameter> costItems,
                                           const GameConfigData& gameConfigData) {
    auto& request = Add<EquipAwakenReq>();
    request.TargetItemUniqueId = targetItemUniqueId;
    request.AwakenId = awakenId;
    request.CostItems = std::move(costItems);
    // If this check fails, variationType is ignored and the field keeps its initial value, while
    // the target, awaken id and costs are sent either way.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::EquipAwakenDerivationVer))
        request.VariationType = static_cast<std::uint8_t>(variationType);
}

// Sends a paid change to one ability of a weapon. The ability is addressed by its index, and the
// single cost item is wrapped into a one-element list because the message accepts several.
void NetworkCommandBuffer::SendEquipRecycleAbilityCustomReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                                            const ItemUniqueIdWithStackParameter& costItem) {
    auto& request = Add<EquipRecycleReq>(EquipRecycleOperationCode::AbilityCustom);
    // TargetWeapon is empty until emplace creates it. Only the unique id is set, which is enough
    // to point at the weapon.
    request.TargetWeapon.emplace().uniqueId = uniqueId;
    request.AbilityIndex = abilityIndex;
    request.CostItems = {costItem};
}

void NetworkCommandBuffer::SendEquipRecycleOverlimitReq(std::int64_t uniqueId,
                                                        const ItemUniqueIdWithStackParameter& costItem) {
    auto& request = Add<EquipRecycleReq>(EquipRecycleOperationCode::Overlimit);
    request.TargetWeapon.emplace().uniqueId = uniqueId;
    request.CostItems = {costItem};
}

// Has no target weapon: the items to convert are themselves sent in CostItems, the field that
// holds the payment in the other recycle operations.
void NetworkCommandBuffer::SendEquipRecycleConvertReq(std::vector<ItemUniqueIdWithStackParameter> convertItems) {
    Add<EquipRecycleReq>(EquipRecycleOperationCode::Convert).CostItems = std::move(convertItems);
}

// First step of a reselection and the one that carries the cost.
// SendEquipRecycleReselectionConfirmReq follows with the chosen ability and should name the same
// weapon and index.
void NetworkCommandBuffer::SendEquipRecycleReselectionStartReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                                               const ItemUniqueIdWithStackParameter& costItem) {
    auto& request = Add<EquipRecycleReq>(EquipRecycleOperationCode::ReselectionStart);
    request.TargetWeapon.emplace().uniqueId = uniqueId;
    request.AbilityIndex = abilityIndex;
    request.CostItems = {costItem};
}

void NetworkCommandBuffer::SendEquipRecycleReselectionConfirmReq(std::int64_t uniqueId, std::int32_t abilityIndex,
                                                                 std::int32_t abilityEffectId) {
    auto& request = Add<EquipRecycleReq>(EquipRecycleOperationCode::ReselectionConfirm);
    auto& weapon = request.TargetWeapon.emplace();
    weapon.uniqueId = uniqueId;
    // The ability list is optional too, so emplace(1) creates it with one blank element and [0]
    // fills that element. Indexing without the emplace would read a list that does not exist.
    weapon.abilities.emplace(1)[0].abilityId = abilityEffectId;
    request.AbilityIndex = abilityIndex;
}

void NetworkCommandBuffer::SendOpenJewelAttachment(std::int64_t equipUID, std::int64_t toolUID,
                                                   std::int32_t targetSlotNum) {
    auto& request = Add<OpenJewelAttachmentReq>();
    request.EquipUID = equipUID;
    request.ToolUID = toolUID;
    request.TargetSlotNum = targetSlotNum;
}

void NetworkCommandBuffer::SendSetJewel(std::int64_t equipUID, std::int64_t jewelUID, std::int32_t targetSlotNum) {
    auto& request = Add<SetJewelReq>();
    request.EquipUID = equipUID;
    request.JewelUID = jewelUID;
    request.TargetSlotNum = targetSlotNum;
}

// Refines one jewel with one kind of material. Quantity is written only when the version check
// passes; otherwise the argument has no effect and the field keeps its initial value.
void NetworkCommandBuffer::SendRefiningJewel(std::int64_t baseJewelUID, std::int64_t materialUID, std::int32_t quantity,
                                             const GameConfigData& gameConfigData) {
    auto& request = Add<RefiningJewelReq>();
    request.BaseJewelUID = baseJewelUID;
    request.MaterialUID = materialUID;
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::RefiningJewelSelectQuantityVer))
        request.Quantity = quantity;
}

// Sends the request with no item or level chosen, leaving both fields as constructed. The overload
// below fills them to ask about one item at one level.
void NetworkCommandBuffer::SendRefiningJewelSuccessRate() { Add<RefiningJewelSuccessRateReq>(); }

void NetworkCommandBuffer::SendRefiningJewelSuccessRate(std::int32_t itemId, std::int32_t level) {
    auto& request = Add<RefiningJewelSuccessRateReq>();
    request.ItemMstId = itemId;
    request.Level = level;
}

// Builds on an existing weapon, named by unique id. The ability group travels inside the weapon's
// one-element ability list, not as a field of the request.
void NetworkCommandBuffer::SendJobWeaponBuild(std::int64_t uniqueId, std::int32_t abilityGroupId,
                                              std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<JobWeaponReq>(JobWeaponOperationCode::Build);
    auto& weapon = request.TargetWeapon.emplace();
    weapon.uniqueId = uniqueId;
    weapon.abilities.emplace(1)[0].abilityGroupId = abilityGroupId;
    request.CostItems = std::move(costItems);
}

// Identifies the weapon by master id, in contrast to the other job weapon operations, which name
// an owned item by its unique id.
void NetworkCommandBuffer::SendJobWeaponReceive(std::int32_t itemMstId) {
    Add<JobWeaponReq>(JobWeaponOperationCode::Receive).ItemMstId = itemMstId;
}

void NetworkCommandBuffer::SendJobWeaponDiscard(std::int64_t uniqueId,
                                                std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<JobWeaponReq>(JobWeaponOperationCode::Discard);
    request.TargetWeapon.emplace().uniqueId = uniqueId;
    request.CostItems = std::move(costItems);
}

// Opens a reselection for the ability at abilityIndex and pays for it. The group id goes into the
// weapon's ability list, while the index is a field of the request itself.
void NetworkCommandBuffer::SendJobWeaponReSelectionStart(std::int64_t uniqueId, std::int32_t abilityIndex,
                                                         std::int32_t abilityGroupId,
                                                         std::vector<ItemUniqueIdWithStackParameter> costItems) {
    auto& request = Add<JobWeaponReq>(JobWeaponOperationCode::ReSelectionStart);
    auto& weapon = request.TargetWeapon.emplace();
    weapon.uniqueId = uniqueId;
    weapon.abilities.emplace(1)[0].abilityGroupId = abilityGroupId;
    request.AbilityIndex = abilityIndex;
    request.CostItems = std::move(costItems);
}

// Closes the reselection. The ability entry now holds the chosen effect instead of a group, and no
// costs are sent because they belong to the start request.
void NetworkCommandBuffer::SendJobWeaponReSelectionConfirm(std::int64_t uniqueId, std::int32_t abilityEffectId,
                                                           std::int32_t abilityIndex) {
    auto& request = Add<JobWeaponReq>(JobWeaponOperationCode::ReSelectionAbilityConfirm);
    auto& weapon = request.TargetWeapon.emplace();
    weapon.uniqueId = uniqueId;
    weapon.abilities.emplace(1)[0].abilityEffectId = abilityEffectId;
    request.AbilityIndex = abilityIndex;
}

void NetworkCommandBuffer::SendComposeList() { Add<ComposeListReq>(); }

void NetworkCommandBuffer::SendRecipeList() { Add<RecipeListReq>(); }

void NetworkCommandBuffer::SendRecipe(std::int32_t recipeId) { Add<RecipeReq>().recipeId = recipeId; }

// Starts crafting in one slot, with three possible outcomes. For a composeCount of 5, the oldest
// versions get recipe and slot only, the middle range adds the token, and the newest also gets a
// stack of 5.
void NetworkCommandBuffer::SendComposeStart(std::int32_t recipeId, std::int32_t slotIndex, std::int32_t composeCount,
                                            std::string authToken, const GameConfigData& gameConfigData) {
    // The two message types are filled separately, so a field added to both must be written in
    // both branches. Here the token and composeCount are dropped.
    if (!gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::JobChangeAnywhereVer)) {
        auto& request = Add<ComposeStartReq>();
        request.recipeId = recipeId;
        request.slotIndex = slotIndex;
        return;
    }
    auto& request = Add<ComposeStartReq2>();
    request.recipeId = recipeId;
    request.slotIndex = slotIndex;
    request.Identifier = std::move(authToken);
    // Reached only once the first check has passed, so the count can never accompany the old
    // message type. Without the emplace the parameter block stays absent, which differs from
    // sending a count of 0.
    if (gameConfigData.IsNetworkVersionLater(NetworkVersionConstant::SendComposeMultiplesItemEfficientVer))
        request.ComposeStartParam.emplace().stack = composeCount;
}

void NetworkCommandBuffer::SendComposeCancel(std::int32_t slotIndex) { Add<ComposeCancelReq>().slotIndex = slotIndex; }

} // namespace game
