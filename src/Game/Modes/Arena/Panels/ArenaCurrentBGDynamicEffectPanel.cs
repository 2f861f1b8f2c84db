using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The backdrop of an arena, which comes down from above. There is one for the time of a fight, and one for the time between.</summary>
public sealed class ArenaCurrentBGDynamicEffectPanel : ArenaObjElement_CheckUpdate
{
    /// <summary>It shows when a challenger has come; else it gives way to that one.</summary>
    public bool start;

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType) =>
        active ? !Comes(userType, lastType) : !Goes(userType, lastType);

    bool Comes(UserType now, UserType last)
    {
        if (IsEntering(now, last) && Arena is not null)
            return ComeDown(GetDynamicEffectData(ArenaDynamicEffectType.进入擂台界面, -1, "起始进入时间", "进入所花时间", "Y起始偏移", "TweenEase"), audible: false);
        return start && ChallengerArrived
            && ComeDown(GetDynamicEffectData(ArenaDynamicEffectType.攻擂者上擂, 0, "等待时间", "动效时间", "Y偏移", "TweenEase"), audible: true);
    }

    bool Goes(UserType now, UserType last)
    {
        if (IsLeaving(now, last) && Before is not null && GoUp(ArenaDynamicEffectType.离开擂台界面, audible: false)) return true;
        if (!start && ChallengerArrived)
        {
            if (GetDynamicEffectData(ArenaDynamicEffectType.攻擂者上擂, 1, "等待时间") is not [float wait]) return false;
            // The other backdrop comes down in front of it meanwhile.
            HideAfter(wait, part: 1);
            return true;
        }
        return start && (MasterLost && GoUp(ArenaDynamicEffectType.擂主战败, audible: true) || ChallengerLost && GoUp(ArenaDynamicEffectType.攻擂者战败, audible: true));
    }

    bool ComeDown(object[]? settings, bool audible)
    {
        if (settings is not [float wait, float time, float from, ArenaTweenType curve]) return false;
        MoveIn(Object.Rect, Object.Rect.AnchoredPosition with { Y = from }, time, wait).With(curve.Ease).WhenStarted(() => Sound(audible));
        return true;
    }

    bool GoUp(ArenaDynamicEffectType moment, bool audible)
    {
        if (GetDynamicEffectData(moment, -1, "等待时间", "动效时间", "Y偏移", "TweenEase") is not [float wait, float time, float to, ArenaTweenType curve]) return false;
        MoveOut(Object.Rect, new(0, to), time, wait).With(curve.Ease).WhenStarted(() => Sound(audible));
        return true;
    }

    static void Sound(bool audible)
    {
        if (audible) ZSoundTool.PlaySound("Effect_Wordfly");
    }
}
