/*
 * Looks through models, scenes, templates and animations from others and reports what can't be
 * shown. TellWhatIsWrong goes through the files one by one, reports faults of single files and
 * gathers their content by folder. TellOfFolders then holds the folders with models against a
 * table of rules. A file that can't be decoded is reported like other faults, so the rest is still
 * checked.
 */
#include "world/assets/BroughtRules.h"

#include "core/const/SceneConstants.h"
#include "engine/assets/GltfData.h"
#include "engine/assets/Importer.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace world {
namespace {

struct BroughtFolder {
    std::vector<std::string> files; // their names, in the order of the bundle
    std::vector<std::shared_ptr<engine::GltfData>> models;
    std::string texts; // of templates and scenes

    // Looks at the nodes of the decoded models; a model that couldn't be decoded isn't among them.
    bool HasNode(auto isIt) const {
        return std::ranges::any_of(models,
                                   [&](const auto& model) { return std::ranges::any_of(model->model.nodes, isIt); });
    }
};

bool HasGround(const BroughtFolder& folder) {
    return folder.HasNode([](const tinygltf::Node& node) {
        const tinygltf::Value* const layer = engine::FindLayer(node, "solid");
        return layer && layer->Get<int>() == game::LayerNumber::Ground;
    });
}

// What a folder of models has to be like, by the beginning of its path. The first file stands for all of it.
struct FolderRule {
    std::string_view start;
    bool (*isKept)(const BroughtFolder& folder);
    const char* reason;
};
// A folder can break several rules: one in models/map/ also has to keep the rule for models/. The
// paths have no slash at the end, so files directly in models/map fall under that last rule alone.
constexpr FolderRule folderRules[] = {
    {"models/map/", [](const BroughtFolder& folder) { return HasGround(folder); },
     "has no ground to stand on: a mesh whose node has the extras {\"solid\": 8}"},
    {"models/map/",
     [](const BroughtFolder& folder) { return folder.texts.find("\"MapRenderSetting\"") != std::string::npos; },
     "shows nothing: its scene has no MapRenderSetting"},
    {"models/pc/",
     [](const BroughtFolder& folder) {
         // tinygltf gives nodes without a skin the number -1.
         return folder.HasNode([](const tinygltf::Node& node) { return node.skin >= 0; });
     },
     "can't be worn: its meshes need a skin with the players' bones"},
    {"models/",
     [](const BroughtFolder& folder) {
         // There is a first file, as a folder enters the map together with one.
         const std::string extension = engine::GetAssetExtension(folder.files[0]);
         return extension == ".glb" || extension == ".template" || extension == ".scene";
     },
     "shows nothing: the first of its files in alphabetical order has to be its model or template"},
};

// A folder without a decoded model isn't judged, so one with just textures gets no report here.
void TellOfFolders(const std::map<std::string, BroughtFolder>& folders) {
    for (const auto& [path, folder] : folders)
        for (const FolderRule& rule : folderRules)
            if (!folder.models.empty() && path.starts_with(rule.start) && !rule.isKept(folder))
                engine::ReportAssetError(path + ' ' + rule.reason);
}

} // namespace

void TellWhatIsWrong(const Files& brought) {
    std::map<std::string, BroughtFolder> folders;
    for (const auto& [path, bytes] : brought.GetAll()) {
        const std::filesystem::path file = path;
        BroughtFolder& folder = folders[file.parent_path().generic_string()];
        folder.files.push_back(file.filename().generic_string());
        const std::string extension = engine::GetAssetExtension(path);
        if (extension == ".scene" || extension == ".template")
            folder.texts.append(bytes.begin(), bytes.end());
        try {
            for (const std::string& what : engine::FindLeftOut(path, bytes))
                engine::ReportAssetError(path + " is shown without " + what);
            if (extension != ".glb")
                continue;
            // If decoding throws, nothing is added to `models`, and the folder is judged by its
            // other models.
            const std::shared_ptr<engine::GltfData> model = folder.models.emplace_back(engine::DecodeModel(bytes));
            if (path.starts_with("animations/") &&
                (!model->model.meshes.empty() || model->model.animations.size() != 1))
                engine::ReportAssetError(path + " is no motion: it needs exactly one animation, and no mesh");
        } catch (const std::exception& error) { // nothing that others bring ends the making of the world
            engine::ReportAssetError(path + " can't be shown: it " + error.what());
        }
    }
    // Has to wait for the last file, as the ground or the scene may be in one that comes late.
    TellOfFolders(folders);
}

} // namespace world
