#pragma once

#include "world/tools/Solid.h"

#include <string>
#include <vector>

namespace world {

class Files;

// What monsters and mounts have in common: a body of coloured solids that hang on a few bones.

// Bones that each creature has; it may have more. In the model they stand behind the group and the mesh.
enum Bone { Root, Hips, Neck, Head, Top, Left, Right };

struct BodyPart {
    Solid solid;
    Color color;
    int bone = Head;
    float cell = 0.022f;                                      // the size of its triangles
    Vector3 from{-0.9f, -0.02f, -0.5f}, to{0.9f, 1.5f, 0.5f}; // what it lies in; small pieces need a small box
};

// Eyes with a spark in them, cheeks and a small mouth, on a ball.
void AddFace(std::vector<BodyPart>& pieces, Vector3 middle, float radius, float size = 1);
// Under the body.
void AddFeet(std::vector<BodyPart>& pieces, Color color, float apart, float size = 0.05f);

// The model of an actor, from its bones.
void AddBody(Files& files, const std::string& name, Model bones, const std::vector<BodyPart>& pieces);

} // namespace world
