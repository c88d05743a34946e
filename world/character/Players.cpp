/*
 * Stores what players are made of: skeletons, heads, hair, clothes, their textures, and icons for
 * faces and hair. Each part is a separate model with its own reduced skeleton, built in AddPlayers
 * by addPart, which attaches the mesh, adds the morphs for sliders and stores the files. The
 * finished meshes are also kept by name in a map, from which AddIcons draws, so it has to run
 * after the last part. Names such as "hair_1" steer this: their beginning selects morphs and
 * icons, their number the icon ID.
 */
#include "world/character/Character.h"
#include "world/character/LookIcons.h"
#include "world/character/Shapes.h"
#include "world/character/Wardrobe.h"
#include "world/tools/Files.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>
#include <string>
#include <string_view>

namespace world {
namespace {

constexpr std::string_view material = R"({"shader": "Character", "keywords": ["SH_LIGHTING_ENABLED"]})";

// Returns a player's skeleton. Of the bones moved by physics, it only contains those whose names start with `ownBones`.
// The node for the mesh, "Body", is only included if `isPart` is true.
Model MakePlayerSkeleton(std::string_view ownBones, bool isPart) {
    const Model whole = MakeHumanSkeleton();
    Model skeleton;
    // Maps old node indices to new ones, with -1 for dropped nodes. Without node 3 of five, it
    // becomes 0, 1, 2, -1, 3.
    std::vector<int> places;
    for (const Node& node : whole.nodes) {
        // starts_with is true for an empty prefix, so without the first check a part with no bones
        // of its own would get all the physical ones.
        const bool left = node.name.starts_with("Physical") ? !ownBones.empty() && node.name.starts_with(ownBones)
                                                            : isPart || node.name != "Body";
        places.push_back(left ? static_cast<int>(skeleton.nodes.size()) : -1);
        if (!left)
            continue;
        skeleton.nodes.push_back(node);
        // Parents have to precede their children in the list, as their new index is read here. A
        // kept bone needs a kept parent, or it would become a root.
        if (node.parent >= 0)
            skeleton.nodes.back().parent = places[node.parent];
    }
    skeleton.firstBone = places[whole.firstBone];
    return skeleton;
}

// Adds the model as a separate bundle. The client loads the alphabetically first file of a bundle, which is the model
// here.
void AddModel(Files& files, const std::string& name, const Model& model) {
    const std::string path = "models/pc/" + name + "/" + name;
    files.Add(path + ".glb", model.ToGlb());
    if (!model.meshes.empty())
        files.Add(path + ".material", {material.begin(), material.end()});
}

void AddPicture(Files& files, const std::string& name, const Picture& picture) {
    files.Add("models/pc/" + name + "/" + name + ".png", picture.ToPng());
}

// The faces of character creation: bright, gentle, keen, round-eyed, and sleepy; then those with stronger brows: plain,
// calm, bold, and merry.
constexpr FaceStyle faceStyles[] = {
    {},
    {.eyeSize = {1, 0.92f}, .eyeSlant = -0.005f, .browThickness = 0.7f, .browSlant = -0.004f, .mouthWidth = 0.85f},
    {.eyeSize = {1.02f, 0.8f}, .eyeSlant = 0.006f, .lashes = 1.15f, .browThickness = 0.8f, .browSlant = 0.005f},
    {.eyeSize = {1.08f, 1.12f}, .browThickness = 1.1f, .browLength = 0.6f, .browHeight = 0.005f, .mouthWidth = 0.75f},
    {.eyeSize = {1, 0.66f}, .eyeSlant = -0.004f, .lashes = 1.2f, .browHeight = 0.003f, .mouthWidth = 0.8f},
    {.eyeSize = {0.95f, 0.9f}, .lashes = 0.5f, .browThickness = 1.6f, .mouthWidth = 1.1f},
    {.eyeSize = {0.95f, 0.7f}, .eyeSlant = 0.002f, .lashes = 0.5f, .browThickness = 1.4f, .browHeight = -0.004f},
    {.eyeSize = {0.92f, 0.74f},
     .eyeSlant = 0.005f,
     .lashes = 0.6f,
     .browThickness = 1.8f,
     .browSlant = 0.007f,
     .browHeight = -0.005f,
     .mouthWidth = 1.2f},
    {.eyeSize = {0.98f, 0.84f},
     .eyeSlant = -0.004f,
     .lashes = 0.5f,
     .browThickness = 1.5f,
     .browSlant = -0.005f,
     .browHeight = 0.002f,
     .mouthWidth = 1.3f},
};

// Adds the morphs for the sliders of a part, such as fuller and longer hair.
void AddAdjustments(const std::string& name, Mesh& mesh) {
    // A morph has one move per vertex, in the order of the vertices, so the mesh must be complete
    // before.
    const auto add = [&](const std::string& morph, auto move) {
        Morph& added = mesh.morphs.emplace_back(Morph{"blendShape1." + morph, {}});
        for (const Vertex& v : mesh.vertices)
            added.moves.push_back(move(v));
    };
    struct Kind {
        std::string_view part, morphs;
    };
    for (const auto& [part, morphs] :
         {Kind{"hair_", "Hair"}, {"fronthair_", "FrontHair"}, {"backhair_", "BackHair"}, {"addhair_", "AddHair"}}) {
        // "backhair_1" contains "hair_" too, but not at its start, so a name fits one kind at
        // most.
        if (!name.starts_with(part))
            continue;
        const std::string start = std::string(morphs) + "_Cus_";
        // Moves 9% away from the centre: a vertex at a distance of 0.1 moves by 0.009, and by
        // 0.0045 inwards for morph 2.
        const auto grow = [](const Vertex& v) { return (v.position - hairCenter) * 0.09f; };
        // Lengthens only what hangs below 1.22: a vertex at 1.12 sinks by 0.03, and morph 4 raises
        // it by 0.036 instead.
        const auto fall = [](const Vertex& v) { return Vector3{0, -0.3f * std::max(1.22f - v.position.y, 0.f), 0}; };
        add(start + "1", grow);
        add(start + "2", [=](const Vertex& v) { return -0.5f * grow(v); });
        add(start + "3", fall);
        add(start + "4", [=](const Vertex& v) { return -1.2f * fall(v); });
        add(start + "HelmFit", [](const Vertex& v) { // flattens hair that would stick out of the hat
            const Vector3 out = v.position - hairCenter;
            const float above = SmoothStep(1.32f, 1.37f, v.position.y);
            // Pulls vertices beyond the radius back to it: at twice the radius the factor is 0.5,
            // which halves the distance. Those within it stay, and below 1.32 nothing moves.
            return -above * std::max(1 - hairRadii.x / Length(out), 0.f) * out;
        });
    }
    if (name != "top_1" && name != "top_3")
        return;
    const auto swell = [](const Vertex& v) {
        // The absolute x lets one centre serve both sides of the body.
        const Vector3 from{std::abs(v.position.x) - 0.042f, v.position.y - 0.925f, v.position.z - 0.075f};
        const float part = std::max(1 - Length(from) / 0.08f, 0.f);
        // The curve is rounded at its peak: at a distance of 0.04, `part` is 0.5 and the weight
        // 0.75; from 0.08 on it is 0.
        return Vector3{0, -0.003f, 0.034f} * (part * (2 - part));
    };
    add("Breast_S", [=](const Vertex& v) { return -0.5f * swell(v); });
    add("Breast_B", swell);
}

// Icons for the buttons that choose faces and hair. ID 1 means no hair of that kind.
void AddIcons(Files& files, const std::map<std::string, Mesh>& meshes) {
    const LookIcons icons(files, meshes.at("face_1"));
    for (const auto& [name, mesh] : meshes) {
        const std::string kind = name.substr(0, name.find('_'));
        // The name needs a number after its first underscore, even where no icon follows, because
        // std::stoi throws otherwise. Number 1 gives ID 10, which leaves ID 1 free for no hair.
        const int iconId = 10 * std::stoi(name.substr(name.find('_') + 1));
        if (kind == "face")
            icons.AddFace(iconId, mesh);
        else if (kind.ends_with("hair"))
            icons.AddHair(kind, iconId, &mesh);
    }
    for (const char* kind : {"fronthair", "backhair", "addhair"})
        icons.AddHair(kind, 1, nullptr);
}

} // namespace

void AddPlayers(Files& files) {
    const Model skeleton = MakePlayerSkeleton("", false);
    for (const std::string name : {"hm_1_skeleton", "hf_1_skeleton"}) { // the templates contain an animation player
        const std::string path = "models/pc/" + name + "/", model = path + "skeleton.glb";
        const std::string text = R"({"template": ")" + model + R"(", "components": [{"type": "ClipPlayer"}]})";
        files.Add(model, skeleton.ToGlb());
        files.Add(path + name + ".template", {text.begin(), text.end()});
    }
    for (const std::string name : {"hm_bone_custom", "hf_bone_custom"})
        files.Add("system/" + name + ".bin/" + name + ".bytes", MakeBoneScales(skeleton));

    std::map<std::string, Mesh> meshes;
    // `make` receives the reduced skeleton, because its node indices can differ from those of the
    // whole one and the mesh has to fit the former. A repeated name would replace the earlier mesh
    // in the map.
    const auto addPart = [&](const std::string& name, std::string_view ownBones, auto make) {
        Model model = MakePlayerSkeleton(ownBones, true);
        model.nodes[model.Find("Body")].mesh = 0;
        model.meshes = {make(model)};
        AddAdjustments(name, model.meshes[0]);
        meshes[name] = model.meshes[0];
        // The same path as in AddModel, which stores the material there.
        model.materials = {"models/pc/" + name + "/" + name};
        AddModel(files, name, model);
    };
    struct Part {
        const char* name;
        PlayerPart part;
        std::string_view ownBones;
    };
    for (const Part& part :
         {Part{"hair_1", PlayerPart::Hair, "PhysicalHair"},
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
    // The numbers start at 1. face_1 has the default style and is also the head on which AddIcons
    // shows hair.
    for (std::size_t i = 0; i < std::size(faceStyles); ++i)
        addPart("face_" + std::to_string(i + 1), "",
                [&](const Model& model) { return MakePlayerHead(model, faceStyles[i]); });
    AddIcons(files, meshes);
    AddPicture(files, "human_c", MakeHumanTexture(true));
    AddPicture(files, "travel_m", MakeTravelClothes({0x3F7FBF, 0xF2C24E, 0x8A6A4C}));
    AddPicture(files, "travel_f", MakeTravelClothes({0x2FA093, 0xF0785A, 0}));
    AddPicture(files, "human_u", MakePlayerDyes());
}

} // namespace world
