namespace Keepfall.Game;

/// <summary>A card of an <see cref="UnlockList"/>.</summary>
public sealed class UnlockItemBase : Component
{
    public AwardTemp awardTemp = null!;

    /// <summary>Lies over a card that isn't available yet.</summary>
    public SceneObject shade = null!;

    Particles? activeEff;
    bool unlockState;

    public void SetIcon(int id, bool unlock)
    {
        unlockState = unlock;
        shade.Active = !unlock;
        awardTemp.Load(new Prize(id, 0));
    }

    public void ShowEffect(bool isShow)
    {
        if (isShow && unlockState) activeEff ??= ZResTool.ShowEffect("uiB_JSJC01", Object);
        activeEff?.Object.Active = isShow && unlockState;
    }
}
