/*
 * Lets the player browse zones and the arenas in them while he is in none. Showing the panel loads
 * the zone list, after a wait if he comes from an arena. A zone selected there, or the update
 * button, goes through ClickArenaZoneChangeButton, which requests the zone's data; when that has
 * loaded, UpdateArenaBrieflyItemControl rebuilds the texts and rows from the widget's
 * arenaZoneData. On entering an arena the panel stays for a moment before it hides.
 */
using UserType = Keepfall.Game.ArenaMatchWidget.UserType;

namespace Keepfall.Game;

/// <summary>The arenas of one zone, and the list of all zones beside them. Shown while the player is in no arena.</summary>
public sealed class ArenaSelectArenaPanel : ArenaObjElement_CheckUpdate
{
    const int HelpText = 10;

    /// <summary>Seconds from one row's appearance to the next.</summary>
    const float RowDelay = .1f;

    static readonly Color open = Color.Parse("#8ef07a"), closed = Color.Parse("#ffa79a");

    public ArenaWidgetRankList rankList = null!;
    public ArenaCountTimeForEnd countTime = null!;
    public Button backButton = null!, updateButton = null!;
    public Label arenaZoneNameText = null!, arenaZoneStatus_WeiWangText = null!, arenaZoneStatus_TipText = null!;

    /// <summary>Holds a row for each arena.</summary>
    public SceneObject parentPanel = null!;

    /// <summary>Says that there are more empty arenas than the list shows.</summary>
    public SceneObject tipsText = null!;

    /// <summary>The levels at which everybody fights in this zone.</summary>
    public Label otherTipsText = null!;

    public ScrollView zonePanelRect = null!;
    public ArenaBrieflyItem arenaBrieflyItemTemplate = null!;

    /// <summary>
    /// Reads the zone from the widget, so its data must be loaded first; without it, or without a
    /// configuration row for the zone, everything stays as it was.
    /// </summary>
    public void UpdateArenaBrieflyItemControl()
    {
        if (arenaMatchWidget.arenaZoneData is not { } zone || GamePara.leitai_conf.GetValueOrDefault(zone.arenaZoneID) is not { } row) return;
        otherTipsText.Text = Language.Get(LanguageValueType.擂台界面等级压制提示).QelFormat(row.GetVal("leitai_level", 0));
        arenaZoneNameText.Text = row.GetVal("name", "");
        arenaZoneStatus_WeiWangText.Text = "威望" + ArenaMatchWidget.BandOf(zone.arenaZoneID);
        var isOwn = ArenaMatchWidget.MayFightIn(zone.arenaZoneID);
        (arenaZoneStatus_TipText.Text, arenaZoneStatus_TipText.Color) = isOwn ? ("(可上擂)", open) : ("(不可上擂)", closed);
        zonePanelRect.Content!.AnchoredPosition = default;
        // OfType drops null entries, and a shorter result reveals the tip: 8 entries with 3 nulls
        // give 5 rows and the tip.
        var arenas = zone.arenaBrieflyDatas.OfType<ArenaZoneData.ArenaBrieflyData>().ToList();
        tipsText.Active = arenas.Count < zone.arenaBrieflyDatas.Count;
        var delay = 0f;
        foreach (var (item, arena) in parentPanel.Fill(arenaBrieflyItemTemplate, arenas))
        {
            item.Load(arena);
            var group = item.Object.GetOrAdd<CanvasGroup>();
            // A fade still running on this group would pull against the new one.
            group.StopTweens();
            group.Alpha = 0;
            group.Tween(Prop.GroupAlpha, 1, .4f).With(Ease.QuadOut).After(delay);
            // The third row starts at .2 seconds, while the first, which takes .4, is still fading
            // in.
            delay += RowDelay;
        }
    }

    protected override void OnWake()
    {
        base.OnWake();
        backButton.Clicked += BackClick;
        updateButton.Clicked += () => ClickArenaZoneChangeButton(0);
        rankList.selectRankItemEvent += ClickArenaZoneChangeButton;
        arenaMatchWidget.topUI!.TipCallBack = static () => ZUITool.instance?.OpenTextPopWindow(HelpText);
        arenaMatchWidget.CountTimeEvent += countTime.ShowCountTime;
    }

    /// <summary>
    /// Left empty so that the panel doesn't subscribe to changes of a single arena, as the base
    /// would; it shows a whole zone.
    /// </summary>
    protected override void ArenaObjActiveByUserType_OnUpdateActive(bool active) { }

    protected override bool ActiveDynamicEffect(bool active, UserType userType, UserType lastType)
    {
        if (active)
        {
            // With no flags from before there is no arena screen to wait for, so the zones load
            // without delay.
            if (GetDynamicEffectData(ArenaDynamicEffectType.离开擂台界面, -1, "等待时间") is [float wait]) Tween.Wait(lastType == 0 ? 0 : wait).WhenDone(LoadZones);
            return true;
        }
        if (!IsEntering(userType, lastType) || GetDynamicEffectData(ArenaDynamicEffectType.进入擂台界面, -1, "起始进入时间") is not [float stay]) return true;
        // The base would hide the object at once on true; false leaves that to HideAfter.
        HideAfter(stay);
        return false;
    }

    static void BackClick() => ZUITool.instance?.SkipWidget(SystemType.玩法);

    void LoadZones()
    {
        if (this.IsLive()) rankList.Load();
    }

    /// <param name="zoneId">0 loads the shown zone again.</param>
    void ClickArenaZoneChangeButton(int zoneId)
    {
        if (GamePara.leitai_conf.Count == 0) return;
        // 0 means the shown zone, or the player's own when none has been loaded yet.
        if (zoneId == 0) zoneId = arenaMatchWidget.arenaZoneData?.arenaZoneID ?? ArenaMatchWidget.OwnZone;
        arenaMatchWidget.UpdateArenaZoneData(zoneId, loaded =>
        {
            // The panel may have been destroyed before the answer came.
            if (loaded && this.IsLive()) UpdateArenaBrieflyItemControl();
        });
    }
}
