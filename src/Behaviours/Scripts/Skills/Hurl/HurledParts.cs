using System.Collections;
using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Castle parts that spin across the field together. Hitting a target costs a part health.</summary>
/// <param name="shieldRate">Damage to a shield for each point of health.</param>
/// <param name="roleRate">The same for a hero.</param>
public sealed class HurledParts(NFTeam team, List<NFUnitInfo> list, float shieldRate, float roleRate)
{
    /// <summary>The name of what holds the parts on their way.</summary>
    public const string Carrier = "hurled parts";

    const float FieldEdge = 25;
    const string RipEffect = "hurl-rip", SwirlEffect = "hurl-swirl";

    readonly uint filter = NFPhysic2D.GetMaskLayers(team.type, "1,1,1,1,1", "0,0,0,0,1", out _);
    readonly HashSet<NFCollider> touched = [];

    /// <summary>The health that targets have left. Their own lags behind while hits are in the relay.</summary>
    readonly Dictionary<NFUnitInfo, float> remaining = [];

    /// <param name="hpRate">0.5 gives the parts half as much health again.</param>
    /// <param name="rotateSpeed">Degrees a second.</param>
    public IEnumerator FlyMoveTask(float hpRate, float speed, float rotateSpeed)
    {
        list.RemoveAll(NFUnitInfoTools.CheckNoneOrDes);
        var moveTrans = new SceneObject(Carrier, NFFight.current!.Object).Transform;
        moveTrans.Position = (list.Aggregate(Vector3.Zero, static (sum, part) => sum + part.unit!.heart!.Position) / list.Count).SetZ(0);
        foreach (var part in list) Load(part.unit!, moveTrans, hpRate);
        Links.Play(RipEffect, moveTrans.Position);
        var swirl = Links.Play(SwirlEffect, moveTrans.Position).Hold();
        yield return null;

        var step = (team.type == TeamType.Left ? 1 : -1) * QelFixedUpdateManager.deltaTime;
        while (list.Count > 0 && MathF.Abs(moveTrans.Position.X) < FieldEdge)
        {
            yield return null;
            team.InitMapCollider(init: true);
            moveTrans.Position = moveTrans.Position.AddX(speed * step);
            moveTrans.Turn(new(0, 0, rotateSpeed * step));
            swirl.Value?.Transform.Position = moveTrans.Position;
            for (var i = 0; i < list.Count; i++)
                if (!FliesOn(list[i])) list.RemoveAt(i--);
        }

        swirl.Value?.MyStop();
        foreach (var part in list) part.unit!.MyDestroySync(NFDestroyEvent.OfItself(part.unit));
        while (moveTrans.Object.Children is [var left, ..]) left.SetParent(moveTrans.Object.Parent, keepWorld: true);
        moveTrans.Object.Destroy();
    }

    static void Load(NFUnit part, Transform carrier, float hpRate)
    {
        part.Object.SetParent(carrier.Object, keepWorld: true);
        foreach (var tree in part.actionTrees) tree.MyStop();
        (part as NFHarmableUnit)?.hp *= 1 + hpRate;
        part.ShowSliderUI = false;
        part.AddPConver(STOPLOGIC, true);
        part.AddPConver(IGNOREHARM, true);
    }

    /// <summary>Hits what a part touches. False once the part is gone or used up.</summary>
    bool FliesOn(NFUnitInfo record)
    {
        if (NFUnitInfoTools.CheckNoneOrDes(record)) return false;
        if (record.unit is not NFHarmableUnit part) return true;
        part.nfCollider.filter = filter;
        touched.Clear();
        NFPhysic2D.CheckCollider(part.nfCollider, touched, ignoreTargetFilter: true);
        foreach (var collider in touched)
        {
            if (collider.Owner is not NFHarmableUnit target || Crushes(part, target)) continue;
            part.MyDestroySync(NFDestroyEvent.OfItself(part));
            return false;
        }
        return true;
    }

    /// <summary>False when the target has outlasted the part.</summary>
    bool Crushes(NFHarmableUnit part, NFHarmableUnit target)
    {
        var record = target.GetInfo()!;
        var health = remaining.GetValueOrDefault(record, target.hp);
        if (health <= 0) return true;
        var rate = target.tags!.HasTag("护盾") ? shieldRate : target is NFRole ? roleRate : 1;
        if (health / rate <= part.hp)
        {
            remaining[record] = 0;
            part.hp -= health / rate;
            target.MyDestroySync(NFDestroyEvent.Create(NFTag.Create(""), part.GetInfo(), record, deepClone: true));
            return true;
        }
        remaining[record] = health - rate * part.hp;
        target.Harm(NFHarmEvent.Create(part.quality, part.lv, null, rate * part.hp, part, target));
        return false;
    }
}
