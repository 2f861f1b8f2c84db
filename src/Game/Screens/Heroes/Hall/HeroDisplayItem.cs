namespace Keepfall.Game;

/// <summary>Shows a hero in one skin, standing on this object's origin.</summary>
public sealed class HeroDisplayItem : Component
{
    public HeroSkeletonAnim? Shown { get; private set; }

    public void Init(int skinId)
    {
        Clear();
        Shown = ZResTool.GetHeroSkeleton(skinId);
        if (Shown is null) return;
        Shown.Object.SetParent(Object);
        Shown.Object.Rect.AnchoredPosition = default;
    }

    public void Clear()
    {
        Shown.Live()?.Object.Destroy();
        Shown = null;
    }
}
