using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening full screens.</summary>
public sealed partial class ZUITool
{
    /// <summary>The live screens that this manager created.</summary>
    [RunTime] public readonly List<ZWidgetBase> LoadedUi = [];

    /// <summary>Raised when a screen has opened; the tutorial waits for it.</summary>
    public event QelEvent<ZWidgetBase>? OnLoadComplete;

    /// <summary>Shows a screen, creating it if needed, under the waiting mask if <paramref name="showMask"/>.</summary>
    public void OpenWidget<T>(bool showMask = true) where T : ZWidget<T> => OpenWidget(typeof(T).Name, ZWidget<T>.instance, showMask);

    /// <summary>Shows a screen by name, for template-bound buttons.</summary>
    public void ShowWidget(string name) => OpenWidget(name, LoadedUi.Find(screen => screen.IsLive() && screen.Name == name), showMask: true);

    /// <summary>Shows a screen from the given template at once, without a mask.</summary>
    public void OpenWidget<T>(T template) where T : ZWidget<T>
    {
        var screen = ZWidget<T>.instance ?? Keep(ZResTool.GetWidget(template.Object).Get<T>()!);
        screen.Open();
        OnLoadComplete?.Invoke(screen);
    }

    /// <summary>Destroys the inactive screens.</summary>
    /// <param name="includeOpen">Closes the active ones too.</param>
    public void UnLoadAllUi(bool includeOpen = false)
    {
        foreach (var screen in LoadedUi.ToArray())
        {
            if (screen.IsLive() && screen.Object.Active)
            {
                if (includeOpen) screen.Close();
                continue;
            }
            LoadedUi.Remove(screen);
            if (screen.IsLive()) screen.Object.DestroyNow();
        }
    }

    void OpenWidget(string name, ZWidgetBase? live, bool showMask)
    {
        // What a late answer or a back button still opens would close the loading screen, and end its load for good.
        if (Scenes.Active != LoadingManager.Scene || name == nameof(MatchLoadingWgt)) StartRoutine(OpenWidgetTask(name, live, showMask));
    }

    IEnumerator OpenWidgetTask(string name, ZWidgetBase? screen, bool showMask)
    {
        var mask = "ZUITool.OpenWidgetTask:" + name;
        if (showMask) OpenWaitingMask(name: mask);
        if (screen is null && ZResTool.GetWidget(name)?.Get<ZWidgetBase>() is { } made) screen = Keep(made);
        screen?.Open();
        yield return WaitEndOfFrame.Instance;
        if (showMask) CloseWaitingMask(mask);
        if (screen.IsLive()) OnLoadComplete?.Invoke(screen);
    }

    T Keep<T>(T screen) where T : ZWidgetBase
    {
        if (screen is not LoadingWidget) LoadedUi.Add(screen);
        return screen;
    }
}
