using System.Collections;
using System.Numerics;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Driving;

/// <summary>Steps that use the game's own screens and services.</summary>
sealed partial class GameHost
{
    /// <summary>The buttons that a player meets between the launch and home. Each is clicked whenever it can be reached.</summary>
    static readonly Target[] WayHome =
    [
        Target.Parse("NoticeDialog/btn_close"),
        Target.Parse("ZGameDialog/\"下载\""),
        Target.Parse("MyXieYiDialog/agree"),
        Target.Parse("LoginWidget/UTestBtn"),
        Target.Parse("Question/refuse"),
        Target.Parse("isOnclickAgree/offMark"),
        Target.Parse("LoginWidget/enterBtn"),
        // To a fight that still goes on.
        Target.Parse("ZGameDialog/\"不了\""),
    ];

    /// <summary>Buttons that leave a screen where Esc doesn't, because it answers every question with no, even "leave?".</summary>
    static readonly Target[] WaysOut =
    [
        Target.Parse("ZGameDialog/confirmBut"), Target.Parse("SecondRightDialog/btn_yes"), Target.Parse("concelMatchBtn"),
        Target.Parse("CastleCoreWidget/exitButton"),
        Target.Parse("skipQuestion/skipBtn"), Target.Parse("CheckBuyNumPanel/rightBtn"), Target.Parse("CheckBuyNumPanel/comfirmBtn"),
    ];

    static readonly Target Home = Target.Parse("MainWidget"), DuelButton = Target.Parse("MainWidget/fightBut");

    /// <summary>It covers only the other half of home.</summary>
    static readonly Target Chat = Target.Parse("WorldChatPanel/drawer");

    /// <summary>To the last bare call, as JSON.</summary>
    string answer = "";

    static bool IsLoading =>
        Background.IsBusy || VServer.current is { manager.AwaitsReply: true } || ZUserData.instance is { loadDataTask2Complete: false };

    /// <summary>Clicks its way from the launch through the login to the home screen.</summary>
    public async Task EnterHome()
    {
        await EnterUntil(Home);
        // Screens wait for the data that loads behind the home screen; a command that starts a fight directly doesn't.
        await Until(static () => ZUserData.instance is { loadDataTask2Complete: true }, "the player's data");
    }

    /// <summary>Clicks its way from the launch until the goal is on the screen.</summary>
    public async Task EnterUntil(Target goal)
    {
        const double Limit = 60;
        for (var end = Time.UnscaledNow + Limit; !goal.IsShown(new Sight()); await Wait(.2))
        {
            if (Time.UnscaledNow > end) throw new StepFailedException($"{goal} didn't come within {Limit} s");
            if (FirstInReach(WayHome, new Sight()) is { } point) await Hand.Click(point);
        }
    }

    /// <summary>Closes screens and pop-ups as a player would, until the home screen has been free for a moment.</summary>
    public async Task GoBack()
    {
        // A duel can't be left, so the limit is longer than one.
        const double Limit = 300;
        // Seconds for which home must be free, and after which buttons are tried where Esc alone didn't help.
        const double Quiet = 1.5, EscapeOnly = 10;
        var start = Time.UnscaledNow;
        var waysOut = WaysOut;
        for (var covered = start; Time.UnscaledNow - covered < Quiet; await Wait(.3))
        {
            var sight = new Sight();
            if (DuelButton.Reach(sight) is not null && !Chat.IsShown(sight))
            {
                // What opens by itself may wait for it, and on a busy machine an answer or a picture takes long.
                if (IsLoading) covered = Time.UnscaledNow;
                continue;
            }
            var spent = Time.UnscaledNow - start;
            if (spent > Limit) throw new StepFailedException($"no way led home within {Limit} s: {DuelButton.WhyNot(sight)}");
            // In turn, since some lead on only after others.
            if (spent > EscapeOnly) waysOut = [.. waysOut[1..], waysOut[0]];
            if (FirstInReach(spent > EscapeOnly ? [.. WayHome, .. waysOut] : WayHome, sight) is { } point) await Hand.Click(point);
            else await Hand.Press([Key.Escape]);
            covered = Time.UnscaledNow;
        }
    }

    /// <summary>Where to press to say yes to "leave?"; null when nothing asks.</summary>
    public static Vector2? WayOut() => FirstInReach(WaysOut, new Sight());

    static Vector2? FirstInReach(Target[] targets, Sight sight) => targets.Select(target => target.Reach(sight)).FirstOrDefault(point => point is not null);

    public async Task LogOut()
    {
        ZUserData.instance!.BackToLoginWidget();
        await Until(static () => Scenes.Active == LoadingWidget.LoginScene, "the login");
    }

    public async Task Practice()
    {
        LoadingConfig.TrainingGround(GamePara.FIGHT_TYPE_SINGLE, startFight: true);
        await Frame;
    }

    public async Task DeadBall()
    {
        new DeadballLogic().StartFight();
        await Frame;
    }

    public async Task Watch(int playerId)
    {
        var refusal = ZUITool.instance!.WatchFight(playerId);
        await Until(() => refusal.complate || NFFight.current is { isStarted: true }, "the watched duel");
        if (refusal.complate) throw new StepFailedException($"{refusal.data}");
    }

    public async Task Invite(int playerId)
    {
        string? refusal = null;
        var answered = false;
        ZUserData.InviteSomeBodyToFight((code, answer) => (answered, refusal) = (true, code == 0 ? null : $"{answer}"), playerId, type: 0);
        await Until(() => answered, "the answer");
        if (refusal is not null) throw new StepFailedException(refusal);
        ZUITool.instance!.OpenMyInviteDialog(playerId);
    }

    /// <summary>Hands the player's side of the running fight to the computer.</summary>
    public async Task Autoplay()
    {
        await UntilFighting();
        // Answers of the servers decide in which frame this line comes. A full second of the fight is the same for equal seeds.
        var joined = false;
        FrameSync.current?.OnSyncFrameUpdate += Join;
        // A guide may have stopped the fight.
        if (!await Within(2, () => joined)) Join();

        void Join(Hashtable? second = null)
        {
            FrameSync.current?.OnSyncFrameUpdate -= Join;
            joined = true;
            if (NFController.current?.role.Live() is { } hero) NFActionMount_DefaultRoleAI.TakeOver(hero, AILevelOfDifficulty.MaxLevel);
        }
    }

    /// <summary>Strikes one side down until the fight is over, for scripts that go on with what a win or a defeat brings.</summary>
    public async Task EndFight(bool won)
    {
        // Some opponents come only after others.
        const double Pause = .5, Limit = 120;
        await UntilFighting();
        await Until(static () => NFFight.current is { isStartShowOver: true, startCloseMask: true }, "the end of the entrance show");
        var (fight, hero) = (NFFight.current!, NFController.current!.role!);
        var losers = won ? hero.team!.other : hero.team;
        for (var end = Time.ExactUnscaled + Limit; !fight.fightEnd; await Wait(Pause))
        {
            if (Time.ExactUnscaled > end) throw new StepFailedException($"the fight went on for {Limit} s");
            foreach (var unit in NFUnit.AllRecords.Select(static record => record.unit).OfType<NFActionUnit>().ToArray())
                if (unit.Active && unit.team == losers) unit.Harm(NFHarmEvent.Create(1, 1, null, 10 * unit.maxHp, hero, unit));
        }
    }

    Task UntilFighting() =>
        Until(static () => NFFight.current is { isStarted: true, fightEnd: false } && NFController.current?.role.Live() is not null, "a running fight");

    public Task ExpectAnswer(string text) =>
        answer.Contains(text, StringComparison.Ordinal) ? Task.CompletedTask : throw new StepFailedException("the answer was " + answer);

    /// <param name="words">The method and its arguments; numbers are whole ones.</param>
    public async Task Call(string[] words)
    {
        var arguments = words.Skip(1).Select(static object? (string word) => word switch
        {
            ['{', ..] => HashtableTool.JsonToHashtable(word),
            _ when int.TryParse(word, out var number) => number,
            _ => word.Trim('"'),
        });
        var call = ZServer.instance?.InvokWithoutMask(words[0], [.. arguments]) ?? throw new StepFailedException("it needs a login");
        await Until(() => call.complate, "the answer");
        answer = HashtableTool.ToCompactJson(call.data);
        if (call.code != 0) throw new StepFailedException($"{call.data}");
    }

    /// <summary>What the servers' clock shows. Before the login only those of this program tell.</summary>
    public DateTime ServerTime => Peers?.Server.Clock.GetLocalNow().DateTime ?? GamePara.GetServerTime();

    /// <summary>Moves the servers' clock forward, and lets the client learn the new time.</summary>
    public async Task Skip(TimeSpan time)
    {
        if (Peers is not null) Peers.Server.Skip(time);
        else await Call(["SkipTime", $"{(int)time.TotalSeconds}"]);
        if (VServer.current is not { manager.closed: false } hub) return;
        hub.StartHeart();
        await Until(() => !hub.manager.AwaitsReply, "the heartbeat's answer");
        await Frame;
    }
}
