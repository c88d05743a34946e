function SkillOnArriveAll()
    Play(0, ATTACK, CHEER)
    SkillPlaySE(0.3, CHEERS, 0)
    EachTarget(function(who)
        Show(0.4, "btl_cheer", who, ROOT)
        SkillPlayDamage(0.5, who)
    end)
    SkillPlayScriptTime(1.1)
end
