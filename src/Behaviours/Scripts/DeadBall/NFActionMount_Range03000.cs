using System.Collections;
using static Keepfall.Game.NFActionMount_03000Control;

namespace Keepfall.Game;

/// <summary>
/// The referee of the ball game: counts goals, resets the field after each, starts the rage phase and ends the match by destroying the loser.
/// Its tree serves a ball, stores who destroyed it as the scorer, and serves the next once that is cleared.
/// </summary>
[Needs(Scorer, Claw, "狂暴时间", Rage)]
public sealed class NFActionMount_Range03000 : UnitScript<NFRangeItem>, IGoalCounter
{
    const string Scorer = "击杀者", Claw = "爪子";
    const int GoalsToWin = 3;

    /// <summary>Seconds from a goal until the heroes return to their places, or until the match ends.</summary>
    const float GoalPause = 4.3f;

    /// <summary>Seconds from the player's own winning goal until the match ends.</summary>
    const float VictoryPause = 2.3f;

    /// <summary>Seconds, and world units a second, in which the heroes return.</summary>
    const float ReturnTime = 3, ReturnSpeed = 10;

    readonly List<Action> thaws = [];
    int leftGoals, rightGoals;
    bool ballInPlay, ballsRage;
    QelRoutine? afterGoal;

    /// <summary>Holds both goals. It turns with the camera, so that the player's own goal is the blue one.</summary>
    public Transform goals = null!;

    /// <summary>Null in other fights.</summary>
    public static NFActionMount_Range03000? current => IGoalCounter.Current as NFActionMount_Range03000;

    public bool IsRaging => Life.Alive && Need<bool>(Rage);

    static NFFight Fight => NFFight.current!;

    static bool DeathMode => GameWidget.instance is { deadModel: true };

    public int GoalsOf(NFTeam? team) => team?.type switch { TeamType.Left => leftGoals, TeamType.Right => rightGoals, _ => 0 };

    public void BallServed(NFActionMount_03000Control ball)
    {
        Interrupt();
        ServeAgain();
        ballInPlay = true;
        if (ballsRage) ball.Enrage(0);
    }

    /// <summary>A ball that no hero has put into a goal is only replaced.</summary>
    public void BallDestroyed(NFUnitInfo? by)
    {
        Interrupt();
        ballInPlay = false;
        if (by is { team: { other: not null } team } && by.type == typeof(NFRole)) CountGoal(team);
        else afterGoal = After(1, ServeAgain);
    }

    protected override void Begin()
    {
        leftGoals = rightGoals = 0;
        ballInPlay = false;
        ballsRage = false;
        goals.LocalAngles = new(0, Fight.currentTeam == Fight.teamR ? 180 : 0, 0);
        Run(MainTask());
        Run(ViolentTask());
    }

    /// <summary>After a lost connection serves and goals come in a burst, so each one cancels what the previous one started.</summary>
    void Interrupt()
    {
        afterGoal?.Stop();
        Thaw();
    }

    IEnumerator MainTask()
    {
        while (GameWidget.instance is null) yield return null;
        // A client that rejoins may have caught up on goals before its screen was there.
        GameWidget.instance.ShowGoals(GoalsOf(Fight.currentTeam), GoalsOf(Fight.currentTeam!.other));
        while (true)
        {
            if (DeathMode && ballInPlay && leftGoals != rightGoals) Defeat(leftGoals < rightGoals ? Fight.teamL : Fight.teamR, byItself: true);
            yield return null;
        }
    }

    IEnumerator ViolentTask()
    {
        const float CountDown = 5, UntilGrowth = 8.5f, GrowTime = .5f;
        yield return QelWaitTime.Wait(Need<float>("狂暴时间"));
        unit.SetP(Rage, true);
        GameWidget.instance?.FightPigShow("狂暴球", CountDown);
        yield return QelWaitTime.Wait(UntilGrowth);
        ballsRage = true;
        NFActionMount_03000Control.current?.Enrage(GrowTime);
    }

    void CountGoal(NFTeam team)
    {
        var isOwn = team == Fight.currentTeam;
        var count = team == Fight.teamL ? ++leftGoals : ++rightGoals;
        GameWidget.instance?.modelBallLife.SetShow(isOwn, Math.Min(count, GoalsToWin) - 1, win: true);
        GameWidget.instance?.deadBallTip?.ShowInfo(isOwn);
        if (DeathMode && Need<NFUnitInfo>(Claw)?.unit.Live() is { } claw) claw.MyDestroySync(NFDestroyEvent.OfItself(claw));
        afterGoal = Run(DeathMode || count >= GoalsToWin ? EndTask(team.other!, isOwn && !DeathMode ? VictoryPause : GoalPause) : ResetTask());
    }

    IEnumerator EndTask(NFTeam loser, float pause)
    {
        yield return QelWaitTime.Wait(pause);
        // Keep polling: this client may have to take over from a silent one.
        while (true)
        {
            Defeat(loser);
            yield return null;
        }
    }

    /// <summary>One client decides for both: with a goal still on its way at the start of the death mode, they would pick different losers.</summary>
    void Defeat(NFTeam loser, bool byItself = false)
    {
        if (!Decides || loser.roles.First?.Value is not { } hero || hero.GetInfo() is not { sendDestroyed: false } record) return;
        NFFightSync.current?.AddDestroySync(byItself ? NFDestroyEvent.OfItself(hero) : EndOf(record));
    }

    IEnumerator ResetTask()
    {
        var heroes = unit.team!.otherRoles.Select(static hero => (Hero: hero, From: hero.Transform.Position.XY())).ToArray();
        foreach (var (hero, _) in heroes) thaws.Add(Override(hero, NFUnit.StatusType.FROZEN, true));
        foreach (var arrow in unit.team.otherArrows) arrow.MyDestroy(EndOf(arrow.GetInfo()));
        foreach (var servant in unit.team.otherServants) DestroyUnit(servant);
        yield return QelWaitTime.Wait(GoalPause);

        foreach (var (hero, _) in heroes) NFActionMount_10062Control.Of(hero)?.Init();
        for (var time = 0f; time < ReturnTime; time += QelFixedUpdateManager.deltaTime)
        {
            foreach (var (hero, from) in heroes)
            {
                var way = hero.team!.rolePosition.XY() - from;
                var at = from + way.Unit() * MathF.Min(way.Length(), time * ReturnSpeed);
                hero.trans?.SetPosition(at.X, at.Y);
            }
            yield return null;
        }
        GameWidget.instance?.fightTopUI.Load();
        Thaw();
        ServeAgain();
    }

    void Thaw()
    {
        foreach (var thaw in thaws) thaw();
        thaws.Clear();
    }

    void ServeAgain() => unit.SetP<NFUnitInfo?>(Scorer, null);

    NFDestroyEvent? EndOf(NFUnitInfo? target) => NFDestroyEvent.Create(NFTag.Create(""), unit.GetInfo(), target, deepClone: true);
}
