namespace Keepfall.Game;

/// <summary>Adds click handlers with a sound. Handlers accumulate; the sound replaces the template's.</summary>
public static class ButtonTool
{
    const UISoundType Explains = UISoundType.点击打开页签;

    public static void AddListener(this Button but, Action? action, UISoundType uISoundType = UISoundType.点击按钮) =>
        Add(but, () => ZSoundTool.PlayUISound(uISoundType), action);

    /// <param name="sound">Empty for none.</param>
    public static void AddListener(this Button but, Action? action, string sound) => Add(but, () => ZSoundTool.PlaySound(sound), action);

    /// <summary>On click, shows a tool-tip from a language text of the form "name|description".</summary>
    /// <param name="value">Values for the description's placeholders.</param>
    public static void AddToolDialogClick(this Button but, LanguageValueType type, bool isFlush = false, params object[] value) => but.AddListener(() =>
    {
        var parts = Language.Get(type).Split('|');
        var describe = parts.ElementAtOrDefault(1) ?? "";
        ZUITool.instance?.ToolDialog(parts[0], value.Length > 0 ? describe.QelFormat(value) : describe, but.Object.Rect.GetCenterPos(), isFlush);
    }, Explains);

    public static void AddToolDialogClick(this Button but, int languageId, bool isFlush = false) =>
        but.AddToolDialogClick((LanguageValueType)languageId, isFlush);

    /// <summary>On click, shows the tool-tip of the item behind one of the player's counters.</summary>
    public static void AddToolDialogClick(this Button but, UserDataFieldType userDataFieldType, bool isFlush = false) =>
        but.AddListener(() => ZUITool.instance?.ToolDialog(ZUserData.GetUserFieldToolId(userDataFieldType), but.Object.Rect.GetCenterPos(), isFlush), Explains);

    /// <summary>On click, opens a <see cref="TextPopWindow"/> with that text.</summary>
    public static void AddTextPopWindowClick(this Button but, int languageId) =>
        but.AddListener(() => ZUITool.instance?.OpenTextPopWindow(languageId), Explains);

    public static void AddZGameDialogClick(this Button but, int languageId, Action? confirmAcion) =>
        but.AddListener(() => ZUITool.instance?.OpenZGameDialog(confirmAcion, languageId), Explains);

    /// <summary>False while a dialog or the waiting mask lies over it.</summary>
    public static bool IsUncovered(this Button but) =>
        ZUITool.instance is { } ui && HitTest.Front(ui.uiCamera.WorldToScreen(but.Transform.Position))?.Object.FindAbove<Button>() == but;

    /// <summary>Removes all click handlers that code added.</summary>
    public static void RemoveListener(this Button but) => but.ForgetClicked();

    static void Add(Button but, Action play, Action? action)
    {
        but.Sound = null;
        but.Clicked += play;
        but.Clicked += action;
    }
}
