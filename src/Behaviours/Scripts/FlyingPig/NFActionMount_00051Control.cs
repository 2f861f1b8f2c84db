/*
 * Runs once at each start and rewrites the weight list in place: a style listed in any rank row up
 * to the fight's rank gets 1, any other 0.
 */
namespace Keepfall.Game;

/// <summary>Lets the flying pig's chest draw only the styles that the fight's rank has unlocked.</summary>
[Needs("宝箱预设提组", "宝箱权重组")]
public sealed class NFActionMount_00051Control : UnitScript<NFRangeItem>
{
    /// <summary>Special values of a fight's rank.</summary>
    const int OwnBest = -1, NoPigs = -2;

    protected override void Begin()
    {
        if (Need<List<string>>("宝箱预设提组") is not { } templates || Need<List<float>>("宝箱权重组") is not { } weights) return;
        if (ZUserData.instance is not { fightData: { } fight } player) return;
        if (fight.duanwei == NoPigs)
        {
            for (var i = 0; i < weights.Count; i++) weights[i] = 0;
            return;
        }
        // The lowest score among the fight's users decides. With no score at all, int.MaxValue
        // stands in and no rank row is left out.
        var points = fight.duanwei == OwnBest ? player.GetMaxWeiWang() : fight.users.Values.Min(static user => (int?)user.weiwang) ?? int.MaxValue;
        var rank = GamePara.GetDuanWei(points);
        var styles = GamePara.duanweitb.Where(row => row.Key <= rank).SelectMany(static row => row.Value.GetVal("pigstyle", "").Split('|')).ToHashSet();
        // Lists of unequal length are matched only as far as the shorter one.
        for (var i = 0; i < templates.Count && i < weights.Count; i++) weights[i] = styles.Contains(templates[i]) ? 1 : 0;
    }
}
