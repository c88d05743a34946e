-- Functions shared by all cutscenes. The build inserts this file before each script, and sets SCRIPT to its name.
DEFAULT, TALK = 1, 2
VILLAGE, MEADOW, FOREST, CAVE = 121, 122, 123, 124
PLAYER, PARTNER = 1, 2 -- IDs of characters within a cutscene; those of NPCs begin at 3
ORLA, TOBIN, MINA, FINN, ALDO = 12101, 12102, 12103, 12106, 12108
UPRIGHT, WIDE = 1, 2

-- Moves the camera back for portrait mode, where less is visible at the sides.
local function step_back(x, y, z, look_x, look_y, look_z)
    return look_x + (x - look_x) * 1.5, look_y + (y - look_y) * 1.5, look_z + (z - look_z) * 1.5
end

-- Hides characters who are between the camera and the face that it shows.
local places, in_the_way = {}, {}
local function clear_view_of(who, distance)
    for other in pairs(in_the_way) do CutsceneCharaSetVisible(other, true) end
    in_the_way = {}
    local face = places[who]
    if not face then return end
    local heading = math.rad(face.heading)
    local ahead_x, ahead_z = math.sin(heading), math.cos(heading)
    for other, place in pairs(places) do
        local x, z = place.x - face.x, place.z - face.z
        local ahead, aside = x * ahead_x + z * ahead_z, math.abs(x * ahead_z - z * ahead_x)
        if other ~= who and ahead > 0.3 and ahead < distance + 0.5 and aside < 0.6 then
            CutsceneCharaSetVisible(other, false)
            in_the_way[other] = true
        end
    end
end

local function set_camera(x, y, z, look_x, look_y, look_z)
    local back_x, back_y, back_z = step_back(x, y, z, look_x, look_y, look_z)
    CutsceneCameraSetPositionWithScreenOrientation(0, x, y, z, WIDE)
    CutsceneCameraSetPositionWithScreenOrientation(0, back_x, back_y, back_z, UPRIGHT)
    CutsceneCameraSetLookAtPositionWithScreenOrientation(0, look_x, look_y, look_z, WIDE)
    CutsceneCameraSetLookAtPositionWithScreenOrientation(0, look_x, look_y, look_z, UPRIGHT)
end

function place_camera(...)
    clear_view_of(nil)
    CutsceneSetDoFEnabled(false)
    set_camera(...)
end

function move_camera(seconds, x, y, z, look_x, look_y, look_z)
    local back_x, back_y, back_z = step_back(x, y, z, look_x, look_y, look_z)
    CutsceneCameraMoveToWithScreenOrientation(0, seconds, x, y, z, WIDE)
    CutsceneCameraMoveToWithScreenOrientation(0, seconds, back_x, back_y, back_z, UPRIGHT)
    CutsceneCameraLookAtMoveToWithScreenOrientation(0, seconds, look_x, look_y, look_z, WIDE)
    CutsceneCameraLookAtMoveToWithScreenOrientation(0, seconds, look_x, look_y, look_z, UPRIGHT)
end

function face(who, distance) -- shows a close-up with a blurred background
    local was_unseen = in_the_way[who]
    clear_view_of(who, distance)
    if was_unseen then -- the position of the head is only updated in the next frame
        local place = places[who]
        local heading = math.rad(place.heading)
        set_camera(place.x + distance * math.sin(heading), 1.6, place.z + distance * math.cos(heading),
            place.x, 1.5, place.z)
        CutsceneWait(0.05)
    end
    CutsceneSetDoFEnabled(true)
    CutsceneSetDoFFocalLength(distance)
    CutsceneCameraSetOneShotByCharaWithScreenOrientation(0, who, distance, 0.06, WIDE)
    CutsceneCameraSetOneShotByCharaWithScreenOrientation(0, who, distance, -0.05, UPRIGHT)
end

function put(who, x, z, heading)
    CutsceneCharaSetPosition(who, x, 0.5, z)
    CutsceneCharaSetRotation(who, 0, heading, 0)
    places[who] = {x = x, z = z, heading = heading}
end

local people = {}
function bring(who, person, x, z, heading)
    CutsceneCreateChara(who, person)
    put(who, x, z, heading)
    table.insert(people, who)
end
function bring_player(x, z, heading)
    CutsceneCreatePlayer(PLAYER)
    put(PLAYER, x, z, heading)
    table.insert(people, PLAYER)
end
function await_all() -- before their animations are loaded, characters are in the bind pose
    CutsceneWaitLoadingResource()
    for _, who in ipairs(people) do CutsceneCharaPlayMotionByGroup(who, 10101) end
end

-- The lamp on the pier is lit or dark as the cutscene requires, independent of the player's progress. Unused lamps are
-- moved far below the lake.
local SHINING, DARK = 91, 92
local function place_lamp(which, is_seen)
    CutsceneCharaSetGroundCollisionEnabled(which, false)
    CutsceneCharaSetPosition(which, 0.9, is_seen and 0.35 or -20, 21.5)
end
function light_lamp(shines)
    place_lamp(SHINING, shines)
    place_lamp(DARK, not shines)
end
function bring_lamp()
    for i, own in ipairs{12154, 12155} do
        CutsceneBindGimmick(DARK + i, own)
        place_lamp(DARK + i, false)
    end
    CutsceneCreateGimmick(SHINING, "lamp_1")
    CutsceneCreateGimmick(DARK, "lamp_2")
    light_lamp(false)
end

-- Loads the fog on the lake, centred at this position.
local FOG = 90
function bring_fog(x, z)
    CutsceneLoadEffect(FOG, "event_fog_1")
    CutsceneCharaSetPosition(FOG, x, 2.2, z)
end
function show_fog(is_seen)
    if is_seen then CutsceneEffectPlay(FOG) else CutsceneEffectStop(FOG) end
end

CALM, GLAD = 0, 1
function load_faces(...)
    for _, who in ipairs{...} do
        CutsceneCharaLoadLVEFacial(who, "village_face")
        CutsceneCharaLoadLVEEmotion(who, "village_feeling")
    end
end

function say(who, name, line, feeling)
    CutsceneSetNameplate(name)
    CutsceneShowMessageWindow()
    CutsceneCharaSetLVEEmotion(who, feeling or CALM)
    CutsceneCharaPlayVoice(who, SCRIPT .. "_" .. line)
    CutscenePlayMessage(line)
end

function tell(line) -- shows narration in the middle of the screen, or slightly above
    CutsceneHideMessageWindow()
    CutsceneShowNarrationMessageWindow()
    CutscenePlayNarrationMessage(line)
    CutsceneHideNarrationMessageWindow()
end

function ask(who, ...) -- shows the speaker's face above the choices, and the prompt below them
    face(who, 2.6)
    CutsceneCameraSetOneShotByCharaWithScreenOrientation(0, who, 2.6, -0.6, WIDE)
    CutsceneCameraSetOneShotByCharaWithScreenOrientation(0, who, 2.3, -0.28, UPRIGHT)
    CutsceneHideNameplate() -- the choices would cover most of it
    for _, line in ipairs{...} do CutsceneAddChoice(line) end
    local answer = CutsceneShowChoices() or 0 -- nil while the player skips the cutscene
    face(who, 2)
    return answer
end

-- Starts a cutscene on the given map, wherever the player is. The screen stays black until the script fades in.
function begin(map)
    CutsceneFadeOut(0.3, 0, 0, 0, 255)
    CutsceneWait(0.35)
    CutsceneSetCutsceneMode(DEFAULT)
    CutsceneMapChange(map)
    CutsceneLoadVoicePack(SCRIPT)
end

function finish()
    CutsceneHideMessageWindow()
    CutsceneFadeOut(0.6, 0, 0, 0, 255)
    CutsceneWait(0.7)
end

-- Shows the player alone in the forest during one line of narration. After a battle, the screen stays black until the
-- battle's rewards are no longer displayed.
function pause_in_forest(motion, is_after_fight)
    begin(FOREST)
    if is_after_fight then CutsceneWait(2) end
    CutsceneCreatePlayer(PLAYER)
    put(PLAYER, 2, 1, 200)
    CutsceneWaitLoadingResource()
    CutsceneCharaPlayMotionByGroup(PLAYER, motion)
    place_camera(0.4, 1.9, -3.8, 2, 1.5, 1)
    move_camera(5, 0.7, 1.8, -3.5, 2, 1.5, 1)
    CutsceneFadeIn(0.6)
    CutsceneWait(0.6)
    tell(1)
    finish()
end
