#pragma once

#include "world/tools/Solid.h"

#include <string>
#include <vector>

namespace world {

class Files;

// Helpers for monsters and mounts: a body of coloured solids on a small skeleton.

// The bones that every creature has; some creatures have more. In the model's list of nodes, they follow "Base" and
// "Body".
enum Bone { Root, Hips, Neck, Head, Top, Left, Right };

struct BodyPart {
    Solid solid;
    Color color;
    int bone = Head;
    float cell = 0.022f;                                      // approximate size of its triangles
    Vector3 from{-0.9f, -0.02f, -0.5f}, to{0.9f, 1.5f, 0.5f}; // bounding box; keep it tight, as every cell is sampled
};

// Adds eyes with a highlight, cheeks and a small mouth to a sphere.
void AddFace(std::vector<BodyPart>& pieces, Vector3 middle, float radius, float size = 1);
// Adds feet below the body.
void AddFeet(std::vector<BodyPart>& pieces, Color color, float apart, float size = 0.05f);

// Adds the model of an actor, built on the given skeleton.
void AddBody(Files& files, const std::string& name, Model bones, const std::vector<BodyPart>& pieces);

} // namespace world
