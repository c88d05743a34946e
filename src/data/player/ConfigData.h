/*
 * Holds the player's settings in one object, together with the numeric IDs they are stored and
 * sent under. The inline setters of stored settings pass through Change, which writes the field
 * and raises _changed; for a few of them it also queues the value by ID in
 * _changedServerConfigData. These two records are separate: HasChanged reports the first,
 * HasChangedServerConfigData the second, and each has its own function to clear it. Values such as
 * the chat type for speaking bypass Change, so setting them asks for neither saving nor sending.
 * The display language is held twice, as the one in use and the one chosen for later.
 */
#pragma once

#include "core/const/ChatTypes.h"
#include "core/const/ConfigTypes.h"
#include "core/util/Language.h"

#include <cstdint>
#include <map>
#include <span>
#include <vector>

namespace engine {
// A declaration is enough here because this header only passes pointers to Light and never looks
// inside it.
class Light;
// Naming the underlying type makes the enum complete, so ConfigKeyboardKeyBindingData can hold a
// KeyCode by value without its list of constants. The definition must use the same underlying
// type, or the two declarations conflict.
enum class KeyCode : std::int32_t;
} // namespace engine

namespace game {

class ByteArrayOutputStream;
class LegacyUICanvasAutorotation;
// It may stay incomplete here because FromPacket takes the vector by reference. Code that builds
// or reads such a vector needs the full definition.
struct SystemConfigDataParameter;
// Without a named type a scoped enum is based on int, so the definition must not choose another
// one.
enum class BattleLogFilterType;
enum class KeyActionType : std::int32_t;

// The key that the player has assigned to an action.
struct ConfigKeyboardKeyBindingData {
    KeyActionType keyActionType;
    engine::KeyCode keyCode;
};

// The result of asking the player for a store review.
struct ConfigStoreReviewData {
    // Real campaigns need a number from 1 to 255. In 8 bits, 256 would become 0, which IsValid
    // takes for missing data.
    std::uint8_t reviewVersion = 0; // version of the store review campaign; 0: no data stored
    bool requestReview = false;
    std::uint8_t characterCreateCount = 0;

    // The version alone decides. A record with requestReview set and a characterCreateCount of 3
    // still counts as absent while reviewVersion is 0, so the version must be filled in along with
    // the other fields.
    bool IsValid() const { return reviewVersion != 0; }
};

// IDs of settings, in the file and on the server.
enum class SystemConfigDataType : std::int16_t {
    // The numbers are part of the stored format, so an existing ID must keep both its number and
    // its meaning, or files saved earlier would be read into the wrong setting. The IDs run from 1
    // to 74 without a gap; a new setting takes the next free number, and the 16-bit type leaves
    // room up to 32767.
    VolumeBGM = 1,
    VolumeSE = 2,
    VolumeVoice = 3,
    ShadowType = 4,
    VisiblePersonNum = 5,
    VisibleEnemyNum = 6,
    VisibleNpcNum = 7,
    MinimapSize = 8,
    CameraRotationSpeedType = 9,
    CameraControlHandType = 10,
    CameraAreaValue = 11,
    CameraDistance = 12,
    CameraTraceSpeed = 13,
    CameraTrace = 14,
    CameraReversalXAxis = 15,
    CameraReversalYAxis = 16,
    MoveWalkPadThreshold = 17,
    DisplayNameType = 18,
    ScreenOrientationType = 19,
    TargetFrameRateType = 20,
    InvertMoveAndCamera = 21,
    SplitMoveAndCameraLandscape = 22,
    SplitMoveAndCameraPortrait = 23,
    BattleCameraType = 24,
    TouchEffectEnabled = 25,
    BloomEnabled = 26,
    CutsceneDoFEnabled = 27,
    AntiAliasingEnabled = 28,
    FootEffectEnabled = 29,
    EffectVisible = 30,
    MapVisible = 31,
    MinimapVisible = 32,
    MinimapPlayerPosVisible = 33,
    SoftwareKeyboardEnabled = 34,
    VoiceDownload = 35,
    // Stands for a VisibleHeadAccessoryType, not for a plain yes or no: SetHeadAvatarVisibleType
    // queues the number of the enum value under this ID. New constants of that enum therefore also
    // reach the server.
    HeadAvatarVisibleForParty = 36,
    HeadAvatarVisibleConfirm = 37,
    FirstJobChangeConfirm = 38,
    ScreenResolutionType = 39,
    AgreeTermsVersion = 40,
    AutoAssistantEnable = 41,
    VolumeAmbient = 42,
    CameraControlDragType = 43,
    ChatCategoryFilter = 44,
    DuelEnable = 45,
    NpcPcEnabled = 46,
    BondRecruitmentConfirm = 47,
    CameraTraceAngle = 48,
    AutoRunControlEnabled = 49,
    // Here too an enum value is sent, the VisibleWeaponType given to SetWeaponAvatarVisibleType.
    WeaponAvatarVisible = 50,
    GroupBattleHelpConfirm = 51,
    ChatFilter = 52,
    ChatLogWindowAlphaColor = 53,
    ChatLogWindowVisibleStartup = 54,
    VisibleMotionWeaponType = 55,
    VisibleMotionAccessoryType = 56,
    VisibleMotionHeadType = 57,
    ShopIconVisible = 58,
    PartnerTalkVisible = 59,
    BattleEffectVisible = 60,
    EmotionEffectVisible = 61,
    BattleCameraShake = 62,
    TrophyVisible = 63,
    // In ConfigData this setting is a whole list of bindings, so it does not fit the single number
    // per ID that the queue for the server holds.
    KeyboardKeyBinding = 64,
    BattleTargetChangeButtonPositionType = 65,
    BattleEffectVisibleForParty = 66,
    BattleEffectVisibleForEnemy = 67,
    BattleLogFilterForSelf = 68,
    BattleLogFilterForParty = 69,
    BattleLogFilterForEnemy = 70,
    UISizeType = 71,
    DisplayLanguageType = 72,
    StoreReviewData = 73,
    AutoCutScene = 74,
};

// The player's settings, stored in "config.dat". They only take effect in the engine when an Apply function is called.
// A few are also stored on the server.
class ConfigData {
public:
    using Tag = SystemConfigDataType;
    // The lowest byte is 'c' (0x63) and the highest is 'f' (0x66): the number is 0x666E6F63. The
    // letters therefore appear in reading order when it is written in little-endian order.
    static constexpr std::int32_t Signature = 1718513507; // "conf" in ASCII
    // Adding a setting under a new ID does not by itself call for a higher number, because
    // LoadBinary lets settings that an older file lacks keep their values. A change in the layout
    // of the data does.
    static constexpr std::int32_t Version = 1;

    void FromConfigData(const ConfigData& from); // copies the settings, but not whether they must be saved or sent
    // Matters before LoadBinary when the object has been used already: settings that the data
    // lacks would otherwise keep whatever was set earlier instead of their defaults.
    void SetDefault();
    // Returns false if the data is empty or has an unknown version. Settings missing from the data keep their values.
    bool LoadBinary(std::span<const std::uint8_t> data);
    void Save(ByteArrayOutputStream& stream) const;
    // It isn't const because it may rewrite fields. Its place is after LoadBinary and before the
    // settings are applied, since a file can contain values that are no longer in use.
    bool Validate(); // returns false if the settings are invalid; replaces obsolete values
    // Becomes true after a setter that uses Change, even if the new value equals the old one, and
    // after ClearChangedServerConfigData has emptied a queue that had entries.
    bool HasChanged() const { return _changed; }
    // Save is const and can't lower the flag itself, so the caller does it once the data has been
    // written. Values waiting for the server stay queued.
    void ClearChanged() { _changed = false; }

    std::int32_t GetVolumeBGM() const { return _volumeBGM; }
    // The setters take 32 bits, but Change narrows the value to the type of the field. For the
    // 8-bit fields callers must stay within 0 to 255: 300 would be stored as 300 - 256 = 44, and
    // the getter would return 44.
    void SetVolumeBGM(std::int32_t value) { Change(_volumeBGM, value); }
    std::int32_t GetVolumeSE() const { return _volumeSE; }
    void SetVolumeSE(std::int32_t value) { Change(_volumeSE, value); }
    std::int32_t GetVolumeVoice() const { return _volumeVoice; }
    void SetVolumeVoice(std::int32_t value) { Change(_volumeVoice, value); }
    ShadowType GetShadowType() const { return _shadowType; }
    void SetShadowType(ShadowType value) { Change(_shadowType, value); }
    std::int32_t GetVisiblePersonNum() const { return _visiblePersonNum; }
    void SetVisiblePersonNum(std::int32_t value) { Change(_visiblePersonNum, value); }
    std::int32_t GetVisibleEnemyNum() const { return _visibleEnemyNum; }
    void SetVisibleEnemyNum(std::int32_t value) { Change(_visibleEnemyNum, value); }
    std::int32_t GetVisibleNpcNum() const { return _visibleNpcNum; }
    void SetVisibleNpcNum(std::int32_t value) { Change(_visibleNpcNum, value); }
    std::int32_t GetMinimapSize() const { return _minimapSize; }
    void SetMinimapSize(std::int32_t value) { Change(_minimapSize, value); }
    CameraRotationSpeedType GetCameraRotationSpeedType() const { return _cameraRotationSpeedType; }
    void SetCameraRotationSpeedType(CameraRotationSpeedType value) { Change(_cameraRotationSpeedType, value); }
    CameraControlHandType GetCameraControlHandType() const { return _cameraControlHandType; }
    void SetCameraControlHandType(CameraControlHandType value) { Change(_cameraControlHandType, value); }
    std::int32_t GetCameraAreaValue() const { return _cameraAreaValue; }
    // The extra ID makes Change queue the value for the server as well. The queue gets the number
    // as passed while the field gets it narrowed to 8 bits, so the two agree only for values from
    // 0 to 255.
    void SetCameraAreaValue(std::int32_t value) { Change(_cameraAreaValue, value, Tag::CameraAreaValue); }
    std::int32_t GetCameraDistance() const { return _cameraDistance; }
    void SetCameraDistance(std::int32_t value) { Change(_cameraDistance, value); }
    std::int32_t GetCameraTraceSpeed() const { return _cameraTraceSpeed; }
    void SetCameraTraceSpeed(std::int32_t value) { Change(_cameraTraceSpeed, value); }
    bool IsCameraTrace() const { return _cameraTrace; }
    void SetCameraTrace(bool value) { Change(_cameraTrace, value); }
    bool IsCameraReversalXAxis() const { return _cameraReversalXAxis; }
    void SetCameraReversalXAxis(bool value) { Change(_cameraReversalXAxis, value); }
    bool IsCameraReversalYAxis() const { return _cameraReversalYAxis; }
    void SetCameraReversalYAxis(bool value) { Change(_cameraReversalYAxis, value); }
    std::int32_t GetMoveWalkPadThreshold() const { return _moveWalkPadThreshold; }
    void SetMoveWalkPadThreshold(std::int32_t value) { Change(_moveWalkPadThreshold, value); }
    DisplayNameType GetDisplayNameType() const { return _displayNameType; }
    void SetDisplayNameType(DisplayNameType value) { Change(_displayNameType, value); }
    ScreenOrientationType GetScreenOrientationType() const { return _screenOrientationType; }
    // The orientation is queued as the number of its enum constant, so renumbering
    // ScreenOrientationType would change what the server receives.
    void SetScreenOrientationType(ScreenOrientationType value) {
        Change(_screenOrientationType, value, Tag::ScreenOrientationType);
    }
    TargetFrameRateType GetTargetFrameRateType() const { return _targetFrameRateType; }
    void SetTargetFrameRateType(TargetFrameRateType value) { Change(_targetFrameRateType, value); }
    bool IsInvertMoveAndCamera() const { return _invertMoveAndCamera; }
    void SetInvertMoveAndCamera(bool value) { Change(_invertMoveAndCamera, value); }
    bool IsSplitMoveAndCameraLandscape() const { return _splitMoveAndCameraLandscape; }
    void SetSplitMoveAndCameraLandscape(bool value) { Change(_splitMoveAndCameraLandscape, value); }
    bool IsSplitMoveAndCameraPortrait() const { return _splitMoveAndCameraPortrait; }
    void SetSplitMoveAndCameraPortrait(bool value) { Change(_splitMoveAndCameraPortrait, value); }
    BattleCameraType GetBattleCameraType() const { return _battleCameraType; }
    void SetBattleCameraType(BattleCameraType value) { Change(_battleCameraType, value); }
    bool IsTouchEffectEnabled() const { return _touchEffectEnabled; }
    void SetTouchEffectEnabled(bool value) { Change(_touchEffectEnabled, value); }
    bool IsBloomEnabled() const { return _bloomEnabled; }
    void SetBloomEnabled(bool value) { Change(_bloomEnabled, value); }
    bool IsCutsceneDoFEnabled() const { return _cutsceneDoFEnabled; }
    void SetCutsceneDoFEnabled(bool value) { Change(_cutsceneDoFEnabled, value); }
    bool IsAntiAliasingEnabled() const { return _antiAliasingEnabled; }
    void SetAntiAliasingEnabled(bool value) { Change(_antiAliasingEnabled, value); }
    bool IsFootEffectEnabled() const { return _footEffectEnabled; }
    void SetFootEffectEnabled(bool value) { Change(_footEffectEnabled, value); }
    bool IsEffectVisible() const { return _effectVisible; }
    void SetEffectVisible(bool value) { Change(_effectVisible, value); }
    bool IsMapVisible() const { return _mapVisible; }
    void SetMapVisible(bool value) { Change(_mapVisible, value); }
    bool IsMinimapVisible() const { return _minimapVisible; }
    void SetMinimapVisible(bool value) { Change(_minimapVisible, value); }
    bool IsMinimapPlayerPosVisible() const { return _minimapPlayerPosVisible; }
    void SetMinimapPlayerPosVisible(bool value) { Change(_minimapPlayerPosVisible, value); }
    bool IsSoftwareKeyboardEnabled() const { return _softwareKeyboardEnabled; }
    void SetSoftwareKeyboardEnabled(bool value) { Change(_softwareKeyboardEnabled, value); }
    bool IsVoiceDownload() const { return _voiceDownload; }
    void SetVoiceDownload(bool value) { Change(_voiceDownload, value); }
    VisibleHeadAccessoryType GetHeadAvatarVisibleType() const { return _headAvatarVisibleType; }
    void SetHeadAvatarVisibleType(VisibleHeadAccessoryType value) {
        Change(_headAvatarVisibleType, value, Tag::HeadAvatarVisibleForParty);
    }
    bool IsHeadAvatarVisibleConfirm() const { return _headAvatarVisibleConfirm; }
    void SetHeadAvatarVisibleConfirm(bool value) { Change(_headAvatarVisibleConfirm, value); }
    bool IsFirstJobChangeConfirm() const { return _firstJobChangeConfirm; }
    void SetFirstJobChangeConfirm(bool value) { Change(_firstJobChangeConfirm, value); }
    ScreenResolutionType GetScreenResolutionType() const { return _screenResolutionType; }
    void SetScreenResolutionType(ScreenResolutionType value) { Change(_screenResolutionType, value); }
    std::int32_t GetAgreeTermsVersion() const { return _agreeTermsVersion; }
    // The field has 16 bits, so versions up to 32767 come back unchanged; 32768 would read back as
    // -32768.
    void SetAgreeTermsVersion(std::int32_t value) { Change(_agreeTermsVersion, value); }
    bool IsAutoAssistantEnable() const { return _autoAssistantEnable; }
    void SetAutoAssistantEnable(bool value) { Change(_autoAssistantEnable, value); }
    std::int32_t GetVolumeAmbient() const { return _volumeAmbient; }
    void SetVolumeAmbient(std::int32_t value) { Change(_volumeAmbient, value); }
    CameraControlDragType GetCameraControlDragType() const { return _cameraControlDragType; }
    void SetCameraControlDragType(CameraControlDragType value) { Change(_cameraControlDragType, value); }
    bool IsDuelEnable() const { return _duelEnable; }
    void SetDuelEnable(bool value) { Change(_duelEnable, value); }
    bool IsNpcPcEnabled() const { return _npcPcEnabled; }
    void SetNpcPcEnabled(bool value) { Change(_npcPcEnabled, value, Tag::NpcPcEnabled); }
    bool IsBondRecruitmentConfirm() const { return _bondRecruitmentConfirm; }
    void SetBondRecruitmentConfirm(bool value) { Change(_bondRecruitmentConfirm, value); }
    std::int32_t GetCameraTraceAngle() const { return _cameraTraceAngle; }
    // Stored in a signed 16-bit field, so negative angles are kept too, unlike in the unsigned
    // 8-bit settings. The value isn't compared with _cameraTraceMaxAngle here.
    void SetCameraTraceAngle(std::int32_t value) { Change(_cameraTraceAngle, value); }
    bool IsAutoRunControlEnabled() const { return _autoRunControlEnabled; }
    void SetAutoRunControlEnabled(bool value) { Change(_autoRunControlEnabled, value); }
    VisibleWeaponType GetWeaponAvatarVisibleType() const { return _weaponAvatarVisibleType; }
    void SetWeaponAvatarVisibleType(VisibleWeaponType value) {
        Change(_weaponAvatarVisibleType, value, Tag::WeaponAvatarVisible);
    }
    bool IsGroupBattleHelpConfirmed() const { return _groupBattleHelpConfirmed; }
    void SetGroupBattleHelpConfirmed(bool value) { Change(_groupBattleHelpConfirmed, value); }
    std::int32_t GetChatLogWindowAlphaColor() const { return _chatLogWindowAlphaColor; }
    void SetChatLogWindowAlphaColor(std::int32_t value) { Change(_chatLogWindowAlphaColor, value); }
    bool IsChatLogWindowVisibleStartup() const { return _chatLogWindowVisibleStartup; }
    void SetChatLogWindowVisibleStartup(bool value) { Change(_chatLogWindowVisibleStartup, value); }
    VisibleMotionWeaponType GetVisibleMotionWeaponType() const { return _visibleMotionWeaponType; }
    void SetVisibleMotionWeaponType(VisibleMotionWeaponType value) { Change(_visibleMotionWeaponType, value); }
    VisibleMotionAccessoryType GetVisibleMotionAccessoryType() const { return _visibleMotionAccessoryType; }
    void SetVisibleMotionAccessoryType(VisibleMotionAccessoryType value) { Change(_visibleMotionAccessoryType, value); }
    VisibleMotionHeadType GetVisibleMotionHeadType() const { return _visibleMotionHeadType; }
    void SetVisibleMotionHeadType(VisibleMotionHeadType value) { Change(_visibleMotionHeadType, value); }
    bool IsShopIconVisible() const { return _shopIconVisible; }
    void SetShopIconVisible(bool value) { Change(_shopIconVisible, value); }
    bool IsPartnerTalkVisible() const { return _partnerTalkVisible; }
    void SetPartnerTalkVisible(bool value) { Change(_partnerTalkVisible, value); }
    bool IsBattleEffectVisible() const { return _battleEffectVisible; }
    void SetBattleEffectVisible(bool value) { Change(_battleEffectVisible, value); }
    bool IsEmotionEffectVisible() const { return _emotionEffectVisible; }
    void SetEmotionEffectVisible(bool value) { Change(_emotionEffectVisible, value); }
    std::int32_t GetBattleCameraShake() const { return _battleCameraShake; }
    void SetBattleCameraShake(std::int32_t value) { Change(_battleCameraShake, value); }
    bool IsTrophyVisible() const { return _trophyVisible; }
    void SetTrophyVisible(bool value) { Change(_trophyVisible, value); }
    BattleTargetChangeButtonPositionType GetBattleTargetChangeButtonPositionType() const {
        return _battleTargetChangeButtonPositionType;
    }
    void SetBattleTargetChangeButtonPositionType(BattleTargetChangeButtonPositionType value) {
        Change(_battleTargetChangeButtonPositionType, value);
    }
    bool IsBattleEffectVisibleForParty() const { return _battleEffectVisibleForParty; }
    void SetBattleEffectVisibleForParty(bool value) { Change(_battleEffectVisibleForParty, value); }
    bool IsBattleEffectVisibleForEnemy() const { return _battleEffectVisibleForEnemy; }
    void SetBattleEffectVisibleForEnemy(bool value) { Change(_battleEffectVisibleForEnemy, value); }
    UISizeType GetUISizeType() const { return _uiSizeType; }
    void SetUISizeType(UISizeType value) { Change(_uiSizeType, value); }
    bool IsAutoCutScene() const { return _autoCutScene; }
    void SetAutoCutScene(bool value) { Change(_autoCutScene, value); }

    // Settings that aren't stored in the file.
    ChatType GetChatSpeakType() const { return _chatSpeakType; }
    // Writes the field directly instead of calling Change, as do the setters after it up to
    // SetDefaultVoiceDownload. Using one of them does not make HasChanged return true.
    void SetChatSpeakType(ChatType type) { _chatSpeakType = type; }
    std::int32_t GetCameraTraceMaxAngle() const { return _cameraTraceMaxAngle; }
    // Sets only the limit. An angle stored earlier with SetCameraTraceAngle isn't adjusted to it,
    // so code that combines the two has to compare them itself.
    void SetCameraTraceMaxAngle(std::int32_t angle) { _cameraTraceMaxAngle = angle; }
    bool IsVirtualPadVisible() const { return _virtualPadVisible; }
    void SetVirtualPadVisible(bool visible) { _virtualPadVisible = visible; }
    bool IsCapsLockEnabled() const { return _capsLockEnabled; }
    void SetCapsLockEnabled(bool enabled) { _capsLockEnabled = enabled; }
    // Changes what counts as the default and leaves the current _softwareKeyboardEnabled alone.
    // Code that wants the setting itself changed must call SetSoftwareKeyboardEnabled.
    // SetDefaultVoiceDownload and _voiceDownload are separate in the same way.
    void SetDefaultSoftwareKeyboardEnabled(bool enabled) { _defaultSoftwareKeyboardEnabled = enabled; }
    void SetDefaultVoiceDownload(bool download) { _defaultVoiceDownload = download; }

    // Filters for the chat and the battle log: whether a kind of message is shown.
    bool IsChatFilter(ChatType type) const { return _chatFilter >> static_cast<int>(type) & 1; }
    // IsChatFilter reads bit n of _chatFilter for the ChatType with the value n. The mask has 16
    // bits, so a type needs a value from 0 to 15 to have a bit of its own; larger shifts would
    // only see copies of the sign bit.
    void SetChatFilter(ChatType type, bool on);
    bool IsChatCategoryFilter(ChatCategory category) const;
    void SetChatCategoryFilter(ChatCategory category, bool on);
    // The filters for the player, the party and the enemy are separate fields, so the same
    // BattleLogFilterType can be on in one and off in another.
    bool IsBattleLogFilterForSelf(BattleLogFilterType type) const;
    void SetBattleLogFilterForSelf(BattleLogFilterType type, bool on);
    bool IsBattleLogFilterForParty(BattleLogFilterType type) const;
    void SetBattleLogFilterForParty(BattleLogFilterType type, bool on);
    bool IsBattleLogFilterForEnemy(BattleLogFilterType type) const;
    void SetBattleLogFilterForEnemy(BattleLogFilterType type, bool on);

    // The language is only changed at the next start of the client.
    DisplayLanguageType GetDisplayLanguageType() const { return _displayLanguageType; }
    // Writes _changedDisplayLanguageType, not the field that GetDisplayLanguageType returns, so
    // reading the language back after this call still gives the one in use. Change still raises
    // _changed, which is what gets the choice noticed for saving.
    void SetDisplayLanguageType(DisplayLanguageType type) { Change(_changedDisplayLanguageType, type); }
    // Looks at the language in use, so a choice made during this run doesn't alter the result.
    // SystemLanguage is the value that means the player has not picked a language.
    bool IsDisplayLanguageTypeSpecified() const { return _displayLanguageType != DisplayLanguageType::SystemLanguage; }
    Language GetChangedDisplayLanguage(Language defaultLanguage) const;

    // Returns the list itself, not a copy. Don't hold references to its elements across a call
    // that replaces the list.
    const std::vector<ConfigKeyboardKeyBindingData>& GetKeyboardKeyBindingList() const {
        return _keyboardKeyBindingList;
    }
    // Takes the list by value, so a caller that no longer needs its own list can move it in and
    // save a copy.
    void SetKeyboardKeyBindingList(std::vector<ConfigKeyboardKeyBindingData> records);
    const ConfigStoreReviewData& GetStoreReviewData() const { return _storeReviewData; }
    void SetStoreReviewData(const ConfigStoreReviewData& data);

    float GetCameraRotationAngle() const; // turn of a free camera by a drag across half the screen, in degrees
    // True for each type from RealtimeLow to RealtimeHigh. It tells what the player has chosen,
    // not whether a shadow has been applied to a light.
    bool IsRealtimeShadowEnabled() const { return IsRealtime(_shadowType); }
    // Returns the best supported type. Current devices support all types.
    static ShadowType ConvSupportShadowType(ShadowType type) { return type; }
    std::int32_t GetCurrentScreenResolution() const; // length of the shorter side in pixels
    std::int32_t GetCurrentTargetFrameRate() const;
    static bool IsToggleWalkEnabled() { return false; }
    static InputControlType GetInputControlType() { return InputControlType::Touchscreen; }

    // The options of the settings menu in display order, and functions that return the index of the selected option.
    static const std::vector<ScreenOrientationType> UIConfigScreenOrientationTypes;
    static const std::vector<TargetFrameRateType> UIConfigTargetFrameRateTypes;
    static const std::vector<DisplayLanguageType> UIConfigDisplayLanguageTypes;
    // The result is a position in UIConfigScreenOrientationTypes, not the number of the enum
    // constant. To turn a selected row into a setting, take the entry at that position and pass it
    // to the setter. Positions shift when the list is reordered, so they shouldn't be stored.
    std::int32_t GetUIConfigCurrentScreenOrientation() const;
    // Takes the type as an argument instead of reading the object, so the row can also be found
    // for a type that hasn't been set.
    static std::int32_t GetUIConfigTargetFrameRate(TargetFrameRateType type);

    // Settings that the client requests from the server after the login.
    static const std::vector<Tag> RequestSystemConfigDataTypes;
    void FromPacket(const std::vector<SystemConfigDataParameter>& settings); // reads the server's response
    // Functions for changed settings, which are kept until they have been sent to the server.
    void SetServerConfigData(Tag key, std::int32_t value) { _changedServerConfigData[key] = value; }
    // Independent of HasChanged. SetServerConfigData on its own fills the queue without raising
    // _changed, while SetVolumeBGM, for instance, raises _changed without queuing anything.
    bool HasChangedServerConfigData() const { return !_changedServerConfigData.empty(); }
    // Returns the live queue, ordered by ID. Finish reading or copy it before calling
    // ClearChangedServerConfigData, which empties the same map.
    const std::map<Tag, std::int32_t>& GetChangedServerConfigData() const { return _changedServerConfigData; }
    // To be called once the queued values have been sent. The flag has to be updated before
    // clear(), because afterwards the queue would always look empty. If something was queued,
    // HasChanged is true from then on, even if ClearChanged ran while the values were waiting;
    // with an empty queue _changed keeps its value.
    void ClearChangedServerConfigData() {
        _changed |= HasChangedServerConfigData();
        _changedServerConfigData.clear();
    }

    // The setters don't call the Apply functions, so a caller that wants to hear a new volume
    // follows SetVolumeBGM with this one. Being const, the Apply functions leave both _changed and
    // the server queue as they are.
    void ApplyVolumeBGM() const;
    void ApplyVolumeSE() const;
    void ApplyVolumeVoice() const;
    void ApplyVolumeAmbient() const;
    void ApplyAntiAliasing() const;
    void ApplyTargetFrameRate() const;
    void ApplyScreenResolution() const;
    void ApplyScreenOrientation() const;
    void ApplyUISize(LegacyUICanvasAutorotation& /*canvasOrientation*/) const {}
    // Being static, it can apply a type that isn't the stored setting. The two member versions
    // pass _shadowType and differ only in farDistance: ApplyShadow leaves it false, ApplyShadowFar
    // passes true.
    static void ApplyShadow(ShadowType type, engine::Light* mapLight, bool farDistance = false);
    void ApplyShadow(engine::Light* mapLight) const { ApplyShadow(_shadowType, mapLight); }
    void ApplyShadowFar(engine::Light* mapLight) const { ApplyShadow(_shadowType, mapLight, true); }
    void ApplyKeyConfig() const;
    void ApplyAll() const; // applies all settings except for those of the camera
    // PushFrameRateForLoadRequest sets a fixed frame rate to speed up loading. PopFrameRateForLoadRequest restores
    // the player's setting.
    static void PushFrameRateForLoadRequest();
    // Unlike its counterpart it needs an object, because the rate to return to comes from the
    // settings. Call it on the ConfigData that holds the player's settings, as another object
    // would bring back its own rate.
    void PopFrameRateForLoadRequest() const;

private:
    // The type of the settings is a template parameter so that the same walk over the fields can
    // accept a const ConfigData, whose fields may only be read, as well as one whose fields may be
    // written.
    template <class Settings, class Visitor>
    static void VisitSettings(Settings& settings, Visitor&& visit);
    // Compares by position, so the real-time constants of ShadowType must stay next to each other,
    // with RealtimeLow first and RealtimeHigh last. A constant inserted between them counts as
    // real-time too.
    static bool IsRealtime(ShadowType type) {
        return type >= ShadowType::RealtimeLow && type <= ShadowType::RealtimeHigh;
    }
    // Writing "class" in the parameter also declares ByteArrayInputStream in namespace game, which
    // is why it isn't among the declarations at the top.
    void ReadSetting(Tag tag, class ByteArrayInputStream& stream);
    void ReadKeyBindings(class ByteArrayInputStream& stream);
    void ReadStoreReview(class ByteArrayInputStream& stream);

    // The cast lets one function serve numbers, flags and enums, but it also hides narrowing from
    // the compiler, so range checks are up to the caller. The flag is raised without comparing old
    // and new values: setting a volume of 4 to 4 again still counts as a change.
    template <class Field, class Value>
    void Change(Field& field, Value value) {
        field = static_cast<Field>(value);
        _changed = true;
    }
    // Chosen when an ID is given as the third argument. The map keeps one entry per ID, so a later
    // value replaces one not yet sent: SetNpcPcEnabled(true) followed by SetNpcPcEnabled(false)
    // leaves a single entry with 0. Going back to the old value doesn't remove the entry.
    template <class Field, class Value>
    void Change(Field& field, Value value, Tag serverKey) {
        Change(field, value);
        SetServerConfigData(serverKey, static_cast<std::int32_t>(value));
    }

    // The initial values are the defaults of the settings.
    std::uint8_t _volumeBGM = 4;
    std::uint8_t _volumeSE = 4;
    std::uint8_t _volumeVoice = 5;
    ShadowType _shadowType = ShadowType::RealtimeLow;
    std::uint8_t _visiblePersonNum = 10;
    std::uint8_t _visibleEnemyNum = 10;
    std::uint8_t _visibleNpcNum = 4;
    std::uint8_t _minimapSize = 0;
    CameraRotationSpeedType _cameraRotationSpeedType = CameraRotationSpeedType::Low;
    CameraControlHandType _cameraControlHandType = CameraControlHandType::Split;
    std::uint8_t _cameraAreaValue = 50;
    std::uint8_t _cameraDistance = 100;
    std::uint8_t _cameraTraceSpeed = 1;
    bool _cameraTrace = false;
    bool _cameraReversalXAxis = false;
    bool _cameraReversalYAxis = false;
    std::uint8_t _moveWalkPadThreshold = 50;
    DisplayNameType _displayNameType = DisplayNameType::NameOnly;
    ScreenOrientationType _screenOrientationType = ScreenOrientationType::SensorLandscape;
    TargetFrameRateType _targetFrameRateType = TargetFrameRateType::Middle;
    bool _invertMoveAndCamera = false;
    bool _splitMoveAndCameraLandscape = false;
    bool _splitMoveAndCameraPortrait = true;
    BattleCameraType _battleCameraType = BattleCameraType::Camera2;
    bool _touchEffectEnabled = true;
    bool _bloomEnabled = true;
    bool _cutsceneDoFEnabled = false;
    bool _antiAliasingEnabled = false;
    bool _footEffectEnabled = true;
    bool _effectVisible = true;
    bool _mapVisible = true;
    bool _minimapVisible = true;
    bool _minimapPlayerPosVisible = false;
    bool _softwareKeyboardEnabled = true;
    bool _voiceDownload = true;
    VisibleHeadAccessoryType _headAvatarVisibleType = VisibleHeadAccessoryType::Visible;
    bool _headAvatarVisibleConfirm = false;
    bool _firstJobChangeConfirm = false;
    ScreenResolutionType _screenResolutionType = ScreenResolutionType::Middle;
    std::int16_t _agreeTermsVersion = 0;
    bool _autoAssistantEnable = false;
    std::uint8_t _volumeAmbient = 4;
    CameraControlDragType _cameraControlDragType = CameraControlDragType::Drag;
    // Has the lowest 11 bits set, as 0x7FF = 2047 = 2^11 - 1, and all higher bits clear. A twelfth
    // category with a bit of its own would need a wider default.
    std::int32_t _chatCategoryFilter = 0x7FF;
    bool _duelEnable = false;
    bool _npcPcEnabled = false;
    bool _bondRecruitmentConfirm = false;
    std::int16_t _cameraTraceAngle = 20;
    bool _autoRunControlEnabled = false;
    VisibleWeaponType _weaponAvatarVisibleType = VisibleWeaponType::Visible;
    bool _groupBattleHelpConfirmed = false;
    // Binary 100, so only bit 2 is set. IsChatFilter computes 4 >> 2 & 1 = 1 for the type with the
    // value 2, but 4 >> 1 & 1 = 0 for the value 1.
    std::int16_t _chatFilter = 4;
    std::uint8_t _chatLogWindowAlphaColor = 50;
    bool _chatLogWindowVisibleStartup = true;
    VisibleMotionWeaponType _visibleMotionWeaponType = VisibleMotionWeaponType::VisibleParty;
    VisibleMotionAccessoryType _visibleMotionAccessoryType = VisibleMotionAccessoryType::VisibleParty;
    VisibleMotionHeadType _visibleMotionHeadType = VisibleMotionHeadType::VisibleParty;
    bool _shopIconVisible = true;
    bool _partnerTalkVisible = true;
    bool _battleEffectVisible = true;
    bool _emotionEffectVisible = true;
    std::uint8_t _battleCameraShake = 100;
    bool _trophyVisible = true;
    BattleTargetChangeButtonPositionType _battleTargetChangeButtonPositionType =
        BattleTargetChangeButtonPositionType::Left;
    bool _battleEffectVisibleForParty = true;
    bool _battleEffectVisibleForEnemy = true;
    // In two's complement -1 has all 16 bits set. The masks for the party and the enemy start the
    // same way.
    std::int16_t _battleLogFilterForSelf = -1;
    std::int16_t _battleLogFilterForParty = -1;
    std::int16_t _battleLogFilterForEnemy = -1;
    UISizeType _uiSizeType = UISizeType::HD;
    bool _autoCutScene = false;

    std::vector<ConfigKeyboardKeyBindingData> _keyboardKeyBindingList;
    ConfigStoreReviewData _storeReviewData;
    DisplayLanguageType _displayLanguageType = DisplayLanguageType::SystemLanguage; // used until the client exits
    DisplayLanguageType _changedDisplayLanguageType = DisplayLanguageType::SystemLanguage; // used after the next start

    ChatType _chatSpeakType = ChatType::Say;
    std::int32_t _cameraTraceMaxAngle = 100;
    bool _virtualPadVisible = true;
    bool _capsLockEnabled = true;
    bool _defaultSoftwareKeyboardEnabled = true;
    bool _defaultVoiceDownload = true;

    bool _changed = false;
    std::map<Tag, std::int32_t> _changedServerConfigData;
};

} // namespace game
