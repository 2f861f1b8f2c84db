namespace Keepfall.Game;

/// <summary>Gives buttons a sound and something to do. Each call adds to what the button does already; the sound takes the place of its template's.</summary>
public static class ButtonTool
{
    const UISoundType Explains = UISoundType.点击打开页签;

    public static void AddListener(this Button but, Action? action, UISoundType uISoundType = UISoundType.点击按钮) => Add(but, () => ZSoundTool.PlayUISound(uISoundType), action);

    /// <param name="sound">Empty for none.</param>
    public static void AddListener(this Button but, Action? action, string sound) => Add(but, () => ZSoundTool.PlaySound(sound), action);

    /// <summary>Tells at the button of something in the game's texts, which have its name and description with "|" between them.</summary>
    /// <param name="value">What belongs into the places of the description.</param>
    public static void AddToolDialogClick(this Button but, LanguageValueType type, bool isFlush = false, params object[] value) => but.AddListener(() =>
    {
        var parts = Language.Get(type).Split('|');
        var describe = parts.ElementAtOrDefault(1) ?? "";
        ZUITool.instance?.ToolDialog(parts[0], value.Length > 0 ? describe.QelFormat(value) : describe, but.Object.Rect.GetCenterPos(), isFlush);
    }, Explains);

    public static void AddToolDialogClick(this Button but, int languageId, bool isFlush = false) => but.AddToolDialogClick((LanguageValueType)languageId, isFlush);

    /// <summary>Tells at the button of the item that stands for one of the player's counters.</summary>
    public static void AddToolDialogClick(this Button but, UserDataFieldType userDataFieldType, bool isFlush = false) =>
        but.AddListener(() => ZUITool.instance?.ToolDialog(ZUserData.GetUserFieldToolId(userDataFieldType), but.Object.Rect.GetCenterPos(), isFlush), Explains);

    /// <summary>Explains something in paragraphs.</summary>
    public static void AddTextPopWindowClick(this Button but, int languageId) => but.AddListener(() => ZUITool.instance?.OpenTextPopWindow(languageId), Explains);

    public static void AddZGameDialogClick(this Button but, int languageId, Action? confirmAcion) =>
        but.AddListener(() => ZUITool.instance?.OpenZGameDialog(confirmAcion, languageId), Explains);

    /// <summary>Drops all that code added.</summary>
    public static void RemoveListener(this Button but) => but.ForgetClicked();

    static void Add(Button but, Action play, Action? action)
    {
        but.Sound = null;
        but.Clicked += play;
        but.Clicked += action;
    }
}
