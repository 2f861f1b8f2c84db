using System.Globalization;

namespace Keepfall.Game;

/// <summary>Shortens the cooldown of the skill whose tree added the script. Added by any other tree, it does nothing.</summary>
public abstract class SkillCooldownScript<TUnit> : UnitScript<TUnit>, IAddComponentToUnit where TUnit : NFUnit
{
    Action? stopListening;

    protected NFSkillInfo nFSkillInfo { get; private set; } = null!;

    public void AddFromTree(NFActionTree tree, string[] para)
    {
        stopListening?.Invoke();
        if (!HasUnit) return;
        var (key, found) = unit.skillTrees.FirstOrDefault(entry => entry.Value == tree);
        if (found is null || unit.GetSkillInfo(key.SkillId, key.Index) is not { } skill) return;
        nFSkillInfo = skill;
        stopListening = Listen(para);
    }

    protected static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Reads the parameters and subscribes. Returns an action that unsubscribes.</summary>
    protected abstract Action Listen(string[] para);
}
