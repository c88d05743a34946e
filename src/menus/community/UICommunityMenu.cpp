#include "menus/community/UICommunityMenu.h"

#include "core/const/NetworkVersionConstant.h"
#include "core/const/msgno/BondMenuMsgNo.h"
#include "core/const/msgno/PartyMenuMsgNo.h"
#include "data/player/GameConfigData.h"
#include "data/player/UserData.h"
#include "data/text/FieldMessageResource.h"
#include "field/FieldContext.h"
#include "menus/MenuTypes.h"

namespace game {
namespace {

using Function = CommunityMenuMode;
using FunctionVersion = NetworkVersionConstant;

enum class ForWhom { Everybody, Member, Leader };

struct FunctionEntry {
    Function function;
    std::int32_t text;
    ForWhom forWhom;
    std::int32_t version = 0; // minimum protocol version
};

constexpr FunctionEntry bondFunctions[] = {
    {Function::BondMemberList, BondMenuMsgNo::BOND_MENU_MSG_MEMBER, ForWhom::Member},
    {Function::BondMessage, BondMenuMsgNo::BOND_MENU_MSG_MESSAGE, ForWhom::Member, FunctionVersion::BondMessage},
    {Function::BondQuest, BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_QUEST, ForWhom::Member,
     FunctionVersion::BondHideoutMissionVer},
    {Function::BondExtend, BondMenuMsgNo::BOND_MENU_MSG_BOND_EXTEND_COMMUNITY_TITLE, ForWhom::Member,
     FunctionVersion::BondExtension},
    {Function::BondHideoutInfo, BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_HIDEOUT_INFORMATION, ForWhom::Member,
     FunctionVersion::BondHideoutSupportVer},
    {Function::BondChange, BondMenuMsgNo::BOND_MENU_MSG_CHANGE, ForWhom::Everybody},
    {Function::BondApplicant, BondMenuMsgNo::BOND_MENU_MSG_APPLICANT_TITLE, ForWhom::Leader,
     FunctionVersion::BondRecruitmentVer},
    {Function::BondAppointLeader, BondMenuMsgNo::BOND_MENU_MSG_APPOINT_LEADER, ForWhom::Leader},
    {Function::BondDismissalLeader, BondMenuMsgNo::BOND_MENU_MSG_DISMISSAL_LEADER, ForWhom::Leader},
    {Function::BondPermission, BondMenuMsgNo::BOND_MENU_MSG_SIDE_MENU_PERMISSION, ForWhom::Leader,
     FunctionVersion::BondHideoutSetPermissionVer},
    {Function::BondJoinSetting, BondMenuMsgNo::BOND_MENU_MSG_BOND_JOIN_SETTING_COMMUNITY_TITLE, ForWhom::Leader,
     FunctionVersion::AutoBondInviteVer},
    {Function::BondRemoveMember, BondMenuMsgNo::BOND_MENU_MSG_REMOVE_MEMBER, ForWhom::Leader},
    {Function::BondLeave, BondMenuMsgNo::BOND_MENU_MSG_LEAVE, ForWhom::Member},
};

} // namespace

std::vector<SideMenuButtonData> UICommunityMenu::CreateBondMenu(const FieldContext& context) {
    const ActiveBondData& bond = context.userData->activeBondData;
    std::vector<SideMenuButtonData> functions;
    for (const auto& [function, text, forWhom, version] : bondFunctions)
        if ((forWhom == ForWhom::Everybody || (forWhom == ForWhom::Member ? bond.IsActiveBond() : bond.IsLeader())) &&
            context.gameConfigData->IsNetworkVersionLater(version))
            functions.push_back({.tag = static_cast<std::int32_t>(function),
                                 .text = context.messageResource->bondMenuMessage.GetMessage(text)});
    return functions;
}

std::vector<SideMenuButtonData> UICommunityMenu::CreatePartyMenu(const FieldContext& context) {
    const PartyInfo& party = context.userData->partyInfo;
    std::vector<SideMenuButtonData> functions;
    const auto add = [&](Function function, std::int32_t text, std::int32_t version) {
        if (context.gameConfigData->IsNetworkVersionLater(version))
            functions.push_back({.tag = static_cast<std::int32_t>(function),
                                 .text = context.messageResource->partyMenuMessage.GetMessage(text)});
    };
    add(Function::PartyMember, PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE, FunctionVersion::SendmmoParty);
    if (party.IsJoined() && party.IsLeader())
        add(Function::PartyChangeLeader, PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_CHANGE_LEADER,
            FunctionVersion::PartyRecruitVer);
    if (!party.IsJoined() || party.IsLeader())
        add(Function::PartyRecruitInfo, PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_INFO,
            FunctionVersion::PartyRecruitVer);
    add(Function::PartyRecruitList, PartyMenuMsgNo::PARTY_MENU_MSG_COMMUNITY_TITLE_PARTY_RECRUIT_LIST,
        FunctionVersion::PartyRecruitVer);
    return functions;
}

} // namespace game
