namespace Keepfall.Game;

/// <summary>What has happened on the expedition, for the box on its screen.</summary>
public static partial class BigMapWidgetTools
{
    /// <summary>The box keeps the newest ones.</summary>
    const int BEHAVIOR_MESSAGE_COUNT = 20;

    /// <summary>The oldest first.</summary>
    [OfPlayer] public static readonly List<string> BEHAVIOR_MESSAGE = [];

    /// <param name="behavior">The row of "bigmap_event_description".</param>
    /// <param name="choice">Which of its texts, from 0; the last one serves for all further choices.</param>
    /// <param name="variant">Which form of that text, if it has two: 0 for luck, 1 for the other.</param>
    /// <param name="show">Also shows it as a toast.</param>
    public static void RecordBehaviorMessage(int behavior, int choice, int variant, bool show, params object[] values)
    {
        if (GamePara.bigmap_behaviorInfo.GetValueOrDefault(behavior) is not { } row) return;
        var texts = row.GetVal("description", "").Split('|');
        var variants = texts[Math.Min(choice, texts.Length - 1)].Split('$');
        var text = variants[Math.Min(variant, variants.Length - 1)].QelFormat(values);
        BEHAVIOR_MESSAGE.Add(text);
        if (BEHAVIOR_MESSAGE.Count > BEHAVIOR_MESSAGE_COUNT) BEHAVIOR_MESSAGE.RemoveAt(0);
        if (BigMapWidget.instance is not { } screen) return;
        if (show) ZUITool.instance?.ShowMessage(text);
        screen.infoController.AddMessage();
    }
}
