using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>The gates by which the tutorial restricts the player. A gate answers with the point to use, or with null to refuse.</summary>
public sealed partial class NFController
{
    /// <param name="check">True while the skill is aimed, false when it is used.</param>
    public delegate Vector2? SkillGate(Vector2 point, int skillId, bool auto, bool check);

    public QelFun<Vector2, Vector2?>? OnNewGuideCheckAttack;
    public SkillGate? OnNewGuideCheckSkill;

    /// <summary>True refuses the big skill.</summary>
    public QelFun<bool>? OnNewGuideCheckAnger;

    /// <summary>False refuses the skill of that id.</summary>
    public Func<int, bool>? OnNewGuiderCheckHideSkill;

    /// <summary>False refuses walking, flying and jumping.</summary>
    [RunTime] public bool newGuide_canMove = true;

    [RunTime] public bool newGuide_canJump = true;

    readonly HashSet<int> newGuiderCheckHideSkillList = [];
    QelRoutine? iNewGuide_checkMovePos;

    public void StopMove()
    {
        role?.Move(0);
        newGuide_canMove = false;
    }

    /// <summary>Allows moving again, and calls back once when the hero stands inside the range.</summary>
    public void RestartMove(Area moveRange = default, QelEvent? callback = null)
    {
        newGuide_canMove = true;
        this.RestartQelTask(ref iNewGuide_checkMovePos, moveRange != default && callback is not null ? NewGuideCheckRolePos(moveRange, callback) : null);
    }

    public void HideSkill(int id)
    {
        newGuiderCheckHideSkillList.Add(id);
        OnNewGuiderCheckHideSkill ??= IsShown;
    }

    public void ReshowSkill(int id)
    {
        newGuiderCheckHideSkillList.Remove(id);
        OnNewGuiderCheckHideSkill = newGuiderCheckHideSkillList.Count == 0 ? null : OnNewGuiderCheckHideSkill ?? IsShown;
    }

    public void StopAttack() => OnNewGuideCheckAttack = static _ => null;

    public void StopSkill() => OnNewGuideCheckSkill = static (_, _, _, _) => null;

    public void StopAnger() => OnNewGuideCheckAnger = static () => true;

    public void RestartAngerTask() => OnNewGuideCheckAnger = null;

    /// <summary>Allows the normal attack again; with a range, only into it.</summary>
    /// <param name="overTask">Called for each accepted attack; may move its point.</param>
    /// <param name="overReset">The first accepted attack removes the gate.</param>
    public void RestartAttackTask(Area? clickRange = null, Func<Vector2?>? overTask = null, bool overReset = true) =>
        OnNewGuideCheckAttack = clickRange is not { } range ? null : point =>
        {
            if (!IsStrictlyInside(range, point)) return null;
            if (overReset) OnNewGuideCheckAttack = null;
            return overTask?.Invoke() ?? point;
        };

    /// <summary>Allows one use of a skill that meets all the conditions given.</summary>
    /// <param name="overTask">Called on that use; may move its point.</param>
    public void RestartSkillTask(Area? clickRange = null, int? skillID = null, bool? autoCast = null, Func<Vector2?>? overTask = null) =>
        OnNewGuideCheckSkill = (point, id, auto, check) =>
        {
            if ((skillID ?? id) != id || (autoCast ?? auto) != auto) return null;
            if (clickRange is { } range && (auto || Vector2.Clamp(point, range.Min, range.Max) != point)) return null;
            if (check) return clickRange?.Center ?? point;
            OnNewGuideCheckSkill = null;
            return overTask?.Invoke() ?? point;
        };

    bool IsShown(int skillId) => !newGuiderCheckHideSkillList.Contains(skillId);

    /// <summary>The point at which a cast may go; null when a gate refuses it.</summary>
    Vector2? PassGates(NFSkillInfo skill, Vector2 point, bool auto)
    {
        if (OnNewGuiderCheckHideSkill?.Invoke(skill.id) == false) return null;
        if (skill == role!.attackInfo) return OnNewGuideCheckAttack is null ? point : auto ? null : OnNewGuideCheckAttack(point);
        var passed = OnNewGuideCheckSkill is null ? point : OnNewGuideCheckSkill(point, skill.id, auto, check: false);
        return passed is not null && skill == role.bigSkillInfo && OnNewGuideCheckAnger?.Invoke() == true ? null : passed;
    }

    static bool IsStrictlyInside(Area range, Vector2 point) =>
        point.X > range.Min.X && point.X < range.Max.X && point.Y > range.Min.Y && point.Y < range.Max.Y;

    IEnumerator NewGuideCheckRolePos(Area posRange, QelEvent callback)
    {
        do yield return null;
        while (role.Live() is not { trans: { } motion } || !motion.IsGround() || !IsStrictlyInside(posRange, motion.Transform.Position.XY()));
        callback();
    }
}
