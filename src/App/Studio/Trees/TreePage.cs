using Keepfall.Engine;
using Keepfall.Game;

namespace Keepfall.Studio;

/// <summary>Shows the trees of a unit or skill, running in a small fight of their own. The detail is the name of the first one to show.</summary>
sealed class TreePage : IStudioPage
{
    public AssetKind Kind => AssetKind.Data;

    public bool Shows(string folder, string name) => folder.Equals(ConfigFile.SPLIT_FOLDER, StringComparison.OrdinalIgnoreCase) && name != ConfigFile.MAIN_FILE;

    public void Show(IAsset asset, string detail, SceneObject stage)
    {
        var id = ((DataFile)asset).Name;
        var extension = Read(asset) switch
        {
            NFExt ofUnit => ofUnit,
            NFTreeInfo ofSkill => new NFExt { actiontrees = new() { [ofSkill.name] = ofSkill } },
            _ => throw new AssetException("There are no trees in it"),
        };
        ConfigFile.extInfos[id] = extension;
        var unit = TreeStage.Begin(stage, id);
        var frame = new SceneObject("Frame", new UiRect { SizeDelta = TemplatePage.Room(stage) }, stage);
        Assets.Load<Template>("ui", "studio", "tree").Create(frame).Get<TreeView>()!.Show(unit.actionTrees, detail);
    }

    static object? Read(IAsset asset)
    {
        using var reader = new QelStreamReader(((DataFile)asset).Bytes.ToArray(), 0, StringType.Point);
        return reader.ReadObject();
    }
}
