using System.Numerics;

namespace Keepfall.Game;

/// <summary>The local player's control of their own hero. The HUD turns pointer and keys into calls on it; the hero checks costs and cooldowns.</summary>
public sealed partial class NFController : QelSingleton<NFController>
{
    /// <summary>Seconds into the fight before the player may act.</summary>
    const float ControlStart = 3;

    /// <summary>Casts by skill id in this fight, for the statistics report.</summary>
    public static readonly Dictionary<int, int> skillUseCountDic = [];

    [RunTime] public NFRole? role;

    /// <summary>The argument is the skill's index in the hero's list.</summary>
    public QelEvent<int>? OnSkillInfoChanged;

    /// <summary>Arguments: the new skill's id and its index in the hero's list.</summary>
    public QelEvent<int, int>? OnSkillFission;

    /// <summary>The player's hero if the record belongs to it, else null.</summary>
    public static NFRole? HeroOf(NFUnitInfo? record) => current?.role.Live() is { } hero && hero == record?.unit ? hero : null;

    public static Vector2 FightPointToScreenPoint(Vector3 fightPoint) => NFCamera.current!.cam.WorldToScreen(fightPoint);

    public static Vector3 ScreenPointToFightPoint(Vector2 screenPoint) => NFSkillTips.ScreenPointToFightPoint(screenPoint);

    public void MyStart(NFRole hero)
    {
        Unsubscribe();
        role = hero;
        skillUseCountDic.Clear();
        hero.ClickSkill += ClickSkill;
        hero.OnJump += PlayJumpSound;
        foreach (var skill in hero.skillInfos) skill.OnChange += RoleSkillInfo_OnChange;
        this.RestartQelTask(ref coro, _MyTask());
        this.RestartQelTask(ref noBallisticShootTask, GamePara.NoBallisticShoot ? NoBallisticShootTask() : null);
        var record = hero.GetInfo()!;
        record.OnAddBuff += static _ => GameWidget.instance?.injuryTip?.Show(InjuryTip.TipType.InjuryBuff);
        record.OnRemoveBuff += static _ => GameWidget.instance?.injuryTip?.Hide(InjuryTip.TipType.InjuryBuff);
    }

    [System.Diagnostics.CodeAnalysis.MemberNotNullWhen(true, nameof(role))]
    public bool CanControl() =>
        NFFightSync.current is { startCountdown: >= ControlStart } && NFFight.current is { isStartShowOver: true, fightEnd: false }
        && role is { Destroyed: false, death: false, isTesting: false };

    /// <summary>Spends fission energy to turn one of the hero's skills into another.</summary>
    public void SkillFission(int from, int to)
    {
        if (role is null || role.fissionEnergy < GamePara.fissionEnergy || role.GetSkillInfo(from, 0) is not { banMarge: false } skill) return;
        ZSoundTool.PlaySound("Effect_SkillUp1", ZSoundTool.SoundType.ui);
        if (NFFight.current?.fightType != GamePara.FIGHT_TYPE_SIMPLE_PVE) NFFightSync.current?.AddFissionSkill(role.id, from, to);
        var index = ApplyFission(role, skill, to);
        OnSkillFission?.Invoke(to, index);
    }

    /// <summary>Makes a skill ready at once.</summary>
    public void AttackCD(int id) => role?.skillInfos.Find(skill => skill.id == id)?.nowCdTime = QelFixedUpdateManager.time - 1;

    /// <summary>The part of a fission that both clients run. Returns the skill's position in the hero's list.</summary>
    internal static int ApplyFission(NFRole hero, NFSkillInfo skill, int to)
    {
        var index = hero.GetSkillInfoIndex(skill);
        hero.fissionEnergy -= GamePara.fissionEnergy;
        hero.FissionSkill(skill.id, to, constraint: false, 0, 0);
        if (hero.IsControlled) current!.OnSkillInfoChanged?.Invoke(index);
        return index;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Unsubscribe();
    }

    static void ClickSkill(int id) => skillUseCountDic[id] = skillUseCountDic.GetValueOrDefault(id) + 1;

    void RoleSkillInfo_OnChange(NFSkillInfo skill) => OnSkillInfoChanged?.Invoke(role!.GetSkillInfoIndex(skill));

    void Unsubscribe()
    {
        if (role is null) return;
        role.ClickSkill -= ClickSkill;
        role.OnJump -= PlayJumpSound;
        foreach (var skill in role.skillInfos) skill.OnChange -= RoleSkillInfo_OnChange;
    }
}
