using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The giant that ends the first fight. It is a picture, not a unit: its guide does what its landing and its blow bring about.</summary>
public sealed class NoviceBoss : Component
{
    /// <summary>Seconds from the start of the fall and of the attack to the moment that counts, and from there to the end.</summary>
    const float FallTime = .5f, LandingTime = .4f, WindUpTime = 1.8f, BlowTime = .4f, Rest = 1.5f;

    public Skeleton animation = null!;

    /// <summary>Flies up at the blow.</summary>
    public Particles ps = null!;

    /// <summary>Called as it lands, and as it strikes.</summary>
    [RunTime] public Action? onGround, onAttack;

    public Routine FallDown(Vector3 startPos, Vector3 endPos) => StartRoutine(Fall(startPos, endPos));

    public Routine Attack() => StartRoutine(Strike());

    /// <summary>Shows all that it does.</summary>
    public void Test() => StartRoutine(Rehearse());

    protected override void OnWake() => ps.Object.Active = false;

    protected override void OnStart()
    {
        if (animation.Playing(0) is null) animation.Play(0, "Standby", loop: true);
    }

    IEnumerator Fall(Vector3 from, Vector3 to)
    {
        Transform.LocalPosition = from;
        animation.Play(0, "jump", loop: true);
        Transform.Tween(Prop.LocalPosition, to, FallTime).With(Ease.QuartIn);
        yield return new WaitSeconds(LandingTime);
        NFCamera.current?.ScreenShake(2, .5f);
        Play("giant-thud");
        onGround?.Invoke();
        animation.Play(0, "To ground");
        animation.Queue(0, "Standby", loop: true);
        yield return new WaitSeconds(Rest);
    }

    IEnumerator Strike()
    {
        Play("giant-yawn");
        animation.Play(0, "Skill2_1");
        animation.Queue(0, "Skill2_2", loop: true);
        yield return new WaitSeconds(WindUpTime);
        NFCamera.current?.ScreenShake(1, .2f);
        ps.Object.Active = true;
        ps.Play();
        yield return new WaitSeconds(BlowTime);
        NFCamera.current?.ScreenShake(2, .5f);
        Play("giant-pillow");
        onAttack?.Invoke();
        yield return new WaitSeconds(Rest);
        animation.Play(0, "Skill2_3");
        animation.Queue(0, "Standby", loop: true);
    }

    static void Play(string sound) => ZSoundTool.PlaySound(sound, ZSoundTool.SoundType.fight);

    IEnumerator Rehearse()
    {
        Transform.LocalPosition = new(5.67f, 6, 0);
        yield return new WaitSeconds(1);
        yield return FallDown(Transform.LocalPosition, new(5.67f, -3.21f, 0));
        yield return new WaitSeconds(1);
        yield return Attack();
    }
}
