using System.Numerics;
using static Keepfall.Game.NFUnit.StatusType;

namespace Keepfall.Game;

/// <summary>One hero's part in an entrance show. It holds the hero still on the ground in front of its castle from its creation until it lands.</summary>
sealed class RoleEntrance
{
    /// <summary>Durations in seconds.</summary>
    public const float ThrowTime = 1, JumpTime = .7f;

    /// <summary>World units from the middle of the map.</summary>
    const float StartX = 8.45f, CastleX = 12.6f;

    const int Track = 11;
    const string Standby = "Standby";

    readonly NFTransformType motionRole;

    /// <summary>-1 on the left, 1 on the right.</summary>
    readonly int side;

    public RoleEntrance(NFRole role)
    {
        Role = role;
        side = role.team?.type == TeamType.Left ? -1 : 1;
        // Not its present type, which is another one while catching up.
        motionRole = role.IsMyClient() ? NFTransformType.Sender : NFTransformType.Reciver;
        role.trans!.SetType(NFTransformType.Simpler);
        role.Transform.Position = new(side * StartX, -5.3f, 0);
        NFFight.Override(role, true, IGNORETRANSFORM);
        role.roleBase?.StartStandby(Standby);
        NFFight.Override(role, true, FROZEN, ISSELFHOLD, CANTSKILL, CANTJUMP, CANTATTACK);
    }

    public NFRole Role { get; }

    /// <summary>Sends a spinning item in an arc from each side's hero to the place of its castle.</summary>
    public static void ThrowItems(NFActionMount_StartShow? maker)
    {
        if (maker is null) return;
        ZSoundTool.PlaySound("throw", ZSoundTool.SoundType.fight);
        foreach (var side in (int[])[-1, 1])
        {
            var item = maker.CreatItem(new(side * StartX, -4, 0));
            var place = item.Transform;
            place.LocalScale = Vector3.Zero;
            item.Active = true;
            Arc(place, side * CastleX, top: -1.3f, end: -4.27f, ThrowTime);
            place.Tween(Prop.Scale, Vector3.One, .5f);
            place.TweenTurn(new(0, 0, -side * 1800), ThrowTime);
            item.Destroy(ThrowTime);
        }
    }

    public void Throw()
    {
        Play("Skill2", "Admission_Skill");
        if (Role.roleBase is RoleSkeletonLayer view) view.BaseAddEmptyPlayAnim(Track).Complete += _ => view.StartStandby(Standby);
    }

    public void Jump()
    {
        Play("jump", "Admission_Jump");
        Arc(Role.Transform, side * CastleX, top: -1, end: -1.9f, JumpTime);
    }

    /// <param name="attackDelay">Seconds until the hero may attack.</param>
    public void Land(float attackDelay)
    {
        Play("To ground", "Admission_ToGround");
        (Role.roleBase as RoleSkeletonLayer)?.BaseAddEmptyPlayAnim(Track);
        NFFight.Override(Role, false, FROZEN, ISSELFHOLD, CANTJUMP);
        if (attackDelay > 0) Tween.Wait(attackDelay).WhenDone(AllowAttacks);
        else AllowAttacks();
        Role.trans!.SetType(motionRole);
    }

    /// <summary>Rises for half a second and falls for the rest of the time.</summary>
    static void Arc(Transform body, float x, float top, float end, float seconds)
    {
        const float RiseTime = .5f;
        body.Tween(Prop.X, x, seconds).With(Ease.Linear);
        Tween.InOrder(body.Tween(Prop.Y, top, RiseTime).With(Ease.CubicOut), body.Tween(Prop.Y, end, seconds - RiseTime).With(Ease.CubicIn));
    }

    void AllowAttacks()
    {
        if (Role.IsLive()) NFFight.Override(Role, false, CANTSKILL, CANTATTACK);
    }

    void Play(string animation, string trigger)
    {
        if (Role.roleBase is RoleAnimLayer animated) animated.PlayAnimSetTrigger(trigger);
        if (Role.roleBase is not RoleSkeletonLayer skeletal) return;
        skeletal.StopStandby();
        skeletal.BaseSetPlayAnim(Track, animation, false);
    }
}
