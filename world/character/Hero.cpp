/*
 * Stores the hero's model with its textures, then a separate file for each animation, made from
 * the same skeleton.
 */
#include "world/character/Character.h"
#include "world/tools/Files.h"

namespace world {

void AddHero(Files& files) {
    Model model = MakeHumanSkeleton();
    Mesh mesh = MakeHeroFace(model);
    mesh.Append(MakeHeroMesh(model));
    // Copied before the mesh is attached, so the animation files below hold the bones without the
    // hero's mesh or material.
    const Model skeleton = model;

    model.nodes[model.Find("Body")].mesh = 0;
    model.meshes = {mesh};
    model.materials = {"characters/hero/hero"};
    files.Add("characters/hero/hero.glb", model.ToGlb());
    files.Add("characters/hero/hero_c.png", MakeHumanTexture(false).ToPng());
    files.Add("characters/hero/hero_u.png", MakeHeroDyes().ToPng());

    std::vector<Clip> clips = MakeHumanClips(skeleton);
    clips.push_back(MakeSmile(skeleton, mesh));
    for (const Clip& clip : clips) {
        Model motion = skeleton;
        motion.clips = {clip};
        files.Add("animations/" + clip.name + ".glb", motion.ToGlb());
    }
}

} // namespace world
