using System.Collections;

namespace Keepfall.Game;

/// <summary>Opening screens, and going from one system of the game to another.</summary>
public sealed partial class ZUITool
{
    /// <summary>Where a jump to a system leads.</summary>
    static readonly Dictionary<SystemType, Action<ZUITool>> systemScreens = new()
    {
        [SystemType.世界Boss] = ui => ui.OpenWidget<DBWidget>(),
    };

    /// <summary>The systems that the player came from, the latest on top.</summary>
    public Stack<SystemType> OldSkipWidgets { get; } = [];

    public void ClearOldSkipWidget() => OldSkipWidgets.Clear();

    /// <summary>Shows a screen, which is made unless it lives.</summary>
    public void OpenWidget<T>(bool showMask = true) where T : ZWidget<T>, new() => StartRoutine(OpenWidgetTask<T>(showMask));

    /// <summary>Goes to a system of the game, if the player has unlocked it.</summary>
    public void SkipWidget(SystemType system)
    {
        if (ZUserData.instance is not { } player) return;
        if (!player.SystemIsUnlock(system)) ShowMessage(player.systemUnlockDatas.GetValueOrDefault(system).GetVal("tipsStr", ""));
        else if (systemScreens.TryGetValue(system, out var open)) open(this);
        else Log.Error($"there is no screen for {system}");
    }

    IEnumerator OpenWidgetTask<T>(bool showMask) where T : ZWidget<T>, new()
    {
        var mask = "ZUITool.OpenWidgetTask:" + typeof(T).Name;
        if (showMask) OpenWaitingMask(name: mask);
        (ZWidget<T>.instance ?? new SceneObject(typeof(T).Name).Add<T>()).Open();
        yield return WaitEndOfFrame.Instance;
        if (showMask) CloseWaitingMask(mask);
    }
}
