/*
 * Show decides whether the stamina is full, and OnFrame moves the icon while it is. Both start
 * from the height that OnWake stores.
 */
namespace Keepfall.Game;

/// <summary>The exploration's button. While the stamina is full, its number lights up and its icon hops.</summary>
public sealed class MWExploreBt : Component
{
    /// <summary>Canvas units.</summary>
    const float addValue = 10;
    const float upTime = .3f, downTime = .3f;

    public Label number = null!;
    public UiRect iconRect = null!;
    public Color numberNormal, numberFull;

    float orignalY, seconds;
    bool isFull;

    public void Show(int stamina)
    {
        isFull = stamina >= GamePara.maxPVEStamina;
        number.Color = isFull ? numberFull : numberNormal;
        // Filling may end in the middle of a hop, so the icon is put back down.
        iconRect.SetAnchoredPosY(orignalY);
    }

    protected override void OnWake() => orignalY = iconRect.AnchoredPosition.Y;

    protected override void OnFrame()
    {
        if (!isFull) return;
        seconds = (seconds + Time.Delta) % (upTime + downTime);
        // Half a sine wave per 0.6 s: 0 at the start, 10 units up at 0.3 s, and back at 0.
        iconRect.SetAnchoredPosY(orignalY + addValue * MathF.Sin(MathF.PI * seconds / (upTime + downTime)));
    }
}
