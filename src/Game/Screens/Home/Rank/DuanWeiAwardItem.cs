namespace Keepfall.Game;

/// <summary>A prize tile with a mark for one that can be claimed, and one for what has been.</summary>
public sealed class DuanWeiAwardItem : Component
{
    public AwardTemp awardTemp = null!;
    public SceneObject canGetIma = null!, getIma = null!;

    /// <param name="prize">An item and its count, such as 1000100,5.</param>
    public void Load(string prize) => awardTemp.Load(prize);

    public void SetStatus(AwardShowType status)
    {
        canGetIma.Active = status == AwardShowType.Get;
        getIma.Active = status == AwardShowType.Mask;
    }
}
