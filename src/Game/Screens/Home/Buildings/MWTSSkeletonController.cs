using System.Numerics;

namespace Keepfall.Game;

/// <summary>The root of a building's view. Its layers lie where they were drawn in the home picture.</summary>
public sealed class MWTSSkeletonController : Component
{
    const float FadeTime = .2f;

    /// <summary>Covers the building from its foot to its top.</summary>
    public UiRect bounds = null!;

    /// <summary>Flags, smoke and lights: only an unlocked building has them.</summary>
    public SceneObject life = null!;

    public void SetUnlock(bool unlock)
    {
        life.Active = unlock;
        foreach (var picture in Object.FindAllBelow<Image>(inactiveToo: true)) picture.Material = unlock ? null : Material.Grey;
    }

    /// <summary>Fading out destroys the view.</summary>
    public void SetFade(bool show)
    {
        var group = Object.GetOrAdd<CanvasGroup>();
        if (show) group.FadeIn(FadeTime);
        else group.FadeOut(FadeTime).After(.1f).WhenDone(Object.Destroy);
    }

    /// <summary>The main building has the larger effect.</summary>
    public void PlayEffect(MainSystemType type) =>
        ZResTool.ShowEffect(type == MainSystemType.Main ? "UI_zjm_CastleUnlocking01" : "UI_zjm_CastleUnlocking02", bounds.Object)?.Object.Destroy(2);

    /// <summary>Centres the building on its parent, scaled to at most this height.</summary>
    public void StandOnParent(float height)
    {
        var scale = Math.Min(1.5f, height / bounds.Size.Y);
        Object.Rect.LocalScale = new(scale, scale, 1);
        Object.Rect.AnchoredPosition = -scale * (bounds.AnchoredPosition - new Vector2(0, bounds.Size.Y / 2));
    }
}
