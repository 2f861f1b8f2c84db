using System.Collections;
using System.Numerics;

namespace Keepfall.Game;

/// <summary>Creates the views of castle parts outside fights.</summary>
public static class NCPluginManager
{
    /// <param name="data">The part's row. Null looks it up by the id.</param>
    public static NCPlugin CreatePlugin(int id, int skin, Hashtable? data, int level)
    {
        data ??= GamePara.castle_parts.GetValueOrDefault(id) ?? throw new KeyNotFoundException("不存在的城堡组件:" + id);
        var cells = PartShape.FromRow(data).Cells;
        var span = new Vector2(cells.Max(cell => cell.X) + 1, cells.Max(cell => cell.Y) + 1);
        var rect = new UiRect { SizeDelta = span * UIMap.CellSize, Pivot = new Vector2(.5f) / span };
        var plugin = new SceneObject($"{id}_{skin}", rect).Add(new NCPlugin { id = id, skin_id = skin, level = level });

        if (id == NCPluginAdd.Coat)
        {
            Assets.Load<Template>("uieffects", "uieffects", "Castle7104").Create(plugin.Object);
            return plugin;
        }
        var model = GamePara.GetNFConfig(NFAssetType.Unit, data.GetVal("fightid", "")).GetVal("model", "");
        var suffix = skin is 0 or 1 || skin == data.GetVal("init_skin", 0) ? NFModelManager.GetCastleSuffix(level) : $"_{skin}";
        var template = NFModelManager.LoadSimple(model, suffix) ?? throw new KeyNotFoundException($"castle part {id} has no model \"{model}\"");
        // Only the model of the fighting unit is needed, at its original size.
        var looks = template.Prototype.Child("model")?.Copy(plugin.Object);
        looks?.Transform.LocalScale = Vector3.One;
        foreach (var script in plugin.Object.FindAllBelow<INFActionMountUIInitShow>()) script.UIInitShow();
        LevelStyle.Show(plugin.Object, level);
        return plugin;
    }

    /// <summary>Draws a part's extension on it, once for each cell that the extension covers.</summary>
    public static void CreateExtension(PlacedPart part, NCPlugin host, int level)
    {
        const int AboveHost = 10;
        foreach (var (x, y) in part.HasExt ? NCPluginAdd.Offsets(part.Ext, PartShape.FromRow(GamePara.castle_parts[part.Id])) : [])
        {
            var extension = CreatePlugin(part.Ext, part.ExtSkin, null, level);
            extension.Object.SetParent(host.Object);
            extension.Object.SetLayer(host.Object.Layer);
            extension.Transform.LocalPosition = UIMap.PlaceOf(x, y);
            extension.AddSortLayer(AboveHost);
        }
    }

    /// <summary>A pedestal under the origin of <paramref name="grid"/>, the middle of cell 0,0.</summary>
    /// <param name="skin">0, or one without a picture, gives the default pedestal.</param>
    public static BaseTower CreatePedestal(int skin, int level, SceneObject grid)
    {
        var template = NFModelManager.GetModel($"BaseTowerImage_{skin}") ?? NFModelManager.GetModel($"BaseTowerImage_{GamePara.GetDefaultPedestalSkin()}")!;
        var tower = template.Create(grid).Get<BaseTower>()!;
        tower.Transform.LocalPosition = -tower.stage.Transform.LocalPosition;
        tower.Object.SetLayer(grid.Layer);
        tower.SetGrade(level);
        return tower;
    }

    /// <summary>Raises the drawing order of an object and everything below it.</summary>
    internal static void AddSortLayer(this SceneObject of, int amount)
    {
        foreach (var visual in of.FindAllBelow<Visual>(inactiveToo: true)) visual.Order += amount;
        foreach (var canvas in of.FindAllBelow<Canvas>(inactiveToo: true)) canvas.Order += amount;
    }
}
