/*
 * Numbers the layers that UICanvasManager keeps in its array, so a constant here is an index to
 * pass to getCanvas or deleteCanvas. Constants with the same value share a single UICanvas,
 * whichever name is used first to create it. The numbers have gaps (1, 2, 9, 12 and 20), and a
 * slot that nobody requests stays null. Renumbering a constant moves its panels to another layer,
 * and so changes what they share a layer with.
 */
#pragma once

#include <cstdint>

namespace game {

// The layers that panels are drawn on, from back to front.
struct UICanvasList {
    static constexpr std::int32_t UICANVAS_3D_FADE = 0;
    static constexpr std::int32_t UICANVAS_MOVE_STICK = 0;
    static constexpr std::int32_t UICANVAS_FULLSCREEN_MENU_BG = 0;
    static constexpr std::int32_t UICANVAS_SKILLCUTIN = 3;
    // This and UICANVAS_FULLSCREEN_MENU are both 4, so deleteCanvas called with one name also
    // removes the elements that were placed on the layer under the other.
    static constexpr std::int32_t UICANVAS_GACHA_MENU = 4;
    static constexpr std::int32_t UICANVAS_FULLSCREEN_MENU = 4;
    static constexpr std::int32_t UICANVAS_OPCSTATUS = 5;
    static constexpr std::int32_t UICANVAS_TARGETLIST = 5;
    static constexpr std::int32_t UICANVAS_CHARACTER_NAME = 6;
    static constexpr std::int32_t UICANVAS_STATUSONHEAD = 7;
    static constexpr std::int32_t UICANVAS_FIELDSTARTERMENU = 8;
    static constexpr std::int32_t UICANVAS_CAMERABUTTON = 8;
    static constexpr std::int32_t UICANVAS_BATTLESKILL = 10;
    static constexpr std::int32_t UICANVAS_DAMAGEEFFECT = 11;
    static constexpr std::int32_t UICANVAS_POPUPMESSAGE = 13;
    static constexpr std::int32_t UICANVAS_SIMPLE_SCREEN_MENU_LOW = 13;
    static constexpr std::int32_t UICANVAS_STARTEFFECT = 14;
    static constexpr std::int32_t UICANVAS_SIMPLE_SCREEN_MENU = 14;
    static constexpr std::int32_t UICANVAS_DAMAGE = 15;
    static constexpr std::int32_t UICANVAS_SIMPLE_SCREEN_MENU_MIDDLE = 15;
    static constexpr std::int32_t UICANVAS_MONEY_WINDOW = 16;
    static constexpr std::int32_t UICANVAS_SERVER_MESSAGE = 16;
    static constexpr std::int32_t UICANVAS_BATTLE_PARTY_STATUS_PANEL = 16;
    static constexpr std::int32_t UICANVAS_SIDE_MENU = 16;
    static constexpr std::int32_t UICANVAS_RESULT = 16;
    static constexpr std::int32_t UICANVAS_USING_SKILL_LOCK = 17;
    static constexpr std::int32_t UICANVAS_BATTLE_SERIES = 18;
    static constexpr std::int32_t UICANVAS_HALFFULLSCREEN_MENU = 19;
    static constexpr std::int32_t UICANVAS_BACKINFO = 21;
    static constexpr std::int32_t UICANVAS_MINIMAP = 22;
    static constexpr std::int32_t UICANVAS_FIELDSYSTEM = 23;
    static constexpr std::int32_t UICANVAS_CONTROL_STICK = 24;
    static constexpr std::int32_t UICANVAS_NOTICE_ICON = 24;
    static constexpr std::int32_t UICANVAS_WEBVIEW = 25;
    static constexpr std::int32_t UICANVAS_CENTERMESSAGE = 25;
    static constexpr std::int32_t UICANVAS_POPUPWINDOW = 26;
    static constexpr std::int32_t UICANVAS_CHAT_FADE = 27;
    static constexpr std::int32_t UICANVAS_CHAT = 28;
    static constexpr std::int32_t UICANVAS_LOADINGSCREEN = 29;
    static constexpr std::int32_t UICANVAS_ALERT = 29;
    static constexpr std::int32_t UICANVAS_OVERLAY_FADE = 30;
    static constexpr std::int32_t UICANVAS_TOUCH_EFFECT = 31;
    // Must stay above the highest layer, now 31, because it is the size of the array in
    // UICanvasManager. A layer numbered 32 needs a larger value here first.
    static constexpr std::int32_t UICANVAS_MAX = 32;
};

} // namespace game
