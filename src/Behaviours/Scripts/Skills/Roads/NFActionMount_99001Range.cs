using System.Collections;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>A rain of fire over all three roads. Each strike takes a share of the target's maximum health, by its size.</summary>
[Needs("攻击比率字典", "攻击间隔")]
public sealed class NFActionMount_99001Range : RoadAreaScript
{
    const string Small = "小怪";

    /// <summary>The first of these that a unit has gives its rate.</summary>
    static readonly string[] sizeTags = ["Boss", "大怪", "中怪", Small];

    protected override void Begin() => Run(MainTask());

    protected override bool Tracks(NFUnit other) => other is NFArrow || other is NFServant && !other.tags!.HasTags(sizeTags);

    IEnumerator MainTask()
    {
        yield return null;
        var rates = Need<Dictionary<string, float>>("攻击比率字典")!;
        var atkInterval = Need<float>("攻击间隔");
        while (true)
        {
            foreach (var record in Targets(RoadType.上路, RoadType.中路, RoadType.下路))
                if (record.unit is NFHarmableUnit target) Harm(target, rates[Array.Find(sizeTags, target.tags!.HasTag) ?? Small] * target.maxHp);
            yield return QelWaitTime.Wait(atkInterval);
        }
    }
}
