namespace Keepfall.Game;

/// <summary>
/// The arena ring: the list of a zone's arenas, or one arena. It keeps what the server has told and the player's part in it; the panels in its template
/// listen to it, and show and move themselves.
/// </summary>
public sealed partial class ArenaMatchWidget : ZWidget<ArenaMatchWidget>, IJumpTarget
{
    /// <summary>The arena that was last shown, to which a fight leads back; 0 before any.</summary>
    [OfPlayer] public static int currentZoneID, currentRoomID;

    /// <summary>The arena from which the player went to his fight, as it was then.</summary>
    [OfPlayer] public static ArenaData? beforeFight;

    /// <summary>Swallows clicks while panels move.</summary>
    public SceneObject maskObj = null!;

    public TableDataInfo[] dynamicEffectDataList = [];

    readonly HashSet<int> maskHashCodeHs = [];
    readonly Dictionary<ArenaDynamicEffectType, TableDataInfo> dynamicEffectDataDic = [];
    Routine? arenaDataChangedTask, updateUserTypeTask;

    /// <summary>Raised when the arena on the screen has changed.</summary>
    public event QelEvent? OnUpdateArenaData;

    /// <summary>The player is in the ring, or has left it only to choose his hero or castle. Some things can't be done meanwhile.</summary>
    public static bool inArenaMatch => openedFor == nameof(ArenaMatchWidget);

    /// <summary>The zone whose arenas are listed.</summary>
    public ArenaZoneData? arenaZoneData { get; private set; }

    /// <summary>The arena on the screen; null while the list is.</summary>
    public ArenaData? arenaData { get; private set; }

    /// <summary>The arena before the latest change, from which panels see what has happened. The same record as the present one when nothing has.</summary>
    public ArenaData? lastArenaData { get; private set; }

    /// <summary>The latest change is the end of a fight. A challenger may also leave before it.</summary>
    public bool FightHasEnded => lastArenaData?.arenaID == arenaData?.arenaID && lastArenaData?.fightEndTime != arenaData?.fightEndTime;

    /// <summary>Panels move. Changes wait until they have finished.</summary>
    public bool Masking => maskHashCodeHs.Count > 0;

    /// <summary>A fight in the ring may begin at any moment, until the arenas close.</summary>
    public override bool IsBusy => countTime > 0;

    public override void Open()
    {
        base.Open();
        if (TServer.instance is not { } chat) return;
        StopListening(chat);
        chat.OnTalk += ReceiveTalk;
        chat.OnUserOutIn += TalkUserUpdate_UserCount;
    }

    /// <summary>Shows the arenas of a zone.</summary>
    public void Open(ArenaZoneData zone)
    {
        (lastArenaData, arenaData, arenaZoneData) = (arenaData, null, zone);
        InitAllUserType();
        EnterArenaType = UserType.未进入;
        CheckCanPlaceABet();
        UpdateUserType();
        SetCountTime();
    }

    /// <summary>Shows an arena.</summary>
    public void Open(ArenaData arena)
    {
        (lastArenaData, arenaData) = (arenaData, arena);
        (currentZoneID, currentRoomID) = (arena.arenaZoneID, arena.arenaID);
        FindUserTypes(arena);
        watching = false;
        CheckCanPlaceABet();
        UpdateUserType();
        ArenaDataChanged();
        SetCountTime();
    }

    public TableDataInfo? GetDynamicEffectData(ArenaDynamicEffectType moment) => dynamicEffectDataDic.GetValueOrDefault(moment);

    /// <param name="targetHashcode">Who holds the mask; a panel takes its own hash code.</param>
    public void SetMaskStatus(bool status, int targetHashcode)
    {
        if (status) maskHashCodeHs.Add(targetHashcode);
        else maskHashCodeHs.Remove(targetHashcode);
        maskObj.Active = Masking;
    }

    /// <summary>Tells the panels that the arena has changed, once none of them moves.</summary>
    public void ArenaDataChanged() => Announce(ref arenaDataChangedTask, () => OnUpdateArenaData?.Invoke());

    /// <summary>Call it before changing <see cref="arenaData"/> in place.</summary>
    public void SetLastDataIsCurrent() => lastArenaData = arenaData?.Copy();

    protected override void OnWake()
    {
        base.OnWake();
        topUI?.Load(SystemType.巅峰对决);
        foreach (var table in dynamicEffectDataList)
            if (table.TableData is { RowCount: > 0 } data
                && data.Columns.Contains(MomentColumn) && data.Rows[0][MomentColumn].Value is ArenaDynamicEffectType moment)
                dynamicEffectDataDic[moment] = table;
        ZSoundTool.PlayUISound(UISoundType.打开面板);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (TServer.instance is { } chat) StopListening(chat);
    }

    void StopListening(TServer chat)
    {
        chat.OnTalk -= ReceiveTalk;
        chat.OnUserOutIn -= TalkUserUpdate_UserCount;
    }

    /// <summary>Several changes during one movement are told as one.</summary>
    void Announce(ref Routine? waiting, Action tell)
    {
        waiting?.Stop();
        if (Masking) waiting = StartRoutine(Wait());
        else tell();

        System.Collections.IEnumerator Wait()
        {
            while (Masking) yield return null;
            tell();
        }
    }
}
