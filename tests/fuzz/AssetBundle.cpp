#include "engine/assets/AssetBundle.h"

#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneTree.h"

// A bundle may contain any data; opening it and loading every asset must not crash.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    [[maybe_unused]] static const bool ready = [] {
        engine::Graphics::Initialize(16, 16);
        engine::SceneTree::Initialize();
        return true;
    }();
    if (const auto bundle = engine::AssetBundle::Open(std::vector<std::uint8_t>(data, data + size)))
        for (const std::string& name : bundle->GetAssetNames())
            bundle->Load(name);
    return 0;
}
