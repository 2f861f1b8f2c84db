namespace Keepfall.Game;

/// <summary>What a member is in his guild. Leader and officers have a plate.</summary>
public sealed class PositionBadge : Component
{
    /// <summary>By position: leader and officer.</summary>
    public Sprite[] plates = [];

    /// <summary>By position: leader, officer, member.</summary>
    public Color[] inks = [];

    public Image plate = null!;
    public Label positionText = null!;

    public void Load(int position)
    {
        var known = Math.Clamp(position, 0, inks.Length - 1);
        plate.Object.Active = known < plates.Length;
        if (known < plates.Length) plate.Sprite = plates[known];
        positionText.Color = inks[known];
        positionText.Text = GamePara.GetUnionPosName(position);
    }
}
