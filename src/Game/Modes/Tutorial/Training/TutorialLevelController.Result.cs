using System.Collections;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Judges the level, reports a win, and ends the fight once the player has seen the result.</summary>
public sealed partial class TutorialLevelController
{
    /// <summary>Seconds from a win, or from the knock-out that it may be, to the result. The fight goes on meanwhile.</summary>
    const float Breath = 4;

    /// <summary>The first hero who fell.</summary>
    NFRole? dieRole;

    /// <summary>The player has left.</summary>
    bool isExit;

    /// <summary>Null until the level is decided.</summary>
    public bool? Won { get; private set; }

    /// <param name="timeOver">No task goes on: those that only ask to hold out are achieved.</param>
    public void CheckResult(bool timeOver)
    {
        if (isExit || Won is not null) return;
        foreach (var task in taskDatas)
        {
            if (!timeOver || !task.HoldsOut || task.complete is not null) continue;
            task.complete = true;
            task.needUpdate = true;
        }
        var lost = everyTaskFialdOver && Array.Exists(taskDatas, static task => task.complete == false);
        var won = !lost && Array.TrueForAll(taskDatas, static task => task.complete == true);
        if (!won && !lost && !timeOver) return;
        Won = won;
        StartRoutine(ResultProcedureTask(won));
    }

    void OnClickExit() => isExit = true;

    void WatchHeroes()
    {
        foreach (var hero in NFFight.current!.allRoles) hero.OnMyDestroy += Fall;

        void Fall(NFDestroyEvent? e)
        {
            if (dieRole is not null || e?.target?.unit is not NFRole fallen) return;
            dieRole = fallen;
            StartRoutine(CheckDestroyResult());
        }
    }

    /// <summary>The tasks see the fall first.</summary>
    IEnumerator CheckDestroyResult()
    {
        for (var frame = 0; frame < 3; frame++) yield return null;
        CheckResult(timeOver: true);
    }

    IEnumerator ResultProcedureTask(bool won)
    {
        var fight = NFFight.current!;
        var report = won ? new WinReport(fight.tutorialHT!) : null;
        var isKnockOut = dieRole is not null && dieRole.team != fight.currentTeam;
        if (isKnockOut) fight.PlayRoleDie(dieRole!);
        if (isKnockOut || won) yield return new WaitSeconds(Breath);

        GameWidget.instance?.stopTime = true;
        foreach (var hero in fight.allRoles)
        {
            NFFight.Override(hero, on: true, CANTATTACK, CANTSKILL);
            hero.Get<AIMoveStrategy>()?.StopIdleMove();
        }
        foreach (var team in (ReadOnlySpan<NFTeam>)[fight.teamL, fight.teamR])
            if (NoviceGateGun.GunOf(team) is { } gun) NFFight.Override(gun, on: true, STOPLOGIC);
        var screen = TutorialLevelWidget.instance!;
        screen.ShowResult(won, taskDatas);
        while (report is { IsAnswered: false }) yield return null;
        if (report is not null) screen.CreatAward(report.Prizes);
        while (screen.IsLive() && !screen.resultClosed) yield return null;
        // The knock-out has been shown already.
        fight.StandaloneEnd(won ? 1 : 0, -Breath);
    }
}
