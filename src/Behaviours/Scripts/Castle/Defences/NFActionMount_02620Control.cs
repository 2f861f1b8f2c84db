using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>
/// The fog toad. At "迷雾" its side takes less damage in its own half and hides its health bars. The fog runs on the fight,
/// so it lasts its time when the toad is destroyed.
/// </summary>
public sealed class NFActionMount_02620Control : UnitScript<NFServant>
{
    /// <summary>A side's own half begins this far from the middle.</summary>
    const float HalfStart = 3;

    /// <summary>Seconds that the first bank of fog flies, and that each further one flies longer.</summary>
    const float FlightTime = 1, FlightStagger = .3f;

    /// <summary>Seconds between the starts of two banks.</summary>
    const float StartStagger = .1f;

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "迷雾" || unit.team is not { } side || NFFight.current is not { } fight) return;
        var seconds = Need<float>(tree, "持续时间");
        fight.StartQelTask(WaitDes(fight, side, seconds, Need<float>(tree, "减伤比率")));
        foreach (var (i, point) in Points(side.type == fight.currentTeam?.type).Index())
            fight.StartQelTask(CreateStayEffectTask(i, side.type == TeamType.Right ? point with { X = MathF.Abs(point.X) } : point, seconds));
    }

    static bool CheckUnitOutRange(NFUnitInfo record) => NFUnitInfoTools.CheckNoneOrDes(record) || record.teamType switch
    {
        TeamType.Left => record.position.X > -HalfStart,
        TeamType.Right => record.position.X < HalfStart,
        _ => false,
    };

    /// <summary>For the left side. Its owner sees the fog round his castle, the other player all over it.</summary>
    static IEnumerable<Vector3> Points(bool own) =>
        from i in Enumerable.Range(0, 3)
        from j in Enumerable.Range(0, own ? 4 : 3)
        where !own || i == 0 || j is 0 or 3
        select own ? new Vector3(i * 6.46f - 20.19f, j * 8.18f - 12, 0) : new(i * 5.5f - 16.8f, j * 6.1f - 4.4f, 0);

    static IEnumerator WaitDes(NFFight fight, NFTeam side, float seconds, float rate)
    {
        List<NFUnitInfo> covered = [];
        var barless = side.roles.Concat(side.servants).Select(member => member.GetInfo()).OfType<NFUnitInfo>().ToList();
        foreach (var member in side.servants.Concat(side.roles).Concat(side.stages)) AddBuff(member.GetInfo());
        fight.OnCreateUnit += Started;
        ShowBars(false);
        for (var left = seconds; left > 0; left -= QelFixedUpdateManager.deltaTime)
        {
            yield return null;
            for (var i = covered.Count - 1; i >= 0; i--)
                if (CheckUnitOutRange(covered[i])) RemoveBuff(i);
        }
        ShowBars(true);
        fight.OnCreateUnit -= Started;
        while (covered.Count > 0) RemoveBuff(covered.Count - 1);

        void Started(NFUnitInfo record)
        {
            if (record.teamType == side.type && record.unit is NFRole or NFEnemy or NFRangeItem) AddBuff(record);
        }

        void AddBuff(NFUnitInfo? record)
        {
            if (record is null || CheckUnitOutRange(record) || covered.Contains(record)) return;
            covered.Add(record);
            record.unit!.AddPRateDiff(NFUnit.StatusType.GETHARM, rate);
        }

        void RemoveBuff(int index)
        {
            covered[index].unit.Live()?.RemovePRateDiff(NFUnit.StatusType.GETHARM, rate);
            covered.RemoveAt(index);
        }

        void ShowBars(bool shown)
        {
            foreach (var record in barless) (record.unit as NFHarmableUnit)?.showHP = shown;
        }
    }

    IEnumerator CreateStayEffectTask(int index, Vector3 point, float seconds)
    {
        var origin = unit.heart!.Position;
        var lasting = EffectNamed("cycle");
        var puff = Links.Play(EffectNamed("start"), origin).Hold();
        Held<FightEffect>? bank = null;
        for (var time = 0f; time < seconds; time += QelFixedUpdateManager.deltaTime)
        {
            var rest = 1 - MathF.Min(1, time / (FlightTime + FlightStagger * index));
            var at = Vector3.Lerp(point, origin, rest * rest);
            if (time >= StartStagger * index) bank ??= Links.Play(lasting, at).Hold();
            puff.Value?.Transform.Position = at;
            bank?.Value?.Transform.Position = at;
            yield return null;
        }
        bank?.Value?.MyStop();
    }
}
