using System.Collections;

namespace Keepfall.Game;

/// <summary>The tutorial under way.</summary>
[Placeholder("tutorial")]
public sealed class Novice : QelSingleton<Novice>
{
    static readonly List<int> finishedGuides = [];

    public static Novice? instance => current;

    /// <summary>Raised with the id of the guide that should start; -1 stands for the most urgent one.</summary>
    public static event Action<int>? OnStartNovice;

    /// <summary>The guides that start by themselves, the most urgent first.</summary>
    public static List<Hashtable> TriggerGuides { get; private set; } = [];

    /// <summary>What a guide says, line by line.</summary>
    public static Dictionary<int, Queue<string>> Lines { get; private set; } = [];

    public NoviceCanvas? Canvas;

    /// <summary>The player can do nothing but follow the guide.</summary>
    public bool BlocksScreen => Canvas.Live()?.mask.Live() is { ActiveInScene: true };

    /// <summary>Takes the tutorial's own tables from the configuration.</summary>
    public static void SetTriggerGuiderData(Hashtable data)
    {
        var guides = HashtableTool.ToList<Hashtable>(data["xin_yindao"]) ?? [];
        TriggerGuides = [.. guides.OrderBy(static row => row.GetVal("youxian_level", 0)).ThenBy(static row => row.GetVal("id", 0))];
        Lines = HashtableTool.ToDict2<int, Hashtable>(data["novice_text"], "id")
            .ToDictionary(row => row.Key, row => new Queue<string>(ZMethodTool.Split(row.Value.GetVal<string>("text"), '|', "")));
    }

    /// <summary>The guides that the player has finished, read from the user record once.</summary>
    public static List<int> GetGuideIDList()
    {
        if (finishedGuides.Count == 0)
            finishedGuides.AddRange(ZMethodTool.Split(ZUserData.instance?.userInfo.GetVal<string>("guide"), '|', 0d).Select(static id => (int)Math.Floor(id)));
        return finishedGuides;
    }

    public static void ClearGuideIdList() => finishedGuides.Clear();

    /// <summary>Whether a guide could start.</summary>
    public static bool JudgeNoviceIsNotRunning() => current is { Running: true, BlocksScreen: false };

    /// <summary>The request's data is the guide that is due next: -1, since there are none yet.</summary>
    public static QelRequest GetGuiderID(bool atLogin)
    {
        var request = new QelRequest(nameof(GetGuiderID));
        request.Complate(0, -1);
        return request;
    }

    public static void StartNovice(int guiderID) => OnStartNovice?.Invoke(guiderID);

    /// <summary>Says the lines of a talk, with "@" between them, and ends when the player has clicked through them.</summary>
    public static IEnumerator ShowSpeak(string content)
    {
        var bubble = Assets.Load<Template>("ui", "novice", nameof(SpeakBubble)).Create(ZUITool.instance!.SCanvas.Object).Get<SpeakBubble>()!;
        bubble.Open(content);
        while (bubble.IsLive()) yield return null;
    }

    /// <summary>Ends the step and takes the guide off the screen.</summary>
    public void Close() => Object.Destroy();
}
