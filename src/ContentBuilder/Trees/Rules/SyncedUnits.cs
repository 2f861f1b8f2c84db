using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>
/// A node that makes a unit has needSync, or follows such a node at once. Otherwise the two clients may make it at different times, or only one does.
/// </summary>
public sealed class SyncedUnits : ITreeRule
{
    static readonly string[] unitParameters = ["arrowTemplateId", "unitTemplateID"];

    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var tree in file.Trees)
        {
            var nodes = tree.Nodes.ToLookup(node => ((NFActionInfo)node.Info).id);
            var leading = tree.Transitions.ToLookup(transition => ((NFTransitionInfo)transition.Info).endid);
            foreach (var node in tree.Nodes)
                if (node.Class?.IsAssignableTo(typeof(NFActionSync)) == true && node.Parameters.Keys.Intersect(unitParameters).Any() && !IsSynced(node, []))
                    node.Error($"{node.Class.Name} makes a unit, so it needs needSync, or must follow a node with it at once");

            bool IsSynced(TreePart node, HashSet<TreePart> seen)
            {
                if (((NFActionInfo)node.Info).param.GetVal("needSync", false)) return true;
                var before = leading[((NFActionInfo)node.Info).id].ToList();
                return seen.Add(node) && before.Count > 0 && before.TrueForAll(transition => transition.Class == typeof(NFTransition)
                    && transition.At.Find("logicalexpre") is null
                    && nodes[((NFTransitionInfo)transition.Info).startid].All(previous => IsSynced(previous, seen)));
            }
        }
    }
}
