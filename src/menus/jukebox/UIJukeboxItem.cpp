/*
 * Draws one row of the song list from a base image, a frame for the selected song and the title.
 * The base image's color carries two states, whether the song is playable and whether the cursor
 * is on it, so SetData and SetSelectCursor work together on it.
 */
#include "menus/jukebox/UIJukeboxItem.h"

#include "data/master/activity/MasterJukeboxData.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/TextGenerator.h"
#include "menus/jukebox/UIJukeboxDataList.h"
#include "ui/panel/UIGlobal.h"
#include "ui/panel/UIPreset.h"
#include "ui/widgets/LegacyUICreator.h"
#include "ui/widgets/text/CustomText.h"
#include "ui/widgets/text/CustomTextExtension.h"

namespace game {
namespace {

ImageLayout MakeSongFrame(std::int32_t x) {
    // The image is 76 high in a row of 72, so it reaches slightly beyond the row.
    return {.type = LegacyUIRawImage::ImageType::NinePatchClipRect,
            .slot = UIPreset::GetCommonTexture(),
            .part = {x, 88, 56, 56},
            .border = {24, 24, 24, 24},
            .size = {UIJukeboxItem::Width, UIJukeboxItem::Height + 4}};
}

} // namespace

UIJukeboxItem::UIJukeboxItem(engine::RectTransform& parent, const LegacyUICreator& uiCreator)
    : LegacyUITableViewItemBase(parent),
      _uiBaseImage(*rectTransform, MakeSongFrame(512), uiCreator),
      _uiSelectedFrame(*rectTransform, MakeSongFrame(736), uiCreator),
      _textTitleName(CustomTextExtension::Place(uiCreator.CreateClipRectText(), *rectTransform,
                                                {.anchor = RectTransformAnchor::Top | RectTransformAnchor::Left,
                                                 .position = {156, -36},
                                                 .size = {264, 22},
                                                 .color = UIPreset::GetNormalTextColor()})) {
    SetSize(Width, Height);
}

void UIJukeboxItem::SetData(const UIJukeboxData& data) {
    // Must be set before SetSelectCursor below, which derives the color from it.
    _isPlayable = data.IsPlayable();
    _textTitleName->SetText(data.jukeboxData->titleName);
    // Clears the cursor color that the item may still have from earlier data.
    SetSelectCursor(false);
}

void UIJukeboxItem::SetSelectCursor(bool show) {
    const engine::Color color = _isPlayable ? engine::Color::White() : engine::Color(UIGlobal::GRAYOUT_COLOR);
    // The cursor's color is multiplied with the base color, so a grey row still differs from a
    // white one under the cursor.
    _uiBaseImage.SetColor(show ? color * UIGlobal::SELECT_CURSOR_COLOR : color);
}

} // namespace game
