namespace Keepfall.Game;

/// <summary>The reward for one advert, and the link to the next.</summary>
public sealed class ADAwardItem : Component
{
    static readonly Color reached = Color.Parse("FFFC07");

    public AwardTemp award = null!;
    public Image progressImg = null!;

    public void Load(Prize prize, bool isGet, bool isLast)
    {
        award.Load(prize, showCount: true);
        award.AlreadyGet(isGet);
        progressImg.Object.Active = !isLast;
        progressImg.Color = isGet ? reached : Color.White;
    }
}
