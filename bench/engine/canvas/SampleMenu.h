#pragma once

#include <vector>

namespace engine {

class Camera;
class Canvas;
class Image;
class RectTransform;
class Text;

// A full menu: 125 list rows of a frame, an icon, a name and a count, in five columns.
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
