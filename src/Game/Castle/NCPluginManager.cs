using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Makes castle parts to look at.</summary>
public static class NCPluginManager
{
    /// <param name="data">The part's row; without one that of its id.</param>
    public static NCPlugin CreatePlugin(int id, int skin, Hashtable? data, int level)
    {
        data ??= GamePara.castle_parts.GetValueOrDefault(id) ?? throw new KeyNotFoundException("不存在的城堡组件:" + id);
        var model = GamePara.GetNFConfig(NFAssetType.Unit, data.GetVal("fightid", ""))?.GetVal("model", "");
        // Of the unit that fights only the looks are needed, as large as they were drawn.
        var plugin = new SceneObject($"{id}_{skin}").Add(new NCPlugin { id = id, skin = skin, level = level });
        Assets.Load<Template>("fnmodles", "nmodels", model ?? "").Prototype.Child("model")!.Copy(plugin.Object).Transform.LocalScale = Vector3.One;
        return plugin;
    }

    /// <summary>Draws an object and all below it later by so much.</summary>
    internal static void AddSortLayer(this SceneObject of, int amount)
    {
        foreach (var visual in of.FindAllBelow<Visual>(inactiveToo: true)) visual.Order += amount;
        foreach (var canvas in of.FindAllBelow<Canvas>(inactiveToo: true)) canvas.Order += amount;
    }
}
