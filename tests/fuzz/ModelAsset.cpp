#include "engine/assets/Asset.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

namespace {

class NoAssets : public engine::AssetSource {
public:
    std::shared_ptr<engine::Asset> FindAsset(std::string_view) override { return nullptr; }
};

} // namespace

// A glTF binary; what comes of it is put into the scene.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    [[maybe_unused]] static const bool ready = [] {
        engine::Graphics::Initialize(16, 16);
        engine::SceneTree::Initialize();
        return true;
    }();
    NoAssets none;
    try {
        const auto asset = engine::ImportAsset({"model.glb", {data, data + size}, none});
        if (const auto model = std::dynamic_pointer_cast<engine::Template>(asset))
            engine::SceneObject::Instantiate(*model).DestroyImmediate();
    } catch (const engine::AssetError&) {
    }
    return 0;
}
