using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The units that nodes make or need exist.</summary>
public sealed class UnitIds : ITreeRule
{
    static readonly string[] unitParameters = ["arrowTemplateId", "unitTemplateID", "addBuffName"];

    public void Check(TreeFile file, TableSet tables)
    {
        var units = tables.By("units");
        foreach (var node in file.Trees.SelectMany(tree => tree.Nodes))
        {
            var action = (NFActionInfo)node.Info;
            var needed = action.depend?.Where(kind => kind.Key is not (NFAssetType.Effects or NFAssetType.Sounds)).SelectMany(kind => kind.Value) ?? [];
            var named = unitParameters.Select(name => action.param.GetVal<string>(name)).OfType<string>().Concat(needed);
            foreach (var id in named.Distinct())
                if (!units.ContainsKey(id)) node.Error($"node {action.id} names {id}, which is no unit");
        }
    }
}
