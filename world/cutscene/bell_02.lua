-- The player rings the bell stone in the forest, and another bell responds from the cave.
local glow, ring, answer = 3, 4, 5
local bell = 3015 -- the ID of its sound

local function load_light(which, name, x, y, z)
    CutsceneLoadEffect(which, name)
    CutsceneCharaSetPosition(which, x, y, z)
end

function CutsceneOnStart()
    begin(FOREST)
    bring_player(14.05, -18.3, 75)
    load_light(glow, "event_bell_1", 14.2, 2.25, -17.9)
    load_light(ring, "field_job_1", 14.3, 1.8, -18)
    load_light(answer, "event_bell_1", 0, 1.5, -31.7)
    CutsceneLoadSE(bell)
    await_all()
    CutsceneCharaPlayMotionByGroup(PLAYER, 10122) -- holds out both hands
    place_camera(11.3, 2.2, -16.6, 14.2, 1.6, -18.1)
    move_camera(7, 11.7, 2.1, -16.8, 14.2, 1.65, -18.1)
    CutsceneFadeIn(0.6)
    CutsceneWait(1.2)
    CutscenePlaySE(bell)
    CutsceneEffectPlay(glow)
    CutsceneEffectPlay(ring)
    CutsceneWait(0.8)
    tell(1)

    -- The entrance of the cave
    CutsceneFadeOut(0.4, 0, 0, 0, 255)
    CutsceneWait(0.5)
    place_camera(-1.2, 2.2, -22, 0, 0.9, -32)
    move_camera(8, -0.6, 2, -25, 0, 0.9, -32)
    CutsceneFadeIn(0.6)
    CutsceneWait(1)
    CutscenePlaySE(bell)
    CutsceneEffectPlay(answer)
    CutsceneWait(0.6)
    tell(2)
    finish()
end
