namespace Keepfall.Game;

/// <summary>A prize of a level, with a mark when it unlocks a part.</summary>
public sealed class CastleChallengeAwardTemp : Component
{
    public AwardTemp award = null!;
    public SceneObject unlockText = null!;

    public void Load(Prize data, bool showText)
    {
        award.Load(data);
        unlockText.Active = showText;
    }
}
