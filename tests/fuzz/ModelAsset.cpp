/*
 * Imports mutated glTF binaries and instantiates the resulting models. The mutator takes a file
 * apart into its JSON and the chunk after it, changes one of them in a copy, and writes both back
 * with corrected lengths. The target then imports the result without access to any other asset.
 */
#include "engine/assets/Asset.h"
#include "engine/assets/Importer.h"
#include "engine/assets/ModelCard.h"
#include "engine/graphics/Graphics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/SceneTree.h"
#include "engine/scene/Template.h"

#include <algorithm>
#include <cstring>

namespace {

// Finds nothing, so whatever else a model refers to is missing.
class NoAssets : public engine::AssetSource {
public:
    std::shared_ptr<engine::Asset> FindAsset(std::string_view) override { return nullptr; }
};

} // namespace

extern "C" std::size_t LLVMFuzzerMutate(std::uint8_t* data, std::size_t size, std::size_t most);

// Starts with valid files that contain textures, and mutates their JSON or binary data but not the surrounding
// container, since few files would be accepted otherwise.
extern "C" std::size_t LLVMFuzzerCustomMutator(std::uint8_t* data, std::size_t size, std::size_t most, unsigned seed) {
    constexpr std::size_t start = 20;
    const auto getWord = [&](std::size_t at) {
        std::uint32_t word = 0;
        std::memcpy(&word, data + at, sizeof word);
        return word;
    };
    // The size is tested first, as getWord(12), the length of the JSON, lies within the first 20
    // bytes, and `size - start` would wrap around for shorter data. One seed in 64 also starts
    // afresh: 128 gives 128 / 64 = 2, the third cell, if there are that many.
    if (size < start || getWord(12) > size - start || seed % 64 == 0) {
        const std::string file = engine::MakeCellFile(engine::kCells[seed / 64 % std::size(engine::kCells)]);
        return size = std::min(file.size(), most), std::memcpy(data, file.data(), size), size;
    }
    // Seeds such as 16, 32 and 48 mutate the whole file, so that damaged containers are tried too.
    if (seed % 16 == 0)
        return LLVMFuzzerMutate(data, size, most);
    // `text` must be declared first, as `rest` begins where it ends. `rest` includes the 8 bytes
    // of its chunk's length and type.
    std::vector<std::uint8_t> text(data + start, data + start + getWord(12)),
        rest(data + start + text.size(), data + size);
    std::vector<std::uint8_t>& changed = seed % 4 == 0 && rest.size() > 8 ? rest : text;
    // The room is a multiple of 4 and leaves at least 4 bytes for the padding below: with 10 bytes
    // free, 10 / 4 * 4 - 4 = 4.
    const std::size_t header = &changed == &rest ? 8 : 0, old = changed.size(),
                      room = most - size < 8 ? 0 : (most - size) / 4 * 4 - 4;
    changed.resize(old + room);
    changed.resize(header + LLVMFuzzerMutate(changed.data() + header, old - header, changed.size() - header));
    // Chunks of a glTF binary must end at a multiple of 4 bytes, and JSON may be padded with
    // spaces.
    changed.resize((changed.size() + 3) / 4 * 4, ' ');
    const auto setWord = [&](std::uint8_t* at, std::size_t value) {
        const auto word = static_cast<std::uint32_t>(value);
        std::memcpy(at, &word, sizeof word);
    };
    // Without room, the padding alone can exceed the limit. `data` is still unchanged here, so its
    // old size remains right.
    if (start + text.size() + rest.size() > most)
        return size;
    // A chunk's length excludes its own header: 108 bytes in `rest` give 100. Fewer than 8 bytes
    // hold no complete header.
    if (rest.size() >= 8)
        setWord(rest.data(), rest.size() - 8);
    size = start + text.size() + rest.size();
    // The word at 8 is the length of the whole file, the one at 12 that of the JSON: 400 and 108
    // bytes give 20 + 400 + 108 = 528, and 400.
    setWord(data + 8, size);
    setWord(data + 12, text.size());
    std::copy(rest.begin(), rest.end(), std::copy(text.begin(), text.end(), data + start));
    return size;
}

// A glTF binary. The resulting template is instantiated in the scene.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    // Runs once per process, as the initialiser of a static variable; later inputs share the same
    // scene.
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
