/*
 * Turns a JSON file into an AnimatorController: ImportAnimator reads the list of layers, and the
 * ReadFields functions name the fields of each layer and state.
 */
#include "engine/animation/AnimationClip.h"
#include "engine/animation/AnimatorController.h"
#include "engine/assets/FieldReader.h"
#include "engine/assets/Importer.h"
#include "engine/assets/Json.h"

namespace engine {

// The quoted names are keys in the asset files, so renaming one here means changing the existing
// files too.
void ReadFields(AnimatorState& state, FieldReader& read) {
    read("name", state.name);
    read("clip", state.clip);
    read("speed", state.speed);
}

void ReadFields(AnimatorLayer& layer, FieldReader& read) {
    read("name", layer.name);
    read("weight", layer.weight);
    read("states", layer.states);
}

// Format: {"layers": [{"name": "Base", "states": [{"name": "Open", "clip": "chest_open"}, {"name": "Idle"}]}]}
std::shared_ptr<Asset> ImportAnimator(const AssetFile& file) {
    const nlohmann::json json = ParseJsonAsset(file);
    const FieldContext context{file.source, nullptr};
    FieldReader read(FromJson(json), context);
    std::vector<AnimatorLayer> layers;
    read("layers", layers);
    read.Finish();
    return std::make_shared<AnimatorController>(std::move(layers));
}

} // namespace engine
