namespace Keepfall.Game;

/// <summary>An entry of the list of grades that a room can ask for.</summary>
public sealed class DBLevelLimitItem : Component
{
    public Button btn_item = null!;
    public Label text_label = null!;

    int index;
    Action<int>? chosen;

    /// <param name="index">From 1.</param>
    public void Load(string text, int index, Action<int> chosen)
    {
        text_label.Text = text;
        (this.index, this.chosen) = (index, chosen);
    }

    protected override void OnWake() => btn_item.AddListener(() => chosen?.Invoke(index));
}
