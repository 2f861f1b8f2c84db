namespace Keepfall.Game;

/// <summary>A red packet of a certain worth.</summary>
public sealed class RedBagItem : Component
{
    public Label gemNumber = null!;
    public int currentNumber;

    public void Load(int number)
    {
        currentNumber = number;
        gemNumber.Text = $"{number}";
    }

    protected override void OnWake() => Load(currentNumber);
}
