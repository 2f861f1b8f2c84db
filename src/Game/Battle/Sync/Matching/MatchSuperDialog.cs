using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lies over every screen while a search for an opponent runs.</summary>
public sealed class MatchSuperDialog : QelSingleton<MatchSuperDialog>
{
    /// <summary>The search was cancelled.</summary>
    public static QelEvent? OnCancalPipei;

    /// <summary>How far the strip moves at home to leave the player's money in view.</summary>
    static readonly Vector2 atHome = new(-165, -88);

    Vector2 usual;

    public UiRect strip = null!;
    public Button CancenlBut = null!;
    public Text ScheduledTimeText = null!, CountDownTimeText = null!;

    /// <summary>The buttons for the match screen, and those for all other screens.</summary>
    public SceneObject MatchDisplay = null!, MainDisplay = null!;

    public static bool isMatching => current is not null;

    /// <summary>Seconds since the search began.</summary>
    public int matchTime { get; private set; }

    /// <summary>The expected wait in seconds.</summary>
    [RunTime]
    public int Need_Match_Time
    {
        get;
        set
        {
            field = value;
            ScheduledTimeText.Text = TransTimeSecondIntToString(value);
        }
    }

    public static void CancalPipei() => OnCancalPipei?.Invoke();

    public static string TransTimeSecondIntToString(long seconds) => $"{seconds % 3600 / 60:00}:{seconds % 60:00}";

    public void Open()
    {
        // Beginners stay on the match screen.
        MatchDisplay.Active = ZUserData.instance!.GetMaxWeiWang() > GamePara.MATCH_SUPER_DISPLAY_WEIWANG;
        MainDisplay.Active = false;
        StartRoutine(MatchCountDown());
        MarqueeDialog.GiveWay();
    }

    public void Close()
    {
        Retire();
        Object.Destroy();
        MarqueeDialog.GiveWay();
    }

    public void BackToMain() => Switch(toMatch: false);

    public void BackToMatch() => Switch(toMatch: true);

    public void OnCancenlMatch() => LoadingConfig.CancelMatching(ZUserData.instance!.matchType, cancelled =>
    {
        if (!cancelled)
        {
            CancenlBut.Live()?.Object.Active = false;
            return;
        }
        CancalPipei();
        ZUserData.instance.matchType = GamePara.FIGHT_TYPE_1V1;
        GamePara.EndCampSearch();
        ZSoundTool.PlayMusic(ZSoundTool.S_main2);
        LoadingConfig.StopMatch();
    });

    protected override void OnStart() => usual = strip.AnchoredPosition;

    protected override void OnFrame() => strip.AnchoredPosition = ZWidgetBase.current is MainWidget ? usual + atHome : usual;

    void Switch(bool toMatch)
    {
        MatchDisplay.Active = toMatch;
        MainDisplay.Active = !toMatch;
        ZUITool.instance?.SkipWidget(toMatch ? SystemType.匹配 : SystemType.主界面);
    }

    IEnumerator MatchCountDown()
    {
        for (var second = new WaitSeconds(1); ; matchTime++)
        {
            CountDownTimeText.Text = TransTimeSecondIntToString(matchTime);
            yield return second;
        }
    }
}
