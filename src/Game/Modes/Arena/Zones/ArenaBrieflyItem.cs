namespace Keepfall.Game;

/// <summary>An arena in the list of its zone: its master, who challenges him, and what can be done there.</summary>
public sealed class ArenaBrieflyItem : Component
{
    public Label arenaNameText = null!, prizeValueText = null!;

    /// <summary>Hides the coin while the row is partly outside the list.</summary>
    public MyRectMask2D prizeImageRect = null!;

    public PersonView leftPanel = null!, rightPanel = null!;

    /// <summary>What an empty arena shows, one whose master waits, and one with a fight.</summary>
    public SceneObject nonMasterPanel = null!, hasMasterRightPanel = null!, watchPanel = null!;
    public Button gotoMasterButton = null!, gotoChallageButton = null!, leftWatchButton = null!, rightWatchButton = null!;

    ArenaZoneData.ArenaBrieflyData arena = null!;

    /// <summary>A click is being carried out.</summary>
    bool clicked;

    public void Load(ArenaZoneData.ArenaBrieflyData arenaBrieflyData)
    {
        arena = arenaBrieflyData;
        clicked = false;
        arenaNameText.Text = arena.arenaName;
        var (master, challenger) = (arena.masterData, arena.challengerData);
        prizeImageRect.Object.Active = prizeValueText.Object.Active = master is not null;
        prizeValueText.Text = $"x{ArenaReward.Of(arena.otherReward, arena.keepStartTime)}";
        LoadUser(leftPanel, master);
        LoadUser(rightPanel, challenger);
        nonMasterPanel.Active = master is null && challenger is null;
        hasMasterRightPanel.Active = master is not null && challenger is null;
        watchPanel.Active = master is not null && challenger is not null && arena.startFight;
        prizeImageRect.parentTrans = Object.Rect.Parent?.Parent as UiRect;
    }

    protected override void OnWake()
    {
        Object.Get<Button>()!.Clicked += () => Enter(static (_, open) => open());
        gotoMasterButton.Clicked += () => TakePart(ArenaMatchWidget.BecomeMaster);
        gotoChallageButton.Clicked += () => TakePart(ArenaMatchWidget.ChallengeMaster);
        leftWatchButton.Clicked += () => Watch(arena.masterData);
        rightWatchButton.Clicked += () => Watch(arena.challengerData);
    }

    static void LoadUser(PersonView panel, ArenaUserData? user)
    {
        panel.Object.Active = user is not null;
        if (user is not null) panel.Load(user.ToPerson());
    }

    void TakePart(int type)
    {
        if (!ArenaMatchWidget.RequireBand(arena.arenaZoneID)) return;
        if (type == ArenaMatchWidget.ChallengeMaster && arena.masterData?.userId == ZUserData.instance!.userId) ZUITool.instance?.ShowMessage("您已经是擂主,无法攻擂");
        // Refused or not, the ring then shows the arena as it is.
        else Enter((entered, open) => ArenaMatchWidget.SendArenaAction_JoinParticipation(entered.arenaZoneID, entered.arenaID, type, _ => open()));
    }

    /// <summary>Joins the arena's room, and shows the arena when the step between lets it.</summary>
    void Enter(Action<ArenaZoneData.ArenaBrieflyData, Action> first)
    {
        if (clicked) return;
        clicked = true;
        var entered = arena;
        ArenaMatchWidget.JoinArena(entered, joined =>
        {
            clicked = joined;
            if (joined) first(entered, () => ArenaMatchWidget.GetArenaData(entered.arenaZoneID, entered.arenaID, state =>
            {
                if (state is null) clicked = false;
                else ArenaMatchWidget.instance?.Open(state);
            }));
        });
    }

    void Watch(ArenaUserData? fighter)
    {
        if (clicked || fighter is null) return;
        clicked = true;
        ArenaMatchWidget.JoinArena(arena, joined =>
        {
            clicked = joined;
            if (!joined) return;
            (ArenaMatchWidget.currentZoneID, ArenaMatchWidget.currentRoomID) = (arena.arenaZoneID, arena.arenaID);
            ZUITool.instance!.WatchFight(fighter.userId).OnComplate += (_, _) =>
            {
                clicked = false;
                ArenaMatchWidget.LeaveRoom();
            };
        });
    }
}
