/*
 * Builds the file name for each kind of icon and requests it through the base class. The public
 * methods end in Load, which also records where the alpha texture comes from, and GetAlphaImage
 * resolves it later. Faces and hair first pass through GetIconName, which picks the row for the
 * gender.
 */
#include "ui/widgets/icon/LegacyUIGeneralIconLoadTask.h"

#include "core/asset/IResource.h"
#include "data/master/avatar/MasterAvatarRideData.h"
#include "data/master/avatar/MasterFaceData.h"
#include "data/master/avatar/MasterHairData.h"
#include "data/master/event/MasterCampaignData.h"
#include "data/master/housing/MasterHousingObjectData.h"
#include "data/master/job/MasterJobData.h"
#include "data/master/quest/MasterAchieveData.h"
#include "data/master/skill/SkillData.h"
#include "data/master/social/MasterEmotionData.h"
#include "data/master/social/MasterStampData.h"
#include "data/player/SaveData.h"
#include "data/text/TextUtil.h"
#include "ui/panel/UIResource.h"

#include <algorithm>
#include <utility>

namespace game {
namespace {

// Read at the time of the request and not stored, so a loaded icon doesn't follow a later change
// of gender.
GenderType GetPlayerGender(const SaveData& saveData) { return saveData.GetPlayer().humanAvatar.gender; }

// Returns the icon ID for the gender, or else that of the first row. For an unknown ID, there are no rows, so it
// returns 0, for which no file exists.
template <class Row>
std::string GetIconName(const char* prefix, std::span<const Row> rows, GenderType gender, std::int32_t Row::*iconId) {
    // If the rows are male with icon 11 and female with icon 12, a female request with the prefix
    // 002_faceicon_ gives 002_faceicon_12. If only the male row exists, it gives 002_faceicon_11.
    auto row = std::ranges::find(rows, gender, &Row::gender);
    if (row == rows.end())
        row = rows.begin();
    // For an empty span, `row` is the end iterator, so it must not be dereferenced.
    return prefix + std::to_string(rows.empty() ? 0 : (*row).*iconId);
}
// The whole, front, back and additional hair icons share one icon ID. Only the prefix tells their
// files apart.
std::string GetHairIconName(const char* prefix, std::span<const HairData> rows, GenderType gender) {
    return GetIconName(prefix, rows, gender, &HairData::hairIconId);
}

} // namespace

using Task = LegacyUIGeneralIconLoadTask;

// Both alpha sources are replaced on each request. Otherwise, a job icon loaded after a skill icon
// would still be drawn with the alpha texture of skills.
void Task::Load(std::string filename, std::string alphaImageName, AssetPtr commonAlphaImage) {
    _alphaImageName = std::move(alphaImageName);
    _commonAlphaImage = std::move(commonAlphaImage);
    LoadRequest(std::move(filename));
}

// The texture in the icon's file takes precedence over the common one. GetResource is null before
// the first request and while a file is waiting for its load to start, and then the common texture
// is returned, which may be null.
Task::AssetPtr Task::GetAlphaImage() const {
    if (GetResource() && !_alphaImageName.empty())
        if (AssetPtr alpha = GetResource()->GetResourceByName(_alphaImageName))
            return alpha;
    return _commonAlphaImage;
}

void Task::LoadHousingObjectIcon(const HousingObjectData& object) { Load(object.modelName); }
void Task::LoadStampIcon(const StampData& stamp, const SaveData& saveData) {
    // Only the file name depends on the language. The alpha texture is looked up by the plain name
    // with the suffix.
    Load(saveData.GetLanguagePath(stamp.fileName), stamp.fileName + "_a");
}
void Task::LoadEmotionIcon(const EmotionData& emotion) { Load(emotion.iconFileName, emotion.iconFileName + "_a"); }
void Task::LoadRideSkinIcon(const AvatarRideData& ride) { Load("107_itemicon_" + std::to_string(ride.id)); }
// Skills have both alpha sources: the texture in the icon's own file if there is one, or else the
// one shared by all skills.
void Task::LoadSkillIcon(const SkillData& skill) {
    const std::string name = TextUtil::GetSkillIconFilename(skill.id);
    Load(name, name + "_a", UIResource::getResource(UIResource::SKILL_COMMON_ALPHA));
}
void Task::LoadJobIcon(std::int32_t iconId) { Load(TextUtil::GetJobIconFilename(iconId)); }
// The job ID itself serves as the icon ID, whereas achievements and campaigns have a separate
// field for it.
void Task::LoadJobIcon(const JobData& job) { LoadJobIcon(job.id); }
void Task::LoadJobImage(const JobData& job) { Load(TextUtil::GetJobImageFileName(job.id)); }
void Task::LoadAchievementIcon(std::int32_t iconId) { Load(TextUtil::GetAchieveIconFilename(iconId)); }
void Task::LoadAchievementIcon(const AchieveData& achievement) { LoadAchievementIcon(achievement.iconId); }
void Task::LoadCampaignIcon(const CampaignData& campaign) { Load(TextUtil::GetCampaignIconFilename(campaign.iconId)); }

void Task::LoadFaceIcon(FaceRows faces, GenderType gender) {
    Load(GetIconName("002_faceicon_", faces, gender, &FaceData::faceIconId));
}
void Task::LoadFaceIcon(FaceRows faces, const SaveData& saveData) { LoadFaceIcon(faces, GetPlayerGender(saveData)); }
void Task::LoadHairIcon(HairRows hairs, GenderType gender) { Load(GetHairIconName("002_hairicon_", hairs, gender)); }
void Task::LoadHairIcon(HairRows hairs, const SaveData& saveData) { LoadHairIcon(hairs, GetPlayerGender(saveData)); }
// For a row with hairIconId 7, this requests 002_fronthairicon_7.
void Task::LoadFrontHairIcon(HairRows hairs, GenderType gender) {
    Load(GetHairIconName("002_fronthairicon_", hairs, gender));
}
void Task::LoadFrontHairIcon(HairRows hairs, const SaveData& saveData) {
    LoadFrontHairIcon(hairs, GetPlayerGender(saveData));
}
void Task::LoadBackHairIcon(HairRows hairs, GenderType gender) {
    Load(GetHairIconName("002_backhairicon_", hairs, gender));
}
void Task::LoadBackHairIcon(HairRows hairs, const SaveData& saveData) {
    LoadBackHairIcon(hairs, GetPlayerGender(saveData));
}
void Task::LoadAddHairIcon(HairRows hairs, GenderType gender) {
    Load(GetHairIconName("002_addhairicon_", hairs, gender));
}
// Like the other overloads with SaveData, this only looks up the gender, so changes to the file
// name belong in the overload above.
void Task::LoadAddHairIcon(HairRows hairs, const SaveData& saveData) {
    LoadAddHairIcon(hairs, GetPlayerGender(saveData));
}

} // namespace game
