/*
 * Draws the angler's attack from values that its tree keeps up to date. MainTask waits for the
 * attacking flag, then calls UpdateBeam in each step until the flag falls, and stops the effects.
 * LogicStopped hides and restores the beam when the unit's logic halts in mid-attack, for which it
 * reads isAtking. The links to further foes are apart from this: Notice starts an UpdateLink
 * routine for each "链接特效", and it ends by its own time.
 */
using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Shows the angler's beam, which thickens the longer it burns, and the links by which it jumps to further foes.</summary>
[Needs(LongestAttack, Attacking, AttackTime, AttackPoint)]
public sealed class NFActionMount_30053Control : UnitScript<NFServant>
{
    const string LongestAttack = "伤害最大时间", Attacking = "攻击中", AttackTime = "攻击持续时间", AttackPoint = "攻击点";
    const int FlightTrack = 3, AttackTrack = 5;

    /// <summary>The beam's thickness at the start of an attack, and what it gains until the longest one ends.</summary>
    const float Thinnest = .8f, Swell = 1.7f;

    /// <summary>The share of the remaining change of thickness that each step makes.</summary>
    const float Easing = .3f;

    static readonly string[] stretchedParts = ["JS_30053_hit01", "M_long_Line_02"];

    Skeleton sa = null!;
    /// <summary>
    /// Read through Value, which can be null, so each use checks for it.
    /// </summary>
    Held<FightEffect> attackFe, hitFe;
    List<Particles> ps = [];
    bool isAtking;

    /// <summary>Where the beam starts.</summary>
    public Transform shotTrans = null!;

    protected override void Wake() => sa = Object.FindBelow<Skeleton>(inactiveToo: true)!;

    protected override void Begin()
    {
        isAtking = false;
        While(unit, () => unit.OnStopLogicChanged += LogicStopped, () => unit.OnStopLogicChanged -= LogicStopped);
        Transform.SetPosZ(ViewDepth.Mirrored ? 1 : -2);
        Run(MainTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name != "链接特效") return;
        // A unit listed twice gets one link, and a missing list gives none.
        var linked = Need<List<NFUnitInfo>>(tree, "同步集合") ?? [];
        Run(UpdateLink([.. linked.Distinct()], tree.unit.GetEffectFirst(NFResType.Record, "line"), Need<float>(tree, "连线时间")));
    }

    IEnumerator MainTask()
    {
        yield return null;
        unit.trans!.SetType(Decides ? NFTransformType.Sender : NFTransformType.Reciver);
        var longest = Need<float>(LongestAttack);
        while (true)
        {
            sa.Play(FlightTrack, "Forward", loop: true);
            // Waits at least one step before it reads the flag, also between two attacks.
            do
            {
                yield return null;
                isAtking = Need<bool>(Attacking);
            }
            while (!isAtking);
            sa.Play(AttackTrack, "attack1", loop: true);
            while (isAtking)
            {
                // With a longest time of 4, 1 second gives a heat of .25. Longer attacks stay at
                // 1, and a longest time of zero gives full heat at once instead of a division by
                // zero.
                UpdateBeam(longest > 0 ? Math.Clamp(Need<float>(AttackTime) / longest, 0, 1) : 1);
                isAtking = Need<bool>(Attacking);
                yield return null;
            }
            sa.Clear(AttackTrack);
            // UpdateBeam makes new effects once these are gone.
            attackFe.Value?.MyStop();
            hitFe.Value?.MyStop();
        }
    }

    /// <param name="heat">0 at the start of an attack, 1 at its longest.</param>
    void UpdateBeam(float heat)
    {
        // The end takes the unit's own depth, whatever the attack point holds.
        var (from, to) = (shotTrans.Position, Need<Vector3>(AttackPoint).SetZ(Transform.Position.Z));
        // True in the first step of an attack, and again if the effect has gone meanwhile. The old
        // hit effect is stopped first, so that beam and hit are renewed as a pair.
        if (attackFe.Value is null)
        {
            hitFe.Value?.MyStop();
            attackFe = ShowEffect(EffectNamed("shot"), from);
            hitFe = ShowEffect(EffectNamed("hit"), from);
            ps = attackFe.Value?.Object.FindAllBelow<Particles>().FindAll(static part => stretchedParts.Contains(part.Name)) ?? [];
            // A beam from the pool is still as thick as it last was.
            foreach (var part in ps) part.Transform.LocalScale = part.Transform.LocalScale.SetY(Thinnest);
        }
        attackFe.Value?.Transform.Right = (to - from).Unit();
        attackFe.Value?.Transform.Position = from;
        hitFe.Value?.Transform.Position = to;
        foreach (var part in ps)
        {
            var scale = part.Transform.LocalScale;
            // The stretch is twice the beam's length: a distance of 3 gives 6.
            part.Stretch = part.Stretch.SetX(2 * Vector3.Distance(from, to));
            // At full heat the goal is .8 + 1.7 = 2.5, so a beam of .8 grows to 1.31 in one step
            // and nears the goal ever more slowly.
            part.Transform.LocalScale = scale.SetY(float.Lerp(scale.Y, Thinnest + heat * Swell, Easing));
        }
    }

    void LogicStopped(NFUnit _, bool stopped)
    {
        // Outside an attack there is no beam to hide or bring back.
        if (!isAtking || !Life.Alive) return;
        attackFe.Value?.Object.Active = !stopped;
        hitFe.Value?.Object.Active = !stopped;
        if (stopped) sa.Clear(AttackTrack);
        else
        {
            // The effect is started again after it was inactive, and the attack's loop, cleared at
            // the stop, is played anew.
            attackFe.Value?.MyStart();
            sa.Play(AttackTrack, "attack1", loop: true);
        }
    }

    IEnumerator UpdateLink(NFUnitInfo[] linked, string? effect, float seconds)
    {
        // Makes one link per unit at the same index, which the loop below relies on.
        var links = Array.ConvertAll(linked, _ => ShowEffect(effect, unit.heart!.Position, worn: true));
        // Follows both ends in each step, since they move. With a time of zero the links are
        // stopped at once.
        for (; seconds > 0; seconds -= QelFixedUpdateManager.deltaTime)
        {
            for (var i = 0; i < links.Length; i++) Links.Stretch(links[i].Value, unit.AttPos.Position, linked[i].heartPosition);
            yield return null;
        }
        foreach (var link in links) link.Value?.MyStop();
    }
}
