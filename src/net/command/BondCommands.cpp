#include "net/NetworkCommandBuffer.h"
#include "net/message/bond/BondContributionMessages.h"
#include "net/message/bond/BondHideoutMessages.h"
#include "net/message/bond/BondMessages.h"
#include "net/message/bond/BondRecruitmentMessages.h"

namespace game {

void NetworkCommandBuffer::SendBondMyList() { Add<BondMyListReq>(); }

void NetworkCommandBuffer::SendBondCreate(std::string bondName) { Add<BondCreateReq>().bondName = std::move(bondName); }

void NetworkCommandBuffer::SendBondChangeActive(std::int32_t bondID) { Add<BondChangeActiveReq>().BondID = bondID; }

void NetworkCommandBuffer::SendBondDetail(std::int32_t bondID) { Add<BondDetailReq>().BondID = bondID; }

void NetworkCommandBuffer::SendBondInvite(std::int32_t targetID, std::int32_t bondID) {
    auto& request = Add<BondInviteReq>();
    request.TargetID = targetID;
    request.BondID = bondID;
}

void NetworkCommandBuffer::SendBondConfirm(std::int32_t bondID, bool joinFlag) {
    auto& request = Add<BondConfirmReq>();
    request.BondID = bondID;
    request.JoinFlag = joinFlag;
}

void NetworkCommandBuffer::SendBondExpulsion(std::int32_t targetID, std::int32_t bondID) {
    auto& request = Add<BondExpulsionReq>();
    request.TargetID = targetID;
    request.BondID = bondID;
}

void NetworkCommandBuffer::SendBondLeave(std::int32_t bondID) { Add<BondLeaveReq>().BondID = bondID; }

void NetworkCommandBuffer::SendBondModifyRole(std::int32_t targetID, std::int32_t bondID) {
    auto& request = Add<BondModifyRoleReq>();
    request.TargetID = targetID;
    request.BondID = bondID;
}

void NetworkCommandBuffer::SendBondPermissionChange(std::int32_t bondMemberId, std::int32_t bondID,
                                                    BondPermissionType permissionType, bool hasPermission) {
    auto& request = Add<BondModifyRoleReq>();
    request.TargetID = bondMemberId;
    request.BondID = bondID;
    auto& permission = request.TargetPermissions.emplace(1)[0];
    permission.Type = permissionType;
    permission.HasPermission = hasPermission;
}

void NetworkCommandBuffer::SendBondChat(std::int32_t bondId, std::string message) {
    auto& request = Add<BondTalkReq>();
    request.BondId = bondId;
    request.Message = std::move(message);
}

void NetworkCommandBuffer::SendBondNoteMessagePostReq(std::int32_t bondId, std::string text) {
    auto& request = Add<BondNoteMessagePostReq>();
    request.bondId = bondId;
    request.Text = std::move(text);
}

void NetworkCommandBuffer::SendBondNoteMessageListReq(std::int32_t bondId) {
    Add<BondNoteMessageListReq>().NoticeBoardID = bondId;
}

void NetworkCommandBuffer::SendBondRecruitmentReference() { Add<BondRecruitmentReferenceReq>(); }

void NetworkCommandBuffer::SendBondRecruitment(std::int32_t bondId, BondRecruitmentType reqType, std::string message) {
    auto& request = Add<BondRecruitmentReq>();
    request.BondId = bondId;
    request.ReqType = reqType;
    request.Message = std::move(message);
}

void NetworkCommandBuffer::SendBondApplication(std::int32_t bondId, std::string message) {
    auto& request = Add<BondApplicationReq>();
    request.BondId = bondId;
    request.Message = std::move(message);
}

void NetworkCommandBuffer::SendBondApplicationReference(std::int32_t bondId) {
    Add<BondApplicationReferenceReq>().BondId = bondId;
}

void NetworkCommandBuffer::SendBondApplicationApproval(std::int32_t bondId, std::int32_t characterId, bool isApproval) {
    auto& request = Add<BondApplicationApprovalReq>();
    request.BondId = bondId;
    request.CharacterId = characterId;
    request.isApproval = isApproval;
}

void NetworkCommandBuffer::SendAutoBondApplication() { Add<AutoBondApplicationReq>(); }

void NetworkCommandBuffer::SendAutoBondModeChange(std::int32_t bondId, AutoBondModeChangeType changeType) {
    auto& request = Add<AutoBondModeChangeReq>();
    request.BondId = bondId;
    request.ChangeType = changeType;
}

void NetworkCommandBuffer::SendBondContributionReq(std::int32_t bondId) {
    Add<BondContributionInfoReq>().bondID = bondId;
}

void NetworkCommandBuffer::SendBondLevelUpReq(std::int32_t zell) { Add<BondContributionReq>().zell = zell; }

void NetworkCommandBuffer::SendBondDonationPoint(std::vector<ItemUniqueIdWithStackParameter> targetItem) {
    Add<BondDonationPointReq>().targetItem = std::move(targetItem);
}

void NetworkCommandBuffer::SendBondBuffList() { Add<BondBuffListReq>(); }

void NetworkCommandBuffer::SendTryBuyBondExtend(std::string authToken) {
    Add<BondExtendReq>().identifier = std::move(authToken);
}

void NetworkCommandBuffer::SendBondHideoutGetSupport() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetSupportList);
}

void NetworkCommandBuffer::SendBondHideoutGetSoloSupport() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetSoloSupportList);
}

void NetworkCommandBuffer::SendBondHideoutSetSupport(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::SetSupport).TargetParams = std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutSetSoloSupport(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::SetSoloSupport).TargetParams = std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutGetMissionList() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetBondMissionList);
}

void NetworkCommandBuffer::SendBondHideoutRewardMission(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::RewardBondMission).TargetParams = std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutGetSoloMissionList() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetSoloBondMission);
}

void NetworkCommandBuffer::SendBondHideoutRewardSoloMission(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::RewardSoloBondMission).TargetParams = std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutGetExchangeShopList() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetBondHideoutExchangeShopList);
}

void NetworkCommandBuffer::SendBondHideoutGetSoloExchangeShopList() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetBondHideoutSoloExchangeShopList);
}

void NetworkCommandBuffer::SendBondHideoutUseExchangeShop(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::UseBondHideoutExchangeShop).TargetParams = std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutUseSoloExchangeShop(std::vector<MstIdWithStackParameter> targetParams) {
    Add<BondHideoutReq>(BondHideoutOperationCode::UseBondHideoutSoloExchangeShop).TargetParams =
        std::move(targetParams);
}

void NetworkCommandBuffer::SendBondHideoutGetFurnitureList() {
    Add<BondHideoutReq>(BondHideoutOperationCode::GetFurnitureList);
}

void NetworkCommandBuffer::SendBondHideoutCreateFurnitureCost(std::int32_t furnitureId, std::int32_t itemId,
                                                              std::int32_t stack) {
    std::vector<MstIdWithStackParameter> targets(2);
    targets[0].MstId = furnitureId;
    targets[1].MstId = itemId;
    targets[1].Stack = stack;
    Add<BondHideoutReq>(BondHideoutOperationCode::CreateFurnitureCost).TargetParams = std::move(targets);
}

void NetworkCommandBuffer::SendBondHideoutCreateHideoutFurniture(std::int32_t furnitureId) {
    std::vector<MstIdWithStackParameter> targets(1);
    targets[0].MstId = furnitureId;
    Add<BondHideoutReq>(BondHideoutOperationCode::CreateHideoutFurniture).TargetParams = std::move(targets);
}

void NetworkCommandBuffer::SendBondHideoutStartHideoutRemodel() {
    Add<BondHideoutReq>(BondHideoutOperationCode::StartHideoutRemodel);
}

} // namespace game
