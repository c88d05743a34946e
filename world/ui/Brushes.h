#pragma once

#include "world/tools/Picture.h"

#include <functional>
#include <initializer_list>
#include <vector>

// Drawing primitives for the sprite sheets of the user interface. A brush returns the colour of a point, in pixels from
// the centre of its area with y upwards. A shape is a signed distance function, negative inside; one unit is half of
// the area's height.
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
Shape Turn(Shape shape, float degrees); // anticlockwise
Shape Move(Shape shape, Vector2 by);

struct PanelLook {
    Color top, bottom, rim;
    float rimWidth = 2, radius = 9, margin = 1.5f;
};

Brush Panel(const PanelLook& look);
// Returns a brush that draws the shape like metal or stone: lighter at the top, with a dark outline of `edge` pixels.
Brush Icon(Shape shape, Color color, float edge = 1.5f);
Brush Flat(Color color);
Brush Overlay(std::initializer_list<Brush> brushes);    // from bottom to top
Brush Put(Brush brush, Vector2 center, float halfSize); // draws a square image on a larger one

// Distances from the edges of a sprite, in pixels.
struct Sides {
    float left = 0, top = 0, right = 0, bottom = 0;
};
// Leaves space at the sides of a sprite, for example below a plate whose text is above the sprite's centre. If a
// distance is negative, the image extends beyond the sprite, which cuts off its rim on that side.
Brush Inset(const Sides& space, Brush brush);
Brush Fade(const Sides& widths, Brush brush); // fades out towards the edges

// Styles shared by the whole interface.
const PanelLook& GetCreamPanel(); // for dark text
const PanelLook& GetNavyPanel();  // for light text
PanelLook WithColors(PanelLook look, Color top, Color bottom);

struct Area {
    float x, y, width, height; // in pixels from the upper left corner of the sheet
    Brush brush;
};
void PaintAreas(Picture& picture, const std::vector<Area>& areas);

} // namespace world
