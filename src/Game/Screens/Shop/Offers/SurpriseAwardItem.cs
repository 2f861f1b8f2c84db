namespace Keepfall.Game;

/// <summary>A prize of the surprise gift.</summary>
public sealed class SurpriseAwardItem : Component
{
    public AwardTemp awardTemp = null!;

    public void Load(int id, int number) => awardTemp.Load(new Prize(id, number));
}
