namespace Keepfall.Game;

/// <summary>What a tier adds of one kind: one or two cards, or the rarest of more with a sign that there are others.</summary>
public sealed class NewCards : Component
{
    const int Room = 2;

    public SceneObject cards = null!, more = null!, none = null!;
    public AwardTemp awardTemp = null!;

    /// <param name="ids">Items, the rarest last.</param>
    public void Load(int[] ids)
    {
        more.Active = ids.Length > Room;
        none.Active = ids.Length == 0;
        foreach (var (tile, id) in cards.Fill(awardTemp, [.. ids.Reverse().Take(more.Active ? 1 : Room)])) tile.Load(new Prize(id, 0));
    }
}
