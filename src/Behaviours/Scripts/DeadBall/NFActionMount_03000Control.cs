using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The ball: hits push it, walls bounce it, and a goal destroys it in the scorer's name. Contacts with units are in the other file.</summary>
[Needs("速度衰减等待时间", "速度衰减比率", "速度最低值", "连击上限", "连击有效时间", "连击计量单位", "连击加成比率", Rage, ClearContacts)]
public sealed partial class NFActionMount_03000Control : UnitScript<NFServant>
{
    public const string Rage = "狂暴";

    /// <summary>Asks the ball's tree to forget its contacts, so that they are reported again.</summary>
    const string ClearContacts = "清理碰撞";

    /// <summary>World heights of the goal mouth, and the share of the ball's radius that must fit into it.</summary>
    const float GoalBottom = -3.2f, GoalTop = 6, GoalFit = .3244233f;

    const float GoalHarm = 80;

    /// <summary>The least vertical speed after a bounce off floor or ceiling.</summary>
    const float BounceSpeed = 13;

    static readonly Vector2 minLimit = new(-17.17f, -7), maxLimit = new(16.71f, 8.9f);

    readonly Combo leftCombo = new(), rightCombo = new();

    /// <summary>World units; measured once the ball has dropped from the claw.</summary>
    float selfColRadius;

    /// <summary>Degrees a step.</summary>
    float rotateAngle;

    /// <summary>Which way each hit turns the ball.</summary>
    Random turns = null!;

    /// <summary>Seconds since the last hit.</summary>
    float harmTimer;

    /// <summary>The ball in play; null between a goal and the next serve.</summary>
    public static NFActionMount_03000Control? current
    {
        get
        {
            if (NFFight.current is not { } fight) return null;
            foreach (var servant in fight.teamM.servants)
                if (servant.Get<NFActionMount_03000Control>() is { Life.Alive: true } ball) return ball;
            return null;
        }
    }

    static float Step => QelFixedUpdateManager.deltaTime;

    NFTransform Motion => unit.trans!;

    /// <summary>The push of a hit with this much damage.</summary>
    public static float ForceOf(float harm) => 20 * (MathF.Pow(MathF.Min(harm, 300), .9f) + Above(harm, 300, .7f) + Above(harm, 600, .4f));

    /// <summary>Grows the ball to its full size. From then on heroes can't block it.</summary>
    public void Enrage(float seconds)
    {
        var growth = Transform.Tween(Prop.Scale, Vector3.One, seconds);
        Life.OnEnd(() => growth.Stop());
        After(seconds, () =>
        {
            growth.Stop(complete: true);
            MeasureRadius();
            unit.SetP(Rage, true);
        });
    }

    protected override void Wake()
    {
        unit.OnHarm += MyHarm;
        unit.OnCollide += MyCollide;
    }

    protected override void Begin()
    {
        leftCombo.Reset();
        rightCombo.Reset();
        rotateAngle = 0;
        turns = new(unit.id);
        harmTimer = 0;
        foreach (var hero in unit.team!.otherRoles) hero.lockHPValue = 1;
        NFController.current?.SetAutoLockUnit(unit);
        Run(MainTask());
        Run(MoveTask());
        NFActionMount_Range03000.current?.BallServed(this);
    }

    protected override void Die(NFDestroyEvent? e) => NFActionMount_Range03000.current?.BallDestroyed(e?.from);

    static float Above(float value, float threshold, float power) => value > threshold ? MathF.Pow(value - threshold, power) : 0;

    void MeasureRadius() => selfColRadius = ((CircleShape)unit.nfCollider.colls[0]).Size * Transform.LocalScale.X;

    void MyHarm(NFHarmEvent hit)
    {
        harmTimer = 0;
        if (!Life.Alive || hit.from?.unit.Live() is not { } attacker || MathF.Abs(hit.value) < 1) return;
        // Levels give no advantage in this game.
        hit.value /= MathF.Pow(1.1f, hit.from.level - 1);
        // A heal has no force; its power would be NaN.
        if (hit.value < 0) return;
        var force = ForceOf(hit.value) * (attacker.GetDefP("tags", "")!.Contains("普攻") ? 1.5f : 1);
        rotateAngle = force * (turns.Next(2) == 0 ? -.005f : .005f);
        if (attacker.team?.Forward is not { } forward) return;

        var combo = attacker.team.type == TeamType.Left ? leftCombo : rightCombo;
        var bonus = 1 + combo.Count / Need<float>("连击加成比率");
        var contact = (Transform.Position - attacker.topPos!.Position).XY().Unit();
        var push = NFActionMount_03000Mathf.Push(forward.XY(), contact) * force * bonus;
        Motion.AddImpulse(push.X, push.Y);
        combo.Harm += hit.value * bonus;
    }

    IEnumerator MainTask()
    {
        yield return null;
        // Servants start with control forces, which would brake the ball at once.
        Motion.SetControlForceX(0);
        Motion.SetControlForceY(0);
        var (diffSpeedTime, diffSpeedRate, minSpeed) = (Need<float>("速度衰减等待时间"), Need<float>("速度衰减比率"), Need<float>("速度最低值"));
        var rules = new ComboRules(Need<int>("连击上限"), Need<float>("连击有效时间"), Need<float>("连击计量单位"));
        var goalMargin = GoalFit * selfColRadius;
        while (true)
        {
            yield return null;
            CheckWalls(goalMargin);
            harmTimer += Step;
            var slower = Motion.speed * diffSpeedRate;
            if (harmTimer > diffSpeedTime && slower.Length() > minSpeed) Motion.SetSpeed(slower.X, slower.Y);
            leftCombo.Tick(rules);
            rightCombo.Tick(rules);
            if (MathF.Abs(rotateAngle) > 3) rotateAngle *= .97f;
            Transform.Turn(new(0, 0, rotateAngle));
        }
    }

    /// <summary>Drops the ball from the claw.</summary>
    IEnumerator MoveTask()
    {
        const float From = 8, To = 1.2f, Seconds = .8f;
        for (var timer = 0f; timer < Seconds; timer += Step)
        {
            Transform.Position = new(0, float.Lerp(From, To, timer / Seconds), 0);
            yield return null;
        }
        Motion.SetPosition(0, To);
        MeasureRadius();
    }

    void CheckWalls(float goalMargin)
    {
        var (at, speed) = (Transform.Position.XY(), Motion.speed);
        var side = at.X + selfColRadius > maxLimit.X ? 1 : at.X - selfColRadius < minLimit.X ? -1 : 0;
        if (side == 0)
        {
            if (speed.Y > 0 && at.Y + selfColRadius > maxLimit.Y || speed.Y < 0 && at.Y - selfColRadius < minLimit.Y)
                Motion.SetSpeed(speed.X, -MathF.Sign(speed.Y) * MathF.Max(MathF.Abs(speed.Y), BounceSpeed));
        }
        else if (at.Y + goalMargin < GoalTop && at.Y - goalMargin > GoalBottom)
        {
            Score(side > 0 ? NFFight.current!.teamR : NFFight.current!.teamL);
        }
        else if (speed.X * side > 0)
        {
            Reverse();
        }
    }

    void Reverse() => Motion.SetSpeed(-Motion.speed.X, Motion.speed.Y);

    void Score(NFTeam conceding)
    {
        // The other client only extrapolates the ball, and would see goals that were saved.
        if (!Decides || unit.GetInfo() is not { sendDestroyed: false } ball) return;
        if (conceding.roles.First?.Value is not { } keeper || conceding.other!.roles.First?.Value is not { } scorer) return;
        Harm(keeper, GoalHarm);
        NFFightSync.current?.AddDestorySync2(NFDestroyEvent.Create(NFTag.Create(""), scorer.GetInfo(), ball, deepClone: true));
    }

    /// <param name="Seconds">How long a combo lasts without a further count.</param>
    /// <param name="HarmPerCount">Damage to the ball that makes one count.</param>
    readonly record struct ComboRules(int MaxCount, float Seconds, float HarmPerCount);

    /// <summary>One side's run of hits, which makes its pushes stronger.</summary>
    sealed class Combo
    {
        public float Harm;
        float counted, idle;

        public int Count { get; private set; }

        public void Reset() => Harm = counted = idle = Count = 0;

        public void Tick(ComboRules rules)
        {
            Count = Math.Min((int)(Harm / rules.HarmPerCount), rules.MaxCount);
            if (MathF.Abs(counted - Harm) < rules.HarmPerCount)
            {
                idle += Step;
            }
            else
            {
                idle = 0;
                counted = rules.HarmPerCount * Count;
            }
            if (idle > rules.Seconds) Harm = 0;
        }
    }
}
