using System.Collections;

namespace Keepfall.Game;

/// <summary>
/// A core of the castle challenge. The mode runs at double speed while one stands. The enemy's core also strengthens its side, casts skills and shoots
/// at the player's castle, as the level's row says.
/// </summary>
public sealed partial class NFActionMount_CastleCore : UnitScript<NFServant>
{
    const float Speed = 2;

    /// <summary>Seconds in which the shell sinks into the mortar, and from the shot to the next readiness.</summary>
    const float ReadyTime = .4f, AtkInitTime = 1;

    /// <summary>How deep the shell sinks, in the drawing's units.</summary>
    const float ShellSinks = 40;

    /// <summary>The shell in the mortar, seen while a shot is being readied.</summary>
    public SceneObject? jsObj;

    Hashtable castleCoreData = [];
    QelRoutine? waitInitAtkTask;

    protected override void Begin()
    {
        // A siege tower that arrives later keeps the speed that the player has chosen.
        QelFixedUpdateManager.current?.newGuiderTimeScale = CastleCoreWidget.instance?.currentPlaySpeed ?? Speed;
        jsObj?.Active = false;
        if (CastleCoreController.Current is not { castleCoreData: var level } || unit.team == NFFight.current!.teamL) return;
        castleCoreData = level;
        BuffSet();
        Run(ServantSetTask());
        Run(SelfAttackTask());
    }

    protected override void Notice(string name, NFActionTree tree)
    {
        if (name == "Ready") Run(ref waitInitAtkTask, ReadyAtk());
        else if (name == "AddSkillOver" && tree.GetP<NFUnitInfo>("释放技能单位") is { unit: NFServant caster } made && !NFUnitInfoTools.CheckNoneOrDes(made))
            AddCaster(caster);
    }

    protected override void Die(NFDestroyEvent? e)
    {
        if (unit.team != NFFight.current?.teamL) CastleCoreController.Current?.EnemyCoreFallen();
    }

    IEnumerator ReadyAtk()
    {
        if (jsObj is { } shell)
        {
            var top = shell.Transform.LocalPosition;
            shell.Active = true;
            for (var passed = 0f; passed < ReadyTime; passed += QelFixedUpdateManager.deltaTime)
            {
                shell.Transform.LocalPosition = top.AddY(-ShellSinks * passed / ReadyTime);
                yield return null;
            }
            shell.Transform.LocalPosition = top;
            shell.Active = false;
        }
        unit.NoticeToTreeEvent("ReadyOver", null);
        yield return QelWaitTime.Wait(AtkInitTime);
    }

    /// <summary>Aims at a part or the core of the other side, by chance.</summary>
    IEnumerator SelfAttackTask()
    {
        if (ZMethodTool.Split(castleCoreData.GetVal("coreattackset", ""), ',', 0f) is not [var first, var later, ..]) yield break;
        for (var wait = first; ; wait = later)
        {
            yield return QelWaitTime.Wait(wait);
            var other = NFFight.current!.teamL;
            var targets =
                other.stages.Concat(other.servants.Where(static servant => servant.tags!.HasTag(CastleCoreController.PartTag) || servant.tags!.HasTag("城堡核心")));
            unit.NoticeToTreeEvent("Attack", targets.ToList().GetRandom()!.heart!.Position);
        }
    }
}
