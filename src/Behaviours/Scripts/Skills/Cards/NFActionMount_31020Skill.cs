namespace Keepfall.Game;

/// <summary>Blocks the buttons of a unit's skills of one fight category until the adding tree has finished its turn.</summary>
public sealed class NFActionMount_31020Skill : UnitScript, IAddComponentToUnit
{
    Action? unblock;

    /// <param name="para">
    /// The name of the unit, the fight category, and the name of a bool: true blocks the whole category, false only the tree's own skill.
    /// </param>
    public void AddFromTree(NFActionTree tree, string[] para)
    {
        unblock?.Invoke();
        if (Need<NFUnitInfo>(tree, para[0])?.unit.Live() is not { } caster) return;
        var fightCategory = int.Parse(para[1]);
        var all = Need<bool>(tree, para[2]);
        var skills = caster.skillInfos.FindAll(skill => skill.fightCategories.Contains(fightCategory));
        unblock = While(caster, () =>
        {
            tree.OnTreeTurnEnd += Reset;
            tree.OnTreeEnd += Reset;
            foreach (var skill in skills) skill.cantUse = all || skill.tree == tree;
        }, () =>
        {
            tree.OnTreeTurnEnd -= Reset;
            tree.OnTreeEnd -= Reset;
            foreach (var skill in skills) skill.cantUse = false;
        });
    }

    void Reset(object end) => unblock?.Invoke();
}
