using DOzazuDezuded;
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>
/// Base of the arena's panels. While one shows, it hears of each change in the arena. How it comes and goes stands in the effect tables, in the row of
/// its class.
/// </summary>
public abstract class ArenaObjElement_CheckUpdate : ArenaObjElement
{
    const string ClassColumn = "脚本类型", KeyColumn = "Key";

    ArenaObjActiveByUserType role = null!;

    /// <summary>The arena now, and before the latest change.</summary>
    protected ArenaData? Arena => arenaMatchWidget.arenaData;
    protected ArenaData? Before => arenaMatchWidget.lastArenaData;

    protected bool ChallengerArrived => Arena?.challengerData is not null && Before?.challengerData is null;

    protected bool MasterArrived => Arena?.masterData is not null && Before?.masterData is null;

    /// <summary>The master has gone without a fight.</summary>
    protected bool MasterLeft => Before is { masterData: not null, challengerData: null } && Arena is { masterData: null };

    protected bool ChallengerLost => WasFought && Arena!.masterData?.userId == Before!.masterData!.userId;

    protected bool MasterLost => WasFought && Arena!.masterData?.userId == Before!.challengerData!.userId;

    bool WasFought => arenaMatchWidget.FightHasEnded
        && Before is { masterData: not null, challengerData: not null } && Arena is { masterData: not null, challengerData: null };

    protected static bool IsEntering(UserType now, UserType last) => !now.HasFlag(UserType.未进入) && last.HasFlag(UserType.未进入);

    protected static bool IsLeaving(UserType now, UserType last) => now.HasFlag(UserType.未进入) && !last.HasFlag(UserType.未进入);

    protected override void OnWake()
    {
        role = Object.Get<ArenaObjActiveByUserType>()!;
        role.OnUpdateActive += ArenaObjActiveByUserType_OnUpdataAction_DynamicEffect_Start;
    }

    protected override void OnDestroy()
    {
        role.OnUpdateActive -= ArenaObjActiveByUserType_OnUpdataAction_DynamicEffect_Start;
        arenaMatchWidget.OnUpdateArenaData -= ArenaMatchWidget_OnUpdateArenaData;
    }

    /// <summary>Starts the way in which the panel comes or goes. By itself, one with a row for it stays for a moment when the player leaves.</summary>
    /// <returns>False when that shows or hides the object itself.</returns>
    protected virtual bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        if (active || !IsLeaving(userType, lastType) || Before is null || GetDynamicEffectData(ArenaDynamicEffectType.离开擂台界面, -1, "等待时间") is not [float stay])
            return true;
        HideAfter(stay);
        return false;
    }

    /// <summary>Hears of the arena's changes while the panel shows.</summary>
    protected virtual void ArenaObjActiveByUserType_OnUpdateActive(bool active)
    {
        arenaMatchWidget.OnUpdateArenaData -= ArenaMatchWidget_OnUpdateArenaData;
        if (active) arenaMatchWidget.OnUpdateArenaData += ArenaMatchWidget_OnUpdateArenaData;
    }

    /// <summary>The arena has changed.</summary>
    protected virtual void ArenaMatchWidget_OnUpdateArenaData() { }

    /// <summary>The values of this class's row for a moment; null when the row or one of them is missing.</summary>
    /// <param name="key">Chooses between several rows of the class; below 0 the first one counts.</param>
    protected object[]? GetDynamicEffectData(ArenaDynamicEffectType moment, int key, params ReadOnlySpan<string> columns)
    {
        if (arenaMatchWidget.GetDynamicEffectData(moment)?.TableData is not { } table || !table.Columns.Contains(ClassColumn)) return null;
        if (key >= 0 && !table.Columns.Contains(KeyColumn)) return null;
        var row = table.Rows.FirstOrDefault(
            row => row[ClassColumn].Value is SType type && type.Type == GetType() && (key < 0 || row[KeyColumn].Value is int own && own == key));
        if (row is null) return null;
        var values = new object[columns.Length];
        for (var i = 0; i < columns.Length; i++)
        {
            if (!table.Columns.Contains(columns[i]) || row[columns[i]].Value is not { } value) return null;
            values[i] = value;
        }
        return values;
    }

    /// <summary>Holds the screen's mask while the tween moves.</summary>
    /// <param name="part">Tells two movements of the panel at the same time apart.</param>
    protected Tween Masked(Tween tween, int part = 0)
    {
        var holder = GetHashCode() + part;
        return tween.WhenStarted(() => arenaMatchWidget.SetMaskStatus(true, holder)).WhenOver(() => arenaMatchWidget.SetMaskStatus(false, holder));
    }

    /// <summary>Moves the panel in from an offset to its place.</summary>
    protected Tween MoveIn(UiRect rect, System.Numerics.Vector2 from, float seconds, float delay)
    {
        Object.Active = true;
        rect.AnchoredPosition = from;
        return Masked(rect.Tween(Prop.Anchored, default, seconds).After(delay));
    }

    /// <summary>Lets the panel come up from below when the player enters an arena, and go down when he leaves.</summary>
    /// <returns>False when it moves.</returns>
    protected bool StandStill(UiRect rect, bool active, UserType userType, UserType lastType)
    {
        if (active && IsEntering(userType, lastType)
            && GetDynamicEffectData(ArenaDynamicEffectType.进入擂台界面, -1, "起始进入时间", "进入所花时间", "Y起始偏移") is [float wait, float time, float from])
        {
            MoveIn(rect, rect.AnchoredPosition with { Y = -from }, time, wait);
            return false;
        }
        if (!active && IsLeaving(userType, lastType) && Before is not null
            && GetDynamicEffectData(ArenaDynamicEffectType.离开擂台界面, -1, "等待时间", "动效时间", "Y偏移") is [float pause, float seconds, float to])
        {
            MoveOut(rect, new(0, -to), seconds, pause);
            return false;
        }
        return true;
    }

    /// <summary>Fades the panel in when the player enters an arena, and out when he leaves.</summary>
    /// <param name="entered">Runs once it has faded in.</param>
    /// <returns>False when it fades.</returns>
    protected bool StayVisible(CanvasGroup group, bool active, UserType userType, UserType lastType, Action? entered = null)
    {
        if (active && IsEntering(userType, lastType)
            && GetDynamicEffectData(ArenaDynamicEffectType.进入擂台界面, -1, "起始进入时间", "显隐时间") is [float wait, float time])
        {
            Object.Active = true;
            group.Alpha = 0;
            Masked(group.Tween(Prop.GroupAlpha, 1, time).After(wait)).WhenDone(() => entered?.Invoke());
            return false;
        }
        group.Alpha = 1;
        if (!active && IsLeaving(userType, lastType) && Before is not null
            && GetDynamicEffectData(ArenaDynamicEffectType.离开擂台界面, -1, "等待时间", "显隐时间") is [float pause, float seconds])
        {
            Masked(group.Tween(Prop.GroupAlpha, 0, seconds).After(pause)).WhenDone(Hide);
            return false;
        }
        return true;
    }

    /// <summary>Moves the panel out to an offset, and then hides it.</summary>
    protected Tween MoveOut(UiRect rect, System.Numerics.Vector2 to, float seconds, float delay)
    {
        rect.AnchoredPosition = default;
        return Masked(rect.Tween(Prop.Anchored, to, seconds).After(delay)).WhenDone(Hide);
    }

    /// <summary>Lets the panel stay for a moment before it hides.</summary>
    protected void HideAfter(float seconds, int part = 0) => Masked(Tween.Wait(seconds), part).WhenDone(Hide);

    protected void Hide()
    {
        if (this.IsLive()) Object.Active = false;
    }

    void ArenaObjActiveByUserType_OnUpdataAction_DynamicEffect_Start(bool active, UserType userType, UserType lastType)
    {
        ArenaObjActiveByUserType_OnUpdateActive(active);
        if (ActiveDynamicEffect(active, userType, lastType)) Object.Active = active;
    }
}
