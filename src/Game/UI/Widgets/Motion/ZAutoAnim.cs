using System.Collections;

namespace Keepfall.Game;

/// <summary>A busy indicator: a pulsing image, or a "connecting" text with running dots.</summary>
public sealed class ZAutoAnim : Component
{
    /// <summary>rotation and scale leave the object as it is.</summary>
    public enum AnimType { rotation, fade, scale, textAnim1 }

    const string Connecting = "连接服务器中";
    const int Dots = 3;
    const float DotTime = .5f;

    static readonly Color faded = Color.White with { A = 160 / 255f };

    public AnimType type = AnimType.fade;

    /// <summary>Radians a second; at 1 a pulse takes 2π seconds.</summary>
    public int rate = 1;

    Image? image;

    protected override void OnWake() => image = Get<Image>();

    protected override void OnEnable()
    {
        if (type == AnimType.textAnim1 && Get<Label>() is { } label) StartRoutine(RunDots(label));
    }

    protected override void OnMotion()
    {
        if (type == AnimType.fade) image?.Color = Color.Lerp(Color.White, faded, (MathF.Sin(Time.Now * rate) + 1) / 2);
    }

    static IEnumerator RunDots(Label label)
    {
        for (var dots = 1; ; dots = dots % Dots + 1)
        {
            yield return new WaitSeconds(DotTime);
            label.Text = Connecting + new string('.', dots);
        }
    }
}
