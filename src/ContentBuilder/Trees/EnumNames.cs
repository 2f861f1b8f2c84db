using System.Globalization;
using System.Runtime.InteropServices;
using System.Text;
using Keepfall.Game;

namespace Keepfall.ContentBuilder;

/// <summary>Trees may name the values of enums, as in "opera": "Greater". The game gets their numbers.</summary>
public static class EnumNames
{
    /// <summary>Gives the tree file with numbers in place of names. A name that the enum lacks stays, and the rules report it.</summary>
    public static DataNode ToNumbers(DataNode root)
    {
        var edits = Values(root).Where(static value => value.Node.IsText && Enum.IsDefined(value.Type, value.Node.Text))
            .Select(static value =>
                (value.Node, Convert.ToInt64(Enum.Parse(value.Type, value.Node.Text), CultureInfo.InvariantCulture).ToString(CultureInfo.InvariantCulture)));
        return Replace(root, [.. edits]);
    }

    /// <summary>All parameters that are enum values, alone or in lists, in the order of the file.</summary>
    public static IEnumerable<(DataNode Node, Type Type)> Values(DataNode node)
    {
        if (!node.IsNested) yield break;
        var type = !node.IsList && node.Find("class") is { IsText: true } name ? DataTypes.Named(name.Text) : null;
        foreach (var (key, child) in node.IsList ? node.Items.Select(static item => KeyValuePair.Create("", item)) : node.Members)
        {
            if (key != "params" || type is null)
            {
                foreach (var value in Values(child)) yield return value;
                continue;
            }
            foreach (var (parameter, value) in child.Members)
            {
                if (ParamPlan.Of(type).Fields.GetValueOrDefault(parameter)?.FieldType is not { } field) continue;
                var single = field.IsArray ? field.GetElementType()! : field.IsGenericType ? field.GenericTypeArguments[0] : field;
                if (!single.IsEnum) continue;
                foreach (var one in value.IsList ? value.Items : [value]) yield return (one, single);
            }
        }
    }

    /// <summary>Reads the file anew with other texts for these values.</summary>
    public static DataNode Replace(DataNode root, IReadOnlyList<(DataNode Node, string Text)> edits)
    {
        if (edits.Count == 0) return root;
        var (json, copied) = (new MemoryStream(), 0);
        MemoryMarshal.TryGetArray(root.Json, out var whole);
        foreach (var (node, text) in edits)
        {
            MemoryMarshal.TryGetArray(node.Json, out var old);
            json.Write(whole.Array!, copied, old.Offset - copied);
            json.Write(Encoding.UTF8.GetBytes(text));
            copied = old.Offset + old.Count;
        }
        json.Write(whole.Array!, copied, whole.Array!.Length - copied);
        return DataNode.Parse(json.ToArray());
    }
}
