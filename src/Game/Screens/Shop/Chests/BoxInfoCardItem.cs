/*
 * Shows the fragments of one type and quality as a tile, a kind and a count.
 */
namespace Keepfall.Game;

/// <summary>How many fragments of one quality a chest holds.</summary>
public sealed class BoxInfoCardItem : Component
{
    public AwardIcon awardIcon = null!;
    public Label kind = null!, number = null!;

    public void Load(PrizeType type, int quality, int count)
    {
        // Quality 3 is the base item plus 3. Passing 1 keeps the tile's own count hidden.
        awardIcon.Load((type == PrizeType.skill ? ItemId.RandomSkillFragment : ItemId.RandomPartFragment) + quality, 1);
        kind.ShowCardKind(type, quality);
        number.Text = "x" + count;
    }
}
