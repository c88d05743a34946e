/*
 * Checks imported models, scenes, templates and animations and reports what the client couldn't
 * show. ReportImportErrors decodes and parses the files, reports faults of single files and
 * gathers the results by folder. ReportFolders then compares what belongs together: names used in
 * templates and scenes with those that exist, and the folder as a whole with a table of rules.
 * Errors in a file's content become reports, so the other files are still checked.
 */
#include "world/assets/ImportRules.h"

#include "core/const/SceneConstants.h"
#include "engine/assets/GltfData.h"
#include "engine/assets/Importer.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <exception>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json.hpp>

namespace world {
namespace {

struct ImportedFolder {
    std::vector<std::string> files; // file names in the order of the bundle
    std::vector<std::shared_ptr<engine::GltfData>> models;
    std::string texts;                               // concatenated templates and scenes
    std::map<std::string, nlohmann::json> templates; // parsed templates, by path

    bool HasNode(auto isIt) const {
        return std::ranges::any_of(models,
                                   [&](const auto& model) { return std::ranges::any_of(model->model.nodes, isIt); });
    }
};

bool HasGround(const ImportedFolder& folder) {
    return folder.HasNode([](const tinygltf::Node& node) {
        const tinygltf::Value* const layer = engine::FindLayer(node, "solid");
        return layer && layer->Get<int>() == game::LayerNumber::Ground;
    });
}

// Requirements for a folder of models, by the prefix of its path. The client loads the folder's first file in
// alphabetical order as the model.
struct FolderRule {
    std::string_view start;
    bool (*isKept)(const ImportedFolder& folder);
    const char* reason;
};
// The search doesn't stop at the first broken rule: a map with neither ground nor settings gets
// two reports. The last entry covers maps and clothes too, since their paths also begin with
// models/.
constexpr FolderRule folderRules[] = {
    {"models/map/", [](const ImportedFolder& folder) { return HasGround(folder); },
     "has no ground to walk on: add a mesh whose node has the extras {\"solid\": 8}"},
    {"models/map/",
     [](const ImportedFolder& folder) { return folder.texts.find("\"MapRenderSetting\"") != std::string::npos; },
     "shows nothing: add a MapRenderSetting component to its scene"},
    {"models/pc/",
     [](const ImportedFolder& folder) {
         // A node without a skin has -1 here, the default of tinygltf.
         return folder.HasNode([](const tinygltf::Node& node) { return node.skin >= 0; });
     },
     "can't be worn: bind its meshes to the players' skeleton"},
    {"models/",
     [](const ImportedFolder& folder) {
         // Relies on GetAll handing out the files in alphabetical order, as `files` isn't sorted
         // here.
         const std::string extension = engine::GetAssetExtension(folder.files[0]);
         return extension == ".glb" || extension == ".template" || extension == ".scene";
     },
     "shows nothing: the first of its files in alphabetical order has to be its model or template"},
};

// Calls `visit` with each component of the object and of those below it.
void ForEachComponent(const nlohmann::json& object, const std::function<void(const nlohmann::json&)>& visit) {
    // Missing fields count as empty lists. If `object` isn't a JSON object, `value` throws, which
    // ReportNames turns into a report.
    for (const nlohmann::json& component : object.value("components", nlohmann::json::array()))
        visit(component);
    for (const nlohmann::json& child : object.value("children", nlohmann::json::array()))
        ForEachComponent(child, visit);
}

std::set<std::string> GetMotionNames(const ImportedFolder& folder) {
    std::set<std::string> all;
    for (const auto& model : folder.models) {
        // The set and the number start anew for each model, so a name that occurs in two models
        // isn't treated as taken in the second.
        std::set<std::string> names;
        int number = 0;
        for (const tinygltf::Animation& motion : model->model.animations)
            engine::GetOwnName(motion.name, number++, names);
        // A name that an earlier model already gave stays behind in `names`, which is then
        // dropped.
        all.merge(names);
    }
    return all;
}

// Reports animations that a template refers to, but that no model in its folder contains. Skips components with
// `clips`, as these files can be in any folder.
void ReportMotions(const std::string& path, const nlohmann::json& root, const std::set<std::string>& known) {
    ForEachComponent(root, [&](const nlohmann::json& component) {
        if (component.value("type", "") != "ClipPlayer" || component.contains("clips"))
            return;
        // A motion without a clip gets an empty name, which is reported as well unless a model has
        // it.
        for (const nlohmann::json& motion : component.value("motions", nlohmann::json::array()))
            if (const std::string name = motion.value("clip", ""); !known.contains(name))
                engine::ReportAssetError(path + " refers to an animation that its models don't contain: \"" + name +
                                         '"');
    });
}

// Reports objects that a map's settings refer to, but the scene doesn't contain.
void ReportObjects(const std::string& path, const nlohmann::json& root) {
    // Holds the objects directly below the root. One without a name of its own goes by the short
    // name of its template.
    std::set<std::string> known;
    for (const nlohmann::json& child : root.value("children", nlohmann::json::array()))
        known.insert(child.value("name", std::string(engine::GetAssetShortName(child.value("template", "")))));
    ForEachComponent(root, [&](const nlohmann::json& component) {
        if (component.value("type", "") != "MapRenderSetting")
            return;
        // Fields are recognised by their ending. A value may be a path such as "gate/left", of
        // which just "gate" is looked up; without a slash, `find` returns npos and the whole name
        // is taken. An empty value refers to nothing.
        for (const auto& [field, value] : component.items())
            if (field.ends_with("Object") && value.is_string())
                if (const std::string name = value, first = name.substr(0, name.find('/'));
                    !first.empty() && !known.contains(first))
                    engine::ReportAssetError(path + " refers to an object that it doesn't contain: \"" + name + '"');
    });
}

// The try is inside the loop, so a field of the wrong type ends the check of one file and not of
// the folder.
void ReportNames(const ImportedFolder& folder) {
    const std::set<std::string> motions = GetMotionNames(folder);
    for (const auto& [path, root] : folder.templates)
        try {
            if (!folder.models.empty() && path.ends_with(".template"))
                ReportMotions(path, root, motions);
            // A root that names a template may get objects from there, and this check doesn't open
            // other files.
            if (!root.contains("template"))
                ReportObjects(path, root);
        } catch (const nlohmann::json::exception&) {
            engine::ReportAssetError(path + " can't be shown: a field has a value of the wrong type");
        }
}

// Names are checked in folders without models too, as a scene's settings can refer to objects
// there. The rules need at least one decoded model.
void ReportFolders(const std::map<std::string, ImportedFolder>& folders) {
    for (const auto& [path, folder] : folders) {
        ReportNames(folder);
        for (const FolderRule& rule : folderRules)
            if (!folder.models.empty() && path.starts_with(rule.start) && !rule.isKept(folder))
                engine::ReportAssetError(path + ' ' + rule.reason);
    }
}

} // namespace

void ReportImportErrors(const Files& imported) {
    std::map<std::string, ImportedFolder> folders;
    for (const auto& [path, bytes] : imported.GetAll()) {
        const std::filesystem::path file = path;
        ImportedFolder& folder = folders[file.parent_path().generic_string()];
        folder.files.push_back(file.filename().generic_string());
        const std::string extension = engine::GetAssetExtension(path);
        try {
            if (extension == ".scene" || extension == ".template") {
                // Comes before parsing, so the rule about MapRenderSetting still finds the text of
                // a file with broken JSON.
                folder.texts.append(bytes.begin(), bytes.end());
                // The last two arguments make errors throw and let the files contain comments.
                // After an error no entry is left in `templates`, so ReportNames doesn't look at
                // the file.
                folder.templates[path] = nlohmann::json::parse(bytes, nullptr, true, true);
            }
            for (const std::string& what : engine::FindLeftOut(path, bytes))
                engine::ReportAssetError(path + " is shown without " + what);
            if (extension != ".glb")
                continue;
            // A model that fails to decode throws before it is added, so `models` holds no null
            // pointers from failures.
            const std::shared_ptr<engine::GltfData> model = folder.models.emplace_back(engine::DecodeModel(bytes));
            if (path.starts_with("animations/") &&
                (!model->model.meshes.empty() || model->model.animations.size() != 1))
                engine::ReportAssetError(
                    path + " is not an animation file: it must contain exactly one animation, and no mesh");
        } catch (const std::exception& error) { // errors in imported files must not abort the build of the world
            engine::ReportAssetError(path + " can't be shown: it " + error.what());
        }
    }
    // Needs the complete folders: a template can come before the model that contains its
    // animations.
    ReportFolders(folders);
}

} // namespace world
