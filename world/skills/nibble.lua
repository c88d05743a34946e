function SkillOnStart()
    Approach()
end

function SkillOnArriveAll()
    Aside()
    Play(0, ATTACK, BASH)
    SkillPlaySE(0.35, BITE, 0)
    Land(0.42, "btl_burst_earth")
    SkillCameraPlayShake(0.42, 0.2, 0.06, 3, 0.06, 3, false, true)
    Retreat(0.8)
end
