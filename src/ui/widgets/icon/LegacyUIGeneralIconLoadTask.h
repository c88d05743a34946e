#pragma once

#include "ui/widgets/icon/LegacyUIIconLoadTask.h"

#include <span>

namespace game {

class SaveData;
enum class GenderType;
struct AchieveData;
struct AvatarRideData;
struct CampaignData;
struct EmotionData;
struct FaceData;
struct HairData;
struct HousingObjectData;
struct JobData;
struct SkillData;
struct StampData;

// Loads all icons except those of equipment. Faces and hair have an icon for each gender: `faces` and `hairs` must
// contain all rows with the same ID.
class LegacyUIGeneralIconLoadTask final : public LegacyUIIconLoadTask {
public:
    using LegacyUIIconLoadTask::LegacyUIIconLoadTask;
    using FaceRows = std::span<const FaceData>;
    using HairRows = std::span<const HairData>;

    void LoadHousingObjectIcon(const HousingObjectData& object);
    void LoadStampIcon(const StampData& stamp, const SaveData& saveData);
    void LoadEmotionIcon(const EmotionData& emotion);
    void LoadFaceIcon(FaceRows faces, GenderType gender);
    void LoadFaceIcon(FaceRows faces, const SaveData& saveData); // overloads with SaveData use the player's gender
    void LoadHairIcon(HairRows hairs, GenderType gender);
    void LoadHairIcon(HairRows hairs, const SaveData& saveData);
    void LoadFrontHairIcon(HairRows hairs, GenderType gender);
    void LoadFrontHairIcon(HairRows hairs, const SaveData& saveData);
    void LoadBackHairIcon(HairRows hairs, GenderType gender);
    void LoadBackHairIcon(HairRows hairs, const SaveData& saveData);
    void LoadAddHairIcon(HairRows hairs, GenderType gender);
    void LoadAddHairIcon(HairRows hairs, const SaveData& saveData);
    void LoadRideSkinIcon(const AvatarRideData& ride);
    void LoadSkillIcon(const SkillData& skill);
    void LoadJobIcon(std::int32_t iconId);
    void LoadJobIcon(const JobData& job);
    void LoadJobImage(const JobData& job);
    void LoadAchievementIcon(std::int32_t iconId);
    void LoadAchievementIcon(const AchieveData& achievement);
    void LoadCampaignIcon(const CampaignData& campaign);

    AssetPtr GetAlphaImage() const override;

private:
    void Load(std::string filename, std::string alphaImageName = {}, AssetPtr commonAlphaImage = nullptr);

    std::string _alphaImageName; // name of the alpha texture in the icon's file
    AssetPtr _commonAlphaImage;  // used if the icon's file has no alpha texture
};

} // namespace game
