using System.Collections;
using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>The trees of a unit or skill, running in a fight of their own. The detail is the name of the one to show first.</summary>
sealed class TreePage : IStudioPage
{
    public AssetKind Kind => AssetKind.Data;

    public bool Shows(string folder, string name) => folder.Equals(ConfigFile.SPLIT_FOLDER, StringComparison.OrdinalIgnoreCase) && name != ConfigFile.MAIN_FILE;

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var extension = Read(asset) switch
        {
            NFExt ofUnit => ofUnit,
            NFTreeInfo ofSkill => new NFExt { actiontrees = new() { [ofSkill.name] = ofSkill } },
            _ => throw new AssetException("There are no trees in it"),
        };
        var unit = TreeStage.Begin(stage, RowOf(((DataFile)asset).Name));
        foreach (var collecter in extension.collecters?.Values ?? Enumerable.Empty<NFClassInfo>()) unit.collecters[collecter.name!] = NFCollecterBase.Create(unit, collecter);
        foreach (var tree in extension.actiontrees?.Values ?? Enumerable.Empty<NFTreeInfo>())
        {
            StandIns.Take(tree);
            unit.actionTrees.Add(NFActionTree.Create(unit, tree, null));
        }
        foreach (var tree in unit.actionTrees) tree.MyStart();
        var frame = new SceneObject("Frame", new UiRect { SizeDelta = TemplatePage.Room(stage) }, stage);
        Assets.Load<Template>("ui", "studio", "tree").Create(frame).Get<TreeView>()!.Show(unit.actionTrees, detail);
    }

    static object? Read(IAsset asset)
    {
        using var reader = new QelStreamReader(((DataFile)asset).Bytes.ToArray(), 0, StringType.Point);
        return reader.ReadObject();
    }

    /// <summary>The row of a unit, whose values its trees read.</summary>
    static Hashtable RowOf(string id)
    {
        var tables = (Hashtable)Read(Assets.Load<DataFile>(ConfigFile.BUNDLE, ConfigFile.SPLIT_FOLDER, ConfigFile.MAIN_FILE))!;
        return tables.Values.OfType<object[]>().SelectMany(rows => rows).OfType<Hashtable>().FirstOrDefault(row => row["id"] is string known && known == id) ?? [];
    }
}
