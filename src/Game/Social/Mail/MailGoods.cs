using System.Collections;

namespace Keepfall.Game;

/// <summary>The goods of a letter, side by side. Where they need more room, all are smaller.</summary>
public sealed class MailGoods : Component
{
    const float TickSeconds = .05f;

    public Template rewardItem = null!;

    Routine? ticking;

    public void Load(MailData mail)
    {
        ticking?.Stop();
        Object.ClearChildren();
        foreach (var prize in mail.Goods) rewardItem.Create(Object).Get<AwardTemp>()!.Load(prize, showCount: true);
        var tiles = Object.Children.ToArray();
        var needed = tiles.Sum(static tile => tile.Rect.Size.X) + Get<RowLayout>()!.Spacing * (tiles.Length - 1);
        Prop.Zoom.Set(Transform, MathF.Min(1, Object.Rect.Size.X / needed));
    }

    /// <summary>Ticks them off as taken, one after another.</summary>
    public void Tick()
    {
        ticking?.Stop();
        if (Object.ChildCount > 0) ticking = StartRoutine(TickEach());
    }

    IEnumerator TickEach()
    {
        foreach (var tile in Object.Children.ToArray())
        {
            tile.Get<AwardTemp>()?.AlreadyGet(true);
            yield return new WaitSeconds(TickSeconds);
        }
    }
}
