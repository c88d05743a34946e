/*
 * Describes the settings in tables and converts them between the player's configuration and the
 * integers that menus work with. Each table row combines a tag, message IDs, a range and a pair of
 * functions to read and write the value. Create turns the rows of one list into display data,
 * while Store and Read find a single row by its tag. The tables are built once, on first use, and
 * shared by all calls, so they hold no player data: the configuration is passed to the functions
 * each time.
 */
#include "menus/config/UIConfigItemDataList.h"

#include "camera/CameraField.h"
#include "camera/CameraManager.h"
#include "core/const/BattleTypes.h"
#include "core/message/Message.h"
#include "data/player/GameConfigData.h"
#include "data/player/SaveData.h"

#include <algorithm>
#include <array>
#include <functional>

namespace game {
namespace {

using Tag = UIConfigData::ConfigTag;
using Config = ConfigData;

// One row of the tables. Both functions use an integer, whatever type the configuration has: the
// number of a slider, or the index of an option.
struct ConfigItem {
    Tag tag;
    std::int32_t title;              // message ID; the next two IDs are the short and the long explanation
    // Whether this is empty is the only thing that distinguishes a slider from a list of options
    // in Create.
    std::vector<std::int32_t> texts; // message IDs of the options; empty for a slider
    // Only sliders use the maximum. For options both are 0, and Create derives the last valid
    // index from the number of texts.
    std::int32_t min, max;
    std::function<std::int32_t(const Config&)> get;
    std::function<void(Config&, std::int32_t)> set;
    // 0 means that the single explanation at title + 2 is used. With 414 and three options, the
    // explanations are 414, 415 and 416, directly followed by the option texts from 417.
    std::int32_t explanations = 0; // ID of the first option's explanation, if each option has its own
    // Create leaves out the setting if the version check fails. Rows that don't set it pass 0 to
    // that check.
    std::int32_t netVersion = 0;   // the minimum protocol version in which the server supports the setting
};

// For values that can serve as option indices themselves, such as bool or an enum that counts from
// 0. The texts must be in the order of the values: with {8, 7}, value 0 shows message 8 and value
// 1 shows message 7. If the numbers of an enum differ from the displayed order, use ChoiceOf.
template <class Value>
ConfigItem Choice(Tag tag, std::int32_t title, std::vector<std::int32_t> texts, Value (Config::*get)() const,
                  void (Config::*set)(Value), std::int32_t explanations = 0, std::int32_t netVersion = 0) {
    return {tag,
            title,
            std::move(texts),
            0,
            0,
            [get](const Config& config) { return static_cast<std::int32_t>((config.*get)()); },
            [set](Config& config, std::int32_t value) { (config.*set)(static_cast<Value>(value)); },
            explanations,
            netVersion};
}

// For integers that are stored as displayed. The empty list of texts marks the row as a slider.
// Some callers replace the functions afterwards if the value needs a conversion.
ConfigItem Slider(Tag tag, std::int32_t title, std::int32_t min, std::int32_t max, std::int32_t (Config::*get)() const,
                  void (Config::*set)(std::int32_t)) {
    return {tag, title, {}, min, max, std::mem_fn(get), std::mem_fn(set)};
}

// Creates a setting that shows or hides the messages of one type.
template <class Type>
ConfigItem Filter(Tag tag, std::int32_t title, Type type, bool (Config::*get)(Type) const,
                  void (Config::*set)(Type, bool)) {
    // Shared by all filters. The order matters, since index 0 stands for false and 1 for true.
    constexpr std::int32_t off = 350, on = 351;
    return {tag,
            title,
            {off, on},
            0,
            0,
            [get, type](const Config& config) { return (config.*get)(type); },
            [set, type](Config& config, std::int32_t value) { (config.*set)(type, value != 0); }};
}

// A setting that stores `types[i]` for the option at index i, since the options aren't displayed in the order of the
// enum.
template <class Type>
ConfigItem ChoiceOf(Tag tag, std::int32_t title, std::vector<std::int32_t> texts, const std::vector<Type>& types,
                    Type (Config::*get)() const, void (Config::*set)(Type), std::int32_t explanations = 0) {
    // The functions keep a reference to the types instead of a copy, so the vector must live as
    // long as the tables, which exist until the program ends. The callers pass static members of
    // ConfigData; a temporary would leave a dangling reference. There must be a type for each
    // text, as the setter indexes the vector without a check.
    return {
        tag,
        title,
        std::move(texts),
        0,
        0,
        [get, &types](const Config& config) {
            // A stored value that isn't among the types is shown as the first option. Otherwise
            // its position is the index: if types[2] is stored, the result is 2.
            const auto found = std::ranges::find(types, (config.*get)());
            return found == types.end() ? 0 : static_cast<std::int32_t>(found - types.begin());
        },
        [set, &types](Config& config, std::int32_t value) { (config.*set)(types[static_cast<std::size_t>(value)]); },
        explanations};
}

// The order of the rows, here and in the other tables, is the order in which Create returns them
// and thus that of the menu.
std::vector<ConfigItem> CreateCameraItems() {
    ConfigItem distance =
        Slider(Tag::CAMERA_DISTANCE, 9, 0, 150, &Config::GetCameraDistance, &Config::SetCameraDistance);
    // Only reading is replaced: the slider starts at the distance that the camera is currently
    // heading for, while changes still go to the configuration. Read makes an exception for this
    // tag to get the stored value.
    distance.get = [](const Config&) { return CameraManager::GetCameraField().GetDistanceTargetByConfig(); };
    // The null member pointers must never be called, so both functions are replaced right below.
    ConfigItem area = Slider(Tag::CAMERA_AREA, 30, 0, 10, nullptr, nullptr);
    // The slider has steps of 10: step 3 is stored as 30. Reading rounds down, so a stored 35 also
    // appears as step 3.
    area.get = [](const Config& config) { return config.GetCameraAreaValue() / 10; };
    area.set = [](Config& config, std::int32_t value) { config.SetCameraAreaValue(value * 10); };
    return {
        Choice(Tag::CAMERA_CONTROL_HAND, 4, {8, 7}, &Config::GetCameraControlHandType,
               &Config::SetCameraControlHandType),
        Choice(Tag::CAMERA_CONTROL_DRAG, 232, {235, 236}, &Config::GetCameraControlDragType,
               &Config::SetCameraControlDragType),
        distance,
        Choice(Tag::CAMERA_REVERSAL_X_AXIS, 14, {17, 18}, &Config::IsCameraReversalXAxis,
               &Config::SetCameraReversalXAxis),
        Choice(Tag::CAMERA_REVERSAL_Y_AXIS, 19, {22, 23}, &Config::IsCameraReversalYAxis,
               &Config::SetCameraReversalYAxis),
        Choice(Tag::CAMERA_TRACE, 48, {51, 52}, &Config::IsCameraTrace, &Config::SetCameraTrace),
        Slider(Tag::CAMERA_TRACE_SPEED, 53, 0, 10, &Config::GetCameraTraceSpeed, &Config::SetCameraTraceSpeed),
        Slider(Tag::CAMERA_TRACE_ANGLE, 385, 0, 180, &Config::GetCameraTraceAngle, &Config::SetCameraTraceAngle),
        Choice(Tag::CAMERA_ROTATION_SPEED, 24, {27, 28, 29}, &Config::GetCameraRotationSpeedType,
               &Config::SetCameraRotationSpeedType),
        area,
        Choice(Tag::CAMERA_INVERT_MOVE_AND_CAMERA, 35, {38, 39}, &Config::IsInvertMoveAndCamera,
               &Config::SetInvertMoveAndCamera),
        Choice(Tag::CAMERA_SPLIT_MOVE_AND_CAMERA, 40, {43, 44}, &Config::IsSplitMoveAndCameraLandscape,
               &Config::SetSplitMoveAndCameraLandscape),
        Choice(Tag::CAMERA_SPLIT_MOVE_AND_CAMERA_PORTRAIT, 45, {43, 44}, &Config::IsSplitMoveAndCameraPortrait,
               &Config::SetSplitMoveAndCameraPortrait),
        Choice(Tag::CAMERA_BATTLE_CAMERA_TYPE, 171, {174, 175, 226}, &Config::GetBattleCameraType,
               &Config::SetBattleCameraType, 223),
        Slider(Tag::CAMERA_BATTLE_CAMERA_SHAKE, 456, 0, 100, &Config::GetBattleCameraShake,
               &Config::SetBattleCameraShake),
    };
}

std::vector<ConfigItem> CreateDrawItems() {
    // There is no getter, since the value also depends on the save data: Create calls GetLanguageIndex instead.
    ConfigItem language{Tag::BASE_LANGUAGE, 567, {573, 574, 575, 576}, 0, 0, {}, {}, 569};
    // The index is looked up in this array when storing, but GetLanguageIndex uses its own order
    // when reading. Both must list the languages in the order of the texts, or the menu would show
    // a different language from the one chosen.
    language.set = [](Config& config, std::int32_t value) {
        config.SetDisplayLanguageType(Config::UIConfigDisplayLanguageTypes[static_cast<std::size_t>(value)]);
    };
    return {
        ChoiceOf(Tag::DRAW_DETAIL_SCREEN_ORIENTATION, 79, {82, 83, 85, 86, 87, 88},
                 Config::UIConfigScreenOrientationTypes, &Config::GetScreenOrientationType,
                 &Config::SetScreenOrientationType),
        Choice(Tag::DRAW_DETAIL_SCREEN_RESOLUTION, 205, {208, 209, 210, 211, 212}, &Config::GetScreenResolutionType,
               &Config::SetScreenResolutionType),
        Choice(Tag::DRAW_DETAIL_SHADOW, 89, {92, 93, 94}, &Config::GetShadowType, &Config::SetShadowType),
        Choice(Tag::DRAW_DETAIL_BLOOM, 95, {98, 99}, &Config::IsBloomEnabled, &Config::SetBloomEnabled),
        Choice(Tag::DRAW_DETAIL_EFFECT_VISIBLE, 100, {103, 104}, &Config::IsEffectVisible, &Config::SetEffectVisible),
        Choice(Tag::DRAW_DETAIL_BATTLE_EFFECT_VISIBLE, 446, {449, 450}, &Config::IsBattleEffectVisible,
               &Config::SetBattleEffectVisible),
        Choice(Tag::DRAW_DETAIL_BATTLE_EFFECT_VISIBLE_FOR_PARTY, 482, {485, 486},
               &Config::IsBattleEffectVisibleForParty, &Config::SetBattleEffectVisibleForParty),
        Choice(Tag::DRAW_DETAIL_BATTLE_EFFECT_VISIBLE_FOR_ENEMY, 487, {490, 491},
               &Config::IsBattleEffectVisibleForEnemy, &Config::SetBattleEffectVisibleForEnemy),
        Choice(Tag::DRAW_DETAIL_EMOTION_EFFECT_VISIBLE, 451, {454, 455}, &Config::IsEmotionEffectVisible,
               &Config::SetEmotionEffectVisible),
        Choice(Tag::DRAW_DETAIL_MAP_VISIBLE, 105, {108, 109}, &Config::IsMapVisible, &Config::SetMapVisible),
        Choice(Tag::DRAW_DETAIL_DOF, 110, {113, 114}, &Config::IsCutsceneDoFEnabled, &Config::SetCutsceneDoFEnabled),
        Choice(Tag::DRAW_DETAIL_ANTI_ALIASING, 115, {118, 119}, &Config::IsAntiAliasingEnabled,
               &Config::SetAntiAliasingEnabled),
        Choice(Tag::DRAW_DETAIL_MINIMAP_VISIBLE, 162, {165, 166}, &Config::IsMinimapVisible,
               &Config::SetMinimapVisible),
        Choice(Tag::DRAW_DETAIL_MINIMAP_SIZE, 120, {123, 124}, &Config::GetMinimapSize, &Config::SetMinimapSize),
        Choice(Tag::DRAW_DETAIL_MINIMAP_PLAYER_POS_VISIBLE, 181, {184, 185}, &Config::IsMinimapPlayerPosVisible,
               &Config::SetMinimapPlayerPosVisible),
        ChoiceOf(Tag::DRAW_DETAIL_DRAW_LIMIT, 125, {461, 128, 129, 130, 131}, Config::UIConfigTargetFrameRateTypes,
                 &Config::GetTargetFrameRateType, &Config::SetTargetFrameRateType),
        Choice(Tag::DRAW_DETAIL_TOUCH_EFFECT, 132, {135, 136}, &Config::IsTouchEffectEnabled,
               &Config::SetTouchEffectEnabled),
        Slider(Tag::DRAW_DETAIL_PERSON_NUM, 137, 1, 50, &Config::GetVisiblePersonNum, &Config::SetVisiblePersonNum),
        Slider(Tag::DRAW_DETAIL_ENEMY_NUM, 142, 1, 50, &Config::GetVisibleEnemyNum, &Config::SetVisibleEnemyNum),
        Slider(Tag::DRAW_DETAIL_NPC_NUM, 147, 1, 30, &Config::GetVisibleNpcNum, &Config::SetVisibleNpcNum),
        Choice(Tag::DRAW_DETAIL_FOOT_STEP, 152, {155, 156}, &Config::IsFootEffectEnabled,
               &Config::SetFootEffectEnabled),
        Choice(Tag::DRAW_DETAIL_DISPLAYNAME, 186, {189, 190, 191, 192}, &Config::GetDisplayNameType,
               &Config::SetDisplayNameType),
        Choice(Tag::DRAW_DETAIL_VISIBLE_TROPHY, 3107, {3105, 3106}, &Config::IsTrophyVisible,
               &Config::SetTrophyVisible),
        Choice(Tag::DRAW_DETAIL_VISIBLE_HEAD_AVATAR, 195, {198, 199, 213, 214}, &Config::GetHeadAvatarVisibleType,
               &Config::SetHeadAvatarVisibleType),
        Choice(Tag::DRAW_DETAIL_VISIBLE_WEAPON_AVATAR, 247, {250, 251, 577, 578}, &Config::GetWeaponAvatarVisibleType,
               &Config::SetWeaponAvatarVisibleType),
        Choice(Tag::DRAW_DETAIL_VISIBLE_MOTION_WEAPON, 412, {417, 418, 419}, &Config::GetVisibleMotionWeaponType,
               &Config::SetVisibleMotionWeaponType, 414),
        Choice(Tag::DRAW_DETAIL_VISIBLE_MOTION_ACCESSORY, 420, {425, 426, 427}, &Config::GetVisibleMotionAccessoryType,
               &Config::SetVisibleMotionAccessoryType, 422),
        Choice(Tag::DRAW_DETAIL_VISIBLE_MOTION_HEAD, 428, {433, 434, 435}, &Config::GetVisibleMotionHeadType,
               &Config::SetVisibleMotionHeadType, 430),
        Choice(Tag::DRAW_DETAIL_VISIBLE_SHOP_ICON, 436, {439, 440}, &Config::IsShopIconVisible,
               &Config::SetShopIconVisible),
        Choice(Tag::DRAW_DETAIL_VISIBLE_PARTNER_TALK, 441, {444, 445}, &Config::IsPartnerTalkVisible,
               &Config::SetPartnerTalkVisible),
        Choice(Tag::DRAW_DETAIL_BATTLE_TARGET_CHANGE_BUTTON_POSITION, 477, {480, 481},
               &Config::GetBattleTargetChangeButtonPositionType, &Config::SetBattleTargetChangeButtonPositionType),
        language,
    };
}

std::vector<ConfigItem> CreateSoundItems() {
    return {
        Slider(Tag::SOUND_BGM, 61, 0, 10, &Config::GetVolumeBGM, &Config::SetVolumeBGM),
        Slider(Tag::SOUND_SE, 66, 0, 10, &Config::GetVolumeSE, &Config::SetVolumeSE),
        Slider(Tag::SOUND_VOICE, 71, 0, 10, &Config::GetVolumeVoice, &Config::SetVolumeVoice),
        Slider(Tag::SOUND_AMBIENT, 227, 0, 10, &Config::GetVolumeAmbient, &Config::SetVolumeAmbient),
        Choice(Tag::SOUND_VOICE_DOWNLOAD, 200, {203, 204}, &Config::IsVoiceDownload, &Config::SetVoiceDownload),
    };
}

// The first rows are filters for chat messages, listed one by one. The twelve battle log filters
// follow in a regular pattern and are computed.
std::vector<ConfigItem> CreateChatItems() {
    // These two helpers differ in the enum and in the functions of ConfigData that go with it.
    // Filter requires that the type and both functions use the same enum.
    const auto chat = [](Tag tag, std::int32_t title, ChatType type) {
        return Filter(tag, title, type, &Config::IsChatFilter, &Config::SetChatFilter);
    };
    const auto category = [](Tag tag, std::int32_t title, ChatCategory type) {
        return Filter(tag, title, type, &Config::IsChatCategoryFilter, &Config::SetChatCategoryFilter);
    };
    std::vector<ConfigItem> items{
        chat(Tag::CHAT_FILTER_SAY, 390, ChatType::Say),
        chat(Tag::CHAT_FILTER_GUILD, 393, ChatType::Guild),
        chat(Tag::CHAT_FILTER_PARTY, 399, ChatType::Party),
        chat(Tag::CHAT_FILTER_SYSTEM, 396, ChatType::System),
        category(Tag::CHAT_FILTER_QUEST, 352, ChatCategory::Quest),
        category(Tag::CHAT_FILTER_MISSION, 355, ChatCategory::Mission),
        category(Tag::CHAT_FILTER_BATTLE, 361, ChatCategory::Battle),
        category(Tag::CHAT_FILTER_LIKE, 364, ChatCategory::Like),
        category(Tag::CHAT_FILTER_JOB_CHANGE, 367, ChatCategory::JobChange),
        category(Tag::CHAT_FILTER_JOB_LEVEL_UP, 370, ChatCategory::JobLevelUp),
        category(Tag::CHAT_FILTER_ITEM, 373, ChatCategory::Item),
        category(Tag::CHAT_FILTER_MONEY, 376, ChatCategory::Money),
        category(Tag::CHAT_FILTER_SCREEN_SHOT, 382, ChatCategory::ScreenShot),
    };
    // The battle log has separate filters for events that affect the player, the party and enemies.
    const struct {
        // The functions for one group of targets. The order of the groups below must match that of
        // the tags: self, party, enemy.
        bool (Config::*get)(BattleLogFilterType) const;
        void (Config::*set)(BattleLogFilterType, bool);
    } groups[] = {{&Config::IsBattleLogFilterForSelf, &Config::SetBattleLogFilterForSelf},
                  {&Config::IsBattleLogFilterForParty, &Config::SetBattleLogFilterForParty},
                  {&Config::IsBattleLogFilterForEnemy, &Config::SetBattleLogFilterForEnemy}};
    // Tags advance by 3 per event and message IDs by 9, since each filter takes three IDs: title,
    // short and long explanation. For group 1 and type 2 the tag is 76 + 2 * 3 + 1 = 83,
    // BATTLE_LOG_FILTER_BUFF_TAKEN_PARTY, and the title is 492 + 18 + 3 = 513. The groups form the
    // outer loop so that the menu shows all events of one group together. The types 0 to 3 must be
    // in the order of the tags: damage, heal, buff, debuff.
    for (int group = 0; group < 3; ++group)
        for (int type = 0; type < 4; ++type)
            items.push_back(
                Filter(static_cast<Tag>(static_cast<int>(Tag::BATTLE_LOG_FILTER_DAMAGE_TAKEN_SELF) + type * 3 + group),
                       492 + type * 9 + group * 3, static_cast<BattleLogFilterType>(type), groups[group].get,
                       groups[group].set));
    return items;
}

// Two rows at the end need protocol versions 9 and 12. The 0 before these numbers keeps the single
// explanation, as the version is the last parameter.
std::vector<ConfigItem> CreateOtherItems() {
    return {
        Choice(Tag::BASE_SOFTWARE_KEYBOARD, 157, {160, 161}, &Config::IsSoftwareKeyboardEnabled,
               &Config::SetSoftwareKeyboardEnabled),
        Slider(Tag::CHAT_LOG_WINDOW_ALPHA_COLOR, 402, 0, 100, &Config::GetChatLogWindowAlphaColor,
               &Config::SetChatLogWindowAlphaColor),
        Slider(Tag::BASE_MOVE_WALK_PAD_THRESHOLD, 176, 0, 100, &Config::GetMoveWalkPadThreshold,
               &Config::SetMoveWalkPadThreshold),
        Choice(Tag::NPCPC_ONOFF, 237, {240, 241}, &Config::IsNpcPcEnabled, &Config::SetNpcPcEnabled),
        Choice(Tag::AUTORUN_CONTROL_ONOFF, 242, {245, 246}, &Config::IsAutoRunControlEnabled,
               &Config::SetAutoRunControlEnabled),
        Choice(Tag::ASSISTANT_ONOFF, 218, {221, 222}, &Config::IsAutoAssistantEnable, &Config::SetAutoAssistantEnable,
               0, 9),
        Choice(Tag::DUEL_ACCEPT_ONOFF, 3100, {3103, 3104}, &Config::IsDuelEnable, &Config::SetDuelEnable, 0, 12),
    };
}

// The tables are created on the first call and never changed, so references and pointers to their
// rows stay valid. The array is indexed by the number of the list type, without a check; it must
// have the same order as the enum, and so must the titles in GetTitle.
const std::vector<ConfigItem>& GetItems(UIConfigItemDataList::ListType type) {
    static const std::array lists{CreateCameraItems(), CreateDrawItems(), CreateSoundItems(), CreateChatItems(),
                                  CreateOtherItems()};
    return lists[static_cast<std::size_t>(type)];
}

// Searches the lists one after another and returns the first row with this tag, or null if there
// is none. A new list type has to be added to the loop, or Store and Read won't find its settings.
const ConfigItem* FindItem(Tag tag) {
    using List = UIConfigItemDataList::ListType;
    for (const List type : {List::Camera, List::DrawDetail, List::Sound, List::Chat, List::Other})
        for (const ConfigItem& item : GetItems(type))
            if (item.tag == tag)
                return &item;
    return nullptr;
}

// Gives the position of the effective language among the menu's options, for example 2 for Korean.
// It needs the save data because the configuration derives the language from the one stored there.
// A language that the menu doesn't offer counts as the first option.
std::int32_t GetLanguageIndex(const SaveData& saveData) {
    constexpr std::array order{Language::Japanese, Language::English, Language::Korean, Language::ChineseTraditional};
    const auto* found = std::ranges::find(order, saveData.configData.GetChangedDisplayLanguage(saveData.language));
    return found == order.end() ? 0 : static_cast<std::int32_t>(found - order.begin());
}

} // namespace

// Returns the message ID of a list's heading. The IDs follow the order of ListType, as in
// GetItems.
std::int32_t UIConfigItemDataList::GetTitle(ListType type) {
    constexpr std::array titles{1, 76, 58, 1008, 215};
    return titles[static_cast<std::size_t>(type)];
}

// Builds fresh display data from the current configuration. Texts are fetched on each call, so the
// result uses the messages passed in. Since settings can be left out, a position in the result
// isn't necessarily the position in the table; identify settings by their tag.
std::vector<UIConfigData> UIConfigItemDataList::Create(ListType type, const Message& message, const SaveData& saveData,
                                                       const GameConfigData& gameConfigData) {
    std::vector<UIConfigData> list;
    for (const ConfigItem& item : GetItems(type)) {
        if (!gameConfigData.IsNetworkVersionLater(item.netVersion))
            continue;
        // The reference stays valid for this pass only, because adding the next element may move
        // the vector's contents.
        UIConfigData& data = list.emplace_back();
        data.tag = item.tag;
        data.title = message.GetMessage(item.title);
        data.explanation = message.GetMessage(item.title + 1);
        // The language row has an empty getter, and calling an empty std::function throws, so the
        // tag is checked first.
        data.currentValue = item.tag == Tag::BASE_LANGUAGE ? GetLanguageIndex(saveData) : item.get(saveData.configData);
        if (item.texts.empty()) {
            data.configType = UIConfigData::ConfigType::Slider;
            data.valueMin = item.min;
            data.valueMax = item.max;
        }
        for (const std::int32_t text : item.texts)
            data.valueTextArray.push_back(message.GetMessage(text));
        // A corrupted file or the server may have supplied an invalid value.
        const std::int32_t last = item.texts.empty() ? item.max : static_cast<std::int32_t>(item.texts.size()) - 1;
        // GetValueText uses the value as an index, so it must be in range. With three options, a
        // stored 7 becomes 2; with a slider from 1 to 50, a stored 0 becomes 1. Only the displayed
        // value is corrected, not the configuration.
        data.currentValue = std::clamp(data.currentValue, item.min, last);
        // Either the single text or the array is filled. The array gets one entry per option, so
        // that GetDetailExplanation can index it with any clamped value.
        if (item.explanations == 0)
            data.detailExplanation = message.GetMessage(item.title + 2);
        else
            for (std::int32_t i = 0; i <= last; ++i)
                data.detailExplanationArray.push_back(message.GetMessage(item.explanations + i));
    }
    return list;
}

// Writes a menu value to the configuration and ignores a tag that has no row. The value isn't
// clamped, so it must come from the range or options that Create supplied: some setters use it
// directly as an index.
void UIConfigItemDataList::Store(Tag tag, std::int32_t value, ConfigData& configData) {
    if (const ConfigItem* item = FindItem(tag))
        item->set(configData, value);
}

// Returns the value in menu units, so the camera area is a step from the slider and not the stored
// number. Unlike Create, it doesn't clamp the value. A tag without a row gives 0, which can't be
// told apart from a real 0.
std::int32_t UIConfigItemDataList::Read(Tag tag, const ConfigData& configData) {
    if (tag == Tag::CAMERA_DISTANCE) // shows the stored distance, which may differ from the current one
        return configData.GetCameraDistance();
    const ConfigItem* item = FindItem(tag);
    return item ? item->get(configData) : 0;
}

} // namespace game
