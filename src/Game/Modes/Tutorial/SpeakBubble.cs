namespace Keepfall.Game;

/// <summary>The speech bubble of the tutorial. Each click shows the next line; after the last one it destroys itself.</summary>
[Placeholder("tutorial")]
public sealed class SpeakBubble : Component
{
    public RichText text = null!;

    readonly Queue<string> lines = [];

    /// <param name="talk">Lines with "@" between them, each a text and, behind "$", who speaks it from where.</param>
    public void Open(string talk)
    {
        foreach (var line in talk.Split('@')) lines.Enqueue(line.Split('$')[0]);
        Next();
    }

    public void Next()
    {
        if (lines.TryDequeue(out var line)) text.Text = line;
        else Object.Destroy();
    }
}
