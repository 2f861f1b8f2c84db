namespace Keepfall.Game;

/// <summary>What units look like.</summary>
public static class NFModelManager
{
    /// <summary>The model in one of its looks, else in the plain one; null when there is none.</summary>
    public static Template? LoadSimple(string id, string skinSuffix) => Load(id + skinSuffix) ?? Load(id);

    static Template? Load(string name) => Assets.Load<Template>("fnmodles", "nmodels", name, canNull: true);
}
