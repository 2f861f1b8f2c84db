namespace Keepfall.Game;

/// <summary>A help dialog with a list of paragraphs.</summary>
public sealed class TextPopWindow : Component
{
    const float LeastHeight = 360;

    /// <summary>As high as the paragraphs need; longer ones scroll.</summary>
    public UiRect frame = null!;

    /// <summary>The prototype of a paragraph.</summary>
    public PopWindowContent popWindowContent = null!;

    public Label titleText = null!;

    /// <summary>All three close the window.</summary>
    public Button bgBT = null!, closeBT = null!, confirmBut = null!;

    /// <summary>The column of the paragraphs.</summary>
    public SizeFitter contentParentSizeFitter = null!;

    Action? _closeAction;
    bool closed;

    public void Load(string title, string[] contents, Action? closeAction = null)
    {
        _closeAction = closeAction;
        ZSoundTool.PlaySound("Panel_Open");
        Get<CanvasGroup>()?.FadeIn();
        titleText.Text = title;
        foreach (var text in contents) popWindowContent.Copy(contentParentSizeFitter.Object).Load(text);
        var column = contentParentSizeFitter.Object.Rect;
        column.FlushSize();
        var spare = column.Object.Parent!.Rect.Size.Y - column.Size.Y;
        if (spare > 0) frame.SetSize(frame.Size with { Y = MathF.Max(LeastHeight, frame.Size.Y - spare) });
    }

    public void Close()
    {
        if (closed) return;
        closed = true;
        ZSoundTool.PlaySound("Panel_Close");
        Object.Destroy();
        _closeAction?.Invoke();
    }

    protected override void OnWake()
    {
        foreach (var button in new[] { bgBT, closeBT, confirmBut }) button.Clicked += Close;
    }
}
