using static Keepfall.Game.ScreenServices;

namespace Keepfall.Game;

/// <summary>A count within a range, stepped or typed.</summary>
public sealed class ChangeNumPanel : Component
{
    public CanvasGroup leftBtn = null!, rightBtn = null!;
    public CanvasGroup? left10, right10;
    public InputField inputField = null!;

    /// <summary>The toast for going past the maximum; 0 for none.</summary>
    public int atMostText = 1700;

    int _maxNum, _minNum;

    /// <summary>A typed number is reported even if it is the old one.</summary>
    bool typed;

    public event Action<int>? MyCurrentNum;

    public int currentNum { get; private set; }

    /// <param name="setCurrent">Starts at the minimum; otherwise the count stays.</param>
    public void Load(int maxNum, int minNum, bool setCurrent)
    {
        _minNum = minNum;
        _maxNum = Math.Max(minNum, maxNum);
        Show(setCurrent ? minNum : currentNum);
    }

    public void Step(int by) => Set(currentNum + by);

    public void Set(int count)
    {
        if (count > _maxNum && atMostText != 0) Ui.ShowMessage(Language.Get(atMostText));
        Show(Math.Clamp(count, _minNum, _maxNum));
    }

    protected override void OnWake()
    {
        leftBtn.Get<Button>()!.Clicked += () => Step(-1);
        rightBtn.Get<Button>()!.Clicked += () => Step(1);
        inputField.Ended += text =>
        {
            typed = true;
            Set(int.TryParse(text, out var count) ? count : _minNum);
        };
    }

    void Show(int count)
    {
        const float Spent = .45f;
        var report = typed || count != currentNum;
        typed = false;
        currentNum = count;
        inputField.Text = count.ToString();
        leftBtn.Alpha = count > _minNum ? 1 : Spent;
        rightBtn.Alpha = count < _maxNum ? 1 : Spent;
        left10?.Alpha = leftBtn.Alpha;
        right10?.Alpha = rightBtn.Alpha;
        if (report) MyCurrentNum?.Invoke(count);
    }
}
