namespace Keepfall.Game;

/// <summary>What a member is in his guild, on a plate of its colour.</summary>
public sealed class PositionBadge : Component
{
    /// <summary>By position: leader, officer, member.</summary>
    public Sprite[] plates = [];
    public Color[] inks = [];

    public Image plate = null!;
    public Label positionText = null!;

    public void Load(int position)
    {
        var known = Math.Clamp(position, 0, plates.Length - 1);
        plate.Sprite = plates[known];
        positionText.Color = inks[known];
        positionText.Text = GamePara.GetUnionPosName(position);
    }
}
