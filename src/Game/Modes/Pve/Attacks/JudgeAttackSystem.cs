namespace Keepfall.Game;

/// <summary>Begins the monsters' far attacks and skills, and repeats each until its stop condition is met.</summary>
public sealed class JudgeAttackSystem : TSSystem<JudgeAttackComponent>
{
    protected override void Update(JudgeAttackComponent judge)
    {
        if (judge.GetEntityComponent<HpComponent>() is not { } monster) return;
        var dizzy = judge.GetEntityComponent<BuffComponent>()?.IsDizzy == true;
        foreach (var entry in judge.Entries)
        {
            entry.Stop?.CountTime();
            JudgeAttackComponent.EndIfMet(entry);
            if (judge.Started.Contains(entry) || !entry.Start.IsReady()) continue;
            if (!entry.CanAttack && !entry.Start.Holds(monster, dizzy, entry)) continue;
            entry.CanAttack = true;
            judge.Started.Add(entry);
        }
    }
}
