namespace Keepfall.Engine;

/// <summary>Easing curves. Templates and tables store the numeric values.</summary>
public enum Ease
{
    /// <summary>The default, <see cref="QuadOut"/>.</summary>
    Unset,
    Linear,
    SineIn, SineOut, SineInOut,
    QuadIn, QuadOut, QuadInOut,
    CubicIn, CubicOut, CubicInOut,
    QuartIn, QuartOut, QuartInOut,
    QuintIn, QuintOut, QuintInOut,
    ExpoIn, ExpoOut, ExpoInOut,
    CircIn, CircOut, CircInOut,
    ElasticIn, ElasticOut, ElasticInOut,
    BackIn, BackOut, BackInOut,
    BounceIn, BounceOut, BounceInOut,
    /// <summary>Flashes back and forth and stops at the end value; FlashIn grows, FlashOut decays.</summary>
    Flash, FlashIn, FlashOut, FlashInOut,
    /// <summary>Stays at the start and jumps to the end when the time is over.</summary>
    Hold,
    /// <summary>A custom curve, given with the tween.</summary>
    Curve,
}

public static class Eases
{
    const float Overshoot = 1.70158f;
    const int Flashes = 5;

    /// <summary>One "in" curve for each family; its out and in-out forms are the same curve mirrored.</summary>
    static readonly Func<float, float>[] Families =
    [
        static u => 1 - MathF.Cos(u * MathF.PI / 2),
        static u => u * u,
        static u => u * u * u,
        static u => u * u * u * u,
        static u => u * u * u * u * u,
        static u => u <= 0 ? 0 : MathF.Pow(2, 10 * u - 10),
        static u => 1 - MathF.Sqrt(Math.Max(0, 1 - u * u)),
        static u => u is <= 0 or >= 1 ? u : -MathF.Pow(2, 10 * u - 10) * MathF.Sin((u * 10 - 10.75f) * 2 * MathF.PI / 3),
        static u => u * u * ((Overshoot + 1) * u - Overshoot),
        static u => 1 - Bounce(1 - u),
    ];

    /// <summary>Eased progress at the time <paramref name="u"/>, 0 to 1. Back and elastic curves overshoot in between.</summary>
    public static float At(this Ease ease, float u) => ease switch
    {
        Ease.Linear or Ease.Curve => u,
        Ease.Unset => At(Ease.QuadOut, u),
        Ease.Hold => u < 1 ? 0 : 1,
        Ease.Flash => Swing(u),
        Ease.FlashIn => FlashIn(u),
        Ease.FlashOut => 1 - FlashIn(1 - u),
        Ease.FlashInOut => Both(FlashIn, u),
        _ => Shape((int)ease - (int)Ease.SineIn, u),
    };

    static float Shape(int number, float u)
    {
        var curve = Families[number / 3];
        return (number % 3) switch
        {
            0 => curve(u),
            1 => 1 - curve(1 - u),
            _ => Both(curve, u),
        };
    }

    static float Both(Func<float, float> curve, float u) => u < .5f ? curve(2 * u) / 2 : 1 - curve(2 - 2 * u) / 2;

    static float FlashIn(float u) => u >= 1 ? 1 : Swing(u) * u;

    /// <summary>Up and down in straight lines, an odd number of times.</summary>
    static float Swing(float u)
    {
        var way = u * Flashes % 2;
        return u >= 1 ? 1 : way < 1 ? way : 2 - way;
    }

    static float Bounce(float u)
    {
        const float strength = 7.5625f, span = 2.75f;
        var (center, floor) = u switch
        {
            < 1 / span => (0f, 0f),
            < 2 / span => (1.5f, .75f),
            < 2.5f / span => (2.25f, .9375f),
            _ => (2.625f, .984375f),
        };
        u -= center / span;
        return strength * u * u + floor;
    }
}
