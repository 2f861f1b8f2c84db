namespace Keepfall.Game;

/// <summary>Counts what a task of a training level is about, until a hero falls. Its subscriptions to a unit also end with that unit.</summary>
public sealed class TaskWatch
{
    readonly LifeScope life = LifeScope.Begun();
    int shown;

    public TaskWatch(TutorialLevelController.TaskData task, NFRole own, NFRole enemy)
    {
        (Task, Own, Enemy) = (task, own, enemy);
        foreach (var hero in (NFRole[])[own, enemy]) OnDestroyed(hero, _ => life.End());
        task.kind!.Watch(this);
        shown = WholeCount;
        // How much there is to lose can't be read from the row.
        task.needUpdate = task.HoldsOut;
    }

    public TutorialLevelController.TaskData Task { get; }

    /// <summary>The player's hero.</summary>
    public NFRole Own { get; }

    public NFRole Enemy { get; }

    public float Count { get; set; }

    /// <summary>Null while the task is open.</summary>
    public bool? Outcome { get; private set; }

    /// <summary>The outcome ends the level.</summary>
    public bool DecidesLevel { get; private set; }

    /// <summary>Runs before each look at the count.</summary>
    public Action? EachFrame { get; set; }

    int WholeCount => (int)MathF.Round(Count);

    public static int SkillOf(NFUnitInfo? unit) =>
        unit?.templateId is { } template ? GamePara.GetNFConfig(NFAssetType.Unit, template, canNull: true).GetVal("depend", 0) : 0;

    public void Decide(bool achieved, bool decidesLevel = false)
    {
        Outcome ??= achieved;
        DecidesLevel |= decidesLevel;
    }

    /// <summary>Called once a frame while the task is open.</summary>
    public void Look()
    {
        EachFrame?.Invoke();
        var (kind, count) = (Task.kind!, WholeCount);
        if (kind.Goal != TaskGoal.Own)
        {
            var target = Task.Number(kind.Target);
            Task.currentDatas[kind.Target] = kind.Goal == TaskGoal.Keep ? Math.Max(count, 0) : Math.Min(count, target);
            if (kind.Goal == TaskGoal.Keep ? count < target : count >= target) Decide(kind.Goal == TaskGoal.Reach);
        }
        if (count != shown || Outcome is not null) Task.needUpdate = true;
        shown = count;
    }

    /// <summary>Whether the unit belongs to the skill that the task is about. Skill 0 is any.</summary>
    public bool IsOfSkill(NFUnitInfo unit)
    {
        var skill = Task.Number(0);
        return skill == 0 || SkillOf(unit) == skill;
    }

    /// <summary>A bit of the row's third number, which chooses what is watched. Without that number all is.</summary>
    public bool Watches(int bit) => Task.taskDatas.Length < 3 || (Task.Number(2) & bit) != 0;

    /// <summary>The unit that the hero, or whatever he has made, has just created.</summary>
    public void OnCreated(NFRole hero, Action<NFUnitInfo, NFUnit> handler)
    {
        var record = hero.GetInfo()!;
        While(hero, () => record.OnBaseCreateUnit += Created, () => record.OnBaseCreateUnit -= Created);

        void Created(NFCreateUnitEvent creation)
        {
            if (creation.createUnit is { unit: { } unit } made && unit.IsLive()) handler(made, unit);
        }
    }

    public void OnDestroyed(NFUnit unit, Action<NFDestroyEvent> handler)
    {
        While(unit, () => unit.OnMyDestroy += Destroyed, () => unit.OnMyDestroy -= Destroyed);

        void Destroyed(NFDestroyEvent? e)
        {
            if (e is not null) handler(e);
        }
    }

    /// <summary>A hit by another side.</summary>
    public void OnHit(NFHarmableUnit unit, Action<NFHarmEvent> handler)
    {
        While(unit, () => unit.OnHarm += Harmed, () => unit.OnHarm -= Harmed);

        void Harmed(NFHarmEvent hit)
        {
            if (hit.from is { } from && from.teamType != unit.team!.type) handler(hit);
        }
    }

    public void OnNotice(NFUnit unit, string notice, Action handler)
    {
        While(unit, () => unit.OnNoticeEvent += Noticed, () => unit.OnNoticeEvent -= Noticed);

        void Noticed(string name, NFActionTree tree)
        {
            if (name == notice) handler();
        }
    }

    /// <summary>A shot or servant that changes sides starts anew, so this doesn't end with the unit.</summary>
    public void OnSideChanged(NFUnitInfo unit, Action handler)
    {
        unit.OnChangeTeamType += Changed;
        life.Current.OnEnd(() => unit.OnChangeTeamType -= Changed);

        void Changed(NFUnitInfo _) => handler();
    }

    public void While(NFUnit unit, Action subscribe, Action unsubscribe)
    {
        if (!life.Alive || !unit.Life.Alive) return;
        subscribe();
        life.Current.OnEitherEnd(unit.Life, unsubscribe);
    }
}
