namespace Keepfall.Game;

/// <summary>The list of grades that a room can ask for. It closes by a choice or a click beside it.</summary>
public sealed class DBLevelLimitList : Component
{
    /// <summary>The first entry is no limit.</summary>
    const int Entries = 11;

    public DBLevelLimitItem limitItem = null!;
    public SceneObject content = null!;
    public Button btn_limitMask = null!;

    /// <param name="text">An entry's text, by its number from 1.</param>
    public void Open(Func<int, string> text, Action<int> chosen)
    {
        Object.Active = true;
        foreach (var (i, item) in content.Fill(limitItem, Entries).Index())
        {
            item.Load(text(i + 1), i + 1, index =>
            {
                Close();
                chosen(index);
            });
        }
    }

    protected override void OnWake() => btn_limitMask.Clicked += Close;

    void Close() => Object.Active = false;
}
