-- The lamp shines again, and Tobin comes home.
local orla, finn, tobin, boat = 3, 4, 5, 6

function CutsceneOnStart()
    begin(VILLAGE)
    bring_player(1.6, 18.6, 10)
    bring(orla, ORLA, 2.6, 19, -10)
    bring(finn, FINN, 2.2, 13, 0)
    bring(tobin, TOBIN, 2.6, 22.4, 180)
    bring_lamp()
    CutsceneCreateGimmick(boat, "boat_1")
    CutsceneCharaSetGroundCollisionEnabled(boat, false)
    CutsceneCharaSetPosition(boat, 3.4, -20, 24.3) -- not yet there
    CutsceneCharaSetRotation(boat, 0, 70, 0)
    load_faces(orla, finn, tobin)
    await_all()
    CutsceneCharaSetVisible(tobin, false)

    place_camera(3.9, 1.9, 15.2, 1.7, 0.4, 20.5)
    move_camera(8, 3.4, 1.8, 16, 1.5, 0.4, 20.8)
    CutsceneFadeOutFor3D(0, 150, 165, 190, 110) -- the fog
    CutsceneFadeIn(1)
    CutsceneWait(1)
    say(orla, ORLA, 1)
    light_lamp(true)
    tell(2)

    CutsceneFadeOut(0.6, 0, 0, 0, 255)
    CutsceneWait(0.7)
    CutsceneFadeInFor3D(0) -- it has gone
    CutsceneCharaSetVisible(tobin, true)
    CutsceneCharaSetPosition(boat, 3.4, -0.3, 24.3)
    put(orla, 2.25, 19, -10) -- out of his way
    put(finn, 3.3, 13, 0)
    CutsceneCharaRunTo(finn, 2.4, 2.5, 0.5, 21)
    place_camera(3.8, 2.2, 14.5, 2.1, 0.9, 21)
    CutsceneFadeIn(0.6)
    CutsceneWait(2.5)
    say(finn, FINN, 3, GLAD)
    put(finn, 1.85, 22.3, 125) -- in his father's arms, nearly
    face(tobin, 2)
    say(tobin, TOBIN, 4, GLAD)
    face(orla, 2)
    say(orla, ORLA, 5, GLAD)
    CutsceneHideMessageWindow()
    place_camera(9, 6, 30, 1.5, 1, 19)
    move_camera(6, 14, 9, 38, 0, 1, 14)
    CutsceneShowQuestTitle(1001, 1)
    finish()
end
