namespace Keepfall.Game;

/// <summary>Says how many new rows of a list are out of view. A click goes to the newest.</summary>
public sealed class UnionChatTip : Component
{
    public Label numberText = null!;
    public Button skipBT = null!;

    public event Action? skipHideMes;

    public void Set(int number)
    {
        Object.Active = number > 0;
        numberText.Text = number + "个新请求";
    }

    protected override void OnWake() => skipBT.Clicked += () => skipHideMes?.Invoke();
}
