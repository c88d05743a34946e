-- The opening: the player arrives in Brightmere.
local finn, orla = 3, 4

function CutsceneOnStart()
    begin(VILLAGE)
    CutsceneLoadFieldBGM()
    bring_player(0, -26, 0)
    CutsceneCreatePartner(PARTNER)
    put(PARTNER, 0.9, -26.8, 0)
    bring(finn, FINN, 1.4, 4, 180)
    bring(orla, ORLA, 4.2, 9, -160)
    bring_lamp()
    bring_fog(2, 38)
    load_faces(finn, orla)
    await_all()
    CutscenePlayFieldBGM()

    -- The village, seen from the lake
    place_camera(17, 12, 46, 2, 1, 12)
    move_camera(12, 9, 7, 30, 0, 2, 0)
    CutsceneFadeIn(1.5)
    CutsceneWait(1.5)
    tell(1)
    tell(2)

    -- The player and the partner walk down the road.
    CutsceneCharaWalkTo(PLAYER, 8, 0, 0.5, -11)
    CutsceneCharaWalkTo(PARTNER, 8, 0.9, 0.5, -11.8)
    place_camera(1.1, 1.8, -18, 0, 1.9, -25)
    move_camera(8, 1.1, 1.5, -7, 0, 1.5, -11)
    tell(3)
    CutsceneWait(2)

    -- Finn meets them in the village square.
    put(PLAYER, 0, -2, 0)
    put(PARTNER, 0.9, -2.3, -15)
    for _, who in ipairs{PLAYER, PARTNER} do CutsceneCharaPlayMotionByGroup(who, 10101) end
    CutsceneCharaRunTo(finn, 1.2, 0.5, 0.5, 0.1)
    place_camera(2.9, 1.8, 5, 0.6, 0.8, 0)
    CutsceneWait(1.3)
    put(finn, 0.5, 0.1, 193) -- the end of his run
    face(finn, 1.9)
    say(finn, FINN, 4, GLAD)
    say(finn, FINN, 5, GLAD)
    local answer = ask(finn, 6, 7)
    place_camera(-1.5, 1.5, -3.6, 0.3, 0.75, -0.95)
    if answer == 0 then
        say(finn, FINN, 8, GLAD)
    else
        say(finn, FINN, 9, GLAD)
    end

    -- Orla joins them.
    CutsceneCharaWalkTo(orla, 3, 1.6, 0.5, 3.2)
    place_camera(-1.6, 1.6, -1.4, 2.6, 1.0, 5)
    say(orla, ORLA, 10)
    put(orla, 1.6, 3.2, -156) -- even if she hasn't arrived yet
    face(orla, 1.9)
    say(orla, ORLA, 11, GLAD)

    -- The dark lamp on the pier
    CutsceneHideMessageWindow()
    place_camera(-3, 2.2, 15, 1, 1.2, 22)
    move_camera(7, -1.2, 2.6, 17.5, 0.9, 1.6, 22)
    show_fog(true)
    tell(12)
    finish()
end
