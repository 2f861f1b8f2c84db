using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>A hero: the one unit of each user, steered by the player's control or by the AI. This file has its data, its start and its skill list.</summary>
public sealed partial class NFRole : NFSpecialActionUnit
{
    public const string MY_TAG = "role";

    /// <summary>The buff that every hero carries; it counts lost stars and triggers the awakening.</summary>
    public const string AwakeningBuffId = "BF_00000";

    /// <summary>The columns that grow with its level, and their display names.</summary>
    public static readonly IReadOnlyList<string> TableLvUpFields = ["attack", "hp"], TableLvUpShows = ["攻击力", "血量"];

    /// <summary>Coins gained by skill id, for the fight report.</summary>
    public readonly Dictionary<int, int> skillGetCoinDic = [];

    [RunTime] public int roleid;
    [RunTime] public int attackSkillId;
    [RunTime] public int bigSkillId;

    /// <summary>-1 for the hero's default skin.</summary>
    [RunTime] public int skinID = -1;

    [RunTime] public FightDataStruct.FormationData formation = new();
    [RunTime] public FightDataStruct.UserData userInfo = new();

    /// <summary>The user's skill levels.</summary>
    [RunTime] public List<FightDataStruct.SkillItemData> skillInfo = [];

    /// <summary>The formation's skills, in its order.</summary>
    [RunTime] public List<int> skillIds = [];

    [RunTime] public NFSkillInfo? attackInfo;
    [RunTime] public NFSkillInfo? bigSkillInfo;

    /// <summary>The icon of the user's rank.</summary>
    [RunTime] public string userDanIcon = "";

    [RunTime] public RoleGhostControl? roleGhostControl;
    [RunTime] public NFRoleDieSlowShow? dieshow;

    public string userName => ResidentMark.NameOf(userInfo.id, userInfo.name ?? "");

    public int userId => userInfo.id;

    public int userTitle => userInfo.title;

    /// <summary>The component that animates the hero.</summary>
    [RunTime] public RoleBase? roleBase { get; private set; }

    /// <summary>Null while no computer player runs it.</summary>
    [RunTime] public AILevelOfDifficulty? AILevelOfDifficulty { get; set; }

    /// <summary>Set by the AI while it charges a skill.</summary>
    [RunTime] public bool IsStoraging { get; set; }

    /// <summary>The player at this client steers it.</summary>
    public bool IsControlled => NFController.current?.role == this;

    public NFUnit? AwakeningBuff => GetInfo()?.nowBuffs.Find(static buff => buff.templateId == AwakeningBuffId)?.unit.Live();

    /// <summary>Its health may fall without an awakening, and without the armour's burst.</summary>
    public void StopAwakening()
    {
        foreach (var tree in AwakeningBuff?.actionTrees ?? [])
            if (tree.name is "血量低于下限时爆气触发" or "血量低于下限时损毁表演") tree.MyStop();
    }

    static string FightType => NFFight.current?.fightType ?? "";

    bool OnLeftTeam => team?.type == TeamType.Left;

    string SkinSuffix => createUnitParam?.skinSuffix ?? "";

    public override void Init(Hashtable info)
    {
        if (Active) return;
        unitType = UnitType.英雄;
        base.Init(info);
        tags!.Add(MY_TAG);
        roleid = info.GetVal("id", 0);
        attackSkillId = info.GetVal("attackskill", 0);
        bigSkillId = info.GetVal("bigskill", 0);
        harmToAngerRate = GamePara.gameConfig.GetVal(FightType == GamePara.FIGHT_TYPE_SIMPLE_PVE ? "pve_harmToAngerRate" : "harmToAngerRate", 1f);
        InitEnergy(info);
        InitMotion();
        FindAttackPoints();
        if (FightType == GamePara.FIGHT_TYPE_DEADBALL) StartRoutine(NextTask());
    }

    /// <summary>Throws: a hero needs the overload with user and formation.</summary>
    public override void MyStart(byte clientId, int id, NFTeam? team, NFUnitInfo? creater, CreateUnitParam createUnitParam) => throw new QelException("禁止调用");

    public void MyStart(
        byte clientId, int id, NFTeam? team, NFUnitInfo? creater, IEnumerable<FightDataStruct.SkillItemData> skillInfo,
        FightDataStruct.FormationData formation, FightDataStruct.UserData userInfo, CreateUnitParam createUnitParam)
    {
        if (Active) return;
        base.MyStart(clientId, id, team, creater, createUnitParam);
        var record = GetInfo()!;
        this.skillInfo = [.. skillInfo];
        this.formation = formation;
        this.userInfo = userInfo;
        userDanIcon = GamePara.duanweiunlocklist?.Count > 0 ? GamePara.GetDuanWeiUnLockConfig(userInfo.weiwang).GetVal("icon", "")! : "";
        dying = false;
        roleBase?.MyStart();
        StartMotion();

        skillIds = Ids(formation.skills);
        LoadSkills(skillIds);
        team?.roles.AddLast(this);
        this.RestartQelTask(ref energyTask, AddEnergyTask());
        this.RestartQelTask(ref skillCDTask, SkillCDTask());
        this.RestartQelTask(ref skillCanUseTask, SkillCanUseTask());
        this.RestartQelTask(ref updateTask, UpdateTask());
        record.OnBaseCreateUnit += NFRole_OnBaseCreateUnit;
        OnHarm += GetHarm;

        if (!GamePara.CREATE_DEADBALL && baseInfo.GetVal("passivebuff", "") is { Length: > 0 } passive) AddStandingBuff(passive, id - 100, SkinSuffix);
        NFFight.current?.RaiseCreateUnit(record);
        CreateOrSetP<NFCL_CustomBool, bool>(UseOutSetTarget, false);
        CreateOrSetP<NFCL_CustomVector3, Vector3>(OutSetTargetPos, Vector3.Zero);
        NFFight.current?.playerHeadDic[record] = userInfo.head.ToString();
        StartLook();
        dieshow = Get<NFRoleDieSlowShow>();
        if (ZUserData.instance?.fightType == GamePara.FIGHT_TYPE_SIMPLE_PVE) ApplyExplorationHealth();
    }

    public override void MyStop()
    {
        base.MyStop();
        team?.roles.Remove(this);
        energyTask?.Stop();
        skillCDTask?.Stop();
        skillCanUseTask?.Stop();
        OnHarm -= GetHarm;
        if (clientId == NFFight.current?.clientId) NFSkillTips.current?.Clear();
    }

    public override void ChangeTeam(NFTeam oldTeam, NFTeam newTeam)
    {
        base.ChangeTeam(oldTeam, newTeam);
        if (oldTeam.roles.Remove(this)) newTeam.roles.AddLast(this);
    }

    /// <summary>Positions 0 to 3 of the list are the skill buttons; seals address them by position too.</summary>
    public override void LoadSkills(IEnumerable<int> skillIds)
    {
        skillInfos.Clear();
        List<int> equipped = [.. skillIds];
        HashSet<int> taken = [];
        foreach (var id in (int[])[equipped.FirstOrDefault(), .. Ids(formation.originalskills), attackSkillId, bigSkillId, .. equipped.Skip(1)])
        {
            if (id != 0 && !taken.Add(id)) continue;
            var row = id == 0 ? null : GamePara.GetSkillConfig(id, canNull: true);
            if (id != 0 && row is null) Log.Error($"英雄({templateId})的技能不存在:{id}");
            var ownLevel = row is not null && id != attackSkillId && id != bigSkillId;
            var level = FightType == GamePara.FIGHT_TYPE_DEADBALL ? 1 : ownLevel ? GetSkillLevel(id, unitLevel) : unitLevel;
            var skill = NFSkillInfo.Create(id, this, 0, level, 0);
            SkillMyStart(skill, createNew: false);
            if (id == attackSkillId) attackInfo = skill;
            if (id == bigSkillId) bigSkillInfo = skill;
            if (row is not null && !NFFight.IsPve) skill.nowCdTime = row.GetVal("startinterval", 0f);
        }
    }

    /// <summary>Id 0 stands for the normal attack.</summary>
    public override NFSkillInfo? GetSkillInfo(int skillID, int skillIndex) => skillID == 0 ? attackInfo : base.GetSkillInfo(skillID, skillIndex);

    public int GetSkillLevel(int id, int def) => skillInfo.Find(entry => entry.skillid == id)?.skilllv ?? def;

    /// <summary>Puts a buff on the hero that both clients create by themselves. Null when it can't be made.</summary>
    public NFBuff? AddStandingBuff(string buffId, int unitId, string skinSuffix = "")
    {
        var buff = NFBuffManager.current?.GetUnit2(buffId, skinSuffix, buffPos, localPos: Vector3.Zero, localEulerAngles: Vector3.Zero);
        if (!NFFight.TryInit(buff, NFAssetType.Buffs, buffId)) return null;
        buff.MyStart(clientId, unitId, team, GetInfo(), GetInfo()!, CreateUnitParam.Create(1, unitLevel, -1, 1, skinSuffix));
        return buff;
    }

    /// <summary>Multiplies health and maximum health.</summary>
    public void ScaleHealth(float rate)
    {
        var health = hp * rate;
        maxHp *= rate;
        hp = health;
    }

    protected override void OnWake()
    {
        base.OnWake();
        roleBase = Object.FindBelow<RoleBase>(inactiveToo: true);
        roleBase?.Init(this);
    }

    static List<int> Ids(string? text) => text.IsNullOrEmpty() ? [] : [.. ZMethodTool.Split(text, ',', 0)];

    void ApplyExplorationHealth()
    {
        if (NewPveManager.currentData is not { } level) return;
        if (team?.type == TeamType.Right && level.heroDatas.Find(hero => hero.heroId == roleid) is { fixVal: true } entry) ScaleHealth(entry.hpRate);
        else if (OnLeftTeam && IsControlled) ScaleHealth(level.hpRate);
        else return;
        info["hp"] = maxHp;
    }

    /// <summary>Dead ball: gives the player's hero the ball's aim line once the HUD is there.</summary>
    IEnumerator NextTask()
    {
        while (GameWidget.instance is null) yield return null;
        if (IsControlled) GameWidget.instance.link?.Create(Object);
    }
}
