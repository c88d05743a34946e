#pragma once

#include "world/tools/Picture.h"

#include <functional>
#include <initializer_list>
#include <vector>

// What the sheets of the user interface are drawn with. A brush gives the colour of a point, in pixels from the middle
// of its area and up being more. A shape gives how far a point is from its edge, less than 0 inside; one unit is half
// of the area's height.
namespace world {

using Brush = std::function<Color(Vector2 point, Vector2 halfSize)>;
using Shape = std::function<float(Vector2 point)>;

Shape Disc(Vector2 center, float radius);
Shape Ring(float radius, float thickness);
Shape Line(Vector2 from, Vector2 to, float thickness);
Shape Block(Vector2 center, Vector2 halfSize, float radius = 0);
Shape Polygon(std::vector<Vector2> corners);
Shape Star(int points, float outer, float inner);
Shape Join(std::initializer_list<Shape> shapes);
Shape Cut(Shape shape, Shape hole);
Shape Turn(Shape shape, float degrees); // against the clock
Shape Move(Shape shape, Vector2 by);

struct PanelLook {
    Color top, bottom, rim;
    float rimWidth = 2, radius = 9, margin = 1.5f;
    float fadeLeft = 0, fadeRight = 0; // pixels from the side within which it becomes clear
};

Brush Panel(const PanelLook& look);
// Metal or stone: lighter above, with a dark edge.
Brush Icon(Shape shape, Color color, float edge = 1.5f);
Brush Flat(Color color);
Brush Overlay(std::initializer_list<Brush> brushes); // from the lowest up
Brush Put(Brush brush, Vector2 center, float halfSize); // a square picture on a larger one

// The looks that the whole interface shares.
const PanelLook& GetCreamPanel(); // for dark text
const PanelLook& GetNavyPanel();  // for light text
PanelLook WithColors(PanelLook look, Color top, Color bottom);

struct Area {
    float x, y, width, height; // in pixels from the upper left corner of the sheet
    Brush brush;
};
void PaintAreas(Picture& picture, const std::vector<Area>& areas);

} // namespace world
