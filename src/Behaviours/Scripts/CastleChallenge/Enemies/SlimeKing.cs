using System.Collections;
using System.Numerics;
using static Keepfall.Game.CastleCoreController;

namespace Keepfall.Game;

/// <summary>
/// Three slimes under one robe, on all roads at once. They land before the castle and then spit ice, stamp and shine at it in turns. The other file has
/// the stamping.
/// </summary>
[Needs("冰块攻击间隔", "地震攻击间隔", "激光攻击间隔")]
public sealed partial class SlimeKing : RiggedWalker
{
    /// <summary>Seconds before each attack in which he draws breath, and from the gesture to the ice.</summary>
    const float Breath = 1.5f, SpitTime = 1.5f;

    /// <summary>Where he waits, and where he lands from which height in how many seconds.</summary>
    const float WaitingX = 26.8f, LandingX = 14.4f, GroundY = -5, JumpY = 15, FallTime = .8f;

    /// <summary>How far the ice is aimed along its road.</summary>
    const float IceAim = 5;

    /// <summary>Seconds that he lies there, and in which he fades.</summary>
    const float LyingTime = 3, FadeTime = 1;

    CastleCoreLaserAttack laser = null!;

    AddColorControl colours = null!;

    protected override StartZAttribute? StartZ => new(20, 0);

    protected override void Wake()
    {
        base.Wake();
        colours = unit.Object.FindBelow<AddColorControl>(inactiveToo: true)!;
        laser = Get<CastleCoreLaserAttack>()!;
    }

    protected override void Appear()
    {
        base.Appear();
        unit.trans?.SetPosition(WaitingX, GroundY);
        colours.SetAlpha(1);
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        switch (name)
        {
            case "Init":
                StopSkills();
                RunSkill(Land());
                break;
            case "IceCubeReAtk":
                var spit = tree.GetP<Hashtable>("同步数据")!;
                var starts = spit.GetVal<List<RoadType>>("roadTypes")!.ConvertAll(road => new Vector3(spit.GetVal("x", 0f), RoadY(road), 0));
                tree.SetP("起始位置集合", starts);
                tree.SetP("目标位置集合", starts.ConvertAll(static start => start with { X = start.X - IceAim }));
                break;
            case "IceCubeAtkOver":
                IsActing = false;
                break;
        }
    }

    /// <summary>Nothing can turn his coat.</summary>
    protected override bool ChangeTeam(TeamType oldTeamType, TeamType newTeamType) => false;

    protected override void Die(NFDestroyEvent? e)
    {
        Rig.Play(DeathTrack, "die1");
        NFFight.current?.StartQelTask(Fade(unit.Life));
    }

    IEnumerator Land()
    {
        if (Road is not { } own) yield break;
        foreach (var road in Roads.castleCoreRoadDic.Keys)
            if (road != own) Roads.AddUnitToRoad(unit, road);
        Rig.Play(WalkTrack, "jump_before");
        Rig.Queue(WalkTrack, "jump", loop: true);
        for (var time = 0f; time < FallTime; time += QelFixedUpdateManager.deltaTime)
        {
            unit.trans?.SetPosition(LandingX, float.Lerp(JumpY, GroundY, MathF.Pow(time / FallTime, 5)));
            yield return null;
        }
        unit.trans?.SetPosition(LandingX, GroundY);
        foreach (var record in Roads.GetUnitItemDatas(unit)) record.x = LandingX;
        PlaySound("land");
        Rig.Play(WalkTrack, "To ground");
        Rig.Queue(WalkTrack, "Standby", loop: true);
        NFCamera.current?.ScreenShake(level: 5, time: .8f, shakeAtte: .7f);
        RunSkill(TakeTurns("冰块攻击间隔", SpitIce, Breath));
        RunSkill(TakeTurns("地震攻击间隔", Stamp, Breath));
        RunSkill(TakeTurns("激光攻击间隔", Shine, Breath));
    }

    /// <summary>He is busy until his tree says that the ice is on its way.</summary>
    IEnumerator SpitIce()
    {
        Rig.Overlay(ActionTrack, "Skill3");
        yield return QelWaitTime.Wait(SpitTime);
        List<RoadType> roads = [RoadType.下路, RoadType.中路, RoadType.上路];
        roads.Remove(roads.GetRandom());
        unit.NoticeToTreeEvent("IceCubeAtk", new Hashtable { ["roadTypes"] = roads, ["x"] = unit.GetInfo()!.attPos.X });
    }

    IEnumerator Shine()
    {
        PlaySound("shine");
        var shining = laser.Attack();
        while (shining.MoveNext()) yield return shining.Current;
        IsActing = false;
    }

    /// <summary>Ends early when another one takes over his body.</summary>
    IEnumerator Fade(Lifetime life)
    {
        yield return QelWaitTime.Wait(LyingTime);
        for (var left = FadeTime; left > 0 && life.Alive; left -= QelFixedUpdateManager.deltaTime)
        {
            colours.SetAlpha(left / FadeTime);
            yield return null;
        }
    }
}
