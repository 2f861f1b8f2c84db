using System.Collections;

namespace Keepfall.Game;

/// <summary>Shows what the walking boiler does, hides its hero inside and throws him out at the end. It runs alike on both clients.</summary>
[Needs(Cooling, AnimWaitTime)]
public abstract class NFActionMount_50036AnimBase : UnitScript<NFServant>
{
    /// <summary>Seconds for which the trees wait before they use the guns.</summary>
    protected const string AnimWaitTime = "动画等待时间";

    /// <summary>Scale used to hide an object.</summary>
    protected const float Tiny = .01f;

    const string Cooling = "冷却状态";

    /// <summary>Hits above this share of the health make it flinch.</summary>
    const float HeavyShare = .1f;

    /// <summary>The hero flies back at this share of his jump speed.</summary>
    const float ThrowBack = .85f;

    /// <summary>The <see cref="SideSkin.Look"/> of the rig, usually and while the hero is in his burst state.</summary>
    public string startTexture = "", boomTexture = "burst";

    SideSkin skin = null!;

    NFRole? Hero => unit.createrRole?.unit.Live() as NFRole;

    protected override void Wake()
    {
        skin = Object.FindBelow<SideSkin>(inactiveToo: true)!;
        unit.OnHarm += harm =>
        {
            if (Life.Alive && !harm.IsSelfHarm && (harm.isCrit || harm.value / unit.maxHp > HeavyShare)) Flinch();
        };
    }

    protected override void Begin()
    {
        NFRole_OnBurstEnd();
        if (Hero is { roleBase: { } view } hero)
        {
            While(hero, () => view.OnBurstStart += NFRole_OnBurstStart, () => view.OnBurstStart -= NFRole_OnBurstStart);
            While(hero, () => view.OnBurstEnd += NFRole_OnBurstEnd, () => view.OnBurstEnd -= NFRole_OnBurstEnd);
            if (view.BoomState) NFRole_OnBurstStart(null);
        }
        Run(CheckMoveJumpOrFall());
        Run(CheckCooling());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (!Life.Alive) return;
        if (name == "startShoot") StartShoot();
        else if (name == "endShoot") EndShoot();
    }

    protected override void Die(NFDestroyEvent? e)
    {
        NFRole_OnBurstEnd();
        if (unit.creater is { destroyed: false, unit: NFRole hero }) hero.Life.Run(unit.Runner, ThrowOut(hero));
    }

    /// <summary>Shrinks the hero out of sight until the boiler ends or he dies.</summary>
    protected void HideHero()
    {
        if (Hero is { } hero) RunFrames(KeepHidden(hero));
    }

    protected abstract void Jump();

    protected abstract void Fall();

    protected abstract void StopJumpOrFall();

    /// <param name="moveType">1 forward, -1 back, 0 standing.</param>
    protected abstract void Move(int moveType);

    protected virtual void Flinch() { }

    protected abstract void GunCharging();

    protected abstract void StartShoot();

    protected abstract void EndShoot();

    protected abstract void RoleJump(NFRole hero);

    protected virtual void StopRoleJump(NFRole hero) { }

    void NFRole_OnBurstStart(Action? _) => skin.Look = boomTexture;

    void NFRole_OnBurstEnd() => skin.Look = startTexture;

    IEnumerator KeepHidden(NFRole hero)
    {
        // Size changes of the hero go on meanwhile: they must neither show him nor be lost.
        var show = While(hero, static () => { }, () => hero.Live()?.Transform.LocalScale = new(SizeOf(hero)));
        while (hero.GetInfo() is { destroyed: false })
        {
            hero.Transform.LocalScale = new(Tiny);
            yield return WaitEndOfFrame.Instance;
        }
        show();

        static float SizeOf(NFRole hero) => hero.Active ? hero.GetStatusP<float>(NFUnit.StatusType.UNITSCALE) : 1;
    }

    IEnumerator CheckMoveJumpOrFall()
    {
        var motion = unit.trans!;
        var isJumpAction = false;
        var moveType = 0;
        while (true)
        {
            yield return null;
            if (motion.IsGround() == isJumpAction)
            {
                isJumpAction = !isJumpAction;
                if (!isJumpAction) StopJumpOrFall();
                else if (motion.impulse.Y > 0 || motion.speed.Y > 0) Jump();
                else Fall();
            }
            var direction = MathF.Sign(motion.targetSpeed.X * Transform.Right.X);
            if (direction == moveType) continue;
            moveType = direction;
            Move(direction);
        }
    }

    IEnumerator CheckCooling()
    {
        var reloading = false;
        while (true)
        {
            yield return null;
            if (Need<bool>(Cooling) == reloading) continue;
            reloading = !reloading;
            if (reloading) GunCharging();
        }
    }

    IEnumerator ThrowOut(NFRole hero)
    {
        yield return null;
        var motion = hero.trans!;
        var push = hero.jumpSpeed * motion.mass;
        motion.AddImpulse((hero.team?.type == TeamType.Left ? -ThrowBack : ThrowBack) * push, push, openG: true);
        RoleJump(hero);
        do yield return null;
        while (!motion.IsGround() && hero.GetInfo() is { destroyed: false });
        StopRoleJump(hero);
    }
}
