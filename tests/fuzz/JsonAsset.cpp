#include "engine/assets/Asset.h"
#include "engine/assets/Importer.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

namespace {

// Returns a small template for every path.
class OneTemplate : public engine::AssetSource {
public:
    std::shared_ptr<engine::Asset> FindAsset(std::string_view) override { return _template; }

private:
    std::shared_ptr<engine::Asset> _template = std::make_shared<engine::Template>("known");
};

} // namespace

// The first byte selects the kind: a template, a material or an animator. Templates are instantiated in the scene.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    [[maybe_unused]] static const bool ready = [] {
        engine::Graphics::Initialize(16, 16);
        engine::SceneTree::Initialize();
        return true;
    }();
    if (size == 0)
        return 0;
    static const char* const paths[] = {"a.template", "a.material", "a.animator"};
    OneTemplate source;
    try {
        const auto asset = engine::ImportAsset({paths[data[0] % 3], {data + 1, data + size}, source});
        if (const auto tree = std::dynamic_pointer_cast<engine::Template>(asset))
            engine::SceneObject::Instantiate(*tree).DestroyImmediate();
    } catch (const engine::AssetError&) {
    }
    return 0;
}
