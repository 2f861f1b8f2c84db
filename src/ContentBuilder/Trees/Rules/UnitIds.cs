/*
 * Checks the unit ids of each node against the units table. They come from two places, the node's
 * parameters and its depend lists: an id from either must exist, and one named in a parameter must
 * also be listed.
 */
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The units that nodes make or need exist.</summary>
public sealed class UnitIds : ITreeRule
{
    static readonly string[] unitParameters = ["arrowTemplateId", "unitTemplateID", "addBuffName"];

    public void Check(TreeFile file, TableSet tables)
    {
        var units = tables.By("units");
        var collecters = file.Trees.SelectMany(tree => tree.Collecters).Concat(file.Collecters).Select(collecter => collecter.At["name"].Text).ToList();
        foreach (var node in file.Trees.SelectMany(tree => tree.Nodes))
        {
            var action = (NFActionInfo)node.Info;
            // A node that takes its unit from a collecter lists the candidates as its dependencies.
            var needed = (action.depend ?? []).Where(kind => kind.Key is not (NFAssetType.Effects or NFAssetType.Sounds))
                .SelectMany(kind => kind.Value).ToList();
            // These parameters may hold a collecter's name instead of an id, so names defined
            // anywhere in the file are taken out.
            var named = unitParameters.Select(name => action.param.GetVal<string>(name)).OfType<string>().Except(collecters).ToList();
            foreach (var id in named.Union(needed))
                if (!units.ContainsKey(id)) node.Error($"node {action.id} names {id}, which is no unit");
            // Only ids that exist get this far, so an unknown one isn't reported twice.
            foreach (var id in named.Except(needed).Where(units.ContainsKey))
                node.Error($"node {action.id} must list {id} under depend, or it is loaded in the middle of the fight");
        }
    }
}
