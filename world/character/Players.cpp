#include "world/character/Character.h"
#include "world/character/Wardrobe.h"
#include "world/tools/Files.h"

#include <string>
#include <string_view>

namespace world {
namespace {

constexpr std::string_view material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";

// Only the bones that swing with this part are left of those that swing. What isn't a part has no mesh.
Model MakePlayerSkeleton(std::string_view ownBones, bool isPart) {
    const Model whole = MakeHumanSkeleton();
    Model skeleton;
    std::vector<int> places;
    for (const Node& node : whole.nodes) {
        const bool left = node.name.starts_with("Physical") ? !ownBones.empty() && node.name.starts_with(ownBones)
                                                            : isPart || node.name != "Body";
        places.push_back(left ? static_cast<int>(skeleton.nodes.size()) : -1);
        if (!left)
            continue;
        skeleton.nodes.push_back(node);
        if (node.parent >= 0)
            skeleton.nodes.back().parent = places[node.parent];
    }
    skeleton.firstBone = places[whole.firstBone];
    return skeleton;
}

// Each is a bundle of its own, which begins with the model.
void AddModel(Files& files, const std::string& name, const Model& model) {
    const std::string path = "models/pc/" + name + "/" + name;
    files.Add(path + ".glb", model.ToGlb());
    if (!model.meshes.empty())
        files.Add(path + ".material", {material.begin(), material.end()});
}

void AddPicture(Files& files, const std::string& name, const Picture& picture) {
    files.Add("models/pc/" + name + "/" + name + ".png", picture.ToPng());
}

} // namespace

void AddPlayers(Files& files) {
    const Model skeleton = MakePlayerSkeleton("", false);
    for (const std::string name : {"hm_1_skeleton", "hf_1_skeleton"}) { // with a player for their motions
        const std::string path = "models/pc/" + name + "/", model = path + "skeleton.glb";
        const std::string text = R"({"template": ")" + model + R"(", "components": [{"type": "ClipPlayer"}]})";
        files.Add(model, skeleton.ToGlb());
        files.Add(path + name + ".template", {text.begin(), text.end()});
    }
    for (const std::string name : {"hm_bone_custom", "hf_bone_custom"})
        files.Add("system/" + name + ".bin/" + name + ".bytes", MakeBoneScales(skeleton));

    const auto addPart = [&](const std::string& name, std::string_view ownBones, auto make) {
        Model model = MakePlayerSkeleton(ownBones, true);
        model.nodes[model.Find("Body")].mesh = 0;
        model.meshes = {make(model)};
        model.materials = {"models/pc/" + name + "/" + name};
        AddModel(files, name, model);
    };
    struct Part {
        const char* name;
        PlayerPart part;
        std::string_view ownBones;
    };
    for (const Part& part :
         {Part{"face_1", PlayerPart::Face, ""}, Part{"hair_1", PlayerPart::Hair, "PhysicalHair"},
          Part{"backhair_1", PlayerPart::BackHair, "PhysicalBackHair"}, Part{"hat_1", PlayerPart::Hat, ""},
          Part{"top_1", PlayerPart::Top, ""}, Part{"bottom_1", PlayerPart::Bottom, "PhysicalBottom"}})
        addPart(part.name, part.ownBones, [&](const Model& model) { return MakePlayerPart(part.part, model); });
    for (const Garment& garment : MakeWardrobe())
        addPart(garment.name, garment.ownBones, [&](const Model& model) {
            BodyBuilder body(model);
            for (const Layer& layer : garment.layers)
                body.Add(layer);
            return body.Build();
        });
    AddPicture(files, "human_c", MakeHumanTexture(true));
    AddPicture(files, "human_u", MakePlayerDyes());
}

} // namespace world
