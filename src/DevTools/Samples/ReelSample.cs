namespace Keepfall.Game;

/// <summary>Rolls wheels to a number, for the studio.</summary>
public sealed class ReelSample : Component
{
    int number = 120;

    public void Roll()
    {
        number = (number * 7 + 31) % 10000;
        foreach (var (i, wheel) in Object.FindAllBelow<NumList>().Index()) wheel.GoToMove(number.ToString("0000")[i] - '0');
    }

    protected override void OnStart() => Roll();
}
