namespace Keepfall.Game;

/// <summary>A card that a tier unlocks. One that the player doesn't have yet is covered.</summary>
public sealed class UnlockAwardItem : Component
{
    public AwardTemp awardTemp = null!;
    public SceneObject mask = null!;
    public Label unlockMask = null!;

    /// <param name="id">Of a skill or castle part.</param>
    /// <param name="isLock">The tier still lies ahead of the player.</param>
    public void Load(int id, bool isLock)
    {
        awardTemp.Load(Prize.OfCard(id));
        mask.Active = !(Prize.GetTypeById(id) == PrizeType.skill ? CardState.OfSkill(id) : CardState.OfPart(id)).Owned;
        unlockMask.Text = isLock ? "未获取" : "未解锁";
    }
}
