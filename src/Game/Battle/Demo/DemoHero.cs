/*
 * Steers a hero through the speed, stage and jump flag of his NFTransform. Walk, Jump and Drop
 * only set wishes; Step, called by DemoMotion for each step of the fight, turns them into a new
 * place and looks for a stage to land on. Range and Ground must be set before the first step. Hit
 * leads to GoDown when health is gone, and GetUp follows after the rest time.
 */
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Lets a hero walk, jump and fall on the castles' parts, attack, be hit and go down.</summary>
public sealed class DemoHero : DemoMotion
{
    public const float WalkSpeed = 5;
    const float JumpSpeed = 15.5f;
    const float Gravity = 42;
    const float HalfWidth = .35f;
    const float RestTime = 3;

    readonly Shape[] near = new Shape[32];
    NFTransform motion = null!;

    /// <summary>He falls through what reaches higher than this.</summary>
    float through = float.MaxValue;

    public NFRole Role { get; private set; } = null!;

    public RoleBase View => Role.roleBase!;

    public bool Alive => Role.hp > 0;

    /// <summary>Where he can be.</summary>
    public Area Range { get; set; }

    /// <summary>What he stands on, by its layer.</summary>
    public uint Ground { get; set; }

    /// <summary>Health is gone; he gets up again after a while.</summary>
    public event Action? Fell;

    /// <param name="direction">-1 left, 1 right, 0 stands.</param>
    bool OnGround => motion.stage.IsLive() && !motion.jumpImpulse;

    /// <summary>
    /// Sets only the speed to reach; Step brings him there bit by bit.
    /// </summary>
    public void Walk(float direction) => motion.targetSpeed = Alive ? new(direction * WalkSpeed, 0) : default;

    public void Jump()
    {
        if (!Alive || !OnGround) return;
        // Carries him about 15.5 * 15.5 / (2 * 42) = 2.9 high. Flag and stage change together, so
        // OnGround is false at once and he can't jump again in the air.
        motion.speed.Y = JumpSpeed;
        (motion.jumpImpulse, motion.stage) = (true, null);
        ZSoundTool.PlaySound("jump", ZSoundTool.SoundType.fight);
    }

    /// <summary>Lets go of what he stands on.</summary>
    public void Drop()
    {
        // Standing at 3, he ignores tops above 2.8 until he has landed on something lower, which
        // lifts the limit again.
        if (Alive && OnGround) through = Place.Y - .2f;
    }

    public void Hit(float harm, NumColor kind = NumColor.red)
    {
        // One who is down can't go down again, so only one GetUp is waiting.
        if (!Alive) return;
        Role.hp = MathF.Max(0, Role.hp - harm);
        Role.Get<AddColorControl>()!.FlashWhite(harm, 2);
        DemoNumbers.Show(Role.harmPos!.Position, harm, kind);
        if (Alive) View.SetHurt(harm > 100 ? 2 : 1);
        else GoDown();
    }

    public void Heal(float health)
    {
        Role.hp = MathF.Min(Role.maxHp, Role.hp + health);
        EffectManager.current!.CreateEffect("heal", Role.heart!.Position, Quaternion.Identity, Transform);
        DemoNumbers.Show(Role.harmPos!.Position, health, NumColor.green);
        ZSoundTool.PlaySound("heal", ZSoundTool.SoundType.fight);
    }

    protected override void OnWake()
    {
        Role = Get<NFRole>()!;
        motion = Get<NFTransform>()!;
        View.MyStart();
    }

    protected override Vector2 Step(Vector2 from)
    {
        // Takes up 45 percent of what is missing in each step: from 0 towards 5 that is 2.25, then
        // about 3.49.
        motion.speed.X += (motion.targetSpeed.X - motion.speed.X) * .45f;
        motion.speed.Y = MathF.Max(-25, motion.speed.Y - Gravity * StepTime);
        var to = from + motion.speed * StepTime;
        // The range must be at least .7 wide, or Clamp throws because its limits are crossed.
        to.X = Math.Clamp(to.X, Range.X + HalfWidth, Range.Max.X - HalfWidth);
        if (motion.speed.Y > 0)
        {
            // On his way up he passes through stages from below.
            motion.stage = null;
            return to;
        }
        motion.jumpImpulse = false;
        var wasInAir = !OnGround;
        // Asked anew in each step, even when he stands, so he falls as soon as his stage is gone.
        motion.stage = StageBelow(from, to);
        if (motion.stage is null) return to;
        through = float.MaxValue;
        if (wasInAir && motion.speed.Y < -6) ZSoundTool.PlaySound("land", ZSoundTool.SoundType.fight);
        // Gravity adds to the speed while he stands, too; without this it would pile up until he
        // dropped at full speed.
        motion.speed.Y = 0;
        return to with { Y = TopOf(motion.stage) };
    }

    /// <summary>The highest stage whose top he passes on his way down.</summary>
    NFStage? StageBelow(Vector2 from, Vector2 to)
    {
        const float slack = .08f;
        // From 2 down to 1.9, tops between 1.82 and 2.08 count. The slack keeps him from slipping
        // past the top he stands on.
        var (low, high) = (to.Y - slack, from.Y + slack);
        var count = Contacts.InBox(new(to.X, (low + high) / 2), new(HalfWidth * 2, high - low), 0, Ground, near);
        NFStage? best = null;
        foreach (var shape in near.AsSpan(0, count))
        {
            if (shape.Get<NFStage>() is not { } stage || shape.Bounds.Max.Y is var top && (top > high || top < low || top > through)) continue;
            if (best is null || TopOf(best) < top) best = stage;
        }
        return best;
    }

    static float TopOf(NFStage stage) => stage.Get<BoxShape>()!.Bounds.Max.Y;

    void GoDown()
    {
        motion.targetSpeed = default;
        View.PlayDeath(-1);
        ZSoundTool.PlaySound("die", ZSoundTool.SoundType.fight);
        EffectManager.current!.CreateEffectNoRet("smoke", Transform.Position + new Vector3(0, .5f, 0), Quaternion.Identity);
        Fell?.Invoke();
        Tween.Wait(RestTime).WhenDone(GetUp);
    }

    void GetUp()
    {
        // Another hero may have taken his place during the rest.
        if (Destroyed) return;
        View.StopDeath();
        Role.hp = Role.maxHp;
    }
}
