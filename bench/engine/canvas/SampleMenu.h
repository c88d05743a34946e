#pragma once

#include <vector>

namespace engine {

class Camera;
class Canvas;
class Image;
class RectTransform;
class Text;

// A full menu: 125 list entries in five columns, each with a frame, an icon, a name and a count.
class SampleMenu {
public:
    SampleMenu();

    Camera& camera;
    Canvas& canvas;
    RectTransform& list;
    std::vector<Image*> rows;
    std::vector<Text*> counts;
};

} // namespace engine
