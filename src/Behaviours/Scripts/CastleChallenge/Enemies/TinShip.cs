using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// Rolls on whatever it meets, and trades health with what it rams. Two light guns shoot at the road on one side, a heavy one at that on the other.
/// In the end it blows up.
/// </summary>
[Needs("attack", "近防炮检测超出X距离", "近防炮最大检测超出X距离", "近防炮伤害间隔", "近防炮检测间隔", "发射炮弹间隔", "爆炸伤害", "上下路爆炸范围", "本路爆炸额外范围", SERVANT_Unit_ROUND)]
public sealed class TinShip : RiggedWalker
{
    const string Core = "城堡核心";

    /// <summary>Left of it there is only the core.</summary>
    const float EndOfRoad = -13;

    /// <summary>Degrees to either side, and the share of the way that a gun turns in a step.</summary>
    const float MostTurn = 60, TurnShare = .1f;

    /// <summary>Seconds that a cork flies.</summary>
    const float FlightTime = .16f;

    /// <summary>World units ahead of a shell at which it aims for the middle of its road, and a force that makes it obey at once.</summary>
    const float LookAhead = 3, ShellForce = 99;

    static readonly List<string> spared = [NFFight.UnsearchableTag, Core, "场景道具"];

    public Transform hull = null!, gun1 = null!, gun2 = null!, muzzle = null!;

    /// <summary>Whom its guns shoot.</summary>
    readonly HashSet<NFUnitInfo> targets = [];

    /// <summary>The light guns guard the road above, and the heavy one the road below; otherwise the ship is upside down.</summary>
    bool gunsAbove;

    protected override StartZAttribute? StartZ => new(12, 1);

    protected override string Walk => "Forward";

    protected override void Wake()
    {
        base.Wake();
        unit.OnCollide += Ram;
    }

    protected override void Appear()
    {
        base.Appear();
        gunsAbove = int.IsEvenInteger(new Random(unit.id + NFFight.current!.mainClientId).Next(2));
        hull.LocalAngles = new(gunsAbove ? 0 : 180, 0, 0);
        Run(SinkAtTheEnd());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        switch (name)
        {
            case "Init":
                unit.CreateOrSetP<NFCL_CustomFloat, float>(SERVANT_UNIT_YOFFSET, .01f);
                StopSkills();
                targets.Clear();
                RunSkill(NearAntiGunTask(gun1));
                RunSkill(NearAntiGunTask(gun2));
                RunSkill(ShootGunTask());
                break;
            case "ShotGunSyncOver":
                var shot = tree.GetP<Hashtable>("同步数据")!;
                tree.SetP("发射位置", shot.GetVal("shotPos", Vector3.Zero));
                tree.SetP("发射朝向", shot.GetVal("shotForward", Vector3.Zero));
                tree.SetP("目标Y", RoadY(shot.GetVal("roadType", RoadType.下路)));
                break;
            case "ShotGunOver" when tree.GetP<NFUnitInfo>("创建箭矢") is { destroyed: false, unit: NFArrow shell }:
                shell.Life.Run(shell, Steer(shell, tree.GetP<float>("目标Y")));
                break;
        }
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (Road is not { } own) return;
        var x = unit.Transform.Position.X;
        HashSet<NFUnitInfo> hit = [];
        for (var road = RoadType.下路; road <= RoadType.上路; road++)
        {
            if (Math.Abs(road - own) > 1) continue;
            var half = (road == own ? Need<float>("本路爆炸额外范围") + Need<float>(SERVANT_Unit_ROUND) : Need<float>("上下路爆炸范围")) / 2;
            hit.UnionWith(Roads.SearchRangeUnitAtRoad(x - half, x + half, road, OpposingSide));
        }
        foreach (var victim in hit) Strike(victim, Need<float>("爆炸伤害"));
    }

    /// <summary>Bends a shell onto its road.</summary>
    static IEnumerator Steer(NFArrow shell, float y)
    {
        if (shell.trans is not { } motion) yield break;
        motion.SetControlForceX(ShellForce);
        motion.SetControlForceY(ShellForce);
        var ahead = shell.team!.type == TeamType.Left ? LookAhead : -LookAhead;
        while (true)
        {
            var speed = new Vector2(ahead, y - shell.Transform.Position.Y).Unit() * shell.GetDefP("speed", 0f);
            motion.SetTargetSpeed(speed.X, speed.Y);
            yield return null;
        }
    }

    IEnumerator SinkAtTheEnd()
    {
        while (unit.heart!.Position.X >= EndOfRoad) yield return null;
        DestroyUnit(unit);
    }

    RoadType? Neighbour(bool above) => Road + (above ? 1 : -1) is { } next and >= RoadType.下路 and <= RoadType.上路 ? next : null;

    IEnumerator NearAntiGunTask(Transform gun)
    {
        while (true)
        {
            if (FindTarget() is not { } target)
            {
                yield return null;
                continue;
            }
            targets.Add(target);
            for (var wait = 0f; IsInReach(target); wait -= QelFixedUpdateManager.deltaTime)
            {
                if (wait <= 0)
                {
                    wait = Need<float>("近防炮伤害间隔");
                    ShootNear(gun, target);
                }
                Follow(gun, target.heartPosition);
                yield return null;
            }
            targets.Remove(target);
            yield return QelWaitTime.Wait(Need<float>("近防炮检测间隔"));
        }
    }

    /// <summary>The nearest thing over the next road that no gun shoots yet, else one that the other gun has.</summary>
    NFUnitInfo? FindTarget()
    {
        if (Neighbour(gunsAbove) is not { } road) return null;
        var x = unit.heart!.Position.X;
        var reach = Need<float>(SERVANT_Unit_ROUND) / 2 + Need<float>("近防炮检测超出X距离");
        var (low, high) = BandOf(road);
        // The search moves a box that is one unit long.
        var middle = (low + high) / 2;
        return NFA_DetectingUnit.Check矩形(new(x - reach + .5f, middle), new(x + reach, middle), high - low, 2 * reach - 1, 0, unit.nfCollider.filter)
            .Where(static found => found is NFHarmableUnit && !found.tags!.HasTags(spared)).Select(static found => found.GetInfo()!)
            .Where(found => !targets.Contains(found)).MinBy(found => MathF.Abs(found.heartPosition.X - x)) ?? targets.FirstOrDefault();
    }

    bool IsInReach(NFUnitInfo target) => !NFUnitInfoTools.CheckNoneOrDes(target)
        && MathF.Abs(target.heartPosition.X - unit.heart!.Position.X) < Need<float>(SERVANT_Unit_ROUND) / 2 + Need<float>("近防炮最大检测超出X距离");

    void ShootNear(Transform gun, NFUnitInfo target)
    {
        Strike(target, Need<float>("attack"));
        var way = (target.heartPosition - gun.Position).SetZ(0).Unit();
        Toss("shot", gun.Position, target.heartPosition, FlightTime);
        ShowEffect(EffectNamed("nearGunShow"), (gun.Position + way).SetZ(0)).Value?.Transform.Right = way;
        ShowEffect(EffectNamed("nearGunHit"), target.heartPosition.SetZ(0)).Value?.Transform.Right = way;
    }

    /// <summary>Turns a gun, which points away from the hull at rest, a little towards a place.</summary>
    void Follow(Transform gun, Vector3 at)
    {
        var way = gun.Parent!.DirectionFromWorld((at - gun.Position).SetZ(0)) * (gunsAbove ? 1 : -1);
        var wanted = Math.Clamp(float.RadiansToDegrees(MathF.Atan2(-way.X, way.Y)), -MostTurn, MostTurn);
        var now = Angles.Shortest(0, gun.LocalAngles.Z);
        gun.LocalAngles = new(0, 0, float.Lerp(now, wanted, TurnShare));
    }

    IEnumerator ShootGunTask()
    {
        while (true)
        {
            if (Neighbour(!gunsAbove) is { } road)
            {
                unit.NoticeToTreeEvent("ShotGun", new Hashtable { ["roadType"] = road, ["shotPos"] = muzzle.Position, ["shotForward"] = muzzle.Right });
                ShowAhead("shootGunShow", muzzle);
                yield return QelWaitTime.Wait(Need<float>("发射炮弹间隔"));
            }
            yield return null;
        }
    }

    void Ram(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFHarmableUnit met || met is NFArrow or NFRole || met.tags!.HasTags(spared)) return;
        var (own, other) = (unit.hp, met.hp);
        Harm(met, own);
        unit.Harm(NFHarmEvent.Create(met.quality, met.lv, NFTag.Create(""), other, met, unit));
    }
}
