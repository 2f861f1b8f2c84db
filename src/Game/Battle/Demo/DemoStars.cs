/*
 * Counts down from Begin and shows the number on a card. OnFrame notices a change of hero and
 * subscribes Lose to the new one's Fell; Lose sends a copy of Star to the card, and only its
 * landing lowers the count through Show. Tell passes the lives lost to the hero's role and bar,
 * and HoldBreath slows the global Time.Scale.
 */
using System.Globalization;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Counts a side's lives: one that is lost flies as a star from the hero to its card. With the last one the fight holds its breath.</summary>
public sealed class DemoStars : Component
{
    const int Lives = 3;
    const float FlightTime = .8f;
    const float SlowTime = 1.1f;
    const float Slowness = .25f;

    static readonly Color dusk = new(.35f, .38f, .55f);

    DemoHero? watched;
    int left;

    public DemoFighter Fighter { get; set; } = null!;

    /// <summary>How many he begins with.</summary>
    public int Begin { get; set; } = Lives;

    public AddColorControl Scenery { get; set; } = null!;

    /// <summary>What flies.</summary>
    public SceneObject Star { get; set; } = null!;

    public SceneObject ImgCard { get; set; } = null!;

    public Text ImgNum { get; set; } = null!;

    protected override void OnStart() => Show(Begin);

    // The player may take another hero.
    protected override void OnFrame()
    {
        if (watched == Fighter.Hero) return;
        watched = Fighter.Hero;
        watched.Fell += Lose;
        Tell();
    }

    /// <summary>
    /// Time.Scale is global, so leaving during HoldBreath would otherwise keep what follows slow.
    /// </summary>
    protected override void OnDestroy() => Time.Scale = 1;

    void Lose()
    {
        var star = Star.Copy(Object);
        star.Active = true;
        star.Transform.Position = TrasformTool.WorldPostionToCanvas(Fighter.Hero.Transform.Position + new Vector3(0, 1, 0), Object.FindAbove<Canvas>()!.Root);
        star.Transform.TweenTurn(new(0, 0, 720), FlightTime);
        star.Transform.Tween(Prop.Scale, new Vector3(1.6f), FlightTime).With(Ease.BackOut);
        star.Transform.Tween(Prop.Position, ImgCard.Transform.Position, FlightTime).With(Ease.BackIn).WhenDone(() =>
        {
            star.Destroy();
            // The count runs 3, 2, 1 and then starts again at 3.
            Show(left > 1 ? left - 1 : Lives);
            ImgCard.Transform.Punch(Prop.Scale, new Vector3(.3f, .3f, 0), .4f, 3);
        });
        // The count drops only when the star lands, so it still includes the life being lost, and
        // 1 means the last.
        if (left == 1) HoldBreath();
    }

    void Show(int number)
    {
        left = number;
        ImgNum.Text = left.ToString(CultureInfo.InvariantCulture);
        Tell();
    }

    void Tell()
    {
        // Show in OnStart comes before a hero is watched; OnFrame calls this again once there is
        // one.
        if (watched.Live() is not { } hero) return;
        hero.Role.hpStar = Lives - left;
        hero.Object.FindBelow<NFProgressBarManager>()?.GetDefaultBar()?.SetData(new object[] { "hpStart", hero.Role.hpStar });
    }

    void HoldBreath()
    {
        ZSoundTool.PlaySound("Battle_KO", ZSoundTool.SoundType.fight);
        Time.Scale = Slowness;
        Fade(dusk, .2f);
        // Unscaled, or the 1.1 seconds would last 4.4 at a quarter of the speed.
        Tween.Wait(SlowTime).Unscaled().WhenDone(() =>
        {
            Time.Scale = 1;
            Fade(Color.White, .5f);
        });
    }

    void Fade(Color to, float seconds) => Tween.Value(() => Scenery.Color, color => Scenery.Color = color, to, seconds).Unscaled();
}
