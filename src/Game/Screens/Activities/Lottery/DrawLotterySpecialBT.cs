namespace Keepfall.Game;

/// <summary>Draws once or several times.</summary>
public sealed class DrawLotterySpecialBT : Component
{
    public Label getNumber = null!, expendNumber = null!;

    /// <summary>Gets the kind of draw and its tickets.</summary>
    [RunTime] public Action<int, int>? clickEvent;

    /// <summary>The server's number of this kind of draw.</summary>
    public int type { get; private set; }

    /// <summary>The tickets that it costs.</summary>
    public int needNumber { get; private set; }

    /// <param name="info">The kind of draw, its tickets and its draws.</param>
    public void Load(string info)
    {
        var numbers = ZMethodTool.Split(info, ',', 0);
        (type, needNumber) = (numbers[0], numbers[1]);
        getNumber.Text = $"抽取{numbers[2]}次";
        expendNumber.Text = "x" + needNumber;
    }

    protected override void OnWake() => Get<Button>()!.Clicked += () => clickEvent?.Invoke(type, needNumber);
}
