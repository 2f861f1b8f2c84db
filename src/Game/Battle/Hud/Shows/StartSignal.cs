/*
 * Plays the opening show as tweens timed from one call of Play. The swords swing for .18 seconds,
 * and the end of the right one's swing triggers Strike with sound, sparks and ring. The HUD group,
 * the scenery's shade and the rays all start fading at .8 and take .2 seconds.
 */
namespace Keepfall.Game;

/// <summary>Two swords clash, the word falls between them and the banners unroll.</summary>
public sealed class StartSignal : Component, IShowsSprites
{
    /// <summary>Seconds from the start.</summary>
    const float Clash = .18f, Leave = .8f, Fade = .2f;

    const float SwordAngle = 42;

    static readonly Color Dusk = Color.Lerp(Color.White, Color.Parse("1c2a9c"), .5f);

    public CanvasGroup group = null!;
    public UiRect leftSword = null!, rightSword = null!, leftBanner = null!, rightBanner = null!, word = null!;
    public Image ring = null!;
    public Particles sparks = null!;

    /// <summary>Created in the fight's scene, behind the castles.</summary>
    public Template rays = null!;

    /// <summary>
    /// The rays exist only after Play creates them, so their sprites are taken from the prototype.
    /// </summary>
    IEnumerable<Sprite> IShowsSprites.AllSprites => Pictures.SpritesBelow(rays.Prototype);

    public void Play()
    {
        group.ShowFor(Leave, Fade);
        leftSword.LocalAngles = new(0, 0, SwordAngle);
        rightSword.LocalAngles = new(0, 0, -SwordAngle);
        leftSword.Tween(Prop.Angle, -SwordAngle, Clash).With(Ease.CubicIn);
        rightSword.Tween(Prop.Angle, SwordAngle, Clash).With(Ease.CubicIn).WhenDone(Strike);
        word.FallIn(2.5f, .15f, Clash);
        leftBanner.FallIn(0, .25f, Clash + .1f).With(Ease.BackOut);
        rightBanner.FallIn(0, .25f, Clash + .1f).With(Ease.BackOut);
        // Hides a ring left from an earlier run until Strike shows it.
        ring.Object.Active = false;

        if (BgLoad.current is not { } scenery) return;
        // Rise .18, hold .62 and fall .2 add up to the group's .8 + .2.
        scenery.Shade(Dusk, Clash, Leave - Clash, Fade);
        var light = rays.Create(scenery.Object.Parent);
        light.Transform.ScaleFrom(0, .3f);
        // The rays hang beside the scenery, outside the group, so they need their own fade and
        // removal.
        light.FindBelow<Visual>()!.Tween(Prop.Alpha, 0, Fade).After(Leave).WhenDone(light.Destroy);
    }

    void Strike()
    {
        ZSoundTool.PlaySound("sword-hit");
        sparks.Play();
        ring.Appear();
        ring.Tween(Prop.Alpha, 0, .35f);
        ring.Transform.LocalScale = new(.5f);
        ring.Transform.Tween(Prop.Scale, new(2), .35f);
    }
}
