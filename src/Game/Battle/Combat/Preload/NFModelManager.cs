namespace Keepfall.Game;

/// <summary>What units look like.</summary>
public static class NFModelManager
{
    /// <summary>The model in one of its looks, else in the plain one; null when there is none.</summary>
    public static Template? LoadSimple(string id, string skinSuffix) => Load(id + skinSuffix) ?? Load(id);

    /// <summary>The look of a castle part at a level.</summary>
    public static string GetCastleSuffix(int level) => level >= 20 ? "_2" : level >= 11 ? "_1" : "";

    static Template? Load(string name) => Assets.Load<Template>("fnmodles", "nmodels", name, canNull: true);
}
