/*
 * While it hangs, Sway moves it gently up and down on each step. Each change of health runs Weigh,
 * which drops the napkin once by disabling canopy and firing "HitStep". The animation then reports
 * "SanFly", and LetGo shows the lost napkin.
 */
namespace Keepfall.Game;

/// <summary>Hangs from a napkin, which shots can hit too, until it is wounded and loses it.</summary>
[Needs("触发掉伞血量比率")]
public sealed class NapkinSlime : AnimatedWalker
{
    /// <summary>World units, and units a second.</summary>
    const float MostSway = .5f, SwaySpeed = .3f;

    /// <summary>The napkin's shape.</summary>
    public Shape canopy = null!;

    public Transform sway = null!, chute = null!;

    bool hasFallen;
    float swaySpeed;

    protected override StartZAttribute? StartZ => new(5, 1.5f);

    protected override void Wake()
    {
        base.Wake();
        unit.OnHPChanged += _ => Weigh();
        Animator.Get<ListenAnimatorEvent>()!.OnEvent += LetGo;
    }

    protected override void Appear()
    {
        base.Appear();
        canopy.Enabled = true;
        hasFallen = false;
        sway.LocalPosition = default;
        swaySpeed = SwaySpeed;
        EachStep(Sway);
    }

    void Sway()
    {
        var y = sway.LocalPosition.Y + swaySpeed * QelFixedUpdateManager.deltaTime;
        sway.LocalPosition = new(0, y, 0);
        // The direction follows the side it is on instead of being flipped, so a second step
        // beyond the limit can't turn it outwards again: at y = .51 the speed becomes -.3.
        if (MathF.Abs(y) > MostSway) swaySpeed = -MathF.Sign(y) * SwaySpeed;
    }

    void Weigh()
    {
        // The share must be undercut: at .5 of 200, 100 health keeps the napkin and 99 loses it.
        // hasFallen lets this happen once per Appear.
        if (hasFallen || !Life.Alive || unit.hp >= Need<float>("触发掉伞血量比率") * unit.maxHp) return;
        hasFallen = true;
        canopy.Enabled = false;
        Animator.Fire("HitStep");
    }

    void LetGo(string key)
    {
        if (key == "SanFly") ShowAhead("lost", chute);
    }
}
