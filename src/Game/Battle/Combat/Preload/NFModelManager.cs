namespace Keepfall.Game;

/// <summary>The templates of units. The asset store keeps what was loaded.</summary>
public static class NFModelManager
{
    /// <summary>The model with the skin suffix, else the default one; null when there is neither.</summary>
    public static Template? LoadSimple(string id, string skinSuffix) => GetModel(id + skinSuffix) ?? GetModel(id);

    public static Template? GetModel(string name) => Assets.Load<Template>("fnmodles", "nmodels", name, canNull: true);

    /// <summary>Loads the group's models with their pictures, so that no unit's first appearance stalls the fight.</summary>
    public static MyLoadAsync Load(NFAssetInfoGroup group)
    {
        var models = group.all[NFAssetType.Models].Values;
        foreach (var model in models)
            foreach (var suffix in model.skinSuffixes)
                LoadSimple(model.id, suffix)?.Preload();
        return new() { msg = $"正在整理装备(0/{models.Count})", progress = 1, isDone = true };
    }

    /// <summary>The level suffix of a castle part's model in its default skin.</summary>
    public static string GetCastleSuffix(int level) => level >= 20 ? "_2" : level >= 11 ? "_1" : "";
}
