using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// Plays a stage: its enemies, steps, titles and moves, until it is won or can't be won any more. It is on the object of the stage's
/// <see cref="PVEJudgeSetting"/>, and runs with the exploration's world.
/// </summary>
public sealed partial class PveStage : Component
{
    const int LevelsOfChapter = 100, Chapters = 3;

    readonly List<StageSource> sources = [];
    PVEJudgeSetting rules = null!;
    PveWorld world = null!;
    StageEnemies enemies = null!;
    QelRoutine? run;

    /// <summary>The present step, and the seconds since it and the first have begun.</summary>
    int step;
    float stepSeconds, seconds;

    /// <summary>The stage that is being played.</summary>
    public static PveStage? Current => World.Find<PveStage>() is { IsPlaying: true } stage ? stage : null;

    [RunTime] public bool IsPlaying { get; private set; }

    int Difficulty => Math.Clamp((NewPveManager.levelId.GetStrVal(0) / LevelsOfChapter - 1) / Chapters, 0, 2);

    public void Play(PveWorld world, NewPveData level)
    {
        this.world = world;
        rules = Get<PVEJudgeSetting>()!;
        enemies = new(world, rules, level, Difficulty);
        sources.Clear();
        foreach (var setting in Object.FindAllBelow<PVEEnemySetting>()) sources.Add(new(setting, enemies));
        IsPlaying = true;
        // So that the level isn't won between two enemies.
        world.EndTasks.createMonsterNumber++;
        CountDamage();
        foreach (var hero in NFFight.current!.teamL.roles) hero.AddPRateAdd(NFUnit.StatusType.MARGESPEED, enemies.FactorOf(rules.skillMargeSpeeds) - 1);
        run = NFFight.current!.StartQelTask(Run());
    }

    public void Stop()
    {
        IsPlaying = false;
        run?.Stop();
        scenery?.StopRoutine();
        LeaveMount();
    }

    /// <summary>The factor of what a unit's hits do.</summary>
    public float DamageRateOf(NFUnit attacker) => enemies.DamageRateOf(attacker);

    IEnumerator Run()
    {
        yield return QelWaitTime.Wait(rules.startRunTime);
        foreach (var area in rules.areas) Bring(area);
        seconds = 0;
        for (step = 0; ; step++)
        {
            Begin();
            while (step >= rules.judgeSteps.Length || !HasEnded(rules.judgeSteps[step]))
            {
                yield return null;
                seconds += QelFixedUpdateManager.deltaTime;
                stepSeconds += QelFixedUpdateManager.deltaTime;
                if (!Rests) Update();
                Recount();
                if (!IsWon() && !IsLost()) continue;
                End(IsWon());
                yield break;
            }
        }
    }

    void Begin()
    {
        stepSeconds = 0;
        foreach (var enemy in enemies.Living.ToArray()) enemy.StepUp(step);
        if (rules.stepTitleShows.ElementAtOrDefault(step) is { } title) Announce(title);
        if (rules.pveStepMoves.ElementAtOrDefault(step) is { } move) NFFight.current!.StartQelTask(Nested.Steps(Begin(move)));
    }

    void Update()
    {
        foreach (var source in sources) source.Update(step, QelFixedUpdateManager.deltaTime * enemies.FactorOf(rules.recoverEnemySpeeds));
    }

    void Bring(StageArea area)
    {
        if (Difficulty + 1 < area.difficulty) return;
        var team = area.side == TeamType.Left ? NFFight.current!.teamL : NFFight.current!.teamR;
        StageUnits.Create(area.templateId, area.at.WithZ(), team, CreateUnitParam.Create(1, 1, -1, 1, ""));
    }

    void End(bool won)
    {
        IsPlaying = false;
        if (won)
        {
            world.EndTasks.createMonsterNumber--;
            StageEnemies.Dismiss();
        }
        else world.EndTasks.endTaskCallBack?.Invoke();
    }
}
