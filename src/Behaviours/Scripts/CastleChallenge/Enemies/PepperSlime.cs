using System.Collections;

namespace Keepfall.Game;

/// <summary>Burns everything in front of it for as long as its breath lasts.</summary>
[Needs("伤害间隔")]
public sealed class PepperSlime : FireBreather
{
    /// <summary>Seconds from the puff to the flames.</summary>
    const float LeadIn = .3f;

    Held<FightEffect> flames;
    QelRoutine? attackTask;

    protected override StartZAttribute? StartZ => new(12, 1);

    protected override void Notice(string name, NFActionTree tree)
    {
        base.Notice(name, tree);
        switch (name)
        {
            case "Attack":
                StopFlames();
                Breathe("fireShow");
                Run(ref attackTask, AttackTask(Road, tree));
                break;
            case "OverAttack":
                attackTask?.Stop();
                StopFlames();
                CloseMouth();
                break;
        }
    }

    /// <param name="road">The one on which the attack began: it burns there even when the slime is moved meanwhile.</param>
    IEnumerator AttackTask(CastleCoreController.RoadType? road, NFActionTree tree)
    {
        yield return QelWaitTime.Wait(LeadIn);
        flames = Breathe("fireHit");
        while (true)
        {
            if (road is { } burning) Burn(burning, Need<float>(tree, "attack"));
            yield return QelWaitTime.Wait(Need<float>(tree, "伤害间隔"));
        }
    }

    void Burn(CastleCoreController.RoadType road, float damage)
    {
        var x = unit.Transform.Position.X;
        var reach = unit.GetDefP(CastleCoreController.SERVANT_Unit_ROUND, 0f) / 2 + unit.GetDefP(CastleCoreController.SERVANT_ATK_INTERVAL, 0f);
        foreach (var found in Roads.SearchRangeUnitAtRoad(x + reach * Ahead.X, x, road, OpposingSide)) Strike(found, damage);
    }

    void StopFlames()
    {
        flames.Value.Live()?.MyStop();
        flames = default;
    }
}
