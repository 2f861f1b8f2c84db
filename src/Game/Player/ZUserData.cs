using System.Collections;

namespace Keepfall.Game;

/// <summary>All that the client knows of its player. Lives for the whole run.</summary>
public sealed partial class ZUserData : Component
{
    static ZUserData? _instance;

    /// <summary>The player's number on the game servers.</summary>
    public int userId;

    /// <summary>The client is catching up on a fight already under way.</summary>
    public bool isQuickly
    {
        get;
        set
        {
            field = value;
            // Trees that rest have to notice.
            QelFixedUpdateManager.current?.WakeAll();
        }
    }

    /// <summary>Every opponent is played by the computer, so no fight pushes count.</summary>
    public bool isAllEnemyIsAI;

    /// <summary>A story is told; nothing else opens by itself.</summary>
    public bool isPlayStory;

    /// <summary>The player is logged in, so the network delay may be shown.</summary>
    public bool isShowNetDelay;

    /// <summary>The player's record as the server sent it; null before the login.</summary>
    public Hashtable? userInfo { get; private set; }

    /// <summary>The hero that the player plays.</summary>
    public int CurrentFormationId;

    /// <summary>A recorded fight is being watched.</summary>
    public bool isReplay;

    /// <summary>Whether there are advertisements to watch.</summary>
    public int guanggao_kaiguan;

    /// <summary>The most keys that the player can have.</summary>
    public int max_key_num;


    public static ZUserData? instance => _instance.Live();

    public Hashtable GetUser() => userInfo ?? throw new InvalidOperationException("未获取 user");

    /// <summary>Takes the player's record from the game server.</summary>
    public void SetUser(Hashtable record)
    {
        userInfo = record;
        userId = HashtableTool.GetVal(record, "id", userId);
        CurrentFormationId = record.GetVal("nowformation", 0);
        JRedPointTools.userIdStr = userId.ToString();
        ZUITool.FlushAnyoneCoinAndGem();
    }

    /// <summary>Starts fetching everything else about the player.</summary>
    public void LoadData()
    {
        isShowNetDelay = true;
        JRedPointTools.InitJRedPointTools();
    }

    /// <summary>Asks the game server for the player's record again.</summary>
    public QelRequest? FlushUserInfo(Action? callback = null) => Load("GetUserData", data =>
    {
        if (data is Hashtable record) SetUser(record);
    }, callback);

    protected override void OnWake()
    {
        _instance = this;
        if (Object.Parent is null) Object.SurviveScenes();
    }
}
