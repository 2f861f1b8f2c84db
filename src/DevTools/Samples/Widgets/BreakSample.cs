namespace Keepfall.Game;

/// <summary>Breaks the clicked picture in the studio, and replaces it a moment later.</summary>
public sealed class BreakSample : Component
{
    const float Pause = 1.5f;

    public BreakSprite pattern = null!;

    public void Break()
    {
        if (Object.FindBelow<BreakSprite>() is not { } whole) return;
        whole.Break();
        Tween.Wait(Pause).WhenDone(() => pattern.Object.Copy(pattern.Object.Parent.Live()).Active = true);
    }

    protected override void OnStart() => pattern.Object.Copy(pattern.Object.Parent).Active = true;
}
