namespace Keepfall.Game;

/// <summary>A prize tile of an offer.</summary>
public sealed class SurpriseAwardItem : Component
{
    public AwardTemp awardTemp = null!;

    public void Load(int id, int number) => awardTemp.Load(new Prize(id, number));
}
