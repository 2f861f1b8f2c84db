using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>Slows the arrows in the area to a stop and takes them over. When it ends, it throws them at the enemy in a fan.</summary>
public sealed class NFActionMount_10080Range : UnitScript<NFRangeItem>
{
    const float IgnoreHarmTime = .5f;

    /// <summary>A speed rate below this becomes 0.</summary>
    const float LeastRate = .1f;

    /// <summary>Lets a thrown arrow's speed rate rise at once.</summary>
    const float RateRise = 100;

    readonly List<Catch> enterArrows = [];

    /// <summary>The angle in degrees from straight ahead at which an arrow of a fan is thrown.</summary>
    public static float FanAngle(int index, int count, float maxAngle, float maxAxis)
    {
        var step = MathF.Min(maxAxis, maxAngle / count);
        return (count % 2 == 0 ? step / 2 : 0) + step * (index % 2 == 0 ? index : -index);
    }

    protected override void Wake()
    {
        unit.OnCollideTriggerEnter += OnCollideTriggerEnter;
        unit.OnCollideTriggerLeave += OnCollideTriggerLeave;
    }

    protected override void Begin() => EachStep(WaitSlowSpeed);

    protected override void Die(NFDestroyEvent? e)
    {
        enterArrows.RemoveAll(static held => held.Gone);
        // Seeded alike on both clients, each of which throws its own copy of the arrows.
        var random = new Random(unit.id);
        var forward = unit.team?.type == TeamType.Left ? 1 : -1;
        var topSpeed = unit.GetDefP("抛出速度", 30f);
        foreach (var (index, held) in enterArrows.Index())
        {
            var angle = FanAngle(index, enterArrows.Count, unit.GetDefP("最大扇形角度", 90f), unit.GetDefP("最大夹角", 5f));
            held.Free();
            var speed = float.Lerp(topSpeed / 1.2f, topSpeed, random.NextSingle());
            Throw(held.Arrow, (forward * Vector2.UnitX).Rotate(forward * angle, Vector3.UnitZ) * speed);
        }
        enterArrows.Clear();
    }

    protected override void End()
    {
        foreach (var held in enterArrows) held.LetGo();
        enterArrows.Clear();
    }

    void OnCollideTriggerEnter(NFCollideEvent contact)
    {
        if (!Life.Alive || contact.target is not NFArrow { trans: not null } arrow || NFUnitInfoTools.CheckNoneOrDes(arrow.GetInfo())) return;
        var rate = arrow.GetP<float>("speedrate");
        var factor = MathF.Pow(rate * arrow.GetP<float>("speed"), unit.GetDefP("减速系数2", .65f));
        enterArrows.Add(new(arrow, rate, kept: 1 - MathF.Min(1, factor * unit.GetDefP("减速系数1", .025f))));
        arrow.team = unit.team;
    }

    void OnCollideTriggerLeave(NFCollideEvent contact)
    {
        if (enterArrows.Find(held => held.Arrow == contact.target && !held.Gone) is not { } left) return;
        enterArrows.Remove(left);
        left.LetGo();
    }

    void WaitSlowSpeed()
    {
        enterArrows.RemoveAll(static held => held.Gone);
        foreach (var held in enterArrows) held.Slow();
    }

    void Throw(NFArrow arrow, Vector2 velocity)
    {
        velocity /= MathF.Max(LeastRate, arrow.GetP<float>("speedrate"));
        arrow.Get<TSEntity>()?.GetTsComponent<FlyTrackComponent>()?.Reverse();
        arrow.trans!.AddImpulse(0, 0);
        arrow.trans.SetSpeed(velocity.X, velocity.Y);
        arrow.trans.SetUseGravity(false);
        arrow.AddPConver(MAXSPEEDRATECHANGE, RateRise);
        arrow.AddPRateDiff(ATTACK, unit.GetDefP("攻击减少率", .8f));
        arrow.hp *= 1 - unit.GetDefP("血量减少率", .5f);
    }

    /// <summary>An arrow in the area, with the changes applied to it.</summary>
    sealed class Catch
    {
        readonly NFUnitInfo record;
        readonly NFTeam? oldTeam;
        readonly float kept;
        float rate, immuneFor = IgnoreHarmTime;

        /// <param name="kept">The share of its speed rate that each step leaves.</param>
        public Catch(NFArrow arrow, float rate, float kept)
        {
            Arrow = arrow;
            record = arrow.GetInfo()!;
            oldTeam = arrow.team;
            this.kept = kept;
            this.rate = rate * kept;
            arrow.AddPConver(SPEEDRATE, this.rate);
            arrow.AddPConver(IGNOREHARM, true);
        }

        public NFArrow Arrow { get; }

        public bool Gone => NFUnitInfoTools.CheckNoneOrDes(record);

        public void Slow()
        {
            if (immuneFor >= 0 && (immuneFor -= QelFixedUpdateManager.deltaTime) < 0) Arrow.RemovePConver(IGNOREHARM, true);
            if (rate < LeastRate) return;
            Arrow.RemovePConver(SPEEDRATE, rate);
            rate = rate * kept < LeastRate ? 0 : rate * kept;
            Arrow.AddPConver(SPEEDRATE, rate);
        }

        public void Free()
        {
            Arrow.RemovePConver(SPEEDRATE, rate);
            if (immuneFor >= 0) Arrow.RemovePConver(IGNOREHARM, true);
        }

        /// <summary>Undoes the changes and returns the arrow to its side.</summary>
        public void LetGo()
        {
            if (Gone) return;
            Free();
            Arrow.team = oldTeam;
        }
    }
}
