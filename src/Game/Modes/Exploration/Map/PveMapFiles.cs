namespace Keepfall.Game;

/// <summary>Reads the maps for the server and for checks, which have no scene.</summary>
public static class PveMapFiles
{
    /// <summary>All maps in the bundle, by their level such as 3_1.</summary>
    public static Dictionary<string, PveMap> Read(AssetBundle bundle)
    {
        var models = bundle.Names("model").ToDictionary(static name => name, name => Record<PveModel>(bundle, "model", name));
        return bundle.Names("map").ToDictionary(static name => name, name =>
        {
            var map = Record<PveMap>(bundle, "map", name);
            foreach (var item in map.Items)
                if (models.TryGetValue(item.modelId, out var model)) item.SetModel(model);
            return map;
        });
    }

    /// <summary>The record in the only component of a file.</summary>
    static T Record<T>(AssetBundle bundle, string folder, string name) where T : class =>
        TemplateBuilder.ReadRecord<T>(bundle.Load<Template>(folder, name)!.Root.Children[0].Children[0]);
}
