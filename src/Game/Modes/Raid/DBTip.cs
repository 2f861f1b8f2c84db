using System.Collections;
using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>The raid's clock at home. It shows from five minutes before the raid until its end, and tells the game when the raid opens and closes.</summary>
public sealed class DBTip : Component
{
    static readonly WaitSeconds second = new(1);
    static readonly TimeSpan soon = TimeSpan.FromMinutes(5);

    /// <summary>Holds the labels.</summary>
    public SceneObject plate = null!;
    public Label timer = null!, tip = null!;

    bool? wasOpen;

    public static bool bossOpen { get; private set; }

    protected override void OnWake()
    {
        plate.Active = false;
        StartRoutine(TimeTask());
    }

    IEnumerator TimeTask()
    {
        while (true)
        {
            if (ZUserData.instance?.userInfo is not null && GamePara.pve_boss_openTimes.Count > 0) SetTipLabel();
            yield return second;
        }
    }

    void SetTipLabel()
    {
        var (now, (start, end)) = (GamePara.GetServerTime(), DBWidget.FollowedHours());
        bossOpen = now >= start && now <= end;
        if (wasOpen is { } was && was != bossOpen)
            EventSystemBase.Instance.DispatchEvent(bossOpen ? SimpleEventSystem.E_PVEBOSS_OPEN : SimpleEventSystem.E_PVEBOSS_CLOSE);
        wasOpen = bossOpen;
        plate.Active = Player.SystemIsUnlock(SystemType.世界Boss) && now < end && start - now <= soon;
        tip.Text = "世界Boss";
        timer.Text = WTool.GetTime((int)((bossOpen ? end : start) - now).TotalSeconds);
    }
}
