/*
 * Slides a fighter's plate in when the arena screen is entered or its fighter arrives, and out
 * when the screen is left. Wait, duration and offset come from the dynamic effect data, and
 * without all three numbers nothing slides. The plate's `arenaUserType` decides both the side and
 * whose arrival counts.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The plate of one fighter, which slides in from its side.</summary>
public sealed class ArenaUserTotalDynamicEffectPanel : ArenaObjElement_CheckUpdate
{
    public ArenaUserType arenaUserType;

    /// <summary>The side from which the plate comes.</summary>
    int Side => arenaUserType == ArenaUserType.擂主 ? -1 : 1;

    public enum ArenaUserType
    {
        擂主,
        挑战者,
    }

    /// <summary>
    /// Returns false once it has started a slide itself, and true when neither case applies or the
    /// numbers are missing.
    /// </summary>
    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        var rect = Object.Rect;
        // Clears an offset left by an earlier slide; Y is kept.
        rect.AnchoredPosition = rect.AnchoredPosition with { X = 0 };
        if (active && IsEntering(userType, lastType)
            && GetDynamicEffectData(ArenaDynamicEffectType.进入擂台界面, -1, "起始进入时间", "进入所花时间", "X起始偏移") is [float wait, float time, float from])
        {
            // An offset of 600 starts the 擂主 plate at X -600 and the other at 600.
            MoveIn(rect, rect.AnchoredPosition with { X = Side * from }, time, wait);
            return false;
        }
        if (!active && IsLeaving(userType, lastType) && Before is not null
            && GetDynamicEffectData(ArenaDynamicEffectType.离开擂台界面, -1, "等待时间", "动效时间", "X偏移") is [float pause, float seconds, float to])
        {
            MoveOut(rect, new(Side * to, 0), seconds, pause);
            return false;
        }
        return true;
    }

    protected override void ArenaMatchWidget_OnUpdateArenaData()
    {
        // Without this check, one arrival would move both plates.
        if (arenaUserType == ArenaUserType.擂主 ? !MasterArrived : !ChallengerArrived) return;
        var moment = arenaUserType == ArenaUserType.擂主 ? ArenaDynamicEffectType.擂主上擂 : ArenaDynamicEffectType.攻擂者上擂;
        if (GetDynamicEffectData(moment, -1, "等待时间", "动效时间", "X偏移") is not [float wait, float time, float from]) return;
        MoveIn(Object.Rect, Object.Rect.AnchoredPosition with { X = Side * from }, time, wait)
            .WhenStarted(static () => ZSoundTool.PlaySound("Effect_Wordfly新"));
    }
}
