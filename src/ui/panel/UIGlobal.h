/*
 * Holds the shared UIManager and UIScreen, and the sizes, paths and colours that panels and menu
 * widgets have in common. Both pointers are null until Initialize has run and again after
 * Terminate, so code that dereferences them, as UIModal does, must run between the two calls. The
 * constants are constexpr and can be used at any time. Several have equal values but are
 * independent, so changing one doesn't change its twin.
 */
#pragma once

#include "engine/math/Vector.h"
#include "ui/panel/UIManager.h"
#include "ui/panel/UIScreen.h"

#include <cstdint>
#include <memory>

namespace engine {
class Camera;
class Canvas;
} // namespace engine

namespace game {

class LegacyUICreator;

// Global state and constants of panels and menu widgets: UIManager, the virtual screen, common sizes and colours.
class UIGlobal {
public:
    // Creates UIManager and UICanvasManager before UIScreen, which needs both of them. The camera,
    // the canvas and the creator are passed on to UICanvasManager.
    static void Initialize(engine::Camera& camera, engine::Canvas& mainCanvas, LegacyUICreator& uiCreator);
    // Releases UIResource first, and then the objects in the reverse order of their creation, so
    // that UIManager outlives the layers.
    static void Terminate();

    static std::unique_ptr<UIManager> uiManager;
    static std::unique_ptr<UIScreen> uiScreen;

    // This, FONTSIZE_NORMAL and FONTSIZE_SKILLNAME are all 22, but each has to be changed
    // separately.
    static constexpr std::int32_t FONT_BASIC_SIZE = 22;
    static constexpr std::int32_t FONTSIZE_NORMAL = 22;
    static constexpr std::int32_t FONTSIZE_SKILLNAME = 22;
    static constexpr std::int32_t FONTSIZE_BIT_SMALL = 20;
    static constexpr std::int32_t FONTSIZE_SMALL = 16;
    static constexpr std::int32_t FONTSIZE_EVENT_SPEAKER_NAME = 29;
    static constexpr std::int32_t FONTSIZE_EVENT_CONTENT = 29;
    static constexpr std::int32_t FONTSIZE_BIG = 32;
    static constexpr std::int32_t FONTSIZE_BIGBIG = 64;
    static constexpr std::int32_t FONTSIZE_MENU_TITLE = 24;
    static constexpr std::int32_t FONTSIZE_MENU_NORMAL = 20;
    static constexpr std::int32_t FONTSIZE_MENU_SMALL = 16;

    static constexpr float ALPHA_100 = 1;
    static constexpr float ALPHA_75 = 0.75f;
    static constexpr float ALPHA_50 = 0.5f;
    static constexpr float ALPHA_25 = 0.25f;

    // Common sizes in virtual pixels.
    static constexpr float MENU_HEADER_HEIGHT = 74;
    static constexpr float MENU_FOOTER_HEIGHT = 80;
    static constexpr float SCREEN_MARGIN = 16;
    static constexpr std::int32_t SCROLLBAR_WIDTH = 8;
    static constexpr std::int32_t SCROLLBAR_COLLIDER_EXPAND_WIDTH = 12;
    static constexpr float IMPROVE_SCROLLBAR_WIDTH = 10;
    static constexpr float SCROLLRECT_SCROLL_SENSITIVITY = 25;
    static constexpr std::int32_t DEFAULT_MENU_WIDTH = 328;
    static constexpr std::int32_t DEFAULT_MENU_HEIGHT = 416;
    // Centred in a menu of DEFAULT_MENU_WIDTH, a button of this width leaves (328 - 288) / 2 = 20
    // on either side.
    static constexpr std::int32_t DEFAULT_BUTTON_WIDTH = 288;
    static constexpr std::int32_t DEFAULT_BUTTON_HEIGHT = 48;
    static constexpr std::int32_t INERTIALSCROLL_VALUE = 800;
    static constexpr std::int32_t MINIMUM_WIDTH = 1280;
    static constexpr std::int32_t MINIMUM_HEIGHT = 720;

    // Ends with a slash, so that a file name can be appended directly. ImagePath has the same
    // value.
    static constexpr const char* resourcePath = "ui/";
    static constexpr const char* ImagePath = "ui/";

    // Color32 takes channels from 0 to 255, whereas the colours below that are written with braces
    // give engine::Color its float channels directly, with 1 as full opacity.
    static constexpr engine::Color NORMAL_TEXT_COLOR_WHITE = engine::Color32(255, 255, 255, 255);
    static constexpr engine::Color NORMAL_TEXT_COLOR_BLACK = engine::Color32(49, 49, 49, 255);
    // Equal to NORMAL_TEXT_COLOR_BLACK, but separate, so popup text can be recoloured on its own.
    static constexpr engine::Color TEXT_COLOR_POPUPWINDOW = engine::Color32(49, 49, 49, 255);
    static constexpr engine::Color BUTTON_YES_COLOR = engine::Color32(255, 180, 150, 255);
    static constexpr engine::Color BUTTON_NO_COLOR = engine::Color32(150, 190, 255, 255);
    static constexpr engine::Color DISABLED_COLOR{0.5f, 0.5f, 0.5f, 1};
    static constexpr engine::Color PUSHED_COLOR{0.75f, 0.75f, 0.75f, 1};
    static constexpr engine::Color IMAGE_COLOR_WHITE = engine::Color32(255, 253, 236, 255);
    static constexpr engine::Color IMAGE_COLOR_BLACK = engine::Color32(23, 22, 16, 255);
    // Pure black, unlike IMAGE_COLOR_BLACK, which is slightly tinted.
    static constexpr engine::Color IMAGE_COLOR_BLACK_2 = engine::Color32(0, 0, 0, 255);
    static constexpr engine::Color IMAGE_COLOR_ORANGE = engine::Color32(255, 155, 0, 255);
    static constexpr engine::Color GRAYOUT_COLOR = engine::Color32(192, 192, 192, 255);
    static constexpr engine::Color IMAGE_COLOR_RED = engine::Color32(227, 53, 53, 255);
    static constexpr engine::Color IMAGE_COLOR_BLUE = engine::Color32(33, 144, 214, 255);
    static constexpr engine::Color IMAGE_COLOR_GLAY = engine::Color32(128, 128, 128, 255);
    static constexpr engine::Vector2 SHADOW_OFFSET{2, -2};
    static constexpr engine::Color SHADOW_COLOR{0, 0, 0, 0.5f};
    static constexpr engine::Color SELECT_CURSOR_COLOR = engine::Color32(251, 240, 131, 255);
    static constexpr engine::Color SELECT_CURSOR_COLOR_NO_TEXTURE = engine::Color32(220, 211, 115, 255);
    static constexpr engine::Color SELECT_COLOR = engine::Color32(75, 75, 75, 255);
    // Has the same value as IMAGE_COLOR_GLAY, as TAG_COLOR has the same value as
    // IMAGE_COLOR_WHITE.
    static constexpr engine::Color BASE_IMAGE_COLOR = engine::Color32(128, 128, 128, 255);
    static constexpr engine::Color TAG_COLOR = engine::Color32(255, 253, 236, 255);
    static constexpr engine::Color EQUIP_COLOR_BLUE = engine::Color32(90, 103, 204, 255);
    static constexpr engine::Color EQUIP_COLOR_RED = engine::Color32(232, 106, 52, 255);
};

} // namespace game
