/*
 * Keeps the player's settings, stores them as tagged records in a byte stream and applies them to
 * sound, graphics, screen and keys. VisitSettings() is the shared list of plain settings that
 * loading, saving and server packets go through, while key bindings, display language and store
 * review data have code of their own. The setters here don't touch the engine; the Apply methods
 * do that. `_changedServerConfigData` marks values that the server still has to get: they survive
 * a reset, take precedence over incoming packets and are saved as repeated records.
 */
#include "data/player/ConfigData.h"

#include "core/const/BattleTypes.h"
#include "core/sound/SoundManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Screen.h"
#include "engine/graphics/Graphics.h"
#include "engine/graphics/Light.h"
#include "net/message/SortIdMessages.h"
#include "platform/Hardware.h"

#include <algorithm>
#include <cmath>
#include <set>
#include <type_traits>
#include <utility>

namespace game {
namespace {

// Save() writes this number at the start of the key binding and store review blocks.
// ReadKeyBindings() accepts no other value, while ReadStoreReview() skips it.
constexpr std::uint8_t kBlockVersion = 1;

// Returns the position of a choice in a menu list. A value that the list lacks gives 0, the same
// as the first entry, so the result is a valid index as long as the list isn't empty.
template <class Choice>
std::int32_t FindChoice(const std::vector<Choice>& choices, Choice choice) {
    const auto found = std::find(choices.begin(), choices.end(), choice);
    return found == choices.end() ? 0 : static_cast<std::int32_t>(found - choices.begin());
}

// Changes one bit and leaves the others alone: with bits 0b0101, switching bit 1 on gives 0b0111,
// and switching bit 2 off gives 0b0001. Small fields are promoted to int for the calculation, so
// the cast brings the result back to the field's type.
template <class Field>
void SetBit(Field& bits, int bit, bool on) {
    bits = static_cast<Field>(on ? bits | 1 << bit : bits & ~(1 << bit));
}

// ReadField and WriteField derive a setting's type in the file from the type of the field.
template <class Field>
void ReadField(ByteArrayInputStream& stream, Field& field) {
    // Enums and one-byte integers end up in the last branch and take one byte. Giving a field a
    // type from another branch therefore changes the file format.
    if constexpr (std::is_same_v<Field, bool>)
        field = stream.ReadBool();
    else if constexpr (std::is_same_v<Field, std::int16_t>)
        field = stream.ReadShort();
    else if constexpr (std::is_same_v<Field, std::int32_t>)
        field = stream.ReadInt();
    else
        field = static_cast<Field>(stream.ReadByte());
}
template <class Field>
void WriteField(ByteArrayOutputStream& stream, Field field) {
    // The branches must match those of ReadField. Records have no length, so a different width
    // would make the next tag start in the wrong place.
    if constexpr (std::is_same_v<Field, bool>)
        stream.WriteBool(field);
    else if constexpr (std::is_same_v<Field, std::int16_t>)
        stream.WriteShort(field);
    else if constexpr (std::is_same_v<Field, std::int32_t>)
        stream.WriteInt(field);
    else
        stream.WriteByte(static_cast<std::uint8_t>(field));
}

// Perceived loudness is logarithmic, so the volume increases exponentially with the step. The file can contain more
// than the menu's 10 steps.
void ApplyVolume(std::int32_t busId, std::uint8_t step) {
    // Step 0 gives 0 and step 10 gives 1. Step 5 gives (10^0.5 - 1) / 9, about 0.24, and a step
    // above 10 counts as 10.
    const float part = std::min(static_cast<float>(step) / 10, 1.f);
    SoundManager::SetBusVolume(busId, (std::pow(10.f, part) - 1) / 9);
}

} // namespace

const std::vector<SystemConfigDataType> ConfigData::RequestSystemConfigDataTypes = {Tag::HeadAvatarVisibleForParty,
                                                                                    Tag::WeaponAvatarVisible};
// GetUIConfigCurrentScreenOrientation() returns positions in this list, so SensorPortrait is 2.
// ReversePortrait isn't listed and comes out as 0, the position of Auto.
const std::vector<ScreenOrientationType> ConfigData::UIConfigScreenOrientationTypes = {
    ScreenOrientationType::Auto,      ScreenOrientationType::Portrait,         ScreenOrientationType::SensorPortrait,
    ScreenOrientationType::Landscape, ScreenOrientationType::ReverseLandscape, ScreenOrientationType::SensorLandscape};
// Sorted from the highest rate to the lowest: GetCurrentTargetFrameRate() turns these into 120,
// 60, 40, 30 and 20.
const std::vector<TargetFrameRateType> ConfigData::UIConfigTargetFrameRateTypes = {
    TargetFrameRateType::FpsBy120, TargetFrameRateType::VeryHigh, TargetFrameRateType::High,
    TargetFrameRateType::Middle, TargetFrameRateType::Low};
const std::vector<DisplayLanguageType> ConfigData::UIConfigDisplayLanguageTypes = {
    DisplayLanguageType::Japanese, DisplayLanguageType::English, DisplayLanguageType::Korean,
    DisplayLanguageType::ChineseTraditional};

// Visits all settings that are stored as a single plain value, in the order of their IDs.
template <class Settings, class Visitor>
void ConfigData::VisitSettings(Settings& settings, Visitor&& visit) {
    // A plain setting that is added to this list is loaded and saved without further code.
    // `Settings` is const when Save() calls this and mutable when a setting is read, which lets
    // one list serve both directions.
    visit(Tag::VolumeBGM, settings._volumeBGM);
    visit(Tag::VolumeSE, settings._volumeSE);
    visit(Tag::VolumeVoice, settings._volumeVoice);
    visit(Tag::ShadowType, settings._shadowType);
    visit(Tag::VisiblePersonNum, settings._visiblePersonNum);
    visit(Tag::VisibleEnemyNum, settings._visibleEnemyNum);
    visit(Tag::VisibleNpcNum, settings._visibleNpcNum);
    visit(Tag::MinimapSize, settings._minimapSize);
    visit(Tag::CameraRotationSpeedType, settings._cameraRotationSpeedType);
    visit(Tag::CameraControlHandType, settings._cameraControlHandType);
    visit(Tag::CameraAreaValue, settings._cameraAreaValue);
    visit(Tag::CameraDistance, settings._cameraDistance);
    visit(Tag::CameraTraceSpeed, settings._cameraTraceSpeed);
    visit(Tag::CameraTrace, settings._cameraTrace);
    visit(Tag::CameraReversalXAxis, settings._cameraReversalXAxis);
    visit(Tag::CameraReversalYAxis, settings._cameraReversalYAxis);
    visit(Tag::MoveWalkPadThreshold, settings._moveWalkPadThreshold);
    visit(Tag::DisplayNameType, settings._displayNameType);
    visit(Tag::ScreenOrientationType, settings._screenOrientationType);
    visit(Tag::TargetFrameRateType, settings._targetFrameRateType);
    visit(Tag::InvertMoveAndCamera, settings._invertMoveAndCamera);
    visit(Tag::SplitMoveAndCameraLandscape, settings._splitMoveAndCameraLandscape);
    visit(Tag::SplitMoveAndCameraPortrait, settings._splitMoveAndCameraPortrait);
    visit(Tag::BattleCameraType, settings._battleCameraType);
    visit(Tag::TouchEffectEnabled, settings._touchEffectEnabled);
    visit(Tag::BloomEnabled, settings._bloomEnabled);
    visit(Tag::CutsceneDoFEnabled, settings._cutsceneDoFEnabled);
    visit(Tag::AntiAliasingEnabled, settings._antiAliasingEnabled);
    visit(Tag::FootEffectEnabled, settings._footEffectEnabled);
    visit(Tag::EffectVisible, settings._effectVisible);
    visit(Tag::MapVisible, settings._mapVisible);
    visit(Tag::MinimapVisible, settings._minimapVisible);
    visit(Tag::MinimapPlayerPosVisible, settings._minimapPlayerPosVisible);
    visit(Tag::SoftwareKeyboardEnabled, settings._softwareKeyboardEnabled);
    visit(Tag::VoiceDownload, settings._voiceDownload);
    visit(Tag::HeadAvatarVisibleForParty, settings._headAvatarVisibleType);
    visit(Tag::HeadAvatarVisibleConfirm, settings._headAvatarVisibleConfirm);
    visit(Tag::FirstJobChangeConfirm, settings._firstJobChangeConfirm);
    visit(Tag::ScreenResolutionType, settings._screenResolutionType);
    visit(Tag::AgreeTermsVersion, settings._agreeTermsVersion);
    visit(Tag::AutoAssistantEnable, settings._autoAssistantEnable);
    visit(Tag::VolumeAmbient, settings._volumeAmbient);
    visit(Tag::CameraControlDragType, settings._cameraControlDragType);
    visit(Tag::ChatCategoryFilter, settings._chatCategoryFilter);
    visit(Tag::DuelEnable, settings._duelEnable);
    visit(Tag::NpcPcEnabled, settings._npcPcEnabled);
    visit(Tag::BondRecruitmentConfirm, settings._bondRecruitmentConfirm);
    visit(Tag::CameraTraceAngle, settings._cameraTraceAngle);
    visit(Tag::AutoRunControlEnabled, settings._autoRunControlEnabled);
    visit(Tag::WeaponAvatarVisible, settings._weaponAvatarVisibleType);
    visit(Tag::GroupBattleHelpConfirm, settings._groupBattleHelpConfirmed);
    visit(Tag::ChatFilter, settings._chatFilter);
    visit(Tag::ChatLogWindowAlphaColor, settings._chatLogWindowAlphaColor);
    visit(Tag::ChatLogWindowVisibleStartup, settings._chatLogWindowVisibleStartup);
    visit(Tag::VisibleMotionWeaponType, settings._visibleMotionWeaponType);
    visit(Tag::VisibleMotionAccessoryType, settings._visibleMotionAccessoryType);
    visit(Tag::VisibleMotionHeadType, settings._visibleMotionHeadType);
    visit(Tag::ShopIconVisible, settings._shopIconVisible);
    visit(Tag::PartnerTalkVisible, settings._partnerTalkVisible);
    visit(Tag::BattleEffectVisible, settings._battleEffectVisible);
    visit(Tag::EmotionEffectVisible, settings._emotionEffectVisible);
    visit(Tag::BattleCameraShake, settings._battleCameraShake);
    visit(Tag::TrophyVisible, settings._trophyVisible);
    // Save() inserts the key binding block in front of this tag, so the block depends on this
    // entry.
    visit(Tag::BattleTargetChangeButtonPositionType, settings._battleTargetChangeButtonPositionType);
    visit(Tag::BattleEffectVisibleForParty, settings._battleEffectVisibleForParty);
    visit(Tag::BattleEffectVisibleForEnemy, settings._battleEffectVisibleForEnemy);
    visit(Tag::BattleLogFilterForSelf, settings._battleLogFilterForSelf);
    visit(Tag::BattleLogFilterForParty, settings._battleLogFilterForParty);
    visit(Tag::BattleLogFilterForEnemy, settings._battleLogFilterForEnemy);
    // Save() writes the display language and the store review data just before this entry; without
    // it, they would be missing from the file.
    visit(Tag::AutoCutScene, settings._autoCutScene);
}

// Takes over the settings of another object but keeps this object's own state: the change flag,
// the values waiting for the server and the two stored defaults. Starting from a full copy means
// that a new field is taken over unless it is restored here.
void ConfigData::FromConfigData(const ConfigData& from) {
    ConfigData settings = from;
    settings._changed = _changed;
    // Moving is enough, because the last statement gives the content back to this object.
    settings._changedServerConfigData = std::move(_changedServerConfigData);
    settings._defaultSoftwareKeyboardEnabled = _defaultSoftwareKeyboardEnabled;
    settings._defaultVoiceDownload = _defaultVoiceDownload;
    *this = std::move(settings);
}

// Resets by way of a fresh object, so the initial values of the fields serve as defaults. Voice
// download uses its stored default instead, and chat categories that are on stay on. Values
// waiting for the server aren't cancelled.
void ConfigData::SetDefault() {
    ConfigData defaults;
    defaults._voiceDownload = _defaultVoiceDownload;
    defaults._chatCategoryFilter |= _chatCategoryFilter; // keep categories that a later version has added
    FromConfigData(defaults);
    // Set on this object and not on `defaults`, because FromConfigData() doesn't take this field
    // over.
    _defaultSoftwareKeyboardEnabled = true;
    _changed = true;
}

// Returns false for empty data or another version before any setting has changed. Otherwise it
// reads records up to the end of the data, and settings without a record keep their current
// values.
bool ConfigData::LoadBinary(std::span<const std::uint8_t> data) {
    if (data.empty())
        return false;
    ByteArrayInputStream stream(data);
    stream.ReadInt(); // skip the signature
    if (stream.ReadInt() != Version)
        return false;
    std::set<Tag> known;
    while (!stream.Eof()) {
        const Tag tag = static_cast<Tag>(stream.ReadShort());
        ReadSetting(tag, stream);
        // A plain setting that occurs a second time still has to go to the server. If
        // WeaponAvatarVisible is in the main part and again at the end, `insert` succeeds the
        // first time and fails the second, which queues the value just read.
        if (!known.insert(tag).second)
            VisitSettings(*this, [&](Tag other, auto value) {
                if (other == tag)
                    SetServerConfigData(tag, static_cast<std::int32_t>(value));
            });
    }
    return true;
}

// Reads the value of one tag. Each branch must consume exactly the bytes that Save() writes for
// that tag, or the records after it would be misread.
void ConfigData::ReadSetting(Tag tag, ByteArrayInputStream& stream) {
    if (tag == Tag::KeyboardKeyBinding)
        ReadKeyBindings(stream);
    else if (tag == Tag::StoreReviewData)
        ReadStoreReview(stream);
    else if (tag == Tag::DisplayLanguageType)
        _displayLanguageType = _changedDisplayLanguageType = static_cast<DisplayLanguageType>(stream.ReadByte());
    else
        VisitSettings(*this, [&](Tag known, auto& field) {
            // The visitor runs for each plain setting but reads only for the matching one, so the
            // stream advances once. `field` keeps its own type, from which ReadField takes the
            // width.
            if (known == tag)
                ReadField(stream, field);
        });
}

void ConfigData::ReadKeyBindings(ByteArrayInputStream& stream) {
    if (stream.ReadByte() != kBlockVersion)
        return;
    // A binding takes 3 bytes, one for the action and two for the key code, hence the size given
    // to CheckCount(). The loop overwrites each entry, so no earlier binding remains.
    _keyboardKeyBindingList.resize(static_cast<std::size_t>(stream.CheckCount(stream.ReadByte(), 3)));
    for (ConfigKeyboardKeyBindingData& binding : _keyboardKeyBindingList) {
        binding.keyActionType = static_cast<KeyActionType>(stream.ReadByte());
        binding.keyCode = static_cast<engine::KeyCode>(stream.ReadShort());
    }
}

// After the version, the block holds a count and then pairs of a number and a value. The number
// selects the field, so the order of the pairs doesn't matter, and a field without a pair keeps
// its value.
void ConfigData::ReadStoreReview(ByteArrayInputStream& stream) {
    stream.ReadByte(); // skip the block's version
    for (int left = stream.ReadByte(); left > 0; --left) {
        switch (stream.ReadByte()) {
            case 1:
                _storeReviewData.reviewVersion = stream.ReadByte();
                break;
            case 2:
                _storeReviewData.requestReview = stream.ReadBool();
                break;
            case 3:
                _storeReviewData.characterCreateCount = stream.ReadByte();
                break;
        }
    }
}

void ConfigData::Save(ByteArrayOutputStream& stream) const {
    stream.WriteInt(Signature);
    stream.WriteInt(Version);
    const auto writeTag = [&](Tag tag) { stream.WriteShort(static_cast<std::int16_t>(tag)); };
    // VisitSettings() doesn't cover these blocks, so they are tied to the tags that they precede.
    // An empty key binding list leaves no record at all.
    const auto writeBlocksBefore = [&](Tag next) {
        if (next == Tag::BattleTargetChangeButtonPositionType && !_keyboardKeyBindingList.empty()) {
            writeTag(Tag::KeyboardKeyBinding);
            stream.WriteByte(kBlockVersion);
            stream.WriteByte(static_cast<std::uint8_t>(_keyboardKeyBindingList.size()));
            for (const ConfigKeyboardKeyBindingData& binding : _keyboardKeyBindingList) {
                stream.WriteByte(static_cast<std::uint8_t>(binding.keyActionType));
                stream.WriteShort(static_cast<std::int16_t>(binding.keyCode));
            }
        } else if (next == Tag::AutoCutScene) {
            writeTag(Tag::DisplayLanguageType);
            // Stores the selected language, not the current one. ReadSetting() assigns it to both
            // fields, so the selection becomes the current language with the next load.
            stream.WriteByte(static_cast<std::uint8_t>(_changedDisplayLanguageType));
            // This leaves only the lambda: the store review block is omitted, but the setting that
            // follows is still written.
            if (!_storeReviewData.IsValid())
                return;
            writeTag(Tag::StoreReviewData);
            stream.WriteByte(kBlockVersion);
            stream.WriteByte(3); // number of values in this block
            stream.WriteByte(1);
            stream.WriteByte(_storeReviewData.reviewVersion);
            stream.WriteByte(2);
            stream.WriteBool(_storeReviewData.requestReview);
            stream.WriteByte(3);
            stream.WriteByte(_storeReviewData.characterCreateCount);
        }
    };
    VisitSettings(*this, [&](Tag tag, auto field) {
        writeBlocksBefore(tag);
        writeTag(tag);
        WriteField(stream, field);
    });
    // Settings that haven't been sent to the server are written twice, so that LoadBinary() recognises them.
    VisitSettings(*this, [&](Tag tag, auto field) {
        // The value comes from the field again, so both records of a tag are equal. Only the
        // repetition carries the information.
        if (!_changedServerConfigData.contains(tag))
            return;
        writeTag(tag);
        WriteField(stream, field);
    });
}

// Returns false if one of four enum settings is out of range, for example after loading a byte
// that matches no enumerator. The shadow type is then left as it is.
bool ConfigData::Validate() {
    // The cast makes the check for negative values work on enums, which can't be compared with 0
    // directly. `end` itself is out of range.
    const auto isBelow = [](auto value, auto end) { return static_cast<int>(value) >= 0 && value < end; };
    if (!isBelow(_cameraRotationSpeedType, CameraRotationSpeedType::Max) ||
        !isBelow(_cameraControlHandType, CameraControlHandType::Max) ||
        !isBelow(_cameraControlDragType, CameraControlDragType::Max) ||
        !isBelow(_battleCameraType, BattleCameraType::Max))
        return false;
    // The two higher realtime types are lowered, not rejected, so neither remains after a
    // successful call.
    if (_shadowType == ShadowType::RealtimeMiddle || _shadowType == ShadowType::RealtimeHigh)
        _shadowType = ShadowType::RealtimeLow;
    return true;
}

// Each type owns the bit with the number of its enum value. The mask is saved, so renumbering the
// enum would make stored filters apply to other types.
void ConfigData::SetChatFilter(ChatType type, bool on) {
    SetBit(_chatFilter, static_cast<int>(type), on);
    _changed = true;
}
// None can't be filtered: it gives true here, and SetChatCategoryFilter() ignores it. For a
// category with the value 3, the mask 0b1000 gives true and 0b0100 gives false.
bool ConfigData::IsChatCategoryFilter(ChatCategory category) const {
    return category == ChatCategory::None || (_chatCategoryFilter >> static_cast<int>(category) & 1);
}
void ConfigData::SetChatCategoryFilter(ChatCategory category, bool on) {
    if (category == ChatCategory::None)
        return;
    SetBit(_chatCategoryFilter, static_cast<int>(category), on);
    _changed = true;
}
// The filters for self, party and enemy use the same bit numbers in separate masks, so a type can
// be on for one group and off for another.
bool ConfigData::IsBattleLogFilterForSelf(BattleLogFilterType type) const {
    return _battleLogFilterForSelf >> static_cast<int>(type) & 1;
}
void ConfigData::SetBattleLogFilterForSelf(BattleLogFilterType type, bool on) {
    SetBit(_battleLogFilterForSelf, static_cast<int>(type), on);
    _changed = true;
}
bool ConfigData::IsBattleLogFilterForParty(BattleLogFilterType type) const {
    return _battleLogFilterForParty >> static_cast<int>(type) & 1;
}
void ConfigData::SetBattleLogFilterForParty(BattleLogFilterType type, bool on) {
    SetBit(_battleLogFilterForParty, static_cast<int>(type), on);
    _changed = true;
}
bool ConfigData::IsBattleLogFilterForEnemy(BattleLogFilterType type) const {
    return _battleLogFilterForEnemy >> static_cast<int>(type) & 1;
}
void ConfigData::SetBattleLogFilterForEnemy(BattleLogFilterType type, bool on) {
    SetBit(_battleLogFilterForEnemy, static_cast<int>(type), on);
    _changed = true;
}

// Uses the selected language, which can differ from the current one until the settings are loaded
// again. A type without a case here gives the caller's default.
Language ConfigData::GetChangedDisplayLanguage(Language defaultLanguage) const {
    switch (_changedDisplayLanguageType) {
        case DisplayLanguageType::Japanese:
            return Language::Japanese;
        case DisplayLanguageType::English:
            return Language::English;
        case DisplayLanguageType::Korean:
            return Language::Korean;
        case DisplayLanguageType::ChineseTraditional:
            return Language::ChineseTraditional;
        default:
            return defaultLanguage;
    }
}

// The active key mapping doesn't change until ApplyKeyConfig() runs.
void ConfigData::SetKeyboardKeyBindingList(std::vector<ConfigKeyboardKeyBindingData> records) {
    _keyboardKeyBindingList = std::move(records);
    _changed = true;
}
void ConfigData::SetStoreReviewData(const ConfigStoreReviewData& data) {
    _storeReviewData = data;
    _changed = true;
}

// 90 is also the result for a speed type that is neither Middle nor High.
float ConfigData::GetCameraRotationAngle() const {
    return _cameraRotationSpeedType == CameraRotationSpeedType::Middle ? 180.f
           : _cameraRotationSpeedType == CameraRotationSpeedType::High ? 360.f
                                                                       : 90.f;
}

std::int32_t ConfigData::GetCurrentScreenResolution() const {
    switch (_screenResolutionType) {
        case ScreenResolutionType::High:
            return 1080;
        case ScreenResolutionType::Middle:
            return 720;
        case ScreenResolutionType::Low:
            return 360;
        case ScreenResolutionType::VeryLow:
            return 270;
        default:
            // Takes the shorter side, so a screen of 2400 by 1080 gives 1080 in either
            // orientation.
            const auto [width, height] = Hardware::GetOriginalScreenSize();
            return std::min(width, height);
    }
}

std::int32_t ConfigData::GetCurrentTargetFrameRate() const {
    switch (_targetFrameRateType) {
        case TargetFrameRateType::High:
            return 40;
        case TargetFrameRateType::Middle:
            return 30;
        case TargetFrameRateType::Low:
            return 20;
        case TargetFrameRateType::FpsBy120:
            return 120;
        // Covers VeryHigh as well as values that match no case.
        default:
            return 60;
    }
}

std::int32_t ConfigData::GetUIConfigCurrentScreenOrientation() const {
    return FindChoice(UIConfigScreenOrientationTypes, _screenOrientationType);
}
// Takes the type as an argument, so it also works for types other than the current one: Middle
// gives 3.
std::int32_t ConfigData::GetUIConfigTargetFrameRate(TargetFrameRateType type) {
    return FindChoice(UIConfigTargetFrameRateTypes, type);
}

void ConfigData::FromPacket(const std::vector<SystemConfigDataParameter>& settings) {
    for (const SystemConfigDataParameter& setting : settings) {
        // Keys above TrophyVisible are ignored. A setting with a pending change is skipped too,
        // because the server's older value would otherwise replace the player's choice before it
        // is sent.
        if (setting.configKey > static_cast<std::int32_t>(Tag::TrophyVisible) ||
            _changedServerConfigData.contains(static_cast<Tag>(setting.configKey))) // keep unsent changes
            continue;
        // The template parameter gives the exact type of the field, so the packet's integer can be
        // cast to it: for a bool, 1 becomes true. A key that matches no plain setting changes no
        // field.
        VisitSettings(*this, [&]<class Field>(Tag tag, Field& field) {
            if (static_cast<std::int32_t>(tag) == setting.configKey)
                field = static_cast<Field>(setting.configValue);
        });
        _changed = true;
    }
}

// The volume fields hold menu steps, which ApplyVolume() converts for the bus.
void ConfigData::ApplyVolumeBGM() const { ApplyVolume(SoundManager::BusBGM, _volumeBGM); }
void ConfigData::ApplyVolumeSE() const { ApplyVolume(SoundManager::BusSE, _volumeSE); }
void ConfigData::ApplyVolumeVoice() const { ApplyVolume(SoundManager::BusVoice, _volumeVoice); }
void ConfigData::ApplyVolumeAmbient() const { ApplyVolume(SoundManager::BusAmbient, _volumeAmbient); }

void ConfigData::ApplyAntiAliasing() const { engine::Graphics::SetAntiAliasing(_antiAliasingEnabled ? 2 : 0); }

void ConfigData::ApplyTargetFrameRate() const {
    engine::Screen::SetVerticalSync(false); // the display's refresh rate would override the target frame rate
    engine::Screen::SetTargetFrameRate(GetCurrentTargetFrameRate());
}
void ConfigData::ApplyScreenResolution() const { Hardware::SetResolution(GetCurrentScreenResolution()); }

// Fixed orientations turn the screen, together with the current resolution. Auto and the sensor
// types set the directions in which the device may rotate by itself.
void ConfigData::ApplyScreenOrientation() const {
    using engine::ScreenOrientation;
    const auto turn = [this](ScreenOrientation orientation) {
        Hardware::SetScreenOrientationWithResolution(orientation, GetCurrentScreenResolution());
    };
    switch (_screenOrientationType) {
        case ScreenOrientationType::Auto:
            return Hardware::SetScreenAutoRotation(true, true, true, true);
        case ScreenOrientationType::Portrait:
        // Both portrait types give the same upright orientation.
        case ScreenOrientationType::ReversePortrait:
            return turn(ScreenOrientation::Portrait);
        case ScreenOrientationType::Landscape:
            return turn(ScreenOrientation::LandscapeLeft);
        case ScreenOrientationType::ReverseLandscape:
            return turn(ScreenOrientation::LandscapeRight);
        case ScreenOrientationType::SensorPortrait:
            // A screen that is already in portrait isn't turned, so it keeps its current
            // direction. The call below then blocks the two landscape directions, its first pair
            // of arguments, and allows the two portrait ones.
            if (!Hardware::IsScreenOrientationPortrait())
                turn(ScreenOrientation::Portrait);
            return Hardware::SetScreenAutoRotation(false, false, true, true);
        case ScreenOrientationType::SensorLandscape:
            if (!Hardware::IsScreenOrientationLandscape())
                turn(ScreenOrientation::LandscapeLeft);
            return Hardware::SetScreenAutoRotation(true, true, false, false);
        // An unknown type leaves the orientation unchanged.
        default:
            return;
    }
}

// RealtimeLow gives a shadow distance of 15, or 20 with `farDistance`. The other realtime types
// give 40 whatever `farDistance` is, and the rest give 0.
void ConfigData::ApplyShadow(ShadowType type, engine::Light* mapLight, bool farDistance) {
    const bool realtime = IsRealtime(type);
    engine::Lighting::Get().shadowDistance = type == ShadowType::RealtimeLow ? farDistance ? 20.f : 15.f
                                             : realtime                      ? 40.f
                                                                             : 0.f;
    // The distance above is a global setting and needs no light. ApplyAll() passes null and so
    // changes only the distance.
    if (mapLight)
        mapLight->shadows = realtime;
}

void ConfigData::ApplyKeyConfig() const {
    // Starts from the defaults, so an action that is no longer in the list doesn't keep its
    // earlier custom key.
    KeyConfig::SetDefault();
    for (const ConfigKeyboardKeyBindingData& binding : _keyboardKeyBindingList)
        KeyConfig::SetMappingForKeyboard(binding.keyActionType, binding.keyCode);
}

// Resolution and orientation aren't included and need their own calls. The same goes for the
// shadows of a map light, which the caller must pass to ApplyShadow().
void ConfigData::ApplyAll() const {
    ApplyVolumeBGM();
    ApplyVolumeSE();
    ApplyVolumeVoice();
    ApplyVolumeAmbient();
    ApplyAntiAliasing();
    ApplyTargetFrameRate();
    ApplyShadow(nullptr);
    ApplyKeyConfig();
}

// Uses 60 frames per second whatever the player has chosen. Nothing is stored:
// PopFrameRateForLoadRequest() derives the rate from the settings again, so after nested calls the
// first pop already ends the override.
void ConfigData::PushFrameRateForLoadRequest() {
    engine::Screen::SetVerticalSync(false);
    engine::Screen::SetTargetFrameRate(60);
}
void ConfigData::PopFrameRateForLoadRequest() const { ApplyTargetFrameRate(); }

} // namespace game
