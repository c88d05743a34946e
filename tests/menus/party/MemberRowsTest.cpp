/*
 * Checks what rows of the party and guild lists draw for a member: the tag with the time since the
 * last logout and the leader's crown. The tests fill a row through SetData and then search the
 * images below it, telling them apart by size and a tag by its part of the texture. Items are
 * refilled for case after case, so SetData must also undo the previous state.
 */
#include "engine/canvas/RawImage.h"
#include "engine/scene/SceneObject.h"
#include "menus/guild/members/LegacyUIBondMemberButton.h"
#include "menus/party/LegacyUIPartyMemberItem.h"
#include "net/message/social/PartyMessages.h"
#include "ui/panel/UIResourceManager.h"
#include "ui/widgets/WidgetFixture.h"

#include <cmath>
#include <utility>

namespace game {
namespace {

class MemberRows : public WidgetFixture {
protected:
    MemberRows() { LoadForField(); }

    // Returns the row's visible image of this size, or null.
    static const engine::RawImage* FindImage(const LegacyUITableViewItemBase& row, engine::Vector2 size) {
        // The size is the key, so it must match exactly. Hidden images are skipped, so a row may
        // keep a deactivated crown and still count as having none.
        for (int i = 0; i < row.rectTransform->GetChildCount(); ++i) {
            const auto& child = dynamic_cast<const engine::RectTransform&>(row.rectTransform->GetChild(i));
            const auto* const image = child.GetObject().GetComponent<engine::RawImage>();
            if (image && child.GetObject().IsActiveSelf() && child.GetSizeDelta() == size)
                return image;
        }
        return nullptr;
    }
    // Returns the upper left corner, in pixels of the texture, of the tag with the time since the last logout.
    static engine::Vector2 GetTag(const LegacyUITableViewItemBase& row) {
        const engine::RawImage& image = *FindImage(row, {80, 32});
        const engine::Rect part = image.GetUVRect();
        const auto width = static_cast<float>(image.GetTexture()->GetWidth()),
                   height = static_cast<float>(image.GetTexture()->GetHeight());
        // The UV rectangle counts from the lower edge, the expected corners from the upper one.
        // With a height of 256, y = 0.5 and a part 0.125 high give (1 - 0.5 - 0.125) * 256 = 96.
        // Rounding removes float errors before the exact comparison.
        return {std::round(part.x * width), std::round((1 - part.y - part.height) * height)};
    }
};

TEST_F(MemberRows, TagsTellTheTimeSinceTheLastLogout) {
    constexpr std::int32_t hour = 60, day = 24 * hour;
    constexpr engine::Vector2 online{592, 232}, anHour{816, 104}, aDay{816, 136}, aWeek{816, 168}, aMonth{816, 200},
        longer{816, 232};
    UIResourceManager icons(10);
    LegacyUIPartyMemberItem member(GetLayer().getTransform(), creator, icons,
                                   GlobalData::messageResource->partyMenuMessage);
    LegacyUIBondMemberButton guildMember(GetLayer().getTransform(), creator,
                                         GlobalData::messageResource->bondMenuMessage);
    // Neighbouring values pin the limits: 60 minutes still get the tag of an hour, but 1440
    // already get that of a week. The limit of the hour is inclusive, those of 1, 7 and 30 days
    // are exclusive.
    const std::pair<std::int32_t, engine::Vector2> cases[] = {
        {0, online},  {1, anHour},          {hour, anHour},    {hour + 1, aDay},       {day - 1, aDay},
        {day, aWeek}, {7 * day - 1, aWeek}, {7 * day, aMonth}, {30 * day - 1, aMonth}, {30 * day, longer}};
    for (const auto& [minutes, tag] : cases) {
        UIPartyMemberItemData row;
        row.logOutMinute = minutes;
        member.SetData(row);
        UIBondMemberListData guildRow;
        guildRow.logOutMinute = minutes;
        guildMember.SetData(guildRow);
        EXPECT_EQ(GetTag(member), tag) << minutes;
        EXPECT_EQ(GetTag(guildMember), tag) << minutes;
    }
}

TEST_F(MemberRows, OnlyTheLeaderHasACrown) {
    UIResourceManager icons(10);
    LegacyUIPartyMemberItem member(GetLayer().getTransform(), creator, icons,
                                   GlobalData::messageResource->partyMenuMessage);
    // None comes second, so the same item must also take the crown away again.
    for (const PartyRoleType role : {PartyRoleType::Leader, PartyRoleType::None}) {
        UIPartyMemberItemData row;
        row.roleType = role;
        member.SetData(row);
        EXPECT_EQ(FindImage(member, {48, 32}) != nullptr, role == PartyRoleType::Leader);
    }
}

} // namespace
} // namespace game
