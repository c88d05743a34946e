#pragma once

#include "world/tools/Model.h"

namespace world {

class Files;

// The skeleton of every human in the sample world, upright in a relaxed A-pose. The nodes before `firstBone` are for
// the meshes.
Model MakeHumanSkeleton();
// The number of bone chains in a skirt. The first one is in front, the next ones follow towards the right.
constexpr int skirtChains = 8;
constexpr float skirtTop = 0.775f;

Mesh MakeHeroMesh(const Model& skeleton);
// Eyes, lids, brows and mouth, attached to the head bone, with the morphs. Append the other meshes of the body to this
// one: `Mesh::Append` drops the morphs of the appended mesh.
Mesh MakeHeroFace(const Model& skeleton);
// Parameters of a face. Slants lift the outer ends.
struct FaceStyle {
    Vector2 eyeSize{1, 1};
    float eyeSlant = 0, lashes = 1;
    float browThickness = 1, browLength = 1, browSlant = 0, browHeight = 0;
    float mouthWidth = 1;
};
Mesh MakePlayerFace(const Model& skeleton, const FaceStyle& style);
Mesh MakePlayerHead(const Model& skeleton, const FaceStyle& style); // including the face
enum class PlayerPart { Hair, BackHair, Hat, Top, Bottom };
Mesh MakePlayerPart(PlayerPart part, const Model& skeleton);
Picture MakeHumanTexture(bool isPlayer); // a player's eyes and skin are pale, to be dyed
// Like a player's texture, but with coloured clothes, which aren't to be dyed.
struct TravelColors {
    std::uint32_t cloth, scarf, trousers;
};
Picture MakeTravelClothes(const TravelColors& colors);
Picture MakeHeroDyes();   // the mask for dye colours 2 to 4
Picture MakePlayerDyes(); // the mask for players, whose hair and skin use colour 1
std::vector<std::uint8_t> MakeBoneScales(const Model& skeleton); // effects of a player's age, height and weight
std::vector<Clip> MakeHumanClips(const Model& skeleton);
Clip MakeSmile(const Model& skeleton, const Mesh& mesh); // with occasional blinking

// Areas of the hero's texture. Plain colours are cells in its lower half.
constexpr Rect faceArea{0, 0.5f, 0.5f, 0.5f}, eyeArea{0.5f, 0.75f, 0.25f, 0.25f}, mouthArea{0.75f, 0.75f, 0.25f, 0.25f},
    hairArea{0.5f, 0.5f, 0.25f, 0.25f}, skirtArea{0.75f, 0.5f, 0.25f, 0.25f},
    leftEyeArea{0, 0.25f, 0.25f, 0.25f}; // like eyeArea, but with a separate colour
enum Paint {
    Skin,
    Lash,
    Cloth,
    White,
    Leather,
    DarkLeather,
    Gold,
    Red,
    Stocking,
    Sole,
    Brow,
    Ribbon,
    Trousers,
    paintCount
};
inline Vector2 GetPaintPlace(Paint paint) {
    return {(static_cast<float>(paint % 8) + 0.5f) / 8, (static_cast<float>(paint / 8) + 0.5f) / 8};
}
inline Vector2 GetPlaceIn(Rect area, Vector2 at) { return {area.x + area.width * at.x, area.y + area.height * at.y}; }
// The face texture is projected from the front.
inline Vector2 GetFacePlace(Vector3 p) {
    return GetPlaceIn(faceArea, {0.5f + p.x / 0.4f, 0.5f + (p.y - 1.22f) / 0.4f});
}

void AddHero(Files& files);      // the model, its texture and its animations
void AddPlayers(Files& files);   // skeletons, body parts and clothes
void AddMotions(Files& files);   // animations of players
void AddEquipment(Files& files); // weapons, tools and jewellery
void AddPartner(Files& files);   // the partner's AI
void AddShadow(Files& files);    // the blob shadow below characters

} // namespace world
