/*
 * Collects the client's compile-time settings: platform identity, invalid IDs, limits and costs,
 * chat command prefixes, asset folders and bone names. Nothing here changes at run time, so there
 * is no order of initialization to respect. Several constants depend on each other only by
 * convention, such as the platform strings, the nested asset folders and the bone table that
 * follows EquipmentBoneType. The compiler does not check these links, so a change to one side has
 * to be carried to the other by hand.
 */
#pragma once

#include <array>
#include <cstdint>
#include <limits>
#include <string_view>

namespace game {

// Unknown is 0, so a value-initialized platform reads as Unknown and not as a real one.
enum class PlatformType { Unknown = 0, Guest = 1, iOS = 2, Android = 3, Windows = 4, Steam = 5 };

struct GameConstant {
    // The platform that this client reports.
    static constexpr PlatformType Platform = PlatformType::Android;
    // Written out separately from Platform. A build for another platform must change the enum
    // value and the platform strings together, or the client would describe itself in two ways.
    static constexpr std::string_view PlatformString = "android";
    static constexpr std::string_view DistoributionString = "googleplay";
    static constexpr std::string_view AssetBundlePlatform = "android";
    static constexpr std::string_view VorelVersionName = "2018";
    static constexpr std::string_view AssetBundleBuildConfig = "release";
    // A float, so that 1 / UpdateRate gives about 0.0167. With an integer 60 the division would
    // yield 0.
    static constexpr float UpdateRate = 60.0f;

    // Invalid IDs and defaults.
    static constexpr std::int32_t InvalidId = -1;
    // Differs from InvalidId, so a check for -1 does not catch an invalid pointer.
    static constexpr std::int32_t InvalidPointerId = -100;
    // Zero marks "no ID" for this constant and the InvalidId constants below it, so a
    // zero-initialized field already counts as unset. InvalidId is -1 instead, and testing against
    // the wrong one lets an unset ID through.
    static constexpr std::int32_t InvalidDataId = 0;
    static constexpr std::int32_t CharacterInvalidId = 0;
    static constexpr std::int32_t SkillInvalidId = 0;
    static constexpr std::int32_t MapInvalidId = 0;
    static constexpr std::int32_t QuestInvalidId = 0;
    static constexpr std::int32_t AIInvalidId = 0;
    static constexpr std::int32_t VoiceInvalidId = 0;
    static constexpr std::int32_t CutsceneInvalidId = 0;
    static constexpr std::int32_t JobInvalidId = 0;
    static constexpr std::int32_t RecipeInvalidId = 0;
    static constexpr std::int32_t ChannelInvalidId = 0;
    static constexpr std::int32_t EquipLevelInvalidId = 0;
    static constexpr std::int32_t EquipMaxStateInvalidId = 0;
    static constexpr std::int32_t IntervalQuestInvalidId = 0;
    static constexpr std::int32_t BondInvalidId = 0;
    // Uses -1, unlike QuestInvalidId, so 0 remains distinct from "no offer" in a sequence number.
    static constexpr std::int32_t QuestNoOfferSequence = -1;

    // Equipment, appearance and party.
    static constexpr std::int32_t EquipmentMainWeapon = 0;
    // Matches EquipsIndex::SubWeapon, as EquipmentMainWeapon matches EquipsIndex::MainWeapon. Keep
    // both pairs equal if the slots are ever reordered.
    static constexpr std::int32_t EquipmentSubWeapon = 1;
    // A count, not a slot: the weapon slots are 0 and 1, and index 2 is already EquipsIndex::Head.
    static constexpr std::int32_t EquipmentWeaponMax = 2;
    // Equals the number of accessory slots in EquipsIndex, Accessory1 to Accessory3, at 5 to 7.
    static constexpr std::int32_t EquipmentAccessoryMax = 3;
    static constexpr std::int32_t HairAdjustMax = 4;
    static constexpr std::int32_t TopAdjustMax = 4;
    static constexpr std::int32_t BottomAdjustMax = 4;
    static constexpr std::int32_t HeadAdjustMax = 4;
    static constexpr std::int32_t NoseShapeMax = 4;
    static constexpr std::int32_t EyebrowShapeMax = 4;
    static constexpr std::int32_t HairSubColorMax = 2;
    static constexpr std::int32_t EquipmentSubColorMax = 2;
    // The range is symmetric around 0. Mapping it to 0 to 1 takes (value + 100) / 200 in floating
    // point, so -100 gives 0, 0 gives 0.5 and 100 gives 1.
    static constexpr std::int32_t HumanCustomParamMin = -100;
    static constexpr std::int32_t HumanCustomParamMax = 100;
    // Half of PartyMemberMax, so storage sized by this constant cannot take a party of 8. Use the
    // limit that belongs to the data at hand.
    static constexpr std::int32_t SaveDataPartyMemberMax = 4;
    static constexpr std::int32_t PartyMemberMax = 8;
    // A whole percentage. In integer arithmetic multiply before dividing: 75 * 50 / 100 is 37, but
    // 50 / 100 * 75 is 0.
    static constexpr std::int32_t SubEquipPercentage = 50;
    static constexpr std::int32_t BuffMax = 20;
    static constexpr std::int32_t DeckCountMin = 6;
    static constexpr std::int32_t AttackCountLimit = 4;

    // Field, timing and display.
    static constexpr std::int32_t FieldMask = 65535;
    // Shares no bit with FieldMask, so setting or clearing it leaves the low 16 bits intact. Rule
    // out -1 before masking, because with all its bits set it would give 65535 and a set flag.
    static constexpr std::int32_t WaitingFieldMask = 65536;
    static constexpr float RunToDashTime = 2.0f;
    static constexpr float ImproveScale = 0.6666667f;
    // Reciprocal of ImproveScale: 90 scaled by 2/3 is 60, and 60 * 1.5 is 90 again. Change both
    // together, and expect float rounding on the way back.
    static constexpr float ImproveScaleInverse = 1.5f;
    static constexpr std::int32_t ChatLogSystemMessageMax = 100;
    // Separate from the limit for system messages, so either can change without affecting the
    // other.
    static constexpr std::int32_t ChatLogChatMessageMax = 100;
    static constexpr std::int32_t DamageLimit = 1000;

    // Costs, quotas and limits.
    static constexpr std::int32_t BattleReviveGem = 50;
    // Whole minutes for one gem, so integer division rounds down: 35 / 10 is 3. Rounding up takes
    // (35 + 9) / 10, which is 4.
    static constexpr std::int32_t ShorteningMinutePerGem = 10;
    static constexpr std::int32_t ShorteningGem = 10;
    static constexpr std::int32_t PartnerBuildEfficien = 10;
    static constexpr std::int32_t ItemBagQuota = 5;
    static constexpr std::int32_t ItemWarehouseQuota = 5;
    static constexpr std::int32_t ItemWarehouseQuota2 = 50;
    // A multiple of both warehouse quotas: 60 steps of 5 or 6 steps of 50 add up to exactly 300.
    static constexpr std::int32_t ItemWarehouseQuotaLimit = 300;
    static constexpr std::int32_t ComposeQuota = 1;
    static constexpr std::int32_t BondQuota = 1;
    static constexpr std::int32_t TemplateEquipSetQuota = 5;
    static constexpr std::int32_t TemplateAvatarSetQuota = 5;
    static constexpr std::int32_t ChannelMinLimit = 1000;
    // With ChannelMinLimit this spans the four-digit numbers. ChannelInvalidId, 0, falls outside
    // and cannot be mistaken for one of them.
    static constexpr std::int32_t ChannelMaxLimit = 9999;
    // The largest int32_t, so in effect no limit. Adding to a count near it overflows, which is
    // undefined for signed integers; compare the amount with the maximum minus the current count
    // instead.
    static constexpr std::int32_t BlackSmithBuildUpCostItemMax = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int32_t PartnerPresentMax = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int32_t FavorabilityMax = 99999;
    static constexpr std::int32_t LikeDayCountMax = 20;
    static constexpr std::int32_t BondApplicationMax = 50;
    static constexpr std::int32_t BondPointMax = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int32_t TradeInMax = std::numeric_limits<std::int32_t>::max();
    static constexpr std::int32_t NpcShopCasinoMedalMax = 5000;
    static constexpr std::int32_t HousingBlockSlotQuota = 10;
    static constexpr std::int32_t HousingFurnitureSlotQuota = 5;

    // Prefixes of chat lines that are commands.
    static constexpr std::string_view ActionEventCommand = "/actionevent";
    static constexpr std::string_view StampCommand = "/stamp";
    static constexpr std::string_view PvPWinCommand = "/pvp_win";
    // Contains a capital letter, as MiningMotionCommand does, so lowercasing a line before an
    // exact comparison would make it miss.
    static constexpr std::string_view FishingMotionCommand = "/fishingMotion";
    static constexpr std::string_view RotationCommand = "/rotation";
    static constexpr std::string_view MiningMotionCommand = "/miningMotion";

    // Folders on the asset server, and suffixes of asset names.
    static constexpr std::string_view AssetSystemPath = "system/";
    static constexpr std::string_view AssetHousingPresetPath = "system/housing/";
    static constexpr std::string_view AssetMessagePath = "messages/";
    static constexpr std::string_view AssetShaderPath = "shaders/";
    static constexpr std::string_view AssetEffectPath = "effects/";
    static constexpr std::string_view AssetModelPath = "models/";
    // Repeats the text of AssetModelPath instead of building on it. If a parent folder is renamed,
    // each nested constant has to be edited too.
    static constexpr std::string_view AssetPlayerModelPath = "models/pc/";
    static constexpr std::string_view AssetActorModelPath = "models/actor/";
    static constexpr std::string_view AssetMapModelPath = "models/map/";
    static constexpr std::string_view AssetEquipModelPath = "models/equip/";
    static constexpr std::string_view AssetGimmickModelPath = "models/gimmick/";
    static constexpr std::string_view AssetShadowModelPath = "models/shadow/";
    static constexpr std::string_view AssetHousingModelPath = "models/housing/";
    static constexpr std::string_view AssetHousingBlockModelPath = "models/housing/block/";
    static constexpr std::string_view AssetHousingColliderModelPath = "models/housing/block_collider/";
    static constexpr std::string_view AssetHousingFurnitureModelPath = "models/housing/furniture/";
    static constexpr std::string_view AssetHousingWallModelPath = "models/housing/room_wall/";
    static constexpr std::string_view AssetHousingFloorModelPath = "models/housing/room_floor/";
    static constexpr std::string_view AssetHousingCeilingModelPath = "models/housing/room_ceiling/";
    static constexpr std::string_view AssetHousingLandscapeModelPath = "models/housing/room_landscape/";
    static constexpr std::string_view AssetEquipItemIconPath = "equip_itemicon/";
    // The letters match the "hm" folder of the male animations, as "_hf" matches the "hf" folder
    // of the female ones.
    static constexpr std::string_view AssetMaleSuffixName = "_hm";
    static constexpr std::string_view AssetAnimationPath = "animations/";
    static constexpr std::string_view AssetPlayerAnimationPath = "animations/pc/";
    static constexpr std::string_view AssetPlayerMaleAnimationPath = "animations/pc/hm/";
    static constexpr std::string_view AssetPlayerFemaleAnimationPath = "animations/pc/hf/";
    static constexpr std::string_view AssetActorAnimationPath = "animations/actor/";
    static constexpr std::string_view AssetEquipAnimationPath = "animations/equip/";
    static constexpr std::string_view AssetCameraAnimationPath = "animations/camera/";
    static constexpr std::string_view AssetGimmickAnimationPath = "animations/gimmick/";
    static constexpr std::string_view AssetUIPath = "ui/";
    static constexpr std::string_view AssetSoundPath = "sounds/";
    static constexpr std::string_view AssetSEPath = "sounds/se/";
    static constexpr std::string_view AssetBGMPath = "sounds/bgm/";
    static constexpr std::string_view AssetVoicePath = "sounds/voice/";
    static constexpr std::string_view AssetAmbientPath = "sounds/amb/";
    static constexpr std::string_view AssetLipsyncPath = "lipsync/";
    static constexpr std::string_view AssetScriptPath = "scripts/";
    static constexpr std::string_view AssetCutsceneScriptPath = "scripts/cutscene/";
    static constexpr std::string_view AssetSkillScriptPath = "scripts/skill/";
    static constexpr std::string_view AssetLVEPath = "lve/";
    static constexpr std::string_view AssetMoviePath = "movie/";
    // Goes at the end of an asset name and, unlike the folders, has no slash.
    static constexpr std::string_view AssetAlphaImageSuffixName = "_a";
    static constexpr std::string_view AssetFemaleSuffixName = "_hf";

    // Bone names, indexed by EquipmentBoneType.
    static constexpr std::array<std::string_view, 30> EquipmentAreaBoneNames = {
        "",
        "Hips",
        "LeftUpLeg",
        "RightUpLeg",
        "LeftLeg",
        "RightLeg",
        "LeftFoot",
        "RightFoot",
        "Spine",
        "Spine1",
        "LeftShoulder",
        "RightShoulder",
        "LeftArm",
        "RightArm",
        "LeftForeArm",
        "RightForeArm",
        "LeftHand",
        "RightHand",
        "Head",
        "Weapon",
        "Weapon1",
        "Neck",
        "LeftToeBase",
        "RightToeBase",
        "LeftFingerBase",
        "RightFingerBase",
        "LeftHandMiddle1",
        "RightHandMiddle1",
        "LeftHandThumb1",
        "RightHandThumb1",
    };
};

} // namespace game
