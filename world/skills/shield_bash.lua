function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK, BASH)
    SkillPlaySE(0.28, SHIELD, 0)
    Show(0.28, "btl_shield", YOU)
    Land(0.32, "btl_star")
    SkillCameraPlayShake(0.32, 0.25, 0.08, 3, 0.08, 3, false, true)
    Retreat(0.7)
end
