namespace Keepfall.Game;

/// <summary>Gives buttons a sound and something to do. Each call adds to what the button does already.</summary>
public static class ButtonTool
{
    const UISoundType Explains = UISoundType.点击打开页签;

    /// <summary>The sound takes the place of the one that the template gave the button.</summary>
    public static void AddListener(this Button but, Action? action, UISoundType uISoundType = UISoundType.点击按钮)
    {
        but.Sound = null;
        but.Clicked += () =>
        {
            ZSoundTool.PlayUISound(uISoundType);
            action?.Invoke();
        };
    }

    /// <summary>Tells at the button of something in the game's texts, which have its name and description with "|" between them.</summary>
    /// <param name="value">What belongs into the places of the description.</param>
    public static void AddToolDialogClick(this Button but, LanguageValueType type, bool isFlush = false, params object[] value) => but.AddListener(() =>
    {
        var (name, describe) = Language.Get(type).Split('|') is [var first, var second, ..] ? (first, second) : (Language.Get(type), "");
        ZUITool.instance?.ToolDialog(name, value.Length > 0 ? describe.QelFormat(value) : describe, but.Object.Rect.GetCenterPos(), isFlush);
    }, Explains);

    /// <summary>Tells at the button of an item.</summary>
    public static void AddToolDialogClick(this Button but, int toolId, bool isFlush = false) =>
        but.AddListener(() => ZUITool.instance?.ToolDialog(toolId, but.Object.Rect.GetCenterPos(), isFlush), Explains);

    /// <summary>Explains something in paragraphs.</summary>
    public static void AddTextPopWindowClick(this Button but, int languageId) => but.AddListener(() => ZUITool.instance?.OpenTextPopWindow(languageId), Explains);

    public static void AddZGameDialogClick(this Button but, int languageId, Action? confirmAcion) =>
        but.AddListener(() => ZUITool.instance?.OpenZGameDialog(confirmAcion, languageId), Explains);

    /// <summary>Drops all that code added.</summary>
    public static void RemoveListener(this Button but) => but.ForgetClicked();
}
