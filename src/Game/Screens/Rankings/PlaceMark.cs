namespace Keepfall.Game;

/// <summary>A place in a ranking: a medal for the first three, a number for the others.</summary>
public sealed class PlaceMark : Component
{
    public Image medal = null!;
    public Label number = null!;
    public Sprite[] medals = [];

    /// <param name="text">Takes the number's place.</param>
    public void Show(int place, string? text = null)
    {
        medal.Object.Active = text is null && place >= 1 && place <= medals.Length;
        number.Object.Active = !medal.Object.Active;
        if (medal.Object.Active) medal.Sprite = medals[place - 1];
        else number.Text = text ?? place.ToString();
    }
}
