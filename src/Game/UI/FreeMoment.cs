using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A routine that opens something by itself waits for this first: <c>yield return new FreeMoment(ByItself.NextChest);</c>. It ends when nothing else is
/// open, searched, loading or fought, so that nothing covers anything.
/// </summary>
public sealed class FreeMoment(ByItself what) : IWait
{
    /// <summary>The tag of dialogs over which nothing opens, and of those that only calls may cover.</summary>
    public const string Show = "Show", Menu = "Menu";

    /// <summary>Seconds for which nothing may be in the way, and for each row of the table above it.</summary>
    const double Calm = .2, Turn = .02;

    static readonly Dictionary<ByItself, Rule> rules = new()
    {
        [ByItself.NextPrize] = new(Haste.Step),
        [ByItself.NextChest] = new(Haste.Step),
        [ByItself.Unlock] = new(Haste.Step, nameof(MainWidget), nameof(NewPveWidget)),
        [ByItself.Story] = new(Haste.Step, nameof(NewPveWidget)),
        [ByItself.Update] = new(Haste.Call),
        [ByItself.RealName] = new(Haste.Call),
        [ByItself.GuildLeft] = new(Haste.Call),
        [ByItself.GuildJoined] = new(Haste.Call),
        [ByItself.Invitation] = new(Haste.Call),
        [ByItself.RaidInvitation] = new(Haste.Call),
        [ByItself.RaidRoomClosed] = new(Haste.Call, nameof(DBWidget)),
        [ByItself.ArenaClosed] = new(Haste.Call, nameof(ArenaMatchWidget)),
        [ByItself.Guide] = new(Haste.Call),
        [ByItself.SeasonEnd] = new(Haste.News, nameof(MainWidget), nameof(NewRankWidget)),
        [ByItself.SeasonStart] = new(Haste.News, nameof(NewRankWidget)),
        [ByItself.PassPrizes] = new(Haste.News, nameof(MissionWidget)),
        [ByItself.PassNews] = new(Haste.News, nameof(MissionWidget)),
        [ByItself.RankNews] = new(Haste.News, nameof(MainWidget), nameof(NewRankWidget)),
        [ByItself.TierPack] = new(Haste.News, nameof(NewRankWidget)),
        [ByItself.Challenge] = new(Haste.News, nameof(MainWidget)),
        [ByItself.ArenaInvitation] = new(Haste.News, nameof(MainWidget)),
        [ByItself.IdleChest] = new(Haste.News, nameof(MainWidget)),
        [ByItself.Notices] = new(Haste.News, nameof(MainWidget)),
        [ByItself.LevelPack] = new(Haste.News, nameof(MainWidget)),
        [ByItself.TriggeredPack] = new(Haste.News, nameof(MainWidget), nameof(NewPveWidget)),
        [ByItself.Share] = new(Haste.News, nameof(MainWidget)),
        [ByItself.Rating] = new(Haste.News, nameof(MainWidget)),
        [ByItself.Festival] = new(Haste.News, nameof(MainWidget)),
        [ByItself.MapEvent] = new(Haste.News, nameof(NewPveWidget)),
        [ByItself.FirstCharge] = new(Haste.News, nameof(NewPveWidget)),
        [ByItself.Toast] = new(Haste.News),
        [ByItself.Renewal] = new(Haste.Call),
    };

    double since = double.NaN;

    enum Haste
    {
        /// <summary>Can wait until the player has left all menus.</summary>
        News,

        /// <summary>Somebody waits for the player.</summary>
        Call,

        /// <summary>The next piece of what the player has begun. The screen on which it opens may itself be waiting for it.</summary>
        Step,
    }

    public bool KeepWaiting
    {
        get
        {
            var now = Time.ExactUnscaled;
            if (double.IsNaN(since) || !IsNow(what)) since = now;
            return now - since < Calm + Turn * (int)what;
        }
    }

    /// <summary>Opens something at the next free moment, unless <paramref name="owner"/> is gone by then.</summary>
    public static void Await(Component owner, ByItself what, Action open)
    {
        owner.StartRoutine(Wait());

        IEnumerator Wait()
        {
            yield return new FreeMoment(what);
            open();
        }
    }

    /// <summary>Whether it may open now.</summary>
    public static bool IsNow(ByItself what)
    {
        var (haste, screens) = rules[what];
        var isFight = NFFight.current is not null;
        if (isFight && what != ByItself.Guide || !isFight && LoadingWidget.LEVEL_NAME != LoadingWidget.HomeScene) return false;
        if (LoadingConfig.IsRunning || LoadingWidget.instance is not null || MatchLoadingWgt.instance is not null) return false;
        var screen = ZWidgetBase.current;
        if (screens.Length > 0 && !screens.Contains(screen?.GetType().Name)) return false;
        var showsPrizes = ZUITool.instance!.havePrizeTipTask > 0;
        // Prizes would fly over what a story tells.
        if (haste == Haste.Step) return !(what == ByItself.Story && showsPrizes) && !IsOpen(static dialog => dialog.Tag == Show);
        // A prize that was interrupted by a fight comes after it.
        if (screen is { IsBusy: true } || Novice.instance is { IsBusy: true } || !isFight && showsPrizes) return false;
        // News would take away the finger that shows a beginner the way to his next duel.
        if (haste == Haste.News && Novice.instance is { Waiting.Target: not null }) return false;
        return haste == Haste.Call ? !IsOpen(static dialog => dialog.Tag is not (Menu or ZUITool.Unnoticed)) : ZUITool.instance!.IsAllSCanvasHidden();
    }

    static bool IsOpen(Func<SceneObject, bool> counts)
    {
        foreach (var dialog in ZUITool.instance!.SCanvas.Object.Children)
            if (dialog.Active && counts(dialog)) return true;
        return false;
    }

    /// <param name="Screens">Where it may open; empty for all screens outside fights.</param>
    sealed record Rule(Haste Haste, params string[] Screens);
}
