#include "core/const/SoundConstant.h"
#include "core/sound/SoundManager.h"
#include "engine/app/Engine.h"
#include "engine/app/Paths.h"
#include "engine/assets/AssetBundle.h"
#include "engine/assets/Resources.h"
#include "engine/audio/AudioClip.h"

#include <algorithm>
#include <cmath>

#include <gtest/gtest.h>

namespace game {
namespace {

std::shared_ptr<engine::AudioClip> LoadSampleSound(const std::string& path) {
    const std::string assets = engine::Paths::GetData() + "/../world/assets/android/assets/2018/";
    std::shared_ptr<engine::Asset> sound = engine::Resources::Load(path);
    if (const auto bundle = sound ? nullptr : engine::AssetBundle::Open(assets + path + ".vorel3d"))
        sound = bundle->Load(bundle->GetAssetNames().at(0));
    return std::dynamic_pointer_cast<engine::AudioClip>(sound);
}

TEST(SampleSounds, EveryCueIsHeard) {
    engine::EngineOptions options;
    options.resources = engine::Paths::GetData() + "/../resources";
    const engine::Engine engine(options);
    ASSERT_TRUE(SoundManager::LoadBGMCueSheet(engine::Resources::Load("system/bgm_cue.bin").get(), "sounds/bgm/"));
    ASSERT_TRUE(SoundManager::LoadSECueSheet(engine::Resources::Load("system/se_cue.bin").get(), "sounds/se/"));
    ASSERT_TRUE(SoundManager::LoadAmbientCueSheet(engine::Resources::Load("system/amb_cue.bin").get(), "sounds/amb/"));
    EXPECT_TRUE(SoundManager::bgmCueSheet.GetCueInfo(SoundConstant::BGM_TITLE));
    EXPECT_TRUE(SoundManager::seCueSheet.GetCueInfo(SoundConstant::SE_UI_SCREEN_OK));
    EXPECT_TRUE(SoundManager::ambientCueSheet.GetCueInfo(SoundConstant::AMB_FOOT_PC_SOIL_01));
    for (const SoundCueSheet* sheet :
         {&SoundManager::bgmCueSheet, &SoundManager::seCueSheet, &SoundManager::ambientCueSheet})
        for (const SoundCueInfo& cue : sheet->cueInfos) {
            const auto clip = LoadSampleSound(sheet->path + cue.cueName);
            ASSERT_TRUE(clip) << cue.cueName;
            const float peak =
                std::abs(*std::ranges::max_element(clip->samples, {}, [](float sample) { return std::abs(sample); }));
            EXPECT_GT(peak, 0.1f) << cue.cueName;
            EXPECT_LT(peak, 1.15f) << cue.cueName; // otherwise the sound would be distorted
        }
}

} // namespace
} // namespace game
