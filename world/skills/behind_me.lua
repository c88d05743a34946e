function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.3, SHIELD, 0)
    EachTarget(function(who)
        Show(0.35, "btl_shield", who)
    end)
    SkillPlayScriptTime(1.1)
end
