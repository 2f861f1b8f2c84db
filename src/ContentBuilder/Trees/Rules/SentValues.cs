/*
 * Finds synchronised nodes that would send a read-only value. Check gathers the names of read-only
 * collecters, SendsWhatItReads selects the nodes, and IsRead narrows their parameters to those
 * that read a value.
 */
using System.Reflection;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>The values that a synchronised node sends aren't read-only, because both clients write them back when the packet arrives.</summary>
public sealed class SentValues : ITreeRule
{
    public void Check(TreeFile file, TableSet tables)
    {
        foreach (var tree in file.Trees)
        {
            // Collecters of the file count in every tree, those of a tree only within it.
            var readOnly = file.Collecters.Concat(tree.Collecters)
                .Where(collecter => HashtableTool.IsSubGenericType(collecter.Class, typeof(NFCollecterRead<>), null))
                .Select(collecter => ((NFClassInfo)collecter.Info).name).ToHashSet();
            foreach (var node in tree.Nodes.Where(SendsWhatItReads))
                foreach (var (name, value) in node.Parameters)
                    if (value.IsText && readOnly.Contains(value.Text) && IsRead(node, name))
                        node.Error($"{value.Text} can't be sent because it can't be set: copy it to another value first", value);
        }
    }

    /// <summary>A decision sends only its result.</summary>
    static bool SendsWhatItReads(TreePart node) =>
        node.Class?.IsAssignableTo(typeof(NFActionSync)) == true && ((NFActionInfo)node.Info).param.GetVal("needSync", false)
        && !HashtableTool.IsSubGenericType(node.Class, typeof(NFDecisionAction<>), null);

    /// <summary>
    /// Parameters that write are left out, as ValueKinds checks that what they name can be set. The
    /// class can't be null here, because SendsWhatItReads lets no such node through.
    /// </summary>
    static bool IsRead(TreePart node, string parameter) =>
        ParamPlan.Of(node.Class!).Fields.GetValueOrDefault(parameter)?.GetCustomAttribute<NFValueNameAttribute>() is { Writes: false };
}
