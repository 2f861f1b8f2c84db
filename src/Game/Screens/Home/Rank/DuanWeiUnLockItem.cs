namespace Keepfall.Game;

/// <summary>A skill or castle part that a tier of the cup road unlocks.</summary>
public sealed class DuanWeiUnLockItem : Component
{
    public AwardTemp awardTemp = null!;

    /// <summary>Covers it while the tier lies ahead.</summary>
    public SceneObject unLockMask = null!;

    public void Load(int id) => awardTemp.Load(Prize.OfCard(id));

    public void SetStatus(AwardShowType status) => unLockMask.Active = status == AwardShowType.Not;
}
