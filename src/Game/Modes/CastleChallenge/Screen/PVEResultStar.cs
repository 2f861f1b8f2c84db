using System.Collections;

namespace Keepfall.Game;

/// <summary>A star on the result of a castle challenge, over its empty socket.</summary>
public sealed class PVEResultStar : Component
{
    const float Gather = .1f;

    public Image show = null!;

    public void AnimaInit() => show.Object.Active = false;

    /// <summary>Light gathers, then the star bursts out of it.</summary>
    public IEnumerator Animation()
    {
        ZResTool.ShowEffect("UI_PVE_StarShow01", Object);
        ZSoundTool.PlaySound("Effect_Star_appear");
        yield return new WaitSeconds(Gather);
        show.Object.Active = true;
        show.Color = Color.White;
        show.Transform.LocalScale = new(1.6f);
        show.Transform.Tween(Prop.Zoom, 1, .2f).With(Ease.BackOut);
        ZResTool.ShowEffect("UI_PVE_StarShow02", Object);
    }
}
