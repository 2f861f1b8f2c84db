namespace Keepfall.Game;

/// <summary>Says with which points one can fight in the arena, and how it looks to a player who has others.</summary>
public sealed class ArenaBandTip : Component
{
    public Label defaultTipText = null!, cantUseTipText = null!;

    public void Load(int zone)
    {
        var isOwn = ArenaMatchWidget.MayFightIn(zone);
        defaultTipText.Object.Active = isOwn;
        cantUseTipText.Object.Active = !isOwn;
        defaultTipText.Text = cantUseTipText.Text = $"威望{ArenaMatchWidget.BandOf(zone)}可以参加";
    }
}
