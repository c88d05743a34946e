/*
 * Covers the client settings from storage to effect: saving and loading them as tagged records,
 * validating them, exchanging them with the server and applying them to sound and screen. The
 * settings keep two kinds of change marks, one for any change and one for values the server still
 * has to receive. Setters, server packets and copies affect these marks differently, and several
 * tests pin this down. Files with a wrong header are refused with a return value, while truncated
 * records raise an exception.
 */
#include "core/sound/SoundBus.h"
#include "core/sound/SoundManager.h"
#include "core/stream/ByteArrayInputStream.h"
#include "core/stream/ByteArrayOutputStream.h"
#include "core/stream/ByteBuffer.h"
#include "data/player/ConfigData.h"
#include "data/player/KeyConfig.h"
#include "engine/app/Engine.h"
#include "engine/app/Screen.h"
#include "engine/input/KeyCode.h"
#include "net/message/SortIdMessages.h"

#include <vector>

#include <gtest/gtest.h>

namespace game {
namespace {

using Bytes = std::vector<std::uint8_t>;

// The stream writes into the buffer, so the bytes are taken from the buffer after saving.
Bytes SaveConfig(const ConfigData& config) {
    ByteBuffer buffer;
    ByteArrayOutputStream stream(buffer);
    config.Save(stream);
    return buffer.ToArray();
}

Bytes WithHeader(Bytes records) {
    // The signature is followed by the version 1 as a little-endian 32-bit number.
    const Bytes header{'c', 'o', 'n', 'f', 1, 0, 0, 0};
    records.insert(records.begin(), header.begin(), header.end());
    return records;
}

TEST(ConfigData, LoadsWhatItSaved) {
    ConfigData config;
    config.SetDefault();
    config.SetVolumeBGM(9);
    config.SetCameraTraceAngle(170);
    config.SetTouchEffectEnabled(false);
    config.SetScreenOrientationType(ScreenOrientationType::ReverseLandscape);
    config.SetChatFilter(ChatType::Party, true);
    config.SetDisplayLanguageType(DisplayLanguageType::Korean);
    config.SetKeyboardKeyBindingList({{KeyActionType::BattleSkill1, engine::KeyCode::F15}});
    config.SetStoreReviewData({3, true, 2});
    config.SetAutoCutScene(true);

    ConfigData loaded;
    ASSERT_TRUE(loaded.LoadBinary(SaveConfig(config)));
    // Comparing the saved bytes also covers the settings that have no check of their own below.
    EXPECT_EQ(SaveConfig(loaded), SaveConfig(config));
    EXPECT_EQ(loaded.GetVolumeBGM(), 9);
    EXPECT_EQ(loaded.GetCameraTraceAngle(), 170);
    EXPECT_FALSE(loaded.IsTouchEffectEnabled());
    EXPECT_TRUE(loaded.IsChatFilter(ChatType::Party));
    EXPECT_FALSE(loaded.IsChatFilter(ChatType::Say));
    EXPECT_EQ(loaded.GetKeyboardKeyBindingList().at(0).keyCode, engine::KeyCode::F15);
    EXPECT_EQ(loaded.GetStoreReviewData().characterCreateCount, 2);
    EXPECT_TRUE(loaded.IsAutoCutScene());
    EXPECT_EQ(loaded.GetChangedServerConfigData().size(), 1u); // only the orientation has changed
    // The display language changes after a restart.
    EXPECT_EQ(config.GetDisplayLanguageType(), DisplayLanguageType::SystemLanguage);
    EXPECT_EQ(loaded.GetDisplayLanguageType(), DisplayLanguageType::Korean);
}

TEST(ConfigData, SkipsUnknownSettingsAndRejectsInvalidFiles) {
    ConfigData config;
    EXPECT_FALSE(config.LoadBinary({}));
    EXPECT_FALSE(config.LoadBinary(Bytes{'c', 'o', 'n', 'f', 2, 0, 0, 0, 1, 0, 7}));
    // The rejected file contained the volume 7, so the default 4 shows that nothing after an
    // unsupported header is applied.
    EXPECT_EQ(config.GetVolumeBGM(), 4);
    // The file contains the version of the terms, an unknown setting without a value, and the volume.
    EXPECT_TRUE(config.LoadBinary(WithHeader({40, 0, 3, 0, 200, 0, 1, 0, 7})));
    EXPECT_EQ(config.GetAgreeTermsVersion(), 3);
    EXPECT_EQ(config.GetVolumeBGM(), 7);
    // The record ends before the value of setting 44 is complete.
    EXPECT_THROW(config.LoadBinary(WithHeader({44, 0, 1, 1})), OutOfRangeError);
    // The file claims to contain 200 key bindings.
    EXPECT_THROW(config.LoadBinary(WithHeader({64, 0, 1, 200, 1, 1, 0})), OutOfRangeError);
}

TEST(ConfigData, TracksChangedServerSettings) {
    ConfigData config;
    // Two changes of the same setting leave a single entry with the latest value. The volume set
    // afterwards adds none, as it isn't a setting for the server.
    config.SetScreenOrientationType(ScreenOrientationType::Portrait);
    config.SetScreenOrientationType(ScreenOrientationType::Landscape);
    config.SetVolumeSE(1);
    ASSERT_EQ(config.GetChangedServerConfigData().size(), 1u);
    EXPECT_EQ(config.GetChangedServerConfigData().at(ConfigData::Tag::ScreenOrientationType), 4);

    ConfigData copy;
    // The copy takes over the values but not the marks, although the source has pending changes.
    copy.FromConfigData(config);
    EXPECT_EQ(copy.GetVolumeSE(), 1);
    EXPECT_FALSE(copy.HasChanged());
    EXPECT_FALSE(copy.HasChangedServerConfigData());
}

TEST(ConfigData, ValidateRejectsInvalidValues) {
    ConfigData config;
    // An unsupported shadow type is replaced by a lower one and validation still succeeds. The
    // camera type below has no such replacement, so validation fails.
    config.SetShadowType(ShadowType::RealtimeHigh);
    EXPECT_TRUE(config.Validate());
    EXPECT_EQ(config.GetShadowType(), ShadowType::RealtimeLow);
    config.SetBattleCameraType(static_cast<BattleCameraType>(3));
    EXPECT_FALSE(config.Validate());
}

TEST(ConfigData, AcceptsSettingsFromTheServer) {
    ConfigData config;
    const auto send = [&](ConfigData::Tag key, std::int32_t value) {
        // Each call sends a packet with a single setting, so every step shows the effect of one
        // key.
        SystemConfigDataParameter setting;
        setting.configKey = static_cast<std::int32_t>(key);
        setting.configValue = value;
        config.FromPacket({setting});
    };
    send(ConfigData::Tag::AutoCutScene, 1); // the client doesn't accept this setting from the server
    EXPECT_FALSE(config.IsAutoCutScene() || config.HasChanged());
    send(ConfigData::Tag::HeadAvatarVisibleForParty, 2);
    // The lowest byte of 256 is 0, so the setting would be read as off if the value were cut to a
    // byte before the comparison.
    send(ConfigData::Tag::NpcPcEnabled, 256);
    EXPECT_EQ(config.GetHeadAvatarVisibleType(), VisibleHeadAccessoryType::VisiblePlayer);
    EXPECT_TRUE(config.IsNpcPcEnabled());
    EXPECT_TRUE(config.HasChanged());
    EXPECT_FALSE(config.HasChangedServerConfigData()); // the server already has these values
    // From here on a change by the player is pending, and it has to win over the older value from
    // the server.
    config.SetHeadAvatarVisibleType(VisibleHeadAccessoryType::VisiblePartner);
    send(ConfigData::Tag::HeadAvatarVisibleForParty, 2); // sent before the server has received the player's change
    EXPECT_EQ(config.GetHeadAvatarVisibleType(), VisibleHeadAccessoryType::VisiblePartner);
}

TEST(ConfigData, AppliesVolumeAndFrameRate) {
    engine::Engine engine{{}};
    SoundManager::Initialize();
    // Vertical sync is switched on first so that the last check proves that applying the settings
    // switches it off.
    engine::Screen::SetVerticalSync(true);
    ConfigData config;
    config.SetVolumeVoice(10);
    config.SetVolumeAmbient(200); // an invalid volume from a damaged file
    config.SetVolumeBGM(0);
    config.ApplyAll();
    SoundManager::Update();
    // Volume 10 is full volume and 200 is limited to the same 1.0. The effect volume isn't set
    // here, so 0.168 results from its default.
    for (const auto& [bus, volume] : {std::pair{SoundManager::BusBGM, 0.f},
                                      {SoundManager::BusSE, 0.168f},
                                      {SoundManager::BusVoice, 1.f},
                                      {SoundManager::BusAmbient, 1.f}})
        EXPECT_NEAR(SoundManager::GetBus(bus)->GetFinalVolume(), volume, 0.001f) << bus;
    EXPECT_EQ(engine::Screen::GetTargetFrameRate(), 30);
    EXPECT_FALSE(engine::Screen::IsVerticalSync()); // otherwise the frame rate has no effect
}

} // namespace
} // namespace game
