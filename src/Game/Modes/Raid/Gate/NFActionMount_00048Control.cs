using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Decides when the gate's trees create the raid's next boss, and gives it the strength of its level.</summary>
[Needs("创建等待时间", "创建中", "当前boss对象", "同步附加数据")]
public sealed partial class NFActionMount_00048Control : UnitScript<NFRangeItem>
{
    /// <summary>Seconds that the first boss waits for the second hero's entrance.</summary>
    const float LongestEntrance = 5;

    static readonly Vector3 BossPlace = new(10, 3, 0);

    string bossTemplateID = "";
    int levelCount;

    /// <summary>The main client has gone silent, and this one has taken over.</summary>
    bool isMain;

    NFUnitInfo? welcomed;

    /// <summary>The attack factor of the current boss level.</summary>
    public static float damageAdd { get; private set; } = 1;

    public static bool IsAllIn => NFFight.current?.doublePlayersEntryMessage.Count > 1;

    /// <summary>This client has to make the next boss.</summary>
    bool IsDue => (isMain || NFFight.current is { } fight && fight.clientId == fight.mainClientId) && !Need<bool>("创建中")
        && !(Need<NFUnitInfo>("当前boss对象") is { destroyed: false } boss && boss.unit.IsLive());

    protected override void Begin()
    {
        if (NFFight.current is not { fightDataStruct: { } setup } fight) return;
        var raid = setup.baseData?["dcpve"] as Hashtable;
        ResetResults(setup.otherData.GetVal("bossInfoId", 0), raid.GetVal("castleid", 0));
        damageAdd = 1;
        (isMain, welcomed) = (false, null);
        bossTemplateID = GamePara.doubleCooperationPVEBossConfHts.GetValueOrDefault(raid.GetVal("bossid", 0)).GetVal("bossid", "");
        levelCount = LevelsOf(setup).Length;
        foreach (var plugin in fight.teamL.stages.Concat(fight.teamR.stages))
            if (plugin.tags?.HasTag("城堡插件") == true) Override(plugin, NFUnit.StatusType.IGNOREHARM, true);
        if (bossTemplateID.Length == 0) return;

        While(this, () => fight.OnCreateUnit += Strengthen, () => fight.OnCreateUnit -= Strengthen);
        While(this, () => fight.OnMainControlChanged += TakeControl, () => fight.OnMainControlChanged -= TakeControl);
        Run(ControlCreationTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (bossTemplateID.Length == 0) return;
        switch (name)
        {
            case "daojishi":
                var title = Need<int>(tree, "当前次数") == 0 ? "Boss生成中" : "Boss升级中";
                ZUITool.instance?.CreateBossCountDown(title, (int)MathF.Round(Need<float>("创建等待时间")));
                Object.FindBelow<BossShade>(inactiveToo: true)?.Grow(StrengthOf(1).GetVal("spine", "")!, Need<float>("创建等待时间"));
                break;
            case "ReadyCreate":
                if (unit.GetObjP("同步附加数据") is Hashtable data) tree.SetP("创建位置", data["createPos"] as Vector3? ?? default);
                tree.SetP("创建等级", Math.Max(1, Math.Min(Need<int>(tree, "当前次数"), levelCount)));
                break;
            case "CreateOver":
                unit.SetP("创建中", false);
                // While one client is silent, both make the next boss. Its id, -400 less its number, is the same for both, so it comes once.
                if (Need<NFUnitInfo>(tree, "当前boss对象") is not { destroyed: false } made || made == welcomed || made.unit.Live() is not NFServant boss) break;
                welcomed = made;
                Welcome(boss, Need<int>(tree, "创建等级"));
                break;
        }
    }

    /// <summary>The row of a level of this fight's beast.</summary>
    public static Hashtable? StrengthOf(int level) => Array.Find(LevelsOf(NFFight.current?.fightDataStruct), row => row.GetVal("level", 0) == level);

    static Hashtable[] LevelsOf(FightDataStruct? setup) => [.. (setup?.otherData["bossHts"] as IEnumerable ?? Array.Empty<Hashtable>()).OfType<Hashtable>()];

    static void Strengthen(NFUnitInfo made)
    {
        if (made is { teamType: TeamType.Right, destroyed: false }) made.unit.Live()?.AddPRateAdd(NFUnit.StatusType.ATTACK, damageAdd - 1);
    }

    void TakeControl(bool takes) => isMain = takes;

    IEnumerator ControlCreationTask()
    {
        for (var elapsed = 0f; !IsAllIn && elapsed < LongestEntrance; elapsed += QelFixedUpdateManager.deltaTime) yield return null;
        var countdown = QelFixedUpdateManager.GetDelayFrame(Need<float>("创建等待时间"));
        while (true)
        {
            yield return null;
            if (!IsDue) continue;
            unit.NoticeToTreeEvent("daojishi", null);
            for (var step = 0; step < countdown; step++) yield return null;
            // The other client's may have come meanwhile, after a lost connection.
            if (!IsDue) continue;
            unit.SetObjP("同步附加数据", new Hashtable { ["createPos"] = BossPlace });
            unit.SetP("创建中", true);
            unit.NoticeToTreeEvent("CreateBoss", bossTemplateID);
        }
    }

    void Welcome(NFServant boss, int level)
    {
        if (StrengthOf(level) is { } strength)
        {
            boss.SetHealth(strength.GetVal("hp", 0f));
            damageAdd = strength.GetVal("attack", 0) / 100f;
        }
        KeepScore(boss);
    }
}
