using System.Collections;

namespace Keepfall.Game;

/// <summary>A short text that a click anywhere closes.</summary>
public sealed class GameNotice : OnceDialog
{
    public Label content = null!;

    public void Open(Hashtable record)
    {
        content.Text = record.GetVal("content", "");
        FadeIn();
    }
}
