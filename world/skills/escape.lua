function SkillOnStart()
    Show(0.2, "btl_dust", ME, ROOT)
end

function SkillOnArriveAll()
    SkillPlaySE(0, WIND, 0)
    EachTarget(function(who)
        Show(0, "btl_dust", who, ROOT)
        SkillCharacterMoveZAxisDirection(0.1, who, 0.7, 180, 5, 4)
    end)
    SkillPlayScriptTime(0.8)
end
