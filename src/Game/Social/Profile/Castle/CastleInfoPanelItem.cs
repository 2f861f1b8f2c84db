namespace Keepfall.Game;

/// <summary>A kind of part in the profile's castle tab, with how many of them the castle has. A click tells what it does.</summary>
public sealed class CastleInfoPanelItem : Component
{
    public AwardTemp award = null!;
    public Label count = null!, castleName = null!;

    public void Open(int part, int number)
    {
        award.Load(new Prize(part, 1));
        count.Text = "x" + number;
        castleName.Text = GamePara.GetCastleParts(part).GetVal("name", "");
    }
}
